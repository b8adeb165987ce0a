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

    /// The text id of the gun's name in that skin; its own for a skin without a row, and 0 for an unknown gun.
    static int GetNameID(int gunId, int skinIndex);

    /// Seconds for which the gun's hits freeze; 0 without such a skin.
    static int GetFreezeTime(int gunId);
    static int GetHeadShotCashBonus(int gunId);
    static int GetBuffStarLevel(int gunId);
};

}  // namespace game
