#pragma once

#include "engine/core/ClassList.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Passes the presses and releases of the fire button on, as "OnFireBtnPressEvent". Nothing carries it.
class FireBtnEvent : public Component {
public:
    Ref<SceneObject> target;  ///< may be none

    void OnPress(bool pressed) {
        if (target) Tell(target, "OnFireBtnPressEvent", Value(pressed));
    }

    static void Describe(ClassList<FireBtnEvent>& it) {
        FIELDS(target);
        METHODS(OnPress);
    }
};

}  // namespace game
