#pragma once

#include "game/battle/zombies/obstacles/ShakingObstacle.hpp"

namespace game {

/// A door leaf, which swings open or falls. One that falls needs a kinematic `Body` on its own object.
class ObstacleDoor : public ShakingObstacle {
public:
    enum class DownEffect { Open = 1, Down = 2 };

    Ref<TweenRotation> shakeeffect;  ///< also plays the swing
    Vec3 ShakeDir;                   ///< degrees to either side
    DownEffect downEffect = DownEffect::Open;
    Ref<ObstacleDoor> otherDoor;  ///< the other leaf, which goes down with this one; may be none

    // The swing.
    Vec3 OpenRot;        ///< its local angles when open
    float TimeOpen = 0;  ///< seconds

    // The fall.
    Ref<SceneObject> ForcePoint;  ///< where it is pushed, and along whose forward
    float Force = 1000;
    Vec3 BoxSize;          ///< of its own box, once that is no trigger any more
    Ref<SceneObject> Obj;  ///< a part whose collider must not hinder it; may be none

    void GetAttackEffect() override;
    void Down() override;

    static void Describe(ClassList<ObstacleDoor>& it);

private:
    void OnCreate() override;
    void SwingOpen();
    void Fall();
    Vec3 FallDirection() const;
};

}  // namespace game
