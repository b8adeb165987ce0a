#include "game/shop/LootBoxData.hpp"

#include <algorithm>
#include <cmath>

#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"

namespace game {

Row<KLootBox> LootBoxData::GetConfig() const { return ConfigManager::instance()->configKLootBox()->GetLootBox(boxId); }

int LootBoxData::GetInstantPriceByTime() const {
    const KLootBox& box = *GetConfig();
    const float wait = box.waitTime * 60, step = box.timePerReduceGoldStep;
    if (state != STATE_WAITING || wait <= 0 || step <= 0) return std::max(box.instantOpenPrice, 0);

    // Until the server's time is known, the clock may stand anywhere before or after the wait.
    const auto left = static_cast<float>(Add(time, -LootBoxManager::CurrentTime()));
    const float stepsWaited = std::floor((wait - left) / step);
    return std::max(Nearest(static_cast<float>(box.instantOpenPrice) * Clamp01(1 - step / wait * stepsWaited)), 0);
}

}  // namespace game
