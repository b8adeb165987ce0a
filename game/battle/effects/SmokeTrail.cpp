#include "game/battle/effects/SmokeTrail.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/player/GunController.hpp"

namespace game {

void SmokeTrail::Describe(ClassList<SmokeTrail>& it) { FIELDS(speed); }

void SmokeTrail::Init(Ref<GunController> gun, const Vec3& des) {
    const Vec3 start = Object().Position();
    const Vec3 way = (des - start) * 5.f;
    gunController = gun;
    lifeTime = 0;

    TweenOptions slowing;
    slowing.easing = Easing::SineOut;
    tweener = Tween::Position(Object(), start + way, glm::length(way) / speed, slowing);
}

void SmokeTrail::OnFrame() {
    lifeTime += Clock::FrameTime();
    if (lifeTime >= LifeSeconds && gunController) gunController->Despawn(Object());
}

void SmokeTrail::OnDisable() { Tween::Kill(tweener); }

}  // namespace game
