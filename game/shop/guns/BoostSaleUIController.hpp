#pragma once

#include "game/shop/guns/BoostSaleUI.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the dialog of a boost's sale. Its one parameter is the boost.
class BoostSaleUIController : public GuiController {
public:
    Ref<BoostSaleUI> saleUI;

    Ref<SceneObject> Init() override {
        saleUI = MakeScreen<BoostSaleUI>();
        return GuiController::Init();
    }

    void Show(const Values& params) override { saleUI->ShowSale(params.at(0).As<BoostItems>()); }
    void CorrectPosition() { saleUI->Object().SetLocalPosition({}); }
};

}  // namespace game
