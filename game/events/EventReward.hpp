#pragma once

#include "game/events/LazyEventRewardEnum.hpp"

namespace game {

/// One reward of a mission, a gacha box or a season's tier.
struct EventReward {
    LazyEventRewardEnum type{};  ///< some events put a composite reward id of 10000 or more here
    int number = 0;

    bool operator==(const EventReward&) const = default;
};

}  // namespace game
