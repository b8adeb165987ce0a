#pragma once

#include "engine/script/OnScreen.hpp"
#include "game/hub/loading/LoadingManager.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {

/// Lays a nearly empty battle scene of this name over the content.
inline void PutBattleScene(const std::string& name) {
    PutContent({{"Scenes/" + name + ".scene.json", R"({"/Directional light": {}, "/EF": {}, "/LowEndOff": {}})"}});
}

inline void RunToTouchPrompt() {
    ASSERT_TRUE(RunUntil([] { return IsOnScreen("TouchToPlay"); }));
    RunFrames(2);
}

/// From the map to where the endless battle waits for the player's touch.
inline void LoadEndlessBattle(Ref<ZSystem> hub) {
    PutBattleScene("Railroad");
    hub->missiontype = MissionType::Endless;
    hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
    RunToTouchPrompt();
}

inline void TouchToPlay() {
    Tap(LoadingManager::instance()->touchToPlay);
    RunUntilSettledIn(GameState::GAME_STATE_ACTION_PHRASE);
}

}  // namespace game
