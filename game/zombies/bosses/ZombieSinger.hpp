#pragma once

#include "game/zombies/ZombieBase.hpp"

namespace game {

/// The harbour's singer, whose howl angers every zombie.
class ZombieSinger : public ZombieBase {
public:
    void Angry() { PENDING("speeds the singer up"); }
};

}  // namespace game
