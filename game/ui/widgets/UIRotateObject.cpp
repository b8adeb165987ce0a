/*
 * Keeps one angle and one speed for a whole set of models. A drag sets speed and direction, and
 * each frame pulls the speed back towards rest, advances the angle and writes it to the targets.
 * The direction outlasts the fling, until another drag or ResetRotate changes it.
 */
#include "game/ui/widgets/UIRotateObject.hpp"

#include <algorithm>
#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"

namespace game {
namespace {

constexpr float FastestFling = 25;  ///< times the resting speed
constexpr float FullTurn = 360;

}  // namespace

void UIRotateObject::Describe(ClassList<UIRotateObject>& it) {
    FIELDS(Target, RotateSpeed, Brave, Factor);
    METHODS(OnDrag, ResetRotate);
}

void UIRotateObject::OnFrame() {
    const float seconds = Clock::FrameTime();
    // The speed does not settle but swings by one step about rest: with 20, Brave 20 and frames of
    // 0.02 s it goes 20, 20.4, 20.
    curSpeed += (curSpeed > RestingSpeed() ? -Brave : Brave) * seconds;
    curRotY = std::fmod(curRotY + seconds * curSpeed * curDirRotate, FullTurn);
    TurnTargets();
}

void UIRotateObject::OnDrag(Vec2 movement) {
    // With RotateSpeed 20 and Factor 1, a drag of 5 gives 20, one of 100 gives 100 and one of 900
    // gives 500.
    curSpeed = std::max(RestingSpeed(), std::min(Factor * std::abs(movement.x), FastestFling * RestingSpeed()));
    if (movement.x != 0) curDirRotate = movement.x > 0 ? -1 : 1;
}

void UIRotateObject::ResetRotate() {
    curSpeed = RestingSpeed();
    curDirRotate = 1;
    curRotY = 0;
    TurnTargets();
}

void UIRotateObject::TurnTargets() {
    for (const Ref<SceneObject> model : Target)
        if (model) model->SetLocalEuler({0, curRotY, 0});
}

}  // namespace game
