#include "game/quests/screens/GuiEventTaskEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/HalloweenEvent.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/TextIds.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void GuiEventTaskEvent::Describe(ClassList<GuiEventTaskEvent>& it) {
    FIELDS(_TemplateItem, _Count, TaskGrid, lbAllReward, lbComplete, silverbox, goldenbox, btnRefresh);
    METHODS(GOClick, RefreshClick);
}

void GuiEventTaskEvent::Show() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->eventQuestNewFeature = false;
    ScrollTo(0);
    RefreshTaskItem();
    hub->CallQuestComplete();

    const bool isComplete =
        hub->eventQuestManager->CountFinishedQuest() >= EventQuestManager::NUM_QUEST_TO_CLAIM_GOLD();
    lbComplete->SetText(ZUtil::GetString(TextId::EventTasksFinished));
    lbComplete->Object().SetOn(isComplete);
    lbAllReward->Object().SetOn(!isComplete);
    btnRefresh->SetOn(hub->isUseCheat);

    HalloweenEvent::ShowSprite(*silverbox, "halloween_silver_trunk");
    HalloweenEvent::ShowSprite(*goldenbox, "halloween_gold_trunk");
}

void GuiEventTaskEvent::GOClick() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->guiQuest()->Hide(true);
    gui->halloweenEvent()->ShowEvent();
}

void GuiEventTaskEvent::RefreshClick() {
    ZSystem::instance()->eventQuestManager->Init(true);
    Show();
}

}  // namespace game
