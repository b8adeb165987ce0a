#pragma once

#include <array>
#include <deque>
#include <string>
#include <vector>

#include "game/battle/GPWave.hpp"
#include "game/battle/Gameplay.hpp"

namespace game {

/// A number for each kind of zombie.
class CountByKind {
public:
    int& operator[](ZombieModel kind) { return counts.at(static_cast<std::size_t>(kind)); }

private:
    std::array<int, static_cast<std::size_t>(ZombieModel::Count)> counts{};
};

/// How far the slow finish of a won battle is.
enum class eLastHit { None, Start, Run, End };

struct Gameplay::Progress {
    /// Those that have come on and not left, in the order in which they came. All that looks for zombies each frame
    /// walks this list, which stays short however many waves have passed.
    std::vector<Row<ZombieSpawned>> onField;
    std::vector<RoutineHandle> SpawnZombieCoroutine;  ///< one for each spawn point of the wave

    CountByKind maxSpawnZombie;    ///< how many are made ahead; it only grows
    CountByKind curSpawnedZombie;  ///< how many were taken from the pool for the current block of waves
    CountByKind num_corpses;       ///< bodies that stay, each of which the pool lacks
    int total_corpses = 0;

    std::string winReason;  ///< for analytics
    eLastHit lastHit = eLastHit::None;
    float timeLastHit = 0;  ///< real seconds of the finish
    float volumeBakup = 1;  ///< before it

    std::deque<int> ARZombieQueue;          ///< bonus zombies of the current wave that wait for a plane
    std::deque<Ref<SceneObject>> ARPlanes;  ///< planes that wait for one

    Ref<Tween> tweener1;   ///< the rage's turn to its target
    float timeDead = 0;    ///< seconds since a boss's servants died
    bool initFog = false;  ///< the fog was set
};

}  // namespace game
