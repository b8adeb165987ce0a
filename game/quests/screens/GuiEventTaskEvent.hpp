#pragma once

#include "game/quests/screens/GuiEventTaskItem.hpp"
#include "game/quests/screens/TaskListView.hpp"

namespace game {

/// The list of the live event's quests, in the quest screen.
class GuiEventTaskEvent : public TaskListView<GuiEventTaskItem> {
public:
    void Show();

    /// Leads to the event's crates.
    void GOClick();
    /// For developers: begins the quests anew.
    void RefreshClick();

    static void Describe(ClassList<GuiEventTaskEvent>& it);

private:
    Ref<Label> lbAllReward;  ///< gives way to `lbComplete` once enough quests are finished
    Ref<Label> lbComplete;
    Ref<Sprite> silverbox, goldenbox;
    Ref<SceneObject> btnRefresh;
};

}  // namespace game
