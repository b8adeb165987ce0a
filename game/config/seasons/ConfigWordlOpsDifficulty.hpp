#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct WorldOpsDifficultyRecord {
    int Id = 0;
    std::string Name;
    std::string GunType;
    std::string GunName;  ///< joined by bars
    int DamageRequired = 0;
    float BiasHealthUpper = 0, BiasHealthLower = 0;
    int MaxScore = 0;
    int KillZombieScore = 0, HeadKillScore = 0, MultiKillScore = 0;

    static void Describe(ClassList<WorldOpsDifficultyRecord>& it);
};

/// What each difficulty of World Ops asks for, and how it scores.
class ConfigWordlOpsDifficulty : public KConfigDataTable<WorldOpsDifficultyRecord> {
public:
    ConfigWordlOpsDifficulty();

    /// May be none.
    Row<WorldOpsDifficultyRecord> GetConfigById(int diffid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
