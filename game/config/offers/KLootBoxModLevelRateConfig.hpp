#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct KLootBoxModLevelRateRecord {
    int level = 0;
    int rate_upgradablemod = 0, rate_limitedtimemod = 0;  ///< weights, by kind of mod

    static void Describe(ClassList<KLootBoxModLevelRateRecord>& it);
};

/// Which level a mod out of a box gets.
class KLootBoxModLevelRateConfig : public KConfigDataTable<KLootBoxModLevelRateRecord> {
public:
    KLootBoxModLevelRateConfig();

    /// The sums of the weights.
    int GetTotalPercentUpgradable() const;
    int GetTotalPercentLimitedTime() const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
