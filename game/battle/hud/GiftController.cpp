#include "game/battle/hud/GiftController.hpp"

#include "game/battle/scene/Gift.hpp"

namespace game {

Ref<SceneObject> GiftController::Init() {
    gift = MakeScreen<Gift>();
    return GuiController::Init();
}

}  // namespace game
