/*
 * Covers the screen that presents a battle's zombies one by one before the battle starts, and a
 * line of the loading screen. LoadBattleOf writes a battle with a given zombie set, boots and
 * waits until the preview or the prompt to play appears. The tests then tap, drag or call Show and
 * Hide, and read the texts, the arrows and the model. Sets may hold entries that cannot be shown;
 * those are skipped, and a set with nothing left leads straight on.
 */
#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleScripting.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/screens/UILoadingController.hpp"
#include "game/screens/preview/UiZombie3D.hpp"
#include "game/screens/preview/UiZombie3DController.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

// Rows of the regions' zombie table.
const std::string Drifter = "1", WithHat = "2", WithShield = "4";

Ref<UiZombie3DController> Controller() { return GuiManager::instance()->uiZombie3DController; }

/// Loads a battle with this zombie set until the loading screen waits.
void LoadBattleOf(const std::string& zombieSet) {
    PutBattle({.zombieSet = zombieSet});
    BootToMap();
    EnterBattleById(TestBattleId);
    // Two outcomes end the wait, since a set without a zombie to show opens no preview. A failed
    // ASSERT leaves this helper alone, not the test that called it.
    ASSERT_TRUE(RunUntil([] { return Controller()->uiZombie3D || IsOnScreen("TouchToPlay"); }));
    RunFrames(2);
}

Ref<ZombieBase> ShownZombie() { return Controller()->uiZombie3D->goShowZB->Below<ZombieBase>(Which::Active); }

void TapStage() { TapAt(Device::ScreenSize() / 2.f); }

TEST(Preview, TheFirstTapCompletesTheTextAndOneAfterThePromptStartsTheBattle) {
    LoadBattleOf(Drifter);
    const Ref<ZSystem> hub = ZSystem::instance();
    const std::string description = "Slow and stubborn. Aim for the head.";
    EXPECT_EQ(TextOnScreen("UiZombie3D/Name"), "HOMELESS ZOMBIE");
    // The text is still being written out letter by letter at this point, so it differs from the
    // full one. The first tap completes it.
    EXPECT_NE(TextOnScreen("UiZombie3D/Description"), description);
    EXPECT_EQ(Clock::Scale(), 1);

    TapStage();
    EXPECT_EQ(TextOnScreen("UiZombie3D/Description"), description);
    // This tap comes before the prompt and must not start the battle. Nor may waiting 30 s start
    // it, as the checks below show.
    TapStage();
    EXPECT_FALSE(IsOnScreen("TouchToPlay"));
    RunSeconds(30);
    EXPECT_EQ(TextOnScreen("TouchToPlay"), "TOUCH TO CONTINUE");
    EXPECT_FALSE(hub->isGameStarted);
    EXPECT_THAT(LivingZombies(), IsEmpty());

    // Taken before the tap, so the reference can show afterwards that the model is gone once the
    // battle runs.
    const Ref<ZombieBase> model = ShownZombie();
    TapStage();
    EXPECT_TRUE(RunUntil([&] { return hub->isGameStarted; }));
    EXPECT_FALSE(model);
    EXPECT_FALSE(hub->isOpenIntroNewZombie);
}

TEST(Preview, TheArrowsStepThroughTheSetAndADragTurnsTheModel) {
    // The set reads 1|x|2|9999|4| with an entry that is no number, one without a zombie and an
    // empty end. Three zombies remain, which is why the arrows change twice.
    LoadBattleOf(Drifter + "|x|" + WithHat + "|9999|" + WithShield + "|");
    const Ref<UiZombie3D> preview = Controller()->uiZombie3D;
    const auto arrows = [] { return std::pair(IsOnScreen("UiZombie3D/Back"), IsOnScreen("UiZombie3D/Next")); };
    EXPECT_EQ(arrows(), std::pair(false, true));
    RunSeconds(2);
    DrawPicture("PreviewDrifter");

    Tap(preview->goNext);
    EXPECT_EQ(arrows(), std::pair(true, true));
    EXPECT_TRUE(ShownZombie()->zombieEquipment->hasHat);
    EXPECT_EQ(TextOnScreen("UiZombie3D/Name"), "MACHINIST ZOMBIE");
    RunSeconds(0.5);
    DrawPicture("PreviewHat");

    Tap(preview->goNext);
    // The Next arrow is hidden on the last zombie, so the step is called directly to show that it
    // does not run past the end.
    preview->NextZB();
    EXPECT_EQ(arrows(), std::pair(true, false));
    RunSeconds(2);
    EXPECT_EQ(TextOnScreen("UiZombie3D/Name"), "POLICE ZOMBIE");
    EXPECT_EQ(preview->info->Text(), "Its shield leaves the legs open.");
    Drag(preview->Object(), {80, 0});
    // The model starts at 180 degrees, and a drag of 80 to the right turns it by about 40, to 140.
    EXPECT_NEAR(ShownZombie()->Object().LocalEuler().y, 140, 5);
    DrawPicture("PreviewShield");

    // Going away and coming back must show the model at 180 again, without the turn from the drag.
    Tap(preview->goBack);
    Tap(preview->goNext);
    EXPECT_EQ(ShownZombie()->Object().LocalEuler().y, 180);
}

TEST(Preview, AZombieWithoutAModelIsLeftOutAndTheScreenCanShowAgain) {
    LoadBattleOf(Drifter);
    const Ref<UiZombie3D> preview = Controller()->uiZombie3D;
    preview->Hide();
    const PreviewZBInfo unknown{.idZB = 9999};
    // The unknown entry is dropped and one zombie is left, so there is no Next arrow.
    preview->Show(std::vector{unknown, {.idZB = 1}});
    EXPECT_TRUE(ShownZombie());
    EXPECT_FALSE(IsOnScreen("UiZombie3D/Next"));

    preview->Hide();
    // With nothing to show, the preview must start the battle itself, or the player would be stuck
    // on an empty screen.
    preview->Show(std::vector{unknown});
    EXPECT_TRUE(RunUntil([] { return ZSystem::instance()->isGameStarted; }));
}

TEST(Preview, SniperMissionsAndEmptySetsHaveNone) {
    LoadBattleOf(Drifter);
    // The same set did open a preview, so the refusal comes from the mission type alone.
    ZSystem::instance()->missiontype = MissionType::Sniper;
    EXPECT_FALSE(Controller()->CheckPreview());

    StartProgramAgain();
    LoadBattleOf("x|");
    EXPECT_EQ(TextOnScreen("TouchToPlay"), "TOUCH TO PLAY");
    PlayLoadedBattle();
}

TEST(Loading, APlayerIsNeverShownTheNameOfAStep) {
    BootToMap();
    EnterBattleById(101);
    const Ref<Label> line = LoadingManager::instance()->progressPanel->curLoadText;
    // Stops at the first text that appears, so even a step's name that would vanish again before
    // the prompt is caught.
    EXPECT_TRUE(RunUntil([&] { return !line->Text().empty() || IsOnScreen("TouchToPlay"); }));
    EXPECT_EQ(line->Text(), "");
}

}  // namespace
}  // namespace game
