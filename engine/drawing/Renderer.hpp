#pragma once

#include <vector>

#include "engine/drawing/Drawable.hpp"
#include "engine/drawing/Shape.hpp"

namespace engine {

/// Draws a mesh at its object's place.
class Renderer : public Drawable {
public:
    Held<Mesh> mesh;
    Shape shape = Shape::None;   ///< drawn while there is no mesh
    std::vector<int> subMeshes;  ///< the ones to draw; empty for all

    /// The mesh, else the shape's; may be null.
    const Mesh* ShownMesh() const;
    bool Shows(int subMesh) const;
    /// From the mesh's space to the world's, for the vertices that follow no bone.
    virtual Mat4 MeshToWorld() const { return Object().WorldMatrix(); }

    static void Describe(ClassList<Renderer>& it);

private:
    const Materials& ShownMaterials() const override;
};

}  // namespace engine
