#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct LazyEventDataPercentRewardValueRecord {
    int index = 0;
    int rewardId = 0;                                            ///< a `LazyEventRewardEnum`
    int pctDropNormal4FreeUser = 0, pctDropNormal4PaidUser = 0;  ///< its share among the rows of that kind
    int valueDropNormal = 0;                                     ///< the amount
    int pctDropBigWin4FreeUser = 0, pctDropBigWin4PaidUser = 0;
    int valueDropBigWin = 0;

    static void Describe(ClassList<LazyEventDataPercentRewardValueRecord>& it);
};

/// Which amounts of each kind of reward one crate can give.
class ConfigLazyEventRewardValuePct : public KConfigDataTable<LazyEventDataPercentRewardValueRecord> {
public:
    ConfigLazyEventRewardValuePct();

    /// May be none.
    Row<LazyEventDataPercentRewardValueRecord> GetRecordByIndex(int index) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
