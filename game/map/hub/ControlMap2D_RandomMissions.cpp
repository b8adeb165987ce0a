// Missions that are drawn by chance, in place of the hub's sequence. The game does not call these.

#include "engine/core/Random.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/map/ConfigBossOnMapByLevel.hpp"
#include "game/config/map/ConfigIconOnMapUI.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int MostMissionsAtOnce = 3;
constexpr int LossesBeforeEasyFix = 2;
constexpr std::uint8_t IconOfPlayedMission = 255;

/// A copy, so that missions can be removed on the way.
OrderedMap<int, MisssionInfo> SavedMissions() { return Profile().dicMission; }

Row<BattleConfig> BattleOf(const MisssionInfo& mission) {
    return ZSystem::GetMainMissionBattleConfigById(mission.battleInfoID);
}

Row<IconOnMapUIConfig> IconOfMission(const MisssionInfo& mission) {
    return ConfigManager::instance()->configIconOnMapUI()->GetConfigByID(mission.iconID);
}

int IconByDifficulty(int difficulty) {
    return ConfigManager::instance()->configIconOnMapUI()->IconOfDifficulty(difficulty);
}

template <class Test>
bool HasBattle(Test isWanted) {
    for (const auto& [key, mission] : SavedMissions())
        if (const Row<BattleConfig> battle = BattleOf(mission); battle && isWanted(*battle)) return true;
    return false;
}

/// None while the player's level is too low for it.
Row<BattleConfig> OpenBossBattle(int bossLevel) {
    const Row<BossOnMapByLevelConfig> boss =
        ConfigManager::instance()->configBossOnMapByLevel()->GetConfigByLevel(Wrap<std::uint8_t>(bossLevel));
    if (!boss || ZSystem::instance()->level() < boss->levelPlayer) return nullptr;
    return ZSystem::GetMainMissionBattleConfigById(boss->battleInfoID);
}

}  // namespace

void ControlMap2D::CheckInitNewMission() {
    if (SavedMissions().Count() > minMission) return;
    CountEasyMission();
    for (int left = 1 + ZSystem::instance()->random.Below(MostMissionsAtOnce); left > 0; --left) InitNewMission();
}

int ControlMap2D::CountEasyMission() {
    countEasy = 0;
    for (const auto& [key, mission] : SavedMissions())
        if (const Row<IconOnMapUIConfig> icon = IconOfMission(mission); icon && icon->type == "E") ++countEasy;
    return countEasy;
}

void ControlMap2D::InitNewMission() {
    const int level = ZSystem::instance()->level();
    if (countEasy >= minEasy) return InitNewNormalMission(level);
    InitNewEasyMission(level);
    ++countEasy;
}

void ControlMap2D::InitNewEasyMission(int level) { DrawMission(level, BattleConfig::Easy); }

void ControlMap2D::InitNewNormalMission(int level) { DrawMission(level, BattleConfig::Medium); }

void ControlMap2D::InitNewHardMission(int level) { DrawMission(level, BattleConfig::Hard); }

void ControlMap2D::ReplaceWithEasyMission(int level, int position) { DrawMission(level, BattleConfig::Easy, position); }

void ControlMap2D::DrawMission(int level, int difficulty, std::optional<int> position) {
    const Ref<ZSystem> hub = ZSystem::instance();
    int drawnPosition = 0;
    const int battle = ConfigManager::instance()->configBattle()->GetRandomID(level, difficulty, drawnPosition,
                                                                              hub->listCurPosMission());
    hub->AddMissionToData(battle, IconByDifficulty(difficulty), position.value_or(drawnPosition));
}

void ControlMap2D::CheckFixToEasyMission() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->countLose < LossesBeforeEasyFix) return;
    for (const auto& [key, mission] : SavedMissions()) {
        const Row<IconOnMapUIConfig> icon = IconOfMission(mission);
        const Row<BattleConfig> battle = BattleOf(mission);
        if (!icon || !battle || icon->type == "E" || battle->bossID != 0) continue;
        hub->RemoveMission(key);
        ReplaceWithEasyMission(hub->level(), mission.idPosition);
        hub->countLose = 0;
        return;
    }
}

void ControlMap2D::CheckFixToEasyMissionV2() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->countLose < 1) return;
    const OrderedMap<int, MisssionInfo> missions = SavedMissions();
    for (const auto& [key, mission] : missions) {
        const Row<BattleConfig> battle = BattleOf(mission);
        if (!battle || battle->difficultInfo == BattleConfig::Easy) continue;
        hub->RemoveMission(key);
        hub->userData->listBattleWaitInit.push_back(mission.battleInfoID);
        hub->userData->countBattleInit = missions.Count();
        hub->isEasyPriority = true;
        hub->countLose = 0;
        return;
    }
}

bool ControlMap2D::CheckHaveBossMission() {
    return HasBattle([](const BattleConfig& battle) { return battle.bossID != 0; });
}

void ControlMap2D::InitNewBossMission(int bossLevel) {
    if (const Row<BattleConfig> battle = OpenBossBattle(bossLevel))
        ZSystem::instance()->AddMissionToData(battle->battleInfoID, IconByDifficulty(BattleConfig::Hard),
                                              battle->idPosition);
}

bool ControlMap2D::NeedBonusMissionToday() {
    return Profile().dayHaveBonusMission < ZUtil::GetNumberOfDayFromMilestone();
}

bool ControlMap2D::CheckHaveBonusMission() {
    return HasBattle([](const BattleConfig& battle) { return battle.biasReward != 1; });
}

void ControlMap2D::InitNewBonusMission(int level) {
    const Ref<ZSystem> hub = ZSystem::instance();
    std::vector<int> listCurPosBoss;
    if (const Row<BattleConfig> boss = OpenBossBattle(hub->userData->curLevelBossMission))
        listCurPosBoss.push_back(boss->idPosition);
    int position = 0;
    const int battle = ConfigManager::instance()->configBattle()->GetRandomIDBonus(level, position, listCurPosBoss);
    hub->AddMissionToData(battle, IconByDifficulty(BattleConfig::Easy), position);
}

void ControlMap2D::RemoveAllBonusMissionPlayed() {
    for (const auto& [key, mission] : SavedMissions())
        if (mission.iconID == IconOfPlayedMission) ZSystem::instance()->RemoveMission(key);
}

}  // namespace game
