#include "game/battle/zombies/DamageRules.hpp"

#include <algorithm>
#include <cstdint>

#include "engine/core/Numbers.hpp"
#include "game/battle/scene/Flame.hpp"

namespace game::DamageRules {

int BiasedHitPoints(int configured, float biasHealth) {
    const int biased = Multiplied(configured, biasHealth);
    return biased < 1 ? std::numeric_limits<int>::max() : biased;
}

int Multiplied(int amount, float factor) { return Whole(static_cast<float>(amount) * factor); }

int LeftAfter(int hitPoints, int amount) { return std::max(Saturated<int>(std::int64_t{hitPoints} - amount), 0); }

int PartLeftAfter(int hitPoints, int amount, bool staysOn) {
    if (hitPoints < 1) return hitPoints;
    return std::max(LeftAfter(hitPoints, amount), staysOn ? 1 : 0);
}

int HeadHitOnTotal(int amount) {
    constexpr int UsualPercent = 150;
    return HeadHitOnTotal(amount, UsualPercent);
}

int HeadHitOnTotal(int amount, int percent) {
    return Saturated<int>(std::int64_t{amount} * std::max(percent, 0) / 100);
}

int BurnTick(int amount) { return Nearest(static_cast<float>(amount) * Flame::DAMAGE_PERCENT_ONFIRE); }

float FlyingPartSpeed(int gunRating, float distance) {
    const float speed = 10 * std::log10(100 * static_cast<float>(gunRating) / distance);
    return std::isfinite(speed) && speed > 0 ? speed : 0;
}

ZombiePart LimbOf(ZombiePart part) {
    using namespace ZombieParts;
    for (const ZombiePart limb : {LeftArm, RightArm, LeftLeg, RightLeg}) {
        if (HasAny(part, limb)) return limb;
    }
    return part;
}

}  // namespace game::DamageRules
