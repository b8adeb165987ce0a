#pragma once

#include <optional>

#include "engine/core/Row.hpp"
#include "game/battle/player/InfoGun.hpp"
#include "game/battle/player/PartInfosPerGun.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace game {

/// The stats of a gun: those of its upgrade record, plus what each level that its parts have reached adds.
/// Skin, glove, boosts and mods come on top, in the record's own getters.
class GunPowerCalculator {
public:
    int gun_id = 0;
    std::optional<InfoGun::PartLevels> part_levels;  ///< none is every part at its highest level

    int damage = 0, damage_pvp = 0;
    float max_radius = 0, max_radius_pvp = 0;
    int mag_size = 0, mag_size_pvp = 0;
    float fire_rate = 0, fire_rate_pvp = 0;  ///< milliseconds between shots
    int stability = 0, stability_pvp = 0;

    Row<UpgradeWeaponRecord> gun;  ///< the table's own record; none for an unknown gun, whose stats stay 0
    Row<PartInfosPerGun> info;

    GunPowerCalculator(int gid, std::optional<InfoGun::PartLevels> parts) : gun_id(gid), part_levels(parts) {}

    /// Fills all the fields above anew. A level without a row adds nothing.
    void Calculate();

    /// A copy of `gun` with the stats of the arena for `PvP`, else with those of the campaign. Throws without `gun`.
    UpgradeWeaponRecord GetUpgradeRec(RegionMissionType missionType = RegionMissionType::None) const;

private:
    void StartFrom(const UpgradeWeaponRecord& base);
    void AddLevel(const GunPart& part);
};

}  // namespace game
