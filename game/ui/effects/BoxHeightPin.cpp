/*
 * Adds up frame time and, once the sum passes 0.1 seconds, sets the box's height to 0.1 and leaves
 * x and z alone; the sum then starts from zero.
 */
#include "game/ui/effects/BoxHeightPin.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"

namespace game {

void BoxHeightPin::Describe(ClassList<BoxHeightPin>& it) { FIELDS(boxObject, isOneTime); }

void BoxHeightPin::OnFrame() {
    constexpr float EverySeconds = 0.1f;
    constexpr float Height = 0.1f;
    if (!oneTime) return;
    oneTime = !isOneTime;
    limitTime += Clock::FrameTime();
    if (limitTime <= EverySeconds) return;
    limitTime = 0;
    const Vec3 position = boxObject->Position();
    boxObject->SetPosition({position.x, Height, position.z});
}

}  // namespace game
