#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The kind is given when one draw falls below its chance and a second below the chance named "plus". All in percent.
struct LazyEventDataPercentRewardTypeRecord {
    int index = 0;
    int rewardId = 0;  ///< a `LazyEventRewardEnum`
    int percentDrop_freeUser = 0, percentDrop_freeUser_plus = 0;
    int percentDrop_paidUser = 0, percentDrop_paidUser_plus = 0;
    int percentDropBigWin_freeUser = 0, percentDropBigWin_freeUser_plus = 0;
    int percentDropBigWin_paidUser = 0, percentDropBigWin_paidUser_plus = 0;

    static void Describe(ClassList<LazyEventDataPercentRewardTypeRecord>& it);
};

/// Which kinds of reward one crate can give.
class ConfigLazyEventRewardTypePct : public KConfigDataTable<LazyEventDataPercentRewardTypeRecord> {
public:
    ConfigLazyEventRewardTypePct();

    /// May be none.
    Row<LazyEventDataPercentRewardTypeRecord> GetRecordByIndex(int index) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
