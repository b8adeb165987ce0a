#pragma once

#include <string>
#include <vector>

namespace game {

struct WorldOpsDifficultyRecord;

struct WorldOpsMission {
    int missionId = 0;    ///< a mission of the region map
    int minInBattle = 0;  ///< seconds; the battle is won when they are over
};

/// One difficulty of the running season of World Ops.
struct WorldOpsDifficulty {
    int id = 0;
    std::string name;  ///< English; screens translate it
    std::string gunType;
    std::vector<std::string> listGunName;  ///< the guns that it asks for, by picture name; none for any
    int damageRequired = 0;
    // The factor of the zombies' health with a gun of that damage, and with a weaker one.
    float biasHealthUpper = 0;
    float biasHealthLower = 0;
    int maxScore = 0;  ///< wins a battle
    int killZombieScore = 0;
    int headKillBonus = 0;
    int multiKillScore = 0;
    std::vector<WorldOpsMission> listMissions;  ///< one is drawn for each battle

    /// Takes the missions from their table.
    void Init(const WorldOpsDifficultyRecord& record);
};

}  // namespace game
