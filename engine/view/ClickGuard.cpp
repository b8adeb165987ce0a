#include "engine/view/ClickGuard.hpp"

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

/// None where there is nothing to touch. A list is a panel, too, but no screen.
Ref<Panel> ScreenOf(Ref<TouchArea> area) {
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
        lastPlace.reset();
        return Meet(nullptr);
    }
    const std::optional<Vec2> mouse = Input::Pointer();
    const std::optional<Vec2> from = std::exchange(lastPlace, mouse);
    if (!mouse) return;
    const Ref<TouchArea> control = TouchArea::At(UiRoot::PixelsToUnits(*mouse));
    const Ref<Panel> met = ScreenOf(control);
    if (std::exchange(wasCaptured, false)) {
        screen = met;  // it came up when the mouse was freed
        return;
    }
    if (met && met != screen) Meet(met);
    if (!from || TouchArea::At(UiRoot::PixelsToUnits(*from)) != control) isSought = true;
}

bool ClickGuard::LetsPress() {
    const double now = Clock::RealTime();
    const double pause = now - lastPress;
    const bool isNoticed = now - cameAt >= SecondsToNotice && pause >= PauseAtRest;
    isSeen = isSeen || isNoticed || (isSought && pause >= PauseOnTheWay);
    NotePress();
    return isSeen;
}

void ClickGuard::Meet(Ref<Panel> other) {
    screen = other;
    isSeen = isAskedFor;
    isSought = false;
    cameAt = Clock::RealTime();
}

void ClickGuard::NotePress() {
    lastPress = Clock::RealTime();
    isAskedFor = false;
}

}  // namespace engine
