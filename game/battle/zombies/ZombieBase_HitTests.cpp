/*
 * Tests a shot's path against one zombie and adds what it touches to the shot's list of hits.
 * IsBulletHit asks the shield, then the head, then the body, and afterwards cuts the list to what
 * the bullet can get through. The list and penetrateCount belong to the caller and carry over from
 * one call to the next, so several targets can share one limit. RefreshFastColliders must have
 * filled fastColliders before body shapes can be found.
 */
#include "engine/physics/Collider.hpp"
#include "engine/scene/ListBelow.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/BulletHit.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/equipment/ShieldEquipment.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

void RecordHit(Ref<SceneObject> object, const Vec3& fromPoint, const Vec3& point, std::vector<BulletHit>& bulletHits,
               int& count) {
    BulletHit hit;
    hit.hitObject = object;
    hit.hitPosition = point;
    hit.distance = glm::distance(fromPoint, point);
    ZUtil::AddBulletHit(hit, bulletHits);
    ++count;
}

// None accepts every shape, also one without a ZombiePartDetectOnHit; any other part needs an
// owner with exactly that part.
bool BelongsTo(const FastCollider& shape, ZombiePart part) {
    if (part == ZombiePart::None) return true;
    const Ref<ZombiePartDetectOnHit> owner = shape.Get<ZombiePartDetectOnHit>();
    return owner && owner->part == part;
}

/// How many hits a shot keeps after it has gone on through `added` more, or stuck in a hat or shield among them.
int KeptUntilEquipment(const std::vector<BulletHit>& bulletHits, int kept, int added) {
    // With kept = 1, added = 3 and four hits listed, the walk starts at index 1. If index 2 is a
    // hat, it stops behind it and returns 3: the hat is kept and the hit after it is not. The
    // minimum keeps the walk inside a list shorter than the two counts suggest.
    const int end = std::min(kept + added, static_cast<int>(bulletHits.size()));
    while (kept < end) {
        const Ref<SceneObject> object = bulletHits[static_cast<std::size_t>(kept++)].hitObject;
        if (object && object->Layer() == Layer::Equipment) break;
    }
    return kept;
}

}  // namespace

void ZombieBase::RefreshFastColliders() {
    // This is a snapshot of the shapes active now; one switched on later isn't tested until the
    // next refresh.
    const auto shapes = ListBelow<FastCollider>(Object(), Which::Active);
    fastColliders.assign(shapes.begin(), shapes.end());
    // A shield tests its own shapes.
    std::erase_if(fastColliders,
                  [](Ref<FastCollider> shape) { return shape->Object().InParents<Equipment>() != nullptr; });
}

bool ZombieBase::IsBulletHit(const Vec3& fromPoint, const Vec3& toPoint, float radius,
                             std::vector<BulletHit>& bulletHits, int penetrateLimit, bool isArmorPiercing,
                             int& penetrateCount) {
    if (penetrateCount >= penetrateLimit) return false;

    const Ref<ShieldEquipment> shield = HasShield() ? zombieEquipment->ShieldEquip.As<ShieldEquipment>() : nullptr;
    // A touched shield counts as one hit, however many shapes it has.
    int added = shield && shield->IsBulletHit(fromPoint, toPoint, radius, bulletHits) ? 1 : 0;
    // With no head collider of its own, the head is looked for among the body shapes whose part is
    // Head.
    if (headCollider) {
        CheckHeadShot(fromPoint, toPoint, radius, bulletHits, added);
    } else {
        CheckBodyShot(fromPoint, toPoint, radius, bulletHits, added, ZombiePart::Head);
    }
    CheckBodyShot(fromPoint, toPoint, radius, bulletHits, added);

    const int kept = isArmorPiercing ? penetrateCount + added : KeptUntilEquipment(bulletHits, penetrateCount, added);
    // With a limit of 3, 2 hits kept before and 2 added, an armour-piercing shot reaches 4 and is
    // cut to 3, and the list shrinks to match. The result still tells whether anything was
    // touched, not how much was kept.
    penetrateCount = std::min(kept, penetrateLimit);
    if (std::ssize(bulletHits) > penetrateCount) bulletHits.resize(static_cast<std::size_t>(penetrateCount));
    return added > 0;
}

bool ZombieBase::CheckHeadShot(const Vec3& fromPoint, const Vec3& toPoint, float radius,
                               std::vector<BulletHit>& bulletHits, int& count) {
    Vec3 point;
    // Written on every test, so a miss clears the flag of an earlier shot.
    isHeadshot = headCollider->IsTouched(fromPoint, toPoint, radius, point);
    if (!isHeadshot) return false;

    // A hat adds a hit of its own at the same point as the head's, so one headshot can use up two
    // of the limit.
    if (HasHat()) {
        const Ref<Equipment> hat = zombieEquipment->HatEquip;
        RecordHit(hat->rigidCollider ? hat->rigidCollider->Object() : hat->Object(), fromPoint, point, bulletHits,
                  count);
    }
    RecordHit(headCollider->Object(), fromPoint, point, bulletHits, count);
    ++Gameplay::instance()->CountZBHeadShotAtOneShot;
    return true;
}

bool ZombieBase::CheckBodyShot(const Vec3& fromPoint, const Vec3& toPoint, float radius,
                               std::vector<BulletHit>& bulletHits, int& count, ZombiePart part) {
    Vec3 point;
    // At most one hit comes from a call: the first touched shape in list order ends the search.
    for (const Ref<FastCollider> shape : fastColliders) {
        if (!shape || !BelongsTo(*shape, part) || !shape->IsTouched(fromPoint, toPoint, radius, point)) continue;
        RecordHit(shape->Object(), fromPoint, point, bulletHits, count);
        return true;
    }
    return false;
}

}  // namespace game
