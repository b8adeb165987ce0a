#include "game/services/Classes.hpp"

#include "game/services/ads/AdsManager.hpp"
#include "game/services/ads/ExtraRewardUI.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"

namespace game {

void ListServicesClasses() { Class::List<AdsManager, ExtraRewardUI, LocalNotificationManager>(); }

}  // namespace game
