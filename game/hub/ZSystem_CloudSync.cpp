#include "game/hub/ZSystem.hpp"

namespace game {

void ZSystem::QuickRemindSyncDataWhenShoppingSuccessful() { PENDING("proposes to keep the profile in the cloud"); }

Routine ZSystem::QuickRemindSyncDataWhenShoppingSuccessful_WithDelay(float delay) {
    co_await Seconds(delay);
    QuickRemindSyncDataWhenShoppingSuccessful();
}

}  // namespace game
