#include "game/battle/zombies/bosses/harbour/SailorAnchorLine.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"

namespace game {
namespace {

constexpr float LeastCast = 0.001f;
constexpr float AnchorLength = 2.6f;  ///< its ring stops so far from the player

}  // namespace

void SailorAnchorLine::Describe(ClassList<SailorAnchorLine>& it) { FIELDS(cast, rope); }

void SailorAnchorLine::OnLateFrame() {
    OpenToShotsInFlight();
    const float flown = cast->LocalPosition().z;
    rope->SetOn(flown > LeastCast);
    if (flown <= LeastCast) return Object().SetLocalPosition({});

    const Vec3 hand = Object().Parent()->Position();
    const Vec3 chest = TargetPositionZombie::instance()->GetPos() + Axis::Up;
    Object().SetPosition(Blend(hand, Towards(chest, hand, AnchorLength), flown));
    rope->SetPosition(hand);
    rope->SetForward(chest - hand);
    rope->SetScale({1, 1, glm::distance(hand, Object().Position())});
}

void SailorAnchorLine::OpenToShotsInFlight() {
    const Ref<OBThrowByZombie> thrown = Get<OBThrowByZombie>();
    const Ref<FastCollider> shape = thrown->obThrow->Get<FastCollider>();
    if (!thrown->isActive) shape->isActive = false;
    thrown->obThrow->Get<Collider>()->SetOn(shape->isActive);
}

}  // namespace game
