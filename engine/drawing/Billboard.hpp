#pragma once

#include "engine/drawing/Renderer.hpp"

namespace engine {

/// A quad of its object's size that always faces the primary camera: the halo of a lamp, a flame, a cloud of smoke.
class Billboard : public Renderer {
public:
    float roll = 0;  ///< degrees within the picture

    Billboard() { shape = Shape::Quad; }

    Mat4 MeshToWorld() const override;

    static void Describe(ClassList<Billboard>& it);
};

}  // namespace engine
