#include "game/battle/effects/HoleBulletEff.hpp"

#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void HoleBulletEff::Describe(ClassList<HoleBulletEff>& it) {
    FIELDS(hole1, autoShow, delay, alive, radius);
    METHODS(ReAddParent);
}

void HoleBulletEff::OnEnable() {
    if (autoShow) Run(ShowFurtherHole());
}

Routine HoleBulletEff::ShowFurtherHole() {
    co_await Seconds(delay);
    ShowMeAuto(Object().Position(), radius, alive);
}

void HoleBulletEff::ShowMeAuto(const Vec3& pos, float r, float destroyTime) {
    EffectPoolManager::instance()->ShowHoldBullet(pos, r, destroyTime, 0.f);
}

void HoleBulletEff::ShowMe(const Vec3& pos, float r, float destroyTime) {
    constexpr float TowardViewer = -2.3f;
    const float angle = Random::Shared().Real(0, 2 * Pi);
    Object().SetPosition(pos + Vec3(r * std::sin(angle), r * std::cos(angle), TowardViewer));
    SoundManager::instance()->PlayAudio2D("Sound/GunSounds/Guns_AK47_Shoot_0001");
    EffectPoolManager::instance()->DeSpawnEffByTime(Object(), destroyTime);

    hole1->NaturalSize();
    hole1->Object().SetLocalEuler({0, 0, static_cast<float>(Random::Shared().Between(0, 360))});
    for (const Ref<WidgetTween> tween : Object().AllBelow<WidgetTween>(Which::Any)) {
        tween->delay = destroyTime - tween->duration;
        tween->Restart();
    }
}

void HoleBulletEff::ReAddParent() { Object().PutUnder(EffectPoolManager::instance()->Object()); }

}  // namespace game
