#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/map/ConfigDefaultIcon.hpp"
#include "game/config/map/ConfigIconOnMapUI.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

int IconOfDifficulty(int difficulty) {
    const Row<ConfigIconOnMapUI> icons = ConfigManager::instance()->configIconOnMapUI();
    if (difficulty == 1) return icons->GetRandomIDEasy();
    return difficulty == 2 ? icons->GetRandomIDMedium() : icons->GetRandomIDHard();
}

}  // namespace

void ControlMap2D::ZoomMe(float zoom) {
    if (zoom > 0) viewPortCamera->SetLocalScale(1 / zoom);
}

int ControlMap2D::CompareBattleConfig(Row<BattleConfig> bc1, Row<BattleConfig> bc2) {
    return bc1->battleInfoID - bc2->battleInfoID;
}

void ControlMap2D::NoteUsedPositions() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->listCurPosMission = hub->userData->dicMission.Keys();
}

void ControlMap2D::InitIconDefault() {
    const Row<ConfigDefaultIcon> icons = ConfigManager::instance()->configDefaultIcon();
    if (!icons || icons->GetAllConfig().empty()) return;
    for (const Row<DefaultIconConfig> icon : icons->GetAllConfig()) AddDefaultIconOnMap(icon);
    HideButtonSaleoffEvent();
}

bool ControlMap2D::RefreshMissions() {
    minEasy = 1;
    minMission = 2;
    countEasy = 0;

    const UserData& profile = *ZSystem::instance()->userData;
    const int wanted = profile.countBattleInit;
    const int present = profile.dicMission.Count();
    if (wanted <= 0 && present == 0) return false;
    if (present < wanted) InitNewMissionV2(wanted - present);
    InitIconMission();
    return true;
}

void ControlMap2D::AddDefaultIconOnMap(Row<DefaultIconConfig> /*record*/) { PENDING("places the fixed point"); }

void ControlMap2D::InitNewMissionV2(int count) {
    PENDING("keeps to one mission an area, and places the battles of listBattleWaitInit first");
    ZSystem& hub = *ZSystem::instance();
    UserData& profile = *hub.userData;
    for (int placed = 0; placed < count; ++placed) {
        const int battleId = Add(profile.curIndexMission, 1);
        const Row<BattleConfig> battle = ZSystem::GetMainMissionBattleConfigById(battleId);
        if (!battle || profile.dicMission.Has(battle->idPosition)) return;
        profile.curIndexMission = battleId;
        hub.AddMissionToData(battleId, IconOfDifficulty(battle->difficultInfo), battle->idPosition);
    }
}

void ControlMap2D::InitIconMission() { PENDING("places the missions' points"); }

void ControlMap2D::AddEndlessIcon() { PENDING("places the endless mode's point"); }

void ControlMap2D::AddChallengeIcon() { PENDING("places the challenge mode's point"); }

void ControlMap2D::RemoveNoReloadTrialIcon() { PENDING("removes the trial's point"); }

void ControlMap2D::UpdateEnvironment() { PENDING("switches the map's weather and steps its scanner"); }

void ControlMap2D::ResetScanner() { PENDING("resets the scanner and the points' highlights"); }

}  // namespace game
