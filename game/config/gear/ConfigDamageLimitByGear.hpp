#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct DamageLimitByGearRecord {
    int Id = 0;
    int MinGear = 0, MaxGear = 0;  ///< both ends are in
    int MinDamage = 0, MaxDamage = 0;

    static void Describe(ClassList<DamageLimitByGearRecord>& it);
};

/// The damage limits that a fighter's gear points select, by rising ranges.
class ConfigDamageLimitByGear : public KConfigDataTable<DamageLimitByGearRecord> {
public:
    ConfigDamageLimitByGear();

    /// Points below all ranges give the first row, others outside of them the last. None only when the table is empty.
    Row<DamageLimitByGearRecord> GetConfigByGearPoint(int gearpoint) const;
};

}  // namespace game
