#include "engine/core/Random.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/equip/BattleEquip.hpp"

namespace game {
namespace {

/// None for a game that has no battle.
Row<ConfigBattle> BattlesOf(MiniEventGameplay gameplay) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    switch (gameplay) {
    case MiniEventGameplay::ShotTarget: return tables->configBattleCrossbowTrialTarget();
    case MiniEventGameplay::KillZombie: return tables->configBattleCrossbowTrialZombie();
    case MiniEventGameplay::ShotBullEye: return tables->configBattleCrossbowTrialBullseye();
    default: return nullptr;
    }
}

}  // namespace

void EventGunTrial::StartGame() {
    if (LeaveEndedWeek()) return;
    const MiniEventInfo* week = curminieventinfo();
    const Row<BattleConfig> battle = DrawBattle();
    if (!battle || GetTicketData() < 1) return;

    AutoClaimReward(week->form);
    DrawPrizesIfDue();
    if (week->form == MiniEventForm::Form2) SetTokenData(0);
    SetTicketData(GetTicketData() - 1);
    Show(stateEvent::StartGame);
    switch (week->gameplay) {
    case MiniEventGameplay::ShotBullEye: StartTrialBullseye(*battle); break;
    case MiniEventGameplay::KillZombie: StartTrialZombie(*battle); break;
    default: StartTrialTarget(*battle); break;
    }
    Hide();
    ControlMap2D::instance()->CloseScreensAbove();  // from a gun in the shop it may be open over other screens
}

Row<BattleConfig> EventGunTrial::DrawBattle() const {
    const MiniEventInfo* week = curminieventinfo();
    const Row<ConfigBattle> battles = week ? BattlesOf(week->gameplay) : nullptr;
    if (!battles) return nullptr;
    const bool isChosen = ZSystem::instance()->isUseCheat && forcemission;
    return battles->RowAt(isChosen ? curforcemission : Random::Shared().Below(battles->count()));
}

void EventGunTrial::StartTrialTarget(const BattleConfig& battle) {
    ZSystem& hub = *ZSystem::instance();
    hub.missiontype = MissionType::CrossbowEventTrialTarget;
    hub.curBattleCrossbowTrial1 = battle.battleInfoID;
    BattleEquip::EnterBattle();
}

void EventGunTrial::StartTrialZombie(const BattleConfig& battle) {
    ZSystem& hub = *ZSystem::instance();
    hub.missiontype = MissionType::CrossbowEventTrialZombie;
    hub.curBattleCrossbowTrial2 = battle.battleInfoID;
    hub.FixedWrongEquipWeapon();
    hub.boostUsedInBattle.clear();
    GunTrainManager::OnPlayClick();
}

void EventGunTrial::StartTrialBullseye(const BattleConfig& battle) {
    ZSystem& hub = *ZSystem::instance();
    hub.missiontype = MissionType::CrossbowEventTrialBullseye;
    hub.curBattleCrossbowTrial4 = battle.battleInfoID;
    BattleEquip::EnterBattle();
}

// ---- The developers' choice of a battle

void EventGunTrial::UpdateCheatStatus() {
    const MiniEventInfo* week = curminieventinfo();
    const bool isAllowed = ZSystem::instance()->isUseCheat && week && week->form != MiniEventForm::Form3;
    goCheat->SetOn(isAllowed);
    forcemission = forcemission && isAllowed;
    if (!isAllowed) return;

    goUseCheat->SetOn(forcemission);
    const Row<ConfigBattle> battles = BattlesOf(week->gameplay);
    const int count = battles ? battles->count() : 0;
    if (curforcemission >= count) curforcemission = 0;
    if (curforcemission < 0) curforcemission = count - 1;
    lbcurmission->SetTextUnhooked("Battle Index: " + ToText(curforcemission));
}

void EventGunTrial::ForceMissionClick() {
    forcemission = !forcemission;
    UpdateCheatStatus();
}

void EventGunTrial::NextMissionClick() {
    ++curforcemission;
    UpdateCheatStatus();
}

void EventGunTrial::PreMissionClick() {
    --curforcemission;
    UpdateCheatStatus();
}

}  // namespace game
