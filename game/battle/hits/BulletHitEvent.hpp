#pragma once

#include "engine/core/Class.hpp"
#include "engine/core/Math.hpp"
#include "game/Game.hpp"

namespace game {

/// The argument of the message "OnBulletHit", which a scene object gets when a shot hits it.
struct BulletHitEvent {
    Vec3 posHit;

    /// Sends the message to the components of `object`. Nobody need listen.
    void SendTo(Ref<SceneObject> object) const;

    static void Describe(ClassList<BulletHitEvent>& it);
};

}  // namespace game
