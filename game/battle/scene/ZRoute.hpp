#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A path through the scene, read by a fraction 0 to 1 of its length.
class ZRoute : public Component {
public:
    /// Samples the path; it must run before the route is read.
    void CalculateSegments() { PENDING("samples a route"); }

    Vec3 GetPositionOnRoute(float /*t*/) const {
        PENDING("finds a point of a route");
        return {};
    }
    Quat GetOrientationOnRoute(float /*t*/) const {
        PENDING("finds the direction of a route");
        return {};
    }
    /// In world units.
    float GetLength() const {
        PENDING("measures a route");
        return 0;
    }

    /// Puts `traveller` `distance` further along from the fraction `t`, or back when that is below 0, and answers its
    /// new fraction. A route without length is passed at once.
    float Carry(SceneObject& traveller, float t, float distance) const;
};

}  // namespace game
