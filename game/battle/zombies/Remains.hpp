#pragma once

#include "game/Game.hpp"

namespace game {

class ZombieBase;

/// What becomes of a regular zombie's body once its death has begun.
namespace Remains {

/// Removes a body that shattered or was shot apart. False for any other death.
bool BurstIfDestroyed(ZombieBase& zombie);

/// Draws the chance of the player's mod that blows the dead up.
void BlowUpByMod(ZombieBase& zombie);

}  // namespace Remains
}  // namespace game
