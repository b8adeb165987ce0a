#include "game/missions/panel/ZombieWarning.hpp"

#include <span>
#include <vector>

#include "game/battle/zombies/ZombieModel.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

using KindPicture = std::pair<ZombieModel, std::string_view>;

constexpr KindPicture BossPictures[] = {
    {ZombieModel::Rocky, "ROCKY"}, {ZombieModel::Butcher, "BUTCHER"}, {ZombieModel::Troll, "TROLL"}};

constexpr KindPicture SpecialPictures[] = {
    {ZombieModel::Dog, "Dog;"},           {ZombieModel::Venom, "Venom;"},        {ZombieModel::CrawlCeiling, "spider;"},
    {ZombieModel::Desmodus, "Desmodus;"}, {ZombieModel::Boomer, "Boomer;"},      {ZombieModel::Troll, "Troll;"},
    {ZombieModel::Toad, "Toad;"},         {ZombieModel::Scientist, "Scientist;"}};

/// Empty for a kind that is not listed.
std::string_view PictureOfKind(const ZombieRecord& zombie, std::span<const KindPicture> pictures) {
    for (const auto& [kind, picture] : pictures)
        if (static_cast<int>(kind) == static_cast<int>(zombie.zombieType)) return picture;
    return {};
}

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
    if (boss && !PictureOfKind(*boss, BossPictures).empty()) return std::string(PictureOfKind(*boss, BossPictures));

    bool hasHat = false, hasShield = false;
    std::string specials;
    for (const Row<ZombieRecord> zombie : ZombiesInWaves(battle)) {
        hasHat |= zombie->hatId != 0;
        hasShield |= zombie->shieldId != 0;
        if (const std::string_view picture = PictureOfKind(*zombie, SpecialPictures); !Contains(specials, picture))
            specials += picture;
    }
    if (hasHat && hasShield) return std::string(HatAndShield);
    if (hasHat) return "Hat;";
    return hasShield ? "Shield;" : specials;
}

}  // namespace game
