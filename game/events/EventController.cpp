#include "game/events/EventController.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "game/events/EventDialog.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/event_screens/EventItemController.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

OrderedMap<std::string, int>& Counts() { return Profile().eventItems; }

}  // namespace

void EventController::Describe(ClassList<EventController>& it) {
    FIELDS(eventDialog, iconEventSprite, listEventItems, iconItem, numberItemsCollected, dropItemIn,
           numberEventItemCollected);
    METHODS(HideEvent);
}

void EventController::SetData(EventData data) {
    eventData = std::move(data);
    *installed = this;
}

bool EventController::DropEventItem() {
    if (!isActive() || eventData.TimeToDrop() < Duration{}) return false;
    if (Random::Shared().Real(0, 100) > eventData.droppingRate) return false;
    int& count = Counts()[eventData.currentIdEventItem];
    count = Add(count, 1);
    ZSystem::instance()->MarkChanged();
    return true;
}

void EventController::ShowEvent() {
    eventDialog->Object().SetOn(false);
    if (!isActive()) return;

    ZSystem& hub = *ZSystem::instance();
    if (hub.subMapState() == SubMapState::MAP_STATE_NONE) {
        hub.SetSubMapState(SubMapState::MAP_STATE_EVENT);
        hub.CheckForHidingAd();
    }
    ShowCollected();
    GuiManager::instance()->ShowShow(Object());
    shownSecond = {};
    ShowTimeLeft();
    for (const Ref<EventItemController> row : listEventItems) row->Object().SetOn(false);
    UpdateRequireList();
}

void EventController::ShowCollected() {
    OrderedMap<std::string, int>& counts = Counts();
    const std::string& item = eventData.currentIdEventItem;
    if (numberEventItemCollected != 0) counts.Set(item, numberEventItemCollected);
    if (!counts.Has(item)) {
        counts.Set(item, 0);
        for (const EventItemData& offer : eventData.requireList) counts.Set(offer.vitualIDEventItem, 0);
    }
    numberItemsCollected->SetText(ZUtil::GetStringFormatNum(*counts.Find(item)));
}

void EventController::HideEvent() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.subMapState() == SubMapState::MAP_STATE_EVENT) {
        hub.SetSubMapState(SubMapState::MAP_STATE_NONE);
        hub.CheckForShowingAd();
    }
    GuiManager::instance()->HideHide(Object());
}

void EventController::UpdateRequireList() {
    const std::size_t shown = std::min(eventData.requireList.size(), listEventItems.size());
    for (std::size_t row = 0; row < shown; ++row)
        listEventItems[row]->UpdateValue(this, eventData.requireList[row], iconEventTex);
}

void EventController::SetIconEvent(Ref<Image> picture) {
    iconEventTex = picture;
    iconItem->SetImage(picture);
    UpdateRequireList();
}

void EventController::OnFrame() {
    if (isActive()) ShowTimeLeft();
}

void EventController::ShowTimeLeft() {
    const Duration left = eventData.TimeToDrop();
    if (shownSecond.HasChanged(left)) dropItemIn->SetText(ZUtil::TimeToString(left));
}

}  // namespace game
