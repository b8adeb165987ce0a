/*
 * Answers casts against the Bullet world and runs the fixed step with its contact calls. Casts by
 * mask all end in `CastSphereAll`, a ray being a sphere of radius 0, which refreshes the world,
 * collects the hits and sorts them. `Step` moves the world first and then tells both sides of each
 * meeting. A listener may switch off or destroy things, so what a call needs is tested again on
 * the way.
 */
#include "engine/physics/Physics.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Guard.hpp"
#include "engine/core/Static.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Contact.hpp"
#include "engine/physics/bullet/Cast.hpp"
#include "engine/physics/bullet/World.hpp"

namespace engine {
namespace {

using bullet::Cast;
using bullet::World;

/// In the order of `Meeting::Call`.
constexpr std::string_view CallNames[] = {"OnTriggerEnter", "OnTriggerStay", "OnTriggerExit", "OnCollision"};

Static<double> steppedTime;  ///< the game time that all steps so far stand for
Static<std::vector<Hit>> spareHits;
Static<std::vector<Ref<Component>>> listeners;

bool IsNearer(const Hit& one, const Hit& other) {
    if (one.distance != other.distance) return one.distance < other.distance;
    // Without this, hits at the same distance would come in whatever order the sort left them, and
    // spheres that touch several colliders at their start give many hits at 0.
    return one.collider->CreationOrder() < other.collider->CreationOrder();
}

}  // namespace

std::optional<Hit> Physics::CastRay(const Vec3& origin, const Vec3& direction, float length, LayerMask mask) {
    return CastSphere(origin, 0, direction, length, mask);
}

std::optional<Hit> Physics::CastRay(Ref<Collider> collider, const Vec3& origin, const Vec3& direction, float length) {
    if (!collider || !collider->IsActive()) return {};
    World::Get().Refresh();
    return Cast(origin, 0, direction, length).Against(*collider->volume);
}

void Physics::CastRayAll(std::vector<Hit>& hits, const Vec3& origin, const Vec3& direction, float length,
                         LayerMask mask) {
    CastSphereAll(hits, origin, 0, direction, length, mask);
}

std::optional<Hit> Physics::CastSphere(const Vec3& origin, float radius, const Vec3& direction, float length,
                                       LayerMask mask) {
    // The shared list is overwritten by the next such cast, so the nearest hit is returned as a
    // copy.
    CastSphereAll(*spareHits, origin, radius, direction, length, mask);
    if (spareHits->empty()) return {};
    return spareHits->front();
}

void Physics::CastSphereAll(std::vector<Hit>& hits, const Vec3& origin, float radius, const Vec3& direction,
                            float length, LayerMask mask) {
    constexpr std::size_t UsualHits = 32;  // a kept list has its room at once, not in the thick of a battle
    hits.clear();
    hits.reserve(UsualHits);
    // The list is already empty here, so without a world no hits from an earlier cast remain in
    // it.
    if (!World::Exists()) return;
    World::Get().Refresh();
    Cast(origin, radius, direction, length).Collect(mask, hits);
    std::sort(hits.begin(), hits.end(), IsNearer);
}

void Physics::IgnorePair(Ref<Collider> one, Ref<Collider> other) {
    if (!one || !other) return;
    // Both lists need the entry, because whichever collider is switched off first removes itself
    // from the other's.
    one->Ignore(other);
    other->Ignore(one);
}

Mat4 Physics::ShownShift(const SceneObject& object) {
    const bullet::Solid* solid = bullet::Solid::Of(object.InParents<Body>());
    // With steps done up to 1.00, game time 1.01 and a step of 0.02, the share is 0.5.
    const auto share = static_cast<float>((Clock::GameTime() - *steppedTime) / Clock::FixedStep());
    return solid ? solid->ShiftBackInStep(share) : Mat4();
}

void Physics::Step() {
    *steppedTime += Clock::FixedStep();
    // The time has moved on before this return, so `ShownShift` keeps the right share once a world
    // exists.
    if (!World::Exists()) return;
    const auto goesOn = [](const Meeting::Side& side) {
        // The order matters: the volume may be read only once the collider is known to stand. The
        // life tells a collider that was switched off and on again from the one that met.
        return IsStanding(side.collider) && side.collider->volume->life == side.life;
    };
    for (const Meeting& meeting : World::Get().Step(Clock::FixedStep())) {
        if (!goesOn(meeting.own) || !goesOn(meeting.other)) continue;
        TellSide(meeting);
        // A bullet that ends itself on a hit has still hit its target.
        if (goesOn(meeting.other) && meeting.own.collider) TellSide(meeting.Reversed());
    }
}

bool Physics::IsStanding(Ref<Collider> collider) {
    return collider && collider->IsActive() && !collider->isDoomed && !collider->Object().IsDying();
}

void Physics::TellSide(const Meeting& meeting) {
    SceneObject& object = meeting.own.collider->Object();
    const Ref<Body> body = meeting.own.body;
    TellObject(object, meeting);
    // A body on the collider's own object was reached by the first call and must not be told
    // twice.
    if (body && &body->Object() != &object) TellObject(body->Object(), meeting);
}

void Physics::TellObject(Ref<SceneObject> object, const Meeting& meeting) {
    // Listeners are gathered first, since a call may add or remove components of the object while
    // the loop runs.
    listeners->clear();
    for (const auto& component : object->Components()) listeners->emplace_back(*component);

    const Ref<Collider> other = meeting.other.collider;
    for (const Ref<Component> listener : *listeners) {
        // An earlier listener may have destroyed the other collider, and then there is nothing
        // left to report.
        if (!other) return;
        if (!listener || !listener->IsActive() || listener->isDoomed || listener->Object().IsDying()) continue;
        Guarded(listener, CallNames[static_cast<std::size_t>(meeting.call)], [&] {
            switch (meeting.call) {
            case Meeting::Call::OnTriggerEnter: return listener->OnTriggerEnter(other);
            case Meeting::Call::OnTriggerStay: return listener->OnTriggerStay(other);
            case Meeting::Call::OnTriggerExit: return listener->OnTriggerExit(other);
            case Meeting::Call::OnCollision:
                return listener->OnCollision({meeting.own.collider, other, meeting.point, meeting.normal});
            }
        });
    }
}

}  // namespace engine
