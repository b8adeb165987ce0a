#pragma once

#include "game/framework/SingletonMono.hpp"

namespace game {

/// What the game server says is on offer and switched on.
class ServerConfigManager : public SingletonMono<ServerConfigManager> {
public:
    int specialOfferForm = -1;        ///< 1 or 2; -1 without a special offer
    int specialOfferPackId = 0;       ///< the schedule, 1..5; 0 for none
    bool isSplitUserSegment = false;  ///< without a schedule, free and paying players get different offers
};

}  // namespace game
