#pragma once

#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"
#include "game/battle/scene/ZRoute.hpp"

namespace game {

/// Carries its object along a route, and switches itself off at the end.
class MovingOnZRoute : public Component {
public:
    Ref<ZRoute> Route;
    float Speed = 0;     ///< units a second
    bool Rotate = true;  ///< it also turns along the route
    Signal<> OnFinishedZRoute;

    // With `AutoBrake` it starts from rest, and slows to `MinSpeed` over the last tenth.
    bool AutoBrake = false;
    float MinSpeed = 0;
    float Accelerate = 0;  ///< units a second, each second

    float RouteFactor = 0;  ///< where it is, 0 to 1

    static void Describe(ClassList<MovingOnZRoute>& it);

private:
    void OnFrame() override;
    void StepSpeed();

    float curSpeed = 0;
};

}  // namespace game
