#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "standins/Content.hpp"

namespace standins {

/// What the season server remembers of its players.
struct SeasonRecords {
    struct Energy {
        int points = 0;
        std::int64_t countedFrom = 0;  ///< server's clock in ms: when the wait for the next point began
        std::string battle;            ///< the code of the battle that was paid last

        bool operator==(const Energy&) const = default;
    };

    struct Account {
        std::string alias, country;
        std::string loadout;  ///< what the player last carried and wore in PvP
        Energy worldOps, pvp;
        std::map<std::string, int> scores;  ///< by the season's code

        bool operator==(const Account&) const = default;
    };

    std::map<std::string, Account> accounts;  ///< by id
    int accountsMade = 0;

    /// The form in which they are stored, and back.
    Value ToJson() const;
    static SeasonRecords FromJson(const Value& json);

    bool operator==(const SeasonRecords&) const = default;
};

}  // namespace standins
