#pragma once

namespace game {

/// What a milestone of the crossbow event can give, as its table names it.
enum class EventGunTrialRewardEnum {
    CASH,
    GOLD,
    BOOST_50DAMAGE,
    BOOST_30FIRERATE,
    BOOST_X2CRITICAL,
    ITEM_GRENADE,
    ITEM_AIDKIT,
    UNBREAKABLE = 13,
    PIECE_SKIN = 100,  ///< pieces of the crossbow
};

constexpr int HighestValue(EventGunTrialRewardEnum) { return 100; }

}  // namespace game
