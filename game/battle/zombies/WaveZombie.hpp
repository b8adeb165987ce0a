#pragma once

namespace game {

/// One zombie of a wave.
struct WaveZombie {
    int index = 0;  ///< in the battle's list of zombie rows
    int spawnPoint = 0;
    float delayTime = 0;  ///< seconds from the start of the wave
};

}  // namespace game
