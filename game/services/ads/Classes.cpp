#include "game/services/Classes.hpp"

#include "game/services/ads/AdsManager.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"
#include "game/services/ads/ExtraRewardUI.hpp"
#include "game/services/ads/GuiWatchVideo.hpp"
#include "game/services/ads/HeyzapManager.hpp"
#include "game/services/ads/IRSShowInterstitial.hpp"
#include "game/services/ads/IRSShowRewardVideo.hpp"
#include "game/services/ads/IronSourceManager.hpp"

namespace game {

void ListAdsClasses() {
    Class::List<AdsManager, AdNetwork, IronSourceManager, IRSShowRewardVideo, IRSShowInterstitial, HeyzapManager>();
    Class::List<GuiWatchVideo, ExtraRewardUI>();
    Class::List<DeltaDNAABTestMng>();
}

}  // namespace game
