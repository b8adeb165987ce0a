#include "engine/drawing/DetailLevels.hpp"

#include <algorithm>
#include <limits>

#include "engine/core/Static.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"

namespace engine {
namespace {

Static<StepList<DetailLevels>> activeModels;

float LongestSide(Ref<Renderer> renderer) {
    const Mesh* mesh = renderer ? renderer->ShownMesh() : nullptr;
    if (!mesh || mesh->positions.empty()) return 0;

    const Ref<SkinnedRenderer> skinned = mesh->skins.empty() ? nullptr : renderer.As<SkinnedRenderer>();
    Vec3 lowest(std::numeric_limits<float>::max());
    Vec3 highest = -lowest;
    for (std::size_t vertex = 0; vertex < mesh->positions.size(); ++vertex) {
        const Vec3 place = skinned ? skinned->PosedVertex(vertex) : renderer->Object().ToWorld(mesh->positions[vertex]);
        lowest = glm::min(lowest, place);
        highest = glm::max(highest, place);
    }
    const Vec3 sides = highest - lowest;
    return std::max({sides.x, sides.y, sides.z});
}

}  // namespace

void DetailLevel::Describe(ClassList<DetailLevel>& it) { FIELDS(leastShare, renderers); }

void DetailLevels::Describe(ClassList<DetailLevels>& it) { FIELDS(levels, size); }

StepList<DetailLevels>& DetailLevels::All() { return *activeModels; }

void DetailLevels::RecomputeSize() {
    size = 0;
    for (const DetailLevel& level : levels) {
        for (const Ref<Renderer> renderer : level.renderers) size = std::max(size, LongestSide(renderer));
    }
}

const DetailLevel* DetailLevels::LevelFor(const Camera& camera) const {
    const float heightInView = camera.HeightAt(glm::distance(camera.Object().Position(), Object().Position()));
    for (const DetailLevel& level : levels) {
        if (size >= level.leastShare * heightInView) return &level;
    }
    return nullptr;
}

}  // namespace engine
