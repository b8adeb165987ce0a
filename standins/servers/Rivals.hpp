#pragma once

#include <string>
#include <vector>

#include "standins/Content.hpp"

namespace standins {

/// One line of a season's ranking.
struct RankedPlayer {
    std::string name;  ///< ends in "_" and the country's code
    int score = 0;
    std::string loadout;  ///< what the player carries and wears in PvP, as the game reads it
};

/// The made-up players of a season. The same season always has the same ones, and each plays on from day to day.
class Rivals {
public:
    /// Takes names, countries, guns and gear from "StandIns/Rivals".
    static Rivals FromJson(const Value& json);

    /// All of them, best first, when `share` of the season (0 to 1) is over. Nobody ever ends above `bestScore`.
    std::vector<RankedPlayer> Ranking(std::uint64_t season, double share, int bestScore) const;

private:
    std::string NameOf(std::size_t index) const;
    std::string LoadoutOf(std::uint64_t seed, double strength) const;

    std::vector<std::string> firstNames, lastNames, countries;
    std::vector<std::vector<std::string>> guns;  ///< a rifle and a shotgun each, the weakest pair first
    std::vector<std::vector<std::string>> gear;  ///< the ids of a whole outfit each, from head to feet; weakest first
};

}  // namespace standins
