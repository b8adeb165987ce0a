#include "game/events/FormerEvents.hpp"

#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/LocalStore.hpp"
#include "game/quests/EventQuestManager.hpp"

namespace game {
namespace {

/// What tells the player's values in two events apart.
struct Events {
    int form = *EventStatics::Form;
    int codeNumber = *EventStatics::currentEventCodeNumer;
    std::string codeName = *EventStatics::currentEventCodeName;
    int crossbowNumber = *EventStatics::currentMonkeyEventCodeNumer;

    void Choose() const {
        *EventStatics::Form = form;
        *EventStatics::currentEventCodeNumer = codeNumber;
        *EventStatics::currentEventCodeName = codeName;
        *EventStatics::currentMonkeyEventCodeNumer = crossbowNumber;
    }
};

void PayLiveEvent(const ZSystem& hub) {
    if (*EventStatics::Form == EventStatics::FormOfCrates) return EventQuestManager::PayAfterEvent();
    hub.lazyEventController->ClaimReachedRanks();
    hub.lazyEventController->UnLoad();  // the tables of ranks, which the present event may have no use for
}

void PayCrossbowEvent() {
    for (const MiniEventInfo& week : *EventStatics::miniEventInfos) EventGunTrial::ClaimReached(week.week);
}

}  // namespace

void PayFormerEvents(ZSystem& hub) {
    const bool isAnyKnown = *EventStatics::currentEventCodeNumer != 0;
    if (!isAnyKnown || EventStatics::AreEventsOfDB()) return;

    const Events present;
    LocalStore::WriteEvent(hub);
    EventStatics::LoadDefaultConfigFromDB();
    LocalStore::ReadEvent(hub);
    const Events former;
    if (former.codeName != present.codeName) PayLiveEvent(hub);
    if (former.crossbowNumber != present.crossbowNumber) PayCrossbowEvent();
    LocalStore::WriteEvent(hub);

    present.Choose();
    LocalStore::ReadEvent(hub);
    EventStatics::SaveEventStaticInfoDB();
    SaveOnDevice(hub);
}

}  // namespace game
