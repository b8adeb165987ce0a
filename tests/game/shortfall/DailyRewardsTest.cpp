// The daily bonus, the daily packs and the event's login reward.

#include "engine/core/Clock.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"
#include "game/events/EventStatics.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "game/offers/DialogLoginRewardController.hpp"
#include "game/offers/daily/LoginStreak.hpp"
#include "game/offers/promos/DialogSkinPack.hpp"
#include "tests/game/shortfall/Queued.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

// ---- The daily bonus

TEST(LoginStreak, GoesOnByOneForEachNewDayHoweverManyWereMissed) {
    // A streak holds its first day and the day last counted: {100, 104} is day 5. A later visit
    // adds one however long the gap, so both 105 and 108 give day 6. A date set back within the
    // streak earns nothing and reads as its own day, 102 as day 3. At or before the first day the
    // streak starts over at 1, unless it has only just begun.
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
        {"with the date set back", {100, 104}, 102, false, 3},
        {"with the date set back to the first day", {100, 104}, 100, true, 1},
        {"with the date before it", {100, 104}, 50, true, 1},
    };
    // Taken by value, because CountVisit changes the streak and the table is const.
    for (auto [visit, streak, today, earns, day] : cases) {
        EXPECT_EQ(streak.CountVisit(today), earns) << visit;
        EXPECT_EQ(streak.Day(), day) << visit;
        // The same day never earns twice, not even right after a streak that started over.
        EXPECT_FALSE(streak.CountVisit(today)) << visit;
    }
}

/// The server tells this day of March 2030, and the map queues the bonus.
void VisitOn(int day) {
    GuiManager::instance()->dailyBonusGuiController->realDateTime = Date::Of(2030, 3, day);
    // With false the screen pays for a new day. With true, as a later test opens it, it is only
    // for viewing.
    OpenThroughQueue(ScreenId::dailyBonusGuiController, {false});
}

// Fifteen days are two whole weeks and the first day of a third, so days 8 and 15 must both read
// "DAY 1" again.
TEST(DailyBonus, PaysEachDayOnceAndThenLoops) {
    const Ref<ZSystem> hub = BootToMap();
    const UserData before = Profile();
    for (int day = 1; day <= 15; ++day) {
        VisitOn(day);
        EXPECT_EQ(TextOnScreen("DailyBonusGui/Reward/Day"), Fill("DAY {0}", (day - 1) % 7 + 1));
        // Day two's mark shows from the third day of a week on. On the second day itself, (2 - 1)
        // % 7 is 1, so it is still the one on offer.
        EXPECT_EQ(IsOnScreen("DailyBonusGui/Day2/Taken"), (day - 1) % 7 > 1) << day;
        // The gun comes once: on day 14 it is already owned and the amount says something else.
        EXPECT_EQ(TextOnScreen("DailyBonusGui/Reward/Amount") == "Bloodhound", day == 7);
        Press("DailyBonusGui/Claim");
        // A second visit on the same day must neither show the screen nor hold the queue. These
        // are assertions because a screen left open would spoil the days that follow.
        VisitOn(day);
        ASSERT_FALSE(IsOnScreen("DailyBonusGui")) << day;
        ASSERT_TRUE(IsQueueFree()) << day;
    }
    // Money is compared with the copy made before the first visit. Aid kits and grenades are whole
    // counts, so they include what a new player starts with.
    EXPECT_EQ(hub->gameMoney() - before.gameMoney, 2500);
    EXPECT_EQ(hub->payMoney() - before.payMoney, 5 + 38 + 3);
    EXPECT_EQ(hub->aidKitCount(), 3 + 2 + 3);
    EXPECT_EQ(hub->grenadesCount(), 3 + 3 + 3);
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::IncreaseDamage50), 3);
    EXPECT_TRUE(hub->CheckHaveGun(DailyBonusOf(7)->num));
    EXPECT_TRUE(ControlMap2D::instance()->mainMenu->IsOn());
}

TEST(DailyBonus, OnlyANewDayResetsTheDaysLimitsAndViewingPaysNothing) {
    const Ref<ZSystem> hub = BootToMap();
    // Endless plays count down, so 0 is used up, while videos and invitations count up from 0. A
    // new day therefore gives 1, 0, 0.
    const auto useUpTheDay = [] {
        Profile().RemainTimeOfPlayEndless = 0;
        Profile().watchedVideoCount = Profile().numPeopleInvited = 4;
    };
    const auto limits = [] {
        return std::array{Profile().RemainTimeOfPlayEndless, Profile().watchedVideoCount, Profile().numPeopleInvited};
    };
    VisitOn(1);
    Press("DailyBonusGui/Claim");
    // Done after the first claim, since the first visit is a new day too and would reset these
    // values.
    useUpTheDay();
    VisitOn(1);
    EXPECT_THAT(limits(), ElementsAre(0, 4, 4));

    // Opened for viewing, the same button says OK and pays nothing: the aid kits stay at the 5
    // that day 1 left.
    OpenThroughQueue(ScreenId::dailyBonusGuiController, {true});
    EXPECT_EQ(TextOnScreen("DailyBonusGui/Claim"), "OK");
    Press("DailyBonusGui/Claim");
    EXPECT_EQ(hub->aidKitCount(), 5);

    VisitOn(2);
    EXPECT_THAT(limits(), ElementsAre(1, 0, 0));
}

TEST(DailyBonus, ThatWasShownButNotTakenWhenTheGameEndedIsNotLost) {
    // The frames before the end let the game finish what the visit set going. Each start makes a
    // new hub, so callers take the returned one and drop the old.
    const auto endAndStartAgain = [] {
        RunFrames();
        StartProgramAgain();
        return BootToMap();
    };
    BootToMap();
    VisitOn(1);
    Ref<ZSystem> hub = endAndStartAgain();
    VisitOn(1);
    EXPECT_EQ(TextOnScreen("DailyBonusGui/Reward/Day"), "DAY 1");

    hub = endAndStartAgain();
    VisitOn(2);
    Press("DailyBonusGui/Claim");
    hub = endAndStartAgain();
    VisitOn(2);
    EXPECT_FALSE(IsOnScreen("DailyBonusGui"));
    // Claim was pressed on the second of March and never on the first. Five aid kits is what day 1
    // alone leaves in the test above, so its share has arrived all the same.
    EXPECT_EQ(hub->aidKitCount(), 3 + 2);
    EXPECT_EQ(hub->gameMoney(), 2500 + 500);
}

TEST(DailyBonus, ComesOnceBeforeTheRegionMapOpensAgainAfterTheThirdMission) {
    const Ref<ZSystem> hub = BootToMap();
    const Ref<GuiManager> gui = GuiManager::instance();
    // This is the mission to play next, so 4 means that three are done.
    hub->regionManager().curRegion->storeData().curmainmisson = 4;
    hub->InitWithServerTime("2030/03/01 10:00:00");
    hub->SetIsNetworkAvailable(true);
    gui->autoShowQ = true;
    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    // The hub starts out in the map state. Without these frames the wait below could end at once,
    // before the loading has begun.
    RunFrames(2);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);

    ASSERT_TRUE(RunUntil([] { return IsOnScreen("DailyBonusGui"); }));
    Press("DailyBonusGui/Claim");
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_REGION);
    EXPECT_TRUE(Profile().firstTimeDailyReward);
}

// ---- Daily packs

constexpr int GoldWages = 15;  ///< 15 gold on each of 7 days

// Days change at local midnight but are stored in UTC, so the days are taken off in local time and
// the result is converted afterwards.
std::int64_t MidnightDaysAgo(int days) { return FileTime(ToUtc(Clock::Local().Midnight() - Duration::FromDays(days))); }

TEST(DailyPack, PaysItsNextShareOrFreesTheQueue) {
    const Ref<ZSystem> hub = BootToMap();
    const struct {
        const char* pack;
        // Either a count of shares left or the midnight on which the pack began. A count of 7 pays
        // share 1 and drops to 6. A date stays as it is and the share follows from the days gone
        // by: two days ago gives 3/7, and seven days ago is past the last share.
        std::int64_t start;
        int daysSinceClaim;
        const char* received;  ///< null when nothing is due
        std::int64_t startAfter;
    } cases[] = {
        {"new", 7, 1, "Received: 1/7", 6},
        {"with its last share", 1, 3, "Received: 7/7", 0},
        {"used up", 0, 1, nullptr, 0},
        {"dated", MidnightDaysAgo(2), 1, "Received: 3/7", MidnightDaysAgo(2)},
        {"dated, and claimed today", MidnightDaysAgo(2), 0, nullptr, MidnightDaysAgo(2)},
        {"dated, and over", MidnightDaysAgo(7), 1, nullptr, MidnightDaysAgo(7)},
    };
    for (const auto& [pack, start, daysSinceClaim, received, startAfter] : cases) {
        SCOPED_TRACE(pack);
        // All the pack's entries are written anew for each case, because a claim in the case
        // before has changed them.
        Profile().serverTimeStartDailyPacks.Set(GoldWages, 1);
        Profile().localTimeStartDailyPacks.Set(GoldWages, start);
        Profile().localTimeLastDailyPacks.Set(GoldWages, MidnightDaysAgo(daysSinceClaim));
        const int gold = hub->payMoney();
        OpenThroughQueue(ScreenId::dialogDailyPackController, {GoldWages});
        if (received) {
            EXPECT_EQ(TextOnScreen("DialogDailyPack/Received"), received);
            Press("DialogDailyPack/Accept");
            // A claim is stored as today's midnight and not as the moment itself, so a second one
            // on the same day can be told by comparing days.
            EXPECT_EQ(Profile().localTimeLastDailyPacks[GoldWages], MidnightDaysAgo(0));
        }
        EXPECT_EQ(hub->payMoney() - gold, received ? 15 : 0);
        EXPECT_EQ(Profile().localTimeStartDailyPacks[GoldWages], startAfter);
        EXPECT_TRUE(IsQueueFree());
    }
    // A pack with nothing to show must still let the queue go on, or the screens behind it would
    // wait for good.
    for (const int notBoughtOrUnknown : {16, 999}) {
        OpenThroughQueue(ScreenId::dialogDailyPackController, {notBoughtOrUnknown});
        EXPECT_TRUE(IsQueueFree());
    }
}

// ---- The login reward

TEST(LoginReward, PaysOnceByLevelAndOnlyThroughItsButton) {
    const Ref<ZSystem> hub = BootToMap();
    const Ref<GuiManager> gui = GuiManager::instance();
    *EventStatics::Form = 2;
    *EventStatics::loginRewardMoney = 500;
    Profile().level = 12;
    OpenThroughQueue(ScreenId::dialogLoginRewardController);
    // Closing the dialog without its button frees the queue but pays nothing and leaves the reward
    // to be offered again.
    gui->Hide(gui->dialogLoginRewardController);
    EXPECT_TRUE(IsQueueFree());
    EXPECT_FALSE(Profile().hadGetLoginReward);

    OpenThroughQueue(ScreenId::dialogLoginRewardController);
    // The cash is the level times the event's money: 12 * 500 = 6000.
    EXPECT_EQ(TextOnScreen("DialogLoginReward/Cash/Amount"), "6,000");
    Press("DialogLoginReward/OK");
    OpenThroughQueue(ScreenId::dialogLoginRewardController);
    EXPECT_FALSE(IsOnScreen("DialogLoginReward"));
    EXPECT_TRUE(IsQueueFree());
    EXPECT_EQ(hub->gameMoney(), 2500 + 6000);
    EXPECT_EQ(hub->payMoney(), 15 + 10);
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::IncreaseFireSpeed30), 2);
}

TEST(LoginReward, GoesOnToThePackOfASkinThatIsMissing) {
    // The table goes in before the boot. Its two rows let the panel's PackId tell which gun's skin
    // is offered: 1 for the event's pay gun, 0 for its farm gun.
    PutTable<ConfigRecommendPack>("DataEvents/ConfigEventSkinPacks", "index\tpromoType\n0\t0\n1\t1");
    BootToMap();
    const Ref<GuiManager> gui = GuiManager::instance();
    // Skin 0 is a gun's own look, which an entry owns. A gun without an entry owns nothing.
    *EventStatics::eventPaySkinId = *EventStatics::eventFarmSkinId = 0;
    Profile().gunSkinData.Clear();
    // Claims the reward again, closes the pack's panel if one follows, and gives its id, or -1 for
    // none. The queue must stay held exactly as long as a panel is open.
    const auto claim = [&] {
        Profile().hadGetLoginReward = false;
        OpenThroughQueue(ScreenId::dialogLoginRewardController);
        Press("DialogLoginReward/OK");
        const Ref<DialogSkinPack> panel = gui->Object().Below<DialogSkinPack>(Which::Active);
        EXPECT_EQ(IsQueueFree(), !panel);
        if (!panel) return -1;
        panel->BtnLater();
        EXPECT_TRUE(IsQueueFree());
        return panel->PackId();
    };
    // Both skins are missing here and the pay gun's pack goes first. Once that gun has an entry
    // the farm gun's pack follows, and with both entries there is nothing to offer.
    EXPECT_EQ(claim(), 1);
    Profile().gunSkinData.Set(*EventStatics::eventPayGun, {});
    // The dialog is thrown away, so the next claim goes through a newly made one.
    gui->dialogLoginRewardController->DestroyThisUI();
    EXPECT_EQ(claim(), 0);
    Profile().gunSkinData.Set(*EventStatics::eventFarmGun, {});
    EXPECT_EQ(claim(), -1);
}

}  // namespace
}  // namespace game
