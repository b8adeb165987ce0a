#include "engine/ui/DesktopControls.hpp"

#include <algorithm>
#include <utility>

#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {
namespace {

constexpr float UsualFieldOfView = 60;
constexpr float SliderSharePerNotch = 0.1f;

/// A zoomed view turns more slowly, so that the picture moves as fast as ever.
float DegreesPerCountInView() {
    const Ref<Camera> camera = Camera::Primary();
    return DesktopControls::DegreesPerCount * (camera ? camera->fieldOfView / UsualFieldOfView : 1);
}

/// The look finger stays between 0 and this, in pixels.
float LookAreaWidth() { return std::floor(Device::ScreenSize().x / 2); }

bool CanFingerPress(Ref<SceneObject> button) {
    const Ref<TouchArea> area = button ? button->Get<TouchArea>() : nullptr;
    return area && area->CanBePressed();
}

/// Whether one rests on the screen. The click that has just closed a dialog over the view is lifted already.
bool IsFingerDown() {
    return std::ranges::any_of(Input::Fingers(), [](const Finger& finger) { return !finger.IsLifted(); });
}

void TellButton(Ref<SceneObject> button, std::string_view method, const Value& argument = {}) {
    const Input::Concerning concerning(button);
    if (button) Tell(button, method, argument);
}

void ReleaseBinding(KeyBinding& binding) {
    if (!std::exchange(binding.isHeld, false)) return;
    TellButton(binding.button, "OnPress", false);
    TellButton(binding.button, "OnRelease");
}

}  // namespace

void KeyBinding::Describe(ClassList<KeyBinding>& it) { FIELDS(key, button); }

void DesktopControls::Describe(ClassList<DesktopControls>& it) {
    FIELDS(captureWhile, keys, wheel, faint, turnAcrossScreen);
}

Vec2 DesktopControls::CountsForTurn(const Vec2& degrees) { return degrees / DegreesPerCountInView(); }

void DesktopControls::OnFrame() {
    const bool capturesMouse = !Input::IsHeld(Key::Alt) && CanFingerPress(captureWhile);
    if (capturesMouse) Input::KeepMouseCaptured();
    if (capturesMouse && IsFingerDown()) isPlayedByKeys = false;
    if (capturesMouse && Input::Fingers().empty()) {
        MoveLookFinger();
    } else {
        lookPlace.reset();
        owedMovement = {};
    }

    for (KeyBinding& binding : keys) FollowKey(binding);
    FadeButtons(capturesMouse);
    if (Input::Wheel() != 0 && wheel && wheel->IsActive())
        wheel->SetValue(wheel->GetValue() + Input::Wheel() * SliderSharePerNotch);
}

void DesktopControls::OnDisable() {
    for (KeyBinding& binding : keys) ReleaseBinding(binding);
    lookPlace.reset();
}

/// The click comes with the press, not with the release as a finger's does: a key cannot slide off its button.
void DesktopControls::FollowKey(KeyBinding& binding) {
    if (binding.isHeld && !(Input::IsHeld(binding.key) && CanFingerPress(binding.button))) ReleaseBinding(binding);
    if (!Input::WentDown(binding.key) || !CanFingerPress(binding.button) || !Input::Take(binding.key)) return;
    ReleaseBinding(binding);
    binding.isHeld = isPlayedByKeys = true;
    TellButton(binding.button, "OnPress", true);
    TellButton(binding.button, "OnClick");
}

/// Whoever holds the mouse wants to see what stands behind a button that is made for a thumb.
void DesktopControls::FadeButtons(bool capturesMouse) {
    constexpr float FaintAlpha = 0.25f;
    for (const Ref<Widget> button : faint) button->SetAlpha(capturesMouse && isPlayedByKeys ? FaintAlpha : 1);
}

void DesktopControls::MoveLookFinger() {
    owedMovement += Input::MouseMotion() * DegreesPerCountInView() / turnAcrossScreen * Device::ScreenSize();
    if (!lookPlace && owedMovement == Vec2()) return;
    if (!lookPlace) return SetLookFingerDown();

    const Vec2 wanted = *lookPlace + owedMovement;
    const Vec2 place{std::clamp(wanted.x, 0.f, LookAreaWidth()), wanted.y};
    const bool isStuckAtEdge = place.x == lookPlace->x && wanted.x != place.x;
    // Setting it down anew while the mouse rests makes the next drag begin at the view as the game has left it.
    if (owedMovement == Vec2() || isStuckAtEdge) return SetLookFingerDown();

    Input::SetLookFinger(Finger::Phase::Moved, place, place - *lookPlace);
    owedMovement = wanted - place;
    lookPlace = place;
}

/// A finger that comes down turns nothing in that frame, so it is put where it has the longest way before it.
void DesktopControls::SetLookFingerDown() {
    const float shareOfWidth = owedMovement.x > 0 ? 0 : owedMovement.x < 0 ? 1 : 0.5f;
    lookPlace = Vec2(LookAreaWidth() * shareOfWidth, Device::ScreenSize().y / 2);
    Input::SetLookFinger(Finger::Phase::Began, *lookPlace, {});
}

}  // namespace engine
