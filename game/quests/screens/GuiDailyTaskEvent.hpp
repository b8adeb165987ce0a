#pragma once

#include "game/quests/screens/GuiDailyTaskItem.hpp"
#include "game/quests/screens/TaskListView.hpp"

namespace game {

/// The list of today's quests, in the quest screen.
class GuiDailyTaskEvent : public TaskListView<GuiDailyTaskItem> {
public:
    void Show();

    void ClaimAllClick();
    /// For developers: draws new quests.
    void RefreshClick();

    static void Describe(ClassList<GuiDailyTaskEvent>& it);

private:
    void ShowBigReward();
    void ShowBigRewardClaimed();

    Ref<Label> lbAllReward;  ///< what the big reward asks for
    Ref<Button> btnClaimAll;
    Ref<Label> lbbtnClaimText, lbbtnClaimCount;
    Ref<SceneObject> InProcess;  ///< gives way to `lbComplete` once the big reward is claimed
    Ref<Label> lbComplete;
    Ref<SceneObject> btnRefresh;
};

}  // namespace game
