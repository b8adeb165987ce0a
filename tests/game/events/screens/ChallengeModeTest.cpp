// The challenge mode, which is switched off: its pages are opened directly. Pictures are written to build/pictures.

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/events/screens/GuiChallengeEventController.hpp"
#include "game/events/screens/GuiChallengePopupEvent.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "standins/servers/Cdn.hpp"
#include "tests/game/map/region/OnRegionMap.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/PublishedBundles.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

// Fixture that opens the challenge page on a booted region map. SetUp leaves the page without a
// mission, which is the state the first test reads; tests that need the skins to choose from call
// ShowSkins afterwards.
class ChallengeMode : public OnRegionMap {
protected:
    static constexpr int Pistol = 2;

    void SetUp() override {
        // The files go onto the server before Boot, so that they can already be found when the
        // game first asks for them. The three guns' bundles are what ShowSkins later waits for.
        for (const char* file : {"BM.data", "M1911_1.qmobj", "MP5_1.qmobj", "M3S90_1.qmobj"})
            server.PutFile(BundlePath(file), cdn.File(file, {}).value());
        Boot();
        gui()->Open(ScreenId::guiChallengeEventController);
        screen = gui()->guiChallengeEventController->guiChallengeEvent;
    }
    // Gives the hub a mission before the skin page is built, then waits for the bundle of the last
    // of the three guns and lets five more frames pass, so that pictures and presses meet a
    // finished page.
    void ShowSkins() {
        hub->CreateMissingChallengeMission();
        screen->Init_Screen_Skin();
        EXPECT_TRUE(RunUntil([] { return ZSystem::IsSkinInCache("M3S90_1"); }));
        RunFrames(5);
    }
    // Reads the same counter that the tests fill with SetPart(1, n).
    int Pieces() { return profile().gunSkinData["M1911"].GetPart(1); }
    static Ref<GuiManager> gui() { return GuiManager::instance(); }

    standins::Cdn cdn;
    TestServer server;
    Ref<GuiChallengeEvent> screen;
};

// ShowSkins is left out on purpose: the page then tells the rank it opens at and has no Accept
// button. Going back must also clear the hub's sub map state.
TEST_F(ChallengeMode, OnlyTellsHowItOpensWhileItIsSwitchedOff) {
    RunFrames(5);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_CHALLENGE);
    EXPECT_EQ(Text("Unlock/Rank"), "Opens at rank 5");
    EXPECT_FALSE(IsOnScreen("GuiChallengeEvent/Accept"));
    DrawPicture("ChallengeUnlock");
    Press("GuiChallengeEvent/Back");
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
}

TEST_F(ChallengeMode, AWonBattleGivesPiecesAndTheGunItsSkinBack) {
    // The skin is worn beforehand, so that its removal for the battle and its return after the win
    // can both be seen in CurrentIndex.
    profile().gunSkinData["M1911"].CurrentIndex = 1;
    profile().gunSkinData["M1911"].SetPart(1, 4);
    ShowSkins();
    DrawPicture("ChallengeSkins");
    Press("GuiChallengeEvent/Accept");
    RunFrames(5);
    DrawPicture("ChallengeDifficulty");

    // One star is too few for the hard level. The refused fight must leave the skin on, so the
    // check of CurrentIndex follows the closed message.
    hub->InventoryUpdate(Pistol, 1);
    Press("Levels/Hard");
    EXPECT_EQ(Text("Reward/Pieces"), "3 x");
    Press("GuiChallengeEvent/Fight");
    EXPECT_THAT(MessageBoxText(), HasSubstr("too few stars"));
    AnswerMessageBox("CANCEL");
    EXPECT_EQ(profile().gunSkinData["M1911"].CurrentIndex, 1);

    // With four stars the same button starts the battle, with no need to choose the level again.
    hub->InventoryUpdate(Pistol, 4);
    Press("GuiChallengeEvent/Fight");
    const Ref<Gameplay> battle = PlayLoadedBattle();
    EXPECT_EQ(hub->missiontype, MissionType::Challenge);
    // The skin is off while the battle runs. Without this check the 1 expected after the win could
    // simply be the old value.
    EXPECT_EQ(profile().gunSkinData["M1911"].CurrentIndex, 0);
    EXPECT_EQ(hub->playedChallengeModeCounterPerday, 1);
    // The wait ends on a loss too, so the line after it has to tell which of the two happened.
    FightUntil([&] { return battle->IsOver() || hub->IsWin(); }, KillAllZombies);
    EXPECT_TRUE(hub->IsWin());

    // The 4 pieces from the start and the 3 promised for the hard level make 7, which the result
    // page later shows as "7/10".
    EXPECT_TRUE(RunUntil([&] { return Pieces() == 7; }, 3600));
    EXPECT_EQ(profile().gunSkinData["M1911"].CurrentIndex, 1);
    ASSERT_TRUE(RunUntil([] { return IsOnScreen("Continue/Prompt"); }, 3600));
    Press("Main/Continue");
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    // The result waits until the player leaves the quests.
    ASSERT_TRUE(RunUntil([] { return CanPress("RegionMap/Corner/Back"); }));
    Press("RegionMap/Corner/Back");
    ASSERT_TRUE(RunUntil([] { return CanPress("WorldMap/Quest"); }));
    Press("WorldMap/Quest");
    ASSERT_TRUE(RunUntil([] { return CanPress("0GuiQuest/TopBar/Back"); }));
    Press("0GuiQuest/TopBar/Back");
    RunFrames(10);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_CHALLENGE);
    EXPECT_TRUE(IsOnScreen("Result/Notice"));
    EXPECT_EQ(Text("Result/Amount"), "7/10");
    DrawPicture("ChallengeResult");

    // Ten pieces complete the skin. Setting the count and showing the page again reaches the
    // congratulation without a second battle.
    profile().gunSkinData["M1911"].SetPart(1, 10);
    gui()->guiChallengeEventController->guiChallengeEvent->Show();
    RunFrames(10);
    EXPECT_EQ(Upper(Text("Result/txtTitle")), "CONGRATULATION!");
    DrawPicture("ChallengeComplete");
    Press("Result/OpenSkin");
    RunFrames(5);
    EXPECT_TRUE(ControlShop::instance()->IsActive());
    // Opening the skin from the result leaves no current skin record behind.
    EXPECT_FALSE(*ZSystem::currentSkinRecord);
}

TEST_F(ChallengeMode, ALostBattleIsToldOnce) {
    ShowSkins();
    *ZSystem::currentSkinRecord = ConfigManager::instance()->configItemSkin()->GetSkinRecord("M1911", 1);
    // No battle is fought here: a current skin record together with a win flag that is off is
    // enough for Show to report a loss.
    hub->SetIsWin(false);
    screen->Show();
    EXPECT_THAT(MessageBoxText(), HasSubstr("won this round"));
    AnswerMessageBox("CANCEL");
    // The first Show used up the result, so showing the page again must bring no message.
    screen->Show();
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(ChallengeMode, ACompleteSkinOpensTheGunsOfTheNextLevelAndTakesNoMoreChallenges) {
    // Moves the MP5 to level 2, so that completing the level 1 gun has a next level to open.
    for (const Row<ItemConfig> gun : *ConfigManager::instance()->configItem())
        if (gun->picName == "MP5") gun->levelUnlock = 2;
    EXPECT_EQ(screen->GetCurUnlockGunLevel(), 1);
    ShowSkins();
    profile().gunSkinData["M1911"].SetPart(1, 10);
    EXPECT_EQ(screen->GetCurUnlockGunLevel(), 2);
    // The first gun is complete, so the redrawn page offers no Accept for it, while the gun at
    // index 1 can still be accepted.
    screen->Update_Screen_Skin();
    EXPECT_FALSE(CanPress("GuiChallengeEvent/Accept"));
    screen->SetIndex(1);
    EXPECT_TRUE(CanPress("GuiChallengeEvent/Accept"));

    // The pieces are unchanged since the answer 2, so the jump to 10 comes from the profile's
    // version alone.
    profile().newUserVersion = 4;
    EXPECT_EQ(screen->GetCurUnlockGunLevel(), 10);
}

}  // namespace
}  // namespace game
