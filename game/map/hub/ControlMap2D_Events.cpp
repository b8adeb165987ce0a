#include "game/events/LazyEventController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"

namespace game {

bool ControlMap2D::IsEventLive() {
    const Ref<LazyEventController> event = ZSystem::instance()->lazyEventController;
    return event && event->isValidEventTimeAndDownloadDone();
}

void ControlMap2D::OpenEventPopup() { PENDING("queues the event's popup"); }

void ControlMap2D::CheckShowBtnEvent() { PENDING("hides the three event buttons"); }

void ControlMap2D::CheckShowEventBanner() { PENDING("shows or hides the event's banner"); }

void ControlMap2D::UpdateEventBanner() { PENDING("shows the banner's download and the time left"); }

}  // namespace game
