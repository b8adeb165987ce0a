#pragma once

#include "game/quests/EventQuestData.hpp"
#include "game/quests/screens/TaskItem.hpp"

namespace game {

/// The row of an event quest.
class GuiEventTaskItem : public TaskItem {
public:
    using Quest = EventQuestData;
    static constexpr const char* ObjectName = "EventTask";

    void Show(const EventQuestData& quest);
    void ClaimRewardClick();
    void GoClick();

    static void Describe(ClassList<GuiEventTaskItem>& it);

private:
    EventQuestData data;
};

}  // namespace game
