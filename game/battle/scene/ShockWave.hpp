#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The wave of the sonic gun, which hurts all that it passes.
class ShockWave : public Component {
public:
    int damage = 0;
    bool isCrit = false;

    void AddKill() { PENDING("counts a kill of this wave"); }

    void Init(const Vec3& /*des*/, int /*damage*/, bool /*isCrit*/, bool /*freezebyskin*/) {
        PENDING("flies the wave");
    }
};

}  // namespace game
