#include "game/battle/scene/MovingOnZRoute.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"

namespace game {

void MovingOnZRoute::Describe(ClassList<MovingOnZRoute>& it) {
    FIELDS(Route, Speed, Rotate, OnFinishedZRoute, AutoBrake, MinSpeed, Accelerate, RouteFactor);
}

void MovingOnZRoute::OnFrame() {
    if (AutoBrake) StepSpeed();
    RouteFactor = Route->Further(RouteFactor, Clock::FrameTime() * (AutoBrake ? curSpeed : Speed));
    Object().SetPosition(Route->GetPositionOnRoute(RouteFactor));
    if (Rotate) Object().SetRotation(Route->GetOrientationOnRoute(RouteFactor));
    if (RouteFactor < 1) return;
    OnFinishedZRoute.Raise();
    SetOn(false);
}

void MovingOnZRoute::StepSpeed() {
    constexpr float BrakesFrom = 0.9f;
    const float change = Clock::FrameTime() * Accelerate;
    if (RouteFactor < BrakesFrom && curSpeed < Speed) curSpeed += change;
    if (RouteFactor >= BrakesFrom && curSpeed > MinSpeed) curSpeed -= change;
}

}  // namespace game
