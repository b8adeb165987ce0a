#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class GiftCodeEvent;

/// Owns the screen that takes gift codes.
class GiftCodeController : public GuiController {
public:
    Ref<GiftCodeEvent> giftcodeEvent;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
};

}  // namespace game
