#include "game/services/ads/DeltaDNAABTestMng.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

void DeltaDNAABTestMng::InitABTestDataDefault() const {
    OrderedMap<std::string, std::string>& variants = ZSystem::instance()->userData->abTestingInfo;
    variants.Clear();
    for (const ABTestCampaignInfo& campaign : CampaignInfos) variants.Set(campaign.CampaignName, "");
}

}  // namespace game
