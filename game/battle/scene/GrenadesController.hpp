#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A thrown grenade. It explodes once, as the player's fire ability: on touching a zombie, or when its fuse has burnt.
class GrenadesController : public Component {
public:
    std::string strDestroyEffect;  ///< in the effect pool; may be empty
    Ref<SceneObject> owner;        ///< its thrower in the arena, whose touch does not set it off

    void ThrowGrenades(const Vec3& velocity);

    static void Describe(ClassList<GrenadesController>& it);

private:
    void OnFrame() override;
    void OnCollision(const Contact& contact) override;
    void ExploseGrenades();

    double secondsBurnt = 0;  ///< real time, but for pauses
    bool isExplosing = false;
};

}  // namespace game
