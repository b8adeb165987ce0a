#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class ControlResult;

/// Owns the result screen, and has the battle settled when the player leaves before the screen has done so.
class UIResultControl : public GuiController {
public:
    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;

    /// None but from a battle's end until the map has loaded.
    Ref<ControlResult> GetControlResult() const { return controlResult; }

private:
    void OnPause(bool paused) override;
    void OnQuit() override;
    void SettleOnTheWayOut();

    Ref<ControlResult> controlResult;
};

}  // namespace game
