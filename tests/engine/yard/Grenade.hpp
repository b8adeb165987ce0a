#pragma once

#include <vector>

#include "engine/physics/Hit.hpp"
#include "tests/engine/yard/Yard.hpp"

namespace yard {

/// Flies in an arc and bursts on the first thing that it touches, which ends it. It comes from the pool "Debris".
class Grenade : public Component {
public:
    float flightSeconds = 1;
    float blastRadius = 1.2f;  ///< kills whoever it touches
    float blastForce = 2500;   ///< on each part of a body at the centre

    void ThrowAt(const Vec3& target);

    static void Describe(ClassList<Grenade>& it);

private:
    void OnCollision(const Contact& contact) override;

    std::vector<Hit> caught;  ///< kept for its memory
};

}  // namespace yard
