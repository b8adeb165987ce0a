#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct LimitAdsRecord {
    int adsLimitID = 0;  ///< one of the ad manager's kinds of limit
    int adsLimitValue = 0;

    static void Describe(ClassList<LimitAdsRecord>& it);
};

/// How often ads may be shown, and from which mission on.
class ConfigLimitAds : public KConfigDataTable<LimitAdsRecord> {
public:
    ConfigLimitAds();

    /// May be none.
    Row<LimitAdsRecord> GetIDAdsRecords(int adsLimitID) const;

    /// 0 for a limit that the table lacks.
    int GetLimitAdsByID(int adsLimitID) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
