#include "game/battle/zombies/DamageRules.hpp"

#include <algorithm>
#include <cstdint>

#include "engine/core/Numbers.hpp"
#include "game/battle/scene/Flame.hpp"

namespace game::DamageRules {
namespace {

constexpr int HeadHitPercent = 150;

int PartLeftAfter(int hitPoints, int amount, bool staysOn) {
    if (hitPoints < 1) return hitPoints;
    return std::max(LeftAfter(hitPoints, amount), staysOn ? 1 : 0);
}

}  // namespace

bool IsFatal(const ZombieHealth& left) {
    return left.curTotalHP < 1 || left.curHeadHP < 1 || left.curBodyHP < 1 || left.numOfDeadPart() > MostLimbsLostAlive;
}

ZombieHealth AfterPartHit(ZombieHealth health, ZombiePart part, int amount, bool staysOn) {
    int& hitPoints = health.*HitPointsOf(part);
    hitPoints = PartLeftAfter(hitPoints, amount, staysOn);
    health.curTotalHP = LeftAfter(health.curTotalHP, amount);
    return health;
}

ZombieHealth AfterHeadHit(ZombieHealth health, int amount, bool staysOn, std::optional<int> headPercent) {
    health.curTotalHP = LeftAfter(health.curTotalHP, PercentOf(amount, headPercent.value_or(HeadHitPercent)));
    if (!headPercent) {
        health.curHeadHP = PartLeftAfter(health.curHeadHP, amount, staysOn);
    } else if (health.curTotalHP < 1) {
        health.curHeadHP = 0;
    }
    return health;
}

ZombieHealth AfterSkillHit(ZombieHealth health, int amount, bool sparesHead, bool sparesLimbs) {
    health.curTotalHP = LeftAfter(health.curTotalHP, amount);
    health.curBodyHP = LeftAfter(health.curBodyHP, amount);
    if (!sparesHead) health.curHeadHP = LeftAfter(health.curHeadHP, amount);
    if (sparesLimbs) return health;
    for (int* limb : {&health.curLArmHP, &health.curRArmHP, &health.curLLegHP, &health.curRLegHP})
        *limb = PartLeftAfter(*limb, amount, false);
    return health;
}

int ZombieHealth::*HitPointsOf(ZombiePart part) {
    if (part == ZombiePart::Head) return &ZombieHealth::curHeadHP;
    if (HasAny(part, ZombieParts::Body)) return &ZombieHealth::curBodyHP;
    if (HasAny(part, ZombieParts::LeftArm)) return &ZombieHealth::curLArmHP;
    if (HasAny(part, ZombieParts::RightArm)) return &ZombieHealth::curRArmHP;
    if (HasAny(part, ZombieParts::LeftLeg)) return &ZombieHealth::curLLegHP;
    if (HasAny(part, ZombieParts::RightLeg)) return &ZombieHealth::curRLegHP;
    return nullptr;
}

int BiasedHitPoints(int configured, float biasHealth) {
    const int biased = Multiplied(configured, biasHealth);
    return biased < 1 ? std::numeric_limits<int>::max() : biased;
}

int Multiplied(int amount, float factor) { return Whole(static_cast<float>(amount) * factor); }

int LeftAfter(int hitPoints, int amount) { return std::max(Saturated<int>(std::int64_t{hitPoints} - amount), 0); }

int PercentOf(int amount, int percent) { return Saturated<int>(std::int64_t{amount} * std::max(percent, 0) / 100); }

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
