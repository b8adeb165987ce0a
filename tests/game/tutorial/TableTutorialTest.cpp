/*
 * Runs the tutorial that counts through the rows of one table, with its overlays, hints and
 * rewards, in a booted game. Progress lives in the profile's step counters and in shared flags of
 * ZTutorialManager, which the tests set by hand before they act. A node is given its row, ShowMe
 * puts an overlay around its control, clicks, drags or presses are counted, and UpdateByTutorial
 * ends the node and moves its counter on. Apart from the first test, which keeps the shipped
 * table, the fixtures put in a table of thirty rows before they boot.
 */
#include "engine/app/App.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/TutorialAssist.hpp"
#include "game/tutorial/TutorialAssistCanShow.hpp"
#include "game/tutorial/TutorialNode2.hpp"
#include "game/tutorial/TutorialNodeOB.hpp"
#include "game/tutorial/TutorialNodeSniper.hpp"
#include "game/tutorial/TutorialStepCanShow.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

// A finished tutorial is stored as the step after the last row, so 31 for thirty rows.
constexpr int LastStep = 30, EndOfTable = 31;

// Writes the table as text, with steps from 1 and a description that is empty but for one row. The
// default of 0 matches no step, so then no row ends the first phase.
std::string ThirtySteps(int lastOfPhaseOne = 0) {
    std::string sketch = "step\tdes";
    for (int step = 1; step <= LastStep; ++step)
        sketch += "\n" + ToText(step) + "\t" + (step == lastOfPhaseOne ? "EndPhaseONE" : "");
    return sketch;
}

// A new profile already stands at the end of the table. The money shows that this lets it be
// saved: 77 are added, the program restarts, and 2577 are there.
TEST(FirstGame, CountsAsOverFromTheStartSoANewPlayerIsSaved) {
    Ref<ZSystem> hub = BootToTitleMenu();
    EXPECT_EQ(hub->userData->tutorialStep, ConfigManager::instance()->configTutorial()->GetEndTuto());
    hub->isShowFirstPlay = true;
    hub->AddGameMoney(77);
    App::Close();
    StartProgramAgain();
    // The hub is fetched again, since the restart has made a new one.
    hub = BootToTitleMenu();
    EXPECT_EQ(hub->gameMoney(), 2577);

    // Skipping must leave a step set by hand as it is and not write the end of the table over it.
    hub->userData->tutorialStep = 40;
    GuiManager::instance()->zTutorialManager->SkipTutorial();
    EXPECT_EQ(hub->userData->tutorialStep, 40);
}

// Boots to the map on a table of thirty rows. A derived fixture can name the row that closes the
// first phase.
class TableTutorials : public ::testing::Test {
protected:
    explicit TableTutorials(int lastOfPhaseOne = 0) {
        // Has to come before the boot, so that the game starts with this table. That is why the
        // hub is assigned here and not in an initialiser.
        PutTable<ConfigTutorial>("Config/Tutorial/ConfigTutorial", ThirtySteps(lastOfPhaseOne));
        hub = BootToMap();
    }
    UserData& profile() { return *hub->userData; }

    Ref<ZSystem> hub;
};

class PhasedTutorials : public TableTutorials {
protected:
    PhasedTutorials() : TableTutorials(12) {}
};

// Going from 11 to 12 is an ordinary step. Row 12 bears the mark, so the next advance jumps from
// 12 to 31 instead of 13 and the first game is over.
TEST_F(PhasedTutorials, TheFirstGameEndsWithItsFirstPhase) {
    *ZTutorialManager::isTutorialPlay = true;
    profile().tutorialStep = 11;
    ZTutorialManager::Advance();
    EXPECT_EQ(profile().tutorialStep, 12);
    EXPECT_TRUE(*ZTutorialManager::isTutorialPlay);
    ZTutorialManager::Advance();
    EXPECT_EQ(profile().tutorialStep, EndOfTable);
    EXPECT_FALSE(*ZTutorialManager::isTutorialPlay);
}

// Both components sit on one control, so each tap reaches both. At step 26 the talks 7 and 25 are
// let in and 33 is not; at step 27 it is 7 and 33 but not 25. Talk 7 is therefore listed twice,
// while hint 27 appears once despite three taps at its step.
TEST_F(TableTutorials, TapsAllowTheTalksAndHintsOfTheirStep) {
    const Ref<SceneObject> control = Scenes::Make("Control");
    const Ref<TutorialStepCanShow> talk = control->Add<TutorialStepCanShow>();
    const Ref<TutorialAssistCanShow> hint = control->Add<TutorialAssistCanShow>();
    hint->id = 27;
    for (const int step : {26, 27}) {
        profile().tutorialStep = step;
        for (const int id : {7, 25, 33}) {
            talk->idControlNPCNext = id;
            Tell(control, "OnClick");
        }
    }
    EXPECT_THAT(*ZTutorialManager::stepNPCCanShow, ElementsAre(7, 25, 7, 33));
    EXPECT_THAT(*ZTutorialManager::tutoAssistCanShow, ElementsAre(27));
}

// The offer holds at level 3 exactly, not from 3 upwards, and not while the track is already
// running.
TEST_F(TableTutorials, FriendsAreInvitedAtRankThreeUntilTheTrackIsCompleted) {
    const auto isOffered = [&](int level) {
        profile().level = level;
        return ZTutorialManager::IsActiveTutorial2();
    };
    hub->SetIsNetworkAvailable(true);
    EXPECT_FALSE(isOffered(2));
    EXPECT_TRUE(isOffered(3));
    EXPECT_FALSE(isOffered(4));
    *ZTutorialManager::isActiveTutorial2 = *ZTutorialManager::isTutorialPlay2 = true;
    EXPECT_FALSE(isOffered(3));

    const Ref<ZTutorialManager> manager = GuiManager::instance()->zTutorialManager;
    manager->curTDATA = ZTutorialManager::TUTORIALDATA::INVIFRIEND;
    // Shown by hand, so that its absence after the second click proves that the talk has closed
    // it.
    GuiManager::instance()->goNpc->SetTreeOn(true);
    manager->NPCClick();
    manager->NPCClick();
    EXPECT_FALSE(GuiManager::instance()->goNpc->IsOn());
    EXPECT_EQ(profile().tutorialStep2, 3);

    profile().tutorialStep2Active = true;
    // Completing the track has to release this lock and clear both flags, but it leaves the stored
    // step and its active mark in the profile.
    ZTutorialManager::LockAllControl(true);
    ZTutorialManager::CompleteTutorial2();
    EXPECT_FALSE(*ZTutorialManager::isActiveTutorial2 || *ZTutorialManager::isTutorialPlay2);
    EXPECT_FALSE(GuiManager::instance()->lockAllControl->IsOn());
    EXPECT_EQ(profile().tutorialStep2, 3);
    EXPECT_TRUE(profile().tutorialStep2Active);
}

// Both calls concern the end of the first game, but only the second pays. The wheels start with no
// turns and 60 on their timers, so that a turn added or a timer cleared can be seen.
TEST_F(TableTutorials, CompletingTheFirstGamePaysAFreeTurnOnEveryWheel) {
    profile().numOfFreeSpin.fill(0);
    profile().remainFreeSpinTime.fill(60);
    *ZTutorialManager::isTutorialPlay = true;
    ZTutorialManager::CompleteTutorialToRestartGame();
    EXPECT_FALSE(*ZTutorialManager::isTutorialPlay);
    EXPECT_THAT(profile().numOfFreeSpin, ::testing::Each(0));
    ZTutorialManager::CompleteTutorial();
    EXPECT_THAT(profile().numOfFreeSpin, ::testing::Each(1));
    EXPECT_THAT(profile().remainFreeSpinTime, ::testing::Each(0));
}

// ---- The nodes

/// A control of 100 by 60 units in the middle of the screen, and the pool that a battle has.
class TutorialNodes : public TableTutorials {
protected:
    TutorialNodes() {
        Scenes::Make("TrailEffect")->Add<ObjectPool>();
        control = Scenes::Make("Control", &GuiManager::instance()->_UIcamera->Object());
        control->Add<Panel>()->depth = 50;  // in front of the world map
        control->Add<TouchArea>()->size = {100, 60};
        row.step = 10;
        // The three counters belong to three kinds of node. They start at the row's own step,
        // because a use before that step does not count.
        profile().tutorialStep = profile().tutorialStep2 = profile().tutorialStep3 = 10;
    }
    // The node must have its control number and row before ShowMe, which builds from them. A test
    // therefore changes row first and calls this afterwards.
    template <class Node = TutorialNode>
    Ref<Node> Show(int idControl = 5) {
        const Ref<Node> node = control->Add<Node>();
        node->idControl = idControl;
        node->myconfig = row;
        node->ShowMe();
        return node;
    }
    // Valid only while the node has an overlay; with a delay in its row it has none at first.
    static TutorialNodeOB& Overlay(const TutorialNode& node) { return *node.tutorialNodeOB->Get<TutorialNodeOB>(); }

    Ref<SceneObject> control;
    TutorialConfig row;
};

TEST_F(TutorialNodes, DarkenAllButTheControlAndEndAfterItsUses) {
    row.useCount = 2;
    row.stringTip = "Tap to fire.";
    row.sideText = "T";
    const Ref<TutorialNode> node = Show();
    EXPECT_TRUE(*ZTutorialManager::isTutorialPlay);
    EXPECT_EQ(node->tutorialNodeOB->name, "tutorialNodeOB 5");
    EXPECT_EQ(Overlay(*node).lbTip->Text(), "Tap to fire.");
    EXPECT_GT(Overlay(*node).lbTip->Object().LocalPosition().y, 0);
    EXPECT_EQ(Overlay(*node).spImange->Alpha(), 0) << "the row names no finger";
    RunFrames();
    // The dark parts are touch areas whose names begin with "Over"; what lies on top at a point
    // tells whether it is covered.
    const auto isDark = [](const Vec2& units) {
        const Ref<TouchArea> area = TouchArea::At(units);
        return area && area->Object().name.starts_with("Over");
    };
    // The control reaches 50 units to each side and 30 up and down. Points one unit inside must
    // stay free, points one unit outside must be covered.
    for (const Vec2& corner : {Vec2(49, 29), Vec2(-49, -29)}) EXPECT_FALSE(isDark(corner));
    for (const Vec2& beside : {Vec2(51, 0), Vec2(-51, 0), Vec2(0, 31), Vec2(0, -31)}) EXPECT_TRUE(isDark(beside));

    Tap(control);
    // A drag does not count for this control: after one tap and one drag, the node still lacks the
    // second of its two uses and must survive the update.
    node->OnDrag({5, 0});
    node->UpdateByTutorial();
    ASSERT_TRUE(node);
    Tap(control);
    // Fetched beforehand, because the node is gone after the update and cannot be asked. The
    // overlay itself is only switched off.
    const Ref<SceneObject> overlay = node->tutorialNodeOB;
    node->UpdateByTutorial();
    EXPECT_FALSE(node);
    EXPECT_FALSE(overlay->IsActive());
    EXPECT_EQ(profile().tutorialStep, 11);
    EXPECT_TRUE(GuiManager::instance()->lockAllControl->IsOn());
}

TEST_F(TutorialNodes, CountOnlyTheUsesOfTheirStep) {
    row.useCount = 1;
    // Shows whether one use was enough to end the node. If not, the node is closed here, so that
    // the next one finds the control free.
    const auto ends = [&]<class Node>(Ref<Node> node, const std::function<void(Node&)>& use) {
        use(*node);
        *ZTutorialManager::isActiveTutorial2 = true;
        node->UpdateByTutorial();
        if (!node) return true;
        node->EndShow();
        return false;
    };
    const std::function<void(TutorialNode&)> click = &TutorialNode::OnClick;
    const std::function<void(TutorialNode&)> drag = [](TutorialNode& node) { node.OnDrag({1, 0}); };
    const std::function<void(TutorialNode&)> rest = [](TutorialNode& node) { node.OnDrag({}); };
    EXPECT_TRUE(ends(Show(5), click));
    EXPECT_FALSE(ends(Show(5), drag));
    EXPECT_FALSE(ends(Show(1), click));
    EXPECT_FALSE(ends(Show(1), rest));
    EXPECT_TRUE(ends(Show(1), drag));
    // Five nodes have been shown, and the step went from 10 to 15: closing a node by EndShow moves
    // it on just as a counted use does. The row stayed at 10 all along, so a later step does not
    // stop the counting, while 9 does.
    EXPECT_EQ(profile().tutorialStep, 15);
    profile().tutorialStep = 9;
    EXPECT_FALSE(ends(Show(5), click)) << "its step has not come";

    const std::function<void(TutorialNode2&)> click2 = [](TutorialNode2& node) { node.OnClick(); };
    EXPECT_TRUE(ends(Show<TutorialNode2>(5), click2));
    EXPECT_EQ(profile().tutorialStep2, 11);
    const std::function<void(TutorialNodeSniper&)> press = [](TutorialNodeSniper& node) { node.OnPress(true); };
    EXPECT_FALSE(ends(Show<TutorialNodeSniper>(5), press));
    EXPECT_TRUE(ends(Show<TutorialNodeSniper>(211), press));
    // The sniper's counter moves twice, once for the node closed by hand and once for the one that
    // ended by its press.
    EXPECT_EQ(profile().tutorialStep3, 12);
}

TEST_F(TutorialNodes, OfferToGoOnAtTheEdgeAfterThreeSeconds) {
    row.isShowNext = row.isPause = 1;
    row.sideBtnNext = "TR";
    const Ref<TutorialNode> node = Show();
    EXPECT_TRUE(*ZTutorialManager::isSlowMotion);
    TutorialNodeOB& overlay = Overlay(*node);
    const Vec2 place = GuiManager::instance()->_UIcamera->ToScreen(overlay.btnNext->Object().Position());
    // "TR" puts the button flush with the top right corner. Its position is its middle, hence half
    // its size off 1280 and 720.
    EXPECT_NEAR(place.x, 1280 - overlay.btnNext->size.x / 2, 1);
    EXPECT_NEAR(place.y, 720 - overlay.btnNext->size.y / 2, 1);

    // A click before the offer appears must not end the node. Once the clock is past three
    // seconds, the update shows the label, and the same click ends the node and the slow motion.
    overlay.OnClick();
    node->UpdateByTutorial();
    EXPECT_FALSE(overlay.lbTouchToContinue->Object().IsOn());
    Clock::Skip(4);
    node->UpdateByTutorial();
    EXPECT_TRUE(overlay.lbTouchToContinue->Object().IsOn());
    overlay.OnClick();
    EXPECT_FALSE(node);
    EXPECT_FALSE(*ZTutorialManager::isSlowMotion);
}

TEST_F(TutorialNodes, WaitOnceForTheDelayOfTheirRow) {
    row.delay = 2;
    // During the delay the node counts as showing but has no overlay yet. A second node with the
    // same row gets its overlay at once.
    const Ref<TutorialNode> first = Show();
    EXPECT_TRUE(first->isShowing);
    EXPECT_FALSE(first->tutorialNodeOB);
    RunSeconds(2.1);
    EXPECT_TRUE(first->tutorialNodeOB);
    EXPECT_TRUE(Show()->tutorialNodeOB);
}

// Closing a node hands its overlay on to the next. What the earlier rows with isShowNext had set
// going must not reach the finger of the third node, so the test runs beyond the three seconds
// after which going on is offered.
TEST_F(TutorialNodes, AReusedOverlayKeepsItsFinger) {
    row.isShowNext = 1;
    row.image = "arrow";
    Show()->EndShow();
    const Ref<TutorialNode> second = Show();
    const SceneObject& finger = Overlay(*second).spImange->Object();
    second->EndShow();
    row.isShowNext = 0;
    Show();
    RunSeconds(4.5);
    EXPECT_TRUE(finger.IsActive());
}

// Reaching the step is not enough; the hint must also have been allowed. After that it outlives
// its step, and goes at once when its control is switched off.
TEST_F(TutorialNodes, AHintStaysOnceItsStepHasAllowedIt) {
    const Ref<TutorialAssist> hint = control->Add<TutorialAssist>();
    hint->tutoStepShow = 27;
    profile().tutorialStep = 27;
    RunFrames(2);
    EXPECT_FALSE(hint->goAssist);
    ZTutorialManager::AddTutoAssistShow(27);
    RunFrames(2);
    ASSERT_TRUE(hint->goAssist);
    profile().tutorialStep = 28;
    RunFrames(2);
    EXPECT_TRUE(hint->goAssist);
    control->SetOn(false);
    EXPECT_FALSE(hint->goAssist);
}

}  // namespace
}  // namespace game
