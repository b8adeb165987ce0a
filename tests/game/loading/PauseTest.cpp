/*
 * Checks what happens to the save and to time when the player quits, restarts, pauses or leaves
 * the window. The quit tests change the money, end the program in one particular way and read the
 * amount after the next start. The pause tests bring a battle to its prompt or into play, send the
 * app through pause and focus changes, and compare the game state and the clock's scale.
 */
#include "engine/app/App.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/loading/Battles.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Content.hpp"

namespace game {
namespace {

using enum GameState;

// Saves nothing itself, so the amount is what was stored before the program ended. A new game has
// 2500, so 2577 means that the added 77 were kept.
int CashAtTheNextStart() {
    StartProgramAgain();
    return BootToTitleMenu()->gameMoney();
}

TEST(Quit, TheBackKeyAsksFirstAndTheGameIsSaved) {
    BootToMap()->AddGameMoney(77);
    PressKey(Key::Back);
    AnswerMessageBox("STAY");
    EXPECT_FALSE(Device::WantsToQuit());
    PressKey(Key::Back);
    AnswerMessageBox("EXIT");
    EXPECT_TRUE(Device::WantsToQuit());
    EXPECT_THAT(Scenes::Roots(), IsEmpty());
    EXPECT_EQ(CashAtTheNextStart(), 2577);
    // The start just made by CashAtTheNextStart counts as the second session.
    EXPECT_EQ(ZSystem::instance()->playingSession, 2);
    EXPECT_FALSE(ZSystem::instance()->IsNewRegisterUser);
}

TEST(Quit, TheBackKeyBelongsToAnOpenScreen) {
    const Ref<ZSystem> hub = BootToMap();
    ControlShop::ShowShop();
    RunFrames(2);
    PressKey(Key::Back);
    EXPECT_EQ(MessageBoxText(), "");

    const Ref<SceneObject> backButton = Scenes::Make("Back");
    // An object in this list takes the back key for itself. Once destroyed it no longer does,
    // though the test leaves its entry in the list.
    hub->listBtnBack.push_back(backButton);
    PressKey(Key::Back);
    EXPECT_EQ(MessageBoxText(), "");
    backButton->DestroyNow();
    PressKey(Key::Back);
    EXPECT_THAT(MessageBoxText(), HasSubstr("STAY"));
}

TEST(Quit, ClosingTheWindowSaves) {
    BootToMap()->AddGameMoney(77);
    App::Close();
    EXPECT_EQ(CashAtTheNextStart(), 2577);
}

TEST(Quit, BeingKilledInTheBackgroundLosesNothing) {
    BootToMap()->AddGameMoney(77);
    // The app neither resumes nor closes after this, so going into the background has to save by
    // itself.
    App::Pause(true);
    EXPECT_EQ(CashAtTheNextStart(), 2577);
}

TEST(Quit, NothingIsSavedInTheFirstTutorialOrAfterTheAccountWasDeleted) {
    Ref<ZSystem> hub = BootToMap();
    hub->AddGameMoney(77);
    // These two values put the player in the first tutorial, where closing must not write the 77.
    hub->isShowFirstPlay = true;
    hub->userData->tutorialStep = 0;
    App::Close();
    EXPECT_EQ(CashAtTheNextStart(), 2500);

    hub = ZSystem::instance();
    hub->AddGameMoney(77);
    // After this call, even the save that normally comes with closing must not happen.
    hub->ApplicationQuitWithoutSaveData(0);
    App::Close();
    EXPECT_EQ(CashAtTheNextStart(), 2500);
}

TEST(Restart, BuildsEverythingAnewFromTheSave) {
    const Ref<ZSystem> oldHub = BootToMap();
    const std::size_t rootCount = Scenes::Roots().size();
    oldHub->AddGameMoney(77);
    oldHub->SaveGame();
    // The bundle is handed to the old hub, and the handle kept here turns false when the bundle is
    // gone. That shows the restart releases it along with the hub.
    const Ref<Bundle> configuration = oldHub->binaryController = OpenBundle({{"Note.txt", "nothing"}});
    oldHub->RestartGame(0.5f);
    ASSERT_TRUE(RunUntil([&] { return !oldHub; }));
    EXPECT_FALSE(configuration);

    RunUntilSettledIn(GAME_STATE_CHECK_SAVEGAME);
    Tap(Scenes::Find("Menu/Play"));
    RunUntilSettledIn(GAME_STATE_MAP);
    EXPECT_EQ(ZSystem::instance()->gameMoney(), 2577);
    // The same number of roots as before means that nothing was left behind or built twice.
    EXPECT_EQ(Scenes::Roots().size(), rootCount);
}

TEST(Pause, ARunningBattleOpensItsMenuAndWaitsThere) {
    const Ref<ZSystem> hub = BootToMap();
    LoadEndlessBattle(hub);
    TouchToPlay();
    // An unusual speed, so that leaving the menu proves the earlier scale is brought back and not
    // simply 1.
    Clock::SetScale(0.25f);
    App::Pause(true);
    App::Pause(false);
    RunFrames(2);
    EXPECT_EQ(hub->gameCurState(), GAME_STATE_IGM);
    EXPECT_EQ(Clock::Scale(), 0);

    hub->SwitchState(GAME_STATE_ACTION_PHRASE);
    RunFrames();
    EXPECT_EQ(Clock::Scale(), 0.25f);

    // While the game asks about a revival, a pause must not open the menu over the question.
    hub->isGameAskRevive = true;
    App::Pause(true);
    App::Pause(false);
    EXPECT_EQ(hub->gameCurState(), GAME_STATE_ACTION_PHRASE);
    EXPECT_EQ(Clock::Scale(), 0.25f);
}

TEST(Pause, ABattleWhoseWindowLosesTheFocusWaitsInItsMenu) {
    const Ref<ZSystem> hub = BootToMap();
    LoadEndlessBattle(hub);
    App::Focus(false);
    EXPECT_NE(hub->gameCurState(), GAME_STATE_IGM) << "it has not begun";
    TouchToPlay();

    App::Focus(false);
    EXPECT_EQ(hub->gameCurState(), GAME_STATE_IGM);
    EXPECT_EQ(Clock::Scale(), 0);
    // Time is already stopped when this second interruption comes. Its 0 must not replace the 1
    // that returns when the player leaves the menu.
    App::Pause(true);  // the window is minimised
    App::Pause(false);
    App::Focus(true);
    RunFrames(2);
    EXPECT_EQ(Clock::Scale(), 0);
    hub->SwitchState(GAME_STATE_ACTION_PHRASE);
    RunFrames();
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST(Pause, TimeThatStoodStillStaysStoppedAfterTheBackground) {
    LoadEndlessBattle(BootToMap());
    App::Pause(true);
    App::Pause(false);
    // The battle was waiting at its prompt with scale 0, so coming back must restore 0 and leave
    // the start to the touch.
    EXPECT_EQ(Clock::Scale(), 0);
    TouchToPlay();
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST(Pause, TimeInTheBackgroundIsNoPlayTime) {
    const Ref<ZSystem> hub = BootToMap();
    // 115 seconds count as 2 minutes, and the 40 after them bring it to 3. The 3600 spent in the
    // background would add 60 more if they were counted.
    Clock::Skip(115);
    RunFrames();
    EXPECT_EQ(hub->playingTimeInMin, 2);
    Clock::Skip(40);
    RunFrames();
    App::Pause(true);
    Clock::Skip(3600);
    App::Pause(false);
    RunFrames(2);
    EXPECT_EQ(hub->playingTimeInMin, 3);
    EXPECT_EQ(Preferences::Get("playingTimeInMin", ""), "3");
}

}  // namespace
}  // namespace game
