#include "game/ui/QueuedScreens.hpp"

#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ScreenEntry.hpp"

namespace game {

void QueueScreen(POPUP_NAME name, DISPLAY_TYPE place, PopupCall open) {
    PopupController::Instance()->Push(std::move(open), name, POPUP_TYPE::CONTROLLER, place);
}

bool OpenQueuedScreen(ScreenId screen, const Values& params) {
    if (ScreenEntry::Of(screen).IsToCome()) {
        ReleasePopupQueue();
        return false;
    }
    GuiManager::instance()->Open(screen, params);
    return true;
}

void ReleasePopupQueue() { PopupController::PopIfOfType(POPUP_TYPE::CONTROLLER); }

}  // namespace game
