#pragma once

#include "game/offers/luck/ControlTimingGift.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the lucky spin's screen.
class TimingGiftController : public GuiController {
public:
    Ref<ControlTimingGift> controlTimingGift;

    Ref<SceneObject> Init() override {
        controlTimingGift = MakeScreen<ControlTimingGift>();
        controlTimingGift->Init();
        return GuiController::Init();
    }

    void Show(const Values& /*params*/) override { controlTimingGift->ShowTimingGift(); }
};

}  // namespace game
