#include "game/services/Classes.hpp"

#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/services/notifications/OneSignalController.hpp"

namespace game {

void ListNotificationClasses() { Class::List<LocalNotificationManager, OneSignalController>(); }

}  // namespace game
