#pragma once

#include <vector>

#include "engine/drawing/Renderer.hpp"

namespace engine {

/// Draws a mesh whose vertices follow bones. One that is created without bones finds them under its parent.
class SkinnedRenderer : public Renderer {
public:
    /// In the order of the mesh's bone names. The vertices of a gap stay with the renderer's own object.
    std::vector<Ref<SceneObject>> bones;

    /// Takes the bones of the same names at or below `root`: those of its present bones, else the mesh's names.
    void BindTo(SceneObject& root);

    /// Draws another mesh from now on, on the bones of its names at or below `root`.
    void Wear(Held<Mesh> other, SceneObject& root);

    /// From the mesh's space to the world's, for the vertices that follow this bone.
    Mat4 BoneMatrix(std::size_t bone) const;
    /// Where a vertex of the mesh stands in the world now.
    Vec3 PosedVertex(std::size_t vertex) const;

    static void Describe(ClassList<SkinnedRenderer>& it);

private:
    void OnCreate() override;
};

}  // namespace engine
