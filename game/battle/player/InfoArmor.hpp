#pragma once

namespace game {

/// The saved state of one owned armour.
struct InfoArmor {
    int level = 0;
    int durability = 0;  ///< damage it can still take

    bool operator==(const InfoArmor&) const = default;
};

}  // namespace game
