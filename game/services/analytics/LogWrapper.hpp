#pragma once

#include "game/Game.hpp"

namespace game {

/// Reports a tutorial's step to one dashboard or to all. Everything else, and the game's own steps, goes through
/// `TrackingManager`.
class LogWrapper {
public:
    enum class LogDashboard { FACEBOOK, DELTADNA, APPSFLYER, ALL };
    /// Steps are numbers, and reported as such.
    enum class TutorialStep {};

    static constexpr bool IsLogFB(LogDashboard dashboard) {
        return dashboard == LogDashboard::FACEBOOK || dashboard == LogDashboard::ALL;
    }
    static constexpr bool IsLogDeltaDNA(LogDashboard dashboard) {
        return dashboard == LogDashboard::DELTADNA || dashboard == LogDashboard::ALL;
    }

    /// The attribution service does not hear of it.
    static void LogTutorial(TutorialStep step, LogDashboard dashboard);
};

}  // namespace game
