#pragma once

#include "engine/drawing/Renderer.hpp"

namespace engine {

/// Shows a mesh among the widgets of a screen, as large as fits a rectangle round its object: a gun on a card.
/// It has the bright light of the UI. `sortOrder` is its depth in the panel; a dark `colour` shows it as locked.
class ScreenModel : public Renderer {
public:
    float width = 100;  ///< in units
    float height = 100;
    Vec3 view{0, 90, 0};  ///< how the mesh is turned; at rest its forward points to the right

    Mat4 MeshToWorld() const override;

    static void Describe(ClassList<ScreenModel>& it);

private:
    /// The bounds of the turned mesh, and what they were measured of.
    struct Measure {
        Ref<const Mesh> mesh;
        Vec3 view;
        Mesh::Bounds bounds;
    };

    const Mesh::Bounds& TurnedBounds(const Mesh& shown) const;

    mutable Measure measure;
};

}  // namespace engine
