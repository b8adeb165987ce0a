#include "game/quests/screens/GuiQuestItemSimple.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/quests/QuestData.hpp"
#include "game/quests/QuestManager.hpp"

namespace game {
namespace {

constexpr float LeastShownValue = 0.001f;

}  // namespace

void GuiQuestItemSimple::Describe(ClassList<GuiQuestItemSimple>& it) {
    FIELDS(lbDes, lbprogress, goFinished, Progress);
}

void GuiQuestItemSimple::SetInfo(int questId) {
    lbDes->Object().SetOn(false);
    goFinished->SetOn(false);
    Progress->Object().SetOn(false);
    const Row<QuestRecord> row = ConfigManager::instance()->configQuest()->GetQuest(questId);
    if (!row) return;

    lbDes->Object().SetOn(true);
    lbDes->SetText(QuestManager::DescriptionOf(*row));
    Progress->SetValue(lastValue);
    const Row<QuestData> quest = QuestManager::GetQuestData(questId);
    if (!quest) return;
    Progress->SetValue(static_cast<float>(quest->currCounter) / static_cast<float>(quest->counterObjective));
    if (Progress->GetValue() < LeastShownValue) Progress->SetValue(0);
    lastValue = Progress->GetValue();
    Progress->Object().SetOn(quest->currCounter > 0 && !QuestManager::IsComplete(*quest));
    goFinished->SetOn(QuestManager::IsComplete(*quest));
    lbprogress->SetText(fmt::format("({}/{})", quest->currCounter, quest->counterObjective));
}

}  // namespace game
