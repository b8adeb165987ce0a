#include "game/quests/screens/GuiDailyTaskEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/TextIds.hpp"

namespace game {

void GuiDailyTaskEvent::Describe(ClassList<GuiDailyTaskEvent>& it) {
    FIELDS(_TemplateItem, _Count, TaskGrid, lbAllReward, btnClaimAll, lbbtnClaimText, lbbtnClaimCount, InProcess,
           lbComplete, btnRefresh);
    METHODS(ClaimAllClick, RefreshClick);
}

void GuiDailyTaskEvent::Show() {
    const Ref<ZSystem> hub = ZSystem::instance();
    UserData& profile = *hub->userData;
    if (hub->level() >= *ZDefine::MAX_DAILY_MISSION_SHOW) {
        if (profile.dailyQuestData.empty()) hub->dailyQuestManager->Init(true);
        profile.dailyQuestNewFeature = false;
    }
    RefreshTaskItem();
    hub->CallQuestComplete();
    ShowBigReward();
    btnRefresh->SetOn(hub->isUseCheat);
    // Quests to claim come first, so this is the top.
    ScrollTo(0);
}

void GuiDailyTaskEvent::ShowBigReward() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int asked = DailyQuestManager::NUM_QUEST_TO_CLAIM_GOLD();
    lbAllReward->SetText(ZUtil::ParseString(TextId::FinishForBigReward, Fill("[E87117]{0}[-]", asked)));
    lbbtnClaimCount->SetText(ToText(DailyQuestManager::GOLD_FINISH_ALL_QUEST()));
    if (hub->userData->dailyQuestClaimedBigReward) return ShowBigRewardClaimed();

    lbbtnClaimText->SetText("CLAIM");
    btnClaimAll->SetOn(hub->dailyQuestManager->CanClaimBigReward());
    lbComplete->Object().SetOn(false);
    InProcess->SetOn(true);
}

void GuiDailyTaskEvent::ShowBigRewardClaimed() {
    lbbtnClaimText->SetText("CLAIMED");
    btnClaimAll->SetOn(false);
    const bool isOnline = ZSystem::instance()->isNetworkAvailable();
    lbComplete->SetText(ZUtil::GetLogString(isOnline ? TextId::NewTasksTomorrow : TextId::NewTasksOnline));
    lbComplete->Object().SetOn(true);
    InProcess->SetOn(false);
}

void GuiDailyTaskEvent::ClaimAllClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->dailyQuestManager->ClaimBigReward();
    ShowBigRewardClaimed();
    hub->IncreaseTrackingTotalCompletedDailyQuest(1);
}

void GuiDailyTaskEvent::RefreshClick() {
    ZSystem::instance()->dailyQuestManager->Init(true);
    Show();
}

}  // namespace game
