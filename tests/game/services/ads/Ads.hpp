#pragma once

#include "engine/services/local/LocalAds.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {

using Placement = AdsManager::MEDIATION_STATE;
using AdType = AdsManager::MEDIATION_TYPE;
using Limit = AdsManager::LIMITADS;

/// An online player on the world map, a few missions into the campaign, with an ad of each kind loaded.
class AdsTest : public ::testing::Test {
protected:
    AdsTest() {
        hub->SetIsNetworkAvailable(true);
        network.SetAvailable(Ads::Kind::RewardedVideo, true);
        network.SetAvailable(Ads::Kind::Interstitial, true);
        Progress().curmainmisson = 4;
        hub->userData->dicVideoAdsInfo = {};
        RunFrames();
    }

    RegionStoreData& Progress() { return hub->regionManager().curRegion->storeData(); }

    /// As a requester does, until the network has answered.
    void Watch(Placement placement) {
        ASSERT_TRUE(ads->Show("", AdType::REWARDED_VIDEO));
        ads->SetState(placement);
        RunFrames(3);
    }

    Ref<ZSystem> hub = BootToMap();
    Ref<AdsManager> ads = hub->adsManager;
    LocalAds& network = Services::Get<LocalAds>();
};

}  // namespace game
