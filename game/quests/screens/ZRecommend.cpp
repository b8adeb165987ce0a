#include "game/quests/screens/ZRecommend.hpp"

#include <iterator>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/TaskText.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"

namespace game {
namespace {

template <class List>
auto& DrawFrom(const List& quests, int count) {
    return *std::next(quests.begin(), ZSystem::instance()->random.Below(count));
}

}  // namespace

void ZRecommend::Describe(ClassList<ZRecommend>& it) {
    FIELDS(group, lbTitle, lbDes);
    METHODS(RecomentBoxClick);
}

void ZRecommend::OnStart() { HideRecommend(); }

void ZRecommend::ShowDailyRecommend(const std::vector<DailyQuestData>& quests) {
    if (quests.empty()) return;
    const DailyQuestData& quest = DrawFrom(quests, static_cast<int>(quests.size()));
    Write("Daily quest:", TaskText(quest), quest.curCounter, quest.counterObjective);
    Show(RecommendTask::Daily_Quest);
}

void ZRecommend::ShowMainReCommend(const OrderedMap<int, QuestData>& quests) {
    if (!quests.IsEmpty()) {
        const QuestData& quest = DrawFrom(quests, quests.Count()).value;
        if (const Row<QuestRecord> row = ConfigManager::instance()->configQuest()->GetQuest(quest.questId))
            Write("Main:", QuestManager::DescriptionOf(*row), quest.currCounter, quest.counterObjective);
    }
    Show(RecommendTask::Main_Quest);
}

void ZRecommend::ShowEventRecommend(const std::vector<EventQuestData>& /*quests*/) { Show(RecommendTask::Event_Quest); }

void ZRecommend::Write(std::string_view title, const std::string& task, int progress, int objective) {
    lbTitle->SetText(title);
    lbDes->SetText(fmt::format("{}({}/{})", task, progress, objective));
}

void ZRecommend::Show(RecommendTask task) {
    currentrecommend = task;
    group->SetTreeOn(true);
}

void ZRecommend::HideRecommend() { group->SetTreeOn(false); }

void ZRecommend::RecomentBoxClick() {
    switch (currentrecommend) {
    case RecommendTask::Daily_Quest: return GuiQuestEvent::ShowQuest(QuestSubTab::Daily);
    case RecommendTask::Main_Quest: return GuiQuestEvent::ShowQuest(QuestSubTab::Main);
    case RecommendTask::Event_Quest: return GuiQuestEvent::ShowQuest(QuestSubTab::Event);
    case RecommendTask::None: return;
    }
}

}  // namespace game
