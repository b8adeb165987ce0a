#pragma once

#include <string_view>
#include <vector>

#include "engine/assets/Packing.hpp"
#include "engine/core/Date.hpp"
#include "game/profile/FBEncode.hpp"
#include "standins/Content.hpp"

namespace standins {

/// Which events run when. Each week, from Monday to Monday by the game server's clock, has a live event of its own,
/// in turn with crates and with ranks. A crossbow event takes four weeks, with a game for each, and the next one
/// follows at once. The CDN and the game server must tell the same story, so both ask here.
class LiveEvents {
public:
    LiveEvents() = delete;

    /// Adds the settings of both events to the files of the configuration bundle.
    static void AddSettings(std::vector<PackedFile>& files, Date utc);

    /// Adds the windows of both events to the remote configuration, and the announcement of the live event.
    static void AddWindows(FBEncode& configuration, Date utc);

    /// The announcement's picture: what the CDN calls it, and where it is in the content.
    static constexpr std::string_view PictureName = "live-event.jpg";
    static constexpr std::string_view PicturePath = "DataEvents/Announcement";
};

}  // namespace standins
