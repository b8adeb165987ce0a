#pragma once

namespace game {

/// How far the replay of a sniper's last shot has got. It stays at its last step until the battle ends.
enum class ReplayStep { None = -1, BulletFlies = 1, BulletHasHit = 2, ZombiesResumed = 3 };

}  // namespace game
