#include <utility>

#include "engine/core/Clock.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/online/cloud/Leaderboards.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/ABTestCampaignInfo.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr float SecondsBeforeTutorial = 1;

void ReportArScore(ZSystem& hub) {
    const float score = hub.userData->highScoreAR;
    if (!hub.isNetworkAvailable() || score <= 0) return;
    hub.gPGSManager().ReportScoreLeaderboardAR(Leaderboards::AR(), score, {});
}

/// Counts the starts that follow each other within 24 hours.
void CountSessionOfTheDay(ZSystem& hub) {
    const Date now = Clock::Local();
    const Date lastStart{std::exchange(hub.timeToPlayingGameRecordOnceAtBeginning, now.steps)};
    const bool isSameDay = lastStart != Date::None && (now - lastStart).Days() == 0;
    hub.sessionPlayingGamePerDay = isSameDay ? Add(hub.sessionPlayingGamePerDay, 1) : 0;
}

/// Whether the first story loads its battle next. A tap would lead elsewhere meanwhile.
bool IsFirstBattleDue() {
    return TutorialManager::IsFirstStoryPlaying() &&
           !TutorialManager::IsTutorialPassed(TutorialManager::STORIES::FIRSTSTORY,
                                              TutorialManager::SPECSTEP::LOAD_FIRST_BATTLE);
}

void NameMissingVariants(UserData& profile) {
    for (auto& [test, variant] : profile.abTestingInfo) {
        if (variant.empty()) variant = ABTestCampaignInfo::OutsideTheTest;
    }
}

}  // namespace

void ControlMap2D::Show() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    Object().SetTreeOn(true);
    HideOldObjects();
    UpdateEventPointMap();
    UpdateBgBtnFreeGold();

    if (hub->isFirstTimeWorldMap) hub->CheckNewDayLocal();
    OfferDailyRewards();
    GunTrainManager::CheckRefreshMissionByNewDay();
    StarterPromo::ComeToWorldMap();
    CheckRecommendPackBtn();

    rankIconObject->SetOn(true);
    rankIconObject_PvP->SetOn(true);
    ShowRank();
    LevelPvPChange();
    UpdateLevelProgessBar();

    if (hub->isFirstTimeWorldMap) WelcomePlayer();
    HideFirstPurchasePackBtn();
    CheckSaleOffBoost();
    if (!TutorialManager::IsFirstStoryPlaying()) ShowNewsOutsideTutorial();
    OfferTriedSkin();

    Refresh();
    hub->CallInventoryBoostItemChange();
    CheckShowBtnEvent();
    CheckShowEventBanner();
    goLootBox->SetOn(false);
    if (IsFirstBattleDue()) GuiManager::instance()->lockAllControl->SetTreeOn(true);
    if (const Ref<TutorialManager> tutorial = TutorialManager::instance())
        tutorial->ExpectBigMap(SecondsBeforeTutorial);
    CallLater("TutorialShowDelay", SecondsBeforeTutorial);
}

void ControlMap2D::HideOldObjects() {
    for (const Ref<SceneObject> hidden : hiddenObjects) {
        if (hidden) hidden->SetOn(false);
    }
    for (const Ref<SceneObject> button : {btnActivity, btnNotification}) {
        if (button) button->SetOn(false);
    }
}

/// Once in a run of the game.
void ControlMap2D::WelcomePlayer() {
    ZSystem& hub = *ZSystem::instance();
    hub.isReadyToHandleChallengeMode = true;
    hub.lastplayinglocaltime = Clock::Local().steps;
    hub.CallDoneToLoadGameData();
    hub.CheckChangeToNewTrialRule();
    hub.CallGunUpgradesArrived();
    if (ZSystem::CM_IsActive()) {
        AddChallengeIcon();
        hub.CreateMissingChallengeMission();
    }

    CallDailyBonusOpenDialog();
    CallOpenSpecialOfferWithWaitTime(0);
    if (IsEventLive() && !hub.userData->hadGetLoginReward) CallOpenLoginRewardDialog();
    CallOpenSpecialOfferForm2WithWaitTime(0);
    OpenEventPopup();

    hub.isFirstTimeWorldMap = false;
    ReportArScore(hub);
    CountSessionOfTheDay(hub);
}

void ControlMap2D::ShowNewsOutsideTutorial() {
    const Ref<ZSystem> hub = ZSystem::instance();
    ShowRecommend();
    hub->CheckNotificationReward();
    ShowEndlessBoostRewardNoti();
    NameMissingVariants(*hub->userData);
}

void ControlMap2D::TutorialShowDelay() {
    if (const Ref<TutorialManager> tutorial = TutorialManager::instance()) tutorial->OnShowBigMap.Raise();
}

}  // namespace game
