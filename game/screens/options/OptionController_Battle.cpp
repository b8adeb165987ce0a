#include "engine/audio/SoundSource.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/Combo.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/events/screens/GuiChallengeEvent.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/payments/SellingAPType.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/options/OptionController.hpp"
#include "game/screens/options/TextIds.hpp"
#include "game/seasons/fight/PVPRespawnUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/SwitchIfAlive.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// None unless the camera rides a sniper's bullet and sound effects are on.
Ref<SoundSource> SniperBulletSound() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->sniperBullet && hub->userData->isEnableSoundEffect ? hub->sniperBullet->Get<SoundSource>() : nullptr;
}

void AskBeforeExit(int questionId, Handler<> exit) {
    ZMessageBox::instance()->Show(ZMessageType::Question, "Confirm", ZUtil::GetString(questionId),
                                  CloseBoxThen(std::move(exit)), ZMessageBox::Closing());
}

/// Time runs again behind the next screen: no fuse, fire or timer may still win the battle, nor a blow lose it.
void GiveUp(Gameplay& battle) {
    battle.PauseAllZombie();
    battle.StopAllSpawnZombieCoroutine();
    battle.showlosegame = true;
}

void RecordQuit(ZSystem& hub) {
    TrackingManager::LogEndMission(false, "QUIT", TrackingManager::LogDashboard::ALL);
    hub.previousBattleStatus = PreviousBattleStatus::CANCEL;
}

/// A crossbow's lent arrows are not among them: they were never in the profile.
void ReturnWhatWasLent(ZSystem& hub) {
    using enum MissionType;
    switch (hub.missiontype) {
    case Challenge: return GuiChallengeEvent::RestoreIndexInShop();
    case CrossbowEventTrialTarget:
    case CrossbowEventTrialZombie:
    case CrossbowEventTrialBullseye: GuiManager::instance()->autoShowMonkeyEvent = true; return;
    default: return;
    }
}

void EndSlowMotion(ZSystem& hub, Gameplay& battle) {
    battle.playingLastShotSniperStep = ReplayStep::None;
    hub.curTimeScale = 1;
    SwitchIfAlive(hub.sniperBullet, false);
    Clock::SetScale(1);
}

void StopFighting(ZSystem& hub, Gameplay& battle) {
    hub.missiontype = MissionType::Normal;
    hub.endBattle = hub.isGameEnded = true;
    KillCombo()->EndCombo();
    Hud()->DisableEffect();
    SoundManager::instance()->StopSoundBack();
    hub.player->gun->isEndBattle = true;
    battle.StopRoutines();
    hub.player->StopRoutines();
}

void ReadyMap(ZSystem& hub) {
    const Ref<GuiManager> gui = GuiManager::instance();
    if (!gui->autoShowMonkeyEvent) gui->autoShowQ = true;
    hub.isHoldPauseButton = false;
    *ZSystem::currentSkinRecord = nullptr;
    ControlMap2D::instance()->ActiveAPBar(SellingAPType::OFFLINE);
    if (*PVPRespawnUI::isShow) gui->pvpRespawnUI()->Hide();
}

}  // namespace

void OptionController::PauseSounds() {
    SoundManager::instance()->PauseSoundBack();
    if (const Ref<SoundSource> bullet = SniperBulletSound()) bullet->Pause();
}

void OptionController::OnResumeClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    OnAcceptClick();
    ResumeBattle();
    if (const Ref<SoundSource> bullet = SniperBulletSound()) bullet->Resume();
    if (hub->player) hub->player->gun->isChangeBulletNum = true;
    if (*PVPRespawnUI::isShow) GuiManager::instance()->pvpRespawnUI()->contentObj->SetOn(true);
}

void OptionController::OnExitClick() {
    // A battle can be decided in the very frame of the pause, or be paused while a dead boss still falls. Its result
    // then still has to pay.
    if (!Gameplay::instance()->CanBeLost()) return OnResumeClick();
    if (ZTutorialManager::IsRunning()) {
        return ZMessageBox::instance()->Show(ZMessageType::Information, "information",
                                             "Can't exit. You must complete the tutorial first.");
    }
    const MissionType type = ZSystem::instance()->missiontype;
    if (type == MissionType::Endless || type == MissionType::AR) return OnExitEndless();
    AskBeforeExit(TextId::LeaveBattleQuestion, On(this, &OptionController::LeaveForMap));
}

void OptionController::OnExitEndless() {
    AskBeforeExit(TextId::EndRunQuestion, On(this, &OptionController::EndOnResult));
}

void OptionController::EndOnResult() {
    ZSystem& hub = *ZSystem::instance();
    Gameplay& battle = *Gameplay::instance();
    if (!battle.CanBeLost()) return OnResumeClick();
    GiveUp(battle);
    OnAcceptClick();
    hub.SwitchState(GameState::GAME_STATE_ACTION_PHRASE);
    GuiManager::instance()->Open(ScreenId::uiResultControl);
    RecordQuit(hub);
}

void OptionController::LeaveForMap() {
    ZSystem& hub = *ZSystem::instance();
    Gameplay& battle = *Gameplay::instance();
    if (!battle.CanBeLost()) return OnResumeClick();
    HideMe();
    ReturnWhatWasLent(hub);
    GiveUp(battle);
    EndSlowMotion(hub, battle);
    StopFighting(hub, battle);

    // The clips first, so that their bullets are in what is saved.
    hub.player->gun->ReAddBullet();
    hub.SaveGameLocal();

    hub.SwitchState(GameState::GAME_STATE_LOADING_MAP);
    hub.crtPassedMissionId = battle.GetBattleConfig()->battleInfoID;
    RecordQuit(hub);
    ReadyMap(hub);
}

}  // namespace game
