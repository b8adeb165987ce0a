#pragma once

#include <array>

#include "game/battle/scene/Projectile.hpp"

namespace game {

/// A puff of the flame-thrower. It burns the first two things that it touches, and ends when its life has run out.
class Flame : public Projectile {
public:
    static constexpr float HITSHOT_PERCENT = 0.1f;        ///< chance, 0 to 1, that it burns the head
    static constexpr float DAMAGE_PERCENT_ONFIRE = 0.4f;  ///< the share of a hit that each tick of burning deals
    /// Up to which roll of 1 to 100 each of the three ways of burning is played.
    static constexpr std::array ONFIRE_ANIM_PERCENT{33, 66, 100};

    /// Starts it, from where it stands, toward `des`.
    void Init(const Vec3& des, int rolled, bool isCritical, bool freezes);

    static void Describe(ClassList<Flame>&) {}

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;
    bool IsSpent() const override { return hitcounter() >= 2; }
    void HitZombie(ZombieBase& zombie, const Vec3& place) override;
    bool IsAimedAtHead(const ZombieBase& zombie) const;
    void Burn(ZombieBase& zombie, const Vec3& place);

    Vec3 fromPoint;
    float currentTime = 0;  ///< seconds of life left
};

}  // namespace game
