#include "engine/view/Programs.hpp"

#include <string>

#include <fmt/core.h>

#include "engine/drawing/Mesh.hpp"
#include "engine/view/Eye.hpp"
#include "engine/view/Quality.hpp"
#include "engine/view/Shaders.hpp"
#include "engine/view/ShadowMap.hpp"

namespace engine {
namespace {

enum BlockBinding : GLuint { BonesBinding, EyeBinding };

constexpr std::pair<Programs::Feature, const char*> FeatureNames[] = {
    {Programs::Lit, "LIT"},
    {Programs::Shadowed, "SHADOWED"},
    {Programs::InAir, "IN_AIR"},
    {Programs::Dot, "DOT"},
    {Programs::Dissolving, "DISSOLVING"},
    {Programs::Skinned, "SKINNED"},
    {Programs::OneColour, "ONE_COLOUR"},
    {Programs::Spread, "SPREAD"},
};

/// Laid out as the block of `Shaders::EyeBlock`.
struct EyeValues {
    Mat4 worldToClip;
    Mat4 worldToShadow;
    Vec3 place;
    float floorHeight;
    Colour ambient;
    Colour groundAmbient;
    Colour fogColour;
    Colour sunHaze;
    Vec2 pixelToClip;
    float fogStart;
    float fogDensity;
    std::array<Eye::Lamp, Eye::MostLights> lamps;
    Vec4 vignette;
};

void BindBlock(const GlProgram& program, const char* block, BlockBinding binding) {
    const GLuint index = glGetUniformBlockIndex(program.Name(), block);
    if (index != GL_INVALID_INDEX) glUniformBlockBinding(program.Name(), index, binding);
}

}  // namespace

Programs::Programs(const Quality& quality) : lightCount(quality.mostLights), lightsVertices(quality.lightsVertices) {
    glBindBufferBase(GL_UNIFORM_BUFFER, BonesBinding, boneBuffer);
    glBufferData(GL_UNIFORM_BUFFER, Mesh::MostBones * sizeof(Mat4), nullptr, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, EyeBinding, eyeBuffer);
}

GlProgram& Programs::Use(unsigned features) {
    const auto known = compiled.find(features);
    GlProgram& program = known != compiled.end() ? known->second : Compile(features);
    program.Use();
    return program;
}

GlProgram& Programs::Compile(unsigned features) {
    std::string head = fmt::format("#version 330 core\n#define LIGHTS {}\n", lightCount);
    for (const auto& [feature, name] : FeatureNames) {
        if (features & feature) head += fmt::format("#define {}\n", name);
    }
    if (features & InAir && lightsVertices) head += "#define LIGHT_AT_VERTICES\n";
    head += Shaders::EyeBlock;
    std::string vertex = head + (features & Sky ? Shaders::SkyVertex : Shaders::SurfaceVertex);
    std::string pixel = head + Shaders::Vignette + (features & Sky ? Shaders::SkyPixel : Shaders::SurfacePixel);
    if (features & InAir) (lightsVertices ? vertex : pixel) += Shaders::Light;

    GlProgram& program = compiled.try_emplace(features, vertex.c_str(), pixel.c_str()).first->second;
    BindBlock(program, "Bones", BonesBinding);
    BindBlock(program, "Eye", EyeBinding);
    program.Use();
    program.Set("shadowMap", ShadowMap::TextureUnit);
    return program;
}

void Programs::SetEye(const Eye& eye, const Mat4& worldToShadow) {
    glm::ivec4 viewport;
    glGetIntegerv(GL_VIEWPORT, &viewport.x);
    const EyeValues values{.worldToClip = eye.worldToClip,
                           .worldToShadow = worldToShadow,
                           .place = eye.position,
                           .floorHeight = eye.floorHeight,
                           .ambient = eye.ambient,
                           .groundAmbient = eye.groundAmbient,
                           .fogColour = eye.fogColour,
                           .sunHaze = eye.sunHaze,
                           .pixelToClip = 2.f / Vec2(viewport.z, viewport.w),
                           .fogStart = eye.fogStart,
                           .fogDensity = eye.fogDensity,
                           .lamps = eye.lamps,
                           .vignette = Vec4(eye.vignette)};
    glBindBuffer(GL_UNIFORM_BUFFER, eyeBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof values, &values, GL_STREAM_DRAW);
}

void Programs::SetBones(const std::vector<Mat4>& bones) {
    glBindBuffer(GL_UNIFORM_BUFFER, boneBuffer);
    glBufferSubData(GL_UNIFORM_BUFFER, 0, static_cast<GLsizeiptr>(bones.size() * sizeof(Mat4)), bones.data());
}

}  // namespace engine
