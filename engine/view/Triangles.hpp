#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/core/Math.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

class Line;
class Particles;
class Trail;
struct Eye;

/// Loose triangles in the world, made anew for each picture: widgets, and the effects that face the viewer.
class Triangles {
public:
    struct Vertex {
        Vec3 position;
        Vec2 uv;
        Colour colour;
    };

    std::vector<Vertex> vertices;  ///< three for each

    /// The corners run from the lower left by the lower right; `texture` is the share of the image at each.
    void AddQuad(const std::array<Vec3, 4>& corners, const std::array<Vec2, 4>& texture, const Colour& colour);
    void Add(const Line& line, const Eye& eye);
    void Add(const Trail& trail, const Eye& eye);
    void Add(const Particles& system, const Eye& eye);

private:
    struct BandPoint {
        Vec3 position;
        float width = 0;
        Colour colour;
        float share = 0;  ///< of the band's length
    };

    void AddCorners(const std::array<Vertex, 4>& corners);
    /// A whole picture that stands in the floor. It would end there in a straight line, so it fades over the last
    /// `reach` of its height.
    void AddFadingToFloor(const std::array<Vec3, 4>& corners, const Colour& colour, float floor, float reach);
    void AddBand(bool isClosed, const Eye& eye);
    Vec3 HalfWidthAt(std::size_t index, bool isClosed, const Eye& eye) const;

    std::vector<BandPoint> band;
};

}  // namespace engine
