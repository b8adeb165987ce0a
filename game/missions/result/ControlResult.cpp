#include "game/missions/result/ControlResult.hpp"

#include "engine/audio/SoundSource.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Guard.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/Combo.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/RadaController.hpp"
#include "game/battle/hud/ReviveUI.hpp"
#include "game/battle/hud/ShotPopup.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ARScoreUI.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/EffectID.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/result/ResultPopups.hpp"
#include "game/missions/result/Settlement.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/online/cloud/Leaderboards.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/ExtraRewardUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/social/FacebookEventManager.hpp"

namespace game {
namespace {

constexpr float SecondsOfWinPanel = 2;
constexpr float SecondsOfLosePanel = 5;
constexpr float SecondsOfShake = 0.25f;
constexpr double SecondsBetweenTaps = 0.5;
constexpr float PanelLetterSpacing = 4;
constexpr int LastMissionWithoutSyncReminder = 9;

void FreezeBattle(ZSystem& hub) {
    const Ref<GuiManager> gui = GuiManager::instance();
    hub.isGameEnded = true;
    hub.player->gun->isEndBattle = true;
    KillCombo()->EndCombo();
    ShotPopups()->RemoveBadges();
    Hud()->DisableEffect();
    Hud()->StopGunAnimation();
    SoundManager::instance()->StopSoundBack();
    gui->Hide(gui->radaController);
    Hud()->VisibleAll(false);
    Gameplay::instance()->PauseAllZombie();
}

/// None if the player died.
std::string ReasonOfDefeat(const ZSystem& hub) {
    const Row<ChallengeChecker> objective = Gameplay::instance()->challengeChecker();
    return objective && !hub.player->isDead() ? MainUIEvent::MissedObjective(*objective) : "";
}

void KeepArHighScore(ZSystem& hub) {
    const Ref<ARScoreUI> panel = *ARScoreUI::Instance;
    if (hub.missiontype != MissionType::AR || !panel || !hub.gPGSManager().isSignedIn()) return;
    const auto score = static_cast<float>(panel->GetCurrentScore());
    if (score <= hub.userData->highScoreAR) return;
    hub.userData->highScoreAR = score;
    hub.gPGSManager().ReportScoreLeaderboardAR(Leaderboards::AR(), score, {});
}

void ReportCampaignProgress(ZSystem& hub) {
    if (hub.gPGSManager().isSignedIn() && !hub.isUseCheat)
        hub.gPGSManager().ReportScoreLeaderboard(Leaderboards::Campaign(), hub.userData->curIndexMission, {});
}

Routine ShowQuickRemindSyncDataWhenCompleteBattle() {
    constexpr float FirstWait = 0.1f, LaterWaits = 0.5f;
    co_await Seconds(FirstWait);
    while (IsPopupOverResult() || GuiManager::instance()->IsScreenActive(ScreenId::extraRewardUI))
        co_await Seconds(LaterWaits);
    ZSystem::instance()->QuickRemindSyncDataWhenCompleteBattle();
}

void Glimmer(TweenAlpha& tween, float from, float to, float seconds, float delay, WidgetTween::Style style) {
    tween.from = from;
    tween.to = to;
    tween.duration = seconds;
    tween.delay = delay;
    tween.style = style;
    tween.finished.Clear();
    tween.Restart();
}

}  // namespace

void ControlResult::Describe(ClassList<ControlResult>& it) {
    FIELDS(goWin, goLos, lbWin, lbLose, goMain, lbtitle, lbtitle_Shadow, lbtitle_Highlight, resultEffectTweenScaleTitle,
           resultEffectTweenAlphaTitle, resultEffectTweenPositionContent, resultEffectParticle, goBtnQuit, lbBtnQuit,
           btnList, goBtnShareFacebook, goBtnLeaderBoard, goBtnVideo, lbx2Cash, lbLoseReason);
    FIELDS(lbMission, goWinEmblem, goLoseEmblem, goPartNote, gridResultDetail, usualDetail, worldOpsDetail, lbKill,
           lbHeadShot, lbMultiKill, lbWO_Kill, lbWO_HeadKill, lbWO_MultiKill, luckyGO, listBonusItem, listLuckyItem,
           goNoReward);
    FIELDS(battleRankInfo, battleChestWin, battleChestLose, battleChestEffect, battleRankIcon, battleChestIcon,
           battleChestEffect1, battleChestEffect2);
    METHODS(OnCloseClick, CompleteShowReward, DoubleRewardClick, Sharefacebook, Leaderboard, FinishScaleTitle,
            FinishHighlightTitle);
}

// ---- The win or lose panel

void ControlResult::ShowMe() {
    if (std::exchange(isEndBattle, true)) return;
    ZSystem& hub = *ZSystem::instance();
    FreezeBattle(hub);
    for (const Ref<SceneObject> part : {goMain, goWin, goLos, battleRankInfo}) part->SetOn(false);
    goBtnShareFacebook->SetOn(hub.missiontype == MissionType::Endless);

    isShownWon = IsShownAsWon(hub.IsWin(), hub.missiontype);
    if (!isShownWon) {
        hub.playingFailed = Add(hub.playingFailed, 1);
        lbLoseReason->SetText(ReasonOfDefeat(hub));
    }
    SoundManager::instance()->PlayAudio2D(isShownWon ? EffectID::P_Winner : EffectID::P_Defeat);
    const Ref<SceneObject> panel = isShownWon ? goWin : goLos;
    panel->SetOn(true);
    if (!hub.IsWin()) lbWin->SetText("Fight over");  // an endless run, say, which no one can win
    panel->Get<TweenAlpha>()->Restart();
    Run(OnCompleteAuto(hub.IsWin() ? SecondsOfWinPanel : SecondsOfLosePanel));
}

void ControlResult::OnStart() {
    lbBtnQuit->SetText("TOUCH TO CONTINUE");
    *ZSystem::battleState = BattleState::END;
    if (ZSystem::instance()->langUseByCountry() == Country_Use_Lang::TH) return;
    for (const Ref<Label> label : {lbWin, lbLose}) label->SetSpacing({PanelLetterSpacing, 0});
}

Routine ControlResult::OnCompleteAuto(float seconds) {
    co_await Seconds(seconds);
    lbtitle->Object().SetLocalScale(isShownWon ? 0.f : 1.f);
    (isShownWon ? resultEffectTweenScaleTitle : resultEffectTweenAlphaTitle)->Restart();
    if (Profile().isEnableSoundEffect) (isShownWon ? goWin : goLos)->Get<SoundSource>()->Play();

    Settle();
    if (outcome->isWorldOps) {
        ShowWorldOpsResult();
    } else {
        ShowMainResult();
    }
}

void ControlResult::Settle() {
    if (!isEndBattle) return;
    if (doubling == Doubling::Owed) GiveAndDisplayForWatchingVideo();
    if (outcome) return;

    // Whatever fails below, it is not tried a second time, what was paid is saved, and the way to the map opens.
    outcome = std::make_shared<BattleOutcome>();
    ZSystem& hub = *ZSystem::instance();
    Guarded(Ref(this), "settling", [&] {
        KeepArHighScore(hub);
        GuiManager::instance()->piggyBankUI()->Check();
        *outcome = SettleBattle();
    });
    hub.missiontype = MissionType::Normal;
    hub.SaveChange();
}

Routine ControlResult::Wait(float seconds) {
    const double end = Clock::RealTime() + seconds - Clock::Tolerance;
    while (!forceshowreward && Clock::RealTime() < end) co_await NextFrame();
}

// ---- The title's effects

void ControlResult::FinishScaleTitle() {
    resultEffectTweenPositionContent->Restart();
    resultEffectParticle->Play();
    shakeScreenTime = SecondsOfShake;
    lbtitle_Shadow->Object().SetOn(true);
    lbtitle_Highlight->Object().SetOn(true);
}

void ControlResult::FinishHighlightTitle() {
    TweenAlpha& tween = *lbtitle_Highlight->Get<TweenAlpha>();
    Glimmer(tween, 0.75f, 0.5f, 0.25f, 1, WidgetTween::Style::Once);
    tween.finished.Add(this, &ControlResult::FinishHighlightTitle2);
}

void ControlResult::FinishHighlightTitle2() {
    Glimmer(*lbtitle_Highlight->Get<TweenAlpha>(), 0.5f, 0.25f, 1, 0, WidgetTween::Style::PingPong);
}

void ControlResult::OnFrame() {
    if (shakeScreenTime > 0) {
        shakeScreenTime -= Clock::FrameTime();
    } else if (resultEffectTweenPositionContent->IsOn()) {
        resultEffectTweenPositionContent->Kill();
        resultEffectTweenPositionContent->Rewind();
    }
}

// ---- The way out

Routine ControlResult::ShowBtnQuit(float seconds) {
    goBtnQuit->SetOn(true);
    lbBtnQuit->Object().SetOn(false);
    co_await Wait(seconds);
    lbBtnQuit->Object().SetOn(true);

    ZSystem& hub = *ZSystem::instance();
    hub.autoPlay().CheckNewAction();
    const std::optional<RegionMission>& mission = outcome->regionMission;
    if (mission && mission->type == RegionMissionType::Main && mission->id > LastMissionWithoutSyncReminder)
        Run(ShowQuickRemindSyncDataWhenCompleteBattle());
}

bool ControlResult::IsPromptShown() const { return lbBtnQuit->Object().IsActive(); }

void ControlResult::OnCloseClick() {
    if (Clock::RealTime() - lasttimepressclose <= SecondsBetweenTaps) return;
    lasttimepressclose = Clock::RealTime();
    if (IsPromptShown()) return Close();
    CompleteShowReward();
}

void ControlResult::Close() {
    if (std::exchange(isClosing, true)) return;
    StopRoutines("ShowQuickRemindSyncDataWhenCompleteBattle");
    Settle();
    Tween::Complete(tweenNum);

    ZSystem& hub = *ZSystem::instance();
    if (hub.IsWin()) ReportCampaignProgress(hub);
    if (IsAdsDoubleCashAvailable && !IsWatchAdsDoubleCashes) {
        TrackingManager::LogImpressedByAds(TrackingManager::IMPRESSADS_TYPE::DOUBLE_CASH,
                                           TrackingManager::IMPRESSADS_RESULT::ABORT,
                                           TrackingManager::LogDashboard::ALL);
    }
    hub.SwitchState(GameState::GAME_STATE_LOADING_MAP);
    lbBtnQuit->SetText("Loading...");
    *ReviveUI::isNeedPauseZB = false;

    const Ref<GuiManager> gui = GuiManager::instance();
    if (!gui->autoShowMonkeyEvent) gui->autoShowQ = true;
    gui->piggyBankUI()->Hide();
    if (gui->IsScreenActive(ScreenId::extraRewardUI)) gui->extraRewardUI()->Hide();
}

void ControlResult::Sharefacebook() {
    goBtnShareFacebook->SetOn(false);
    btnList->LayOut();
    ZSystem::instance()->facebookEventManager->FeedBattleEndlessResults(
        true, Gameplay::instance()->GetCurrentWave() + 1, zombieKilled());
}

void ControlResult::Leaderboard() { ZSystem::instance()->OpenLeaderBoard(); }

}  // namespace game
