#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Tween;
}  // namespace engine

namespace game {

class GunController;

/// The smoke behind a shotgun's pellet. It goes back to its gun after `LifeSeconds`.
class SmokeTrail : public Component {
public:
    static constexpr float LifeSeconds = 5;

    float speed = 60;  ///< units a second, on average

    /// It flies through `des`, five times as far.
    void Init(Ref<GunController> gun, const Vec3& des);

    static void Describe(ClassList<SmokeTrail>& it);

private:
    void OnFrame() override;
    void OnDisable() override;

    Ref<GunController> gunController;
    Ref<Tween> tweener;
    float lifeTime = 0;  ///< seconds since its start
};

}  // namespace game
