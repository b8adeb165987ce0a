#pragma once

#include <vector>

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

/// The places and scales that parts of a screen have in a wide window, also while pressed, for a window that is wide
/// again after it was narrow.
class WideLayout {
public:
    /// The first call only notes how the parts stand, so it has to come before they are fitted.
    void Restore(const std::vector<Ref<SceneObject>>& parts);

private:
    struct Standing {
        Ref<SceneObject> part;
        Vec3 place, scale;
        float pressedScale;
    };
    std::vector<Standing> noted;
};

}  // namespace game
