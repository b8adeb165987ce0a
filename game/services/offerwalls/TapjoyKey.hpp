#pragma once

#include "game/Game.hpp"

namespace game {

/// The keys of the offer wall.
class TapjoyKey {
public:
    static void LoadParam() { PENDING("reads the offer wall's keys from their table"); }
};

}  // namespace game
