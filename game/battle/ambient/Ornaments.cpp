#include "game/battle/ambient/Ornaments.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Picture.hpp"

namespace game {

void YAnimator::Describe(ClassList<YAnimator>& it) { FIELDS(yOffset, speed); }

void YAnimator::OnFrame() {
    passedTime += Clock::FrameTime() * speed;
    Object().SetPosition(normalPosition + Axis::Up * yOffset * std::sin(passedTime));
}

void MyRotation::Describe(ClassList<MyRotation>& it) { FIELDS(rot); }

void MyRotation::OnStart() {
    if (Random::FromClock().Below(2) == 0) rot = -rot;
}

void MyRotation::OnFrame() { Object().Turn(rot * Clock::FrameTime()); }

void RandomizeColor::OnFrame() {
    constexpr float SecondsOfColour = 0.1f;
    const Ref<Picture> me = Get<Picture>();
    if (!me) return;
    count += Clock::FrameTime();
    if (count <= SecondsOfColour) return;
    count = 0;
    const auto part = [this] { return chance.Real(0.1f, 0.9f); };
    me->SetColour({part(), part(), part()});
}

}  // namespace game
