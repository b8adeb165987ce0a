#pragma once

#include <cstdint>
#include <vector>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLoadingTipRecord {
    std::uint8_t ID = 0;       ///< which of the loading screen's tips it is, from 1
    std::uint8_t Percent = 0;  ///< its weight; 0 also keeps it out of the first round
    std::uint8_t GunId = 0;    ///< the gun whose trial shows it

    static void Describe(ClassList<ConfigLoadingTipRecord>& it);
};

/// Chooses the tip of the loading screen: first each one in turn, then by weight.
class ConfigLoadingTip : public KConfigDataTable<ConfigLoadingTipRecord> {
public:
    ConfigLoadingTip();

    /// May be none.
    Row<ConfigLoadingTipRecord> GetConfigLoadingTipByID(int ID) const;

    /// The tip for the scene that is about to load. None only when the table is empty.
    Row<ConfigLoadingTipRecord> GetRecord();
    /// The tip of the gun that the current trial lends, else the first.
    Row<ConfigLoadingTipRecord> GetRecordForGunTrial() const;

private:
    void OnDataLoaded() override;

    Row<ConfigLoadingTipRecord> TakeUnseenTip();
    Row<ConfigLoadingTipRecord> TipByWeight(int draw) const;

    std::vector<int> view;  ///< the ids that the first round has shown
};

}  // namespace game
