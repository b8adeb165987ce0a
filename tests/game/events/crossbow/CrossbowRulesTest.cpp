// The rules of the crossbow event's weeks, on its screen in a shell without a map.

#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/events/ConfigEventGunTrialItemRequired.hpp"
#include "game/config/events/ConfigEventGunTrialReward.hpp"
#include "game/config/events/ConfigForm3GachaBox.hpp"
#include "game/config/events/ConfigForm3GachaReward.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrialGachaBox.hpp"
#include "game/events/crossbow/EventGunTrialItem.hpp"
#include "tests/game/events/crossbow/Crossbow.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum MiniEventWeek;
using MiniEventGachaOpenType::FreeByKillZombie;
using MiniEventGachaOpenType::FreeByTime;
using MiniEventGachaOpenType::PriceGold;
using ticketInfo = EventGunTrial::ticketInfo;

class CrossbowRules : public ::testing::Test {
protected:
    CrossbowRules() {
        hub = NewPlayersHub();
        hub->ApplyMissingTypeFromData();
        hub->lazyEventController = hub->Object().Add<LazyEventController>();
        PutUpShell();
    }

    EventGunTrial& Open(MiniEventWeek week) {
        RunCrossbowEvent(NumberOf(week));
        EventGunTrial::initMiniEventUserData();
        EventGunTrial& screen = *GuiManager::instance()->eventGunTrial();
        screen.curEventWeek = week;
        return screen;
    }

    std::deque<MiniEventStoreData>& Weeks() { return hub->userData->crossbowminieventdata; }

    Ref<ZSystem> hub;
};

TEST_F(CrossbowRules, ANewDayBringsTicketsAndTakesNone) {
    Open(Week4);
    const auto ticketsAfterTheDay = [&](int before) {
        for (MiniEventStoreData& week : Weeks()) week.ticket = before;
        Weeks()[0].buytime = Weeks()[1].buytime = 2;
        EventGunTrial::MonkeyEventResetDaily();
        EXPECT_EQ(Weeks()[0].buytime + Weeks()[1].buytime, 0);
        std::vector<int> tickets;
        for (const MiniEventStoreData& week : Weeks()) tickets.push_back(week.ticket);
        return tickets;
    };
    EXPECT_THAT(ticketsAfterTheDay(2), ElementsAre(5, 5, 2, 7));
    EXPECT_THAT(ticketsAfterTheDay(7), ElementsAre(7, 7, 7, 12));
    RunCrossbowEvent(1);
    EXPECT_THAT(ticketsAfterTheDay(2), ElementsAre(5, 5, 2, 2)) << "week 4 is still to come";

    Weeks().resize(2);  // as an older profile may have it
    EventGunTrial::MonkeyEventResetDaily();
    EXPECT_EQ(Weeks().size(), 2u);
}

TEST_F(CrossbowRules, TicketsAreSoldUpToTheDaysLimitAndOnlyForGold) {
    EventGunTrial& screen = Open(Week1);
    hub->SetPayMoney(25);
    const auto buy = [&] {
        screen.ByTicketOnClick();
        AnswerMessageBox("YES");
    };
    EXPECT_EQ(screen.GetTicketInfo(), ticketInfo::FULL);
    screen.SetTicketData(0);
    EXPECT_EQ(screen.GetTicketInfo(), ticketInfo::EMPTY_GET);
    buy();
    buy();
    EXPECT_EQ(screen.GetTicketData(), 6);
    EXPECT_EQ(hub->payMoney(), 5);
    screen.ByTicketOnClick();
    EXPECT_THAT(MessageBoxText(), HasSubstr("2 times a day"));
    ZMessageBox::instance()->Hide();
    screen.SetTicketData(0);
    EXPECT_EQ(screen.GetTicketInfo(), ticketInfo::EMPTY_OUTOFTIME);

    Weeks()[0].buytime = 0;
    hub->isSpentGoldSuccess = false;
    screen.BuyTicket(10, 3);
    EXPECT_EQ(screen.GetTicketData(), 0) << "5 gold do not buy what costs 10";
    EXPECT_EQ(Weeks()[0].buytime, 0);
}

TEST_F(CrossbowRules, GachaCountersAreKeptByBoxAndWayAndStopAt99) {
    EventGunTrial& screen = Open(Week3);
    screen.SetTimeOpen(2, FreeByKillZombie, 5, 2);
    screen.SetTimeOpen(2, PriceGold, 99, 1);
    EXPECT_THAT(Weeks()[2].rankclaimed, ElementsAre(210502, 229901));
    EXPECT_EQ(screen.GetTimeOpen(2, FreeByTime), 0);

    screen.SetTimeOpen(2, PriceGold, 100, 100);
    EXPECT_EQ(screen.GetTimeOpen(2, PriceGold), 99);
    EXPECT_EQ(screen.GetTimeOpenInDay(2, PriceGold), 99);
    EventGunTrial::MonkeyEventResetDaily();
    EXPECT_THAT(Weeks()[2].rankclaimed, ElementsAre(210500, 229900));
}

class GachaBox : public CrossbowRules {
protected:
    GachaBox() {
        PutTable<ConfigForm3GachaBox>("Config/CroosbowMission/ConfigForm3GachaBox",
                                      "BoxType\tfreebytime\tfreebykillzombies\tpricegold\tmaxfree\tzombiestepbystep\t"
                                      "maxzombie\n1\t60\t0\t20\t3\t0\t0\n2\t0\t50\t0\t0\t25\t100");
        PutTable<ConfigForm3GachaReward>("Config/CroosbowMission/ConfigForm3GachaReward",
                                         "boxid\topentype\topentime\trewardid\trate\n1\t0\t1\t1\t0");
    }

    /// The box of that row, as the screen shows it.
    EventGunTrialGachaBox& Box(int row) {
        const SceneObject& screen = GuiManager::instance()->eventGunTrial()->Object();
        EventGunTrialGachaBox& box =
            *screen.Child(row == 0 ? "Week/Boxes/First" : "Week/Boxes/Second")->Get<EventGunTrialGachaBox>();
        box.SetUp(ConfigManager::instance()->configForm3GachaBox()->RowAt(row));
        return box;
    }
};

TEST_F(GachaBox, FreeOpeningsAddUpOverTime) {
    EventGunTrial& screen = Open(Week3);
    EventGunTrialGachaBox& box = Box(0);
    EXPECT_EQ(box.GetTotalFreeOpen(), 1) << "a new box opens at once";
    box.OpenBoxClick();
    EXPECT_EQ(box.GetTotalFreeOpen(), 0);
    Clock::Skip(150 * 60);
    RunFrames(1);
    EXPECT_EQ(box.GetTotalFreeOpen(), 2);
    Clock::Skip(600 * 60);
    RunFrames(1);
    EXPECT_EQ(Box(0).GetTotalFreeOpen(), 3);
    box.OpenBoxClick();
    EXPECT_EQ(box.GetTotalFreeOpen(), 2) << "a full store loses one";
    Clock::Skip(60 * 60 + 1);
    RunFrames(1);
    EXPECT_EQ(box.GetTotalFreeOpen(), 3) << "and has it back after a whole interval";
    EXPECT_EQ(screen.GetTimeOpen(1, FreeByTime), 2);
}

TEST_F(GachaBox, EachOpeningOfTheDayTakesMoreKills) {
    EventGunTrial& screen = Open(Week3);
    screen.SetTokenData(300);
    EventGunTrialGachaBox& box = Box(1);
    std::vector<int> left;
    for (int opening = 0; opening < 4; ++opening) {
        box.OpenBoxClick();
        left.push_back(screen.GetTokenData());
    }
    EXPECT_THAT(left, ElementsAre(250, 175, 75, 75)) << "the last asks for 100";
    EventGunTrial::MonkeyEventResetDaily();
    EXPECT_EQ(box.GetRequiredZombies(), 50);
}

TEST_F(GachaBox, WhatKillsHaveEarnedIsOpenedOnceWhenTheWeekIsOver) {
    PutTable<ConfigForm3GachaReward>("Config/CroosbowMission/ConfigForm3GachaReward",
                                     "boxid\topentype\topentime\trewardid\tmin\tmax\trate\n2\t1\t99\t0\t100\t100\t100");
    Open(Week3).SetTokenData(50 + 75 + 99);
    const int cash = hub->gameMoney();
    EventGunTrial::ClaimPastWeeks();
    EXPECT_EQ(hub->gameMoney(), cash) << "it can still be opened";
    RunCrossbowEvent(4);
    for (int day = 0; day < 2; ++day) EventGunTrial::ClaimPastWeeks();
    EXPECT_EQ(hub->gameMoney(), cash + 200);
}

TEST_F(GachaBox, GoldIsTakenOnlyWhenThereIsEnough) {
    EventGunTrial& screen = Open(Week3);
    EventGunTrialGachaBox& box = Box(0);
    box.OpenBoxClick();
    hub->SetPayMoney(20);
    Box(0).OpenBoxClick();
    EXPECT_EQ(hub->payMoney(), 20);
    AnswerMessageBox("YES");
    EXPECT_EQ(hub->payMoney(), 0);
    EXPECT_EQ(screen.GetTimeOpen(1, PriceGold), 1);
}

TEST_F(CrossbowRules, AFormThreeWeekBeginsWithTheTicketsThatWereBought) {
    EventGunTrial& screen = Open(Week3);
    Weeks()[2].ticket += 10;
    screen.ShowEventWeek(Week3);
    EXPECT_EQ(screen.GetTicketData(), 10);
    screen.ShowEventWeek(Week3);
    EXPECT_EQ(screen.GetTicketData(), 10);
}

TEST_F(CrossbowRules, AMilestoneGivesAllItHoldsAndOnlyOnce) {
    EventGunTrial& screen = Open(Week1);
    PutTable<ConfigEventGunTrialItemRequired>("Config/CroosbowMission/EventGunTrialRand",
                                              "RandId\tItemRequired\n1\t100\n2\t500");
    PutTable<ConfigEventGunTrialReward>(
        "Config/CroosbowMission/EventGunTrialReward",
        "RankId\tRewardId\tNumber\tpercent\n1\t0\t300\t50\n1\t100\t4\t50\n2\t1\t9\t100");
    screen.SetTokenData(120);
    const int cash = hub->gameMoney(), gold = hub->payMoney();
    screen.ShowEventWeek(Week1);
    const Ref<EventGunTrialItem> row = Scenes::Find("Milestone1")->Get<EventGunTrialItem>();
    row->OnClaimClick();
    row->OnClaimClick();
    EXPECT_TRUE(row->isClaimed);
    EXPECT_EQ(hub->gameMoney(), cash + 300);
    EXPECT_EQ(hub->userData->gunSkinData.At("Crossbow 001").GetPart(0), 4);
    EXPECT_EQ(hub->payMoney(), gold);
    EXPECT_THAT(Weeks()[0].rankclaimed, ElementsAre(1));
}

TEST_F(CrossbowRules, AWeekThatEndsPaysWhatItReachedOnce) {
    Open(Week1);
    PutTable<ConfigEventGunTrialItemRequired>("Config/CroosbowMission/EventGunTrialRand",
                                              "RandId\tItemRequired\n1\t50\n2\t80\n3\t300");
    PutTable<ConfigEventGunTrialReward>(
        "Config/CroosbowMission/EventGunTrialReward",
        "RankId\tRewardId\tNumber\tpercent\n1\t0\t1\t100\n2\t0\t1000\t100\n3\t0\t7\t100");
    Weeks()[0].token = 85;
    Weeks()[0].rankclaimed = {1};
    const int cash = hub->gameMoney();
    EventGunTrial& screen = *GuiManager::instance()->eventGunTrial();
    screen.ShowEvent();
    EXPECT_EQ(hub->gameMoney(), cash) << "it can still be claimed";
    RunCrossbowEvent(2);
    for (int visit = 0; visit < 2; ++visit) screen.ShowEvent();
    EXPECT_EQ(hub->gameMoney(), cash + 1000);
}

TEST_F(CrossbowRules, ALongListScrollsToItsRewardAtEachVisit) {
    EventGunTrial& screen = Open(Week1);
    std::string milestones = "RandId\tItemRequired", rewards = "RankId\tRewardId\tNumber\tpercent";
    for (int row = 1; row <= 20; ++row) {
        milestones += Fill("\n{0}\t{1}", row, 100 * row);
        rewards += Fill("\n{0}\t0\t50\t100", row);
    }
    PutTable<ConfigEventGunTrialItemRequired>("Config/CroosbowMission/EventGunTrialRand", milestones);
    PutTable<ConfigEventGunTrialReward>("Config/CroosbowMission/EventGunTrialReward", rewards);
    screen.SetTokenData(1000);
    for (int visit = 0; visit < 2; ++visit) {
        screen.ShowEventWeek(Week1);
        RunSeconds(3);
        const Ref<ScrollView> list = screen.Object().Child("Week/Milestones/Form1")->Get<ScrollView>();
        EXPECT_NEAR(-list->Get<Panel>()->clipOffset.y, 10 * 76 - 228, 1) << "visit " << visit;
        EXPECT_TRUE(list->canDrag);
    }
}

}  // namespace
}  // namespace game
