#include "game/missions/Classes.hpp"

#include "game/missions/requirements/BattleRequireItem.hpp"
#include "game/missions/requirements/BattleRequireWarning.hpp"

namespace game {

void ListMissionClasses() { Class::List<BattleRequireItem, BattleRequireWarning>(); }

}  // namespace game
