#include "game/seasons/Classes.hpp"

#include "game/seasons/BattleObstacle.hpp"
#include "game/seasons/BattlePlayer.hpp"
#include "game/seasons/RankIconControl.hpp"

namespace game {

void ListSeasonsClasses() {
    Class::List<RankIconControl, BattlePlayer, BattleObstacle, PvPBattleBox, PVPObstacleMng>();
}

}  // namespace game
