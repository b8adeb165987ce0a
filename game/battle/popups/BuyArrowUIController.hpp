#pragma once

#include "game/shop/guns/BuyArrowUI.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the dialog that sells arrows when the crossbow has run out.
class BuyArrowUIController : public GuiController {
public:
    Ref<BuyArrowUI> buyArrowUI;

    Ref<SceneObject> Init() override {
        constexpr Vec3 OutOfSight{0, 1000, 0};
        buyArrowUI = MakeScreen<BuyArrowUI>();
        guiObject->SetPosition(OutOfSight);
        return GuiController::Init();
    }
    void Show(const Values& params) override { buyArrowUI->Show(params); }
    void Hide(const Values& /*params*/) override { buyArrowUI->Hide(); }
};

}  // namespace game
