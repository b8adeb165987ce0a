#include "game/battle/hud/ShowDamage.hpp"

#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/hud/ShowDamageController.hpp"

namespace game {
namespace {

constexpr float SecondsBetweenCurveReadings = 0.05f;

}  // namespace

void ShowDamage::Describe(ClassList<ShowDamage>& it) {
    FIELDS(textMesh, timeHide, scaleCurve, alphaCurve, drag, gravity);
}

void ShowDamage::Init(std::string_view text, float size, const Colour& colour, const Vec3& speed) {
    textMesh->SetText(text);
    textMesh->SetColour(colour);
    scale = size;
    velocity = speed;
    counter = 0;
    FollowCurves();
}

void ShowDamage::OnFrame() {
    const float seconds = Clock::FrameTime();
    counter += seconds;
    if (counter >= timeHide) return Object().InParents<ShowDamageController>()->Despawn(this);
    Fly(seconds);
    timeUpdate += seconds;
    if (timeUpdate >= SecondsBetweenCurveReadings) FollowCurves();
}

void ShowDamage::Fly(float seconds) {
    velocity = velocity * std::exp(-drag * seconds) - Axis::Up * (gravity * seconds);
    Object().Move(velocity * seconds, Space::World);
}

void ShowDamage::FollowCurves() {
    timeUpdate = 0;
    const float over = counter / timeHide;
    const float size = scaleCurve.At(1 - over) * scale;
    Object().SetLocalScale({size, size, 0});
    textMesh->SetAlpha(alphaCurve.At(over));
}

}  // namespace game
