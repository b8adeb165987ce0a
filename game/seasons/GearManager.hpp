#pragma once

#include "game/Game.hpp"

namespace game {

/// The rules of the gear that the player wears in PvP.
class GearManager {
public:
    static GearManager& Instance() {
        static GearManager stateless;
        return stateless;
    }

    /// What a piece of gear adds to its wearer's health.
    int GetGearPoint(int id, int level) const;

    int GetTotalGearPoint() const {
        PENDING("adds up the points of the gear that is worn");
        return 0;
    }
};

}  // namespace game
