#pragma once

#include <string>

#include "game/framework/SingletonMono.hpp"

namespace game {

/// What the game server says is on offer and switched on.
class ServerConfigManager : public SingletonMono<ServerConfigManager> {
public:
    int specialOfferForm = -1;        ///< 1 or 2; -1 without a special offer
    int specialOfferPackId = 0;       ///< the schedule, 1..5; 0 for none
    bool isSplitUserSegment = false;  ///< without a schedule, free and paying players get different offers

    // The running offer of each form. Its code ends the names of its preferences; its number selects its cloud keys.
    bool hasSpecialOfferFromServer = false;
    std::string currentSpecialOfferCode;
    int currentSpecialOfferCodeNumber = 0;  ///< 0..999
    bool hasSpecialOfferForm2FromServer = false;
    std::string currentSpecialOfferForm2Code;
    int currentSpecialOfferForm2CodeNumber = 0;  ///< 0..499
};

}  // namespace game
