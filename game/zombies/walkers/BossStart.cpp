/*
 * Prepares an armoured boss for its fight by building its protector from armour and regeneration
 * speed, resetting the weak points and hiding the mission's progress.
 */
#include "game/zombies/walkers/BossStart.hpp"

#include <limits>

#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/zombies/ZombieProtector.hpp"
#include "game/zombies/ZombieWeakPoints.hpp"

namespace game {

void StartBossFight(ZombieBase& boss, bool armourRegeneratesAlone, Ref<SceneObject> indicator) {
    const auto points = static_cast<float>(boss.armor);
    // Armour 500 at speed 50 gives 10; a speed of zero gives infinity, not a division by zero.
    const float coolDown =
        boss.speedRegenArmor > 0 ? points / boss.speedRegenArmor : std::numeric_limits<float>::infinity();
    boss.protector = std::make_unique<ZombieBase::Protector>(boss, points, coolDown, armourRegeneratesAlone);

    boss.weakpoints->SetWeakPoints(1, {});
    if (indicator) boss.weakpoints->SetDisplay(indicator, boss);
    if (const Ref<MainUIEvent> hud = Hud()) hud->SetProgressVisible(false);
}

}  // namespace game
