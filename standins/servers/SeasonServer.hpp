#pragma once

#include "engine/core/Date.hpp"
#include "standins/servers/Command.hpp"

namespace standins {

/// The server of the two seasons, World Ops and PvP: commands 200 to 218.
class SeasonServer {
public:
    FBEncode Answer(const Command& /*command*/, Date /*utc*/) {
        PENDING("runs both seasons by the week, with log-in, energy, scores and made-up rivals");
        return Outcome(false);
    }
};

}  // namespace standins
