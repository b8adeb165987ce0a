#pragma once

#include "game/battle/zombies/obstacles/ObstacleBase.hpp"

namespace engine {
class TweenPosition;
}  // namespace engine

namespace game {

/// A lift whose doors open and close with the waves. While they are open it is down, as an obstacle.
class Elevator : public ObstacleBase {
public:
    Ref<TweenPosition> tweenDoor1, tweenDoor2;  ///< each from shut to open

    void OpenDoor();
    void CloseDoor();
    void Down() override;

    static void Describe(ClassList<Elevator>& it);

private:
    void OnStart() override;

    Vec3 from1, from2;  ///< where the doors are shut
    Vec3 to1, to2;      ///< where they are open
};

}  // namespace game
