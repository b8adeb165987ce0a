/*
 * Picks the level of a model for a camera by setting the model's size against the world height in
 * view at its distance.
 */
#include "engine/drawing/DetailLevels.hpp"

#include "engine/core/Static.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Renderer.hpp"

namespace engine {
namespace {

Static<StepList<DetailLevels>> activeModels;

}  // namespace

void DetailLevel::Describe(ClassList<DetailLevel>& it) { FIELDS(leastShare, renderers); }

void DetailLevels::Describe(ClassList<DetailLevels>& it) { FIELDS(levels, size); }

StepList<DetailLevels>& DetailLevels::All() { return *activeModels; }

const DetailLevel* DetailLevels::LevelFor(const Camera& camera) const {
    const float heightInView = camera.HeightAt(glm::distance(camera.Object().Position(), Object().Position()));
    for (const DetailLevel& level : levels) {
        // With size 2 and a height of 10, a share of 0.5 needs 5 and fails, while 0.1 needs 1 and
        // passes.
        if (size >= level.leastShare * heightInView) return &level;
    }
    return nullptr;
}

}  // namespace engine
