#include "game/ui/QueuedScreens.hpp"

#include "game/ui/PopupController.hpp"

namespace game {

void QueueScreen(POPUP_NAME name, DISPLAY_TYPE place, PopupCall open, PopupQuestion isStillDue) {
    PopupController::Instance()->Push(std::move(open), name, POPUP_TYPE::CONTROLLER, place, {}, 0,
                                      std::move(isStillDue));
}

void ReleasePopupQueue() { PopupController::PopIfOfType(POPUP_TYPE::CONTROLLER); }

}  // namespace game
