#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A stone, flask, container or anchor that a zombie throws at the player, who can shoot it down.
class OBThrowByZombie : public Component {
public:
    int currentHealth = 0;
    bool isActive = false;  ///< in play: it can be shot and can hurt

    /// A hit by the player.
    void Behit(const Vec3& /*pointHitFast*/, int /*damage*/, bool /*isCrit*/) { PENDING("damages a thrown object"); }
    void DestroyMe() { PENDING("removes a thrown object"); }
    bool Destroyed() const { return currentHealth < 1; }
};

}  // namespace game
