#pragma once

#include <vector>

#include "engine/core/Math.hpp"

namespace engine {

class Camera;

/// From where, and in what light, a part of the picture is seen.
struct Eye {
    static constexpr std::size_t MostLights = 8;

    Mat4 worldToClip;
    Vec3 position;
    Quat rotation;
    bool isFlat = true;

    Colour ambient;
    Colour fogColour;
    float fogDensity = 0;
    std::vector<Vec4> lightPlaces;   ///< a point with its range as w; or the way to a sun, with w 0
    std::vector<Vec4> lightColours;  ///< times their strength

    /// In the scene's look, with its suns and the point lights nearest to the camera.
    static Eye Of(const Camera& camera);
    /// In a light of its own, so that a model on a screen looks the same over every scene.
    static Eye OfUi();

    /// The direction from a point toward the viewer; not of length 1.
    Vec3 SeenFrom(const Vec3& point) const { return isFlat ? rotation * -Axis::Forward : position - point; }
};

}  // namespace engine
