// The daily bonus, the daily packs and the event's login reward.

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/DialogLoginRewardController.hpp"
#include "game/offers/daily/DailyPack.hpp"
#include "game/offers/daily/LoginStreak.hpp"
#include "game/offers/promos/DialogSkinPack.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/ServerTimeText.hpp"
#include "game/payments/PaymentController.hpp"
#include "tests/game/events/crossbow/Crossbow.hpp"
#include "tests/game/offers/Queued.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/TimeZone.hpp"

namespace game {
namespace {

// ---- The daily bonus

TEST(LoginStreak, GoesOnByOneForEachNewDayHoweverManyWereMissed) {
    // A streak holds its first and its latest day, and the day number is the distance between them
    // plus one: {100, 104} is day 5. A visit on 108 gives 6 and not 9, since a gap counts as a
    // single step. One day back, on 103, changes nothing. Further back the number shrinks to fit
    // the date, as 101 gives 2, and at or before the first day the streak starts over and earns
    // again.
    const struct {
        const char* visit;
        LoginStreak before;
        int today;
        bool earns;
        int day;
    } cases[] = {
        {"the first ever", {0, 0}, 100, true, 1},
        {"on the first day again", {100, 100}, 100, false, 1},
        {"on the next day", {100, 104}, 105, true, 6},
        {"after three missed days", {100, 104}, 108, true, 6},
        {"on the same day", {100, 104}, 104, false, 5},
        {"further west, where it is still the day before", {100, 104}, 103, false, 5},
        {"with the date set back", {100, 104}, 101, false, 2},
        {"with the date set back to the first day", {100, 104}, 100, true, 1},
        {"with the date before it", {100, 104}, 50, true, 1},
    };
    // Bound by value because CountVisit changes the streak and the table is const.
    for (auto [visit, streak, today, earns, day] : cases) {
        EXPECT_EQ(streak.CountVisit(today), earns) << visit;
        EXPECT_EQ(streak.Day(), day) << visit;
        // Whatever the first visit did, a second one on the same day earns nothing.
        EXPECT_FALSE(streak.CountVisit(today)) << visit;
    }
}

/// The game server, whose clock is seven hours ahead of UTC, tells the time at which the player is on the world map.
void VisitAt(Date local) {
    // Local noon in a zone one hour ahead of UTC is 11:00 UTC, and the server says 18:00. The text
    // carries no zone itself; it is appended for the hub below.
    const std::string time = FormatDate(ToUtc(local) + Duration::FromHours(7), ServerTimeFormat);
    ServerConfigManager::instance()->GetServerTimeOnly(time, ServerTimeFormat);
    ZSystem::instance()->InitWithServerTime(time + std::string(ServerZone));
    RunFrames();
}

/// How many rewards the player has had.
int DaysCounted() {
    const Ref<ZSystem> hub = ZSystem::instance();
    // A last day of 0 means that nothing has been counted yet. Day() counts from 1 and could not
    // say so.
    return hub->countLastDayGift() == 0 ? 0 : LoginStreak{hub->dayFirstGetGift(), hub->countLastDayGift()}.Day();
}

TEST(NewDay, BeginsAtThePlayersOwnMidnightAlsoOverAChangeOfClocks) {
    const struct {
        const char* zone;
        Date changeOfClocks;
    } places[] = {
        {"CET-1CEST,M3.5.0,M10.5.0/3", Date::Of(2027, 3, 28)}, {"CET-1CEST,M3.5.0,M10.5.0/3", Date::Of(2027, 10, 31)},
        {"EST5EDT,M3.2.0,M11.1.0", Date::Of(2027, 3, 14)},     {"EST5EDT,M3.2.0,M11.1.0", Date::Of(2027, 11, 7)},
        {"NZST-12NZDT,M9.5.0,M4.1.0/3", Date::Of(2027, 4, 4)}, {"NZST-12NZDT,M9.5.0,M4.1.0/3", Date::Of(2027, 9, 26)}};
    const Ref<ZSystem> hub = BootToMap();
    for (const auto& [zone, changeOfClocks] : places) {
        const TimeZone here(zone);
        // Each place starts without a streak, so the expected count is simply the number of the
        // day in the loop.
        hub->SetDayFirstGetGift(0);
        hub->SetCountLastDayGift(0);
        for (int day = 1; day <= 14; ++day) {
            // Day 7 is the day on which the clocks change, with six days before it and a week
            // after. The days are added to the local date, so each start is midnight on the
            // player's clock even when a day has 23 or 25 hours.
            const Date midnight = changeOfClocks + Duration::FromDays(day - 7);
            // Only the first visit of a day may count. The hours lie on both sides of the server's
            // midnight, 17:00 UTC. That is noon in the EST zone, between 11 and 12.5, and 5:00 in
            // the NZST zone, before 5.5. A count by the server's date would move there.
            for (const double hour : {0.01, 5.5, 11., 12.5, 19.5, 23.9}) {
                VisitAt(midnight + Duration::FromHours(hour));
                // Stops at the first wrong day, as all later counts would be off too.
                ASSERT_EQ(DaysCounted(), day) << zone << ", at " << hour;
            }
        }
    }
}

TEST(NewDay, ComesWhileTheGameIsOpen) {
    const TimeZone here("CET-1CEST,M3.5.0,M10.5.0/3");
    BootToMap();
    VisitAt(Date::Of(2027, 3, 27, 12));
    const int before = DaysCounted();
    // Moves the clock on without a new message from the server, so the game has to notice midnight
    // by itself. The result is counted from the start, not from the previous step.
    const auto countAfter = [&](double hours) {
        Clock::Skip(hours * 3600);
        RunFrames();
        return DaysCounted() - before;
    };
    // Noon plus 11.9 hours is just before midnight, and 0.2 more is just after it. The day that
    // begins then has 23 hours: after another 22.8 it is 22.9 hours old and still the same day,
    // and the last 0.2 bring the next one.
    EXPECT_EQ(countAfter(11.9), 0);
    EXPECT_EQ(countAfter(0.2), 1);
    EXPECT_EQ(countAfter(22.8), 1) << "the shortest day of the year";
    EXPECT_EQ(countAfter(0.2), 2);
}

TEST(NewDay, TakesNobodysRewardWhoseDaysWereCountedByTheServersMidnight) {
    const Date friday = Date::Of(2027, 1, 8), saturday = Date::Of(2027, 1, 9);
    const auto at = [](Date day, double hour) { return day + Duration::FromHours(hour); };
    // The day numbers in the profile are dates of the server, seven hours ahead of UTC. Friday
    // 19:30 in the EST5 zone is already Saturday 7:30 there, so Saturday's reward was paid on the
    // player's Friday. The player must neither get a second one that evening nor lose the one for
    // the real Saturday.
    const struct {
        const char* what;
        const char* zone;
        Date lastDay, lastVisit, now;
        int earned;
    } cases[] = {
        {"had Saturday's on Friday evening", "EST5", saturday, at(friday, 19.5), at(friday, 20), 0},
        {"and comes on Saturday", "EST5", saturday, at(friday, 19.5), at(saturday, 9), 1},
        {"had it on Saturday", "EST5", saturday, at(saturday, 9), at(saturday, 13), 0},
        {"had Friday's on Friday", "CET-1", friday, at(friday, 10), at(friday, 19), 0},
        {"had it in the morning, too", "CET-1", saturday, at(friday, 19), at(saturday, 9), 1},
        {"played over midnight in the server's zone", "ICT-7", saturday, at(friday, 23.9), at(saturday, 9), 0},
        {"had Friday's in the night to Saturday", "NZST-12", friday, at(saturday, 3), at(saturday, 9), 1},
    };
    const Ref<ZSystem> hub = BootToMap();
    for (const auto& [what, zone, lastDay, lastVisit, now, earned] : cases) {
        const TimeZone here(zone);
        // The visits of the case before have left their mark in the preferences. Without this line
        // the later cases would not start from days counted by the server.
        Preferences::Delete("dailyBonusByPlayersDates");
        // First and last day four apart make a streak of 5, the number the check below starts
        // from.
        hub->SetDayFirstGetGift(ZUtil::GetNumberOfDayFromMilestoneServer(lastDay) - 4);
        hub->SetCountLastDayGift(ZUtil::GetNumberOfDayFromMilestoneServer(lastDay));
        // The time of the last visit is what tells on which local day the stored server date was
        // earned, so it must be in place before the visit.
        Profile().lastLocalTimePlaying = lastVisit.steps;
        // Comes three times at the same moment, so a conversion that ran on each visit would show
        // as extra days.
        for (int frame = 0; frame < 3; ++frame) VisitAt(now);
        EXPECT_EQ(DaysCounted(), 5 + earned) << what;
    }
}

/// The server's calendar reaches this day of March 2030 while the player is on the world map.
void BeginDay(int day) {
    const Ref<ZSystem> hub = ZSystem::instance();
    // Ten in the morning by the server's clock, passed on without a zone, unlike in VisitAt.
    const std::string time = fmt::format("2030/03/{:02} 10:00:00", day);
    ServerConfigManager::instance()->GetServerTimeOnly(time, ServerTimeFormat);
    hub->InitWithServerTime(time);
    hub->SetIsNetworkAvailable(true);
    // Gives the popup queue time to open the board; the tests press its button right afterwards.
    RunSeconds(0.5);
}

TEST(DailyBonus, PaysEachDayOnceAndThenLoops) {
    const Ref<ZSystem> hub = BootToMap();
    // A copy, so that the sums at the end do not depend on what a new player starts with.
    const UserData before = Profile();
    for (int day = 1; day <= 15; ++day) {
        BeginDay(day);
        // The board has seven days: day 8 and day 15 show DAY 1 again.
        EXPECT_EQ(TextOnScreen("DailyBonusGui/Reward/Day"), Fill("DAY {0}", (day - 1) % 7 + 1));
        // The board opens before the day is claimed, so day 2 is marked as taken only from the
        // third day of a round on.
        EXPECT_EQ(IsOnScreen("DailyBonusGui/Day2/Taken"), (day - 1) % 7 > 1) << day;
        // The gun is named on day 7 but not on day 14, when the player has it already.
        EXPECT_EQ(TextOnScreen("DailyBonusGui/Reward/Amount") == "Bloodhound", day == 7);
        Press("DailyBonusGui/Claim");
        // The same day comes again after the claim. It may neither show the board nor leave a
        // popup that blocks the queue.
        BeginDay(day);
        ASSERT_FALSE(IsOnScreen("DailyBonusGui")) << day;
        ASSERT_TRUE(IsQueueFree()) << day;
    }
    // In 15 days the first day of the board comes three times, on 1, 8 and 15, and each other day
    // twice.
    EXPECT_EQ(hub->gameMoney() - before.gameMoney, 2500);
    EXPECT_EQ(hub->payMoney() - before.payMoney, 5 + 38 + 3);
    EXPECT_EQ(hub->aidKitCount(), 3 + 2 + 3);
    EXPECT_EQ(hub->grenadesCount(), 3 + 3 + 3);
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::IncreaseDamage50), 3);
    EXPECT_TRUE(hub->CheckHaveGun(DailyBonusOf(7)->num));
    EXPECT_TRUE(ControlMap2D::instance()->mainMenu->IsOn());
}

TEST(NewDay, RenewsTheDaysLimitsOnceAndWaitsForTheMap) {
    const Ref<ZSystem> hub = BootToMap();
    RunCrossbowEvent(1);
    EventGunTrial::initMiniEventUserData();
    // A reference into the event's data, so it can be taken only after the event has been started
    // and its data created.
    int& tickets = Profile().crossbowminieventdata.front().ticket;
    // No renewal gives -1, so each limit shows by itself whether it has been renewed.
    const auto useUpTheDay = [&] { tickets = Profile().RemainTimeOfPlayEndless = Profile().numPeopleInvited = -1; };
    const auto limits = [&] {
        return std::array{tickets, Profile().RemainTimeOfPlayEndless, Profile().numPeopleInvited};
    };

    useUpTheDay();
    RunFrames(2);
    EXPECT_THAT(limits(), ElementsAre(-1, -1, -1)) << "without the server's time";
    // The first time from the server starts the day and sets all three limits, here to 5, 1 and 0.
    BeginDay(1);
    EXPECT_THAT(limits(), ElementsAre(5, 1, 0));
    Press("DailyBonusGui/Claim");

    useUpTheDay();
    hub->SetSubMapState(SubMapState::MAP_STATE_REGION);
    // Two days begin while the region map is open. Nothing may change under the player there; the
    // renewal is put off until the state is back to none, and needs no further message from the
    // server.
    BeginDay(1);
    BeginDay(2);
    EXPECT_THAT(limits(), ElementsAre(-1, -1, -1));
    hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    RunFrames();
    EXPECT_THAT(limits(), ElementsAre(5, 1, 0));
}

TEST(DailyBonus, OnTheBoardThatIsOnlyLookedAtPaysNothing) {
    const Ref<ZSystem> hub = BootToMap();
    BeginDay(1);
    Press("DailyBonusGui/Claim");
    // The parameter opens the board just for looking: its button says OK, and the aid kits stay at
    // the 5 that the claim before has left.
    OpenThroughQueue(ScreenId::dailyBonusGuiController, {true});
    EXPECT_EQ(TextOnScreen("DailyBonusGui/Claim"), "OK");
    Press("DailyBonusGui/Claim");
    EXPECT_EQ(hub->aidKitCount(), 5);
}

TEST(DailyBonus, OnABoardThatIsOpenAtMidnightTurnsToTheNewDay) {
    const Ref<ZSystem> hub = BootToMap();
    BeginDay(1);
    // Day 1 was never claimed. Its aid kits are checked before any button is pressed, which shows
    // that turning to the new day does not cost the player the old reward.
    BeginDay(2);
    EXPECT_EQ(TextOnScreen("DailyBonusGui/Reward/Day"), "DAY 2");
    EXPECT_EQ(hub->aidKitCount(), 3 + 2);
    Press("DailyBonusGui/Claim");
    EXPECT_EQ(hub->gameMoney(), 2500 + 500);
    // One press closes the board for good; the day that was overtaken does not come up as a second
    // popup.
    RunSeconds(0.5);
    EXPECT_FALSE(IsOnScreen("DailyBonusGui"));
    EXPECT_TRUE(IsQueueFree());
}

TEST(DailyBonus, ThatWasShownButNotTakenWhenTheGameEndedIsNotLost) {
    // Returns the new hub, because the program that owned the earlier one has ended. Callers must
    // not go on with the old reference.
    const auto endAndStartAgain = [] {
        RunFrames();
        StartProgramAgain();
        return BootToMap();
    };
    BootToMap();
    BeginDay(1);
    Ref<ZSystem> hub = endAndStartAgain();
    BeginDay(1);
    // Nothing was claimed before the restart, so the same day has to be offered again, still as
    // day 1.
    ControlMap2D::instance()->OfferDailyRewards();
    RunSeconds(0.5);
    EXPECT_EQ(TextOnScreen("DailyBonusGui/Reward/Day"), "DAY 1");

    hub = endAndStartAgain();
    // This time the date moves on while day 1 is still open. After the claim the player has both
    // the aid kits of day 1 and the 500 cash of day 2.
    BeginDay(2);
    Press("DailyBonusGui/Claim");
    hub = endAndStartAgain();
    // After one more start on the claimed day the board stays away, and the sums below show that
    // neither day was paid twice.
    BeginDay(2);
    EXPECT_FALSE(IsOnScreen("DailyBonusGui"));
    EXPECT_EQ(hub->aidKitCount(), 3 + 2);
    EXPECT_EQ(hub->gameMoney(), 2500 + 500);
}

TEST(DailyBonus, ComesOnceBeforeTheRegionMapOpensAgainAfterTheThirdMission) {
    const Ref<ZSystem> hub = BootToMap();
    const Ref<GuiManager> gui = GuiManager::instance();
    // The mission, autoShowQ and the change of state come before the server's time, so the day
    // begins while the map is still loading and the board competes with the region map for the
    // first place.
    hub->regionManager().curRegion->storeData().curmainmisson = 4;
    gui->autoShowQ = true;
    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    BeginDay(1);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);

    ASSERT_TRUE(RunUntil([] { return IsOnScreen("DailyBonusGui"); }));
    Press("DailyBonusGui/Claim");
    // The region map has not been lost to the board: it opens once the claim is made.
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_REGION);
    EXPECT_TRUE(Profile().firstTimeDailyReward);
}

// ---- Daily packs

constexpr int GoldWages = 15;  ///< 15 gold on each of 7 days

// Days are taken off the local date before it is turned into UTC, so the result is a local
// midnight even when the clocks have changed since. A negative number gives a midnight to come.
std::int64_t MidnightDaysAgo(int days) { return FileTime(ToUtc(Clock::Local().Midnight() - Duration::FromDays(days))); }

TEST(DailyPack, PaysAShareOnEachDayUntilAllArePaid) {
    const Ref<ZSystem> hub = BootToMap();
    const std::int64_t now = ServerConfigManager::instance()->lServerTime();
    const std::int64_t longAgo = now - Duration::FromDays(30).steps;
    // The start is either a small number, the shares still to be paid, or a date as file time.
    // With 3 left of 7 the next share is 7 - 3 + 1 = 5, and paying it leaves 2. A dated pack from
    // two days ago is at its third share, and its date stays as it is. A claim dated tomorrow
    // still counts as today's, for travellers, while one 400 days ahead does not block the pack.
    const struct {
        const char* pack;
        std::int64_t start;
        int daysSinceClaim;
        std::int64_t boughtAt;
        const char* share;  ///< null when nothing is due
        std::int64_t startAfter;
        bool isKept;
    } cases[] = {
        {"new", 7, 1, now, "Payment 1/7", 6, true},
        {"claimed today", 3, 0, now, nullptr, 3, true},
        {"claimed on the other side of the date line", 3, -1, now, nullptr, 3, true},
        {"claimed before the clock was put back", 3, -400, now, "Payment 5/7", 2, true},
        {"with its last share", 1, 3, now, "Payment 7/7", 0, false},
        {"used up", 0, 1, now, nullptr, 0, false},
        {"dated", MidnightDaysAgo(2), 1, now, "Payment 3/7", MidnightDaysAgo(2), true},
        {"dated, and claimed today", MidnightDaysAgo(2), 0, now, nullptr, MidnightDaysAgo(2), true},
        {"over by the device alone", MidnightDaysAgo(9), 1, now, nullptr, MidnightDaysAgo(9), true},
        {"over by both clocks", MidnightDaysAgo(9), 1, longAgo, nullptr, MidnightDaysAgo(9), false},
    };
    for (const auto& [pack, start, daysSinceClaim, boughtAt, share, startAfter, isKept] : cases) {
        SCOPED_TRACE(pack);
        // The server's time of purchase is the second opinion on age. A pack that is nine days old
        // by the device is kept while the server's clock says that it was just bought, and goes
        // only when both agree.
        Profile().serverTimeStartDailyPacks.Set(GoldWages, boughtAt);
        Profile().localTimeStartDailyPacks.Set(GoldWages, start);
        Profile().localTimeLastDailyPacks.Set(GoldWages, MidnightDaysAgo(daysSinceClaim));
        const int gold = hub->payMoney();
        OpenThroughQueue(ScreenId::dialogDailyPackController, {GoldWages});
        if (share) {
            EXPECT_EQ(TextOnScreen("DialogDailyPack/Received"), share);
            Press("DialogDailyPack/Accept");
            // The claim is stored as today's midnight and not as the moment of the press, so the
            // next share is due by date and not after 24 hours.
            EXPECT_EQ(Profile().localTimeLastDailyPacks[GoldWages], MidnightDaysAgo(0));
        }
        EXPECT_EQ(hub->payMoney() - gold, share ? 15 : 0);
        EXPECT_EQ(Profile().localTimeStartDailyPacks[GoldWages], startAfter);
        EXPECT_TRUE(IsQueueFree());
        // Used up packs are cleared away here, so the check of isKept has to follow it.
        ControlMap2D::instance()->CheckDailyPack();
        EXPECT_EQ(Profile().serverTimeStartDailyPacks.Has(GoldWages), isKept);
    }
    // 16 is not owned and 999 is no known pack. The dialog must give its place in the queue back
    // in both cases, or later popups would wait forever.
    for (const int notBoughtOrUnknown : {16, 999}) {
        OpenThroughQueue(ScreenId::dialogDailyPackController, {notBoughtOrUnknown});
        EXPECT_TRUE(IsQueueFree());
    }
}

TEST(DailyPack, BoughtTwiceWithinEightDaysPaysTheSharesOfBoth) {
    const Ref<ZSystem> hub = BootToMap();
    const PackConfig& pack = *ConfigManager::instance()->configBasicGamePack()->GetConfigByPaymentIdx(GoldWages);
    const int gold = hub->payMoney();
    std::vector<std::string> payments;
    // Days without a dialog add nothing to the list, so its indexes count payments and not visits.
    const auto comeBackAfter = [&payments](int days) {
        Clock::Skip(days * 24 * 3600.0);
        ControlMap2D::instance()->OfferDailyRewards();
        RunSeconds(0.5);
        if (!IsOnScreen("DialogDailyPack")) return;
        payments.push_back(TextOnScreen("DialogDailyPack/Received").value());
        Press("DialogDailyPack/Accept");
    };
    DailyPack::Extend(Profile(), pack);
    // Even eight days later the first share is still 1 of 7, since shares are counted and not
    // dated. The second pack then adds its 7 to the 6 that are left, which makes 13.
    comeBackAfter(8);
    DailyPack::Extend(Profile(), pack);
    // 13 shares are left for 20 visits. The surplus days show that nothing is paid beyond the 14.
    for (int day = 0; day < 20; ++day) comeBackAfter(1);
    EXPECT_EQ(hub->payMoney() - gold, 14 * 15);
    EXPECT_EQ(payments.at(1), "Days left: 13") << "one pack has no such payment";
    // Index 1 has 13 days left and each payment takes one off, so index 7 has 7 left and reads
    // like a fresh pack.
    EXPECT_EQ(payments.at(7), "Payment 1/7");

    int packs = 0;
    // All shares have been paid, so the count starts at nothing. 14 packs of 7 days make 98, and
    // the payment controller has to refuse one more just as HasRoomFor does.
    for (; DailyPack::HasRoomFor(Profile(), pack); ++packs) DailyPack::Extend(Profile(), pack);
    EXPECT_EQ(packs, 14) << "the count must stay below the first date";
    EXPECT_NE(PaymentController::RefusalOf(PurchaseItems{GoldWages}), std::nullopt);
}

// ---- The login reward

TEST(LoginReward, PaysOnceByLevelAndOnlyThroughItsButton) {
    const Ref<ZSystem> hub = BootToMap();
    const Ref<GuiManager> gui = GuiManager::instance();
    *EventStatics::Form = 2;
    *EventStatics::loginRewardMoney = 500;
    // The cash is the event's 500 for each level: 12 times 500 gives the 6,000 that the dialog
    // shows.
    Profile().level = 12;
    OpenThroughQueue(ScreenId::dialogLoginRewardController);
    // Closing the dialog by other means than its button frees the queue but leaves the reward
    // open, so it can be shown again below.
    gui->Hide(gui->dialogLoginRewardController);
    EXPECT_TRUE(IsQueueFree());
    EXPECT_FALSE(Profile().hadGetLoginReward);

    OpenThroughQueue(ScreenId::dialogLoginRewardController);
    EXPECT_EQ(TextOnScreen("DialogLoginReward/Cash/Amount"), "6,000");
    Press("DialogLoginReward/OK");
    // Opened once more after the claim, the dialog takes itself away at once. The sums that follow
    // contain the reward a single time.
    OpenThroughQueue(ScreenId::dialogLoginRewardController);
    EXPECT_FALSE(IsOnScreen("DialogLoginReward"));
    EXPECT_TRUE(IsQueueFree());
    EXPECT_EQ(hub->gameMoney(), 2500 + 6000);
    EXPECT_EQ(hub->payMoney(), 15 + 10);
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::IncreaseFireSpeed30), 2);
}

TEST(LoginReward, GoesOnToThePackOfASkinThatIsMissing) {
    // Set before the boot, so that the game finds these two packs when it first reads the table.
    PutTable<ConfigRecommendPack>("DataEvents/ConfigEventSkinPacks", "index\tpromoType\n0\t0\n1\t1");
    BootToMap();
    const Ref<GuiManager> gui = GuiManager::instance();
    // Skin 0 is a gun's own look, which an entry owns. A gun without an entry owns nothing.
    *EventStatics::eventPaySkinId = *EventStatics::eventFarmSkinId = 0;
    Profile().gunSkinData.Clear();
    // Returns the pack that the dialog leads to, or -1 when it leads to none. The flag is cleared
    // first, since a reward already taken would keep the dialog from opening.
    const auto claim = [&] {
        Profile().hadGetLoginReward = false;
        OpenThroughQueue(ScreenId::dialogLoginRewardController);
        Press("DialogLoginReward/OK");
        const Ref<DialogSkinPack> panel = gui->Object().Below<DialogSkinPack>(Which::Active);
        // While the pack's panel is open it holds the queue; without one the queue must be free at
        // once.
        EXPECT_EQ(IsQueueFree(), !panel);
        if (!panel) return -1;
        panel->BtnLater();
        EXPECT_TRUE(IsQueueFree());
        return panel->PackId();
    };
    // Both skins are missing, and the paid one goes first with pack 1. Once its gun has an entry,
    // the farmed one follows with pack 0, and with both owned nothing is left to offer.
    EXPECT_EQ(claim(), 1);
    Profile().gunSkinData.Set(*EventStatics::eventPayGun, {});
    // The next claim has to work with a dialog that is made anew, the one after it with a dialog
    // that has been used before.
    gui->dialogLoginRewardController->DestroyThisUI();
    EXPECT_EQ(claim(), 0);
    Profile().gunSkinData.Set(*EventStatics::eventFarmGun, {});
    EXPECT_EQ(claim(), -1);
}

}  // namespace
}  // namespace game
