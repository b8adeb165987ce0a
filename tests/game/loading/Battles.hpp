#pragma once

#include "engine/script/OnScreen.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/loading/LoadingManager.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {

/// Lays the barest scene of this name that holds a battle over the content.
inline void PutBattleScene(const std::string& name) {
    PutContent({{"Scenes/" + name + ".scene.json", R"({
        "/Directional light": {}, "/EF": {}, "/LowEndOff": {},
        "/Floor": {"template": "Scenes/Common/Floor", "at": [0, -0.5, 10], "scale": [6, 1, 24]},
        "/Point": {"at": [0, 0, 20], "ZombiePlacement": {}},
        "/Battle": {"template": "Scenes/Common/Battle", "/Gameplay": {"Gameplay": {"zombieSpawnPoints": ["Point"]}}}
    })"}});
}

/// A wave table with one walker in each wave, in blocks of five that are numbered from 1.
inline std::string BlocksOfOneWalker(int waves, int bonusWave = 0) {
    std::string rows = "Mission\tWave\tbonusForAR\tIDZombie\tNumber\tSpeed\tmaxZombies";
    for (int wave = 1; wave <= waves; ++wave)
        rows += fmt::format("\n{}\t{}\t{:d}\t1\t1\t1\t6", (wave + 4) / 5, wave, wave == bonusWave);
    return TableText<ConfigMission>(rows);
}

inline void RunToTouchPrompt() {
    ASSERT_TRUE(RunUntil([] { return IsOnScreen("TouchToPlay"); }));
    RunFrames(2);
}

/// From the map to where the endless battle waits for the player's touch. It has no zombies to preview.
inline void LoadEndlessBattle(Ref<ZSystem> hub) {
    PutBattleScene("Railroad");
    PutContent({{"Config/Map/ConfigMissionEndless.txt", BlocksOfOneWalker(5)}});
    ConfigManager::instance()->SetConfigBattle(
        TableFrom<ConfigBattle>("battleInfoID\tidPosition\tbiasHealthZombie\tChallengeId\n1\t1\t1\t1"));
    hub->missiontype = MissionType::Endless;
    hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
    RunToTouchPrompt();
}

inline void TouchToPlay() {
    PlayLoadedBattle();
    RunUntilSettledIn(GameState::GAME_STATE_ACTION_PHRASE);
}

}  // namespace game
