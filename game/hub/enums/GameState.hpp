#pragma once

namespace game {

/// Where the game stands. Rules compare these values by order.
enum class GameState {
    GAME_STATE_NONE,
    GAME_STATE_SPLASH,
    GAME_STATE_CHECK_REQUIREMENT,  ///< one frame between the splash and the title menu
    GAME_STATE_CHECK_SAVEGAME,     ///< the title menu
    GAME_STATE_LOADING_MAP,
    GAME_STATE_MAP,
    GAME_STATE_LOADING_SENCE,  ///< a battle scene is loading
    GAME_STATE_FASTLOGIN,      ///< the developers' jump into a battle scene
    GAME_STATE_ACTION_PHRASE,  ///< in battle
    GAME_STATE_IGM,            ///< in battle, paused
    GAME_STATE_DOWNLOAD_CDN,   ///< reserved; nothing asks for it
};

}  // namespace game
