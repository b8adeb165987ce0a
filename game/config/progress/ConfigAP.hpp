#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ActionPointRecord {
    int id = 0;
    int type = 0;            ///< an `ActionPointType`
    int maxAP = 0;           ///< a new pool starts with that many
    int rechargeTime = 0;    ///< seconds for one point
    float rechargeGold = 0;  ///< price of each missing point; the sum is rounded up
    float rechargeGoldFake = 0;
    int rechargeVideoAds = 0;

    static void Describe(ClassList<ActionPointRecord>& it);
};

/// The energy pools that the device keeps.
class ConfigAP : public KConfigDataTable<ActionPointRecord> {
public:
    ConfigAP();

    const Rows<ActionPointRecord>& GetAllData() const { return records; }

    /// May be none.
    Row<ActionPointRecord> GetActionPointByType(int type) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
