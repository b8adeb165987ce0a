#pragma once

#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace game {

struct WeaponSkinRecord;

/// What the skins that the player's guns wear are called, and what they do.
class GunSkinManager {
public:
    static constexpr int Worn = -1;              ///< as a skin index: the one that the gun wears
    static constexpr float SkinEffectScale = 1;  ///< of the effect picture behind a skin

    /// 0 while the gun has its own look.
    static int WornSkinIndex(int gunId);
    /// None while the gun has its own look, and for a skin without a row. Shots ask it: it allocates nothing.
    static Row<WeaponSkinRecord> WornSkin(int gunId);

    /// The text id of the gun's name in that skin; its own for a skin without a row, and 0 for an unknown gun.
    static int GetNameID(int gunId, int skinIndex);
    /// The same for its picture's name: "P90_1", "P90", or empty.
    static std::string GetSpriteName(int gunId, int skinIndex);

    // Of the worn skin; 0 without one.
    static int GetFreezeTime(int gunId);  ///< seconds for which the gun's hits freeze
    static int GetHeadShotCashBonus(int gunId);
    static int GetBuffStarLevel(int gunId);

    /// The skins, owned or not, of the guns that the player has or has reached.
    static std::vector<Row<WeaponSkinRecord>> GetListGunSkinCanRandomInLootBox();
};

}  // namespace game
