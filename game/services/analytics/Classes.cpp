#include "game/services/Classes.hpp"

#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {

void ListAnalyticsClasses() { Class::List<TrackingManager, DeltaDNATrackingMng>(); }

}  // namespace game
