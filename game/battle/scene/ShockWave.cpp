#include "game/battle/scene/ShockWave.hpp"

#include "engine/core/Clock.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieHits.hpp"

namespace game {

void ShockWave::Init(const Vec3& des, int rolled, bool isCritical, bool freezes) {
    Launch(des, rolled, isCritical, freezes);
    currentState = eShockWave::Init;
}

void ShockWave::OnFrame() {
    switch (currentState) {
    case eShockWave::Init:
        currentState = eShockWave::Move;
        currentTime = 0;
        return;
    case eShockWave::Move:
        currentTime += Clock::FrameTime();
        if (currentTime < lifeTime) return Fly();
        currentState = eShockWave::Destroy;
        return;
    case eShockWave::Destroy: return Expire();
    }
}

void ShockWave::HitZombie(ZombieBase& zombie, const Vec3& place) {
    const Vec3 push = (zombie.Object().Position() + Axis::Up - place) * 2.f;
    zombie.BeHitSkill({.amount = damage,
                       .point = place,
                       .direction = push,
                       .isRagdoll = true,
                       .shockWave = this,
                       .freezeBySkin = freezeBySkin});
}

}  // namespace game
