#include "game/services/Classes.hpp"

#include "game/services/LocalNotificationManager.hpp"

namespace game {

void ListServicesClasses() { Class::List<LocalNotificationManager>(); }

}  // namespace game
