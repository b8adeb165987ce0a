#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/map/ConfigIconOnMapUI.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int PositionsPerArea = 10;

/// The battles never run out, so a map without a free area would be tried for ever.
constexpr std::size_t MostWaitingBattles = 20;

std::optional<int> AreaOf(int idPosition) {
    const Row<PositionConfig> position = ConfigManager::instance()->configPosition()->GetConfigByID(idPosition);
    return position ? std::optional(position->Pos / PositionsPerArea) : std::nullopt;
}

bool IsAreaFree(int idPosition) {
    const std::optional<int> area = AreaOf(idPosition);
    if (!area) return false;
    for (const auto& [key, mission] : ZSystem::instance()->userData->dicMission)
        if (AreaOf(mission.idPosition) == area) return false;
    return true;
}

}  // namespace

int ControlMap2D::IconOfDifficulty(int difficulty) {
    const Row<ConfigIconOnMapUI> icons = ConfigManager::instance()->configIconOnMapUI();
    switch (difficulty) {
    case Easy: return icons->GetRandomIDEasy();
    case Medium: return icons->GetRandomIDMedium();
    case Hard: return icons->GetRandomIDHard();
    default: return 0;
    }
}

int ControlMap2D::CompareBattleConfig(Row<BattleConfig> bc1, Row<BattleConfig> bc2) {
    return bc1->battleInfoID - bc2->battleInfoID;
}

void ControlMap2D::NoteUsedPositions() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->listCurPosMission = hub->userData->dicMission.Keys();
}

bool ControlMap2D::RefreshMissions() {
    countEasy = 0;
    const UserData& profile = *ZSystem::instance()->userData;
    const int wanted = profile.countBattleInit;
    const int present = profile.dicMission.Count();
    if (wanted <= 0 && present == 0) return false;
    if (present < wanted) InitNewMissionV2(wanted - present);
    InitIconMission();
    return true;
}

void ControlMap2D::InitNewMissionV2(int count) {
    int missing = count;
    while (missing > 0 && PlaceWaitingBattle()) --missing;
    while (missing > 0 && PlaceNextBattle()) --missing;
    isEasyPriority = false;
}

bool ControlMap2D::PlaceWaitingBattle() {
    std::vector<int>& waiting = ZSystem::instance()->userData->listBattleWaitInit;
    const auto placed = std::ranges::find_if(waiting, [this](int battle) { return AddMissionV2(battle); });
    if (placed == waiting.end()) return false;
    waiting.erase(placed);
    return true;
}

bool ControlMap2D::PlaceNextBattle() {
    UserData& profile = *ZSystem::instance()->userData;
    for (;;) {
        const int next = Add(profile.curIndexMission, 1);
        if (!ZSystem::GetMainMissionBattleConfigById(next)) return false;
        const bool isPlaced = AddMissionV2(next);
        if (!isPlaced && profile.listBattleWaitInit.size() >= MostWaitingBattles) return false;
        profile.curIndexMission = next;
        if (isPlaced) return true;
        profile.listBattleWaitInit.push_back(next);
    }
}

bool ControlMap2D::AddMissionV2(int battleInfoID) {
    const Row<BattleConfig> battle = ZSystem::GetMainMissionBattleConfigById(battleInfoID);
    const int icon = battle ? IconOfDifficulty(battle->difficultInfo) : 0;
    if (icon == 0 || !IsAreaFree(battle->idPosition)) return false;
    if (isEasyPriority && battle->difficultInfo != Easy) return false;
    ZSystem::instance()->AddMissionToData(battleInfoID, icon, battle->idPosition);
    return true;
}

}  // namespace game
