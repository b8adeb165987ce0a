#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

int ZSystem::GetRemainBoostItemValue(BoostItems boost) const {
    const int* stock = userData->inventoryBoostItem.Find(boost);
    return stock ? *stock : 0;
}

}  // namespace game
