/*
 * Walks through the tables that ConfigManager holds and follows the ids in their rows into the
 * tables they point to. ExpectCampaign carries the battle tests: it sends each battle through
 * ExpectPlaced for its scene, ExpectTexts for its wording and ExpectPlayable for its waves. The
 * helpers mostly use EXPECT, so one run reports many broken rows, and SCOPED_TRACE adds the row at
 * fault to the message.
 */
#include <set>

// The rules that the rows in content/ must follow, and the references between them.

#include "engine/core/Text.hpp"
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
#include "game/config/gear/ConfigDamageLimitByGear.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/gear/ConfigModTrade.hpp"
#include "game/config/gear/ConfigPlayerArmor.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponAnim.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/config/guns/ConfigWeaponUpgradeEffect.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

ConfigManager& Tables() { return *ConfigManager::instance(); }

void ExpectTexts(std::initializer_list<int> ids) {
    for (const int id : ids) EXPECT_TRUE(Tables().configResourceString()->GetConfigByID(id)) << "no text " << id;
}

// An empty list gives no ids, and empty pieces are dropped, so "3||7" gives 3 and 7. A piece that
// is no whole number is not skipped: value() is asked for without a fallback.
std::vector<int> IdsIn(std::string_view list) {
    std::vector<int> ids;
    for (const std::string& id : SplitNonEmpty(list, '|')) ids.push_back(ParseWhole(id).value());
    return ids;
}

void ExpectAllPartLevels(const PartInfosPerGun& gun) {
    // Total is the end marker of the enum, so the loop covers the values from 0 up to the one
    // before it.
    for (int type = 0; type < NumberOf(GunPartType::Total); ++type) {
        const auto part = static_cast<GunPartType>(type);
        EXPECT_GE(gun.NumPartLevels(part), 5);
        // NumPartLevels gives the highest level, not the number of rows, so the loop includes it:
        // with a highest level of 5 the six levels 0 to 5 must exist.
        for (int level = 0; level <= gun.NumPartLevels(part); ++level)
            EXPECT_TRUE(gun.GetGunPartByLevel(part, level)) << "part " << type << ", level " << level;
    }
}

void ExpectPlayable(const Rows<ConfigMissionRecord>& groups, const ConfigZombie& zombies, int firstWave) {
    // ASSERT leaves only this helper, before front() would touch an empty list; the calling test
    // goes on with its next battle.
    ASSERT_FALSE(groups.empty());
    int wave = firstWave;
    EXPECT_EQ(groups.front()->Wave, wave);
    for (const Row<ConfigMissionRecord> group : groups) {
        SCOPED_TRACE("wave row " + ToText(group->ID));
        // Several groups may share a wave, but none may be left out or come late: 1, 1, 2, 3
        // passes, while 1, 3 and 2, 1 fail.
        EXPECT_THAT(group->Wave, testing::AnyOf(wave, wave + 1));
        // Following the row's own number even after a failure keeps one gap from failing the rest:
        // in 1, 3, 3 only the first 3 is reported.
        wave = group->Wave;
        EXPECT_TRUE(zombies.GetZombieRecord(group->IDZombie));
        EXPECT_GT(group->Number, 0);
    }
}

void ExpectPlaced(const BattleConfig& battle) {
    const Row<PositionConfig> place = Tables().configPosition()->GetConfigByID(battle.idPosition);
    ASSERT_TRUE(place);
    ExpectTexts({place->nameIDAtPos});
    EXPECT_TRUE(Tables().configPlayerPos()->GetConfigBySceneId(place->idScene, battle.PlayerPos));
    // Each environment listed for the battle has to belong to the scene that its position chose,
    // or the battle would mix two scenes.
    for (const int id : IdsIn(battle.numberEnvironment))
        EXPECT_EQ(Tables().configEnvironmentPosition()->GetConfigById(id)->IDScene, place->idScene);
}

// Waves and zombies are passed in because the main and the region battles have tables of their
// own; guns, challenges, positions and texts come from the shared ones.
void ExpectCampaign(const ConfigBattle& battles, const ConfigMission& waves, const ConfigZombie& zombies) {
    std::set<int> ids;
    for (const Row<BattleConfig> battle : battles) {
        SCOPED_TRACE("battle " + ToText(battle->battleInfoID));
        EXPECT_TRUE(ids.insert(battle->battleInfoID).second) << "the id is taken";
        ExpectPlaced(*battle);
        ExpectTexts({battle->desID});
        ExpectPlayable(waves.GetConfigByMission(battle->missionID), zombies, 1);
        EXPECT_TRUE(Tables().configItem()->GetConfigByID(battle->suggestGun));
        EXPECT_TRUE(Tables().configChallengeMission()->GetConfigByID(battle->ChallengeId));
        // A bossID of 0 means that the battle has no boss, so only other values are looked up.
        EXPECT_TRUE(battle->bossID == 0 || zombies.GetZombieRecord(battle->bossID));
        for (const int id : IdsIn(battle->strSetZombie)) EXPECT_TRUE(zombies.GetZombieRecord(id));
    }
    EXPECT_GT(ids.size(), 12u);
    // The set is sorted, so its first element is the smallest id; a negative one has to be among
    // them as the template row.
    EXPECT_LT(*ids.begin(), 0) << "no template row";
}

TEST(GunRows, EveryGunHasItsNumbersClipsPartsAndTexts) {
    const Row<ConfigWeapon> guns = Tables().configItem();
    // Exactly one gun may be marked as default, and it has to be the one with id 2.
    ASSERT_THAT(guns->GetAllConfigDefault(), ElementsAre(guns->GetConfigByID(2)));
    EXPECT_EQ(Tables().configUpgradeItem()->count(), guns->count());
    for (const Row<ItemConfig> gun : *guns) {
        SCOPED_TRACE(gun->picName);
        // The lookup has to lead back to this very row. With two guns of the same id it would
        // return one row for both, and the other gun would fail here; the name below is checked
        // likewise.
        EXPECT_EQ(guns->GetConfigByID(gun->idItem), gun);
        EXPECT_EQ(guns->GetConfigByName(gun->picName), gun);
        EXPECT_GT(ConfigUpgradeWeapon::GetWeaponPower(*Tables().configUpgradeItem()->GetConfigById(gun->idItem)), 0);
        EXPECT_GT(ConfigWeapon::GetFakeAttribute(gun->idItem, GunStats::ClipSize), 0);
        EXPECT_TRUE(Tables().configWeaponAnim()->GetConfigByAnimName(gun->animName));
        ExpectAllPartLevels(*Tables().configGunParts()->GetPartInfosByGunId(gun->idItem));
        ExpectTexts({gun->idName, gun->idDes});
    }
}

TEST(GunRows, SkinsGlovesAndModsNameWhatExists) {
    for (const Row<WeaponSkinRecord> skin : *Tables().configItemSkin()) {
        EXPECT_TRUE(Tables().configItem()->GetConfigByName(skin->picName)) << skin->picName;
        ExpectTexts({skin->nameID, skin->hintID});
    }
    for (const Row<HandSkinRecord> glove : *Tables().configHandSkin()) ExpectTexts({glove->nameID, glove->hintID});
    for (const Row<ModRecord> mod : *Tables().configMod()) {
        ExpectTexts({mod->NameId, mod->DesId});
        // Loading drops stats it can't read, so the parsed list is compared with the raw pieces:
        // "1|x|3" would give 2 stats against 3 pieces.
        EXPECT_EQ(mod->BaseStats.size(), Split(mod->strBaseStat, '|').size()) << mod->iconName;
    }
    EXPECT_FALSE(Tables().configModTrade()->isEmpty());
    EXPECT_FALSE(Tables().configDamageLimitByGear()->isEmpty());
}

TEST(ArmorRows, LevelsHaveNoGapsAndGrowPastTheLast) {
    const Row<ConfigUpgradeArmor> levels = Tables().configUpgradeArmor();
    // RowAt counts from 0 and levels from 1. Levels that are missing, doubled or out of order all
    // break this match.
    for (int level = 1; level <= levels->count(); ++level) EXPECT_EQ(levels->RowAt(level - 1)->level, level);
    const Row<ConfigPlayerArmorRecord> armor = Tables().configPlayerArmor()->FirstRow();
    EXPECT_GT(armor->GetTotalArmor(levels->count() + 1), armor->GetTotalArmor(levels->count()));
}

TEST(BattleRows, TheMainBattlesCanBePlayed) {
    ExpectCampaign(*Tables().configBattle(), *Tables().configMission(), *Tables().configZombie());
}

TEST(BattleRows, TheRegionsBattlesCanBePlayed) {
    ExpectCampaign(*Tables().configBattleRegion(RegionMissionType::Main), *Tables().configMissionRegion(),
                   *Tables().configZombieRegion());
}

TEST(BattleRows, TheModesWithoutEndHaveEveryBlockOfWaves) {
    for (const auto& [waves, lastWave] :
         {std::pair{Tables().configEndlessMission(), 45}, {Tables().configARMission(), 20}}) {
        // Blocks hold five waves each: 1 to 5, 6 to 10 and so on, up to 41 to 45 for the first
        // table and 16 to 20 for the second. A block may have several missions, and each must fill
        // it alone.
        for (int wave = 1; wave < lastWave; wave += 5) {
            const std::vector<int> missions = waves->GetMissionId(wave, wave + 4);
            EXPECT_FALSE(missions.empty()) << "wave " << wave;
            for (const int mission : missions) {
                ExpectPlayable(waves->GetConfigByMission(mission), *Tables().configZombie(), wave);
                // The answer is the number of the mission's last wave, not a count: 10 for the
                // block from 6 to 10.
                EXPECT_EQ(waves->GetNumberWaveByMission(mission), wave + 4);
            }
        }
    }
}

TEST(ZombieRows, EveryZombieHasASizeItsEquipmentAndADescription) {
    for (const Row<ConfigZombie> zombies : {Tables().configZombie(), Tables().configZombieRegion()}) {
        for (const Row<ZombieRecord> zombie : *zombies) {
            SCOPED_TRACE(zombie->name);
            EXPECT_GT(zombie->localScale.y, 0);
            for (const int piece : {zombie->hatId, zombie->shieldId})
                EXPECT_TRUE(piece == 0 || Tables().configEquipment()->GetEquipmentItem(piece));
            // The key is the type followed by a digit each for hat and shield, so type 3 with a
            // hat and no shield looks for "310". Which hat or shield it is makes no difference to
            // the description.
            const std::string key =
                Fill("{0}{1}{2}", zombie->zombieType, zombie->hatId ? 1 : 0, zombie->shieldId ? 1 : 0);
            ExpectTexts({Tables().configInfoZB()->GetConfigByKeyFind(key)->IdString});
        }
    }
}

}  // namespace
}  // namespace game
