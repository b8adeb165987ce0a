#pragma once

#include <string>

namespace game {

/// An opponent of a PvP fight, modelled on a player of the leaderboard.
struct PvPBot {
    std::string aliasName;
    std::string country;
    int level = 0;
};

}  // namespace game
