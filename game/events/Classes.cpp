#include "game/events/Classes.hpp"

#include "game/events/EventGunTrial.hpp"
#include "game/events/FeatureEventModel.hpp"
#include "game/events/HalloweenEvent.hpp"
#include "game/events/HalloweenEventButton.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/OpenBoxScreen.hpp"

namespace game {

void ListEventsClasses() {
    Class::List<EventGunTrial, FeatureEventModel, HalloweenEventButton, LazyEventController, BoxOpening, BoxMarks,
                OpenBoxScreen, OpenBoxAnimEvent, HalloweenEvent, HalloweenBox>();
}

}  // namespace game
