#pragma once

#include <vector>

#include "engine/physics/Hit.hpp"
#include "tests/engine/yard/Yard.hpp"

namespace engine {
class Line;
}

namespace yard {

class Horde;
class Walker;

/// Fires from its object's place at the walkers of a horde, and now and then throws a grenade. It holds its fire
/// while its object is off.
class Shooter : public Component {
public:
    Ref<Horde> horde;
    Ref<Template> grenade;
    Ref<Line> tracer;  ///< shows the last shot
    float range = 11;  ///< within which it chooses a target
    float shotSeconds = 0.35f;
    float throwSeconds = 4;
    float spread = 0.08f;  ///< how far it misses the point that it aims at
    float shotForce = 1500;

    /// Wounds the first figure on the ray, unless a wall comes before it.
    void FireAt(const Vec3& point);

    static void Describe(ClassList<Shooter>& it);

private:
    void OnEnable() override;

    Routine KeepFiring();
    Routine KeepThrowing();
    Ref<Walker> ChooseTarget() const;

    std::vector<Hit> met;  ///< kept for its memory
};

}  // namespace yard
