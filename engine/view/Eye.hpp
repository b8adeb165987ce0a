#pragma once

#include <array>

#include "engine/core/Math.hpp"

namespace engine {

class Camera;
class Image;

/// From where, and in what light, a part of the picture is seen. `SceneLook` says what the air's fields mean.
struct Eye {
    static constexpr int MostLights = 8;

    struct Lamp {
        Vec4 place;   ///< a point with its range as w; or the way to a sun, with w 0
        Vec4 colour;  ///< times its strength; black for one that is not there
    };

    Mat4 worldToClip;
    Vec3 position;
    Quat rotation;
    bool isFlat = true;

    Colour ambient;
    Colour groundAmbient;
    float floorHeight = -1e6f;
    Colour fogColour;
    Colour sunHaze{0, 0, 0, 0};
    float fogStart = 0;
    float fogDensity = 0;
    float vignette = 0;
    const Image* sky = nullptr;

    std::array<Lamp, MostLights> lamps{};  ///< the first is a sun; then the others, those that matter most first
    bool sunCastsShadows = false;

    /// In the scene's look, with its suns and the point lights nearest to the camera.
    static Eye Of(const Camera& camera);
    /// In a bright light of its own, so that a model on a screen looks the same over every scene.
    static Eye OfUi();

    /// The direction from a point toward the viewer; not of length 1.
    Vec3 SeenFrom(const Vec3& point) const { return isFlat ? rotation * -Axis::Forward : position - point; }
};

}  // namespace engine
