#pragma once

#include <vector>

#include "game/battle/scene/Projectile.hpp"

namespace engine {
class Trail;
}  // namespace engine

namespace game {

/// A crossbow's bolt in flight. It follows the curve that the gun's aim line had as it left, one point a frame.
/// It ends at the curve's end, with its life, in the last zombie that it may pierce, and at anything else that it
/// meets.
class Arrow : public Projectile {
public:
    Ref<Trail> trail;

    /// The gun calls this on a fresh bolt.
    void Init(const Vec3& des, int rolled, bool isCritical, bool freezes);

    /// Whether the battle is one of the two trials with targets in place of zombies.
    static bool IsArrowEventMission();

    /// Leaves a stuck bolt, turned as the flying `arrow` is; outside a zombie, a little askew. `parent` may be none.
    static void CreateArrowInEnv(const SceneObject& arrow, const Vec3& hitPoint, Ref<SceneObject> parent,
                                 bool showEffect, bool isZombie);
    /// Gives the stuck bolts below `root` back to the effect pool.
    static void RemoveAllArrowInEnv(const SceneObject& root);

    static void Describe(ClassList<Arrow>& it);

private:
    void OnFrame() override;
    bool HasWayLeft() const { return c + 1 < pos.size(); }
    void Advance();

    bool IsSpent() const override { return isStopped; }
    void Meet(const Hit& hit, const Vec3& place) override;
    void HitZombie(ZombieBase& zombie, const Vec3& place) override;
    void ResolveHit(const Hit& hit, const Vec3& place);

    Vec3 fromPoint;
    std::vector<Vec3> pos;  ///< its way, in the world
    std::size_t c = 0;      ///< the point of that which it has reached
    float currentTime = 0;  ///< seconds of life left
    bool isStopped = false;
};

}  // namespace game
