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
};

}  // namespace game
