#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Math.hpp"
#include "game/battle/scene/eTypeGiftReward.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigGiftRewardRecord {
    std::uint8_t ID = 0;
    std::uint8_t Type = 0;    ///< `typeGiftReward` as a number
    std::uint16_t value = 0;  ///< the amount
    float percent = 0;        ///< the weight

    // No columns.
    eTypeGiftReward typeGiftReward = eTypeGiftReward::GameMoney;
    Vec3 position;  ///< where it was dropped

    /// Sets `typeGiftReward` and gives the weight.
    float ParseData();

    static void Describe(ClassList<ConfigGiftRewardRecord>& it);
};

/// The gifts that drop in a battle, and the tokens of an event.
class ConfigGiftReward : public KConfigDataTable<ConfigGiftRewardRecord> {
public:
    ConfigGiftReward();

    /// A gift drawn by weight; may be none.
    Row<ConfigGiftRewardRecord> GetRadomReward() const;
    /// Always empty: a zombie's death draws nothing from this table.
    Rows<ConfigGiftRewardRecord> GetRadomZombieGiftReward(float /*percent*/) const { return {}; }

    /// One token.
    static ConfigGiftRewardRecord GetEventReward();
    /// The tokens for a zombie, drawn by the event's rates; may be 0.
    static ConfigGiftRewardRecord GetEventRewardZombieClover();
    /// The tokens for a boss, spread over up to eleven drops.
    static std::vector<ConfigGiftRewardRecord> GetEventRewardBossClover();

private:
    void OnDataLoaded() override;

    float sumPercent = 0;
};

}  // namespace game
