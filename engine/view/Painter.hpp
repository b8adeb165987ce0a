#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/assets/Image.hpp"
#include "engine/ui/Rect.hpp"
#include "engine/view/Programs.hpp"
#include "engine/view/ShadowMap.hpp"
#include "engine/view/Uploads.hpp"

namespace engine {

class Outline;
class Renderer;
class Triangles;
struct Eye;
struct Quality;
struct Surface;

/// Sub-meshes of a renderer that follow each other and look alike, and so take one draw call.
struct MeshPiece {
    const Renderer* renderer = nullptr;
    const Mesh* mesh = nullptr;  ///< the renderer's, or its coarse level
    std::size_t firstSubMesh = 0;
    std::size_t subMeshCount = 1;
};

/// Paints meshes and loose triangles into the bound film. It knows how, not what or in which order.
class Painter {
public:
    explicit Painter(const Quality& quality);

    /// Everything is seen by this eye from now on, unclipped, and hidden by nothing painted before.
    /// The `casters` throw the shadows of its sun on whatever is lit.
    void Begin(const Eye& eye, std::span<const MeshPiece> casters = {});
    /// In pixels from the lower left; none is the whole screen.
    static void Clip(const std::optional<Rect>& pixels);
    /// Solid things painted so far hide nothing any more.
    static void ForgetDepth();

    /// Whether nothing can be seen through the picture.
    bool IsOpaque(const Image& picture) { return uploads.IsOpaque(picture); }

    void Paint(const MeshPiece& piece, const Surface& surface);
    void Paint(const Triangles& triangles, const Surface& surface);
    /// Paints the eye's sky wherever nothing solid was painted.
    void PaintSky(const Eye& eye);
    /// Paints one line round all these pieces together.
    void PaintOutline(const Outline& outline, std::span<const MeshPiece> pieces);

    /// Answers how many draw calls the picture took.
    int EndPicture();

private:
    Mat4 PaintShadowMap(const Eye& viewer, std::span<const MeshPiece> casters);
    GlProgram& Use(const Surface& surface, unsigned moreFeatures);
    void DrawInOneColour(std::span<const MeshPiece> pieces, const Colour& colour, const Vec2& spread = {});
    void Draw(const MeshPiece& piece, GlProgram& program, int instances = 1);
    void DrawLoose(std::size_t vertexCount);
    void StartFilling(int moreTriangles);

    Programs programs;
    std::optional<ShadowMap> shadowMap;  ///< made at first use
    bool hasShadows = false;             ///< for the present eye
    GlObject looseLayout{GlObject::Kind::VertexArray};
    GlObject looseVertices{GlObject::Kind::Buffer};
    GlObject noVertices{GlObject::Kind::VertexArray};
    Uploads uploads;
    Uploads::Sampling surfaceSampling;
    Image white{1, 1};
    std::vector<Mat4> boneMatrices;
    int drawCalls = 0;
    const bool fillsOnThreads = IsDrawnBySoftware();
    int trianglesWaiting = 0;  ///< for a renderer that fills them on threads
};

}  // namespace engine
