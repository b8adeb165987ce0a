#include "engine/assets/Resources.hpp"
#include "engine/scene/Template.hpp"
#include "game/config/CheckRows.hpp"
#include "game/config/CheckedRow.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/gear/ConfigPlayerArmor.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponAnim.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/shop/guns/GunPartType.hpp"

namespace game {
namespace {

using enum TableId;

constexpr int LevelsOfPart = 5;

ConfigManager& Items() { return *ConfigManager::instance(); }

/// Level 0 is the part as the gun comes.
void CheckPart(const CheckedRow& row, const PartInfosPerGun& gun, int part) {
    const auto type = static_cast<GunPartType>(part);
    const int levels = std::max(gun.NumPartLevels(type), LevelsOfPart);
    for (int level = 0; level <= levels; ++level)
        row.Needs(gun.GetGunPartByLevel(type, level),
                  Fill("the level {0} of its part {1} in {2}", level, part, TableListing::Of(configGunParts).File()));
}

void CheckGun(const CheckedRow& row, Row<ItemConfig> gun) {
    row.NeedsOwnId(Items().configItem()->GetConfigByID(gun->idItem), *gun);
    row.RefuseIf(Items().configItem()->GetConfigByName(gun->picName) != gun, "has a picName that is taken");
    row.NeedsText(gun->idName);
    row.NeedsText(gun->idDes);
    row.NeedsRow(Items().configWeaponAnim()->GetConfigByAnimName(gun->animName), configWeaponAnim, gun->animName);

    const Row<UpgradeWeaponRecord> numbers = Items().configUpgradeItem()->GetConfigById(gun->idItem);
    row.NeedsRow(numbers, configUpgradeItem, gun->idItem);
    row.RefuseIf(numbers && ConfigUpgradeWeapon::GetWeaponPower(*numbers) <= 0, "has no power");
    row.RefuseIf(ConfigWeapon::GetFakeAttribute(gun->idItem, GunStats::ClipSize) <= 0, "shows no clip in the shop");

    const Row<PartInfosPerGun> parts = Items().configGunParts()->GetPartInfosByGunId(gun->idItem);
    for (int part = 0; part < NumberOf(GunPartType::Total); ++part) CheckPart(row, *parts, part);
    for (const char* use : {"", "_UI", "_PVP"}) row.NeedsTemplate(gun->prefabName + use);
    row.Needs(Resources::Get<Template>("PvP/GunRacks")->Root().Descendant(gun->animName),
              Fill("a place named {0} in PvP/GunRacks", gun->animName));
}

void CheckMod(const CheckedRow& row, const ModRecord& mod) {
    row.NeedsText(mod.NameId);
    row.NeedsText(mod.DesId);
    row.RefuseIf(mod.BaseStats.size() != Split(mod.strBaseStat, '|').size(), "has a stat that is unknown");
}

void CheckArmourLevels(ContentCheck& check) {
    int expected = 0;
    for (const Row<ConfigUpgradeArmorRecord> armour : *Items().configUpgradeArmor()) {
        ++expected;
        CheckedRow(check, configUpgradeArmor, armour->level)
            .RefuseIf(armour->level != expected, Fill("stands where level {0} belongs", expected));
    }
}

}  // namespace

void CheckItemRows(ContentCheck& check) {
    for (const Row<ItemConfig> gun : *Items().configItem()) CheckGun({check, configItem, gun->idItem}, gun);
    for (const Row<WeaponSkinRecord> skin : *Items().configItemSkin()) {
        const CheckedRow row(check, configItemSkin, Fill("{0} {1}", skin->picName, skin->index));
        row.NeedsRow(Items().configItem()->GetConfigByName(skin->picName), configItem, skin->picName);
        row.NeedsText(skin->nameID);
        row.NeedsText(skin->hintID);
    }
    for (const Row<HandSkinRecord> glove : *Items().configHandSkin()) {
        const CheckedRow row(check, configHandSkin, glove->handID);
        row.NeedsText(glove->nameID);
        row.NeedsText(glove->hintID);
    }
    for (const Row<ModRecord> mod : *Items().configMod()) CheckMod({check, configMod, mod->Id}, *mod);
    CheckArmourLevels(check);
}

}  // namespace game
