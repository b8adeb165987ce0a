#include "game/payments/StoreSaleoffController.hpp"

#include "engine/core/Clock.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

bool StoreSaleoffController::IsValidCountries() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->isUseCheat || IsAmong(std::string_view(hub->countryAutoDetect), effectCountries);
}

bool StoreSaleoffController::IsValidEventTime() {
    const Date now = Clock::Local();
    return now >= m_dStartEventTime() && now < m_dEndEventTime();
}

}  // namespace game
