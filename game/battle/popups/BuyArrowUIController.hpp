#pragma once

#include "game/shop/guns/BuyArrowUI.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the dialog that sells arrows when the crossbow has run out.
class BuyArrowUIController : public GuiController {
public:
    Ref<BuyArrowUI> buyArrowUI;

    Ref<SceneObject> Init() override {
        buyArrowUI = MakeScreen<BuyArrowUI>();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { buyArrowUI->Show(); }
    void Hide(const Values& /*params*/) override { buyArrowUI->Hide(); }
};

}  // namespace game
