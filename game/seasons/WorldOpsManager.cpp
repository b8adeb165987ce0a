#include "game/seasons/WorldOpsManager.hpp"

#include "engine/core/Text.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/seasons/ConfigWordlOps.hpp"
#include "game/config/seasons/ConfigWordlOpsDifficulty.hpp"
#include "game/config/seasons/ConfigWordlOpsMission.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/seasons/tiers/TierLadder.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {

void WorldOpsDifficulty::Init(const WorldOpsDifficultyRecord& record) {
    id = record.Id;
    name = record.Name;
    gunType = record.GunType;
    for (std::string& gun : Split(record.GunName, '|'))
        if (!gun.empty()) listGunName.push_back(std::move(gun));
    damageRequired = record.DamageRequired;
    biasHealthUpper = record.BiasHealthUpper;
    biasHealthLower = record.BiasHealthLower;
    maxScore = record.MaxScore;
    killZombieScore = record.KillZombieScore;
    headKillBonus = record.HeadKillScore;
    multiKillScore = record.MultiKillScore;
    for (const auto mission : ConfigManager::instance()->configWorldOpsMission()->GetConfigById(id))
        listMissions.push_back({mission->MissionId, mission->MinInBattle});
}

std::vector<WorldOpsDifficulty> WorldOpsManager::DifficultiesOf(int worldOpsId) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const auto season = tables->configWorldOps()->GetConfigById(worldOpsId);
    if (!season) return {};

    std::vector<WorldOpsDifficulty> found;
    for (const std::string& part : Split(season->Diff, '|')) {
        const auto id = ParseWhole<int>(part);
        const auto record = id ? tables->configWorldOpsDifficulty()->GetConfigById(*id) : nullptr;
        if (!record) continue;
        WorldOpsDifficulty difficulty;
        difficulty.Init(*record);
        if (!difficulty.listMissions.empty()) found.push_back(std::move(difficulty));
    }
    return found;
}

void WorldOpsManager::Init() {
    if (!season().isActive()) return;
    difficultys = DifficultiesOf(season().id);
    curDiffIndex = Profile().curWorldOpsDiff;
    if (curDiffIndex < 0 || curDiffIndex >= std::ssize(difficultys)) curDiffIndex = 0;
    TierLadder(RegionMissionType::WorldOps).Build();
}

float WorldOpsManager::GetCurBiasHealth() const {
    const WorldOpsDifficulty& difficulty = GetCurDifficutyConfig();
    const auto gun = ZSystem::instance()->GetCurEquipedGunBattle(0);
    return gun && gun->damage < difficulty.damageRequired ? difficulty.biasHealthLower : difficulty.biasHealthUpper;
}

int WorldOpsManager::GetCurBattleTime() const {
    return GetCurDifficutyConfig().listMissions.at(static_cast<std::size_t>(curMissionIndex)).minInBattle;
}

std::int64_t WorldOpsManager::PlayersRank() {
    const Ref<WorldOpsUI> screen = WorldOpsUI::IfMade();
    const Ref<GlobalRankingUI> ranking = screen ? screen->globalRanking : nullptr;
    return ranking && ranking->RankingData_User ? ranking->RankingData_User->Rank : 0;
}

void WorldOpsManager::StartWorldOpsMission() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->curWorldOpsDiff = curDiffIndex;
    const auto& missions = GetCurDifficutyConfig().listMissions;
    curMissionIndex = Random::Shared().Below(static_cast<int>(missions.size()));
    const int missionId = missions[static_cast<std::size_t>(curMissionIndex)].missionId;
    ++missionCounter;
    checkRecommendGunWO = checkRecommendBoxWO = false;
    hub->regionManager().StartMission(missionId, RegionMissionType::WorldOps);

    *TrackingManager::worldOpsId = season().id;
    *TrackingManager::worldOpsDifficult = GetCurDifficutyConfig().id;
    *TrackingManager::curTierRanking = hub->userData->curTierRanking;
    *TrackingManager::curRank = PlayersRank();
    TrackingManager::LogStartMission("WorldOps", missionId, missionId, TrackingManager::LogDashboard::ALL);
}

}  // namespace game
