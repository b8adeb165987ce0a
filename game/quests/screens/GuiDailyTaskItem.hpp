#pragma once

#include "game/quests/DailyQuestData.hpp"
#include "game/quests/screens/TaskItem.hpp"

namespace game {

/// The row of a daily quest.
class GuiDailyTaskItem : public TaskItem {
public:
    using Quest = DailyQuestData;
    static constexpr const char* ObjectName = "DailyTask";

    void Show(const DailyQuestData& quest);
    void ClaimRewardClick();
    void GoClick();

    static void Describe(ClassList<GuiDailyTaskItem>& it);

private:
    DailyQuestData data;
};

}  // namespace game
