#pragma once

#include <optional>
#include <vector>

#include <LinearMath/btVector3.h>

#include "engine/physics/Hit.hpp"
#include "engine/scene/Layer.hpp"

namespace engine::bullet {

class Volume;

/// A sphere on a straight way, or with radius 0 a ray. It sees the volumes as they were last refreshed.
class Cast {
public:
    Cast(const Vec3& start, float sphereRadius, const Vec3& heading, float wayLength);

    std::optional<Hit> Against(Volume& volume) const;
    /// Appends the hits on all volumes of these layers, in no order.
    void Collect(LayerMask mask, std::vector<Hit>& hits) const;
    /// The first fixture that would stop `mover`.
    std::optional<Hit> NearestFixture(const Volume& mover) const;

private:
    template <class Visit>
    void ForEachOnTheWay(Visit visit) const;
    std::optional<Hit> RayAgainstPlainShape(const Volume& volume) const;
    std::optional<Hit> SweepAgainst(Volume& volume) const;
    bool TouchesAtStart(Volume& volume) const;

    btVector3 origin;
    btVector3 direction;  ///< of length 1
    float radius;
    float length;
    bool isSound;
};

}  // namespace engine::bullet
