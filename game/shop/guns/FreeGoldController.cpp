#include "game/shop/guns/FreeGoldController.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/input/Device.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/services/offerwalls/TapjoyManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {

void FreeGoldController::Describe(ClassList<FreeGoldController>& it) {
    FIELDS(facebook, googlePlay, offerWall, webAddress);
    METHODS(BtnFacebook, BtnGooglePlay, BtnOfferWall, BtnExit);
}

void FreeGoldController::SetDisplay() {
    SwitchButton(*facebook, false);
    SwitchButton(*googlePlay, false);
    SwitchButton(*offerWall, true);
}

void FreeGoldController::OpenWebPage() {
    Device::OpenLink(webAddress);
    SetDisplay();
}

void FreeGoldController::BtnOfferWall() { TapjoyManager::instance()->ShowOffers(); }

void FreeGoldController::BtnExit() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Hide(gui->dialogNotEnoughController);
}

}  // namespace game
