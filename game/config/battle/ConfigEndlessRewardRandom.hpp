#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigEndlessRewardRandomRecord {
    std::uint8_t Id = 0;
    std::uint8_t Option = 0;  ///< the slot, from 1
    std::uint8_t Rate = 0;    ///< its weight out of 100
    std::uint8_t IdItem = 0;  ///< an `eTypeGiftReward`
    std::string ItemName;
    std::uint8_t GunId = 0;  ///< the gun that it is for; 0 = every gun
    int Number = 0;          ///< the amount

    static void Describe(ClassList<ConfigEndlessRewardRandomRecord>& it);
};

/// The prizes of the wave bonus, listed by slot.
class ConfigEndlessRewardRandom : public KConfigDataTable<ConfigEndlessRewardRandomRecord> {
public:
    ConfigEndlessRewardRandom();

    /// One prize for each slot.
    Rows<ConfigEndlessRewardRandomRecord> GetRewardRandomByGunId(int gunid) const;
    /// Draws by `Rate`; what the rates leave of 100 goes to the first prize. None for an empty list.
    static Row<ConfigEndlessRewardRandomRecord> GetRandomRewardInList(
        const Rows<ConfigEndlessRewardRandomRecord>& rewardlist);

    /// For developers: moves weight from the first two slots to the slots 8 and 9, and back.
    void CheatBoostReward() { ShiftRates(25); }
    void UnCheatBoostReward() { ShiftRates(-25); }

private:
    void OnDataLoaded() override;

    void ShiftRates(int weight);
};

}  // namespace game
