#include "game/battle/scene/ZRoute.hpp"

#include <limits>

#include "engine/core/Numbers.hpp"

namespace game {

float ZRoute::Carry(SceneObject& traveller, float t, float distance) const {
    const float reached = Clamp01(t + distance / std::max(GetLength(), std::numeric_limits<float>::min()));
    traveller.SetPosition(GetPositionOnRoute(reached));
    traveller.SetRotation(GetOrientationOnRoute(reached));
    return reached;
}

}  // namespace game
