#include "engine/view/Painter.hpp"

#include <algorithm>
#include <cstddef>

#include "engine/core/Numbers.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/view/Eye.hpp"
#include "engine/view/Shaders.hpp"
#include "engine/view/Surface.hpp"
#include "engine/view/Triangles.hpp"

namespace engine {
namespace {

void DescribeLoosePart(VertexPart part, GLint count, std::size_t offset) {
    glEnableVertexAttribArray(part);
    glVertexAttribPointer(part, count, GL_FLOAT, GL_FALSE, sizeof(Triangles::Vertex), GlOffset(offset));
}

}  // namespace

Painter::Painter() : program(Shaders::SurfaceVertex, Shaders::SurfacePixel) {
    glBindVertexArray(looseLayout);
    glBindBuffer(GL_ARRAY_BUFFER, looseVertices);
    DescribeLoosePart(PositionPart, 3, offsetof(Triangles::Vertex, position));
    DescribeLoosePart(UvPart, 2, offsetof(Triangles::Vertex, uv));
    DescribeLoosePart(ColourPart, 4, offsetof(Triangles::Vertex, colour));

    glBindBufferBase(GL_UNIFORM_BUFFER, 0, boneBuffer);
    glBufferData(GL_UNIFORM_BUFFER, Mesh::MostBones * sizeof(Mat4), nullptr, GL_STREAM_DRAW);
    glUniformBlockBinding(program.Name(), glGetUniformBlockIndex(program.Name(), "Bones"), 0);
    glDepthFunc(GL_LEQUAL);
}

void Painter::Begin(const Eye& eye) {
    Clip(std::nullopt);
    ForgetDepth();
    glEnable(GL_DEPTH_TEST);
    program.Use();
    program.Set("worldToClip", eye.worldToClip);
    program.Set("eyePlace", eye.position);
    program.Set("ambient", eye.ambient);
    program.Set("lightCount", static_cast<int>(eye.lightPlaces.size()));
    program.Set("lightPlaces", eye.lightPlaces);
    program.Set("lightColours", eye.lightColours);
    fogColour = eye.fogColour;
    fogDensity = eye.fogDensity;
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
    glClear(GL_DEPTH_BUFFER_BIT);
}

void Painter::Paint(const Renderer& renderer, std::size_t subMesh, const Surface& surface) {
    const Mesh& mesh = *renderer.ShownMesh();
    const Mat4 world = Physics::ShownShift(renderer.Object()) * renderer.MeshToWorld();
    Use(surface);
    UseBones(renderer, mesh);
    program.Set("ownToWorld", world);
    // A mirror turns every triangle round.
    glFrontFace(glm::determinant(glm::mat3(world)) < 0 ? GL_CCW : GL_CW);
    uploads.Draw(mesh, subMesh);
}

void Painter::Paint(const Triangles& triangles, const Surface& surface) {
    if (triangles.vertices.empty()) return;
    Use(surface);
    program.Set("boneCount", 0);
    program.Set("ownToWorld", Mat4());
    const auto bytes = std::as_bytes(std::span(triangles.vertices));
    glBindVertexArray(looseLayout);
    glBindBuffer(GL_ARRAY_BUFFER, looseVertices);
    glBufferData(GL_ARRAY_BUFFER, std::ssize(bytes), bytes.data(), GL_STREAM_DRAW);
    glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(triangles.vertices.size()));
}

void Painter::Use(const Surface& surface) {
    const bool isSolid = surface.blending == Surface::Blending::Solid;
    const bool isAdditive = surface.blending == Surface::Blending::Additive;
    GlSwitch(GL_CULL_FACE, !surface.isTwoSided);
    GlSwitch(GL_BLEND, !isSolid);
    glBlendFunc(GL_SRC_ALPHA, isAdditive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
    glDepthMask(isSolid);

    uploads.Bind(surface.picture ? *surface.picture : white,
                 surface.repeatsPicture ? Uploads::Sampling::Surface : Uploads::Sampling::Flat);
    program.Set("pictureScaleAndOffset", Vec4(surface.pictureScale, surface.pictureOffset));
    program.Set("tint", surface.colour);
    program.Set("glow", surface.glow);
    program.Set("dissolved", surface.dissolved);
    program.Set("isLit", int{surface.isLit});
    program.Set("isDot", int{surface.isDot});
    program.Set("fogDensity", surface.isFogged ? fogDensity : 0.f);
    // Light that is added fades to nothing, not to the colour of the fog.
    program.Set("fogColour", isAdditive ? Colour{0, 0, 0} : fogColour);
}

void Painter::UseBones(const Renderer& renderer, const Mesh& mesh) {
    const auto* skinned = mesh.skins.empty() ? nullptr : dynamic_cast<const SkinnedRenderer*>(&renderer);
    const std::size_t count = skinned ? std::min(skinned->bones.size(), Mesh::MostBones) : 0;
    program.Set("boneCount", static_cast<int>(count));
    if (count == 0) return;

    boneMatrices.clear();
    for (std::size_t bone = 0; bone < count; ++bone) {
        const bool isBound = bone < skinned->bones.size() && skinned->bones[bone];
        boneMatrices.push_back(Physics::ShownShift(isBound ? *skinned->bones[bone] : skinned->Object()) *
                               skinned->BoneMatrix(bone));
    }
    glBufferSubData(GL_UNIFORM_BUFFER, 0, static_cast<GLsizeiptr>(count * sizeof(Mat4)), boneMatrices.data());
}

}  // namespace engine
