#pragma once

#include "game/quests/EventQuestAction.hpp"
#include "game/quests/EventQuestData.hpp"
#include "game/quests/TaskManager.hpp"

namespace game {

/// Keeps the quests of the live event: one for each row of its table. It stands in the hub's scene.
class EventQuestManager : public TaskManager<EventQuestData, EventQuestAction> {
public:
    static constexpr int AnyObject = -1;

    /// Builds the quests anew: by force, or when the player has none.
    void Init(bool force);
    /// After the table was chosen anew; it is obsolete when the event's bundle is not in use. A table of another
    /// length begins the quests anew, any other only changes what they ask and pay.
    void UpdateQuestInfo(bool isDataObsolete);

    /// Pays what is done into the balance of an event that is over. It buys nothing any more, so nobody is shown it.
    static void PayAfterEvent();

    /// Adds to the open quests of this type and object, while the event runs.
    void Counter(EventQuestType type, int count, int objectid);
    /// The same in a tutorial too.
    void _Counter(EventQuestType type, int counter, int objectid);

    /// Tells the player that a quest is finished.
    static void ShowNotifySuccess(const EventQuestData& quest);

    /// Opens the lucky spin.
    static void Open_Casino();

    static void Describe(ClassList<EventQuestManager>&) {}

private:
    const Actions& Places() const override { return ActionDictionary; }
    void Pay(const EventQuestData& quest) override;
    void Open(EventQuestAction action) override;

    void Complete(EventQuestData& quest);

    static const Actions ActionDictionary;
};

}  // namespace game
