#pragma once

#include "game/Game.hpp"
#include "game/seasons/gear/GearType.hpp"

namespace game {

/// The rules of the gear that the player wears in PvP. They ask for no payment.
class GearManager {
public:
    static GearManager& Instance() {
        static GearManager stateless;
        return stateless;
    }

    /// Dresses a player who owns no gear in the first six pieces of the table, one for each place.
    void InitFirstGearForUser();

    /// What a piece of gear adds to its wearer's health. Above its highest level it stays the same.
    int GetGearPoint(int id, int level) const;
    /// The sum of all that the player wears.
    int GetTotalGearPoint() const;

    /// Does nothing for a piece that is owned.
    void UserBuyGear(int gearid);
    /// Raises an owned piece by one level, also past the highest.
    void UpgradeGear(int gearid);
    /// Medals for the next level.
    int GetPriceUpgrade(int gearid, int level) const;
    void EquipGear(GearType type, int id);
};

}  // namespace game
