/*
 * Drives the pause menu and the replay panel by key presses and button taps, and checks what
 * leaving or restarting a battle does to ammunition, money, game state and clock. The Pause tests
 * enter a battle through the Armed fixture, open the menu with the Back key and tap EXIT, which in
 * most cases raises a question they answer. Afterwards they read the hub and the battle. Where a
 * test goes on into another battle, it has to take its references to battle, player and gun again
 * if it still needs them.
 */
#include "engine/core/Clock.hpp"
#include "game/battle/scene/GrenadesController.hpp"
#include "game/screens/UIReplay.hpp"
#include "game/screens/UIReplayControl.hpp"
#include "game/screens/options/OptionController.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "tests/game/battle/player/Armed.hpp"
#include "tests/game/loading/Battles.hpp"
#include "tests/game/support/Shell.hpp"

namespace game {
namespace {

using enum GameState;

class Pause : public Armed {
protected:
    static Ref<SceneObject> Menu() { return GuiManager::instance()->optionControllerController->guiObject; }

    // Stops before the question is answered, so a test can change the battle first or check that
    // no question came. The two frames let the menu open before its button is tapped.
    static void PauseAndPressExit() {
        PressKey(Key::Back);
        RunFrames(2);
        TapButton(Menu(), "EXIT");
    }

    static void Leave() {
        PauseAndPressExit();
        AnswerMessageBox("YES");
    }
};

TEST_F(Pause, LeavingSavesTheClipsBulletsOnceAndNothingCanStillWin) {
    Enter({Gun::Rifle});
    // The stock is read while the clip is already loaded, so leaving has to add the clip to it: a
    // stock of 90 and a clip of 30 would give 120.
    const int stock = hub->userData->ammoInventory[Gun::Rifle];
    const int clip = gun->curBullet();
    const int cash = hub->gameMoney();
    ASSERT_GT(clip, 0);
    // A scale other than 1 at the start makes the later check show that leaving resets the clock.
    Clock::SetScale(0.05f);

    Leave();
    // A win that arrives after the player has left must change neither the CANCEL status nor the
    // money.
    battle->Win();
    EXPECT_EQ(hub->previousBattleStatus, PreviousBattleStatus::CANCEL);
    // Reads the flag and clears it in one step, so the map is then entered with it off.
    EXPECT_TRUE(std::exchange(GuiManager::instance()->autoShowQ, false));
    RunUntilSettledIn(GAME_STATE_MAP);
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_EQ(hub->userData->ammoInventory[Gun::Rifle], stock + clip);
    EXPECT_EQ(hub->gameMoney(), cash);

    // The program is killed right after the player has left the next battle, whose first clip was free too.
    battle = EnterBattle(TestBattleId);
    // Gives anything left over from the battle before a second in which it could wrongly end this
    // one.
    RunSeconds(1);
    EXPECT_FALSE(battle->IsOver() || hub->isGameEnded);
    Leave();
    StartProgramAgain();
    // The test calls no save itself, so the second clip is found after the restart only if leaving
    // stored it.
    EXPECT_EQ(BootToMap()->userData->ammoInventory[Gun::Rifle], stock + 2 * clip);
}

TEST_F(Pause, NeitherAGrenadeInTheHandNorOneInTheAirReachesTheNextBattle) {
    Enter({Gun::Rifle});
    hub->SetGrenadesCount(2);
    player->ThrowGrenades(nullptr);
    // After 0.3 s the grenade is still in the hand, so leaving now must not cost one and the count
    // stays at 2.
    RunSeconds(0.3f);
    Leave();
    RunUntilSettledIn(GAME_STATE_MAP);
    EXPECT_EQ(hub->grenadesCount(), 2);

    EnterBattle(TestBattleId);
    // The second battle has a player and a gun of its own, and the fixture's references still
    // point to the first ones.
    player = hub->player;
    gun = player->gun;
    AwaitIdle();
    player->ThrowGrenades(nullptr);
    // The count falling from 2 to 1 marks the moment of release, so this time the player leaves
    // with the grenade in the air.
    ASSERT_TRUE(RunUntil([this] { return hub->grenadesCount() == 1; }));
    Leave();
    RunUntilSettledIn(GAME_STATE_MAP);
    EnterBattle(TestBattleId);
    EXPECT_FALSE(Scenes::First<GrenadesController>());
}

TEST_F(Pause, ABattleThatIsWonAlreadyGoesOnToItsResult) {
    Enter({Gun::Rifle});
    PauseAndPressExit();
    // The win comes while the question is still open. YES must then lead to the result and not
    // count as a defeat.
    hub->SetIsWin(true);
    AnswerMessageBox("YES");
    RunFrames(2);
    EXPECT_EQ(hub->gameCurState(), GAME_STATE_ACTION_PHRASE);
    EXPECT_FALSE(battle->showlosegame);
}

TEST_F(Pause, ABattleWhoseBossIsDeadGoesOnToItsWin) {
    Enter({Gun::Rifle}, TestBattle{});
    hub->boss = AwaitZombie();
    Kill(hub->boss);
    // Pins down the moment under test: the boss is dead, but the win is not yet recorded. EXIT
    // must then go on to the win without asking.
    ASSERT_FALSE(hub->IsWin());
    PauseAndPressExit();
    RunFrames(2);
    EXPECT_FALSE(IsOnScreen("220ZMessageBox"));
    EXPECT_EQ(hub->gameCurState(), GAME_STATE_ACTION_PHRASE);
    EXPECT_FALSE(battle->showlosegame);
}

TEST_F(Pause, TheFirstTutorialCannotBeLeft) {
    Enter({Gun::Rifle});
    // The menu is opened first and the tutorial flag set afterwards, so it is the tap on EXIT that
    // meets the flag.
    PressKey(Key::Back);
    RunFrames(2);
    *ZTutorialManager::isTutorialPlay = true;
    TapButton(Menu(), "EXIT");
    EXPECT_THAT(MessageBoxText(), HasSubstr("complete the tutorial first"));
    EXPECT_EQ(hub->gameCurState(), GAME_STATE_IGM);
}

TEST_F(Pause, LeavingACrossbowTrialKeepsNoneOfItsArrows) {
    Enter({Gun::Rifle});
    hub->missiontype = MissionType::CrossbowEventTrialZombie;
    hub->InventoryUpdate(Gun::Crossbow, 0);
    hub->userData->ammoInventory[Gun::Crossbow] = 7;
    TakeUp(Gun::Crossbow);
    Leave();
    // Seven stays seven, whereas leaving an ordinary battle adds the loaded clip to the stock.
    EXPECT_EQ(hub->userData->ammoInventory[Gun::Crossbow], 7);
    EXPECT_TRUE(GuiManager::instance()->autoShowMonkeyEvent);
}

TEST_F(Pause, AnEndlessRunEndsOnItsResultWithTimeRunning) {
    PutContent({{"Config/Map/ConfigMissionEndless.txt", BlocksOfOneWalker(5)}});
    PutBattleScene("Railroad");
    hub = BootToMap();
    hub->missiontype = MissionType::Endless;
    hub->SwitchState(GAME_STATE_LOADING_SENCE);
    battle = PlayLoadedBattle();
    // Held across the exit, so the test can check that leaving slows the zombie that is still
    // there.
    const Ref<ZombieBase> zombie = AwaitZombie();

    PauseAndPressExit();
    EXPECT_THAT(MessageBoxText(), HasSubstr("End this run"));
    AnswerMessageBox("YES");
    RunFrames(2);
    EXPECT_EQ(hub->gameCurState(), GAME_STATE_ACTION_PHRASE);
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_FALSE(Menu()->IsActive());
    EXPECT_TRUE(IsOnScreen("UIResult"));
    EXPECT_TRUE(zombie->beingSlow);
    EXPECT_EQ(hub->previousBattleStatus, PreviousBattleStatus::CANCEL);
}

TEST(ReplayPanel, StartsTheBattleFromItsFirstWave) {
    // The default wave brings one zombie and the second two, three in all. One dies before the
    // replay, so a count that was not reset would end above 3.
    const Ref<Gameplay> battle = BootToBattle({.waves = {{}, {.wave = 2, .number = 2}}});
    FightUntil([&] { return battle->currWaveBattle == 1; }, KillAllZombies);
    AwaitZombie();
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Open(ScreenId::uiReplayControl);
    RunFrames(2);
    TapButton(&gui->Object(), "OK");

    EXPECT_FALSE(IsOnScreen("UIReplay"));
    AwaitZombie();
    EXPECT_EQ(battle->currWaveBattle, 0);
    FightUntil([&] { return battle->IsOver(); }, KillAllZombies);
    EXPECT_EQ(battle->currentZombieDestroyed, 3);
}

TEST_F(Pause, AReplayAfterAWinHasItsFirstZombiesItsWalkAndAGunThatFires) {
    Enter({Gun::Rifle}, {.waves = {{.isImmediate = true}, {.wave = 2}, {.wave = 3}}, .moves = 1});
    // Winning sets isEndBattle on the gun. The replay has to undo that, or GunCanFire would stay
    // false.
    FightUntil([&] { return gun->isEndBattle; }, KillAllZombies);
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Open(ScreenId::uiReplayControl);
    RunFrames(2);
    TapButton(gui->uiReplayControl->guiReplay->Object(), "OK");

    AwaitIdle();
    EXPECT_TRUE(gun->GunCanFire());
    FightUntil([&] { return battle->IsOver(); }, KillAllZombies);
    EXPECT_EQ(battle->currentZombieDestroyed, 3);
}

}  // namespace
}  // namespace game
