#include "game/online/cloud/GPGSHelper.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"

namespace game {
namespace {

using enum GPGSResult;
using enum GameState;

class SigningIn : public CloudPlayer {
protected:
    Handler<GPGSResult> Recorder() {
        return Unowned([this](GPGSResult result) { results.push_back(result); });
    }

    void AskToSignIn() {
        hub->gPGSManager().SignIn(Recorder());
        RunFrames();
    }

    std::vector<GPGSResult> results;
};

TEST_F(SigningIn, WritesTheAccountIntoTheProfileOnlyWhenItSucceeds) {
    RunFrames();  // the first tutorial notes that it is over
    const UserData before = profile;
    platform.isReachable = false;
    AskToSignIn();
    EXPECT_TRUE(profile == before);
    EXPECT_EQ(hub->gPGSManager().GetUserID(), std::nullopt);

    platform.isReachable = true;
    AskToSignIn();
    EXPECT_THAT(results, ElementsAre(FAILED, SUCCESS));
    EXPECT_TRUE(profile.isLoginGoogle);
    EXPECT_EQ(profile._ggid + " " + profile.woid + " " + profile.aliasName, "ann ann Ann");
}

TEST_F(SigningIn, AnotherAccountsCloudCopyIsNotOverwrittenUnasked) {
    AskToSignIn();
    profile.isSynchonized = true;
    AskToSignIn();
    EXPECT_TRUE(profile.isSynchonized);

    platform.accountId = "bob";
    platform.accountName = "Bob";
    AskToSignIn();
    EXPECT_EQ(profile._ggid + " " + profile.woid + " " + profile.aliasName, "bob ann Ann");
    EXPECT_FALSE(profile.isSynchonized);

    hub->SetGameCurState(GAME_STATE_MAP);
    hub->isGameResourceChanged = true;
    hub->SaveGame();
    RunFrames(2);
    EXPECT_FALSE(hub->isGameResourceChanged);
    EXPECT_THAT(server.CommandIds(), IsEmpty());
}

TEST_F(SigningIn, AnAchievementCountsStepsUntilTheyReachItsTotal) {
    struct Case {
        GameServices::Achievement before;
        int steps;
        std::vector<GPGSResult> answers;
        bool isUnlocked;
    };
    const Case cases[] = {
        {{"kills", false, true, 7, 10}, 2, {SUCCESS}, false}, {{"kills", false, true, 7, 10}, 3, {SUCCESS}, true},
        {{"kills", false, true, 7, 10}, 0, {FAILED}, false},  {{"kills", false, true, 7, 10}, INT_MAX, {SUCCESS}, true},
        {{"kills", false, false, 0, 10}, 0, {SUCCESS}, true}, {{"kills", true, true, 0, 10}, 0, {SUCCESS}, true},
        {{"other", false, true, 7, 10}, 3, {}, false},
    };
    hub->gPGSManager().IncrementOrUnlockAchievement("kills", 1, Recorder());
    EXPECT_THAT(results, ElementsAre(FAILED)) << "signed out";

    SignIn();
    for (const Case& one : cases) {
        SCOPED_TRACE(&one - cases);
        results.clear();
        platform.achievements = {one.before};
        hub->gPGSManager().IncrementOrUnlockAchievement("kills", one.steps, Recorder());
        RunFrames();
        const GameServices::Achievement& after = platform.achievements[0];
        EXPECT_EQ(results, one.answers);
        EXPECT_EQ(after.isUnlocked, one.isUnlocked);
        if (!one.isUnlocked && !one.answers.empty()) {
            EXPECT_EQ(after.currentSteps, 7 + one.steps);
        }
    }
}

TEST_F(SigningIn, AScoreIsReportedOnlyForASignedInPlayer) {
    hub->gPGSManager().ReportScoreLeaderboard("campaign", 5, Recorder());
    RunFrames();
    EXPECT_THAT(results, IsEmpty());

    SignIn();
    hub->gPGSManager().ReportScoreLeaderboard("campaign", 4, Recorder());
    RunFrames();
    EXPECT_THAT(results, ElementsAre(SUCCESS));
    EXPECT_EQ(platform.leaderboards["campaign"].at(0).value, 4);
}

TEST_F(SigningIn, TheWaitingBoxAlwaysGivesWay) {
    platform.isReachable = false;
    for (const auto button : {&ZSystem::SignInGoogle, &ZSystem::OpenAchievement}) {
        (*hub.*button)();
        EXPECT_EQ(MessageBoxText(), "NOTICE | Please wait");
        RunFrames();
        EXPECT_THAT(MessageBoxText(), HasSubstr("Signing in failed"));
        AnswerMessageBox("OK");
        EXPECT_EQ(MessageBoxText(), "");
    }

    platform.isReachable = true;
    hub->OpenAchievement();
    RunFrames();
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_THAT(platform.openedViews, ElementsAre("achievements"));

    hub->SignInGoogle();
    RunFrames();
    EXPECT_EQ(MessageBoxText(), "NOTICE | Login Google Play Game successful. | OK");
}

class AutomaticSignIn : public CloudPlayer {
protected:
    AutomaticSignIn() {
        PutCloudCopy();
        hub->SetGameCurState(GAME_STATE_CHECK_SAVEGAME);
        hub->isGameLogoShowing = false;
    }

    static void StartRun() {
        Scenes::Make("Helper")->Add<GPGSHelper>();
        RunSeconds(2);
    }
};

TEST_F(AutomaticSignIn, ComesASecondAfterTheLogo) {
    hub->isGameLogoShowing = true;
    StartRun();
    hub->isGameLogoShowing = false;
    RunSeconds(0.9);
    EXPECT_FALSE(platform.isSignedIn);
    RunSeconds(0.2);
    EXPECT_TRUE(platform.isSignedIn);
}

TEST_F(AutomaticSignIn, OneFailureEndsItForGoodButBeingOfflineDoesNot) {
    hub->SetIsNetworkAvailable(false);
    StartRun();
    hub->SetIsNetworkAvailable(true);
    RunSeconds(2);
    EXPECT_FALSE(platform.isSignedIn);
    EXPECT_FALSE(Preferences::Has("GPGSAutoLogin"));

    platform.isReachable = false;
    StartRun();
    platform.isReachable = true;
    StartRun();
    EXPECT_FALSE(platform.isSignedIn);
    EXPECT_EQ(Preferences::Get("GPGSAutoLogin", 0), 1);
}

TEST_F(AutomaticSignIn, ADeclinedQuestionIsNeverAskedAgain) {
    StartRun();
    EXPECT_THAT(MessageBoxText(), HasSubstr("Rank 12"));
    AnswerMessageBox("NO");
    StartRun();
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_THAT(server.CommandIds(), ElementsAre(AskCommand, AskCommand));
    EXPECT_EQ(profile.level, 3);
}

TEST_F(AutomaticSignIn, TheQuestionWaitsForTheLanguageChooserAndAnyOtherBox) {
    hub->IsOnLanguageChooseState = true;
    StartRun();
    EXPECT_EQ(MessageBoxText(), "");
    ShowOkBox("A new version is out.");
    hub->IsOnLanguageChooseState = false;
    RunSeconds(1);
    AnswerMessageBox("OK");
    RunSeconds(0.5);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Load it?"));
}

TEST_F(AutomaticSignIn, AfterTheTitleMenuTheWorldMapAsksUnlessThePlayerHasSynchronisedMeanwhile) {
    hub->curSceneID = SceneID::Map;
    for (const bool isSynchonized : {true, false}) {
        hub->SetGameCurState(GAME_STATE_LOADING_MAP);
        StartRun();
        EXPECT_EQ(MessageBoxText(), "");
        profile.isSynchonized = isSynchonized;
        hub->SetGameCurState(GAME_STATE_MAP);
        RunSeconds(1);
        EXPECT_EQ(Contains(MessageBoxText(), "Load it?"), !isSynchonized);
        profile.isSynchonized = false;
    }
}

TEST_F(AutomaticSignIn, NothingIsAskedWithoutAWholeAnswerOrForASynchronisedProfile) {
    for (const Fault fault : {Fault::Cut, Fault::Garbage, Fault::Empty, Fault::Refusal, Fault::Error}) {
        server.Spoil(AskCommand, fault);
        StartRun();
        EXPECT_EQ(MessageBoxText(), "") << NameOf(fault);
    }
    profile.isSynchonized = true;
    StartRun();
    EXPECT_EQ(server.CommandIds().size(), 5u);
}

}  // namespace
}  // namespace game
