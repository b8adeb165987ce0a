/*
 * Plays the cloud load and save through the real screens: the game boots on a device without
 * progress, a box offers the cloud copy, and the tests answer boxes and tap buttons as a player
 * would. A successful load shows as rank 12 and 500 payMoney. Spoilt or late replies must end in a
 * box that can be answered, with the player's own game unchanged.
 */
#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/support/Pictures.hpp"

// The whole game, from its start. These leave build/pictures/cloud-*.png for people to look at.

namespace game {
namespace {

using enum GameState;

/// Ann starts the game on a new device; her game of rank 12 lies in the cloud.
class NewDevice : public CloudPlayer {
protected:
    // The cloud copy is stored before the restart; screen, connection and player are set after it,
    // for the new run.
    NewDevice() {
        PutCloudCopy();
        StartProgramAgain();
        Device::SetScreenSize(800, 450);
        server.Connect();
        PlatformWithAnn();
    }

    /// Answers the box after a load, and waits for the title menu of the game's own restart.
    void Restart() {
        AnswerMessageBox("OK");
        // The old hub must be gone first; only then does the state waited for belong to the
        // restarted game.
        ASSERT_TRUE(RunUntil([this] { return !hub; }));
        RunUntilSettledIn(GAME_STATE_CHECK_SAVEGAME);
    }
};

/// She waits on its title menu.
class CloudJourneys : public NewDevice {
protected:
    CloudJourneys() {
        hub = BootToTitleMenu();
        EXPECT_TRUE(BoxComesToSay("Load it?"));
    }
};

TEST_F(NewDevice, WhoPlaysAtOnceIsAskedOnTheWorldMap) {
    hub = BootToMap();
    ASSERT_TRUE(BoxComesToSay("Load it?"));
    AnswerMessageBox("YES");
    EXPECT_THAT(MessageBoxText(), HasSubstr("Please wait"));
    ASSERT_TRUE(BoxComesToSay("will now restart"));
    Restart();
    // The hub held by the test went with the restart, so the new one is fetched here.
    EXPECT_EQ(ZSystem::instance()->payMoney(), 500);
}

TEST_F(CloudJourneys, ANewDeviceEntersTheGameWithTheCloudCopy) {
    RunFrames();
    DrawPicture("cloud-load-question");
    AnswerMessageBox("YES");
    RunUntilSettledIn(GAME_STATE_MAP);
    EXPECT_EQ(hub->level(), 12);
    EXPECT_EQ(MessageBoxText(), "");

    StartProgramAgain();
    EXPECT_EQ(BootToTitleMenu()->payMoney(), 500);
}

TEST_F(CloudJourneys, AfterAFailedLoadTheTitleMenuCanStillBeLeft) {
    server.Spoil(LoadCommand, Fault::Late);
    AnswerMessageBox("YES");
    // PLAY is hidden while the load runs and must be back after the failure.
    EXPECT_THAT(TextsOf(hub->goSuperMenu), ::testing::Not(HasSubstr("PLAY")));
    ASSERT_TRUE(BoxComesToSay("could not be loaded"));
    AnswerMessageBox("OK");

    TapButton(hub->goSuperMenu, "PLAY");
    RunUntilSettledIn(GAME_STATE_MAP);
    // The fresh game must not be sent up now, as it would replace the copy that could not be
    // loaded.
    EXPECT_THAT(server.CommandIds(), ::testing::Not(::testing::Contains(SaveCommand)));
}

TEST_F(CloudJourneys, TheTitleMenusOwnLoadNeverWaitsForGood) {
    AnswerMessageBox("NO");
    server.Spoil(LoadCommand, Fault::Late);
    hub->LoadFromCloud();
    AnswerMessageBox("YES");
    ASSERT_TRUE(BoxComesToSay("Please wait"));
    ASSERT_TRUE(BoxComesToSay("Failed to load data"));
    EXPECT_NE(hub->level(), 12);

    // The earlier load has already been given up; its late reply must not hinder a new one.
    server.AnswerLate();
    hub->LoadFromCloud();
    AnswerMessageBox("YES");
    ASSERT_TRUE(BoxComesToSay("Load data from cloud successful."));
    EXPECT_EQ(Preferences::Get("payMoney", ""), "500");
}

TEST_F(CloudJourneys, EveryBadAnswerEndsTheTitleMenusWaitingBox) {
    AnswerMessageBox("NO");
    for (const Fault fault : {Fault::Cut, Fault::Garbage, Fault::Empty, Fault::Refusal, Fault::Error}) {
        SCOPED_TRACE(NameOf(fault));
        server.Spoil(LoadCommand, fault);
        hub->LoadFromCloud();
        AnswerMessageBox("YES");
        ASSERT_TRUE(BoxComesToSay("Failed to load data"));

        server.Spoil(SaveCommand, fault);
        hub->SaveToCloud();
        AnswerMessageBox("YES");
        ASSERT_TRUE(BoxComesToSay("Failed to save data"));
        // Neither a bad load nor a bad save may change the local game or mark it as synchronized.
        EXPECT_EQ(hub->level(), 1);
        EXPECT_FALSE(hub->userData->isSynchonized);
    }
}

TEST_F(CloudJourneys, ALoadInsideThePausedGameRestartsIt) {
    AnswerMessageBox("NO");
    TapButton(hub->goSuperMenu, "PLAY");
    RunUntilSettledIn(GAME_STATE_MAP);

    // Game time stands still here, so the boxes and the restart must not depend on it.
    Clock::SetScale(0);
    hub->QuickEnterGameByLoadDataFromCloud(true);
    ASSERT_TRUE(BoxComesToSay("will now restart"));
    // A purchase that waited for the load reports itself.
    ShowOkBox("Thank you!");
    // The second box opens while the restart box waits; the OK given in Restart must still lead to
    // the restart.
    RunFrames(5);
    Restart();
    EXPECT_EQ(ZSystem::instance()->payMoney(), 500);
}

}  // namespace
}  // namespace game
