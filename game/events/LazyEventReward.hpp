#pragma once

#include <string>

#include "game/events/LazyEventRewardEnum.hpp"

namespace game {

/// The two crates of an event. The value is the crate's row in the table of crates.
enum class LazyEventCrate { CHEAP, EPIC };

/// What an opened crate gives.
struct LazyEventReward {
    LazyEventRewardEnum rewardId{};
    int amount = 0;
    std::string icon;  ///< the crate's screen fills it in
};

}  // namespace game
