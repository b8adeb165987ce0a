#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// One link of a lightning chain, on an object of its own.
class EffectSkillOnLine : public Component {
public:
    void PlayEffect(Ref<SceneObject> /*from*/, Ref<SceneObject> /*to*/, float /*seconds*/) {
        PENDING("draws the link");
    }
};

}  // namespace game
