#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// One group of zombies in one wave of a mission.
struct ConfigMissionRecord {
    std::uint16_t ID = 0;
    int Mission = 0;
    int Wave = 0;                ///< from 1
    std::uint8_t Alert = 0;      ///< 1: the wave is announced
    std::uint16_t IDZombie = 0;  ///< a row of `ConfigZombie`
    std::uint8_t Number = 0;
    std::uint8_t Position = 0;    ///< the spawn point
    float Speed = 0;              ///< region missions take the zombie's own instead
    float timeWaitingSpawn = 0;   ///< seconds between spawns at that point
    std::uint8_t maxZombies = 0;  ///< the most of the wave alive at once
    float timeDelay = 0;
    std::string strAction;              ///< ids in `ConfigZombieBehavior`, joined by ";"
    std::uint8_t spawnImmediately = 0;  ///< 1: without waiting
    std::string highlightColor;         ///< may be empty
    int baseScore = 0;                  ///< of each zombie
    std::uint8_t bonusForAR = 0;        ///< 1: bonus zombies, which make the wave a bonus wave

    ConfigMissionRecord CloneConfig() const { return *this; }

    static void Describe(ClassList<ConfigMissionRecord>& it);
};

/// The waves of every mission of one mode. A mission's rows stand in the order of their waves.
class ConfigMission : public KConfigDataTable<ConfigMissionRecord> {
public:
    ConfigMission();

    Rows<ConfigMissionRecord> GetConfigByMission(int missionID) const;
    /// The wave of its last row; 0 without rows.
    int GetNumberWaveByMission(int missionID) const;
    /// The missions that have a wave in that range, both ends in.
    std::vector<int> GetMissionId(int fromwave, int towave) const;
    bool IsBonusWave(int wave) const;

    /// The caller's own copy of a random mission with waves in that range, and its number. Past the table's last block,
    /// or where the range has no mission, a random block stands in, renumbered to begin at `fromwave`. When no block
    /// has a mission either, the list is empty and the number 0.
    std::vector<ConfigMissionRecord> GetConfigEndlessMission(int fromwave, int towave, int& mission) const;
    std::vector<ConfigMissionRecord> GetConfigARMission(int fromwave, int towave, int& mission) const;

    static std::vector<ConfigMissionRecord> CloneMission(const Rows<ConfigMissionRecord>& listconfig);

private:
    void OnDataLoaded() override;

    /// The blocks of five waves, counted from 1, that a mode plays again and again.
    struct Blocks {
        int first;
        int last;
    };

    std::vector<ConfigMissionRecord> DrawMission(Blocks repeated, int fromwave, int towave, int& mission) const;
    std::vector<int> MissionsOfRandomBlock(Blocks repeated) const;
};

}  // namespace game
