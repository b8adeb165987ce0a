#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigCrossbowZombieScoreRecord {
    int ZombieType = 0;  ///< a `ZombieModel`
    int Score = 0;

    static void Describe(ClassList<ConfigCrossbowZombieScoreRecord>& it);
};

/// The points for a kill in the crossbow trial.
class ConfigCrossbowZombieScore : public KConfigDataTable<ConfigCrossbowZombieScoreRecord> {
public:
    ConfigCrossbowZombieScore();

    Row<ConfigCrossbowZombieScoreRecord> GetRecordsById(int id) const;
    /// 1 for a kind without a row.
    int GetScoreByZombieId(int zombieid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
