#pragma once

#include <string_view>

#include "game/services/analytics/TrackingManager.hpp"

// What analytics is told about downloads.

namespace game {

inline void ReportDownloadBegin(std::string_view name) {
    TrackingManager::LogBeginDownloadCDN(name, TrackingManager::LogDashboard::FACEBOOK);
}

inline void ReportDownloadEnd(std::string_view name, bool hasBundle) {
    TrackingManager::LogEndDownloadCDN(name, !hasBundle, hasBundle ? "" : "Bundle null",
                                       TrackingManager::LogDashboard::FACEBOOK);
}

}  // namespace game
