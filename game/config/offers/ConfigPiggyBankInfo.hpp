#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigPiggyBankRecord {
    int PigLevel = 0;
    int GoldPerStep = 0;
    int GoldMax = 0;              ///< the most that it holds
    std::string ShowingSteps;     ///< the steps below 10 at which its popup shows, joined by bars
    int ShowingStepDistance = 0;  ///< from step 10 on it shows at the multiples of this
    int ShowingDayDistance = 0;   ///< it also shows after more days than this
    int PurchaseID = 0;           ///< index of its store product
    float Price = 0;              ///< US dollars

    bool CanShowPiggyBankPopup(int step) const;

    static void Describe(ClassList<ConfigPiggyBankRecord>& it);
};

/// How the piggy bank fills and when it shows itself, by its level.
class ConfigPiggyBankInfo : public KConfigDataTable<ConfigPiggyBankRecord> {
public:
    ConfigPiggyBankInfo();

    /// A level without a row gets the last one. None when the table is empty.
    Row<ConfigPiggyBankRecord> GetPiggyBankInfoByLevel(int pigLevel) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
