#include <set>

#include "game/config/ConfigManager.hpp"
#include "game/config/seasons/ConfigPvP.hpp"
#include "game/config/seasons/ConfigWordlOps.hpp"
#include "game/seasons/KRankingData.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/bots/PvPBot.hpp"
#include "standins/servers/SeasonServer.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/WireRecord.hpp"
#include "tests/support/Testing.hpp"

// Commands and keys stand here as plain numbers: the stand-in must not follow a slip in the game's constants.

namespace game {
namespace {

constexpr Duration Day{Duration::StepsPerDay}, Minute{Duration::StepsPerMinute};

/// One of a ranking record's players.
struct Entry {
    std::string name;
    int score = 0;
    std::string loadout;
};

class StandInSeasons : public ::testing::Test {
protected:
    StandInSeasons() { server.rivals = standins::Rivals::FromJson(standins::ReadContent("StandIns/Rivals")); }

    WireRecord Ask(int command, const WireRecord& payload = {}) {
        const std::string text = payload.Encoded();
        const Bytes bytes(text.begin(), text.end());
        standins::Command asked{.id = command};
        asked.payload.decode(bytes);
        const Bytes reply = server.Answer(asked, now).toByteArray();
        return WireRecord::Parse(std::string(reply.begin(), reply.end())).value();
    }
    WireRecord AskAsPlayer(int command, WireRecord payload = {}) { return Ask(command, payload.Text(0, player)); }
    void LogIn(int command = 201) {
        player = Ask(command, WireRecord().Text(1, "Ann_B").Text(8, "SE")).TextAt(21).value();
    }
    /// Pays for a battle and tells its score.
    WireRecord Fight(int spendCommand, int scoreCommand, int score) {
        const std::string battle = AskAsPlayer(spendCommand, WireRecord().Int(5, 1)).TextAt(20).value();
        return AskAsPlayer(scoreCommand, WireRecord().Int(3, score).Text(10, battle));
    }

    static std::vector<Entry> EntriesOf(const WireRecord& reply, int key) {
        const WireRecord list = WireRecord::Parse(reply.BinaryAt(key).value()).value();
        std::vector<Entry> entries;
        for (int i = 0; i < list.IntAt(0); ++i)
            entries.push_back(
                {list.TextAt(10 + i).value(), list.IntAt(510 + i).value(), list.TextAt(1010 + i).value_or("")});
        return entries;
    }

    standins::SeasonServer server;
    Date now = Date::Of(2027, 1, 6, 12);
    std::string player;
};

TEST_F(StandInSeasons, ASeasonThatTheTablesKnowRunsInEachWeek) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    std::set<std::string> codes;
    for (int week = 0; week < 4; ++week, now += Duration{7 * Day.steps}) {
        const WireRecord seasons = Ask(200);
        const std::string worldOps = seasons.TextAt(12).value(), pvp = seasons.TextAt(25).value();
        EXPECT_TRUE(tables->configWorldOps()->GetConfigById(Season::IdIn(worldOps).value())) << worldOps;
        EXPECT_TRUE(tables->configPvP()->GetConfigById(Season::IdIn(pvp).value())) << pvp;
        codes.insert({worldOps, pvp});
        // Sunday 17:00 UTC is Monday by the server's clock.
        EXPECT_EQ(seasons.LongAt(11), (4 * 24 + 5) * 3'600'000);
        EXPECT_EQ(seasons.LongAt(24), seasons.LongAt(11));
    }
    EXPECT_EQ(codes.size(), 8u);
}

TEST_F(StandInSeasons, RivalsPlayOnFromDayToDayWithRealGunsAndGear) {
    NewPlayersHub();  // a bot takes its level from the player's
    LogIn(211);
    std::map<std::string, int> scores;
    for (now = Date::Of(2027, 1, 3, 17); now < Date::Of(2027, 1, 10, 17); now += Day) {
        const std::vector<Entry> top = EntriesOf(AskAsPlayer(216), 9);
        ASSERT_EQ(top.size(), 10u);
        EXPECT_TRUE(std::ranges::is_sorted(top, std::greater(), &Entry::score));
        for (const Entry& rival : top) {
            EXPECT_GE(rival.score, std::exchange(scores[rival.name], rival.score));
            EXPECT_TRUE(KRankingData::OfList(rival.name, 1, 0, rival.loadout).GetPvPBot(1, 1, 1, 50)) << rival.loadout;
        }
    }
    EXPECT_GT(scores.size(), 10u) << "others come to the top";
}

TEST_F(StandInSeasons, EnergyIsSpentByTheBattleAndComesBackWithTime) {
    LogIn();
    const auto spend = [&] { return AskAsPlayer(204, WireRecord().Int(5, 1)).IntAt(1); };
    for (int battle = 0; battle < 5; ++battle) EXPECT_EQ(spend(), 1);
    EXPECT_EQ(spend(), 0);
    EXPECT_EQ(AskAsPlayer(212).IntAt(3), 5) << "PvP has energy of its own";

    now += Duration{50 * Minute.steps};
    const WireRecord refilled = AskAsPlayer(203);
    EXPECT_EQ(refilled.IntAt(3), 2);
    EXPECT_EQ(refilled.LongAt(16).value() - refilled.LongAt(14).value(), 10 * 60'000);

    const auto buy = [&](bool isFull) { return AskAsPlayer(205, WireRecord().Bool(4, isFull)).IntAt(3); };
    EXPECT_EQ(buy(false), 3);
    EXPECT_EQ(buy(true), 5);
    now -= Duration{30 * Day.steps};
    spend();
    now += Duration{20 * Minute.steps};
    EXPECT_EQ(AskAsPlayer(203).IntAt(3), 5) << "also after the clock was set back";
}

TEST_F(StandInSeasons, AScoreCountsOnceAndLiftsThePlayerAmongTheRivals) {
    LogIn();
    const std::int64_t players = AskAsPlayer(207).LongAt(8).value();
    EXPECT_EQ(AskAsPlayer(207).LongAt(5), players - 1) << "last without a score";
    EXPECT_EQ(AskAsPlayer(206, WireRecord().Int(3, 900).Text(10, "na")).IntAt(0), 0);

    EXPECT_EQ(Fight(204, 206, 900).IntAt(4), 900);
    const WireRecord reply = Fight(204, 206, 600);
    EXPECT_EQ(reply.IntAt(4), 1500);
    const std::int64_t rank = reply.LongAt(5).value();
    EXPECT_LT(rank, players - 1);
    const std::int64_t before = WireRecord::Parse(reply.BinaryAt(10).value())->LongAt(1).value();
    const std::vector<Entry> group = EntriesOf(reply, 10);
    EXPECT_EQ(group.at(static_cast<std::size_t>(rank - before)).name, "Ann_B_SE");

    EXPECT_EQ(Fight(204, 206, 1'000'000).LongAt(5), 0);
    EXPECT_EQ(EntriesOf(AskAsPlayer(207), 9).front().name, "Ann_B_SE");
}

TEST_F(StandInSeasons, AnEndedSeasonKeepsItsRankAlsoOverARestart) {
    LogIn();
    const std::string season = Ask(200).TextAt(12).value(), other = Ask(200).TextAt(25).value();
    Fight(204, 206, 1'000'000);
    now += Duration{30 * Day.steps};
    server.records = standins::SeasonRecords::FromJson(server.records.ToJson());

    const auto rankIn = [&](const std::string& code) { return AskAsPlayer(208, WireRecord().Text(7, code)); };
    EXPECT_EQ(rankIn(season).LongAt(5), 0);
    EXPECT_EQ(rankIn(season).LongAt(8), 501);
    EXPECT_EQ(rankIn(other).LongAt(5), -1) << "never played";
    for (const std::string code : {"", "na", "ops1_9", "ops"}) EXPECT_EQ(rankIn(code).IntAt(0), 0) << code;
    EXPECT_EQ(AskAsPlayer(207).IntAt(4), 0) << "a new season begins at 0";

    EXPECT_EQ(AskAsPlayer(210).IntAt(0), 1);
    EXPECT_EQ(AskAsPlayer(207).IntAt(0), 0);
    EXPECT_EQ(AskAsPlayer(201, WireRecord().Text(1, "Bo")).TextAt(2), "Bo");
}

}  // namespace
}  // namespace game
