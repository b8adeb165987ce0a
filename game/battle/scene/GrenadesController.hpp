#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A thrown grenade, from the effect pool. It explodes once, as the player's fire ability: on touching a zombie, or
/// when its fuse has burnt.
class GrenadesController : public Component {
public:
    /// In the effect pool; may be empty.
    std::string strDestroyEffect = "Effects/FX Explosion Fireball Upward Small Ver 2";

    /// Its thrower in the arena, through whom it passes; none in any other battle.
    Ref<SceneObject> owner() const { return _owner; }
    void SetOwner(Ref<SceneObject> thrower);

    void ThrowGrenades(const Vec3& velocity);

    /// Sets it off at once; a template may bind this.
    void BumBum() { ExploseGrenades(); }

    static void Describe(ClassList<GrenadesController>& it);

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;
    void OnCollision(const Contact& contact) override;
    void ExploseGrenades();

    Ref<SceneObject> _owner;
    double secondsBurnt = 0;  ///< real time, but for pauses
    bool isExplosing = false;
    Vec3 spinWhenThrown;  ///< of its body
};

}  // namespace game
