/*
 * Checks the arithmetic of payouts and scores with small tables of cases, without booting a game.
 * Two habits run through the rules: fractions are cut off instead of rounded, and the boosted cash
 * and the scores stop at the largest int where they would overflow. Entries with nothing left to
 * pay disappear from the list.
 */
#include <limits>

#include "game/config/battle/BattleConfig.hpp"
#include "game/events/EventReward.hpp"
#include "game/missions/result/RewardRules.hpp"
#include "tests/game/missions/result/Result.hpp"

namespace game {
namespace {

using Kind = eTypeLuckyGift;

constexpr int Most = std::numeric_limits<int>::max();

TEST(RewardRules, TheBoostDoublesARowsCashButNotItsGold) {
    // Doubling the last amount would overflow, so it ends at Most. The gold stays 3 throughout.
    const struct {
        int cash;
        bool hasBoost;
        int paid;
    } cases[] = {{500, false, 500}, {500, true, 1000}, {Most - 1, true, Most}};
    for (const auto& [cash, hasBoost, paid] : cases)
        EXPECT_EQ(MoneyOfBattle({.gamemoney = cash, .paymoney = 3}, hasBoost), (Money{paid, 3})) << cash;
}

TEST(RewardRules, ALossKeepsAShareOfTheRowsMoneyByItsKills) {
    // 5 of 10 kills at 50 percent keep a quarter: 250 of 1000 cash, and 2 of 10 gold, cut from
    // 2.5. A mission with 0 zombies keeps nothing instead of dividing by zero.
    const struct {
        int kills, zombies;
        float percent;
        Money kept;
    } cases[] = {{10, 10, 0, {}}, {5, 10, 50, {250, 2}}, {0, 10, 50, {}}, {3, 0, 50, {}}};
    for (const auto& [kills, zombies, percent, kept] : cases)
        EXPECT_EQ(MoneyOfLoss({1000, 10}, kills, zombies, percent), kept) << kills << " of " << zombies;
}

TEST(RewardRules, ALossCutsOnlyMoneyAndNothingIsPaidForAnEmptyEntry) {
    // The entries of 0 and -4 vanish even after a win, and experience is not cut by a loss.
    const RewardList earned = {RewardOf(Kind::EXP, 50), RewardOf(Kind::Consumable, 0), RewardOf(Kind::Event, -4),
                               RewardOf(Kind::PayMoney, 7), RewardOf(Kind::GameMoney, 1000)};

    EXPECT_EQ(Listed(AmountsToPay(earned, true, 30)), "50 EXP, 7 PayMoney, 1000 GameMoney");
    EXPECT_EQ(Listed(AmountsToPay(earned, false, 30)), "50 EXP, 2 PayMoney, 300 GameMoney");
    EXPECT_EQ(Listed(AmountsToPay(earned, false, 10)), "50 EXP, 100 GameMoney") << "a tenth of 7 gold is none";
}

TEST(RewardRules, ALuckyGiftNeedsAnEntryOfItsKindAndValue) {
    // The gold entry counts although its number is 0: the kind must be present, not an amount.
    // Experience has no entry, and the boost differs in value.
    const RewardList earned = {RewardOf(Kind::GameMoney, 990), RewardOf(Kind::Boost, 1), RewardOf(Kind::PayMoney, 0)};
    Reward cash = RewardOf(Kind::GameMoney, 10), gold = RewardOf(Kind::PayMoney, 1), xp = RewardOf(Kind::EXP, 9);
    Reward otherBoost{.value = 2, .number = 5, .typeGift = Kind::Boost};

    EXPECT_EQ(Listed(GiftsThatCount(earned, std::vector<Row<Reward>>{&cash, &gold, &xp, &otherBoost})),
              "10 GameMoney, 1 PayMoney");
}

TEST(RewardRules, ARegionPaysWhatIsNeitherGoldNorExperienceAsCash) {
    using enum LazyEventRewardEnum;
    const std::pair<LazyEventRewardEnum, Kind> cases[] = {
        {CASH, Kind::GameMoney}, {GOLD, Kind::PayMoney}, {EXP, Kind::EXP}, {ITEM_GRENADE, Kind::GameMoney}};
    for (const auto& [type, kind] : cases) EXPECT_EQ(RewardOfRegion({type, 4}).typeGift, kind);
}

TEST(RewardRules, AccuracyIsCutToAWholePercent) {
    // No shots give 0 rather than a division by zero. The case of 29 in 100 catches floating
    // point, where 0.29 * 100 falls just below 29 and would be cut to 28.
    const std::array<int, 3> cases[] = {{0, 0, 0}, {2, 3, 66}, {29, 100, 29}, {7, 7, 100}};
    for (const auto& [hits, shots, percent] : cases) EXPECT_EQ(AccuracyPercent(hits, shots), percent);
}

TEST(RewardRules, TheNightEndsAtOne) {
    EXPECT_FALSE(IsNightHour(Date::Of(2030, 1, 1, 23, 59, 59)));
    EXPECT_TRUE(IsNightHour(Date::Of(2030, 1, 2, 0, 0, 0)));
    EXPECT_TRUE(IsNightHour(Date::Of(2030, 1, 2, 0, 59, 59)));
    EXPECT_FALSE(IsNightHour(Date::Of(2030, 1, 2, 1, 0, 0)));
}

TEST(RewardRules, WorldOpsScoresAreRaisedByModsAndNeverWrap) {
    EXPECT_EQ(ScoreOf(20, 10, 7), 207);
    EXPECT_EQ(ScoreOf(Most, 10, 7), Most);
    EXPECT_EQ(RaisedByPercent(400, 0), 400);
    // 405 plus 10 percent is 445.5, cut to 445.
    EXPECT_EQ(RaisedByPercent(405, 10), 445);
    EXPECT_EQ(RaisedByPercent(Most, 10), Most);
}

TEST(RewardRules, OnlyAWinWithTheTopScoreRanksHighest) {
    using enum KLootBox::Mode;
    // Reaching 400 exactly is enough for WinBig, but even 900 does not lift a loss.
    const std::tuple<bool, int, KLootBox::Mode> cases[] = {
        {true, 399, WinSmall}, {true, 400, WinBig}, {true, 401, WinBig}, {false, 900, Lose}};
    for (const auto& [isWin, score, rank] : cases) EXPECT_EQ(RankOf(isWin, score, 400), rank) << score;
}

}  // namespace
}  // namespace game
