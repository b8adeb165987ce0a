#pragma once

#include <memory>

#include "engine/scene/Component.hpp"

namespace engine {

namespace bullet {
class Solid;
}

/// Lets physics move its object, with the colliders at and below it as its shape.
///
/// It has no place of its own: read and write the object's transform. Fields may be written at any time.
class Body : public Component {
public:
    bool kinematic = false;  ///< moved by the game alone: it sets off triggers and is in the way of other bodies
    float mass = 1;
    bool useGravity = true;
    bool freezeRotation = false;
    Vec3 velocity;  ///< of its centre of mass, in units a second; a kinematic body loses it
    Vec3 spin;      ///< about the world's axes, in degrees a second

    Body();
    ~Body() override;

    // Each acts in the next physics step alone: speed gain = force × step / mass. World space. They are lost on a body
    // that is kinematic by then, or not active.
    void Push(const Vec3& force);
    void PushAt(const Vec3& force, const Vec3& point);
    /// Straight away from `centre`, with a force that falls to 0 at `radius`.
    void PushFrom(const Vec3& centre, float force, float radius);
    /// The same gain whatever the mass.
    void Accelerate(const Vec3& acceleration);

    /// In the world: the middle of its solid colliders, or without any its object's position.
    Vec3 CentreOfMass() const;
    /// Whether it has lain still for a while; it then costs nothing until something disturbs it.
    bool IsAtRest() const;

    static void Describe(ClassList<Body>& it);

private:
    /// What waits for the next step.
    struct Pushes {
        Vec3 force;
        Vec3 torque;
        Vec3 acceleration;

        bool operator==(const Pushes&) const = default;
    };

    void OnEnable() override;
    void OnDisable() override;

    Pushes pushes;
    std::unique_ptr<bullet::Solid> solid;  ///< from its first `OnEnable` on

    friend class bullet::Solid;
};

}  // namespace engine
