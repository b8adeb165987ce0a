#pragma once

#include <cstdint>
#include <string>

#include "engine/drawing/Mesh.hpp"

namespace engine {

/// The meshes that need no file. Each is 1 across and stands round the origin, but the capsule is 2 high. Capsule and
/// cylinder stand along y; the quad faces a viewer who looks along z.
enum class Shape { None, Box, Sphere, Capsule, Cylinder, Quad };

/// The shared mesh of a shape; none for `None`.
Held<Mesh> MeshOf(Shape shape);

/// One piece of a mesh that is put together from shapes.
struct ShapePart {
    Shape shape = Shape::Box;
    Vec3 centre;
    Quat rotation;
    Vec3 scale{1};
    Colour colour;
    std::uint8_t subMesh = 0;
    std::string bone;  ///< the name of the one that moves it, and in whose space it is placed; may be empty

    static void Describe(ClassList<ShapePart>& it);
};

/// Adds a piece to a mesh that is empty or was made of such pieces.
void AddPart(Mesh& mesh, const ShapePart& part);

}  // namespace engine
