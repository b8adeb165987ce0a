#pragma once

#include <algorithm>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// A price or a condition of 0 or less means that the box does not open in that way.
struct ConfigForm3GachaBoxRecord {
    int BoxType = 0;  ///< its id
    std::string bannersprite, boxsprite, boxopensprite;
    int freebytime = 0;         ///< minutes for each free opening
    int freebykillzombies = 0;  ///< kills for the day's first free opening
    int pricegold = 0, pricetoken = 0;
    int maxfree = 0;           ///< the most openings by time that can be stored
    int zombiestepbystep = 0;  ///< further kills for each further opening that day
    int maxzombie = 0;         ///< the most kills that an opening asks for

    /// The kills that an opening takes after so many on the same day; 0 for a box that kills do not open.
    int KillsFor(int openedToday) const {
        return freebykillzombies > 0 ? std::min(openedToday * zombiestepbystep + freebykillzombies, maxzombie) : 0;
    }

    static void Describe(ClassList<ConfigForm3GachaBoxRecord>& it);
};

/// The gacha boxes of the crossbow event.
class ConfigForm3GachaBox : public KConfigDataTable<ConfigForm3GachaBoxRecord> {
public:
    ConfigForm3GachaBox();

    /// May be none.
    Row<ConfigForm3GachaBoxRecord> GetBoxByType(int type) const;
};

}  // namespace game
