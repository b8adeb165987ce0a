#pragma once

#include <string_view>

#include "game/Game.hpp"

// What analytics is told about downloads.

namespace game {

inline void ReportDownloadBegin(std::string_view /*name*/) { PENDING("calls TrackingManager::LogBeginDownloadCDN"); }

/// Without a bundle it is the error "Bundle null".
inline void ReportDownloadEnd(std::string_view /*name*/, bool /*hasBundle*/) {
    PENDING("calls TrackingManager::LogEndDownloadCDN");
}

}  // namespace game
