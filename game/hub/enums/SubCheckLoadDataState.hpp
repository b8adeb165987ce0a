#pragma once

namespace game {

/// How far the title menu's cloud load or save has come.
enum class SubCheckLoadDataState {
    CHECKLOADDATA_STATE_NONE,
    CHECKLOADDATA_STATE_LOGIN,
    CHECKLOADDATA_STATE_OPENCOMPAREDATA,  ///< waits for the compare screen
    CHECKLOADDATA_STATE_LOADDATA,         ///< loads or saves, as the player chose
    CHECKLOADDATA_STATE_LOADSUCCESS,
    CHECKLOADDATA_STATE_LOADFAILED,
    CHECKLOADDATA_STATE_SAVEDATA,  ///< reserved
};

}  // namespace game
