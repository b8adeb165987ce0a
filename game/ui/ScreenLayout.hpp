#pragma once

#include "engine/scene/SceneObject.hpp"
#include "engine/ui/Anchor.hpp"
#include "game/Game.hpp"

namespace game {

/// Hides an object by turning it edge-on, or turns it back.
inline void ShowByTurning(SceneObject& object, bool isShown) { object.SetLocalEuler({0, isShown ? 0 : 90, 0}); }

/// Moves what is at the left edge clear of a phone's notch: by its anchor, if it has one.
inline void MoveClearOfNotch(SceneObject& object) {
    constexpr float NotchWidth = 50;
    if (const Ref<Anchor> anchor = object.Get<Anchor>())
        anchor->left.offset += NotchWidth;
    else
        object.SetLocalPosition(object.LocalPosition() + Vec3(NotchWidth, 0, 0));
}

}  // namespace game
