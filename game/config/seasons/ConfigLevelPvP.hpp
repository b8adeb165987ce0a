#pragma once

#include "engine/core/OrderedMap.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLevelPvPRecord {
    int level = 0;
    int exp = 0;          ///< needed to go on to the next level
    int levelReward = 0;  ///< added to the score of each battle at this level

    ConfigLevelPvPRecord Clone() const { return *this; }
    void Print() const;

    static void Describe(ClassList<ConfigLevelPvPRecord>& it);
};

/// The player's levels in PvP.
class ConfigLevelPvP : public KConfigDataTable<ConfigLevelPvPRecord> {
public:
    ConfigLevelPvP();

    /// A level without a row gets a copy of the last one, made once. None when the table is empty.
    Row<ConfigLevelPvPRecord> GetConfigByLevel(int level) const;

    /// Throws when the table is empty: a made-up limit would cut the player's level.
    int GetMaxLevel() const;

private:
    void OnDataLoaded() override;

    mutable OrderedMap<int, ConfigLevelPvPRecord> dicConfig;
};

}  // namespace game
