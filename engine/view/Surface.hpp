#pragma once

#include "engine/core/Math.hpp"

namespace engine {

class Drawable;
class Image;

/// How something is painted: a material, with its drawable's own values worked in. At rest, as widgets are.
struct Surface {
    enum class Blending { Solid, Alpha, Additive };

    static constexpr int SolidQueue = 2000;
    static constexpr int SeeThroughQueue = 3000;
    static constexpr int OverlayQueue = 4000;  ///< from here on, nothing in the scene hides a mesh

    Blending blending = Blending::Alpha;
    int queue = SeeThroughQueue;
    bool isLit = false;
    bool isFogged = false;
    bool isTwoSided = true;
    bool isDot = false;  ///< fades from the middle of its picture to the edge

    const Image* picture = nullptr;
    bool repeatsPicture = false;
    Vec2 pictureScale{1};
    Vec2 pictureOffset;
    Colour colour;
    Colour glow{0, 0, 0, 0};
    Colour rim{0, 0, 0};
    float dissolved = 0;

    /// That of one sub-mesh.
    static Surface OfMesh(const Drawable& drawable, std::size_t subMesh);
    /// That of a line, trail or particle system, whose vertices carry the drawable's colour.
    static Surface OfEffect(const Drawable& drawable);
};

}  // namespace engine
