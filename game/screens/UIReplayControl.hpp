#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class UIReplay;

/// Owns the panel that restarts a battle.
class UIReplayControl : public GuiController {
public:
    Ref<UIReplay> guiReplay;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
};

}  // namespace game
