#pragma once

#include <map>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Where a task's "go" button leads.
template <class Action>
struct TaskGo {
    Action action = Action::NONE;
    bool skipAccept = false;  ///< past the mission's panel, to the pre-battle screen

    bool operator==(const TaskGo&) const = default;
};

/// The rules that the daily quests and the event's have in common: counting, claiming and where they lead. `Quest` is
/// the record of a quest, `Action` names the places.
template <class Quest, class Action>
class TaskManager : public Component {
public:
    using Type = decltype(Quest::questType);

    /// Of `NUM_QUEST_TO_CLAIM_GOLD` and the reward for them.
    struct Config {
        static constexpr int NUM_QUEST_TO_CLAIM_GOLD = 6, GOLD_FINISH_ALL_QUEST = 15;
    };

    static inline Static<float> StartGameTime;  ///< seconds of real time at the last `Init`

    // Finished quests are those that are done, whether or not they are claimed.

    std::vector<Quest> GetIncompleteQuest() const;
    int CountFinishedQuest() const;
    int CountFinishedQuestButNotClaimed() const;
    /// A position in the list, or -1.
    int GetIndexQuestCompleteButNotClaimed() const;

    /// So many finished quests earn the list's big reward.
    static int NUM_QUEST_TO_CLAIM_GOLD();
    static constexpr int GOLD_FINISH_ALL_QUEST() { return Config::GOLD_FINISH_ALL_QUEST; }
    bool CanClaimBigReward() const;
    void ClaimBigReward();

    /// Pays a quest of the list that is done. Any other stays as it is.
    void Claim(Quest& quest);
    void Claim(int index);

    /// The first place that is open to the player. `NONE` for a quest that leads nowhere.
    TaskGo<Action> GetQuestAction(Type type) const;
    static bool CanExecuteQuest(Action action);
    void ExecuteQuest(const Quest& quest);

    /// Opens the world map's first mission of that kind; without one it does nothing.
    static void Open_Mission(Action action, bool skipAccept);

protected:
    using Actions = std::map<Type, Action>;

    virtual const Actions& Places() const = 0;
    virtual void Pay(const Quest& quest) = 0;
    /// Opens a place that is no mission.
    virtual void Open(Action action) = 0;

    /// Claims what is done, for whoever forgot to. Answers a quest with the sum of the rewards; the caller pays it, and
    /// saves.
    static Quest ClaimWhatIsDone();

    /// After the list was built or read: what needs no more doing is done, and what pays nothing is claimed.
    static void SettleQuests();
};

}  // namespace game
