#include "game/ui/StandInScreen.hpp"

#include <utility>

#include "engine/input/Input.hpp"
#include "engine/ui/Label.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

void StandInScreen::Describe(ClassList<StandInScreen>& it) {
    FIELDS(title);
    METHODS(Close);
}

void StandInScreen::Show(std::string_view screenName, Handler<> whenClosed) {
    std::exchange(closed, std::move(whenClosed))();
    Object().SetOn(true);
    title->SetText(screenName);
}

void StandInScreen::Close() {
    Object().SetOn(false);
    PopupController::PopIfOfType(POPUP_TYPE::CONTROLLER);
    std::exchange(closed, nullptr)();
}

void StandInScreen::OnFrame() {
    if (!Input::WentDown(Key::Back) || ZMessageBox::instance()->isMessageBoxShowing) return;
    if (Input::Take(Key::Back)) Close();
}

}  // namespace game
