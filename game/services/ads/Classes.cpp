#include "game/services/Classes.hpp"

#include "game/services/ads/AdsManager.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"
#include "game/services/ads/ExtraRewardUI.hpp"

namespace game {

void ListAdsClasses() { Class::List<AdsManager, ExtraRewardUI, DeltaDNAABTestMng>(); }

}  // namespace game
