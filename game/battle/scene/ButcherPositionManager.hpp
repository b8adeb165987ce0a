#pragma once

#include "game/framework/ManualSingletonMono.hpp"

namespace game {

/// The places between which the butcher jumps, in a scene that has them.
class ButcherPositionManager : public ManualSingletonMono<ButcherPositionManager> {
public:
    Ref<SceneObject> Target;  ///< what he throws at

    Vec3 AppearPos() const {
        PENDING("gives the place where the butcher appears");
        return {};
    }
};

}  // namespace game
