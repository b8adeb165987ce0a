#include "engine/assets/ContentCheck.hpp"
#include "game/battle/ChallengeType.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/config/CheckRows.hpp"
#include "game/config/CheckedRow.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigEnvironmentPosition.hpp"
#include "game/config/battle/ConfigEquipment.hpp"
#include "game/config/battle/ConfigInfoZB.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/config/map/ConfigSpecOpsDetail.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace game {
namespace {

using enum TableId;

constexpr int SpecOpsInRegion = 5;

/// The tables of one mode, which name each other's rows.
struct Mode {
    Row<ConfigBattle> battles;
    Row<ConfigMission> waves;
    Row<ConfigZombie> zombies;
    TableId battlesId, wavesId, zombiesId;
};

ConfigManager& Battles() { return *ConfigManager::instance(); }

std::vector<int> IdsIn(std::string_view list) {
    std::vector<int> ids;
    for (const std::string& id : SplitNonEmpty(list, '|')) ids.push_back(ParseWhole(id).value_or(0));
    return ids;
}

void CheckZombie(const CheckedRow& row, const Mode& mode, const ZombieRecord& zombie) {
    row.NeedsOwnId(mode.zombies->GetZombieRecord(zombie.zombieId), zombie);
    row.Needs(ZombieKind::Of(static_cast<ZombieModel>(zombie.zombieType)).start != StartKind::None,
              Fill("its type {0} in game/battle/zombies/ZombieKinds.cpp", zombie.zombieType));
    row.RefuseIf(zombie.localScale.y <= 0, "has no size");
    for (const int piece : {zombie.hatId, zombie.shieldId})
        if (piece != 0) row.NeedsRow(Battles().configEquipment()->GetEquipmentItem(piece), configEquipment, piece);

    const int hasHat = zombie.hatId != 0, hasShield = zombie.shieldId != 0;
    const Row<InfoZBConfig> info =
        Battles().configInfoZB()->GetConfigByKeyFind(Fill("{0}{1}{2}", zombie.zombieType, hasHat, hasShield));
    row.NeedsRow(info, configInfoZB, Fill("that begins with {0}, {1}, {2}", zombie.zombieType, hasHat, hasShield));
    if (info) row.NeedsText(info->IdString);
}

/// A mission's groups stand in the order of their waves, and no wave is left out.
void CheckWaves(ContentCheck& check, TableId table, const Rows<ConfigMissionRecord>& groups, int firstWave) {
    int wave = firstWave - 1;
    for (const Row<ConfigMissionRecord> group : groups) {
        const bool follows = group->Wave == wave + 1 || (group->Wave == wave && wave >= firstWave);
        CheckedRow(check, table, group->ID)
            .RefuseIf(!follows, Fill("brings wave {0} of mission {1} out of turn", group->Wave, group->Mission));
        wave = group->Wave;
    }
}

/// How many of the battle's zombies the objective would count.
int KillsOnOffer(const Mode& mode, const BattleConfig& battle, const ConfigChallengeMissionRecord& objective) {
    const bool isByKind = ChallengeType{objective.challengetype} == ChallengeType::KillZombieByType;
    int kills = 0;
    for (const Row<ConfigMissionRecord> group : mode.waves->GetConfigByMission(battle.missionID)) {
        const Row<ZombieRecord> zombie = mode.zombies->GetZombieRecord(group->IDZombie);
        if (zombie && (!isByKind || zombie->zombieType == objective.zombie)) kills += group->Number;
    }
    return kills;
}

void CheckObjective(const CheckedRow& row, const Mode& mode, const BattleConfig& battle) {
    const Row<ConfigChallengeMissionRecord> objective =
        Battles().configChallengeMission()->GetConfigByID(battle.ChallengeId);
    row.NeedsRow(objective, configChallengeMission, battle.ChallengeId);
    if (!objective || ChallengeType{objective->challengetype} == ChallengeType::Survive) return;
    const int kills = KillsOnOffer(mode, battle, *objective);
    row.RefuseIf(kills < objective->count, Fill("asks for {0} kills by its ChallengeId {1}, but its waves bring {2}",
                                                objective->count, objective->ID, kills));
}

void CheckPlace(const CheckedRow& row, const BattleConfig& battle) {
    const Row<PositionConfig> place = Battles().configPosition()->GetConfigByID(battle.idPosition);
    row.NeedsRow(place, configPosition, battle.idPosition);
    if (!place) return;
    row.NeedsText(place->nameIDAtPos);
    row.NeedsRow(Battles().configPlayerPos()->GetConfigBySceneId(place->idScene, battle.PlayerPos), configPlayerPos,
                 Fill("for the place {0} of the scene {1}", battle.PlayerPos, place->idScene));
    for (const int id : IdsIn(battle.numberEnvironment)) {
        const Row<ConfigEnvironmentPositionRecord> prop = Battles().configEnvironmentPosition()->GetConfigById(id);
        row.NeedsRow(prop && prop->IDScene == place->idScene, configEnvironmentPosition,
                     Fill("{0} for the scene {1}", id, place->idScene));
    }
}

/// Not by the table's search, which would make a missing battle up.
Row<BattleConfig> BattleOf(const ConfigBattle& battles, int id) {
    return battles.FirstWhere([id](const BattleConfig& battle) { return battle.battleInfoID == id; });
}

void CheckBattle(ContentCheck& check, const Mode& mode, Row<BattleConfig> battle) {
    const CheckedRow row(check, mode.battlesId, battle->battleInfoID);
    row.NeedsOwnId(BattleOf(*mode.battles, battle->battleInfoID), *battle);
    row.NeedsText(battle->desID);
    row.NeedsRow(Battles().configItem()->GetConfigByID(battle->suggestGun), configItem, battle->suggestGun);
    CheckPlace(row, *battle);
    CheckObjective(row, mode, *battle);

    const Rows<ConfigMissionRecord> groups = mode.waves->GetConfigByMission(battle->missionID);
    row.NeedsRow(!groups.empty(), mode.wavesId, battle->missionID);
    CheckWaves(check, mode.wavesId, groups, 1);

    const auto needsZombie = [&](int id) { row.NeedsRow(mode.zombies->GetZombieRecord(id), mode.zombiesId, id); };
    for (const int introduced : IdsIn(battle->strSetZombie)) needsZombie(introduced);
    if (battle->bossID != 0) needsZombie(battle->bossID);
}

void CheckMode(ContentCheck& check, const Mode& mode) {
    for (const Row<BattleConfig> battle : *mode.battles) CheckBattle(check, mode, battle);
    for (const Row<ConfigMissionRecord> group : *mode.waves) {
        const CheckedRow row(check, mode.wavesId, group->ID);
        row.NeedsRow(mode.zombies->GetZombieRecord(group->IDZombie), mode.zombiesId, group->IDZombie);
        row.RefuseIf(group->Number == 0, "brings no zombie");
    }
    for (const Row<ZombieRecord> zombie : *mode.zombies)
        CheckZombie({check, mode.zombiesId, zombie->zombieId}, mode, *zombie);
}

/// A mode without end plays blocks of five waves, each drawn from the missions that begin with its first wave.
void CheckBlocks(ContentCheck& check, TableId table, const ConfigMission& waves, int lastWave) {
    for (int wave = 1; wave < lastWave; wave += 5) {
        const std::vector<int> missions = waves.GetMissionId(wave, wave + 4);
        if (missions.empty())
            check.Report(TableListing::Of(table).File(),
                         Fill("no mission brings the waves {0} to {1}", wave, wave + 4));
        for (const int mission : missions) {
            const Rows<ConfigMissionRecord> groups = waves.GetConfigByMission(mission);
            CheckWaves(check, table, groups, wave);
            CheckedRow(check, table, groups.back()->ID)
                .RefuseIf(groups.back()->Wave != wave + 4, Fill("ends mission {0} too early or too late", mission));
        }
    }
}

void CheckRegionMission(const CheckedRow& row, const RegionMissionConfig& mission) {
    row.NeedsOwnId(Battles().configRegionMission()->GetConfigById(mission.Id), mission);
    row.NeedsText(mission.DesId);
    if (!mission.cutSceneName.empty()) row.NeedsTemplate("CutScene/" + mission.cutSceneName);
    row.NeedsRow(BattleOf(*Battles().configBattleRegion(RegionMissionType::Main), mission.BattleId), regionBattles,
                 mission.BattleId);
}

/// A region has missions of every kind, numbered from 1, and the introductions and trials that go with them.
void CheckRegion(ContentCheck& check, int region) {
    using enum RegionMissionType;
    const Row<ConfigRegionMission> missions = Battles().configRegionMission();
    const CheckedRow row(check, configRegion, region);
    for (const auto& [type, letter] : {std::pair{Main, "M"}, {Special, "S"}, {Farm, "F"}}) {
        const Rows<RegionMissionConfig> ofType = missions->GetConfigByRegion(region, type);
        row.NeedsRow(!ofType.empty(), configRegionMission, Fill("of the type {0}", letter));
        int number = 0;
        for (const Row<RegionMissionConfig> mission : ofType) {
            ++number;
            CheckedRow(check, configRegionMission, mission->Id)
                .RefuseIf(mission->MissionId != number, Fill("stands where the MissionId {0} belongs", number));
        }
    }
    for (int number = 1; number <= SpecOpsInRegion; ++number) {
        row.NeedsRow(missions->GetConfigById(region, number, Special), configRegionMission,
                     Fill("for special ops {0}", number));
        const Row<SpecOpsDetailConfig> specOps = Battles().configSpecOpsDetail()->GetConfigById(region, number);
        row.NeedsRow(specOps, configSpecOpsDetail, Fill("for special ops {0}", number));
        if (!specOps) continue;
        row.NeedsText(specOps->NameId);
        row.NeedsText(specOps->DesId);
    }
    for (const std::string_view gun : {"Trial_Rifle", "Trial_Shotgun"})
        row.NeedsRow(missions->GetConfigTrialMission(gun, region), configRegionMission, gun);
}

}  // namespace

void CheckBattleRows(ContentCheck& check) {
    CheckMode(check, {Battles().configBattle(), Battles().configMission(), Battles().configZombie(), configBattle,
                      configMission, configZombie});
    CheckMode(check, {Battles().configBattleRegion(RegionMissionType::Main), Battles().configMissionRegion(),
                      Battles().configZombieRegion(), regionBattles, configMissionRegion, configZombieRegion});
    CheckBlocks(check, configEndlessMission, *Battles().configEndlessMission(), 45);
    CheckBlocks(check, configARMission, *Battles().configARMission(), 20);

    const Row<ConfigChallengeMission> objectives = Battles().configChallengeMission();
    for (const Row<ConfigChallengeMissionRecord> objective : *objectives)
        CheckedRow(check, configChallengeMission, objective->ID)
            .NeedsOwnId(objectives->GetConfigByID(objective->ID), *objective);
    for (const Row<RegionMissionConfig> mission : *Battles().configRegionMission())
        CheckRegionMission({check, configRegionMission, mission->Id}, *mission);
    for (const Row<RegionConfig> region : *Battles().configRegion()) CheckRegion(check, region->Id);
}

}  // namespace game
