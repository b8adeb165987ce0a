#include "game/battle/player/TestFishEye.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"

namespace game {

void TestFishEye::Describe(ClassList<TestFishEye>& it) { FIELDS(fishEye, timing, CurAnimation); }

void TestFishEye::OnFrame() {
    if (std::exchange(pulseRequested, false)) countAnim = timing;
    if (countAnim <= 0) return;
    countAnim -= Clock::FrameTime();
    fishEye->filters.fishEye = Vec2(countAnim > 0 ? CurAnimation.At(1 - countAnim / timing) : 0);
}

}  // namespace game
