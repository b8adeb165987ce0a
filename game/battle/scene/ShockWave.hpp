#pragma once

#include "game/battle/scene/Projectile.hpp"

namespace game {

/// The wave of the sonic gun. It hurts all that it passes, and ends when its life has run out.
class ShockWave : public Projectile {
public:
    /// Starts it, from where it stands, toward `des`.
    void Init(const Vec3& des, int rolled, bool isCritical, bool freezes);

    static void Describe(ClassList<ShockWave>&) {}

private:
    enum class eShockWave { Init, Move, Destroy };

    void OnFrame() override;
    void HitZombie(ZombieBase& zombie, const Vec3& place) override;

    eShockWave currentState = eShockWave::Init;
    float currentTime = 0;  ///< its age in seconds
};

}  // namespace game
