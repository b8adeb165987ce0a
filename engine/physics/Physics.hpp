#pragma once

#include <optional>
#include <vector>

#include "engine/physics/Hit.hpp"
#include "engine/scene/Layer.hpp"

namespace engine {

class SceneObject;
struct Meeting;

/// Casts against the active colliders, and the physics step.
///
/// A cast sees the scene as it is in that statement, triggers too. A direction may have any length; without one, or
/// with a value that is not a number, nothing is hit. Of hits equally far away the older collider comes first.
///
/// Contact calls go to the active components on either collider's object and on the object of its body. For a trigger
/// one of the two colliders needs a `Body`; for `OnCollision` one that is not kinematic. Once a collider is switched
/// off or destroyed, nobody is told of its other contacts, nor of their end.
class Physics {
public:
    static constexpr float Far = 100'000;
    static constexpr LayerMask Hittable = ~Layer::Mask(Layer::TriggerVolumes);

    /// The nearest hit. A ray does not hit the collider that it starts in, nor a mesh from behind.
    static std::optional<Hit> CastRay(const Vec3& origin, const Vec3& direction, float length = Far,
                                      LayerMask mask = Hittable);
    /// Tests one collider alone, whatever its layer. One that is none or not active is not hit.
    static std::optional<Hit> CastRay(Ref<Collider> collider, const Vec3& origin, const Vec3& direction,
                                      float length = Far);
    /// Replaces the entries of `hits` by one for each collider, nearest first. Keep the list, and its memory is reused.
    static void CastRayAll(std::vector<Hit>& hits, const Vec3& origin, const Vec3& direction, float length = Far,
                           LayerMask mask = Hittable);

    /// What a sphere touches at its start is hit at distance 0 with `origin` as point, also without a direction.
    static std::optional<Hit> CastSphere(const Vec3& origin, float radius, const Vec3& direction, float length = Far,
                                         LayerMask mask = Hittable);
    static void CastSphereAll(std::vector<Hit>& hits, const Vec3& origin, float radius, const Vec3& direction,
                              float length = Far, LayerMask mask = Hittable);

    /// Until one of them is switched off, the two neither collide nor set each other off. With one that is none it does
    /// nothing.
    static void IgnorePair(Ref<Collider> one, Ref<Collider> other);

    /// In units a second, each second.
    static constexpr Vec3 Gravity() { return {0, -9.81f, 0}; }

    /// For the view, which draws bodies on their way between the last two steps, so that slow motion is smooth: the
    /// change, in the world's space, from where an object is to where it is drawn. Rules see only the steps.
    static Mat4 ShownShift(const SceneObject& object);

    /// For the frame: moves the bodies by one fixed step, then makes the contact calls.
    static void Step();

private:
    static bool IsStanding(Ref<Collider> collider);
    static void TellSide(const Meeting& meeting);
    static void TellObject(Ref<SceneObject> object, const Meeting& meeting);
};

}  // namespace engine
