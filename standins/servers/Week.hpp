#pragma once

#include "engine/core/Date.hpp"

namespace standins {

using engine::Date;
using engine::Duration;

/// A week by the game server's clock, from Monday to Monday. Events and seasons follow it, so that some are running
/// whenever the game is started.
struct Week {
    int index = 0;  ///< from 0
    Date begin;     ///< by the server's clock

    Week After(int weeks) const;
    Date End() const { return After(1).begin; }
    Duration LeftAt(Date utc) const;
    /// 0 at its beginning, 1 at its end.
    double ShareOver(Date utc) const;

    static Week At(Date utc);
};

}  // namespace standins
