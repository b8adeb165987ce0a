#include "game/ui/TongleButton.hpp"

#include "game/ui/ZMessageBox.hpp"

namespace game {

void TongleButton::Describe(ClassList<TongleButton>& it) {
    FIELDS(normalMode, hilightMode, btnTongleId, IsNormalGrayMode);
    METHODS(ButtonOnClick, Tongle);
}

void TongleButton::ForceSingleMode(bool isGrayMode) {
    IsNormalGrayMode = isGrayMode;
    normalMode->SetLocalEuler({0, isGrayMode ? 0 : 90, 0});
    hilightMode->SetLocalEuler({0, isGrayMode ? 90 : 0, 0});
}

void TongleButton::ButtonOnClick() { ZMessageBox::instance()->RateStarBoxHandle(btnTongleId); }

}  // namespace game
