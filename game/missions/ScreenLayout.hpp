#pragma once

#include "engine/scene/SceneObject.hpp"
#include "engine/ui/Anchor.hpp"
#include "game/Game.hpp"

namespace game {

/// Hides an object by turning it edge-on, or turns it back.
inline void ShowByTurning(SceneObject& object, bool isShown) { object.SetLocalEuler({0, isShown ? 0 : 90, 0}); }

/// Moves a button that is anchored to the left edge clear of a phone's notch.
inline void MoveClearOfNotch(SceneObject& button) {
    constexpr float NotchWidth = 50;
    button.Get<Anchor>()->left.offset += NotchWidth;
}

}  // namespace game
