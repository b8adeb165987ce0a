#pragma once

#include "engine/core/Math.hpp"
#include "game/battle/scene/eTypeGiftReward.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigGiftRouteRewardRecord {
    int ID = 0;
    int Type = 0;       ///< `typeGiftReward` as a number
    int value = 0;      ///< the amount
    float percent = 0;  ///< the weight

    // No columns.
    eTypeGiftReward typeGiftReward = eTypeGiftReward::GameMoney;
    Vec3 position;  ///< where it was dropped

    /// Sets `typeGiftReward` and gives the weight.
    float ParseData();

    static void Describe(ClassList<ConfigGiftRouteRewardRecord>& it);
};

/// The gifts that fly along routes. No file feeds it.
class ConfigGiftRouteReward : public KConfigDataTable<ConfigGiftRouteRewardRecord> {
public:
    ConfigGiftRouteReward();

    /// A gift drawn by weight; may be none.
    Row<ConfigGiftRouteRewardRecord> GetRadomReward() const;
    /// Such a gift in `percent` + 1 of 100 cases, else none.
    Row<ConfigGiftRouteRewardRecord> GetRadomZombieGiftReward(int percent) const;

private:
    void OnDataLoaded() override;

    float sumPercent = 0;
};

}  // namespace game
