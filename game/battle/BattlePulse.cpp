#include "game/battle/BattlePulse.hpp"

#include "game/battle/Gameplay.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

BattlePulse BattlePulse::Take() {
    const Ref<Gameplay> battle = Gameplay::instance();
    if (!battle) return {};
    const Ref<ZSystem> hub = ZSystem::instance();
    BattlePulse pulse{battle->currWaveBattle, battle->currZombieActive, battle->currentZombieDestroyed,
                      hub->player->curHP(), battle->victims ? battle->victims->CurHP : 0};
    for (const Ref<ZombieBase> zombie : hub->zombilePool->zombiesSpawned)
        if (zombie && zombie->IsLiving()) pulse.zombiesHealth += zombie->curTotalHP;
    return pulse;
}

}  // namespace game
