#pragma once

#include "game/battle/zombies/obstacles/ShakingObstacle.hpp"

namespace game {

/// A barred door that slides open.
class ObstaclePrisonDoor : public ShakingObstacle {
public:
    Ref<TweenPosition> shakeeffect;  ///< also plays the slide
    Vec3 moveDir;                    ///< how far a blow jolts it, in its parent's space
    Vec3 moveTarget;                 ///< its local position when open
    float TimeOpen = 0;              ///< seconds

    void GetAttackEffect() override;
    void Down() override;

    static void Describe(ClassList<ObstaclePrisonDoor>& it);

private:
    void OnCreate() override;
};

}  // namespace game
