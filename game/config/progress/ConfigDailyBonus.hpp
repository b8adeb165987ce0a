#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct DailyBonusConfig {
    int day = 0;   ///< from 1
    int type = 0;  ///< 1 gold, 2 cash, 20 grenades, 21 aid kits, 300 a gun; else the id of a boost
    std::string icon;
    int num = 0;  ///< the amount; of a gun, its id

    static void Describe(ClassList<DailyBonusConfig>& it);
};

/// The rewards for a run of days on which the player comes back.
class ConfigDailyBonus : public KConfigDataTable<DailyBonusConfig> {
public:
    ConfigDailyBonus();

    /// May be none.
    Row<DailyBonusConfig> GetConfigByDay(int day) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
