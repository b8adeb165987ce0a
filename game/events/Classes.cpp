#include "game/events/Classes.hpp"

#include "game/events/EventGunTrial.hpp"
#include "game/events/FeatureEventModel.hpp"
#include "game/events/HalloweenEventButton.hpp"
#include "game/events/LazyEventController.hpp"

namespace game {

void ListEventsClasses() { Class::List<EventGunTrial, FeatureEventModel, HalloweenEventButton, LazyEventController>(); }

}  // namespace game
