#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A puff of the flame-thrower, which burns what it touches.
class Flame : public Component {
public:
    static constexpr float HITSHOT_PERCENT = 0.1f;  ///< chance, 0 to 1, that it burns the head

    static constexpr float DAMAGE_PERCENT_ONFIRE = 0.4f;  ///< the share of a hit that each tick of burning deals

    int damage = 0;
    bool isCrit = false;

    void AddKill() { PENDING("counts a kill of this flame"); }

    void Init(const Vec3& /*des*/, int /*damage*/, bool /*isCrit*/, bool /*freezebyskin*/) {
        PENDING("flies the flame");
    }
};

}  // namespace game
