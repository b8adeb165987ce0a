#include "game/online/HttpClient.hpp"
#include "game/online/cloud/SyncDataGui.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

class SyncScreen : public CloudPlayer {
protected:
    SyncScreen() { SignIn(); }

    void Open() {
        gui->Open(ScreenId::guiSyncDataController);
        RunFrames(2);
    }
    void Press(std::string_view button) { TapButton(gui->guiSyncDataController->guiObject, button); }
    void AgreeTo(std::string_view button) {
        Press(button);
        AnswerMessageBox("YES");
        RunFrames();
    }
    std::string Side(std::string_view name) const {
        return TextsOf(gui->guiSyncDataController->guiObject->Descendant(name));
    }
};

TEST_F(SyncScreen, SetsTheTwoGamesSideBySideAsFarAsTheyAreKnown) {
    Open();
    EXPECT_THAT(Side("Device"), HasSubstr("Rank 3 | 30 | 3,000"));
    EXPECT_THAT(Side("Cloud"), HasSubstr("No saved game yet"));
    EXPECT_THAT(Side("Cloud"), ::testing::Not(::testing::AnyOf(HasSubstr("Rank"), HasSubstr("LOAD"))));

    hub->crtLevelOnCloud = 12;
    hub->crtGoldOnCloud = 500;
    Open();
    EXPECT_THAT(Side("Cloud"), AllOf(HasSubstr("Rank 12 | 500 | ???"), HasSubstr("LOAD FROM CLOUD")));
    EXPECT_THAT(Side("Cloud"), ::testing::Not(HasSubstr("No saved game yet")));
}

TEST_F(SyncScreen, ATransferBlocksTheButtonsUntilItsOutcomeIsRead) {
    server.Spoil(SaveCommand, Fault::Late);
    Open();
    AgreeTo("SAVE TO CLOUD");
    EXPECT_THAT(Side("Device"), HasSubstr("Saving your game"));
    PressKey(Key::Back);
    gui->guiSyncDataController->syncData->OnDownloadDataFromCloud_Click();
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_TRUE(IsSyncScreenShowing());

    server.AnswerLate();
    ASSERT_TRUE(BoxComesToSay("Game successfully saved."));
    AnswerMessageBox("OK");
    EXPECT_FALSE(IsSyncScreenShowing());

    // The next time it works again, and the end of the first transfer's patience means nothing to it.
    Open();
    RunSeconds(18);
    EXPECT_TRUE(IsSyncScreenShowing());
    Press("CANCEL");
    EXPECT_FALSE(IsSyncScreenShowing());
}

TEST_F(SyncScreen, ACopyThatComesAfterTheScreenGaveUpChangesNothing) {
    PutCloudCopy();
    server.Spoil(LoadCommand, Fault::Late);
    hub->QuickRemindUserSyncData();
    ASSERT_TRUE(RunUntil([this] { return IsSyncScreenShowing(); }));
    AgreeTo("LOAD FROM CLOUD");
    RunSeconds(10);
    EXPECT_TRUE(IsSyncScreenShowing());
    // A newer request has the client wait longer for all of them.
    HttpClient::SendToGameServer(AskCommand, std::nullopt, {});
    RunSeconds(8);
    EXPECT_FALSE(IsSyncScreenShowing());

    profile.payMoney = 77;
    server.AnswerLate();
    ASSERT_TRUE(BoxComesToSay("could not be loaded"));
    EXPECT_EQ(profile.payMoney, 77);
}

TEST_F(SyncScreen, ALateAnswerDoesNotCoverABattle) {
    for (const bool isEnded : {false, true}) {
        hub->SetGameCurState(GameState::GAME_STATE_ACTION_PHRASE);
        hub->isGameEnded = isEnded;
        hub->QuickRemindUserSyncData();
        RunFrames(5);
        EXPECT_EQ(IsSyncScreenShowing(), isEnded);
    }
}

}  // namespace
}  // namespace game
