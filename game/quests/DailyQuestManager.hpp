#pragma once

#include "game/quests/DailyQuestAction.hpp"
#include "game/quests/DailyQuestData.hpp"
#include "game/quests/TaskManager.hpp"

namespace game {

/// Keeps the quests of the day. It stands in the hub's scene.
///
/// No deed of the player moves a daily quest. Only a quest that asks for none can be claimed, and that at once.
class DailyQuestManager : public TaskManager<DailyQuestData, DailyQuestAction> {
public:
    // Notes on the current battle.
    static inline Static<bool> ShootBeforeRage;
    static inline Static<bool> ShootWhileRage;
    static inline Static<bool> BuyBullet;
    static inline Static<int> SuggestGunID;  ///< the gun that its mission recommends

    /// From the level at which they open, draws a new set: by force, or when the player has none.
    void Init(bool force);
    /// Draws a new set, unless the player has today's: the game's start can draw it before the day begins.
    void BeginDay(int today);

    /// The game reports its deeds here, but no daily quest is counted this way.
    static void Counter(DailyQuestType /*type*/, int /*counter*/ = 1) {}

    /// Tells the player that a quest is finished.
    static void ShowNotifySuccess(const DailyQuestData& quest);

    // Where quests lead; each closes the quest screen.
    static void Open_Casino();
    static void Open_Weapon();
    static void Open_Store();
    static void Open_Achievement();
    static void Open_Quest();
    static void Open_Setting();
    static void Open_FreeGold();
    static void Invite_Friend();

    static void Describe(ClassList<DailyQuestManager>&) {}

private:
    void PayWhatIsLeft();
    const Actions& Places() const override { return ActionDictionary; }
    void Pay(const DailyQuestData& quest) override;
    void Open(DailyQuestAction action) override;

    static const Actions ActionDictionary;
};

}  // namespace game
