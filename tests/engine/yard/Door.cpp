#include "tests/engine/yard/Door.hpp"

#include "engine/navigation/NavObstacle.hpp"
#include "engine/tween/Tween.hpp"

namespace yard {

void Door::Describe(ClassList<Door>& it) { FIELDS(shutSeconds, swingSeconds, openAngles); }

Routine Door::OpenInTime() {
    co_await Seconds(shutSeconds);
    Tween::Rotation(Object(), FromEuler(openAngles), swingSeconds);
    co_await Seconds(swingSeconds / 2);
    Get<NavObstacle>()->SetOn(false);
}

}  // namespace yard
