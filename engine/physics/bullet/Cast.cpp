/*
 * Finds where a ray or a moving sphere meets colliders. `Collect` and `NearestFixture` walk the
 * world's tree and hand the volumes near the way to `Against`. That solves rays on boxes, spheres
 * and capsules by formula and leaves meshes and moving spheres to a Bullet sweep, after a test of
 * what the sphere touches at its start. The constructor decides whether the input can be used at
 * all; an unsound cast hits nothing.
 */
#include "engine/physics/bullet/Cast.hpp"

#include <algorithm>

#include <BulletCollision/CollisionShapes/btSphereShape.h>
#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>

#include "engine/physics/bullet/World.hpp"

// The library finds a ray's hit on any convex shape by approaching it, which is slow and is off by more than the size
// of a small collider. So boxes, spheres and capsules are solved here, each in its own space.

namespace engine::bullet {
namespace {

using Form = Collider::Form;

constexpr float Endless = 1e30f;

/// Where a line goes into a shape; `distance` is below 0 when that lies behind its origin.
struct Entry {
    // Counted in lengths of the direction passed in, so it is a true distance only for a direction
    // of length 1.
    float distance;
    btVector3 normal;
};

/// The stretch of a line that lies in a box.
struct Passage {
    // Begins as the whole line; each axis of the box then narrows it.
    float from = -Endless;
    float to = Endless;
    int axis = 0;  ///< of the face by which it goes in
};

std::optional<Passage> ThroughBox(const btVector3& origin, const btVector3& direction, const btVector3& half) {
    Passage passage;
    for (int axis = 0; axis < 3; ++axis) {
        // A line parallel to these two faces never crosses them: it misses if it runs outside
        // them, and otherwise this axis sets no limit. It also avoids a division by almost 0.
        if (std::abs(direction[axis]) < 1e-12f) {
            if (std::abs(origin[axis]) > half[axis]) return {};
            continue;
        }
        // This is the face by which the line leaves, and its opposite is the one by which it
        // enters. With half size 1, origin -3 and direction 1, it enters at 2 and leaves at 4.
        const float face = std::copysign(half[axis], direction[axis]);
        const float from = (-face - origin[axis]) / direction[axis];
        if (from > passage.from) passage = {from, passage.to, axis};
        passage.to = std::min(passage.to, (face - origin[axis]) / direction[axis]);
    }
    // It left the box on one axis before it had entered on another, so it passes by a corner.
    if (passage.from > passage.to) return {};
    return passage;
}

std::optional<Entry> IntoBox(const btVector3& origin, const btVector3& direction, const btVector3& half) {
    const std::optional<Passage> passage = ThroughBox(origin, direction, half);
    if (!passage) return {};
    btVector3 normal(0, 0, 0);
    normal[passage->axis] = direction[passage->axis] > 0 ? -1 : 1;
    return Entry{passage->from, normal};
}

/// `direction` may have any length but 0. Measured from the line's nearest point, which keeps far shots exact.
std::optional<Entry> IntoSphere(const btVector3& origin, const btVector3& direction, float radius) {
    // From (-5, 0.6, 0) along x to a sphere of radius 1, the nearest point is 5 away and `room` is
    // 1 - 0.36 = 0.64. The line goes in 0.8 before that point, at 4.2.
    const float toNearest = -origin.dot(direction) / direction.length2();
    const btVector3 nearest = origin + direction * toNearest;
    const float room = radius * radius - nearest.length2();
    if (room < 0) return {};
    const float back = std::sqrt(room / direction.length2());
    return Entry{toNearest - back, (nearest - direction * back) / radius};
}

std::optional<Entry> IntoCapsule(const btVector3& origin, const btVector3& direction, float radius, float halfLength,
                                 int axis) {
    // Seen along its axis it is a circle; where the line goes into that tells the side from the caps.
    btVector3 flatOrigin = origin, flatDirection = direction, cap(0, 0, 0);
    flatOrigin[axis] = flatDirection[axis] = 0;
    // Stands for a line along the axis, which never crosses the side: it comes from far out at the
    // end opposite to its direction, so that end's cap is the one to test.
    float along = -direction[axis] * Endless;
    if (flatDirection.length2() > 1e-12f) {
        const std::optional<Entry> side = IntoSphere(flatOrigin, flatDirection, radius);
        if (!side) return {};
        // The flat direction was not brought to length 1, so the distance found in the circle also
        // holds for the full line.
        along = origin[axis] + direction[axis] * side->distance;
        if (std::abs(along) <= halfLength) return side;
    }
    // A line that enters the circle beyond one end can reach the capsule only through the cap
    // there. With half length 1 and `along` at 1.4, that is the cap at 1.
    cap[axis] = std::copysign(halfLength, along);
    return IntoSphere(origin - cap, direction, radius);
}

btTransform At(const btVector3& point) { return btTransform(btMatrix3x3::getIdentity(), point); }

}  // namespace

// `isSound` reads the member `radius`, which must therefore stay declared before it. The length is
// capped so that an infinite one still gives a finite end point.
Cast::Cast(const Vec3& start, float sphereRadius, const Vec3& heading, float wayLength)
    : origin(ToBullet(start)),
      direction(ToBullet(Normalised(heading))),
      radius(sphereRadius),
      length(std::min(wayLength, Endless)),
      isSound(IsFinite(start) && IsFinite(heading) && std::isfinite(radius) && radius >= 0 && wayLength >= 0) {
    if (!direction.isZero()) return;
    // A sphere without a direction can still report what it touches, so it gets any direction and
    // length 0. A ray without one is unsound.
    isSound &= radius > 0;
    direction = ToBullet(Axis::Forward);
    length = 0;
}

template <class Visit>
void Cast::ForEachOnTheWay(Visit visit) const {
    if (!isSound) return;
    btVector3 inverse;
    unsigned signs[3];
    for (int axis = 0; axis < 3; ++axis) {
        inverse[axis] = std::abs(direction[axis]) < 1e-18f ? BT_LARGE_FLOAT : 1 / direction[axis];
        signs[axis] = inverse[axis] < 0;
    }
    // The tree leaves out what a line only grazes.
    const btVector3 reach = btVector3(1, 1, 1) * (radius + 1e-3f);
    World& world = World::Get();
    LeafVisitor visitor(visit);
    // The direction has length 1, so `length` serves as the tree's upper limit as it is. The walk
    // works on the world's own stack, so `visit` must not start another walk.
    world.tree.rayTestInternal(world.tree.m_root, origin, origin + direction * length, inverse, signs, length, -reach,
                               reach, world.treeStack, visitor);
}

std::optional<Hit> Cast::Against(Volume& volume) const {
    if (!isSound) return {};
    if (radius == 0)
        return volume.collider.GetForm() == Form::Mesh ? SweepAgainst(volume) : RayAgainstPlainShape(volume);
    // The sphere has not moved yet, so the hit gets its start as the point and the reverse of its
    // way as the normal.
    if (TouchesAtStart(volume)) return Hit{ToVec3(origin), ToVec3(-direction), 0, volume.collider};
    return SweepAgainst(volume);
}

void Cast::Collect(LayerMask mask, std::vector<Hit>& hits) const {
    ForEachOnTheWay([&](Volume& volume) {
        if (!(mask & Layer::Mask(volume.layer))) return;
        if (const std::optional<Hit> hit = Against(volume)) hits.push_back(*hit);
    });
}

std::optional<Hit> Cast::NearestFixture(const Volume& mover) const {
    std::optional<Hit> nearest;
    ForEachOnTheWay([&](Volume& volume) {
        // Both tests come before `Against`, so no shape is solved for a volume that could not stop
        // the mover.
        if (!volume.IsFixture() || !volume.Blocks(mover)) return;
        const std::optional<Hit> hit = Against(volume);
        if (hit && (!nearest || hit->distance < nearest->distance)) nearest = hit;
    });
    return nearest;
}

std::optional<Hit> Cast::RayAgainstPlainShape(const Volume& volume) const {
    const btTransform& place = volume.object.getWorldTransform();
    const btVector3 from = place.invXform(origin);
    // A vector times a rotation matrix is turned by its inverse, here into the shape's space.
    // Turning keeps lengths, so distances found there hold in the world too.
    const btVector3 along = direction * place.getBasis();
    const Vec3& measures = volume.measures;
    const Form form = volume.collider.GetForm();
    const std::optional<Entry> entry = form == Form::Box ? IntoBox(from, along, ToBullet(measures))
                                       : form == Form::Sphere
                                           ? IntoSphere(from, along, measures.x)
                                           : IntoCapsule(from, along, measures.x, measures.y, volume.CapsuleAxis());
    // A distance below 0 means that the ray starts inside the shape or has it behind. Asked this
    // way round, a distance that is not a number is refused as well.
    if (!entry || !(entry->distance >= 0 && entry->distance <= length)) return {};
    return Hit{ToVec3(origin + direction * entry->distance), ToVec3(place.getBasis() * entry->normal), entry->distance,
               volume.collider};
}

std::optional<Hit> Cast::SweepAgainst(Volume& volume) const {
    // The library answers in shares of the way, so it gets only the stretch near the collider.
    const btVector3 reach = volume.bounds.Extents() + btVector3(1, 1, 1) * (radius + 0.1f);
    const std::optional<Passage> passage = ThroughBox(origin - volume.bounds.Center(), direction, reach);
    if (!passage) return {};
    const float first = std::max(passage->from, 0.f);
    const float last = std::min(passage->to, length);
    // The stretch lies behind the start or beyond the length.
    if (first >= last) return {};

    const btVector3 from = origin + direction * first;
    const btVector3 to = origin + direction * last;
    btCollisionObject& target = volume.object;
    const auto hitAt = [&](const btVector3& point, const btVector3& normal, float share) {
        // Turns the share back into a distance from the cast's start: 0.25 of a stretch from 40 to
        // 44 is 41.
        return Hit{ToVec3(point), Normalised(ToVec3(normal)), first + (last - first) * share, volume.collider};
    };
    if (radius == 0) {
        btCollisionWorld::ClosestRayResultCallback found(from, to);
        found.m_flags = btTriangleRaycastCallback::kF_FilterBackfaces;
        btCollisionWorld::rayTestSingle(At(from), At(to), &target, target.getCollisionShape(),
                                        target.getWorldTransform(), found);
        if (!found.hasHit()) return {};
        return hitAt(found.m_hitPointWorld, found.m_hitNormalWorld, found.m_closestHitFraction);
    }
    const btSphereShape sphere(radius);
    btCollisionWorld::ClosestConvexResultCallback found(from, to);
    btCollisionWorld::objectQuerySingle(&sphere, At(from), At(to), &target, target.getCollisionShape(),
                                        target.getWorldTransform(), found, 0);
    if (!found.hasHit()) return {};
    return hitAt(found.m_hitPointWorld, found.m_hitNormalWorld, found.m_closestHitFraction);
}

// A sweep misses what the sphere already touches, unless it goes further in.
bool Cast::TouchesAtStart(Volume& volume) const {
    // Comparing boxes is cheap and spares most volumes the exact test.
    if (!Intersect(volume.bounds, btDbvtVolume::FromCR(origin, radius))) return false;
    btSphereShape sphere(radius);
    btCollisionObject probe;
    // The probe only points to the sphere, which must outlive it, and it is never added to the
    // world.
    probe.setCollisionShape(&sphere);
    probe.setWorldTransform(At(origin));
    return World::Get().Overlap(probe, volume.object);
}

}  // namespace engine::bullet
