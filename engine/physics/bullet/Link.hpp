#pragma once

#include <memory>
#include <optional>

#include <BulletDynamics/ConstraintSolver/btGeneric6DofSpring2Constraint.h>

#include "engine/core/Recycling.hpp"
#include "engine/physics/Joint.hpp"

namespace engine::bullet {

class Solid;

/// A joint as the solver sees it. It lets go whenever one of its bodies is taken apart, and takes hold again, with the
/// same pose at rest, in the next step.
class Link : public Recycled {
public:
    explicit Link(Joint& owner) : joint(owner) {}
    Link(const Link&) = delete;

    // As the joint is switched on and off. Leaving forgets what was read.
    void Enter();
    void Leave();

    // The stages of a step: before the bodies are built, and after.
    void ReadOnce();
    void Hold();

    /// Whether it holds this body just now.
    bool Holds(const Solid& solid) const { return constraint && (ownSolid == &solid || otherSolid == &solid); }
    void Wake();
    void Release();

private:
    /// What was read from the joint.
    struct Pin {
        Ref<Body> own;
        Ref<Body> other;
        bool isToWorld = false;
        btTransform inOwn;    ///< x is the twist axis, y the swing axis
        btTransform inOther;  ///< the same place, as it was, seen from the other object or the world
        btVector3 low;        ///< radians about the three axes
        btVector3 high;
    };

    void CountAtBodies(int change);

    Joint& joint;
    std::optional<Pin> pin;
    std::unique_ptr<btGeneric6DofSpring2Constraint> constraint;
    Solid* ownSolid = nullptr;
    Solid* otherSolid = nullptr;
};

}  // namespace engine::bullet
