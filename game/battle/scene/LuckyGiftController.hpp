#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/player/GunType.hpp"

namespace game {

/// A gift that flies past the player and pays when it is shot open.
class LuckyGiftController : public Component {
public:
    void BeHit(const Vec3& /*pointHit*/, GunType /*typeGun*/) { PENDING("counts the hit"); }
};

}  // namespace game
