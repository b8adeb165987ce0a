#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/services/ads/ABTestCampaignInfo.hpp"

namespace game {

/// The A/B tests of this build.
class DeltaDNAABTestMng : public Component {
public:
    /// Of two that vary the same file, the first decides.
    std::vector<ABTestCampaignInfo> CampaignInfos = {
        {"RegionBalance",
         "Set Region Balance Type",
         "regionBalanceType",
         {{.Name = "ConfigBattleRegion_5.13"},
          {.Name = "ConfigMissionRegion_5.13"},
          {.Name = "ConfigPlayerMoveInBattle"},
          {.Name = "ConfigPlayerPosition"}}},
        {"ExtraReward", "Set Extra Reward Type", "extraRewardType", {{.Name = "ConfigExtraReward"}}},
        {"InterstitialAds", "Set Interstitial Ads Status", "interstitialAdsStatus", {}},
    };

    /// Leaves the profile without a variant in any campaign.
    void InitABTestDataDefault() const;
    /// Asks the analytics service which variants this player gets.
    void StartCheck() { PENDING("asks for the player's variants"); }

    static void Describe(ClassList<DeltaDNAABTestMng>&) {}
};

}  // namespace game
