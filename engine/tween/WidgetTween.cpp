/*
 * Plays tweens that are components. Enabling one puts it into `playing`, which `StepAll` walks,
 * and completing switches it off again. `Step` first uses up the delay, then moves `progress`
 * between 0 and 1 in the direction of `runsBack`; `ShowProgress` passes it through the curve, or
 * the easing if the curve is empty, to `Show`.
 */
#include "engine/tween/WidgetTween.hpp"

#include <algorithm>
#include <limits>

#include "engine/core/Clock.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/StepList.hpp"

namespace engine {
namespace {

// Stored in `waited` as a mark that no delay is left; only `Rewind` sets it back.
constexpr double DelayIsOver = std::numeric_limits<double>::infinity();

Static<StepList<WidgetTween>> playing;

}  // namespace

void WidgetTween::Describe(ClassList<WidgetTween>& it) {
    FIELDS(duration, delay, easing, curve, style, group, onGameTime, finished);
    METHODS(Play, PlayBack, Rewind, Restart, Complete, Kill);
}

void WidgetTween::OnEnable() { playing->Add(*this); }
void WidgetTween::OnDisable() { playing->Remove(*this); }

void WidgetTween::RestartBelow(Ref<SceneObject> object, int group) {
    for (const Ref<WidgetTween> tween : object->AllBelow<WidgetTween>(Which::Any)) {
        if (tween && tween->group == group) tween->Restart();
    }
}

void WidgetTween::Play() {
    runsBack = false;
    SetOn(true);
}

void WidgetTween::PlayBack() {
    runsBack = true;
    SetOn(true);
}

void WidgetTween::Rewind() {
    progress = 0;
    waited = 0;
    runsBack = false;
    // Shows the start at once, so the old value doesn't stay visible during the delay.
    ShowProgress();
}

void WidgetTween::Restart() {
    Rewind();
    Play();
}

void WidgetTween::Complete() {
    if (!IsOn()) return;
    progress = runsBack ? 0 : 1;
    // Playing it again without `Rewind` then starts with no delay.
    waited = DelayIsOver;
    // Off first, so that a handler can play it again.
    SetOn(false);
    ShowProgress();
    finished.Raise();
}

void WidgetTween::StepAll() {
    playing->Walk("tween", [](WidgetTween& tween) { tween.Step(); });
}

void WidgetTween::Step() {
    double passed = onGameTime ? Clock::FrameTime() : Clock::RealFrameTime();
    if (passed <= 0) return;
    if (waited != DelayIsOver) {
        waited += passed;
        if (waited + Clock::Tolerance < delay) return;
        // Only the part of the frame after the delay moves the tween: with a delay of 0.5, 0.4
        // waited and a frame of 0.2, that is 0.1.
        passed = std::clamp(waited - delay, 0.0, passed);
        waited = DelayIsOver;
    }

    const double secondsLeft = (runsBack ? progress : 1 - progress) * duration;
    if (!(duration > 0) || (style == Style::Once && passed + Clock::Tolerance >= secondsLeft)) return Complete();

    progress += (runsBack ? -passed : passed) / duration;
    if (progress < 0 || progress > 1) {
        // Keeps the overrun: 1.2 becomes 0.2, and -0.2 becomes 0.8. A ping-pong mirrors these to
        // 0.8 and 0.2, and turns round.
        progress -= std::floor(progress);
        if (style == Style::PingPong) {
            progress = 1 - progress;
            runsBack = !runsBack;
        }
    }
    ShowProgress();
}

void WidgetTween::ShowProgress() { Show(curve.IsEmpty() ? Eased(easing, Progress()) : curve.At(Progress())); }

}  // namespace engine
