/*
 * Names the component classes of the seasons, from the PvP arena and its fight screens to gear,
 * rankings and tiers, to the engine's class list. ListSeasonsClasses does it all in one pass,
 * without conditions or state of its own. The classes are passed as template arguments, so the
 * header of each has to be included above.
 */
#include "game/seasons/Classes.hpp"

#include "game/seasons/MapIcon.hpp"
#include "game/seasons/SeasonScreen.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/arena/BattlePlayerEvent.hpp"
#include "game/seasons/arena/PVPMoveIcon.hpp"
#include "game/seasons/arena/PVPObstacleMng.hpp"
#include "game/seasons/arena/PvPBattleBox.hpp"
#include "game/seasons/badges/PvPRankInfo.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/seasons/fight/PVPBattleReward.hpp"
#include "game/seasons/fight/PVPBattleScore.hpp"
#include "game/seasons/fight/PVPBattleScoreItem.hpp"
#include "game/seasons/fight/PVPKillerLog.hpp"
#include "game/seasons/fight/PVPKillerLogItem.hpp"
#include "game/seasons/fight/PVPMatchingPlayer.hpp"
#include "game/seasons/fight/PVPMatchingPlayerInfo.hpp"
#include "game/seasons/fight/PVPRespawnUI.hpp"
#include "game/seasons/fight/PVPResultUI.hpp"
#include "game/seasons/gear/GearItem.hpp"
#include "game/seasons/gear/GearUI.hpp"
#include "game/seasons/pvp/PVPGunItem.hpp"
#include "game/seasons/pvp/PVPGunSlot.hpp"
#include "game/seasons/pvp/PVPInfo.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/seasons/ranking/GlobalRewardPopup.hpp"
#include "game/seasons/ranking/KRankingItemUI.hpp"
#include "game/seasons/ranking/RankingReward.hpp"
#include "game/seasons/tiers/PersonalTierRankingUI.hpp"
#include "game/seasons/tiers/TierRankingItem.hpp"
#include "game/seasons/tiers/TierRankingRewardPopup.hpp"
#include "game/seasons/tiers/TierRewardRow.hpp"
#include "game/seasons/worldops/RequiredGunItem.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"

namespace game {

// A new component of the seasons takes two changes here: its header among the includes, and its
// name in one of these calls. A class that is renamed or removed has to leave both places, or this
// no longer compiles. Each class stands in a single call, so look through all of them before
// adding one. The calls group classes that work together, such as the combatants and covers of the
// arena.
void ListSeasonsClasses() {
    Class::List<RankIconControl>();
    Class::List<BattlePlayer, BattlePlayerEvent, BattleObstacle, PvPBattleBox, PVPObstacleMng, PVPMoveIcon>();
    Class::List<SeasonScreen, RequiredGunItem>();
    Class::List<PvPRankInfo, KRankingItemUI, RankingReward, GlobalRewardPopup>();
    Class::List<GearItem, GearUI, MapIcon, WorldOpsUI, PvPUI, GlobalRankingUI>();
    Class::List<PVPMatchingPlayer, PVPMatchingPlayerInfo, PVPKillerLog, PVPKillerLogItem, PVPRespawnUI>();
    Class::List<PVPBattleScore, PVPBattleScoreItem, PVPResultUI, PVPBattleReward>();
    Class::List<PersonalTierRankingUI, TierRankingItem, TierRankingRewardPopup, TierRewardRow>();
    Class::List<PVPInfo, PVPGunSlot, PVPGunItem>();
}

}  // namespace game
