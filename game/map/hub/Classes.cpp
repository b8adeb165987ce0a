#include "game/map/hub/Classes.hpp"

#include "game/map/hub/ControlMap2D.hpp"

namespace game {

void ListWorldMapClasses() { Class::List<ControlMap2D>(); }

}  // namespace game
