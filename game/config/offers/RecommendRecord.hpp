#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One offer: its titles, how long it runs and what follows it.
struct RecommendRecord {
    int id = 0;           ///< the `promoType` of its packs
    int curUserType = 0;  ///< whom it is meant for
    std::string name;

    // Four titles, each with its place on the card, a hexadecimal colour and a font size.
    std::string title1;
    float posX1 = 0, posY1 = 0;
    std::string color1;
    int size1 = 0;
    std::string title2;
    float posX2 = 0, posY2 = 0;
    std::string color2;
    int size2 = 0;
    std::string title3;
    float posX3 = 0, posY3 = 0;
    std::string color3;
    int size3 = 0;
    std::string title4;
    float posX4 = 0, posY4 = 0;
    std::string color4;
    int size4 = 0;

    int nextPromo = 0;  ///< the offer that follows it in a chain
    int userType1 = 0, userType2 = 0;
    std::int64_t lifeTime_ = 0;                 ///< read `lifeTime`
    std::int64_t alertTime = 0, delayTime = 0;  ///< seconds
    int repeat = 0;                             ///< how many repeats have a life time of their own
    std::string timePerRepeat;                  ///< those life times, joined by ";"; the last holds for the rest

    bool lifeTime_change = false;  ///< whether `lifeTime_` is that of the current repeat; no column

    /// Seconds from its start for this player; 0 or less = no count-down. Settles itself for the profile's repeat.
    std::int64_t lifeTime();
    void SetLifeTime(std::int64_t seconds) { lifeTime_ = seconds; }

    static void Describe(ClassList<RecommendRecord>& it);
};

}  // namespace game
