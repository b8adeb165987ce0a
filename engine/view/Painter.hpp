#pragma once

#include <optional>
#include <vector>

#include "engine/assets/Image.hpp"
#include "engine/ui/Rect.hpp"
#include "engine/view/Uploads.hpp"

namespace engine {

class Renderer;
class Triangles;
struct Eye;
struct Surface;

/// Paints meshes and loose triangles into the bound film. It knows how, not what or in which order.
class Painter {
public:
    Painter();

    /// Everything is seen by this eye from now on, unclipped, and hidden by nothing painted before.
    void Begin(const Eye& eye);
    /// In pixels from the lower left; none is the whole screen.
    static void Clip(const std::optional<Rect>& pixels);
    /// Solid things painted so far hide nothing any more.
    static void ForgetDepth();

    void Paint(const Renderer& renderer, std::size_t subMesh, const Surface& surface);
    void Paint(const Triangles& triangles, const Surface& surface);

    void EndPicture() { uploads.Sweep(); }

private:
    void Use(const Surface& surface);
    void UseBones(const Renderer& renderer, const Mesh& mesh);

    GlProgram program;
    GlObject looseLayout{GlObject::Kind::VertexArray};
    GlObject looseVertices{GlObject::Kind::Buffer};
    GlObject boneBuffer{GlObject::Kind::Buffer};
    Uploads uploads;
    Image white{1, 1};
    std::vector<Mat4> boneMatrices;
    Colour fogColour;
    float fogDensity = 0;
};

}  // namespace engine
