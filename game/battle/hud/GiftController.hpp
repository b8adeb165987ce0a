#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class Gift;

/// Owns the screen on which a battle's drops float up.
class GiftController : public GuiController {
public:
    Ref<Gift> gift;

    Ref<SceneObject> Init() override;
};

}  // namespace game
