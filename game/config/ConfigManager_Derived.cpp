// What the registry works out from the rows of its own tables.

#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/TableSource.hpp"
#include "game/config/offers/ConfigPromoRule.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/progress/ConfigABTestRankSystem.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"
#include "game/config/seasons/ConfigPvP.hpp"
#include "game/config/seasons/ConfigWordlOps.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"

namespace game {

std::string WorldOpsTierFile() {
    const auto season = ConfigManager::instance()->configWorldOps()->GetConfigById(WorldOpsManager::season().id);
    return season ? season->TierRewardConfig : "";
}

std::string PvPTierFile() {
    const auto season = ConfigManager::instance()->configPvP()->GetConfigById(PvPManager::season().id);
    return season ? season->TierRewardConfig : "";
}

Row<ConfigGlobalRankingReward> ConfigManager::configGlobalRankingReward(int worldOpsId) {
    const auto season = configWorldOps()->GetConfigById(worldOpsId);
    return static_cast<ConfigGlobalRankingReward*>(
        ReadSeason(TableId::worldOpsRankingRewards, season ? season->GlobalRankingConfig : ""));
}

Row<ConfigGlobalRankingReward> ConfigManager::configGlobalRankingReward_PvP(int pvpId) {
    const auto season = configPvP()->GetConfigById(pvpId);
    return static_cast<ConfigGlobalRankingReward*>(
        ReadSeason(TableId::pvpRankingRewards, season ? season->GlobalRankingConfig : ""));
}

Row<LevelUpConfig> ConfigManager::configLevelUpCache() {
    const int level = Profile().level;
    if (!cachedLevelUp || cachedLevel != level) {
        cachedLevelUp = configLevelUp()->GetConfigByLevel(level);
        cachedLevel = level;
    }
    return cachedLevelUp;
}

void ConfigManager::LoadConstSpecialCashPack() {
    if (const auto offer = configSuggestionCash()->GetConfigById(0)) specialCashPackTimelife = offer->lifeTime();
}

void ConfigManager::ResetRankingSystemConst() {
    const Row<ABTestRankSystemRecord> ranks = configABTestRankSystem()->FirstRow();
    if (!ranks) return;
    *ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION = ranks->EndlessRank;
    *ZDefine::LEVEL_UNLOCK_CHALLENGE_MODE = ranks->ChallengeRank;
    *ZDefine::MAX_DAILY_MISSION_SHOW = ranks->DailyQuestRank;
    *ZDefine::MAX_GUN_LEVEL = ranks->MaxGunLevel;
}

void ConfigManager::ResetStarterPackConst() {
    if (const Row<ConfigPromoRuleRecord> rule = configPromoRule()->FirstRow()) {
        const bool namesItsFollowers = rule->nextID_Bought != -1 && rule->nextID_Ignored != -1;
        *ZSystem::recommendSystemType = namesItsFollowers ? RecommendSytem::TYPE1 : RecommendSytem::TYPE2;
    }
    GunTrainManager::GetGunTrialInStarterPack();
}

}  // namespace game
