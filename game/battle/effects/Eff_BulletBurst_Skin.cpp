#include "game/battle/effects/Eff_BulletBurst_Skin.hpp"

#include "game/battle/effects/EffectPoolManager.hpp"

namespace game {

void Eff_BulletBurst_Skin::Init(const Vec3& des) {
    constexpr float LiveTime = 2;
    Object().Face(des);
    Object().SetLocalScale(1);
    EffectPoolManager::instance()->DeSpawnEffByTime(Object(), LiveTime);
}

}  // namespace game
