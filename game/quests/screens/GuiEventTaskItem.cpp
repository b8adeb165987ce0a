#include "game/quests/screens/GuiEventTaskItem.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/TaskText.hpp"
#include "game/quests/screens/GuiEventTaskEvent.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void GuiEventTaskItem::Describe(ClassList<GuiEventTaskItem>& it) { METHODS(ClaimRewardClick, GoClick); }

void GuiEventTaskItem::Show(const EventQuestData& quest) {
    data = quest;
    const Ref<ZSystem> hub = ZSystem::instance();
    const TaskGo go = hub->eventQuestManager->GetQuestAction(quest.questType);
    const char* factor = hub->userData->havex2Token ? "x2" : "";
    ShowFacts({.text = TaskText(quest),
               .done = quest.curCounter,
               .objective = quest.counterObjective,
               .money = quest.rewardMoney,
               .gold = quest.rewardGold,
               .moneyText = ZUtil::GetStringFormatNum(quest.rewardMoney) + factor,
               .leadsSomewhere = go.action != EventQuestAction::NONE,
               .isClaimed = quest.status == EventQuestStatus::CLAIMED});

    const Ref<Atlas> ofEvent = GuiManager::instance()->uiAtlasEventCDN;
    if (!*EventStatics::FULL_UI || !ofEvent) return;
    moneyIcon->SetAtlas(ofEvent);
    moneyIcon->SetSpriteName("EventToken");
}

void GuiEventTaskItem::ClaimRewardClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<GuiEventTaskEvent> list = Object().InParents<GuiEventTaskEvent>();
    SetToClaimed();
    // The list may have been built anew since it was shown.
    std::deque<EventQuestData>& quests = hub->userData->eventQuestData;
    const auto quest = std::ranges::find(quests, data);
    if (quest != quests.end()) hub->eventQuestManager->Claim(*quest);

    GuiManager::instance()->guiQuest()->UpdateEventQuestNotify();
    list->RefreshTaskItem();
}

void GuiEventTaskItem::GoClick() { ZSystem::instance()->eventQuestManager->ExecuteQuest(data); }

}  // namespace game
