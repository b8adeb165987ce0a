#pragma once

#include "game/zombies/walkers/ZombieWalkingBase.hpp"

namespace game {

/// The harbour's singer, whose howl angers every zombie.
class ZombieSinger : public ZombieWalkingBase {
public:
    void Angry() { PENDING("speeds the singer up"); }
};

}  // namespace game
