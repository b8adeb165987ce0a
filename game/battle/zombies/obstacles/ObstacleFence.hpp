#pragma once

#include "game/battle/zombies/obstacles/ShakingObstacle.hpp"

namespace game {

/// A fence that topples. Its own collider is the trigger; those below it give it the shape with which it falls.
class ObstacleFence : public ShakingObstacle {
public:
    Ref<TweenRotation> shakeeffect;
    Ref<SceneObject> ForcePoint;  ///< where it is pushed, and along whose forward

    void GetAttackEffect() override;
    void Down() override;

    static void Describe(ClassList<ObstacleFence>& it);

private:
    void OnCreate() override;
};

}  // namespace game
