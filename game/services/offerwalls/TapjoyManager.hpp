#pragma once

#include "game/Game.hpp"

namespace game {

/// The first offer wall; what the player earns there comes back as gold.
class TapjoyManager {
public:
    static void ShowOffers() { PENDING("opens the offer wall"); }
};

}  // namespace game
