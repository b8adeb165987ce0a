// The crossbow event's screen in the whole game. tests/journeys/crossbow.journey plays a week's battle.

#include "engine/scene/Scenes.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "tests/game/events/Crossbow.hpp"
#include "tests/game/support/Boot.hpp"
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

}  // namespace
}  // namespace game
