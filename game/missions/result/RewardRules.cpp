#include "game/missions/result/RewardRules.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/events/EventReward.hpp"

namespace game {
namespace {

/// Cut toward zero. Multiplied first, so that a share which is a whole number is never one short.
int PercentOf(double amount, float percent) { return Whole(amount * percent / 100); }

bool IsMoney(eTypeLuckyGift kind) { return kind == eTypeLuckyGift::GameMoney || kind == eTypeLuckyGift::PayMoney; }

}  // namespace

Row<Reward> FindReward(RewardList& list, eTypeLuckyGift kind) {
    const auto found = std::ranges::find(list, kind, &Reward::typeGift);
    return found == list.end() ? nullptr : &*found;
}

bool CanBeWon(MissionType kind) { return kind != MissionType::Endless && kind != MissionType::AR; }

bool IsShownAsWon(bool isWin, MissionType kind) {
    return isWin || !CanBeWon(kind) || kind == MissionType::CrossbowEventTrialZombie;
}

Money MoneyOfBattle(const BattleConfig& battle, bool hasDoubleCashBoost) {
    return {hasDoubleCashBoost ? Add(battle.gamemoney, battle.gamemoney) : battle.gamemoney, battle.paymoney};
}

Money MoneyOfLoss(Money ofWin, int kills, int zombies, float percent) {
    if (zombies <= 0) return {};
    const double share = static_cast<double>(kills) / zombies;
    return {PercentOf(ofWin.cash * share, percent), PercentOf(ofWin.gold * share, percent)};
}

Reward RewardOfRegion(const EventReward& reward) {
    switch (reward.type) {
    case LazyEventRewardEnum::EXP: return RewardOf(eTypeLuckyGift::EXP, reward.number);
    case LazyEventRewardEnum::GOLD: return RewardOf(eTypeLuckyGift::PayMoney, reward.number);
    default: return RewardOf(eTypeLuckyGift::GameMoney, reward.number);
    }
}

RewardList GiftsThatCount(const RewardList& earned, std::span<const Row<Reward>> gifts) {
    RewardList counting;
    for (const Row<Reward> gift : gifts) {
        const auto isOfItsKind = [gift](const Reward& entry) {
            return entry.typeGift == gift->typeGift && entry.value == gift->value;
        };
        if (std::ranges::any_of(earned, isOfItsKind)) counting.push_back(*gift);
    }
    return counting;
}

void SortByKind(RewardList& list) { std::ranges::stable_sort(list, std::greater(), &Reward::typeGift); }

RewardList AmountsToPay(const RewardList& earned, bool isWin, float percentOfLoss, RewardList waveBonuses) {
    RewardList toPay;
    for (Reward entry : earned) {
        if (!isWin && IsMoney(entry.typeGift)) {
            const Row<Reward> bonus = FindReward(waveBonuses, entry.typeGift);
            const int uncut = bonus ? bonus->number : 0;
            entry.number = uncut + PercentOf(entry.number - uncut, percentOfLoss);
        }
        if (entry.number > 0) toPay.push_back(entry);
    }
    return toPay;
}

int AccuracyPercent(int hits, int shots) { return shots > 0 ? Whole(hits * 100.0 / shots) : 0; }

bool IsNightHour(Date local) { return local.Parts().hour == 0; }

int ScoreOf(int count, int pointsEach, int bonusOfMods) {
    return Saturated<int>(std::int64_t{count} * pointsEach + bonusOfMods);
}

int RaisedByPercent(int score, float percent) { return Add(score, PercentOf(score, percent)); }

KLootBox::Mode RankOf(bool isWin, int score, int topScore) {
    if (!isWin) return KLootBox::Mode::Lose;
    return score < topScore ? KLootBox::Mode::WinSmall : KLootBox::Mode::WinBig;
}

}  // namespace game
