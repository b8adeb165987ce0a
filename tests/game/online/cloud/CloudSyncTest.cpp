#include "engine/core/Clock.hpp"
#include "engine/services/local/LocalOfferWall.hpp"
#include "game/online/cloud/KnownCopy.hpp"
#include "game/services/offerwalls/FyberManager.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"

namespace game {
namespace {

using ::testing::AllOf;

constexpr Fault EveryFault[] = {Fault::Late, Fault::Cut, Fault::Garbage, Fault::Empty, Fault::Refusal, Fault::Error};

class CloudSync : public CloudPlayer {
protected:
    /// As the sync screen's two buttons do.
    void AgreeToSave() {
        const Handler<int> record = Unowned([this](int code) { codes.push_back(code); });
        const auto save = [this, record] { hub->QuickSaveGameOnCloud(DISPLAY_TYPE::ANYWHERE, record); };
        hub->AskUserToSaveDataToCloud(CloseBoxThen(Unowned(save)), {});
        AnswerMessageBox("YES");
    }
    void AgreeToLoad() {
        const auto load = [this] { hub->QuickEnterGameByLoadDataFromCloud(true, Counter()); };
        hub->DetectDataOnCloudAndAskUser(CloseBoxThen(Unowned(load)), {});
        AnswerMessageBox("YES");
    }

    Handler<> Counter() {
        return Unowned([this] { ++calls; });
    }

    std::vector<int> codes;
    int calls = 0;
};

TEST_F(CloudSync, TheQuestionsNameWhatWouldBeLost) {
    hub->DetectDataOnCloudAndAskUser({}, {});
    EXPECT_EQ(MessageBoxText(),
              "NOTICE | Load your saved game from the cloud? | "
              "Your game of [00B500]Rank 3[-] on this device will be replaced. | NO | YES");
    hub->AskUserToSaveDataToCloud({}, {});
    EXPECT_THAT(MessageBoxText(), HasSubstr("Rank 3[-] to the cloud? | Any game saved in the cloud will be replaced."));

    hub->crtLevelOnCloud = 12;
    hub->DetectDataOnCloudAndAskUser({}, {});
    EXPECT_THAT(MessageBoxText(),
                AllOf(HasSubstr("Rank 12[-] in the cloud. Load it?"), HasSubstr("Rank 3[-] on this")));
    hub->AskUserToSaveDataToCloud({}, {});
    EXPECT_THAT(MessageBoxText(), HasSubstr("Rank 12[-] in the cloud will be replaced."));
}

TEST_F(CloudSync, ASaveReportsAfterThePlayerHasSeenItsOutcome) {
    SignIn();
    AgreeToSave();
    ASSERT_TRUE(BoxComesToSay("Game successfully saved."));
    EXPECT_THAT(codes, IsEmpty());
    AnswerMessageBox("OK");
    EXPECT_THAT(codes, ElementsAre(1));
    EXPECT_TRUE(profile.isSynchonized);

    profile.payMoney = 0;
    ASSERT_TRUE(profile.ToThisByBinaryData(server.SaveOf(profile.ggid()).value()));
    EXPECT_EQ(profile.payMoney, 30);
}

TEST_F(CloudSync, ASaveThatEndsLateDoesNotSwitchTheSynchronisationOnAgain) {
    SignIn();
    profile.isSynchonized = true;
    server.Spoil(SaveCommand, Fault::Late);
    hub->client->SaveUserData(Unowned([this](int code) { codes.push_back(code); }));
    profile.isSynchonized = false;
    server.AnswerLate();
    ASSERT_TRUE(RunUntil([this] { return !codes.empty(); }));
    EXPECT_EQ(codes.front(), 1);
    EXPECT_FALSE(profile.isSynchonized);
}

TEST_F(CloudSync, AnotherDevicesSaveIsReplacedOnlyIfThePlayerSaysSo) {
    SignIn();
    hub->SetGameCurState(GameState::GAME_STATE_MAP);
    hub->curSceneID = SceneID::Map;
    profile.isSynchonized = true;
    const auto saveGold = [this](int gold) {
        hub->SetPayMoney(gold);
        hub->SaveChange();
        RunFrames(5);
        profile.payMoney = 0;
        EXPECT_TRUE(profile.ToThisByBinaryData(server.SaveOf("ann").value()));
        return std::exchange(profile.payMoney, gold);
    };
    EXPECT_EQ(saveGold(31), 31);
    // What arrives is this device's own, though the answer is lost.
    server.Spoil(SaveCommand, Fault::Cut);
    EXPECT_EQ(saveGold(32), 32);
    server.Spoil(SaveCommand, Fault::None);
    EXPECT_EQ(saveGold(33), 33);

    PutCloudCopy();
    EXPECT_EQ(saveGold(34), 500);
    EXPECT_FALSE(profile.isSynchonized);
    ASSERT_TRUE(BoxComesToSay("another device"));
    AnswerMessageBox("YES");
    ASSERT_TRUE(RunUntil([this] { return IsSyncScreenShowing(); }));
    EXPECT_EQ(hub->crtGoldOnCloud, 500);
}

TEST_F(CloudSync, TheLastCopyIsKnownAfterAnyNumberOfFailedSaves) {
    SignIn();
    const auto save = [this] {
        ++profile.payMoney;
        hub->client->SaveUserData({});
        RunFrames(2);
    };
    save();
    server.Spoil(SaveCommand, Fault::Refusal);
    for (int failure = 0; failure < 60; ++failure) save();
    EXPECT_EQ(std::ranges::count(Preferences::Get("cloudCopies", ""), '|'), 50);
    EXPECT_TRUE(KnownCopy::Recognise(server.SaveOf("ann").value()));
}

TEST_F(CloudSync, AFailedSaveSaysSoAndLeavesTheProfileUnsynchronised) {
    AgreeToSave();
    ASSERT_TRUE(BoxComesToSay("Please sign in first"));
    AnswerMessageBox("OK");
    EXPECT_THAT(server.CommandIds(), IsEmpty());

    SignIn();
    for (const Fault fault : EveryFault) {
        server.Spoil(SaveCommand, fault);
        AgreeToSave();
        ASSERT_TRUE(BoxComesToSay("could not be saved")) << NameOf(fault);
        AnswerMessageBox("OK");
    }
    EXPECT_EQ(codes, std::vector(7, -3));
    EXPECT_FALSE(profile.isSynchonized);
}

TEST_F(CloudSync, AFailedLoadChangesNothing) {
    PutCloudCopy();
    AgreeToLoad();
    ASSERT_TRUE(BoxComesToSay("Please sign in first"));
    AnswerMessageBox("OK");

    SignIn();
    hub->SaveGameLocal();
    RunFrames();
    const UserData before = profile;
    const std::vector<Preference> stored = Preferences::Saved();
    for (const Fault fault : EveryFault) {
        server.Spoil(LoadCommand, fault);
        AgreeToLoad();
        ASSERT_TRUE(BoxComesToSay("could not be loaded")) << NameOf(fault);
        AnswerMessageBox("OK");
    }
    server.AnswerLate();
    RunSeconds(1);
    EXPECT_EQ(calls, 7);
    EXPECT_TRUE(profile == before);
    EXPECT_TRUE(Preferences::Saved() == stored);
}

TEST_F(CloudSync, GoldOfTheOfferWallsWaitsForTheLoadedGame) {
    PutCloudCopy();
    SignIn();
    hub->SetGameCurState(GameState::GAME_STATE_LOADING_MAP);
    const Ref<FyberManager> secondWall = hub->Object().Add<FyberManager>();
    for (const auto wall : {OfferWall::First, OfferWall::Second}) Services::Get<LocalOfferWall>(wall).balance = 40;
    const auto ask = [&] {
        TapjoyManager::instance()->AskBalance();
        secondWall->MakeManualRequestToVCSToAskPendingRewards();
        RunFrames(5);
    };
    server.Spoil(LoadCommand, Fault::Late);
    secondWall->MakeManualRequestToVCSToAskPendingRewards();
    hub->client->LoadUserData({});
    RunFrames();
    Services::Get<LocalOfferWall>(OfferWall::Second).balance += 7;
    ask();
    EXPECT_EQ(profile.payMoney, 30);

    server.AnswerLate();
    RunFrames(2);
    ask();
    EXPECT_EQ(profile.payMoney, 587);
}

TEST_F(CloudSync, AMissingReplyIsGivenUpInAPausedBattleToo) {
    SignIn();
    Clock::SetScale(0);
    server.Spoil(LoadCommand, Fault::Late);
    AgreeToLoad();
    EXPECT_TRUE(BoxComesToSay("could not be loaded"));
}

TEST_F(CloudSync, ALoadDuringTheTutorialIsOnTheDeviceBeforeThePlayerIsTold) {
    PutCloudCopy();
    SignIn();
    hub->AskSyncDataAtTutorial();
    RunSeconds(0.6);
    AnswerMessageBox("YES");
    ASSERT_TRUE(BoxComesToSay("will now restart"));
    EXPECT_EQ(Preferences::Get("payMoney", ""), "500");
    EXPECT_FALSE(*ZTutorialManager::callLoadGameFromTutorial);
}

TEST_F(CloudSync, AReminderSignsInAndOpensTheSyncScreenWithTheCopysNumbers) {
    PutCloudCopy();
    hub->QuickRemindSyncDataWhenCompleteBattle();
    AnswerMessageBox("Sync");
    ASSERT_TRUE(RunUntil([this] { return IsSyncScreenShowing(); }));
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_THAT((std::array{hub->crtLevelOnCloud, hub->crtGoldOnCloud, hub->crtCashOnCloud}),
                ElementsAre(12, 500, 70'000));

    // Another device may have saved since.
    server.PutSave("ann", profile.ToBinayData());
    hub->QuickRemindUserSyncData();
    ASSERT_TRUE(RunUntil([this] { return hub->crtLevelOnCloud == 3; }));
}

TEST_F(CloudSync, ADamagedAnswerIsNotTakenForAnEmptyCloud) {
    PutCloudCopy();
    SignIn();
    const std::string whole = WireRecord().Int(0, 1).Int(2, 12).Text(9, "500").Encoded();
    server.Answer(AskCommand, whole.substr(0, whole.size() - 1));
    hub->QuickRemindUserSyncData(Counter());
    RunFrames(3);
    EXPECT_EQ(calls, 1);
    hub->QuickRemindUserSyncData();
    EXPECT_TRUE(BoxComesToSay("The server did not answer"));
    EXPECT_FALSE(IsSyncScreenShowing());
}

TEST_F(CloudSync, AFailedSignInIsToldOnceTheBattleIsOver) {
    platform.isReachable = false;
    hub->SetGameCurState(GameState::GAME_STATE_ACTION_PHRASE);
    hub->QuickRemindUserSyncData(Counter());
    RunFrames(2);
    EXPECT_EQ(MessageBoxText(), "");

    hub->isGameEnded = true;
    hub->QuickRemindUserSyncData(Counter());
    RunFrames(2);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Signing in failed"));
    EXPECT_EQ(calls, 0);
}

TEST_F(CloudSync, TheScreenTellsOfItsSaveWhileAChestOpensBelow) {
    SignIn();
    gui->lootBoxOpeningUI()->Object().SetOn(true);
    gui->Open(ScreenId::guiSyncDataController);
    AgreeToSave();
    EXPECT_TRUE(BoxComesToSay("Game successfully saved."));
}

class Reminders : public CloudPlayer {
protected:
    /// Whether a reminder came; it is declined.
    bool Declines(void (ZSystem::*occasion)()) {
        (*hub.*occasion)();
        if (MessageBoxText().empty()) return false;
        AnswerMessageBox("Cancel");
        return true;
    }

    static void LetPass(int seconds) {
        Clock::SetScale(60);
        RunFrames(seconds);
        Clock::SetScale(1);
    }

    static constexpr auto Battle = &ZSystem::QuickRemindSyncDataWhenCompleteBattle;
    static constexpr auto Purchase = &ZSystem::QuickRemindSyncDataWhenShoppingSuccessful;
};

TEST_F(Reminders, ComeAfterEveryFifthBattleUntilThreeWereDeclined) {
    std::vector<int> reminded;
    for (int battle = 1; battle <= 16; ++battle) {
        if (!Declines(Battle)) continue;
        reminded.push_back(battle);
        LetPass(301);
    }
    EXPECT_THAT(reminded, ElementsAre(1, 6, 11));
    EXPECT_EQ(Preferences::Get("completeBattleCounter", 0), 11);
    EXPECT_TRUE(Declines(Purchase));
}

TEST_F(Reminders, ShareOneBlockAndEndOnceTheProfileIsSynchronised) {
    EXPECT_TRUE(Declines(Purchase));
    LetPass(299);
    EXPECT_FALSE(Declines(Purchase));
    EXPECT_FALSE(Declines(Battle));
    EXPECT_FALSE(Preferences::Has("completeBattleCounter"));

    LetPass(2);
    profile.isSynchonized = true;
    EXPECT_FALSE(Declines(Purchase));
    profile.isSynchonized = false;
    EXPECT_TRUE(Declines(Purchase));
    EXPECT_EQ(Preferences::Get("syncShopCancelCounter", 0), 2);
}

}  // namespace
}  // namespace game
