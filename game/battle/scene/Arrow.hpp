#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A crossbow's bolt. It follows the gun's aim line.
class Arrow : public Component {
public:
    void Init(const Vec3& /*des*/, int /*damage*/, bool /*isCrit*/, bool /*freezebyskin*/) {
        PENDING("flies the bolt");
    }

    /// Leaves a stuck bolt below `parent`, turned as the flying `arrow` is.
    static void CreateArrowInEnv(Ref<SceneObject> /*arrow*/, const Vec3& /*hitPoint*/, Ref<SceneObject> /*parent*/,
                                 bool /*showEffect*/, const Vec3& /*scale*/, bool /*isZombie*/) {
        PENDING("leaves a stuck bolt");
    }
    /// Gives the stuck bolts below `root`, or without one all, back to the effect pool.
    static void RemoveAllArrowInEnv(Ref<SceneObject> /*root*/, Ref<SceneObject> /*parentPool*/) {
        PENDING("takes stuck bolts back");
    }
};

}  // namespace game
