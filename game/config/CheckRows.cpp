#include "game/config/CheckRows.hpp"

#include "engine/assets/ContentCheck.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/TableSource.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigEquipment.hpp"
#include "game/config/battle/ConfigInfoZB.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponAnim.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/shop/guns/GunPartType.hpp"

namespace game {
namespace {

ConfigManager& Tables() { return *ConfigManager::instance(); }

/// One row of a table, and what it needs.
class CheckedRow {
public:
    CheckedRow(ContentCheck& check, TableId table, int id) : check(check), table(table), id(id) {}

    /// `found` is what was looked up: a row, an asset, a fact.
    template <class Found>
    void Needs(const Found& found, std::string_view what) const {
        if (!found) check.Report(TableListing::Of(table).File(), Fill("the row {0} lacks {1}", id, what));
    }

    template <class Found, class Key>
    void NeedsRow(const Found& found, TableId other, const Key& key) const {
        Needs(found, Fill("a row {0} in {1}", key, TableListing::Of(other).File()));
    }

    void NeedsText(int textId) const {
        using enum TableId;
        NeedsRow(Tables().configResourceString()->GetConfigByID(textId), configResourceString, textId);
    }

    void NeedsTemplate(const std::string& path) const { Needs(Resources::Get<Template>(path), "the template " + path); }

private:
    ContentCheck& check;
    TableId table;
    int id;
};

void CheckGun(const CheckedRow& row, const ItemConfig& gun) {
    using enum TableId;
    row.NeedsText(gun.idName);
    row.NeedsText(gun.idDes);
    row.NeedsRow(Tables().configUpgradeItem()->GetConfigById(gun.idItem), configUpgradeItem, gun.idItem);
    row.NeedsRow(Tables().configWeaponAnim()->GetConfigByAnimName(gun.animName), configWeaponAnim, gun.animName);
    const Row<PartInfosPerGun> parts = Tables().configGunParts()->GetPartInfosByGunId(gun.idItem);
    for (int part = 0; part < NumberOf(GunPartType::Total); ++part)
        row.Needs(parts->NumPartLevels(static_cast<GunPartType>(part)) > 0,
                  Fill("the levels of its part {0} in {1}", part, TableListing::Of(configGunParts).File()));
    for (const char* use : {"", "_UI", "_PVP"}) row.NeedsTemplate(gun.prefabName + use);
}

void CheckZombie(const CheckedRow& row, const ZombieRecord& zombie) {
    using enum TableId;
    row.Needs(ZombieKind::Of(static_cast<ZombieModel>(zombie.zombieType)).start != StartKind::None,
              Fill("its type {0} in game/battle/zombies/ZombieKinds.cpp", zombie.zombieType));
    for (const int piece : {zombie.hatId, zombie.shieldId})
        if (piece != 0) row.NeedsRow(Tables().configEquipment()->GetEquipmentItem(piece), configEquipment, piece);

    const int hasHat = zombie.hatId != 0, hasShield = zombie.shieldId != 0;
    const Row<InfoZBConfig> info =
        Tables().configInfoZB()->GetConfigByKeyFind(Fill("{0}{1}{2}", zombie.zombieType, hasHat, hasShield));
    row.NeedsRow(info, configInfoZB, Fill("that begins with {0}, {1}, {2}", zombie.zombieType, hasHat, hasShield));
    if (info) row.NeedsText(info->IdString);
}

void CheckBattle(const CheckedRow& row, const BattleConfig& battle, const ConfigMission& waves, TableId wavesId) {
    using enum TableId;
    row.NeedsText(battle.desID);
    row.NeedsRow(Tables().configItem()->GetConfigByID(battle.suggestGun), configItem, battle.suggestGun);
    row.NeedsRow(Tables().configChallengeMission()->GetConfigByID(battle.ChallengeId), configChallengeMission,
                 battle.ChallengeId);
    row.NeedsRow(!waves.GetConfigByMission(battle.missionID).empty(), wavesId, battle.missionID);

    const Row<PositionConfig> place = Tables().configPosition()->GetConfigByID(battle.idPosition);
    row.NeedsRow(place, configPosition, battle.idPosition);
    if (!place) return;
    row.NeedsText(place->nameIDAtPos);
    row.NeedsRow(Tables().configPlayerPos()->GetConfigBySceneId(place->idScene, battle.PlayerPos), configPlayerPos,
                 Fill("for the place {0} of the scene {1}", battle.PlayerPos, place->idScene));
}

struct Mode {
    Row<ConfigBattle> battles;
    Row<ConfigMission> waves;
    Row<ConfigZombie> zombies;
    TableId battlesId, wavesId, zombiesId;
};

void CheckMode(ContentCheck& check, const Mode& mode) {
    const auto checkZombie = [&](const CheckedRow& row, int id) {
        row.NeedsRow(mode.zombies->GetZombieRecord(id), mode.zombiesId, id);
    };
    for (const Row<BattleConfig> battle : *mode.battles) {
        const CheckedRow row(check, mode.battlesId, battle->battleInfoID);
        CheckBattle(row, *battle, *mode.waves, mode.wavesId);
        for (const std::string& introduced : SplitNonEmpty(battle->strSetZombie, '|'))
            checkZombie(row, ParseWhole(introduced).value_or(0));
    }
    for (const Row<ConfigMissionRecord> wave : *mode.waves)
        checkZombie({check, mode.wavesId, wave->ID}, wave->IDZombie);
    for (const Row<ZombieRecord> zombie : *mode.zombies)
        CheckZombie({check, mode.zombiesId, zombie->zombieId}, *zombie);
}

void CheckRegionMission(const CheckedRow& row, const RegionMissionConfig& mission) {
    row.NeedsText(mission.DesId);
    if (!mission.cutSceneName.empty()) row.NeedsTemplate("CutScene/" + mission.cutSceneName);
    // Not by its id, for which the table would make a missing battle up.
    const auto isItsBattle = [&](const BattleConfig& battle) { return battle.battleInfoID == mission.BattleId; };
    row.NeedsRow(Tables().configBattleRegion(RegionMissionType::Main)->FirstWhere(isItsBattle), TableId::regionBattles,
                 mission.BattleId);
}

}  // namespace

void CheckRows(ContentCheck& check) {
    using enum TableId;
    for (const Row<ItemConfig> gun : *Tables().configItem()) CheckGun({check, configItem, gun->idItem}, *gun);
    CheckMode(check, {Tables().configBattle(), Tables().configMission(), Tables().configZombie(), configBattle,
                      configMission, configZombie});
    CheckMode(check, {Tables().configBattleRegion(RegionMissionType::Main), Tables().configMissionRegion(),
                      Tables().configZombieRegion(), regionBattles, configMissionRegion, configZombieRegion});
    for (const Row<RegionMissionConfig> mission : *Tables().configRegionMission())
        CheckRegionMission({check, configRegionMission, mission->Id}, *mission);
}

}  // namespace game
