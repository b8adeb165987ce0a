#pragma once

#include "game/battle/zombies/obstacles/ShakingObstacle.hpp"

namespace game {

/// A shutter that rolls up.
class ObstacleScrollDoor : public ShakingObstacle {
public:
    Ref<TweenRotation> shakeeffect;
    Ref<TweenPosition> scrollup;  ///< plays as the scene has set it

    void GetAttackEffect() override;
    void Down() override;

    static void Describe(ClassList<ObstacleScrollDoor>& it);

private:
    void OnCreate() override;
};

}  // namespace game
