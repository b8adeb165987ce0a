#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A thrown grenade.
class GrenadesController : public Component {
public:
    Ref<SceneObject> owner;  ///< its thrower in the arena, which it passes through

    void ThrowGrenades(const Vec3& /*velocity*/) { PENDING("throws the grenade, which explodes after a second"); }
};

}  // namespace game
