#include "engine/view/ClickGuard.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

constexpr double SecondsToReact = 0.2;
/// Until whoever fires single shots, too, has noticed that the fight is over.
constexpr double SecondsToStopFiring = 0.8;
/// Longer than between the clicks of somebody who does not look.
constexpr double SecondsOfPause = 0.35;
/// A screen that comes up later is not the key's doing.
constexpr double SecondsOfKey = 0.5;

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
    const double now = Clock::RealTime();
    if (Input::WentDown(Key::Back) || Input::IsHeld(Key::Alt)) {
        isSeen = true;
        askedAt = now;
    }

    const bool isCaptured = Input::IsMouseCaptured();
    const Vec2 last = std::exchange(mouse, Input::Pointer().value_or(mouse));
    // Where the mouse was, since it may also have moved from one screen to the other.
    if (isCaptured || ScreenAt(last) != screen) {
        isSeen = now - askedAt < SecondsOfKey;
        answersAt = std::max(answersAt, now + (isCaptured ? SecondsToStopFiring : SecondsToReact));
    }
    screen = isCaptured ? nullptr : ScreenAt(mouse);
}

bool ClickGuard::LetsPress() {
    const double now = Clock::RealTime();
    isSeen = isSeen || (now >= answersAt && now - lastPress >= SecondsOfPause);
    NotePress();
    return isSeen;
}

void ClickGuard::NotePress() {
    lastPress = Clock::RealTime();
    askedAt = -1;
}

}  // namespace engine
