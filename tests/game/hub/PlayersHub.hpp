#pragma once

#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Raises.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {

/// A new player on the map, with the screen shell; all is saved.
class PlayersHub : public ::testing::Test {
protected:
    PlayersHub() { BeginAnew(); }

    void BeginAnew() {
        StartProgramAgain();
        hub = NewPlayersHub();
        screens = PutUpShell();
        hub->isGameResourceChanged = false;
        BeIn(GameState::GAME_STATE_MAP);
    }

    void BeIn(GameState state) {
        hub->SetGameCurState(state);
        hub->SwitchState(state);
    }

    /// Lets the frame end, kills the program, and loads what had been saved.
    void StartAgain() {
        RunFrames();
        BeginAnew();
        ASSERT_TRUE(hub->LoadGameLocal());
    }

    UserData& profile() { return *hub->userData; }

    Ref<GuiManager> screens;
    Ref<ZSystem> hub;
};

}  // namespace game
