#pragma once

namespace game {

/// One kind of weapon mod that the player owns and has not equipped.
struct ModInventory {
    enum class ModStatus { normal, newMod, upgraded };

    int modID = 0;
    float level = 1;  ///< the player sees the whole part; the fraction is progress towards the next
    bool isLimitTime = false;
    int amount = 1;                           ///< only limited-time mods stack
    ModStatus modStatus = ModStatus::normal;  ///< not saved

    bool operator==(const ModInventory&) const = default;
};

}  // namespace game
