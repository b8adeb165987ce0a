#pragma once

#include <span>

#include "engine/core/Date.hpp"
#include "engine/core/Row.hpp"
#include "game/battle/RewardList.hpp"
#include "game/config/offers/KLootBox.hpp"
#include "game/missions/MissionType.hpp"

// The arithmetic of a battle's result. No rule here reads or changes the game.

namespace game {

struct BattleConfig;
struct EventReward;

using Reward = ConfigLuckyMissionGiftRecord;

// The `value` of a reward of the kind `Consumable`.
inline constexpr int ConsumableGrenade = 0;
inline constexpr int ConsumableAidKit = 1;

inline Reward RewardOf(eTypeLuckyGift kind, int amount) { return {.number = amount, .typeGift = kind}; }

/// The first entry of a kind; may be none.
Row<Reward> FindReward(RewardList& list, eTypeLuckyGift kind);

/// False for a run that goes on until the player dies, which is no failure.
bool CanBeWon(MissionType kind);

/// Whether the result looks like a win, in all its parts.
bool IsShownAsWon(bool isWin, MissionType kind);

struct Money {
    int cash = 0;
    int gold = 0;

    bool operator==(const Money&) const = default;
};

/// What a battle's own row pays for a win.
Money MoneyOfBattle(const BattleConfig& battle, bool hasDoubleCashBoost);

/// What a loss keeps of that: `percent` of it, by the share of the zombies that were killed.
Money MoneyOfLoss(Money ofWin, int kills, int zombies, float percent);

/// A region mission pays gold and experience as such, and everything else as cash.
Reward RewardOfRegion(const EventReward& reward);

/// Of the lucky gifts, those that raise an entry of their kind and value. One without such an entry gives nothing.
RewardList GiftsThatCount(const RewardList& earned, std::span<const Row<Reward>> gifts);

/// The higher kinds first, so cash comes last.
void SortByKind(RewardList& list);

/// The entries that hold something, as they are paid: a loss keeps only `percentOfLoss` of cash and gold.
/// `waveBonuses` is the part of `earned` that is never cut: an endless run has no other end than a loss.
RewardList AmountsToPay(const RewardList& earned, bool isWin, float percentOfLoss, RewardList waveBonuses = {});

/// 0 without a shot.
int AccuracyPercent(int hits, int shots);

/// The first hour of the day, which has an achievement.
bool IsNightHour(Date local);

/// One line of the World Ops score.
int ScoreOf(int count, int pointsEach, int bonusOfMods);
int RaisedByPercent(int score, float percent);
KLootBox::Mode RankOf(bool isWin, int score, int topScore);

}  // namespace game
