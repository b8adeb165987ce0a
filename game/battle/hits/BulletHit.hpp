#pragma once

#include "engine/core/Math.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

/// One thing that a shot hit. Lists of these are kept nearest first by `ZUtil::AddBulletHit`.
struct BulletHit {
    Ref<SceneObject> source;  ///< the shooter; none for the player
    Ref<SceneObject> hitObject;
    Vec3 hitPosition;
    float distance = 0;  ///< from the start of the shot
};

}  // namespace game
