/*
 * Looks rows up in event and season tables typed into the tests themselves. TableFrom turns
 * tab-separated text, headed by the column names, into a table, and ColumnOf reduces a list of
 * rows to one field. Where a lookup draws at random, the test scripts Random::Shared beforehand;
 * where it meets damaged cells, TakeLog shows what was reported.
 */
#include <limits>

#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "game/config/events/ConfigForm3GachaReward.hpp"
#include "game/config/events/ConfigLazyEventZombieEquipDetail.hpp"
#include "game/config/events/CrossbowBullseyeRewardInfo.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(EventTables, AGachaOpeningHasItsOwnRowsThenTheLatestOfEachOtherKind) {
    const auto rewards = TableFrom<ConfigForm3GachaReward>(
        "id\tboxid\topentype\topentime\trewardid\n"
        "1\t1\t2\t2\t100\n"
        "2\t1\t2\t1\t400\n"
        "3\t1\t2\t5\t100\n"
        "4\t1\t2\t5\t100\n"
        "5\t1\t2\t9\t400\n"
        "6\t1\t3\t1\t0\n"
        "7\t2\t2\t1\t0");
    const auto idsAt = [&](int opening) {
        return ColumnOf(rewards->GetRewardList(1, 2, opening), &ConfigForm3GachaRewardRecord::id);
    };

    // Row 2 is the opening's own and already covers reward 400, so only reward 100 is filled in,
    // from its highest opentime, 5. Rows 3 and 4 tie there and the earlier one wins.
    EXPECT_THAT(idsAt(1), ElementsAre(2, 3));
    EXPECT_THAT(idsAt(3), ElementsAre(3, 5));
    EXPECT_THAT(idsAt(5), ElementsAre(3, 4, 5));
}

TEST(EventTables, TheRangeOfGunPiecesSpansTheBoxsRows) {
    const auto rewards = TableFrom<ConfigForm3GachaReward>(
        "boxid\trewardid\tmin\tmax\n1\t400\t2\t4\n1\t400\t3\t8\n1\t0\t1\t900\n2\t0\t1\t900");
    int fewest = 0;
    int most = 0;

    rewards->GetMinMaxPartReward(1, fewest, most);
    EXPECT_EQ(std::pair(fewest, most), std::pair(2, 8));
    // Box 2 has no row with rewardid 400, so the range comes back inverted, with fewest above
    // most.
    rewards->GetMinMaxPartReward(2, fewest, most);
    EXPECT_EQ(std::pair(fewest, most), std::pair(std::numeric_limits<int>::max(), std::numeric_limits<int>::min()));
}

TEST(EventTables, AZombieWithoutAPlacementWearsEquipmentAsTheFirstKindDoes) {
    const auto placements =
        TableFrom<ConfigLazyEventZombieEquipDetail>("Id\tEquipId\tZombieId\n1\t5\t1\n2\t5\t7\n3\t5\t1\n4\t6\t7");

    EXPECT_EQ(placements->GetConfigById(5, 7)->Id, 2);
    // Zombie 9 has no row, so those of zombie 1 answer, and of Ids 1 and 3 the last counts.
    // Equipment 6 has no row for zombie 1 to fall back on.
    EXPECT_EQ(placements->GetConfigById(5, 9)->Id, 3);
    EXPECT_FALSE(placements->GetConfigById(6, 9));
}

/// The rewards of one hit in a ring with these three cells, as "GOLD 5, MONEY 100".
std::string BullseyeRewards(const std::string& cells, int draw) {
    const auto rings = TableFrom<CrossbowBullseyeRewardInfo>("Type\tRate\tAmount\n" + cells);
    if (draw > 0) Random::Shared().Script({static_cast<double>(draw)});
    std::vector<std::string> rewards;
    for (const auto& reward : rings->GetItemsById(0)) rewards.push_back(Fill("{0} {1}", reward.Type, reward.Amount));
    return Join(rewards, ", ");
}

TEST(EventTables, ABullseyeHitDrawsOneAlternativeOfEachEntry) {
    // In the cells & parts entries and | the alternatives of one entry. Empty entries are dropped
    // and equal kinds added up: 5 and 7 make MONEY 12. A draw of 30 still takes the alternative
    // with rate 30, and 31 the next; 51 lies past 20 + 30 and falls back to the first. An entry
    // with too few rates is skipped alone, but a missing amount for an entry empties the whole
    // result.
    const struct {
        const char* cells;
        int draw;
        const char* rewards;
    } cases[] = {
        {"GOLD\tunread\t5", 0, "GOLD 5"},
        {"MONEY&GOLD&&MONEY&\t1&1&1\t5&2&7", 0, "GOLD 2, MONEY 12"},
        {"GOLD|MONEY\t30|70\t5|100", 30, "GOLD 5"},
        {"GOLD|MONEY\t30|70\t5|100", 31, "MONEY 100"},
        {"GOLD|MONEY\t20|30\t5|100", 51, "GOLD 5"},
        {"GOLD&MONEY\t1&1\t5", 0, ""},
        {"GOLD|MONEY&ARROW\t50&1\t5|100&2", 0, "ARROW 2"},
    };
    for (const auto& [cells, draw, rewards] : cases) EXPECT_EQ(BullseyeRewards(cells, draw), rewards) << cells;
}

TEST(EventTables, ABullseyeAmountThatIsNoNumberGivesNothingAndIsLoggedOnce) {
    EXPECT_EQ(BullseyeRewards("GOLD&MONEY\t100&100\tfive&70", 0), "MONEY 70");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("five")));
}

TEST(SeasonTables, SharesOfTheFieldCountFromTheLastFixedRank) {
    const auto rewards = TableFrom<ConfigGlobalRankingReward>("Rank\n1\ntop\n2\n3|10\n0.1|0.5\n0.51|1");
    const auto rowOf = [&](int rank) {
        const auto row = rewards->GetConfigByRank(rank, 1000);
        return row ? row->Rank : "none";
    };

    // Of 1000 players 990 come after fixed rank 10. Rank 505 is 495 / 990 = 0.5 and 506 just above
    // it. Rank 100 gives 0.0909 and counts as 0.1, rank 99 gives 0.0899 and does not, which fits a
    // share rounded up to whole percent.
    const std::pair<int, const char*> cases[] = {{2, "2"},         {10, "3|10"},     {11, "none"},    {99, "none"},
                                                 {100, "0.1|0.5"}, {505, "0.1|0.5"}, {506, "0.51|1"}, {1000, "0.51|1"}};
    for (const auto& [rank, row] : cases) EXPECT_EQ(rowOf(rank), row) << rank;
    EXPECT_EQ(rewards->GetAllGroupRankConfigs().size(), 3u);
}

TEST(SeasonTables, RanksAreShownAsNumbersRangesOrPercent) {
    const std::pair<const char*, const char*> cases[] = {
        {"5", "5"}, {"1|3", "#1 - #3"}, {"0.05|0.1", "5% - 10%"}, {"1|2|3", ""}};
    for (const auto& [cell, shown] : cases)
        EXPECT_EQ(ConfigGlobalRankingRewardRecord{.Rank = cell}.RankToDisplay(), shown);
}

TEST(SeasonTables, ADamagedRangeOfRanksCostsNobodyElseTheirReward) {
    const auto rewards = TableFrom<ConfigGlobalRankingReward>("Rank\none|two\n3|10");

    EXPECT_EQ(rewards->GetConfigByRank(4, 100), rewards->LastRow());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("one|two")));
}

TEST(SeasonTables, APvPLevelPastTheTableIsOneCopyOfTheLast) {
    const auto levels = TableFrom<ConfigLevelPvP>("level\texp\n1\t100\n2\t250");
    // The made-up level is kept for the next call but not added to the table, or GetMaxLevel would
    // no longer answer 2.
    const auto ninth = levels->GetConfigByLevel(9);

    EXPECT_EQ(ninth->level, 9);
    EXPECT_EQ(ninth->exp, 250);
    EXPECT_EQ(levels->GetConfigByLevel(9), ninth);
    EXPECT_EQ(levels->GetMaxLevel(), 2);
}

}  // namespace
}  // namespace game
