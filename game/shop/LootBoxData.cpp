#include "game/shop/LootBoxData.hpp"

namespace game {

Row<KLootBox> LootBoxData::GetConfig() const {
    PENDING("asks the loot-box manager for the box's row");
    return nullptr;
}

int LootBoxData::GetInstantPriceByTime() const {
    PENDING("works out the gold for the rest of the wait");
    return 0;
}

}  // namespace game
