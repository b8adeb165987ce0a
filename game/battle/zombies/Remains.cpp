#include "game/battle/zombies/Remains.hpp"

#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game::Remains {

bool BurstIfDestroyed(ZombieBase& zombie) {
    if (!zombie.isDeadByIceExplosion() && !zombie.isDeadImmediate()) return false;
    if (zombie.isDeadImmediate()) {
        ZombieEffect::instance()->PlayEffectExplosionZombie(zombie.posEffexplore);
        SoundManager::instance()->ZombieExplosivePart();
    }
    zombie.Despawn(false);
    return true;
}

void BlowUpByMod(ZombieBase& zombie) {
    ModManager::Stats stats{};
    if (!ModManager::Instance().IsActiveMod(ModType::ExploseZombie, stats, true)) return;
    const auto [chance, damagePercent, radius] = stats;
    zombie.ExploseAfterDead(damagePercent, radius);
}

}  // namespace game::Remains
