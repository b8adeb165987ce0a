#pragma once

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

/// For an object that a scene may lack, or that may be gone.
inline void SwitchIfAlive(Ref<SceneObject> object, bool on) {
    if (object) object->SetOn(on);
}

}  // namespace game
