#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include <BulletCollision/CollisionShapes/btCompoundShape.h>
#include <BulletDynamics/Dynamics/btRigidBody.h>

#include "engine/core/Recycling.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/bullet/Convert.hpp"

namespace engine::bullet {

class Volume;

/// A body as the solver sees it. Any change of its settings or parts takes it apart, and the next step builds it anew
/// from the component, which holds all that must last. Only a dynamic one, which is not kinematic, is in the solver.
class Solid : public Recycled {
public:
    Body& body;
    RecycledVector<Volume*> parts;     ///< its solid colliders; while it is built, in the order of its shape's children
    std::optional<btRigidBody> rigid;  ///< stands at the centre of mass; none while it is apart
    int depth = 0;                     ///< how many objects stand above it

    explicit Solid(Body& owner) : body(owner) {}
    /// Null unless the body is active.
    static Solid* Of(Ref<Body> body);

    void Enter();
    void Leave();

    void AddPart(Volume& part);
    void RemovePart(Volume& part);
    void NoteMoveOf(const Volume& part);
    /// Counts the joints on a body that is or was active: a limb is built steadier.
    static void CountJoint(Ref<Body> body, int change);

    // The stages of a step, in their order.
    void ReadSettings();
    void Build();
    void ReadPlace();
    void ReadMotion(float seconds);
    void StopAtWalls();
    void WriteBack();

    /// From its place to the one that it had at this share of its last step; no change when the game has moved it
    /// since.
    Mat4 ShiftBackInStep(float share) const;

    bool IsDynamic() const { return !settings.kinematic; }
    bool IsAsleep() const { return rigid && !rigid->isActive(); }
    void Wake();
    btVector3 CentreOfParts() const;
    /// From its object's place to that of `rigid`.
    const btTransform& CentreShift() const { return centreShift; }

private:
    struct Settings {
        bool kinematic = true;
        float mass = 1;
        bool useGravity = true;
        bool freezeRotation = false;

        bool operator==(const Settings&) const = default;
    };

    void TakeApart();
    void RejoinVolumes();
    void BuildShape(const btTransform& place);
    btVector3 InertiaPerMass() const;

    Settings settings;
    std::optional<btCompoundShape> shape;
    btTransform centreShift = btTransform::getIdentity();
    float thickness = 0;  ///< half its smallest extent
    int jointCount = 0;
    bool isInWorld = false;

    // What the component and its object held when they last agreed with `rigid`.
    std::uint32_t placeVersion = 0;
    Vec3 velocity;
    Vec3 spin;
    btTransform placeBeforeStep = btTransform::getIdentity();
};

}  // namespace engine::bullet
