#include "game/map/region/RegionMap.hpp"

namespace game {

void RegionMap::CheckingSaleoffBoostItem4IncompleBattle() { PENDING("offers grenades or aid kits after a loss"); }

void RegionMap::ProcessRecommendGun() { PENDING("queues the offer of a recommended gun"); }

void RegionMap::CheckGunTrialSaleOff() { PENDING("offers the gun that was just tried"); }

void RegionMap::CheckPromoPackIntro() { PENDING("shows the starter pack's button, and queues its introduction"); }

void RegionMap::UpdatePromoPackTimer() { PENDING("counts down on the starter pack's button"); }

}  // namespace game
