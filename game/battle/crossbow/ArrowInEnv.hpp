#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A bolt that sticks in something, until its life is over or `Arrow::RemoveAllArrowInEnv` takes it out.
class ArrowInEnv : public Component {
public:
    float lifeTime = 5;        ///< seconds; in the bull's-eye trial it stays for good
    Ref<SceneObject> effects;  ///< the dust of a hit on the scenery

    /// Starts one use. `scale` is its size in the world, whatever it sticks in.
    void Init(bool showEffects, float scale);

    static void Describe(ClassList<ArrowInEnv>& it);

private:
    void OnFrame() override;

    float currentTime = 0;  ///< seconds of life left
};

}  // namespace game
