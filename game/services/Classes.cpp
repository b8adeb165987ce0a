#include "game/services/Classes.hpp"

#include "game/services/AdsManager.hpp"
#include "game/services/ExtraRewardUI.hpp"
#include "game/services/LocalNotificationManager.hpp"

namespace game {

void ListServicesClasses() { Class::List<AdsManager, ExtraRewardUI, LocalNotificationManager>(); }

}  // namespace game
