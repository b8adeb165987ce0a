#include "game/services/analytics/LogWrapper.hpp"

#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {

void LogWrapper::LogTutorial(TutorialStep step, LogDashboard dashboard) {
    using Mask = TrackingManager::LogDashboard;
    TrackingManager::LogTutorial(ToText(NumberOf(step)), (IsLogFB(dashboard) ? Mask::FACEBOOK : Mask::NONE) |
                                                             (IsLogDeltaDNA(dashboard) ? Mask::DELTADNA : Mask::NONE));
}

}  // namespace game
