#include "game/battle/scene/Elevator.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"

namespace game {
namespace {

void SlideDoor(TweenPosition& door, const Vec3& from, const Vec3& to) {
    door.from = from;
    door.to = to;
    door.style = WidgetTween::Style::Once;
    door.Restart();
}

}  // namespace

void Elevator::Describe(ClassList<Elevator>& it) {
    FIELDS(tweenDoor1, tweenDoor2);
    METHODS(OpenDoor, CloseDoor);
}

void Elevator::OnStart() {
    from1 = tweenDoor1->from;
    to1 = tweenDoor1->to;
    from2 = tweenDoor2->from;
    to2 = tweenDoor2->to;
}

void Elevator::OpenDoor() {
    if (std::exchange(State, ObstacleState::Down) == ObstacleState::Down) return;
    SlideDoor(*tweenDoor1, from1, to1);
    SlideDoor(*tweenDoor2, from2, to2);
}

void Elevator::CloseDoor() {
    if (std::exchange(State, ObstacleState::Normal) == ObstacleState::Normal) return;
    SlideDoor(*tweenDoor1, to1, from1);
    SlideDoor(*tweenDoor2, to2, from2);
}

void Elevator::Down() {
    OpenDoor();
    ObstacleBase::Down();
}

}  // namespace game
