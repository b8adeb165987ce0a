#pragma once

#include <vector>

#include "engine/drawing/Mesh.hpp"

namespace engine {

/// A vertex as the graphics card keeps it.
struct MeshVertex {
    Vec3 position;
    Vec3 normal = Axis::Up;
    Vec2 uv;
    Colour colour;
    Mesh::Skin skin;
    float shine = 0;
};

std::vector<MeshVertex> VerticesOf(const Mesh& mesh);

/// Splits large triangles, so that light which is worked out at the vertices alone falls on a floor as it should.
/// Adds the vertices that this takes. Skins are not split.
void SplitLargeTriangles(Mesh::Triangles& triangles, std::vector<MeshVertex>& vertices);

}  // namespace engine
