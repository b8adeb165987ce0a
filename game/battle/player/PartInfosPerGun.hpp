#pragma once

#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "game/battle/player/InfoGun.hpp"
#include "game/shop/guns/GunPart.hpp"

namespace game {

/// The levels that the parts of one gun can reach.
struct PartInfosPerGun {
    int gun_id = 0;
    OrderedMap<GunPartType, std::vector<Row<GunPart>>> parts;  ///< by level, from 0; a level without a row is none

    explicit PartInfosPerGun(int gunId = 0) : gun_id(gunId) {}

    /// May be none.
    Row<GunPart> GetGunPartByLevel(GunPartType type, int level) const;
    /// Replaces what stood at that level.
    void SetGunPart(GunPartType type, int level, Row<GunPart> part);

    /// The highest level; 0 for a part without rows.
    int NumPartLevels(GunPartType type) const;
    /// The highest level that costs no medals; 1 when there is none.
    int NumPartLevelsWithoutMedal(GunPartType type) const;
    /// The highest level of every part.
    InfoGun::PartLevels NumPartLevelList() const;
};

}  // namespace game
