/*
 * Supplies the columns and lookups for the gun list, the sniper list, the gun animations, the
 * placement of the upgrade effect, and the recommended guns. Loading builds the indexes first and
 * then lets the gun and animation rows prepare their derived values. The two gun lists inherit
 * their searches by id and picture name from a shared base, which is why both must index those two
 * columns. The gun list adds searches by region, for which it reads the unlock level as the
 * region's number.
 */
#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigRecommendGun.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponAnim.hpp"
#include "game/config/guns/ConfigWeaponSniper.hpp"
#include "game/config/guns/ConfigWeaponUpgradeEffect.hpp"

namespace game {

void ItemConfig::Describe(ClassList<ItemConfig>& it) {
    FIELDS(idItem, idName, levelUnlock, picName, gunType, fakeAttributes, gunTypeSpecial, range, stability, zoomSight,
           recoil, shootType, price, priceType, priceSale, isDefault, idDes, priceUnlock, priceTypeUnlock, timeReload,
           powerRate, animName, materialName, prefabName);
}

// The table's name is not that of the class, so renaming the class must leave this text alone.
ConfigWeapon::ConfigWeapon() : GunListTable("ConfigItem") {}

void ConfigWeapon::OnDataLoaded() {
    RebuildIndexField("idItem");
    RebuildIndexField("picName");
    for (const Row<ItemConfig> gun : records) gun->Init();
}

int ConfigWeapon::GetLevelUnlockByID(int gunid) const {
    const Row<ItemConfig> gun = GetConfigByID(gunid);
    // The -1 keeps an unknown gun apart from one whose unlock level is 0.
    return gun ? gun->levelUnlock : -1;
}

int ConfigWeapon::GetRegionIdBySpecGunName(std::string_view picName) const {
    const Row<ItemConfig> gun = GetConfigByName(picName);
    // The unlock level doubles as the region id; an unknown picture name falls back to region 1.
    return gun ? gun->levelUnlock : 1;
}

// Only guns with exactly this unlock level count, not those of earlier regions. The ids come in
// table order, and a region that unlocks nothing gives an empty list.
std::vector<int> ConfigWeapon::GetAllGunIdByRegion(int regionID) const {
    std::vector<int> ids;
    for (const Row<ItemConfig> gun : records)
        if (gun->levelUnlock == regionID) ids.push_back(gun->idItem);
    return ids;
}

std::vector<std::string> ConfigWeapon::GetSpecGunNameByRegion(int regionID, NewGunType gunType) const {
    std::vector<std::string> picNames;
    for (const Row<ItemConfig> gun : records)
        if (gun->levelUnlock == regionID && gun->gunType == NumberOf(gunType)) picNames.push_back(gun->picName);
    return picNames;
}

// Static, so it reads the gun list that the config manager holds, whatever table the caller has at
// hand. The manager must therefore exist first.
float ConfigWeapon::GetFakeAttribute(int gunid, GunStats attribute) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunid);
    if (!gun) return 0;

    std::vector<std::string> stats = Split(gun->fakeAttributes, '|');
    // Empty pieces go before the count, so a doubled or final "|" does no harm:
    // "0.1|0.2||0.3|0.4|0.5|" still has five stats.
    std::erase(stats, "");
    // A partial list is refused as a whole, because a missing piece would shift the others onto
    // the wrong stats. The check also keeps the index below within range for every real stat.
    if (std::ssize(stats) != NumberOf(GunStats::Total)) return 0;

    // Only the requested stat is parsed, so bad text in another one does not spoil this result.
    // Text that is no number gives 0 and is logged once.
    const std::optional<float> stat = ParseReal(stats.at(static_cast<std::size_t>(attribute)));
    if (!stat) Log::Once("The shown stats of gun {} are not all numbers", gunid);
    return stat.value_or(0);
}

void ItemConfigSniper::Describe(ClassList<ItemConfigSniper>& it) {
    FIELDS(idItem, idName, levelUnlock, picName, maxDMG, maxACC, maxCLIP, range, stability, zoomSight, recoil,
           shootType, price, priceType, priceSale, isDefault, idDes, priceUnlock, priceTypeUnlock, timeReload,
           powerRate, totalPieces);
}

ConfigWeaponSniper::ConfigWeaponSniper() : GunListTable("ConfigItemSniper") {}

void ConfigWeaponSniper::OnDataLoaded() {
    RebuildIndexField("idItem");
    RebuildIndexField("picName");
}

void GunConfigRecord::Describe(ClassList<GunConfigRecord>& it) {
    FIELDS(animName, handIdle, handShootStart, handShootIdle, handShootEnd, handReload, handChangeGunUp,
           handChangeGunDown, handSniperLoad, handSniperZoomIn, handSniperZoomOut, hpX, hpY, hpZ, hrX, hrY, hrZ, hsX,
           hsY, hsZ, gunIdle, gunShootStart, gunShootIdle, gunShootEnd, gunReload, gunChangeGunUp, gunChangeGunDown,
           gunSniperLoad, gunSniperZoomIn, gunSniperZoomOut, gpX, gpY, gpZ, grX, grY, grZ, gsX, gsY, gsZ,
           soundShootStart, soundShoot, soundShootEnd, soundReload, soundLoad, FlashEffect, bulletSpeed,
           FlashEffectColor, AnimCamShotStart, AnimCamShot, AnimCamShotEnd);
}

// Gathers the single number columns into vectors and turns the two sets of Euler angles into
// rotations. The results are copies: a column changed afterwards has no effect on them until this
// runs again.
void GunConfigRecord::ParseData() {
    hlocalPosition = {hpX, hpY, hpZ};
    hlocalRotation = FromEuler({hrX, hrY, hrZ});
    hlocalScale = {hsX, hsY, hsZ};
    glocalPosition = {gpX, gpY, gpZ};
    glocalRotation = FromEuler({grX, grY, grZ});
    glocalScale = {gsX, gsY, gsZ};
}

// The only table here that loads with the comments option switched on. Its name, too, differs from
// that of the class.
ConfigWeaponAnim::ConfigWeaponAnim() : KConfigDataTable("GunConfig", {.hasComments = true}) {}

void ConfigWeaponAnim::OnDataLoaded() {
    RebuildIndexField("animName");
    for (const Row<GunConfigRecord> row : records) row->ParseData();
}

Row<GunConfigRecord> ConfigWeaponAnim::GetConfigByAnimName(std::string_view animName) const {
    return Find("animName", animName);
}

void ConfigWeaponUpgradeEffectRecord::Describe(ClassList<ConfigWeaponUpgradeEffectRecord>& it) {
    FIELDS(idItem, picName, timeprocess, finaleffectx, finaleffecty, finaleffectscalex, finaleffectscaley,
           finaleffectscalez, smokeeffectx, smokeeffecty, smokeeffectscalex, smokeeffectscaley, smokeeffectscalez);
}

ConfigWeaponUpgradeEffect::ConfigWeaponUpgradeEffect() : KConfigDataTable("ConfigWeaponUpgradeEffect") {}

void ConfigWeaponUpgradeEffect::OnDataLoaded() { RebuildIndexField("idItem"); }

Row<ConfigWeaponUpgradeEffectRecord> ConfigWeaponUpgradeEffect::GetConfigByID(int itemid) const {
    return Find("idItem", itemid);
}

void ConfigRecommendGunRecord::Describe(ClassList<ConfigRecommendGunRecord>& it) {
    FIELDS(id, regionId, missionType, missionId, gunImage, priceType, offerRate1, offerRate2);
}

// This table adds no load hook and no lookups of its own, so unlike the others here it builds no
// index.
ConfigRecommendGun::ConfigRecommendGun() : KConfigDataTable("ConfigRecommendGun") {}

}  // namespace game
