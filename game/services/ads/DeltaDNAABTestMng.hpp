#pragma once

#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/core/Value.hpp"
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
    /// Asks the analytics service for the variants of a player who is still in the first tutorial story; whoever is
    /// past it takes no part. The tables of all campaigns are loaded anew.
    void StartCheck();

    static void Describe(ClassList<DeltaDNAABTestMng>&) {}

private:
    void Check(const ABTestCampaignInfo& campaign);
    void Ask(const ABTestCampaignInfo& campaign, Handler<const ValueMap&> done);
    void TakeVariant(const ABTestCampaignInfo& campaign, const ValueMap& response);
};

}  // namespace game
