/*
 * Checks the banner that announces finished achievements and quests. The Show methods queue a
 * caption under a title, and the banner displays one title at a time as frames run. The hub's game
 * state decides whether it may appear and whether it can be tapped.
 */
#include "engine/ui/TouchArea.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/quests/ZNofitication.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

class CompletionBanner : public testing::Test {
protected:
    CompletionBanner() {
        // The banner stays hidden during the loading states, so the tests start on the map.
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
        RunFrames();
    }

    std::string Shown() const { return TextsOf(banner->group); }

    const Ref<GuiManager> shell = PutUpShell();
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<ZNofitication> banner = ZNofitication::instance();
};

TEST_F(CompletionBanner, ShowsEachTitleForThreeSecondsWithItsLatestCaption) {
    banner->ShowAchi("Achievement", "Hunter 1");
    banner->ShowQuest("Quest", "Kill 5 zombies");
    // The same title is still waiting, so its caption is replaced and it keeps its place ahead of
    // the quest.
    banner->ShowAchi("Achievement", "Hunter 2");
    RunSeconds(0.5);
    EXPECT_EQ(Shown(), "Achievement | Hunter 2");
    DrawPicture("completion-banner");
    // The checks at 2.8 and 3.3 seconds enclose the change at three seconds, leaving room for
    // frame steps.
    RunSeconds(2.3);
    EXPECT_EQ(Shown(), "Achievement | Hunter 2");
    RunSeconds(0.5);
    EXPECT_EQ(Shown(), "Quest | Kill 5 zombies");
    RunSeconds(3);
    EXPECT_EQ(Shown(), "");
}

TEST_F(CompletionBanner, WaitsUntilASceneHasLoaded) {
    banner->ShowQuest("Quest", "Kill 5 zombies");
    RunFrames(2);
    banner->ShowAchi("Achievement", "Hunter 1");
    for (const GameState loading : {GameState::GAME_STATE_LOADING_SENCE, GameState::GAME_STATE_LOADING_MAP}) {
        hub->SetGameCurState(loading);
        // Longer than a banner's three seconds, so a waiting message whose time ran on during
        // loading would be lost.
        RunSeconds(4);
        EXPECT_EQ(Shown(), "");
    }
    hub->SetGameCurState(GameState::GAME_STATE_MAP);
    RunFrames(2);
    // The quest had its frames before loading began and does not return; the achievement queued
    // behind it comes next.
    EXPECT_EQ(Shown(), "Achievement | Hunter 1");
}

// A banner that accepted presses could swallow taps meant for the battle beneath it.
TEST_F(CompletionBanner, TakesNoTapInBattle) {
    hub->SetGameCurState(GameState::GAME_STATE_ACTION_PHRASE);
    banner->ShowDailyQuest("Daily quest", "Win a battle");
    RunSeconds(0.5);
    EXPECT_FALSE(banner->group->Get<TouchArea>()->CanBePressed());
}

}  // namespace
}  // namespace game
