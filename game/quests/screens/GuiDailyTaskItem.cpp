#include "game/quests/screens/GuiDailyTaskItem.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/TaskText.hpp"
#include "game/quests/screens/GuiDailyTaskEvent.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void GuiDailyTaskItem::Describe(ClassList<GuiDailyTaskItem>& it) { METHODS(ClaimRewardClick, GoClick); }

void GuiDailyTaskItem::Show(const DailyQuestData& quest) {
    data = quest;
    const TaskGo go = ZSystem::instance()->dailyQuestManager->GetQuestAction(quest.questType);
    ShowFacts({.text = TaskText(quest),
               .done = quest.curCounter,
               .objective = quest.counterObjective,
               .money = quest.rewardMoney,
               .gold = quest.rewardGold,
               .moneyText = ZUtil::GetStringFormatNum(quest.rewardMoney),
               .leadsSomewhere = go.action != DailyQuestAction::NONE,
               .isClaimed = quest.status == DailyQuestStatus::CLAIMED});
}

void GuiDailyTaskItem::ClaimRewardClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<GuiDailyTaskEvent> list = Object().InParents<GuiDailyTaskEvent>();
    SetToClaimed();
    // The list may have been drawn anew since it was shown.
    std::deque<DailyQuestData>& quests = hub->userData->dailyQuestData;
    const auto quest = std::ranges::find(quests, data);
    if (quest != quests.end()) hub->dailyQuestManager->Claim(*quest);

    GuiManager::instance()->guiQuest()->UpdateDailyQuestNotify();
    list->RefreshTaskItem();
    const int next = hub->dailyQuestManager->GetIndexQuestCompleteButNotClaimed();
    if (next != -1) list->MoveToUnclaimedQuest(next);
}

void GuiDailyTaskItem::GoClick() { ZSystem::instance()->dailyQuestManager->ExecuteQuest(data); }

}  // namespace game
