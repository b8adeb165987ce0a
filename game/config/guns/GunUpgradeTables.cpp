/*
 * Supplies the columns and lookups for a gun's fighting numbers, its further levels and its parts,
 * and works out a gun's power. The power joins two tables: damage, clip and firing speed come from
 * the upgrade row, reload time and power factor from the gun list, matched by the gun's id. Parts
 * are gathered per gun on the first request and kept, so later requests share one object.
 */
#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/ZeroWhenEmpty.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/config/guns/ConfigUpgradeWeaponLoopInfi.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZDefine.hpp"

namespace game {

void UpgradeWeaponRecord::Describe(ClassList<UpgradeWeaponRecord>& it) {
    FIELDS(idItem, level, lockUpByRank, damage, damage_PvP, maxClip, maxClip_PvP, price, priceType, fireRate,
           fireRate_PvP, radius, radius_PvP, radiusCast, radiusCast_PvP, gunType, gunEffect, angle, bulletCount,
           dameTaken, fatalPercent, progressShow, ammoPrice, ammoPriceType, alphaUpRadius, alphaDownRadius,
           alphaDownRadius_PvP, canHoldBtnToFire, penetrateLimit, armorPiercing, trailSize, ragdollPercent,
           ragdollDistance, ragdollForce, typeTarget, spriteCenter, spriteUp, upLocalY, spriteUpRight, upRightLocalY,
           shotsToFullHeat, coolDownPriceFullHeat, coolDownSecondsFullHeat, DamageDesOH, instantKillOnHeadRate,
           instantKillOnBodyRate, iceBulletRate, arrowVelocity, arrowSpeedRatio, arrowSize, arrowTrailSize);
    // Empty cells in these columns read as 0. The names are plain text and must match the fields
    // listed above. A few columns, such as progressShow, typeTarget and DamageDesOH, get no
    // default here.
    ZeroWhenEmpty(it, "idItem", "level", "lockUpByRank", "damage", "damage_PvP", "maxClip", "maxClip_PvP", "price",
                  "priceType", "fireRate", "fireRate_PvP", "radius", "radius_PvP", "radiusCast", "radiusCast_PvP",
                  "gunType", "gunEffect", "angle", "bulletCount", "dameTaken", "fatalPercent", "ammoPrice",
                  "ammoPriceType", "alphaUpRadius", "alphaDownRadius", "alphaDownRadius_PvP", "canHoldBtnToFire",
                  "penetrateLimit", "armorPiercing", "trailSize", "ragdollDistance", "ragdollForce", "spriteCenter",
                  "spriteUp", "upLocalY", "spriteUpRight", "upRightLocalY", "instantKillOnHeadRate",
                  "instantKillOnBodyRate", "iceBulletRate", "arrowVelocity", "arrowSpeedRatio", "arrowSize",
                  "arrowTrailSize");
    // For these four an empty cell means 100, not 0.
    for (const char* column : {"ragdollPercent", "shotsToFullHeat", "coolDownPriceFullHeat", "coolDownSecondsFullHeat"})
        it.WhenEmpty(column, "100");
}

ConfigUpgradeWeapon::ConfigUpgradeWeapon() : KConfigDataTable("ConfigUpgradeItem") {}

void ConfigUpgradeWeapon::OnDataLoaded() { RebuildIndexField("idItem"); }

Row<UpgradeWeaponRecord> ConfigUpgradeWeapon::GetConfigById(int idItem) const {
    // Ids start at 1, so 0 and negative ids give none without a search.
    return idItem < 1 ? nullptr : Find("idItem", idItem);
}

int ConfigUpgradeWeapon::GetConfigLevelMaxById(int /*idItem*/) const { return *ZDefine::MAX_GUN_LEVEL; }

// Treats emptying the clip and reloading as one cycle and counts the cycles in a minute. Damage
// 50, clip 30, 100 ms a shot and a 2000 ms reload make a cycle of 3 + 2 = 5 seconds, so 12 cycles
// of 1500 damage; with a power rate of 1000 the result is 18000.
float ConfigUpgradeWeapon::GetWeaponPower(const UpgradeWeaponRecord& gun) {
    const Row<ItemConfig> item = ConfigManager::instance()->configItem()->GetConfigByID(gun.idItem);
    if (!item) {
        Log::Once("Gun {} is not in the gun list", gun.idItem);
        return 0;
    }

    const int clip = gun.clipSize();
    const float reloadSeconds = static_cast<float>(item->timeReload) / 1000.f;
    // The rate is the time one shot takes, in milliseconds, so a smaller number means a faster
    // gun.
    const float shotSeconds = static_cast<float>(gun.fire_Rate()) / 1000.f;
    const float clipSeconds = reloadSeconds + shotSeconds * static_cast<float>(clip);
    // Without reload time, an empty clip or a shot time of 0 would otherwise lead to a division by
    // zero.
    if (clipSeconds == 0) return 0;

    // Widened to 64 bits before multiplying, since damage times clip could overflow an int.
    const auto clipDamage = static_cast<float>(std::int64_t{gun.damage} * clip);
    // The power rate is in thousandths: 1500 multiplies the result by 1.5.
    return clipDamage * (60.f / clipSeconds) * (static_cast<float>(item->powerRate) / 1000.f);
}

void UpgradeWeaponLoopInfiRecord::Describe(ClassList<UpgradeWeaponLoopInfiRecord>& it) {
    FIELDS(idItem, price, damage, param1, param2, param3, param4, shotsToFullHeat, coolDownPriceFullHeat);
}

ConfigUpgradeWeaponLoopInfi::ConfigUpgradeWeaponLoopInfi() : KConfigDataTable("ConfigUpgradeWeaponLoopInfi") {}

void ConfigUpgradeWeaponLoopInfi::OnDataLoaded() { RebuildIndexField("idItem"); }

Row<UpgradeWeaponLoopInfiRecord> ConfigUpgradeWeaponLoopInfi::GetConfigByID(int idItem) const {
    return Find("idItem", idItem);
}

void GunPart::Describe(ClassList<GunPart>& it) {
    FIELDS(gun_id, type, level, damage, damage_pvp, max_radius, max_radius_pvp, mag_size, mag_size_pvp, fire_rate,
           fire_rate_pvp, stability, stability_pvp, cash, gold, delivery_time, skip_cost, medal);
}

ConfigGunParts::ConfigGunParts() : KConfigDataTable("ConfigGunParts") {}

void ConfigGunParts::OnDataLoaded() { RebuildIndexField("gun_id"); }

// The first request for a gun builds its parts from the rows; later ones return the stored object
// without reading the rows again.
Row<PartInfosPerGun> ConfigGunParts::GetPartInfosByGunId(int gun_id) {
    if (PartInfosPerGun* known = partsByGun.Find(gun_id)) return known;

    // Stored before it is filled, and filled through the reference, so the parts land in the kept
    // object and not in a copy. Callers are promised the same object each time, so the map must
    // not move its entries when it grows.
    PartInfosPerGun& gun = partsByGun.Set(gun_id, PartInfosPerGun(gun_id));
    // A gun without rows skips the loop, and its empty object is kept like any other.
    for (const Row<GunPart> part : FindAll("gun_id", gun_id))
        gun.SetGunPart(static_cast<GunPartType>(part->type), part->level, part);
    return gun;
}

}  // namespace game
