#pragma once

#include "engine/core/Date.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the daily bonus board, and keeps the server's date as it came at the start of the game.
class DailyBonusGuiController : public GuiController {
public:
    bool isConnectingSV = false;  ///< that date has come
    Date realDateTime;            ///< by the device's zone
    int dayGetRealTime = 0;       ///< its days since 2011-01-01
    int timegetservertime = 0;    ///< the real time at which it came, in whole seconds
};

}  // namespace game
