#include "game/player/UpgradeWeaponRecord.hpp"

namespace game {

std::uint16_t UpgradeWeaponRecord::clipSize() const {
    PENDING("adds the bullets of the worn skin and glove");
    return maxClip;
}

std::uint16_t UpgradeWeaponRecord::fire_Rate() const {
    PENDING("shortens the interval by the bonuses of skin, glove, boost and mod");
    return fireRate;
}

}  // namespace game
