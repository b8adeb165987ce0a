#pragma once

#include <string>

#include "engine/services/Settings.hpp"
#include "game/Game.hpp"

namespace game {

/// The ids of the game service's leaderboards, which are settings.
struct Leaderboards {
    static std::string Campaign() { return Settings::Get("campaignLeaderboard"); }
    static std::string AR() { return Settings::Get("arLeaderboard"); }
};

}  // namespace game
