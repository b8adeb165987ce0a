#include "game/events/crossbow/Classes.hpp"

#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/events/crossbow/EventGunTrialGachaBox.hpp"
#include "game/events/crossbow/EventGunTrialItem.hpp"
#include "game/events/crossbow/EventGunTrialMiniItem.hpp"

namespace game {

void ListCrossbowEventClasses() {
    Class::List<EventGunTrial, EventGunTrialGachaBox, EventGunTrialItem, EventGunTrialMiniItem>();
}

}  // namespace game
