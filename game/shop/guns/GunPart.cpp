#include "game/shop/guns/GunPart.hpp"

#include <cmath>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr float SecondsPerPriceStep = 300;

}  // namespace

int GunPart::skip_cost_by_time() {
    const UserData::Deliveries* deliveries = Profile().upgradeDeliveryTime.Find(gun_id);
    const std::int64_t* arrival = deliveries ? deliveries->Find(static_cast<GunPartType>(type)) : nullptr;
    if (!arrival || *arrival <= 0) return skip_cost_by_time_;

    const std::int64_t secondsLeft = (Date{*arrival} - Clock::Utc()).WholeSeconds();
    const float steps = std::floor(static_cast<float>(delivery_time - secondsLeft) / SecondsPerPriceStep);
    const float shareLeft = 1 - SecondsPerPriceStep / static_cast<float>(delivery_time) * steps;
    // An overdue part must not pay the player, nor one under a clock that was set back cost more than at its start.
    skip_cost_by_time_ = Nearest(static_cast<float>(skip_cost) * Clamp01(shareLeft));
    return skip_cost_by_time_;
}

}  // namespace game
