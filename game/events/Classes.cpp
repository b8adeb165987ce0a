#include "game/events/Classes.hpp"

#include "game/events/EventGunTrial.hpp"
#include "game/events/LazyEventController.hpp"

namespace game {

void ListEventsClasses() { Class::List<EventGunTrial, LazyEventController>(); }

}  // namespace game
