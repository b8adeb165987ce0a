#pragma once

namespace game {

/// How the player left the title menu; kept for analytics.
enum class DNAStatusSaveLoadWhenEntered {
    NONE,
    LOAD_SUCCESS,
    LOAD_FAIL,
    LOAD_CANCEL,
    SAVE_SUCCESS,
    SAVE_FAIL,
    SAVE_CANCEL,
};

}  // namespace game
