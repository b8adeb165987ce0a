#include "game/shop/guns/GunPowerCalculator.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"

namespace game {

void GunPowerCalculator::Calculate() {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    info = tables->configGunParts()->GetPartInfosByGunId(gun_id);
    gun = tables->configUpgradeItem()->GetConfigById(gun_id);
    if (!part_levels) part_levels = info->NumPartLevelList();
    if (!gun) return;

    StartFrom(*gun);
    for (std::size_t index = 0; index < part_levels->size(); ++index) {
        const auto type = static_cast<GunPartType>(index);
        for (int level = std::min((*part_levels)[index], info->NumPartLevels(type)); level > 0; --level)
            if (const Row<GunPart> part = info->GetGunPartByLevel(type, level)) AddLevel(*part);
    }
}

UpgradeWeaponRecord GunPowerCalculator::GetUpgradeRec(RegionMissionType missionType) const {
    const bool isPvP = missionType == RegionMissionType::PvP;
    UpgradeWeaponRecord record = gun->Clone();
    record.damage = isPvP ? damage_pvp : damage;
    record.radius = isPvP ? max_radius_pvp : max_radius;
    record.maxClip = Saturated<std::uint16_t>(isPvP ? mag_size_pvp : mag_size);
    record.fireRate = Whole<std::uint16_t>(isPvP ? fire_rate_pvp : fire_rate);
    record.alphaDownRadius = Saturated<std::uint8_t>(isPvP ? stability_pvp : stability);
    return record;
}

void GunPowerCalculator::StartFrom(const UpgradeWeaponRecord& base) {
    damage = base.damage;
    damage_pvp = base.damage_PvP;
    max_radius = base.radius;
    max_radius_pvp = base.radius_PvP;
    mag_size = base.maxClip;
    mag_size_pvp = base.maxClip_PvP;
    fire_rate = base.fireRate;
    fire_rate_pvp = base.fireRate_PvP;
    stability = base.alphaDownRadius;
    stability_pvp = base.alphaDownRadius_PvP;
}

void GunPowerCalculator::AddLevel(const GunPart& part) {
    damage = Add(damage, part.damage);
    damage_pvp = Add(damage_pvp, part.damage_pvp);
    max_radius += part.max_radius;
    max_radius_pvp += part.max_radius_pvp;
    mag_size = Add(mag_size, part.mag_size);
    mag_size_pvp = Add(mag_size_pvp, part.mag_size_pvp);
    fire_rate += part.fire_rate;
    fire_rate_pvp += part.fire_rate_pvp;
    stability = Add(stability, part.stability);
    stability_pvp = Add(stability_pvp, part.stability_pvp);
}

}  // namespace game
