#include "engine/view/ClickGuard.hpp"

#include <optional>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

constexpr double SecondsToNotice = 0.6;
// Between two clicks of somebody who looks at what he clicks.
constexpr double PauseAtRest = 0.5;
constexpr double PauseOnTheWay = 0.3;
/// Pixels; who shoots moves the mouse a little, too.
constexpr float LeastWay = 60;

/// None where there is nothing to touch. A list is a panel, too, but no screen.
Ref<Panel> ScreenAt(const Vec2& pixels) {
    const Ref<TouchArea> area = TouchArea::At(UiRoot::PixelsToUnits(pixels));
    Ref<Panel> panel = area ? area->Object().InParents<Panel>() : nullptr;
    while (panel && panel->Clips()) {
        const Ref<SceneObject> parent = panel->Object().Parent();
        panel = parent ? parent->InParents<Panel>() : nullptr;
    }
    return panel;
}

}  // namespace

void ClickGuard::Follow() {
    if (Input::WentDown(Key::LeftMouse)) NotePress();  // the trigger
    if (Input::WentDown(Key::Back) || Input::IsHeld(Key::Alt)) isSeen = isAskedFor = true;

    if (Input::IsMouseCaptured()) {
        wasCaptured = true;
        return Meet(nullptr);
    }
    const std::optional<Vec2> mouse = Input::Pointer();
    const Ref<Panel> met = mouse ? ScreenAt(*mouse) : nullptr;
    if (mouse && std::exchange(wasCaptured, false)) {
        screen = met;  // it came up when the mouse was freed
        wayBegins = *mouse;
    } else if (met && met != screen) {
        Meet(met);
    }
}

bool ClickGuard::LetsPress(const Vec2& place) {
    if (std::exchange(wasCaptured, false)) wayBegins = place;
    const float way = glm::distance(std::exchange(wayBegins, place), place);
    const double now = Clock::RealTime();
    const double pause = now - lastPress;
    isSeen = isSeen || (now - cameAt >= SecondsToNotice && pause >= PauseAtRest) ||
             (way >= LeastWay && pause >= PauseOnTheWay);
    NotePress();
    return isSeen;
}

void ClickGuard::Meet(Ref<Panel> other) {
    screen = other;
    isSeen = isAskedFor;
    cameAt = Clock::RealTime();
}

void ClickGuard::NotePress() {
    lastPress = Clock::RealTime();
    isAskedFor = false;
}

}  // namespace engine
