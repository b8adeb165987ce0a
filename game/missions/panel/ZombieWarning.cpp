#include "game/missions/panel/ZombieWarning.hpp"

#include <vector>

#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

Row<ConfigMission> WaveTableOf(const BattleConfig& battle) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    if (ZSystem::instance()->missiontype == MissionType::Sniper) return tables->configMissionSniper();
    return battle.SpawnV2 == 1 ? tables->configMissionV2() : tables->configMission();
}

std::vector<Row<ZombieRecord>> ZombiesInWaves(const BattleConfig& battle) {
    const Row<ConfigZombie> table = ZSystem::instance()->GetConfigZombie();
    std::vector<Row<ZombieRecord>> zombies;
    for (const Row<ConfigMissionRecord> group : WaveTableOf(battle)->GetConfigByMission(battle.missionID))
        if (const Row<ZombieRecord> zombie = table->GetZombieRecord(group->IDZombie)) zombies.push_back(zombie);
    return zombies;
}

}  // namespace

std::string GetPicZBShow(const BattleConfig& battle) {
    const Row<ZombieRecord> boss =
        battle.bossID != 0 ? ZSystem::instance()->GetConfigZombie()->GetZombieRecord(battle.bossID) : nullptr;
    if (boss && !ZombieKind::Of(*boss).bossWarning.empty()) return std::string(ZombieKind::Of(*boss).bossWarning);

    bool hasHat = false, hasShield = false;
    std::string specials;
    for (const Row<ZombieRecord> zombie : ZombiesInWaves(battle)) {
        hasHat |= zombie->hatId != 0;
        hasShield |= zombie->shieldId != 0;
        const std::string_view picture = ZombieKind::Of(*zombie).warning;
        if (!picture.empty() && !Contains(specials, picture)) specials.append(picture) += ';';
    }
    if (hasHat && hasShield) return std::string(HatAndShield);
    if (hasHat) return "Hat;";
    return hasShield ? "Shield;" : specials;
}

}  // namespace game
