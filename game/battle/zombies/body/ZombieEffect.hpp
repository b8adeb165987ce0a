#pragma once

#include <string_view>

#include "engine/core/Math.hpp"
#include "engine/core/Recycling.hpp"
#include "game/battle/zombies/ZombiePart.hpp"
#include "game/framework/Singleton.hpp"

namespace game {

enum class EffectID;
class ZombiePartDetectOnHit;

/// Queues the hit and death effects of zombies, so that they appear together with the trails of the shots.
/// Points are in the world. A second request for the very same point replaces the first.
class ZombieEffect : public Singleton<ZombieEffect> {
public:
    void PlayEffect(const Vec3& point, std::string_view path);

    void PlayBeHitEffect(const Vec3& point);
    /// Blood; on a shield, splinters.
    void PlayEffectByPart(const Vec3& point, ZombiePart part);
    /// The same, with sparks on a shield that is not of wood.
    void PlayEffectByPart(const Vec3& point, ZombiePart part, Ref<ZombiePartDetectOnHit> partCollider);

    void PlayEffectZombiePartDead(const Vec3& point);
    void PlayEffectExplosionZombie(const Vec3& point);
    void PlayEffectIceExplosionZombie(const Vec3& point);
    // An event's head piece bursts.
    void PlayEffectZombiePumpkin(const Vec3& point);
    void PlayEffectSnowHeadShot(const Vec3& point);

    /// Plays what is queued, in order. The HUD calls it when it has drawn the trails.
    void Update();
    /// Drops what is queued, so that nothing of one battle shows in the next.
    void Clear() { queued = 0; }

private:
    struct Request {
        Vec3 point;
        RecycledText path;
    };

    void PlayEffect(const Vec3& point, EffectID effect);

    /// The first `queued` are waiting; the others only keep their memory.
    RecycledVector<Request> dicPointPlay;
    std::size_t queued = 0;
};

}  // namespace game
