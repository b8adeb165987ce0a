#pragma once

#include <cstdint>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"
#include "game/battle/scene/eTypeLuckyGift.hpp"

namespace game {

/// A lucky gift of the result screen, and the form in which a battle collects all its rewards.
struct ConfigLuckyMissionGiftRecord {
    std::uint8_t ID = 0;
    std::uint8_t Type = 0;   ///< `typeGift` as a number
    std::uint8_t value = 0;  ///< which item of that kind, such as a boost
    int number = 0;          ///< the amount
    float percent = 0;       ///< the chance

    eTypeLuckyGift typeGift = eTypeLuckyGift::GameMoney;  ///< no column

    /// Fills the field that is no column.
    void ParseData() { typeGift = static_cast<eTypeLuckyGift>(Type); }

    static void Describe(ClassList<ConfigLuckyMissionGiftRecord>& it);
};

}  // namespace game
