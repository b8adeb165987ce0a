#pragma once

namespace game {

/// The kinds of reward that a battle collects and its result screen grants.
enum class eTypeLuckyGift {
    GameMoney,
    PayMoney,
    Consumable,
    Boost,
    Event,
    Piece,
    FrankScore,
    SpecialWeaponEventScore,
    CrossbowPiece,
    CrossbowArrow,
    EXP,
    DNA,
};

}  // namespace game
