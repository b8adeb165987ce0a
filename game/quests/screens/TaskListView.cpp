#include "game/quests/screens/TaskListView.hpp"

#include <algorithm>
#include <tuple>

#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/screens/GuiDailyTaskItem.hpp"
#include "game/quests/screens/GuiEventTaskItem.hpp"

namespace game {
namespace {

constexpr float RowPitch = 117;
constexpr float RowDepth = -50;
constexpr int RowsInView = 4;

std::deque<DailyQuestData>& QuestsOf(const GuiDailyTaskItem*) { return Profile().dailyQuestData; }
std::deque<EventQuestData>& QuestsOf(const GuiEventTaskItem*) { return Profile().eventQuestData; }

template <class Item>
std::deque<typename Item::Quest>& Quests() {
    return QuestsOf(static_cast<const Item*>(nullptr));
}

/// Quests are listed by these, each from the lowest up.
template <class Quest>
auto OrderOf(const Quest& quest) {
    using Status = decltype(quest.status);
    const int rank = quest.status == Status::DONE ? 0 : quest.status == Status::NEW ? 1 : 2;
    const std::int64_t percentDone =
        quest.counterObjective > 0 ? std::int64_t{quest.curCounter} * 100 / quest.counterObjective : 100;
    return std::tuple(rank, -percentDone, quest.difficulty, quest.questType);
}

}  // namespace

template <class Item>
void TaskListView<Item>::Init() {
    for (int number = 1; number <= _Count; ++number) {
        const Ref<SceneObject> row = Scenes::Copy(_TemplateItem, TaskGrid);
        row->name = Item::ObjectName + ToText(number);
        row->SetLocalPosition({0, -RowPitch * static_cast<float>(number - 1), RowDepth});
        row->SetOn(false);
        rows.push_back(row->Get<Item>());
    }
}

template <class Item>
void TaskListView<Item>::RefreshTaskItem() {
    auto& quests = Quests<Item>();
    std::ranges::stable_sort(quests, {}, OrderOf<typename Item::Quest>);
    for (std::size_t index = 0; index < rows.size(); ++index) {
        const bool isUsed = index < quests.size();
        rows[index]->Object().SetOn(isUsed);
        if (isUsed) rows[index]->Show(quests[index]);
    }
}

template <class Item>
void TaskListView<Item>::ScrollTo(int row) {
    const float way = RowPitch * static_cast<float>(row);
    const Ref<SceneObject> view = TaskGrid->Parent();
    if (const Ref<ScrollView> scroll = view->Get<ScrollView>()) scroll->StopMoving();
    view->SetLocalPosition({0, way, 0});
    view->Get<Panel>()->clipOffset = {0, -way};
}

template <class Item>
void TaskListView<Item>::MoveToUnclaimedQuest(int index) {
    const int last = static_cast<int>(Quests<Item>().size()) - RowsInView;
    ScrollTo(std::max(0, std::min(index, last)));
}

template class TaskListView<GuiDailyTaskItem>;
template class TaskListView<GuiEventTaskItem>;

}  // namespace game
