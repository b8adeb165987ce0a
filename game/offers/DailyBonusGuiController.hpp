#pragma once

#include "engine/core/Date.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

class DailyBonusGui;

/// Owns the daily bonus board, and keeps the server's date as it came at the start of the game.
/// Shown with a flag: true only shows the board, false offers the reward that is due.
class DailyBonusGuiController : public GuiController {
public:
    Ref<DailyBonusGui> dailyBonusGui;
    bool isConnectingSV = false;  ///< that date has come
    Date realDateTime;            ///< by the device's zone
    int dayGetRealTime = 0;       ///< its days since 2011-01-01. Nothing reads it.
    int timegetservertime = 0;    ///< the real time at which it came, in whole seconds

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
    void Hide(const Values& params) override;
    /// Forgets the server's day.
    void Reset(const Values& params) override;
};

}  // namespace game
