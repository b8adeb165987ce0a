#include "game/quests/screens/GuiQuestEvent.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Template.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/ReviveUI.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/panel/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/TextIds.hpp"
#include "game/quests/screens/GuiDailyTaskEvent.hpp"
#include "game/quests/screens/GuiEventTaskEvent.hpp"
#include "game/quests/screens/GuiQuestItem.hpp"
#include "game/quests/screens/GuiSkipQuestController.hpp"
#include "game/screens/RemindLoginFB.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/tutorial/UnlockItemControl.hpp"
#include "game/tutorial/UnlockItemUI.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ScreenLayout.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {
namespace {

using enum SubMapState;

constexpr int OpeningTweens[] = {0, 1, 12};  ///< their groups

bool HasEventQuests() { return ControlMap2D::IsEventLive() && *EventStatics::Form == EventStatics::FormOfCrates; }

/// Its plate is the label's parent, and shows only while the badge says something.
void ShowBadge(Label& badge, const std::string& text) {
    badge.SetText(text);
    badge.Object().Parent()->SetOn(!text.empty());
}

std::string NewsOf(bool isNew, int toClaim) {
    if (isNew) return "New";
    return toClaim > 0 ? ToText(toClaim) : "";
}

}  // namespace

void GuiQuestEvent::Describe(ClassList<GuiQuestEvent>& it) {
    FIELDS(dailytask, eventtask, goQuestTabs, lbNotify_Daily, lbNotify_Event, btnBackGO, guiQuest_btnExit, goDailyPanel,
           lockDailyQuest, dailyQuestReward, dailyQuestTemp, lockDailyQuestTxt1, lockDailyQuestTxt2, goEventPanel,
           eventQuestReward, eventQuestTemp);
    FIELDS(goQuestPanel, uiItems, tipGO, lbNameZBTip, lbTip, spPic);
    FIELDS(goInfoPanel, lbNumRank, lbNameRank, lbNumNeed, lbNumCollected, progressBarSkull, goLockNextRank, overReward,
           listUnlockItemControl, step3, goCheatRank);
    METHODS(Init, UpdateTitleEventQuest, QuestClick, DailyClick, EventClick, OnBtnExitClick, HideTip, UpdateNumSkull,
            ShowUnlockArmor, StartLevelUp, OnBtnCheatRankClick);
}

// ---- Opening

void GuiQuestEvent::Init() {
    Object().SetOn(false);
    GuiManager::instance()->guiSkipQuest->OnClosed.Add(this, &GuiQuestEvent::guiSkipQuest_OnClosed);
    dailytask->Init();
    eventtask->Init();
    if (GuiManager::instance()->manualScale->isIphoneX) MoveClearOfNotch(*guiQuest_btnExit);
}

void GuiQuestEvent::UpdateTitleEventQuest() {
    goQuestTabs.at(static_cast<std::size_t>(QuestSubTab::Event))
        ->Child("Tab/Label")
        ->Get<Label>()
        ->SetText(ZUtil::GetString(TextId::EventQuestComplete));
}

void GuiQuestEvent::ShowQuest(QuestSubTab tab) {
    ZSystem& hub = *ZSystem::instance();
    const Ref<GuiQuestEvent> screen = GuiManager::instance()->guiQuest();
    if (hub.subMapState() == MAP_STATE_NONE) {
        hub.SetSubMapState(MAP_STATE_QUEST);
        hub.CheckForHidingAd();
    }
    GuiManager::instance()->ShowShow(screen->Object(), true);
    screen->Open(tab);
}

void GuiQuestEvent::Open(QuestSubTab tab) {
    const ZSystem& hub = *ZSystem::instance();
    EndLevelUp();
    for (const char* part : {"Icon1", "back1"}) step3->Child(part)->SetOn(false);
    ControlMap2D::instance()->rankIconController->InitPos();
    goCheatRank->SetOn(hub.isUseCheat);
    _LoadItem();
    OfferSkip();
    RefreshInfo(hub.level());
    for (const int group : OpeningTweens) WidgetTween::RestartBelow(&Object(), group);
    btnBackGO->SetOn(!ZTutorialManager::IsRunning() || hub.level() > 1);
    ShowTab(tab);
    UpdateDailyQuestNotify();
    UpdateEventQuestNotify();
    goQuestTabs.at(static_cast<std::size_t>(QuestSubTab::Event))->SetOn(HasEventQuests());
    lockDailyQuestTxt1->SetText(ZUtil::ParseString(TextId::ModeUnlocksAtRank, *ZDefine::MAX_DAILY_MISSION_SHOW));
    lockDailyQuestTxt2->SetText(ZUtil::GetString(TextId::HowToRankUp));
}

// ---- Tabs

bool GuiQuestEvent::RunningEffect() const {
    if (!flyingSkulls.empty() || UnlockItemUI::IsUp()) return true;
    return std::ranges::any_of(uiItems, [](const auto& row) { return row->RunningEffect(); });
}

void GuiQuestEvent::ShowTab(QuestSubTab tab) {
    if (RunningEffect()) return;
    for (std::size_t i = 0; i < goQuestTabs.size(); ++i)
        SwitchButton(*goQuestTabs[i]->Child("Tab")->Get<Button>(), i != static_cast<std::size_t>(tab));
    goInfoPanel->SetOn(tab == QuestSubTab::Main);
    goQuestPanel->SetOn(tab == QuestSubTab::Main);
    goDailyPanel->SetOn(tab == QuestSubTab::Daily);
    goEventPanel->SetOn(tab == QuestSubTab::Event);
    HideTip();
    if (tab == QuestSubTab::Daily) ShowDailyQuests();
    if (tab == QuestSubTab::Event) {
        eventtask->Show();
        UpdateEventQuestNotify();
    }
}

void GuiQuestEvent::ShowDailyQuests() {
    const bool isOpen = ZSystem::instance()->level() >= *ZDefine::MAX_DAILY_MISSION_SHOW;
    dailytask->Show();
    UpdateDailyQuestNotify();
    lockDailyQuest->SetOn(!isOpen);
    dailyQuestReward->SetOn(isOpen);
    dailyQuestTemp->SetOn(isOpen);
}

void GuiQuestEvent::UpdateDailyQuestNotify() {
    const ZSystem& hub = *ZSystem::instance();
    const bool isNew = hub.userData->dailyQuestNewFeature && hub.level() >= *ZDefine::MAX_DAILY_MISSION_SHOW;
    ShowBadge(*lbNotify_Daily, NewsOf(isNew, hub.dailyQuestManager->CountFinishedQuestButNotClaimed()));
}

void GuiQuestEvent::UpdateEventQuestNotify() {
    const ZSystem& hub = *ZSystem::instance();
    const int toClaim = hub.eventQuestManager->CountFinishedQuestButNotClaimed();
    ShowBadge(*lbNotify_Event, NewsOf(hub.userData->eventQuestNewFeature, toClaim));
}

// ---- Closing

void GuiQuestEvent::Hide(bool isGoToEventUI) {
    ZSystem& hub = *ZSystem::instance();
    if (isGoToEventUI) {
        if (hub.subMapState() == MAP_STATE_QUEST) hub.SetSubMapState(MAP_STATE_EVENT);
        return GuiManager::instance()->HideHide(&Object());
    }
    if (hub.subMapState() == MAP_STATE_QUEST) {
        hub.SetSubMapState(MAP_STATE_NONE);
        hub.CheckForShowingAd();
    }
    GuiManager::instance()->HideHide(&Object());
    if (std::exchange(hub.isShowRate, false)) hub.ShowRatingGame();
    if (std::exchange(hub.isAskToSyncCloud, false)) ControlMap2D::OpenPopupToRemindSyncData();
}

void GuiQuestEvent::OnBtnExitClick() {
    if (RunningEffect()) return;
    ZSystem& hub = *ZSystem::instance();
    const bool invitesFriends =
        hub.level() == ZDefine::LEVEL_UNLOCK_TUTORIAL_INVITEFRIEND && !ZTutorialManager::IsRunning();
    if (invitesFriends && hub.isNetworkAvailable()) hub.ActiveTutorialInviteFriends();
    // One may still wait among the offers.
    if (RemindLoginFB::IsShowRemindFB() &&
        !PopupController::Instance()->HavePopup(DISPLAY_TYPE::WORLDMAP, POPUP_NAME::REMINDFB)) {
        PopupController::Instance()->Push(Unowned([] { GuiManager::instance()->remindLoginFB->Show(); }),
                                          POPUP_NAME::REMINDFB, POPUP_TYPE::CONTROLLER, DISPLAY_TYPE::WORLDMAP);
    }
    if (hub.curSceneID != SceneID::Map) {
        hub.SwitchState(GameState::GAME_STATE_LOADING_MAP);
        *ReviveUI::isNeedPauseZB = false;
    } else {
        hub.SaveGame();
        Hide(false);
    }
    ControlMap2D::instance()->ShowRecommend();
    if (*ZSystem::currentSkinRecord) GuiManager::instance()->Open(ScreenId::guiChallengeEventController);
}

}  // namespace game
