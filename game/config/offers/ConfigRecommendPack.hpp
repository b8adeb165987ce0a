#pragma once

#include "game/config/offers/PackTable.hpp"
#include "game/config/offers/RecommendPackRecord.hpp"

namespace game {

/// The packs of one set of offers.
class ConfigRecommendPack : public PackTable<RecommendPackRecord> {
public:
    ConfigRecommendPack();
};

}  // namespace game
