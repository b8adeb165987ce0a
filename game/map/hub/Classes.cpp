#include "game/map/hub/Classes.hpp"

#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/hub/NPCTextController.hpp"

namespace game {

void ListWorldMapClasses() { Class::List<ControlMap2D, NPCTextController>(); }

}  // namespace game
