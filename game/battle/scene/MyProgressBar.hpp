#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A bar that runs from 0 to 1 along x. Its filled part is anchored at 0 and is scaled by the value.
class MyProgressBar : public Component {
public:
    Ref<SceneObject> back, fore;
    Ref<SceneObject> thumb;  ///< rides on the end of the filled part; may be none

    float value() const { return Value; }
    /// Held to 0..1.
    void SetValue(float share);

    static void Describe(ClassList<MyProgressBar>& it);

private:
    float Value = 0;
};

}  // namespace game
