#pragma once

#include <vector>

#include "engine/scene/StepList.hpp"

namespace engine {

class Camera;
class Renderer;

/// One way to draw a model.
struct DetailLevel {
    float leastShare = 0;  ///< of the screen's height that the model must fill
    std::vector<Ref<Renderer>> renderers;

    static void Describe(ClassList<DetailLevel>& it);
};

/// Lets each camera draw only one level of a model. The renderers stay on: rules never notice.
class DetailLevels : public Component {
public:
    std::vector<DetailLevel> levels;  ///< the finest first
    float size = 2;                   ///< the model's longest side, in world units

    /// The first level whose share is reached; null when the model is too small for all.
    const DetailLevel* LevelFor(const Camera& camera) const;

    /// All that are active.
    static StepList<DetailLevels>& All();

    static void Describe(ClassList<DetailLevels>& it);

private:
    void OnEnable() override { All().Add(*this); }
    void OnDisable() override { All().Remove(*this); }
};

}  // namespace engine
