#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class OptionController;

/// Owns the settings screen.
class OptionControllerController : public GuiController {
public:
    Ref<OptionController> optionController;
    bool isShowing = false;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
    void Hide(const Values& params) override;

    Ref<OptionController> GetOptionController() const { return optionController; }
};

}  // namespace game
