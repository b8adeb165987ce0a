#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Spline;
}  // namespace engine

namespace game {

/// A path through the scene, read by a fraction 0 to 1 of its length; fractions are held to that.
class ZRoute : public Component {
public:
    Ref<Spline> spline;  ///< that of its own object, unless the scene names another
    int numSegments = 32;

    /// Samples the spline. A route that nobody has sampled does so when it is first read.
    void CalculateSegments() const;
    bool isValid() const { return !positions.empty(); }

    Vec3 GetPositionOnRoute(float t) const;
    Quat GetOrientationOnRoute(float t) const;
    float GetLength() const;

    /// The fraction that lies `distance` further along from `t`, or back when that is below 0. A route without length
    /// is passed at once.
    float Further(float t, float distance) const;
    /// Puts `traveller` there, turned along the route, and answers its new fraction.
    float Carry(SceneObject& traveller, float t, float distance) const;

    static void Describe(ClassList<ZRoute>& it);

private:
    void OnCreate() override;

    // One more of each than there are segments.
    mutable std::vector<Vec3> positions;
    mutable std::vector<Quat> orientations;
};

}  // namespace game
