#pragma once

#include <vector>

#include "game/battle/zombies/equipment/Equipment.hpp"

namespace engine {
class ClipPlayer;
}

namespace game {

struct BulletHit;
class FastCollider;

/// A shield: a piece with hit shapes and clips of its own.
class ShieldEquipment : public Equipment {
public:
    Ref<ClipPlayer> animation;
    std::vector<Ref<FastCollider>> fastColliders;  ///< entries may be none

    /// Records the first of its shapes that the shot touches.
    bool IsBulletHit(const Vec3& fromPoint, const Vec3& toPoint, float radius, std::vector<BulletHit>& bulletHits);

    void BeHit(int dame) override;
    void PlayShieldAnimation(ShieldAnimation anim, float speed) override;

    static void Describe(ClassList<ShieldEquipment>& it);

private:
    void OnBeHit() override;
};

}  // namespace game
