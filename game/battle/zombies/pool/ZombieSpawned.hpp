#pragma once

#include <string>

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

class ZombieBase;

/// One zombie of a loaded wave.
struct ZombieSpawned {
    Ref<SceneObject> zombieTrans;  ///< none while too many of its model are out
    int zombieId = 0;              ///< of its `ZombieRecord`
    int zombieType = 0;            ///< a `ZombieModel`
    int spawnPointIndex = 0;       ///< of the `ZombiePlacement` where it enters
    float zombieMoveSpeed = 0;
    Ref<ZombieBase> zombieBase;
    std::string zombieAction;  ///< for `ZombieBase::SetAction`
    bool spawnImmediately = false;
    std::string highlightColor;  ///< of its outline; empty for none
    int baseScore = 0;
    bool isBonus = false;
};

}  // namespace game
