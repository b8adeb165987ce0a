#include "game/quests/event_screens/EventIconOnMapController.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "game/events/EventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/EventBundles.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void EventIconOnMapController::Describe(ClassList<EventIconOnMapController>& it) {
    FIELDS(icon, spriteRenderer, labTime);
    METHODS(EventIconOnClick);
}

void EventIconOnMapController::OnStart() {
    if (const std::string text = Profile().dataEvent; !text.empty()) SetData(text);
}

void EventIconOnMapController::SetData(const std::string& text) {
    ZSystem& hub = *ZSystem::instance();
    hub.userData->dataEvent = text;
    EventData event(text);
    if (!event.isActive) return;

    screen = GuiManager::instance()->eventController();
    EventBundles::DownloadIcons(hub, event.mapIcon, event.eventItemIcon);
    screen->SetData(std::move(event));
    UpdateIcon();
}

void EventIconOnMapController::SetSpriteIcon(Ref<Image> picture) { spriteRenderer->SetImage(picture); }

void EventIconOnMapController::UpdateIcon() { icon->SetOn(screen && screen->isActive()); }

void EventIconOnMapController::EventIconOnClick() { screen->ShowEvent(); }

void EventIconOnMapController::OnFrame() {
    if (!screen || !screen->isActive()) return;
    const Duration left = screen->Data().TimeToExchange();
    if (shownSecond.HasChanged(left)) labTime->SetText(ZUtil::TimeToString(left));
    if (left >= Duration{}) return;
    screen->EndEvent();
    UpdateIcon();
}

}  // namespace game
