#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigConvertGunToRewardRecord {
    std::string GunPic;
    std::string RewardList;  ///< "GOLD", "CASH", "GRENADE" or "AIDKIT", joined by bars
    std::string AmountList;  ///< one for each of them

    static void Describe(ClassList<ConfigConvertGunToRewardRecord>& it);
};

/// What a player gets in place of a prize gun that they already own.
class ConfigConvertGunToReward : public KConfigDataTable<ConfigConvertGunToRewardRecord> {
public:
    ConfigConvertGunToReward();

    /// May be none.
    Row<ConfigConvertGunToRewardRecord> GetConfigByGunPic(std::string_view gunPic) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
