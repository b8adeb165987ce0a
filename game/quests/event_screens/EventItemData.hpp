#pragma once

#include <string>

#include "game/Game.hpp"

namespace game {

/// What an item-drop event gives for its items. The event's text holds these numbers.
enum class eEventReward {
    PayMoney,
    AidKit,
    Grenades,
    InfiniteBullets,
    BuffDamage,
    DoubleMoney,
    NoReload,
    FireRate,
    DoubleCritical,
    NeverRepair,
};

/// One exchange that an item-drop event offers, once: it asks for a count of items and does not use them up.
struct EventItemData {
    std::string idEventItem;
    std::string vitualIDEventItem;  ///< the profile has 1 under it once the exchange was made
    int numberEventItem = 0;        ///< items needed
    eEventReward rewardType{};
    int numberReward = 0;
};

}  // namespace game
