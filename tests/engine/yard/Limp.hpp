#pragma once

#include <vector>

#include "tests/engine/yard/Yard.hpp"

namespace engine {
class Body;
class Joint;
}  // namespace engine

namespace yard {

/// While this is on, its figure is a ragdoll; the clip player must be off for that time. Switched off, it puts the
/// bones back. The parts are made once, in the shape of the figure's `BoneCapsules`, so that a death makes nothing.
class Limp : public Component {
public:
    float partMass = 5;

    /// Pushes every part away from a point.
    void PushFrom(const Vec3& centre, float force, float radius);

    static void Describe(ClassList<Limp>& it);

private:
    struct Part {
        Ref<Collider> collider;
        Ref<Body> body;
        Ref<Joint> joint;  ///< none for the hips
        Vec3 restPosition;
        Quat restRotation;
    };

    void OnCreate() override;
    void OnEnable() override { SwitchParts(true); }
    void OnDisable() override;

    void SwitchParts(bool on);

    std::vector<Part> parts;
};

}  // namespace yard
