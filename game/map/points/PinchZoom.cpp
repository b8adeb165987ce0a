#include "game/map/points/PinchZoom.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/Input.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/map/hub/ControlMap2D.hpp"

namespace game {
namespace {

constexpr float RestingShareOfWidest = 0.9f;
constexpr float SecondsToSpringBack = 0.25f;
constexpr float LeastPixelsApart = 1;

}  // namespace

void PinchZoom::Describe(ClassList<PinchZoom>& it) { FIELDS(bigmap); }

void PinchZoom::OnCreate() {
    FitLimitsToScreen();
    UpdateZoomTween(maxSuperZoom);
}

void PinchZoom::FollowScreen() {
    const bool isAtRest = zoomFactor == maxZoom;
    FitLimitsToScreen();
    if (isAtRest && zoomFactor != maxZoom) UpdateZoomTween(maxZoom);
}

void PinchZoom::FitLimitsToScreen() {
    const Vec2 screen = Device::ScreenSize();
    const Vec2 widest = ControlMap2D::MapSize / screen * (screen.y / UiRoot::Height);
    maxSuperZoom = std::min(widest.x, widest.y);
    maxZoom = maxSuperZoom * RestingShareOfWidest;
}

void PinchZoom::OnFrame() {
    if (ControlMap2D::IsHeldByTutorial()) return;
    FollowScreen();
    const std::span<const Finger> fingers = Input::Fingers();
    if (fingers.size() >= 2) return Zoom(fingers[0], fingers[1]);
    if (!fingers.empty()) return;

    if (zoomFactor > maxZoom && !tweenerMax) tweenerMax = SpringTo(maxZoom);
    if (zoomFactor < std::min(minZoom, maxZoom) && !tweenerMin) tweenerMin = SpringTo(std::min(minZoom, maxZoom));
}

void PinchZoom::Zoom(const Finger& first, const Finger& second) {
    const auto isHeld = [](const Finger& finger) { return finger.phase != Finger::Phase::Began && !finger.IsLifted(); };
    if (!isHeld(first) || !isHeld(second)) return;

    const float currDist = glm::distance(first.place, second.place);
    const float lastDist = glm::distance(first.place - first.movement, second.place - second.movement);
    if (lastDist < LeastPixelsApart) return;

    const float wanted = zoomFactor - (currDist / lastDist - 1);
    if (wanted <= minSuperZoom || wanted >= maxSuperZoom) return;
    Tween::Kill(tweenerMin);
    Tween::Kill(tweenerMax);
    UpdateZoomTween(wanted);
}

Ref<Tween> PinchZoom::SpringTo(float zoom) {
    return Tween::Value(this, zoomFactor, zoom, SecondsToSpringBack, On(this, &PinchZoom::UpdateZoomTween),
                        {.easing = Easing::Linear});
}

void PinchZoom::UpdateZoomTween(float zoom) {
    zoomFactor = zoom;
    bigmap->ZoomMe(zoom);
}

}  // namespace game
