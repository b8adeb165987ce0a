/*
 * Drives a new player's hub through gold gifts, day changes, gift codes, counters and screen
 * settings. The three fixture names are aliases of one class, so they group the tests but share
 * the same setup. A typical test writes profile fields, calls a hub method and reads the result
 * from the profile or hub. Where saving matters, StartAgain ends the frame, begins a new program
 * and loads, so only what was saved can pass. The clock is set by hand, and stored times are
 * derived from it.
 */
#include <limits>

#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/local/LocalOfferWall.hpp"
#include "game/config/progress/ConfigNotification.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using Gifts = PlayersHub;
using Counters = PlayersHub;
using ScreenSettings = PlayersHub;

void Wait(Duration span) { Clock::SetUtc(Clock::Utc() + span); }

TEST_F(Gifts, OfferWallGoldComesAfterABoxOnTheMapAndIsSaved) {
    LocalOfferWall& wall = Services::Get<LocalOfferWall>();
    wall.Connect("key", "", {});
    RunFrames();
    wall.balance = 30;
    hub->SetPayMoney(0);
    // A report of no gold must not open a box.
    hub->ApplyResponseGoldFromOfferWall("Tapjoy", 0);
    EXPECT_EQ(MessageBoxText(), "");

    hub->ApplyResponseGoldFromOfferWall("Tapjoy", 30);
    EXPECT_THAT(MessageBoxText(), HasSubstr("You have earned 30 gold!"));
    // On the map the gold is still owed while the box is up; answering it pays.
    EXPECT_EQ(hub->payMoney(), 0);
    AnswerMessageBox("OK");
    EXPECT_EQ(MessageBoxText(), "");
    RunFrames();
    // The wall's own balance is emptied after the answer, so the same 30 cannot be reported and
    // paid again.
    EXPECT_EQ(wall.balance, 0);
    StartAgain();
    EXPECT_EQ(hub->payMoney(), 30);
}

// Two reports come but one box is answered, and 30 + 5 = 35 is still there after loading. Here the
// wall holds no balance that could be asked for again, so an unanswered box must not cost the
// player the gold.
TEST_F(Gifts, GoldThatIsReportedOnceDoesNotDependOnItsBox) {
    hub->SetPayMoney(0);
    hub->ApplyResponseGoldFromOfferWall("Fyber", 30);
    hub->ApplyResponseGoldFromOfferWall("Fyber", 5);
    AnswerMessageBox("OK");
    StartAgain();
    EXPECT_EQ(hub->payMoney(), 35);
}

TEST_F(Gifts, OfferWallGoldComesAtOnceInABattleAndNeverOverflows) {
    BeIn(GameState::GAME_STATE_ACTION_PHRASE);
    // The new player already holds some gold, so adding the largest int would overflow; the sum
    // has to stop at the maximum.
    hub->ApplyResponseGoldFromOfferWall("Fyber", std::numeric_limits<int>::max());
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_EQ(hub->payMoney(), std::numeric_limits<int>::max());
}

TEST_F(Gifts, EachRecallGiftIsQueuedOnce) {
    PutTable<ConfigNotification>("Config/Notification/RecallNotification",
                                 "index\ttitle\ttime\trewardGold\n0\tThree\t3\t1\n1\tSeven\t7\t10\n2\tLong\t14\t100");
    // Popups are never closed between calls, so the first number is a running total, while the
    // flags tell which gifts count as given.
    const auto comeBackAfter = [&](double days) {
        profile().lastLocalTimePlaying = (Clock::Local() - Duration::FromDays(days)).steps;
        hub->CheckNotificatioRecallReward();
        RunFrames(2);
        const int queued = PopupController::Instance()->GetTotalPopup();
        return std::tuple(queued, profile().isGet3DayOffReward, profile().isGet7DayOffReward,
                          profile().isGet14DayOffReward);
    };
    // A last visit that lies in the future gives nothing.
    EXPECT_EQ(comeBackAfter(-20), std::tuple(0, false, false, false));
    EXPECT_EQ(comeBackAfter(2.9), std::tuple(0, false, false, false));
    // Seven days pass both the 3 and the 7 day marks. Both flags are set, but one popup is queued
    // for them.
    EXPECT_EQ(comeBackAfter(7), std::tuple(1, true, true, false));
    EXPECT_EQ(comeBackAfter(13), std::tuple(1, true, true, false));
    // Only the 14 day gift is new here, so the total grows from 1 to 2.
    EXPECT_EQ(comeBackAfter(14), std::tuple(2, true, true, true));
}

TEST_F(Gifts, RecallGiftIsPaidOnceEvenIfItsPopupNeverComes) {
    const auto comeBack = [&] {
        PutTable<ConfigNotification>("Config/Notification/RecallNotification",
                                     "time\trewardGold\trewardCash\n3\t1\t200\n7\t10\t0");
        // Eight days earn both rows: 1 + 10 gold and 200 cash, on top of the 15 and 2500 that a
        // new player has.
        profile().lastLocalTimePlaying = (Clock::Local() - Duration::FromDays(8)).steps;
        hub->CheckNotificatioRecallReward();
        StartAgain();
        return std::pair(hub->payMoney(), hub->gameMoney());
    };
    EXPECT_EQ(comeBack(), std::pair(15 + 11, 2500 + 200));
    // The second round loads the flags that the first one saved, so the same absence pays nothing
    // more.
    EXPECT_EQ(comeBack(), std::pair(15 + 11, 2500 + 200));
}

TEST_F(Gifts, StoredTimeBelowZeroIsNoRecordedTime) {
    PutTable<ConfigNotification>("Config/Notification/RecallNotification", "time\trewardGold\n3\t1");
    // Taken as a real time, -1 would lie ages ago and earn the gift. It has to count as no visit,
    // which still makes today a new day.
    profile().lastLocalTimePlaying = -1;
    profile().skipEventPopupToday = true;
    hub->CheckNotificatioRecallReward();
    hub->CheckNewDayLocal();
    EXPECT_FALSE(profile().isGet3DayOffReward);
    EXPECT_FALSE(profile().skipEventPopupToday);
}

TEST_F(Gifts, NewDayComparesYearMonthAndDayOneByOne) {
    Clock::SetUtc(ToUtc(Date::Of(2024, 2, 10, 12)));
    // A day is new if today's year, month or day number is greater than the stored one. From 10
    // February, 5 March counts as new since 10 > 5, though it lies ahead, while 11 March is
    // greater or equal in all three parts and does not.
    const std::pair<Date, bool> cases[] = {{Date::Of(2024, 2, 10), false}, {Date::Of(2024, 2, 9, 23), true},
                                           {Date::Of(2024, 1, 31), true},  {Date::Of(2023, 12, 31), true},
                                           {Date::Of(2024, 3, 5), true},   {Date::Of(2024, 3, 11), false}};
    for (const auto& [last, isNewDay] : cases) {
        profile().lastLocalTimePlaying = last.steps;
        profile().skipEventPopupToday = true;
        hub->CheckNewDayLocal();
        // A new day clears the flag, so the flag must be the opposite of isNewDay.
        EXPECT_NE(profile().skipEventPopupToday, isNewDay) << FormatDate(last, "yyyy-MM-dd");
    }
}

TEST_F(Gifts, LastHundredCodesAreRemembered) {
    // These are 101 codes, one more than is kept, so the oldest, Code0, falls out.
    for (int code = 0; code <= 100; ++code) hub->AddUsedGiftCode("Code" + ToText(code));
    EXPECT_FALSE(hub->CheckUsedGiftCode("Code0"));
    EXPECT_TRUE(hub->CheckUsedGiftCode("Code1"));
    EXPECT_TRUE(hub->CheckUsedGiftCode("Code100"));
    // Codes are compared with regard to case.
    EXPECT_FALSE(hub->CheckUsedGiftCode("code100"));
}

TEST_F(Gifts, ResetRefillsAnEmptyWheel) {
    profile().numOfFreeSpin[2] = 0;
    profile().remainFreeSpinTime[2] = 60;
    EXPECT_TRUE(hub->IsNeedCheckFreeSpin());
    hub->ResetFreeSpin();
    EXPECT_FALSE(hub->IsNeedCheckFreeSpin());
    EXPECT_THAT(profile().remainFreeSpinTime, ElementsAre(0, 0, 0));
}

TEST_F(Counters, SessionsAreCountedInWindowsOfADay) {
    // The window opens at the first session and does not slide. The sessions fall at hours 0, 1,
    // 23, 24 and 47: hour 24 opens a new window with count 1, and hour 47 is still inside it.
    for (const auto& [hoursLater, count] : {std::pair{0, 1}, {1, 2}, {22, 3}, {1, 1}, {23, 2}}) {
        Wait(Duration::FromHours(hoursLater));
        hub->IncreaseTrackingSessionPerDay(1);
        EXPECT_EQ(hub->trk_totalSessionPerDay, count);
    }
}

TEST_F(Counters, StayInTheirRanges) {
    // Zero and negative amounts leave the counter alone, so it stays at 5.
    for (const int amount : {5, 0, -3}) hub->IncreaseTrackingTotalReviveCounter(amount);
    EXPECT_EQ(hub->trk_totalRebornCounter, 5);
    hub->UpdatePvPPainPoint(std::numeric_limits<int>::max());
    EXPECT_EQ(profile().pvpPainPoint, 100);
    // From 100 this would reach -150; the value is held at -100.
    hub->UpdatePvPPainPoint(-250);
    EXPECT_EQ(profile().pvpPainPoint, -100);
}

TEST_F(Counters, PlayerWhoIsNotSignedInGoesByTheDevice) {
    profile().SetGgid("");
    profile().udid = "device";
    EXPECT_EQ(hub->GetUserId(), "device");
    profile().SetGgid("account");
    EXPECT_THAT(hub->GetUserId(), ::testing::StartsWith("account"));
}

TEST_F(ScreenSettings, SliderSpansTheSensitivity) {
    hub->SetSensitivity(0.5f);
    EXPECT_FLOAT_EQ(hub->GetSensitivity(), 1.55f);
    EXPECT_FLOAT_EQ(hub->GetValueSliderSen(), 0.5f);
}

// The two dead cameras stand side by side at the front, so a loop that steps on after erasing an
// entry would leave the second one in the list.
TEST_F(ScreenSettings, GunCamerasThatAreGoneAreForgotten) {
    for (int made = 0; made < 3; ++made) hub->listCamera3D.push_back(Scenes::Make("Gun camera")->Add<Camera>());
    hub->listCamera3D[0]->Object().DestroyNow();
    hub->listCamera3D[1]->Object().DestroyNow();
    hub->SetActiveCameraGun3D(false);
    ASSERT_EQ(hub->listCamera3D.size(), 1);
    EXPECT_FALSE(hub->listCamera3D[0]->Object().IsActive());
}

// The height is cut from 768 to 640, which makes the screen 1.6 times as wide as high. The scale
// is 640 / 768; worked out anew from the cut height it would become 1, hence the second frame.
TEST_F(ScreenSettings, NarrowScreenIsCutAndKeepsItsFirstScale) {
    Device::SetScreenSize(1024, 768);
    hub->RunRoutineOnHub(hub->WaitForScreenChange(true));
    RunFrames(2);
    EXPECT_EQ(Device::ScreenSize(), Vec2(1024, 640));
    EXPECT_FLOAT_EQ(hub->scaleGO(), 640.f / 768);
}

}  // namespace
}  // namespace game
