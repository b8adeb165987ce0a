/*
 * Follows the server's time into ServerConfigManager and the daily bonus. It comes with the
 * configuration at the beginning, from a smaller request on a resume, and from an outside time
 * service when the game server's reply fails. The manager takes a new time from both requests,
 * while the daily bonus keeps the date of the beginning. The last two tests hand times straight to
 * the hub and check what it derives from them.
 */
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using Fault = TestServer::Fault;

// The game server's clock runs seven hours ahead of UTC, so its 12:00 is 05:00 UTC.
const Date ServerNoon = Date::Of(2030, 1, 15, 12);
const Date SameMomentInUtc = Date::Of(2030, 1, 15, 5);

struct ServerTime : ::testing::Test {
    void Begin() {
        hub->AskServerAtBeginning();
        RunFrames(2);
    }
    void Resume() {
        hub->GetServerTimeOnly();
        RunFrames(2);
    }
    /// `lServerTime` as the wall clock that it stands for.
    Date Now() const { return ToLocal(DateFromFileTime(config->lServerTime())); }

    TestServer server;
    // The shell is put up before the two instances below are fetched, so keep this order.
    Ref<DailyBonusGuiController> daily = PutUpShell()->dailyBonusGuiController;
    Ref<ZSystem> hub = ZSystem::instance();
    Ref<ServerConfigManager> config = ServerConfigManager::instance();
};

TEST_F(ServerTime, ComesWithTheConfigurationAlsoInQuotes) {
    server.SetTime("\"2030/01/15 12:00:00\"");
    // These two seconds pass before the request and come back below as `timegetservertime`.
    RunSeconds(2);
    EXPECT_FALSE(config->HaveServerTime);
    Begin();

    EXPECT_EQ(server.Commands().at(0).payload.IntAt(7), 1);
    EXPECT_TRUE(config->HaveServerTime);
    // The raw text keeps its quotes; only the reading of the date passes over them.
    EXPECT_EQ(config->servertime, "\"2030/01/15 12:00:00\"");
    EXPECT_EQ(Now(), ServerNoon);
    EXPECT_TRUE(daily->isConnectingSV);
    // The daily bonus holds the moment in the device's own zone, whereas `Now` gives the server's
    // wall clock.
    EXPECT_EQ(daily->realDateTime, ToLocal(SameMomentInUtc));
    EXPECT_EQ(daily->dayGetRealTime, DaysBetween(Date::Of(2011, 1, 1), daily->realDateTime));
    EXPECT_EQ(daily->timegetservertime, 2);
}

TEST_F(ServerTime, RunsOnInWholeSecondsWhateverTheDevicesCalendarSays) {
    Begin();
    // Neither the device's calendar nor a stopped time scale may touch the server's time. After
    // 3.9 s it has moved by 3, as parts of a second are dropped.
    Clock::SetUtc(Date::Of(2040, 1, 1));
    Clock::SetScale(0);
    RunSeconds(3.9);
    EXPECT_EQ(Now(), ServerNoon + Duration::FromSeconds(3));
}

TEST_F(ServerTime, AResumeMovesItAndLeavesTheDailyDate) {
    Begin();
    server.SetTime("2030/01/17 08:00:00");
    Resume();
    EXPECT_EQ(Now(), Date::Of(2030, 1, 17, 8));
    EXPECT_EQ(daily->realDateTime, ToLocal(SameMomentInUtc));
}

TEST_F(ServerTime, AReplyWithoutATimeChangesNothingAndAsksNobodyElse) {
    const std::int64_t before = config->lServerTimeFromStartUp;
    // Month 13 makes the date unreadable, but the reply itself is sound, so the outside service is
    // not asked.
    server.SetTime("2030/13/45 12:00:00");
    Begin();
    Resume();
    EXPECT_EQ(config->lServerTimeFromStartUp, before);
    EXPECT_FALSE(config->HaveServerTime);
    EXPECT_FALSE(daily->isConnectingSV);
    EXPECT_THAT(server.Downloads(), IsEmpty());
}

TEST_F(ServerTime, TheOutsideServiceStandsInForTheGameServer) {
    // The & in the key must go out as %26, or it would split the query in two.
    Settings::Set("timeServiceKey", "A&B");
    // Begin depends on command 101 and Resume on 100; with both spoiled, each turns to the outside
    // service.
    server.Spoil(100, Fault::Garbage);
    server.Spoil(101, Fault::Error);
    Begin();
    EXPECT_EQ(server.Requests().back().query, "key=A%26B&format=json&by=zone&zone=Europe/London");
    EXPECT_EQ(config->servertime, "2030/01/15 05:00:00");
    // London keeps UTC in January, hence 05:00, and the daily bonus takes it without a change of
    // zone.
    EXPECT_EQ(daily->realDateTime, Date::Of(2030, 1, 15, 5));

    server.PutFile(TestServer::TimeService, R"({"formatted": "2030-02-01 23:59:59"})");
    Resume();
    EXPECT_EQ(Now(), Date::Of(2030, 2, 1, 23, 59, 59));
    EXPECT_EQ(daily->realDateTime, Date::Of(2030, 1, 15, 5));
}

TEST_F(ServerTime, WhenBothFailThereIsNone) {
    server.Spoil(101, Fault::Error);
    // A list instead of an object, JSON that breaks off, and a date that cannot be read.
    for (const char* reply : {"[1]", "{", R"({"formatted": "soon"})"}) {
        server.PutFile(TestServer::TimeService, reply);
        Begin();
    }
    server.PutFile(TestServer::TimeService, R"({"formatted": "2030-02-01 23:59:59"})");
    server.Spoil(TestServer::TimeService, Fault::Late);
    Begin();
    // By now the request has been given up, so the good answer that follows must be ignored.
    RunSeconds(60.1);
    server.AnswerLate();
    RunFrames();

    EXPECT_FALSE(config->HaveServerTime);
    EXPECT_FALSE(daily->isConnectingSV);
}

TEST_F(ServerTime, DaysOfPlayCountFromTheFirstDateSeen) {
    hub->InitWithServerTime("2030/01/15 12:00:00");
    EXPECT_EQ(hub->playingTimeInDay, 0);
    // From noon on the 15th to midnight on the 17th is 36 hours, which is one whole day.
    hub->InitWithServerTime("2030/01/17 00:00:00");
    EXPECT_EQ(hub->playingTimeInDay, 1);
    EXPECT_EQ(hub->serverTimeStartPlayingGame, ServerNoon.steps);
}

TEST_F(ServerTime, TheFirstEndlessRefreshIsSetOnceTheModeIsOpen) {
    UserData& profile = *hub->userData;
    // One level short of the mode, so the first date must set nothing.
    profile.level = *ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION - 1;
    hub->InitWithServerTime("2030/01/01 12:00:00");
    ++profile.level;
    hub->InitWithServerTime("2030/01/15 12:00:00");
    // The refresh was set on the 15th for a week later, the 22nd, and a later date must not move
    // it.
    hub->InitWithServerTime("2030/01/16 12:00:00");

    const std::int64_t aWeekLater = Date::Of(2030, 1, 22, 12).steps;
    EXPECT_EQ(profile.TimeServerRefreshRewardEndless, aWeekLater);
    EXPECT_EQ(Preferences::Get("TimeServerRefreshRewardEndless", ""), ToText(aWeekLater));
}

}  // namespace
}  // namespace game
