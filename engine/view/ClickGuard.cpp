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
constexpr double SecondsOfPause = 0.5;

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
        lastPlace.reset();
        return Meet(nullptr, false);
    }
    const std::optional<Vec2> mouse = Input::Pointer();
    const std::optional<Vec2> from = std::exchange(lastPlace, mouse);
    if (!mouse) return;
    const Ref<Panel> met = ScreenAt(*mouse);
    if (std::exchange(wasCaptured, false)) {
        screen = met;  // it came up when the mouse was freed, which may not have moved since
    } else if (met && met != screen) {
        Meet(met, !from || ScreenAt(*from) != met);
    }
}

bool ClickGuard::LetsPress() {
    const double now = Clock::RealTime();
    isSeen = isSeen || (now - cameAt >= SecondsToNotice && now - lastPress >= SecondsOfPause);
    NotePress();
    return isSeen;
}

void ClickGuard::Meet(Ref<Panel> other, bool isSought) {
    screen = other;
    isSeen = isSought || isAskedFor;
    cameAt = Clock::RealTime();
}

void ClickGuard::NotePress() {
    lastPress = Clock::RealTime();
    isAskedFor = false;
}

}  // namespace engine
