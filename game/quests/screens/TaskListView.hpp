#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Template;
}

namespace game {

/// What the lists of daily quests and of the event's have in common: rows in a grid that scrolls. `Item` is a row.
template <class Item>
class TaskListView : public Component {
public:
    /// Makes the rows, once.
    void Init();

    /// Sorts the profile's quests and shows them: those to claim first, those that are claimed last.
    void RefreshTaskItem();
    /// Scrolls so that the quest at this position can be seen.
    void MoveToUnclaimedQuest(int index);

protected:
    void ScrollTo(int row);

    Ref<Template> _TemplateItem;
    int _Count = 0;             ///< how many rows are made
    Ref<SceneObject> TaskGrid;  ///< holds them, in a panel that clips and scrolls
    std::vector<Ref<Item>> rows;
};

}  // namespace game
