#pragma once

namespace game {

/// One step of a zombie's scripted course. `None` is the plain walk to the player.
enum class ZombieBehavior { None, Stand, Move, Attack, Teleport };

/// What ends such a step. `ReachTarget` and `HPTarget` are never tested: the kinds move on when they arrive.
enum class TriggerBehavior { Time = 1, Behit, ReachTarget, HPZombie, HPTarget, PlayerShot };

}  // namespace game
