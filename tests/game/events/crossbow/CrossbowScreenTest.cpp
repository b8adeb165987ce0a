// The crossbow event's screen in the whole game. tests/journeys/crossbow.journey plays a week's battle.

#include "engine/scene/Scenes.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "game/config/events/ConfigEventGunTrialItemRequired.hpp"
#include "game/config/events/ConfigEventGunTrialReward.hpp"
#include "game/events/crossbow/EventGunTrialItem.hpp"
#include "tests/game/events/crossbow/Crossbow.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum MiniEventWeek;

class CrossbowScreen : public ::testing::Test {
protected:
    static void Play(std::string_view script) { ScriptPlayer("script", script).Play(); }

    MiniEventStoreData& Week(int number) {
        return hub->userData->crossbowminieventdata.at(static_cast<std::size_t>(number - 1));
    }

    Ref<ZSystem> hub = BootToMap();
};

TEST_F(CrossbowScreen, CardsFollowTheWeeksAndOnlyARunningOneOpens) {
    RunCrossbowEvent(2);
    GuiManager::instance()->eventGunTrial()->ShowEvent();
    Play(R"(frames 5
            check text First/Name == "Zombie trial"
            check text First/Time contains "Ends in "
            check text Second/Time contains "Starts in"
            check visible Fourth/Over)");
    DrawPicture("CrossbowWeeks");
    Play(R"(press Second
            check visible Weeks
            skip 518402
            frames 5
            check text First/Name == "Trophy boxes"
            check visible Fourth/Over
            press First
            check visible Boxes
            key back
            check visible Weeks
            key back
            check mapState == MAP_STATE_NONE)");
}

TEST_F(CrossbowScreen, ABattleOfFormTwoClaimsTheLastRunAndBeginsAnew) {
    RunCrossbowEvent(2);
    EventGunTrial& screen = *GuiManager::instance()->eventGunTrial();
    screen.ShowEventWeek(Week2);
    Week(2).token = 90;
    const int cash = hub->gameMoney();
    screen.StartGame();
    EXPECT_EQ(Week(2).token, 0);
    EXPECT_EQ(Week(2).ticket, 4);
    EXPECT_THAT(Week(2).rankclaimed, IsEmpty());
    EXPECT_EQ(hub->missiontype, MissionType::CrossbowEventTrialZombie);
    EXPECT_NE(hub->gameMoney() - cash + hub->grenadesCount() + hub->aidKitCount(), 0);

    hub->AddMonkeyEventTokensFromBattle(50, true);
    EXPECT_EQ(Week(2).token, 50) << "the battle counts for the week that it began from";
}

TEST_F(CrossbowScreen, ARoundPaysThePrizesThatWereShownWhenItBegan) {
    constexpr std::array Milestones = {100, 101, 102};
    std::string prizes = "RankId\tRewardId\tNumber\tpercent";
    for (const int milestone : Milestones)
        for (int cash = 1; cash <= 20; ++cash) prizes += Fill("\n{0}\t0\t{1}\t5", milestone, cash);
    PutTable<ConfigEventGunTrialReward>("Config/CroosbowMission/EventGunTrialReward", prizes);
    PutTable<ConfigEventGunTrialItemRequired>("Config/CroosbowMission/EventGunTrialRand",
                                              "RandId\tItemRequired\n100\t40\n101\t80\n102\t120");
    RunCrossbowEvent(2);
    EventGunTrial& screen = *GuiManager::instance()->eventGunTrial();
    const auto open = [&] {
        screen.ShowEventWeek(Week2);
        std::vector<int> shown;
        for (const int milestone : Milestones) {
            const auto text = TextOnScreen(Fill("Milestone{0}/Rewards/Cash/Number", milestone)).value_or("none");
            shown.push_back(ParseWhole(text.substr(1)).value_or(0));
        }
        return shown;
    };
    const std::vector<int> promised = open();
    screen.StartGame();
    hub->AddMonkeyEventTokensFromBattle(90, true);
    UserData& profile = *hub->userData;
    profile.MiniEventDataFromString(profile.MiniEventDataToString());
    EXPECT_EQ(open(), promised) << "starting again does not draw better ones";

    const int cash = hub->gameMoney();
    const auto claim = [&] {
        for (const int milestone : Milestones) {
            EventGunTrialItem& row = *Scenes::Find(Fill("Milestone{0}", milestone))->Get<EventGunTrialItem>();
            if (row.IsRewardAvailable()) row.OnClaimClick();
        }
    };
    claim();
    EXPECT_EQ(hub->gameMoney() - cash, promised[0] + promised[1]);

    // However the next round begins, it has other prizes in place of those, and still the one that was not won.
    std::vector<int> last = promised;
    const auto expectOthers = [&] {
        const std::vector<int> next = open();
        EXPECT_NE(std::pair(next[0], next[1]), std::pair(last[0], last[1]));
        EXPECT_EQ(next[2], last[2]);
        last = next;
    };
    for (int round = 0; round < 2; ++round) {
        screen.StartGame();
        hub->AddMonkeyEventTokensFromBattle(90, true);
        expectOthers();
    }
    claim();
    expectOthers();
    EXPECT_THAT(Week(2).rankclaimed, IsEmpty());
    EXPECT_EQ(Week(2).token, 0);
}

TEST_F(CrossbowScreen, AWeekWithoutABattleOrThatIsOverTakesNoTicket) {
    RunCrossbowEvent(3);
    EventGunTrial& screen = *GuiManager::instance()->eventGunTrial();
    screen.ShowEventWeek(Week3);
    Week(3).ticket = 5;
    screen.StartGame();
    EXPECT_EQ(Week(3).ticket, 5);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_MONKEYEVENT);

    RunCrossbowEvent(1);
    screen.ShowEventWeek(Week1);
    RunCrossbowEvent(2);
    screen.StartGame();
    EXPECT_EQ(Week(1).ticket, 5);
    EXPECT_EQ(hub->missiontype, MissionType::Normal);
}

TEST_F(CrossbowScreen, AWeekThatHasEndedMeanwhileSellsNoTickets) {
    RunCrossbowEvent(1);
    EventGunTrial& screen = *GuiManager::instance()->eventGunTrial();
    screen.ShowEventWeek(Week1);
    hub->SetPayMoney(100);
    screen.ByTicketOnClick();
    RunCrossbowEvent(2);
    AnswerMessageBox("YES");
    EXPECT_EQ(hub->payMoney(), 100);
    Play("check visible Weeks");

    screen.MiniGameClick(Week1);
    screen.ByTicketOnClick();
    EXPECT_EQ(MessageBoxText(), "");
}

}  // namespace
}  // namespace game
