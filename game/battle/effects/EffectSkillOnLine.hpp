#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// One link of a lightning chain, on an object of its own, which it destroys when its time is up.
class EffectSkillOnLine : public Component {
public:
    /// Keeps the link's effect halfway between two objects. Without one of them it shows nothing.
    void PlayEffect(Ref<SceneObject> from, Ref<SceneObject> to, float seconds);

private:
    void OnFrame() override;
    void OnDestroy() override;
    Vec3 Middle() const { return (goNode1->Position() + goNode2->Position()) / 2.f; }

    Ref<SceneObject> goNode1, goNode2;
    Ref<SceneObject> effect;  ///< from the effect pool; may be none
};

}  // namespace game
