#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/offers/RecommendPackType.hpp"

namespace game {

struct RecommendPackItemRecord;

/// A row of a pack as it is sold now. The piggy bank's has the gold that is in it, whatever the table says.
RecommendPackItemRecord AsSoldNow(const RecommendPackItemRecord& row, RecommendPackType type);

/// The boost that a pack's item names, such as "NEVERRELOAD"; `None` for any other word.
BoostItems BoostOfKey(std::string_view key);

struct PromoBoost {
    BoostItems type = BoostItems::None;
    int amount = 0;
};

/// What one offer pack holds.
struct PromoPack {
    std::vector<int> listGunID;
    OrderedMap<std::string, std::vector<int>> listSkin;      ///< gun picture name to skins that come with the gun
    OrderedMap<std::string, std::vector<int>> listSkinOnly;  ///< the same for skins that come without it
    int goldAmount = 0;
    int cashAmount = 0;
    int medalAmount = 0;
    int grenadeAmount = 0;
    int aidKidAmount = 0;
    std::vector<PromoBoost> listBoost;
};

}  // namespace game
