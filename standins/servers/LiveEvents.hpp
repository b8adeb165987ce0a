#pragma once

#include <vector>

#include "engine/assets/Packing.hpp"
#include "engine/core/Date.hpp"
#include "game/profile/FBEncode.hpp"
#include "standins/Content.hpp"

namespace standins {

/// Which events run when. The CDN and the game server must tell the same story, so both ask here.
class LiveEvents {
public:
    LiveEvents() = delete;

    /// To the files of the configuration bundle.
    static void AddSettings(std::vector<PackedFile>& /*files*/, Date /*utc*/) {
        PENDING("adds \"eventConfigs\" with the events of this week");
    }

    /// To the remote configuration.
    static void AddWindows(FBEncode& /*configuration*/, Date /*utc*/) {
        PENDING("adds this week's window for the event, the mini-games and the event's popup");
    }
};

}  // namespace standins
