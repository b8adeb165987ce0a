/*
 * Kills the player in a small battle and checks what the defeat, the revive dialog and the purse
 * do afterwards. Each test boots its own battle, sets the gold where the price matters, and drives
 * the dialog by direct calls. Time then runs on to show whether the battle continues, the result
 * is paid or the countdown ends.
 */
#include "engine/input/Input.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/ReviveUIController.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

/// Kills the player, and gives the dialog that this brings up.
Ref<ReviveUI> Die() {
    // The damage is far above what a player survives, so a single hit is enough.
    Player().BeHit(1'000'000, ZombieModel::Homeless, nullptr, nullptr);
    return GuiManager::instance()->reviveUIController->reviveUI;
}

Ref<Gameplay> BootToThreeWalkers() {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 3, .mostAtOnce = 1}}});
    AwaitZombie();
    RunSeconds(0.5);
    return battle;
}

TEST(Revive, EveryDeathLosesAtOnceAlsoAfterAFreeRevive) {
    const Ref<Gameplay> battle = BootToThreeWalkers();
    const Ref<ZSystem> hub = ZSystem::instance();
    // Read before the death, so that the comparison below shows that the free revive took nothing.
    const int gold = hub->payMoney();
    const Ref<ReviveUI> dialog = Die();
    EXPECT_TRUE(battle->showlosegame);
    EXPECT_EQ(hub->previousBattleStatus, PreviousBattleStatus::LOSE);
    EXPECT_FALSE(dialog->Object().IsActive());

    dialog->ReSpawn(false, true);
    EXPECT_FALSE(battle->IsOver());
    EXPECT_EQ(hub->payMoney(), gold);
    EXPECT_EQ(battle->remainReviveTimeEndless, 0);
    EXPECT_EQ(*TrackingManager::timesOfRevive, 0);

    RunSeconds(3);
    EXPECT_TRUE(Input::IsMouseCaptured());
    EXPECT_FALSE(hub->player->gun->isEndBattle);
    Die();
    EXPECT_TRUE(battle->showlosegame);

    // Once the result has been paid, a revive is neither given nor charged.
    RunSeconds(6);
    // Ten gold is the exact price of a revive, so the refusal here can't come from a lack of
    // money.
    hub->SetPayMoney(10);
    dialog->OkClick();
    EXPECT_TRUE(hub->player->isDead());
    EXPECT_EQ(hub->payMoney(), 10);
}

TEST(Revive, TenGoldBuyTheRestOfTheBattle) {
    const Ref<Gameplay> battle = BootToThreeWalkers();
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->SetPayMoney(10);
    Die()->ReSpawn(false, false);
    EXPECT_EQ(hub->payMoney(), 0);
    EXPECT_EQ(*TrackingManager::timesOfRevive, 1);
    // The win can only come if the paid revive took back the defeat that the death had shown.
    FightUntil([&] { return battle->IsOver(); }, KillAllZombies);
    EXPECT_TRUE(battle->showwingame);
}

TEST(Revive, NineGoldBuyNothingAndTheCountdownGoesOn) {
    const Ref<Gameplay> battle = BootToThreeWalkers();
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->SetPayMoney(9);
    const Ref<ReviveUI> dialog = Die();
    // A death leaves the dialog inactive, as the first test checks, so it is switched on by hand
    // to let its countdown run.
    dialog->Object().SetOn(true);
    dialog->OkClick();
    EXPECT_EQ(hub->payMoney(), 9);
    EXPECT_TRUE(hub->player->isDead());
    EXPECT_EQ(battle->remainReviveTimeEndless, 0);
    RunFrames();
    EXPECT_THAT(MessageBoxText(), HasSubstr("You cannot afford this."));

    AnswerMessageBox("OK");
    EXPECT_TRUE(*ReviveUI::isNeedPauseZB);
    RunSeconds(2);
    DrawPicture("Revive");
    RunSeconds(3);
    EXPECT_NEAR(dialog->timeBack->Width(), 440, 5);
    // 2 + 3 seconds have run since the box was answered; these 5.1 bring the sum to 10.1, by which
    // time the dialog has closed itself.
    RunSeconds(5.1);
    EXPECT_FALSE(dialog->Object().IsActive());
}

}  // namespace
}  // namespace game
