#pragma once

#include "game/config/offers/OfferTable.hpp"
#include "game/config/offers/RecommendRecord.hpp"

namespace game {

/// The offers of one set; `ConfigRecommendPack` and `ConfigRecommendPackItem` complete it.
class ConfigRecommend : public OfferTable<RecommendRecord> {
public:
    ConfigRecommend();

    /// Lets every offer take its life time anew, after the profile's repeat has changed.
    void ResetLifeTime();

private:
    void OnDataLoaded() override;
};

}  // namespace game
