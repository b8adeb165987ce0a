#pragma once

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace game {

struct WeaponSkinRecord;

/// What the skins that the player's guns wear do.
class GunSkinManager {
public:
    /// 0 while the gun has its own look.
    static int WornSkinIndex(int gunId);
    /// None while the gun has its own look, and for a skin without a row.
    static Row<WeaponSkinRecord> WornSkin(int gunId);

    /// Seconds for which the gun's hits freeze; 0 without such a skin.
    static int GetFreezeTime(int gunId);
    static int GetHeadShotCashBonus(int gunId);
};

}  // namespace game
