#include <algorithm>

#include "engine/app/App.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "game/screens/options/OptionController.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"

namespace game {
namespace {

constexpr int DeleteCommand = 114;
constexpr int DeleteSeasonAccountCommand = 210;

class DeletedAccount : public CloudPlayer {
protected:
    DeletedAccount() {
        hub->curSceneID = SceneID::Map;
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
        hub->SaveGameLocal();
        RunFrames();
    }

    void SignInWithCopy() {
        SignIn();
        PutCloudCopy();
        profile.isSynchonized = true;
    }

    void Delete() {
        gui->Open(ScreenId::optionControllerController);
        gui->optionControllerController->optionController->DeleteAccountClick();
        EXPECT_THAT(MessageBoxText(), HasSubstr("Delete your account?"));
        AnswerMessageBox("YES");
    }

    bool HasCopy() const { return server.SaveOf("ann").has_value(); }
};

TEST_F(DeletedAccount, IsGoneForGoodWhateverHappensNext) {
    SignInWithCopy();
    Clock::SetScale(0);
    Delete();
    EXPECT_THAT(MessageBoxText(), HasSubstr("Please wait"));
    ASSERT_TRUE(BoxComesToSay("has been deleted"));
    EXPECT_FALSE(HasCopy());

    hub->SaveChange();
    hub->SaveGameLocal(true);
    hub->OnChangeAllData();
    Preferences::Set("payMoney", "30");
    App::Pause(true);
    App::Pause(false);
    RunFrames(3);
    EXPECT_FALSE(HasCopy());

    // Another box only delays the end.
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "News", "Something else", ZMessageBox::Closing());
    AnswerMessageBox("OK");
    RunFrames();
    AnswerMessageBox("OK");
    EXPECT_TRUE(Device::WantsToQuit());
    App::Close();
    EXPECT_THAT(Preferences::Saved(), IsEmpty());
}

TEST_F(DeletedAccount, IsNotDeletedHereWhenTheServerGivesNoAnswer) {
    SignInWithCopy();
    server.Spoil(DeleteCommand, Fault::Late);
    Delete();
    RunSeconds(1);
    profile.payMoney = 31;
    hub->SaveChange();
    EXPECT_THAT(server.CommandIds(), ::testing::Not(testing::Contains(SaveCommand)));
    ASSERT_TRUE(BoxComesToSay("did not answer"));
    AnswerMessageBox("OK");
    EXPECT_EQ(Preferences::Get("payMoney", ""), "31");

    // What was not saved to the cloud meanwhile is made up for.
    hub->SaveGame();
    RunFrames(3);
    EXPECT_THAT(server.CommandIds(), testing::Contains(SaveCommand));
}

TEST_F(DeletedAccount, GoesEvenIfTheServerKeepsTheCopyAndThePlayerAgrees) {
    SignInWithCopy();
    server.Spoil(DeleteCommand, Fault::Refusal);
    Delete();
    ASSERT_TRUE(BoxComesToSay("may still be there"));
    AnswerMessageBox("NO");
    hub->SaveChange();
    RunFrames(3);
    EXPECT_THAT(server.CommandIds(), testing::Contains(SaveCommand)) << "the game that was kept is saved again";

    Delete();
    ASSERT_TRUE(BoxComesToSay("may still be there"));
    AnswerMessageBox("YES");
    ASSERT_TRUE(BoxComesToSay("Your account has been deleted"));
    EXPECT_THAT(Preferences::Saved(), IsEmpty());

    // A restart would let a new player win what this run cannot store.
    hub->RestartGame(0);
    EXPECT_TRUE(Device::WantsToQuit());
}

TEST_F(DeletedAccount, WaitsForASaveThatIsUnderWay) {
    SignInWithCopy();
    server.Spoil(SaveCommand, Fault::Late);
    hub->SaveChange();
    Delete();
    RunSeconds(1);
    EXPECT_THAT(server.CommandIds(), ::testing::Not(testing::Contains(DeleteCommand)));
    server.AnswerLate();
    ASSERT_TRUE(BoxComesToSay("has been deleted"));
    EXPECT_FALSE(HasCopy());
}

TEST_F(DeletedAccount, TakesASecondQuestionWhenNobodyIsSignedIn) {
    Delete();
    EXPECT_THAT(MessageBoxText(), HasSubstr("You are not signed in"));
    AnswerMessageBox("NO");
    RunSeconds(3);
    EXPECT_EQ(Preferences::Get("payMoney", ""), "30");

    Delete();
    AnswerMessageBox("YES");
    ASSERT_TRUE(BoxComesToSay("has been deleted"));
    EXPECT_THAT(Preferences::Saved(), IsEmpty());
    EXPECT_THAT(server.CommandIds(), ::testing::Not(testing::Contains(DeleteCommand)));
}

/// A player with a copy, a place in the seasons and a game on the device, and how the two servers answer.
struct Answers {
    std::string name;
    Fault toCopy, toSeasons;
    std::string_view told;
    bool hasCopy, asksSeasons, hasGame;
};

class DeletionWithFaults : public DeletedAccount, public testing::WithParamInterface<Answers> {};

TEST_P(DeletionWithFaults, LeavesWhatItSays) {
    const Answers& answers = GetParam();
    server.ConnectSeasons();
    SignInWithCopy();
    profile.woid = "ann";
    server.Spoil(DeleteCommand, answers.toCopy);
    server.Spoil(DeleteSeasonAccountCommand, answers.toSeasons);
    Delete();
    ASSERT_TRUE(BoxComesToSay(answers.told)) << MessageBoxText();

    if (answers.hasGame) {
        // The next save brings nothing back that is said to be gone.
        AnswerMessageBox("OK");
        hub->SaveChange();
        RunSeconds(1);
    }
    EXPECT_EQ(HasCopy(), answers.hasCopy);
    EXPECT_EQ(std::ranges::count(server.CommandIds(), DeleteSeasonAccountCommand), answers.asksSeasons);
    EXPECT_EQ(Preferences::Get("payMoney", "none"), answers.hasGame ? "30" : "none");
}

INSTANTIATE_TEST_SUITE_P(, DeletionWithFaults,
                         testing::Values(Answers{"NoCopyReply", Fault::Error, Fault::None,
                                                 "Your account has not been deleted", true, false, true},
                                         Answers{"CopyReplyIsAPage", Fault::Garbage, Fault::None,
                                                 "Your account has not been deleted", true, false, true},
                                         Answers{"NoSeasonReply", Fault::None, Fault::Error,
                                                 "and the game on this device are still there", false, true, true},
                                         Answers{"SeasonReplyIsCut", Fault::None, Fault::Cut,
                                                 "and the game on this device are still there", false, true, true},
                                         Answers{"NoSeasonAccount", Fault::None, Fault::Refusal,
                                                 "Your account has been deleted", false, true, false},
                                         Answers{"Both", Fault::None, Fault::None, "Your account has been deleted",
                                                 false, true, false}),
                         [](const auto& test) { return test.param.name; });

}  // namespace
}  // namespace game
