#pragma once

#include <span>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/WaveZombie.hpp"
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/pool/ZombieSpawned.hpp"

namespace game {

class ConfigZombie;
struct ConfigMissionRecord;

/// One wave of a battle. Its three lists have one entry for each of its zombies, in the order of the table's rows.
struct GPWave {
    std::vector<ZombieSpawned> zombieList;  ///< who comes
    std::vector<WaveZombie> zombies;        ///< where and when
    std::vector<bool> hasComeOn;

    OrderedMap<int, float> timeWaitingSpawn;  ///< by spawn point: the seconds before its first zombie
    int maxZombies = 0;                       ///< the most on the field at once
    bool alert = false;                       ///< a banner announces it
    bool hasBegun = false;                    ///< its rest is over

    int totalAmountZombie() const { return static_cast<int>(zombieList.size()); }

    /// How many have not come on yet.
    int remainZombie() const;
    int CountOf(ZombieModel kind) const;
    void Remove(ZombieModel kind);
};

/// A zombie by its place in its wave's lists, and the seconds from the wave's start at which it is due.
struct ZombieIndexTime {
    int index = 0;
    float time = 0;
};

/// What decides, besides the rows, how a wave is built.
struct WaveSetting {
    Row<ConfigZombie> zombies;
    int spawnPointCount = 0;
    bool usesOwnSpeeds = false;    ///< a zombie's speed is that of its own row, not that of the wave's
    bool hasBonusZombies = false;  ///< there are planes for them to come on at
    bool isWeakDevice = false;
    int firstIndex = 0;  ///< how many zombies the battle's earlier waves hold
};

/// The wave of this number, counted from 1. A row that could never come on is logged and left out.
GPWave BuildWave(std::span<const ConfigMissionRecord> rows, int number, const WaveSetting& setting);

/// How many of a kind are worth making ahead, when the largest wave holds so many.
int MostMadeAhead(int inLargestWave, bool isWeakDevice);

inline ZombieModel KindOf(const ZombieSpawned& entry) { return static_cast<ZombieModel>(entry.zombieType); }

}  // namespace game
