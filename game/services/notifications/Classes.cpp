#include "game/services/Classes.hpp"

#include "game/services/notifications/LocalNotificationManager.hpp"

namespace game {

void ListNotificationClasses() { Class::List<LocalNotificationManager>(); }

}  // namespace game
