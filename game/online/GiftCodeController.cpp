/*
 * Builds the gift code screen in Init and opens it in Show, so Init has to run first.
 */
#include "game/online/GiftCodeController.hpp"

#include "game/online/GiftCodeEvent.hpp"

namespace game {

Ref<SceneObject> GiftCodeController::Init() {
    giftcodeEvent = MakeScreen<GiftCodeEvent>();
    return GuiController::Init();
}

void GiftCodeController::Show(const Values& /*params*/) { giftcodeEvent->ShowMe(); }

}  // namespace game
