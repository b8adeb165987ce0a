#pragma once

#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/quests/QuestData.hpp"

namespace game {

struct QuestRecord;

/// Keeps the main quests. It stands in the hub's scene.
///
/// A quest is open, then complete, then paid, and then makes room for the next one. The rows of the quest screen take
/// it through the last two steps: `Pay`, `CreditSkulls`, `ReceiveQuest`. Each can be repeated after a break and does
/// its part only once.
class QuestManager : public Component {
public:
    /// Gives a new player the first quests; otherwise brings the saved ones in line with the table.
    void Init();

    /// May be none. A row that it gives out again asks for more than before.
    Row<QuestRecord> GetNextQuest();
    /// Whether an active quest has the kind and the object of this one.
    static bool IsExistedQuestType(int questId);
    /// The active quest of this id, or none.
    static Row<QuestData> GetQuestData(int questId);
    static bool IsComplete(const QuestData& quest) { return quest.currCounter >= quest.counterObjective; }
    /// The cash that it pays at the current quest level.
    static int RewardOf(const QuestRecord& quest);
    /// What the player is to do.
    static std::string DescriptionOf(const QuestRecord& quest);

    // ---- Progress

    /// The game reports its deeds here, but no main quest is counted this way.
    static void Counter(QuestType /*type*/, int /*idObject*/ = -1, int /*counter*/ = 1) {}

    /// Raises the open quests of a type to `value`.
    void CheckProperty(QuestType type, int value);
    /// Sets the open quests of a type and object to `value`.
    void CheckProperty(QuestType type, int id, int value);
    /// Completes the quests of a type whose objective is at least `value`.
    void CheckProperty2(QuestType type, int value);
    /// Announces a complete quest.
    static void Notification(int questId);
    /// For a quest that was skipped.
    static void SetCompletedQuest(int questId);

    // At the start of a battle.
    static void ResetQuestBattle();
    static void ProcessOneTimeOffer();

    // ---- From a complete quest to the next one

    /// Credits cash and the extra reward of a complete quest.
    static void Pay(const QuestRecord& quest);
    static void CreditSkulls(const QuestRecord& quest);
    /// Puts the next quest in the place of a finished one. None when there is no further quest.
    Row<QuestRecord> ReceiveQuest(const QuestRecord& oldQuest);

    /// Whether the skulls are enough for the next quest level.
    static bool CanFinishLevel();
    /// Raises the quest level by one, if the skulls are enough.
    static void FinishQuest();
    /// The active quests take the rewards of the current quest level.
    static void QuestManagerUpdateReward();

    static void Describe(ClassList<QuestManager>&) {}

private:
    static void StartAnew();
    void GiveFirstQuests();
    void RefreshSavedQuests();
    bool GiveNextQuest();

    std::vector<int> listQuestLoop;  ///< the quests that can be repeated
};

}  // namespace game
