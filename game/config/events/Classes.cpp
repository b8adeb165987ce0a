#include "game/config/Classes.hpp"

#include "game/config/events/ConfigEventGunTrialItemRequired.hpp"
#include "game/config/events/ConfigEventGunTrialReward.hpp"
#include "game/config/events/ConfigForm3GachaBox.hpp"
#include "game/config/events/ConfigForm3GachaReward.hpp"
#include "game/config/events/CrossbowBullseyeRewardInfo.hpp"

namespace game {

void ListEventTables() {
    Class::List<ConfigEventGunTrialItemRequired, ConfigEventGunTrialReward, ConfigForm3GachaBox, ConfigForm3GachaReward,
                CrossbowBullseyeRewardInfo>();
}

}  // namespace game
