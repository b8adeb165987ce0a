#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A shield in the scene that rises when its sphere is shot, stands for a while and sinks again. Nothing carries it
/// yet.
class ShieldSwitcher : public Component {
public:
    enum class State { IDLE, FADE_IN, SHIELD, FADE_OUT };

    Ref<SceneObject> shield;
    Ref<SceneObject> sphere;  ///< catches shots while the shield is down
    Ref<Collider> sphereCol;
    float FADE_TIME = 0.5f;  ///< seconds
    float SHIELD_TIME = 4;

    static void Describe(ClassList<ShieldSwitcher>& it);

private:
    void OnStart() override { Enter(State::IDLE); }
    void OnFrame() override;
    void OnBulletHit();

    void Enter(State next);
    void ShowRaised(float share);

    State state = State::IDLE;
    float timer = 0;  ///< seconds in this state
};

}  // namespace game
