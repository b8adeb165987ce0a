#pragma once

#include "game/Game.hpp"

namespace game {

/// The season of PvP that the server runs.
class PvPManager {
public:
    static inline Static<int> curPvPId{[] { return -1; }};  ///< -1 until the server has named one

    void Init() { PENDING("sets up PvP"); }
};

}  // namespace game
