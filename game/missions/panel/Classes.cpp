#include "game/missions/panel/Classes.hpp"

#include "game/missions/panel/ControlMission.hpp"

namespace game {

void ListMissionPanelClasses() { Class::List<ControlMission>(); }

}  // namespace game
