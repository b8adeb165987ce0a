#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

struct ZombieSpawned;

/// The developers' bot, which plays one mission after the other.
class AutoPlay {
public:
    bool isAutoPlayBattle = false;  ///< it plays the battles too

    /// Its step in each frame of a battle.
    void UpdateAutoInBattle() { PENDING("has the bot aim and fire"); }
    /// In the rage: shoots at the projectile, or else at the zombie; either may be none.
    void AutoShotWhenRage(Row<ZombieSpawned> /*target*/, Ref<SceneObject> /*stone*/) { PENDING("has the bot shoot"); }

    /// The game has moved on: the bot looks for what to do next.
    void CheckNewAction() { PENDING("has the auto-play bot plan anew"); }
};

}  // namespace game
