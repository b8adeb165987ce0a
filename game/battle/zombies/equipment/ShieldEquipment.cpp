/*
 * Gives a shield its own hit test, its own flight when it breaks and clips that follow its bearer.
 * The breaking itself stays in `Equipment::BeHit`, which calls back into `OnBeHit` here.
 */
#include "game/battle/zombies/equipment/ShieldEquipment.hpp"

#include <array>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/physics/Body.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

constexpr Vec3 VelocityOfBrokenShield{0, 3, 3};

/// By `ShieldAnimation`.
constexpr std::array<std::string_view, 4> ShieldClips{"Zombie_0001_Idle_Shield_0001", "Zombie_0001_WalkShield_0001",
                                                      "Zombie_0001_Attack_Shield_0001", "Zombie_0001_Shield_Body_0001"};

}  // namespace

void ShieldEquipment::Describe(ClassList<ShieldEquipment>& it) { FIELDS(animation, fastColliders); }

bool ShieldEquipment::IsBulletHit(const Vec3& fromPoint, const Vec3& toPoint, float radius,
                                  std::vector<BulletHit>& bulletHits) {
    int count = 0;
    return ZUtil::CalculateBulletHit(fromPoint, toPoint, radius, bulletHits, count, fastColliders);
}

void ShieldEquipment::BeHit(int dame) {
    Equipment::BeHit(dame);
    // The object is still there after the break, since the base destroys it only after a delay.
    // Its clip is stopped so that it no longer moves the flying shield.
    if (curHP < 1) PlayShieldAnimation(ShieldAnimation::AnimDead, 0);
}

// Replaces the base's throw entirely: the velocity is fixed, wherever the player stands, and the
// rigid collider is not switched on.
void ShieldEquipment::OnBeHit() { Object().GetOrAdd<Body>()->velocity = VelocityOfBrokenShield; }

void ShieldEquipment::PlayShieldAnimation(ShieldAnimation anim, float speed) {
    if (!animation) return;
    if (anim == ShieldAnimation::AnimDead) return animation->Stop();
    // The enum's value is the index, so `ShieldClips` must keep its order: `AnimAttack` is 2 and
    // picks the third clip. `AnimDead`, 4, has no entry and is dealt with above.
    const auto index = static_cast<std::size_t>(anim);
    if (index >= ShieldClips.size()) return;
    animation->State(ShieldClips[index]).speed = speed;
    animation->Fade(ShieldClips[index]);
}

}  // namespace game
