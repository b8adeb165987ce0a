#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/profile/FBType.hpp"
#include "standins/Content.hpp"

namespace standins {

/// What the game server remembers.
struct GameRecords {
    std::map<std::string, Bytes> cloudCopies;  ///< by the player's id
    std::map<std::string, int> newInvitees;    ///< by the inviter's id: friends who joined since they last asked
    std::vector<std::string> feedback;         ///< oldest first

    /// The form in which they are stored, and back.
    Value ToJson() const;
    static GameRecords FromJson(const Value& json);

    bool operator==(const GameRecords&) const = default;
};

}  // namespace standins
