#pragma once

namespace game {

/// The kinds of reward that tables name by number.
enum class LazyEventRewardEnum {
    CASH,
    GOLD,
    BOOST_50DAMAGE,
    BOOST_30FIRERATE,
    BOOST_X2CRITICAL,
    ITEM_GRENADE,
    ITEM_AIDKIT,
    NORELOAD = 10,
    INFINITYBULLET,
    DOUBLECASH,
    UNBREAKABLE,
    EXP = 20,
    GUN,
    MOD,
    FARM_SKIN = 100,
    PAY_SKIN = 200,
    GLOVE = 300,
    GUN_PIECE = 400,
    MEDAL = 500,
};

constexpr int HighestValue(LazyEventRewardEnum) { return 500; }

}  // namespace game
