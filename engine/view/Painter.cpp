#include "engine/view/Painter.hpp"

#include <algorithm>
#include <cstddef>

#include "engine/core/Numbers.hpp"
#include "engine/drawing/Outline.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/view/Eye.hpp"
#include "engine/view/Quality.hpp"
#include "engine/view/Surface.hpp"
#include "engine/view/Triangles.hpp"

namespace engine {
namespace {

/// An outline is its mesh again, shifted this many ways; the shader turns by 45° for each.
constexpr int SpreadDirections = 8;

void DescribeLoosePart(VertexPart part, GLint count, std::size_t offset) {
    glEnableVertexAttribArray(part);
    glVertexAttribPointer(part, count, GL_FLOAT, GL_FALSE, sizeof(Triangles::Vertex), GlOffset(offset));
}

/// The renderer whose bones move the piece, or null.
const SkinnedRenderer* SkinOf(const MeshPiece& piece) {
    const auto* skinned = piece.mesh->skins.empty() ? nullptr : dynamic_cast<const SkinnedRenderer*>(piece.renderer);
    return skinned && !skinned->bones.empty() ? skinned : nullptr;
}

Mat4 ShownBone(const SkinnedRenderer& skinned, std::size_t bone) {
    const SceneObject& mover = skinned.bones[bone] ? *skinned.bones[bone] : skinned.Object();
    return Physics::ShownShift(mover) * skinned.BoneMatrix(bone);
}

unsigned FeaturesOf(const MeshPiece& piece) { return SkinOf(piece) ? Programs::Skinned : 0u; }

void SetBlending(Surface::Blending blending) {
    const bool isSolid = blending == Surface::Blending::Solid;
    GlSwitch(GL_BLEND, !isSolid);
    glBlendFunc(GL_SRC_ALPHA, blending == Surface::Blending::Additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
    glDepthMask(isSolid);
}

}  // namespace

Painter::Painter(const Quality& quality)
    : programs(quality),
      uploads(quality.lightsVertices),
      surfaceSampling(quality.blendsSizes ? Uploads::Sampling::Surface : Uploads::Sampling::QuickSurface) {
    glBindVertexArray(looseLayout);
    glBindBuffer(GL_ARRAY_BUFFER, looseVertices);
    DescribeLoosePart(PositionPart, 3, offsetof(Triangles::Vertex, position));
    DescribeLoosePart(UvPart, 2, offsetof(Triangles::Vertex, uv));
    DescribeLoosePart(ColourPart, 4, offsetof(Triangles::Vertex, colour));
    glDepthFunc(GL_LEQUAL);
}

void Painter::Begin(const Eye& eye, std::span<const MeshPiece> casters) {
    Clip(std::nullopt);
    glEnable(GL_DEPTH_TEST);
    hasShadows = !casters.empty();
    programs.SetEye(eye, hasShadows ? PaintShadowMap(eye, casters) : Mat4());
    ForgetDepth();
}

Mat4 Painter::PaintShadowMap(const Eye& viewer, std::span<const MeshPiece> casters) {
    if (!shadowMap) shadowMap.emplace();
    const Mat4 worldToShadow = shadowMap->Begin(viewer);
    programs.SetEye({.worldToClip = worldToShadow}, Mat4());
    ForgetDepth();
    SetBlending(Surface::Blending::Solid);
    DrawInOneColour(casters, {});
    shadowMap->End();
    return worldToShadow;
}

void Painter::Clip(const std::optional<Rect>& pixels) {
    GlSwitch(GL_SCISSOR_TEST, pixels.has_value());
    if (!pixels) return;
    const auto held = [](float pixel) { return std::clamp(Nearest(pixel), 0, 1 << 16); };
    const int left = held(pixels->low.x);
    const int bottom = held(pixels->low.y);
    glScissor(left, bottom, std::max(held(pixels->high.x) - left, 0), std::max(held(pixels->high.y) - bottom, 0));
}

void Painter::ForgetDepth() {
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void Painter::Paint(const MeshPiece& piece, const Surface& surface) {
    const bool isOverlay = surface.queue >= Surface::OverlayQueue;
    if (isOverlay) glDepthFunc(GL_ALWAYS);
    Draw(piece, Use(surface, FeaturesOf(piece)));
    if (isOverlay) glDepthFunc(GL_LEQUAL);
}

void Painter::Paint(const Triangles& triangles, const Surface& surface) {
    if (triangles.vertices.empty()) return;
    Use(surface, 0).Set("ownToWorld", Mat4());
    const auto bytes = std::as_bytes(std::span(triangles.vertices));
    glBindVertexArray(looseLayout);
    glBindBuffer(GL_ARRAY_BUFFER, looseVertices);
    glBufferData(GL_ARRAY_BUFFER, std::ssize(bytes), bytes.data(), GL_STREAM_DRAW);
    DrawLoose(triangles.vertices.size());
}

void Painter::PaintSky(const Eye& eye) {
    // The rows of a perspective lens that give x, y and w are all it takes to tell a direction.
    const Mat4 rows = glm::transpose(eye.worldToClip);
    const glm::mat3 directionToClip = glm::transpose(glm::mat3(Vec3(rows[0]), Vec3(rows[1]), Vec3(rows[3])));
    programs.Use(Programs::Sky).Set("clipToDirection", Mat4(glm::inverse(directionToClip)));
    SetBlending(Surface::Blending::Solid);
    glDisable(GL_CULL_FACE);
    uploads.Bind(*eye.sky, Uploads::Sampling::Flat);
    glBindVertexArray(noVertices);
    DrawLoose(3);
}

// The pieces mark their own pixels in the stencil; their shifted copies then paint what is not marked.
void Painter::PaintOutline(const Outline& outline, std::span<const MeshPiece> pieces) {
    SetBlending(Surface::Blending::Alpha);
    glEnable(GL_STENCIL_TEST);
    glClear(GL_STENCIL_BUFFER_BIT);
    glStencilFunc(GL_NOTEQUAL, 1, 1);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    glDisable(GL_DEPTH_TEST);
    DrawInOneColour(pieces, outline.colour.WithAlpha(0));

    GlSwitch(GL_DEPTH_TEST, !outline.isSeenThroughWalls);
    DrawInOneColour(pieces, outline.colour, outline.width / UiRoot::Screen().high);
    glEnable(GL_DEPTH_TEST);
    glDisable(GL_STENCIL_TEST);
}

int Painter::EndPicture() {
    uploads.Sweep();
    return std::exchange(drawCalls, 0);
}

GlProgram& Painter::Use(const Surface& surface, unsigned moreFeatures) {
    unsigned features = moreFeatures;
    if (surface.isLit) features |= hasShadows ? Programs::Lit | Programs::Shadowed : Programs::Lit;
    if (surface.isLit || surface.isFogged || surface.glow.a > 0) features |= Programs::InAir;
    if (surface.isDot) features |= Programs::Dot;
    if (surface.dissolved > 0) features |= Programs::Dissolving;

    GlSwitch(GL_CULL_FACE, !surface.isTwoSided);
    SetBlending(surface.blending);
    uploads.Bind(surface.picture ? *surface.picture : white,
                 surface.repeatsPicture ? surfaceSampling : Uploads::Sampling::Flat);

    GlProgram& program = programs.Use(features);
    program.Set("pictureScaleAndOffset", Vec4(surface.pictureScale, surface.pictureOffset));
    program.Set("tint", surface.colour);
    program.Set("glow", surface.glow);
    program.Set("rim", surface.rim);
    program.Set("dissolved", surface.dissolved);
    program.Set("fogShare", surface.isFogged ? 1.f : 0.f);
    program.Set("fogLight", surface.blending == Surface::Blending::Additive ? 0.f : 1.f);
    return program;
}

void Painter::DrawInOneColour(std::span<const MeshPiece> pieces, const Colour& colour, const Vec2& spread) {
    const bool isSpread = spread != Vec2();
    glEnable(GL_CULL_FACE);
    for (const MeshPiece& piece : pieces) {
        GlProgram& program = programs.Use(Programs::OneColour | FeaturesOf(piece) | (isSpread ? Programs::Spread : 0u));
        program.Set("tint", colour);
        program.Set("spread", spread);
        Draw(piece, program, isSpread ? SpreadDirections : 1);
    }
}

void Painter::Draw(const MeshPiece& piece, GlProgram& program, int instances) {
    if (const SkinnedRenderer* skinned = SkinOf(piece)) {
        boneMatrices.resize(std::min(skinned->bones.size(), Mesh::MostBones));
        for (std::size_t bone = 0; bone < boneMatrices.size(); ++bone) boneMatrices[bone] = ShownBone(*skinned, bone);
        programs.SetBones(boneMatrices);
        program.Set("boneCount", static_cast<int>(boneMatrices.size()));
    }
    const Mat4 world = Physics::ShownShift(piece.renderer->Object()) * piece.renderer->MeshToWorld();
    program.Set("ownToWorld", world);
    // A mirror turns every triangle round.
    glFrontFace(glm::determinant(glm::mat3(world)) < 0 ? GL_CCW : GL_CW);
    StartFilling(uploads.Draw(*piece.mesh, piece.firstSubMesh, piece.subMeshCount, instances));
    ++drawCalls;
}

// A software renderer takes triangles on our thread and fills them on its own, but only once it is told to start. Left
// alone it starts at the end of the picture, and each side waits for the other.
void Painter::StartFilling(int moreTriangles) {
    constexpr int EnoughToStart = 5000;
    trianglesWaiting += moreTriangles;
    if (!fillsOnThreads || trianglesWaiting < EnoughToStart) return;
    glFlush();
    trianglesWaiting = 0;
}

void Painter::DrawLoose(std::size_t vertexCount) {
    glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(vertexCount));
    ++drawCalls;
}

}  // namespace engine
