#pragma once

#include <array>
#include <vector>

#include "engine/drawing/model/ModelLine.hpp"

namespace engine {

class Random;

/// The corners of a solid: rings of equal length, each joined to the next by a band of faces, and a lid on both ends.
struct Hull {
    using Ring = std::vector<Vec3>;
    /// Three places in a ring.
    using Triangle = std::array<std::size_t, 3>;

    std::vector<Ring> rings;
    std::vector<Triangle> lid;
    bool isBevelled = false;  ///< its first and last band are bevels

    /// A coarse one has no bevels and a third fewer sides.
    static Hull Of(const ModelSolid& solid, bool isCoarse);

    /// Tears the last ring and moves the corners, as far as the solid asks.
    void Roughen(const ModelSolid& solid, Random& chance);
    /// Moves the corners, and puts them in the order that makes the faces look outward.
    void Place(const Mat4& place);

    std::size_t TriangleCount() const { return 2 * ((rings.size() - 1) * rings.front().size() + lid.size()); }
};

}  // namespace engine
