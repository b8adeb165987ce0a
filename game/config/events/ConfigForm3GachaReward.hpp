#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigForm3GachaRewardRecord {
    int id = 0;
    int boxid = 0;         ///< a `BoxType`
    int opentype = 0;      ///< a `MiniEventGachaOpenType`
    int opentime = 0;      ///< which opening of that box and type it is for, from 1
    int rewardid = 0;      ///< a `LazyEventRewardEnum`
    int min = 0, max = 0;  ///< of the amount
    int rate = 0;          ///< percent

    static void Describe(ClassList<ConfigForm3GachaRewardRecord>& it);
};

/// What the gacha boxes can give.
class ConfigForm3GachaReward : public KConfigDataTable<ConfigForm3GachaRewardRecord> {
public:
    ConfigForm3GachaReward();

    /// The rows made for exactly this opening, then for each other kind of reward the row with the highest `opentime`.
    Rows<ConfigForm3GachaRewardRecord> GetRewardList(int boxid, int opentype, int opentime) const;

    /// The fewest and the most gun pieces of a box. Without any, `min` is the largest int and `max` the smallest.
    void GetMinMaxPartReward(int boxid, int& min, int& max) const;
};

}  // namespace game
