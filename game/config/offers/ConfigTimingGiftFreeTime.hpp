#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigTGFreeTimeData {
    int id = 0;
    int timeToSpin = 0;

    static void Describe(ClassList<ConfigTGFreeTimeData>& it);
};

/// The waits between free spins.
class ConfigTimingGiftFreeTime : public KConfigDataTable<ConfigTGFreeTimeData> {
public:
    ConfigTimingGiftFreeTime();

    const Rows<ConfigTGFreeTimeData>& GetAllConfig() const { return records; }
    int getCount() const { return count(); }

    /// May be none.
    Row<ConfigTGFreeTimeData> GetConfigByID(int id) const;

    /// By position from 0; the last wait holds for all later ones. Throws when the table is empty.
    int GetTimeToSpin(int index) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
