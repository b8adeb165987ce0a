#pragma once

#include <string_view>

#include "engine/input/Input.hpp"
#include "engine/scene/SceneObject.hpp"

// The player's hands. Each goes through `Input` and runs the frames that it takes, so whatever lies in front of an
// object gets the touch instead.

namespace engine {

/// The middle of an object's touch area, else its position; in pixels.
Vec2 PixelsOf(Ref<SceneObject> object);

/// One frame down, one frame up.
void Tap(Ref<SceneObject> object);
void TapAt(const Vec2& pixels);

/// Presses an object, moves evenly by `units` over so many frames, and lifts the finger in the next one.
void Drag(Ref<SceneObject> object, const Vec2& units, int frames = 10);

/// One frame down, one frame up.
void PressKey(Key key);
/// One frame.
void TypeText(std::string_view text);

}  // namespace engine
