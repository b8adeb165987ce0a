/*
 * Finds what a shot strikes, for guns in two stages: a physics cast gathers rough candidates, then
 * capsule tests pick the shapes that are really touched. `GetZombieColForGun` does the first stage
 * and `GetZombiePartColForGun` the second, which keeps its bullet hits sorted by distance and
 * counts them against a penetration limit. The other searches take a list of shapes and give back
 * the touched ones, the nearest one or a random few. Where points and shapes are returned as two
 * lists, equal indices belong together, and empty references among the shapes are skipped.
 */
#include <algorithm>

#include "engine/core/Random.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"

namespace game {
namespace {

/// Up to this radius a ray does for the rough stage: a zombie's box is that much wider than its limbs.
constexpr float ThickestRay = 0.2f;

/// Of the shapes for which `touches` gives a point, finds the one whose point is nearest to `from`.
template <class Test>
bool FindNearestShape(const Vec3& from, ZUtil::Shapes shapes, Vec3& point, Ref<FastCollider>& nearest, Test touches) {
    // The outputs also serve as the best find so far, so after a miss they are a zero point and no
    // shape.
    point = {};
    nearest = nullptr;
    for (const Ref<FastCollider> shape : shapes) {
        Vec3 touch;
        if (!shape || !touches(*shape, touch)) continue;
        // Distances count from `from`, which need not be the start of the line. At equal distance
        // the earlier shape stays.
        if (nearest && glm::distance(touch, from) >= glm::distance(point, from)) continue;
        point = touch;
        nearest = shape;
    }
    return static_cast<bool>(nearest);
}

/// Appends each shape that the thick test finds, also for a radius of 0.
void AddThicklyTouched(const Vec3& lineStart, const Vec3& lineEnd, ZUtil::Shapes shapes, float radius,
                       std::vector<Vec3>& points, std::vector<Ref<FastCollider>>& touched) {
    for (const Ref<FastCollider> shape : shapes) {
        Vec3 onLine, onShape;
        if (!shape || !shape->IsCylindricalIntersect(lineStart, lineEnd, radius, onLine, onShape)) continue;
        points.push_back(onLine);
        touched.push_back(shape);
    }
}

}  // namespace

bool ZUtil::GetZombieColForGun(const Vec3& lineStart, const Vec3& lineEnd, float radius, std::vector<Hit>& hits) {
    const Vec3 line = lineEnd - lineStart;
    // A radius of exactly 0.2 still casts a ray; 0.25 casts a sphere.
    if (radius > ThickestRay) {
        Physics::CastSphereAll(hits, lineStart, radius, line, glm::length(line), GlobalLayersMask::ShotMask);
    } else {
        Physics::CastRayAll(hits, lineStart, line, glm::length(line), GlobalLayersMask::ShotMask);
    }
    return !hits.empty();
}

bool ZUtil::GetZombiePartColForGun(const Vec3& lineStart, const Vec3& lineEnd, const std::vector<Hit>& hits,
                                   float radius, int penetrateLimit, bool isArmorPiercing,
                                   std::vector<BulletHit>& bulletHits, Ref<SceneObject> src) {
    bulletHits.clear();
    int count = 0;
    // The limit and the stop at the ground work in list order, so the hits should come nearest
    // first; otherwise far objects could use up the limit before near ones.
    for (const Hit& hit : hits) {
        if (count >= penetrateLimit) break;
        // The collider of an earlier cast may be gone by now.
        if (!hit.collider) continue;

        SceneObject& object = hit.collider->Object();
        if (const Ref<ZombieBase> zombie = object.Get<ZombieBase>()) {
            // The zombie tests its own shapes with the shared list, limit and count. The ground
            // check below is skipped for it.
            zombie->IsBulletHit(lineStart, lineEnd, radius, bulletHits, penetrateLimit, isArmorPiercing, count);
            continue;
        }
        if (const Ref<BattlePlayer> fighter = object.Get<BattlePlayer>()) {
            // Adds one hit at most. A fighter whose rough collider was struck but none of whose
            // shapes is touched uses up nothing of the limit.
            CalculateBulletHit(lineStart, lineEnd, radius, bulletHits, count, fighter->colliders, src);
        } else {
            // Anything else has no finer shapes to test, so the point and distance of the cast
            // itself are used.
            AddBulletHit({src, object, hit.point, hit.distance}, bulletHits);
            ++count;
        }
        // Comes after the hit was added, so the ground is itself reported before it stops the
        // shot. Armour-piercing shots go on through it.
        if (!isArmorPiercing && object.Layer() == Layer::Ground) break;
    }
    return count > 0;
}

bool ZUtil::CalculateBulletHit(const Vec3& fromPoint, const Vec3& toPoint, float radius,
                               std::vector<BulletHit>& bulletHits, int& localPenetrate, Shapes shapes,
                               Ref<SceneObject> src) {
    // Takes the first touched shape in list order, not the nearest, so the order of `shapes` sets
    // which part wins where several are touched.
    for (const Ref<FastCollider> shape : shapes) {
        Vec3 point;
        if (!shape || !shape->IsTouched(fromPoint, toPoint, radius, point)) continue;
        AddBulletHit({src, shape->Object(), point, glm::distance(fromPoint, point)}, bulletHits);
        ++localPenetrate;
        return true;
    }
    return false;
}

void ZUtil::AddBulletHit(const BulletHit& hit, std::vector<BulletHit>& bulletHits) {
    // Relies on the list being sorted already. Into distances 2, 5, 5 a new 3 goes second and a
    // new 5 goes last, so equal hits keep the order in which they came.
    bulletHits.insert(std::ranges::upper_bound(bulletHits, hit.distance, {}, &BulletHit::distance), hit);
}

bool ZUtil::GetColForGun(const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes, float radius,
                         std::vector<Vec3>& points, std::vector<Ref<FastCollider>>& touched) {
    // Appends without clearing, and the result tells whether the list holds anything at all,
    // earlier finds included. For the answer of one shot alone the lists must be empty beforehand,
    // as `SimulateGetColForGun` sees to.
    for (const Ref<FastCollider> shape : shapes) {
        Vec3 point;
        if (!shape || !shape->IsTouched(lineStart, lineEnd, radius, point)) continue;
        points.push_back(point);
        touched.push_back(shape);
    }
    return !touched.empty();
}

bool ZUtil::GetFirstColForSkill(const Vec3& currentPos, const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes,
                                float radius, Vec3& point, Ref<FastCollider>& nearest) {
    // Uses the thick test even for a radius of 0, unlike `IsTouched`, which would switch to the
    // thin one. The shapes are ranked by the point on the line.
    return FindNearestShape(currentPos, shapes, point, nearest, [&](FastCollider& shape, Vec3& onLine) {
        Vec3 onShape;
        return shape.IsCylindricalIntersect(lineStart, lineEnd, radius, onLine, onShape);
    });
}

bool ZUtil::GetFirstCollider(const Vec3& currentPos, const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes,
                             Vec3& point, Ref<FastCollider>& nearest) {
    return FindNearestShape(currentPos, shapes, point, nearest, [&](const FastCollider& shape, Vec3& onLine) {
        return shape.IsLineSegmentIntersect(lineStart, lineEnd, onLine);
    });
}

bool ZUtil::GetColForShotGun(const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes, float radius,
                             std::vector<Vec3>& points, std::vector<Ref<FastCollider>>& touched, float angle,
                             int countBullet) {
    points.clear();
    touched.clear();
    for (const Ref<FastCollider> shape : shapes) {
        Vec3 onLine, onShape;
        if (!shape || !shape->IsCylindricalIntersect(lineStart, lineEnd, radius, onLine, onShape)) continue;
        if (Angle(lineEnd - lineStart, onShape - lineStart) >= angle) continue;
        points.push_back(onShape);
        touched.push_back(shape);
    }

    // Each draw brings one of the remaining candidates to the front.
    const int candidates = static_cast<int>(touched.size());
    // Five bullets on three candidates keep three; a count of 0 or below keeps none, and the
    // result is then false.
    const auto kept = static_cast<std::size_t>(std::clamp(countBullet, 0, candidates));
    Random random = Random::FromClock();
    // With A, B, C, D and two to keep, a first draw of place 2 gives C, B, A, D; a second draw of
    // place 3 gives C, D, A, B, and C and D stay. Drawing from `place` onwards means that no
    // candidate is picked twice. Both lists are swapped alike to keep each point with its shape.
    for (std::size_t place = 0; place < kept; ++place) {
        const auto drawn = static_cast<std::size_t>(random.Below(static_cast<int>(place), candidates));
        std::swap(points[place], points[drawn]);
        std::swap(touched[place], touched[drawn]);
    }
    points.resize(kept);
    touched.resize(kept);
    return kept > 0;
}

bool ZUtil::SimulateGetColForGun(const Vec3& lineStart, const Vec3& lineEnd, Shapes shapes, float radius,
                                 std::vector<Vec3>& points, std::vector<Ref<FastCollider>>& touched) {
    points.clear();
    touched.clear();
    return GetColForGun(lineStart, lineEnd, shapes, radius, points, touched);
}

bool ZUtil::SimulateGetZombieColForGun(const Vec3& lineStart, const Vec3& lineEnd, float radius,
                                       std::vector<Vec3>& points, std::vector<Ref<Collider>>& colliders) {
    // Narrower than `ShotMask`: ground and dynamic objects are left out.
    constexpr LayerMask mask = GlobalLayersMask::ZombieMask | GlobalLayersMask::EquipmentMask;
    const Vec3 line = lineEnd - lineStart;
    std::vector<Hit> hits;
    // Any radius above 0 casts a sphere here, without the threshold of the gun's search. The
    // sphere ends at `lineEnd`, while the ray uses the line only for its direction and runs on to
    // `Physics::Far`.
    if (radius > 0) {
        Physics::CastSphereAll(hits, lineStart, radius, line, glm::length(line), mask);
    } else {
        Physics::CastRayAll(hits, lineStart, line, Physics::Far, mask);
    }
    points.clear();
    colliders.clear();
    for (const Hit& hit : hits) {
        points.push_back(hit.point);
        colliders.push_back(hit.collider);
    }
    return !hits.empty();
}

bool ZUtil::SimulateGetZombiePartColForGun(const Vec3& lineStart, const Vec3& lineEnd,
                                           const std::vector<Ref<Collider>>& zombies, float radius,
                                           std::vector<Vec3>& points, std::vector<Ref<FastCollider>>& touched) {
    points.clear();
    touched.clear();
    // Collects from each box in turn, so the result is grouped by zombie and not sorted by
    // distance. A box that is listed twice gives its shapes twice.
    for (const Ref<Collider> box : zombies) {
        if (!box) continue;
        AddThicklyTouched(lineStart, lineEnd, box->Object().AllBelow<FastCollider>(Which::Active), radius, points,
                          touched);
    }
    return !touched.empty();
}

int ZUtil::count_children(const SceneObject& object) {
    int count = 0;
    // Counts all descendants but not the object itself: with two children, one of which has three
    // of its own, the sum is (1 + 3) + (1 + 0) = 5.
    object.ForEachChild([&count](const SceneObject& child) { count += 1 + count_children(child); });
    return count;
}

}  // namespace game
