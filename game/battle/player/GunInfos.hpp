#pragma once

#include <string_view>
#include <vector>

#include "game/Game.hpp"

namespace game {

/// What the code knows about particular guns.
struct GunInfos {
    /// The guns that rules name.
    enum GUNID {
        MP5 = 1,  ///< the default gun
        P90 = 4,  ///< the weakest gun that is lent for a trial
        FlameThrower = 5,
        M3S90 = 9,           ///< the first shotgun
        SmokeTrailGun = 15,  ///< its pellets leave smoke in place of streaks
        Zuruz_Uzuzodu = 16,  ///< the sonic gun
        Sniper_AWM = 17,
        Crossbow_001 = 18,
        M4A1_1 = 25,          ///< the strong gun that a new player is lent
        MG_15 = 39,           ///< has two muzzles
        MARUSHIN_F1887 = 40,  ///< held in the left hand
    };

    static constexpr int idGunBeginHaveSpecialCashOffer = 8;  ///< a position in `mapGunIds`

    /// Whether its shots reach no further on a long-range map than elsewhere.
    static constexpr bool HasShortReach(int gunId) { return gunId == FlameThrower || gunId == Zuruz_Uzuzodu; }

    /// The id of every gun, from the weakest to the strongest. It is read from the table once.
    static const std::vector<int>& mapGunIds();

    /// The picture name of a gun that the game server names; it spells two of them otherwise.
    static std::string_view GetCorrectGunName(std::string_view name);
    /// Whether this is exactly the picture name of a gun that a gift code can give.
    static bool IsValidGunName(std::string_view name);
    /// The folder of the effects of a gun's skins; empty for a gun that has none.
    static std::string_view SkinFolder(std::string_view picName);
};

}  // namespace game
