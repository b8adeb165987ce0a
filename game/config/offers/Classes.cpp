#include "game/config/Classes.hpp"

#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigConvertEventLootBox.hpp"
#include "game/config/offers/ConfigFirstPurchaseItem.hpp"
#include "game/config/offers/ConfigLootBox.hpp"
#include "game/config/offers/ConfigPiggyBankInfo.hpp"
#include "game/config/offers/ConfigPromoRule.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/config/offers/ConfigTimingGiftFreeTime.hpp"
#include "game/config/offers/ConfigTimingGiftItem.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/config/offers/KLootBoxModLevelRateConfig.hpp"

namespace game {

void ListOfferTables() {
    Class::List<ConfigBasicGamePack, ConfigConvertEventLootBox, ConfigFirstPurchaseItem, ConfigLootBox,
                ConfigPiggyBankInfo, ConfigPromoRule, ConfigRecommend, ConfigRecommendPack, ConfigRecommendPackItem,
                ConfigTimingGiftFreeTime, ConfigTimingGiftItem, KLootBoxConfig, KLootBoxItemRateConfig,
                KLootBoxModLevelRateConfig>();
}

}  // namespace game
