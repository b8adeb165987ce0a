#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/ZoomSlider.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {
namespace {

constexpr float WidestScopeView = 45;
constexpr float ZoomOfButton = 0.8f;
constexpr float NearPlaneAtGun = 0.01f;  ///< the scope comes right up to the eye
constexpr float NearPlaneInScope = 0.3f;

Camera& PlayersCamera() { return *Player().mainCamera; }

}  // namespace

// ---- The button and the slider

void GunController::SniperZoom() {
    const bool wasZoomed = isZoomIn;
    wasZoomed ? SniperZoomOut() : SniperZoomIn();
    SetZoom(wasZoomed ? 0 : ZoomOfButton);
    UpdateZoomSideValue();
}

void GunController::SetZoom(float share) {
    zoom = share;
    Hud()->SetZoomValue(share);
}

void GunController::UpdateZoomSlider() { zoom > 0 ? SniperZoomIn() : SniperZoomOut(); }

void GunController::SniperZoomIn() {
    if (handStatus != TwoHandStatus::Idle || isZoomIn || isZoomInSlider) return;
    SetStatusAndPlayAni(TwoHandStatus::SniperZoomIn);
    isZoomInSlider = true;
}

void GunController::SniperZoomOut() {
    if (handStatus != TwoHandStatus::SniperZoomIn || !isZoomIn || isZoomOutSlider) return;
    isZoomIn = false;
    SetStatusAndPlayAni(TwoHandStatus::SniperZoomOut);
    isZoomOutSlider = true;
}

void GunController::UpdateZoom() {
    if (!isZoomCam || zoom <= 0) return;
    const float target = Lerp(WidestScopeView, minFieldOfView, zoom);
    if (target == curFieldOfView) return;
    UpdateZoomSideValue();

    float& view = PlayersCamera().fieldOfView;
    const float step = target > view ? 3 + 10 * Clock::FrameTime() : FIELDOFVIEW_D + 100 * Clock::FrameTime();
    view = Towards(view, target, step);
    if (view == target) curFieldOfView = target;
}

void GunController::UpdateZoomSideValue() {
    const Ref<ZoomSlider> scale = Hud()->zoomSlider;
    if (!scale) return;
    const int tenths = Nearest(Lerp(1, 9, zoom) * 10);
    scale->SetZoomSide(ToText(tenths / 10) + (tenths % 10 == 0 ? "" : "." + ToText(tenths % 10)) + "X");
}

void GunController::ZoomCamera() {
    if (!isZoomCam) return;
    float& view = PlayersCamera().fieldOfView;
    isZoomCam = view >= minFieldOfView;
    view = isZoomCam ? view - FIELDOFVIEW_D : minFieldOfView;
}

void GunController::UpdateSensitivity() {
    const Ref<ZSystem> hub = ZSystem::instance();
    float divisor = Lerp(1, 14, zoom);
    if (hub->IsChinaTownMap() && divisor > 4 && divisor <= 12) divisor -= divisor > 6 ? 7.f : 3.f;
    sensitivity = hub->GetSensitivity() / (divisor <= 4 ? 1 : divisor);
}

// ---- One shot runs: shot, out of the scope, load, and into the scope again

void GunController::UpdateSniper(STATESNIPER state) {
    using enum STATESNIPER;
    switch (state) {
    case endShoot:
        if (!isZoomIn) return SetStatusAndPlayAni(TwoHandStatus::SniperLoad);
        isZoomShot = true;
        Run(WaitShootSniper(ZOOMSHOOT_WAIT_TIME));
        break;
    case load:
        PlayHandAnimation(GunAnimIdx::HandSniperLoad);
        PlayGunAnimation(GunAnimIdx::GunSniperLoad);
        PlayLoadSound();
        break;
    case endLoad:
        SetStatusAndPlayAni(isZoomIn && !isLastHit ? TwoHandStatus::SniperZoomIn : TwoHandStatus::Idle);
        break;
    case reLoad: SetZoom(0); break;
    case endReLoad:
        EndReloadClip();
        isZoomIn = false;
        break;
    case zoomIn:
        PlayHandAnimation(GunAnimIdx::HandSniperZoomIn);
        PlayGunAnimation(GunAnimIdx::GunSniperZoomIn);
        PlayersCamera().nearPlane = NearPlaneAtGun;
        break;
    case endZoomIn: LookThroughScope(); break;
    case zoomOut: LeaveScope(); break;
    case endZoomOut: EndZoomOut(); break;
    default: break;
    }
}

Routine GunController::WaitShootSniper(float wait) {
    co_await Seconds(wait);
    if (std::exchange(isZoomShot, false)) SetStatusAndPlayAni(TwoHandStatus::SniperZoomOut);
}

void GunController::LookThroughScope() {
    isZoomIn = isZoomCam = true;
    isZoomOutSlider = false;
    if (Gameplay::instance()->playingLastShotSniperStep == ReplayStep::None) Hud()->ShowZoomSniperUI(true);
    ShowHandandGun(false);
    PlayersCamera().nearPlane = NearPlaneInScope;
    PlayersCamera().fieldOfView = curFieldOfView;

    if (!ZTutorialManager::IsRunning()) return;
    ZTutorialManager::CompleteTutorialSniper();
    ZSystem::instance()->SaveGame();
}

void GunController::LeaveScope() {
    ShowHandandGun(true);
    PlayHandAnimation(GunAnimIdx::HandSniperZoomOut);
    PlayGunAnimation(GunAnimIdx::GunSniperZoomOut);
    isZoomCam = false;
    Hud()->ShowZoomSniperUI(false);
    PlayersCamera().fieldOfView = fieldOfView;
    PlayersCamera().nearPlane = NearPlaneAtGun;
    sensitivity = ZSystem::instance()->GetSensitivity();
}

void GunController::EndZoomOut() {
    isZoomInSlider = false;
    if (std::exchange(isZoomReload, false)) return SetStatusAndPlayAni(TwoHandStatus::Reloading);
    SetStatusAndPlayAni(isZoomIn ? TwoHandStatus::SniperLoad : TwoHandStatus::Idle);
}

}  // namespace game
