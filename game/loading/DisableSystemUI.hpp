#pragma once

#include "game/Game.hpp"

namespace game {

/// Keeps a phone's navigation and status bars off the screen.
class DisableSystemUI {
public:
    DisableSystemUI() = delete;

    /// Android's API level; -1 on other platforms, and when the system does not tell it.
    static int GetSDKLevel();

    /// Acts only where the system can keep the bars hidden.
    static void HideNavUI();
};

}  // namespace game
