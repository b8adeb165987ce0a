#include "engine/audio/SoundSource.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/shop/guns/GunConfigRecord.hpp"

// The cycles of the hands. An arrow without words is the end of a hand clip.
//
//     single shot   Idle -fire-> ShootStart --> Idle
//     burst         Idle -fire-> ShootStart -held-> ShootIdle -let go-> ShootEnd --> Idle
//     reload        Reloading --> Idle, and the full clip, a moment later
//     grenade       TakeGunDownThrowGrenades --> ThrowGrenadesStart --> ...Idle --> ...End --> BringGunUp --> Idle
//     other gun     TakeGunDownChangeGun --> `UnLoadGun`, `Init`: BringGunUp --> Idle

namespace game {
namespace {

constexpr float RefillDelay = 0.2f;
constexpr float CrosshairDelayAfterThrow = 1;

}  // namespace

// ---- Entering a status

void GunController::SetStatusAndPlayAni(const SetStatusEvent& request) {
    for (const Ref<SoundSource> sound : {soundReload, soundLoad})
        if (sound) sound->Stop();
    EnterStatus(request.stt);
    if (request.delayTime > 0) {
        Stop(delayedStatus);
        delayedStatus = Run(SetStatus(request));
    } else {
        handStatus = request.stt;
    }
}

Routine GunController::SetStatus(SetStatusEvent request) {
    co_await Seconds(request.delayTime);
    handStatus = request.stt;
    request.callback();
}

bool GunController::IsChangeHandStatus() { return std::exchange(curHandStatus, handStatus) != handStatus; }

void GunController::EnterStatus(TwoHandStatus status) {
    using enum TwoHandStatus;
    using Anim = GunAnimIdx;
    const auto play = [this](Anim hands, Anim gun) {
        PlayHandAnimation(hands);
        PlayGunAnimation(gun);
    };
    const auto loop = [this](Anim hands, Anim gun) {
        PlayHandAnimationLoop(hands);
        PlayGunAnimationLoop(gun);
    };

    switch (status) {
    case None: break;
    case BringGunUp:
        PlaceHands(false);
        play(Anim::HandChangeGunUp, Anim::GunChangeGunUp);
        break;
    case Idle: loop(Anim::HandIdle, Anim::GunIdle); break;
    case ShootStart:
        if (isShoot3Steps) isShootStartDone = isStartShooting = true;
        play(Anim::HandShootStart, Anim::GunShootStart);
        if (!IsCameraBusy()) PlayCamAnimation(Anim::AnimCamShotStart);
        break;
    case ShootIdle:
        if (!isShoot3Steps || !std::exchange(isShootStartDone, false)) break;
        loop(Anim::HandShootIdle, Anim::GunShootIdle);
        if (!IsCameraBusy()) PlayCamAnimationLoop(Anim::AnimCamShot);
        break;
    case ShootEnd:
        isStartShooting = false;
        play(Anim::HandShootEnd, Anim::GunShootEnd);
        if (!IsCameraBusy()) PlayCamAnimation(Anim::AnimCamShotEnd);
        break;
    case Reloading:
        isStartShooting = false;
        play(Anim::HandReload, Anim::GunReload);
        if (!IsCameraBusy()) PlayCamAnimation(Anim::AnimCamShotEnd);
        Hud()->HideTargetPanel(0);
        if (IsSniperGun()) UpdateSniper(STATESNIPER::reLoad);
        break;
    case TakeGunDownThrowGrenades:
    case TakeGunDownChangeGun:
        play(Anim::HandChangeGunDown, Anim::GunChangeGunDown);
        Hud()->HideTargetPanel(0);
        break;
    case ThrowGrenadesStart:
        PlaceHands(true);
        PlayHandAnimation(Anim::HandThrowGrenadeStart);
        PlayGrenadeAnimation(Anim::ThrowGrenadeStart);
        break;
    case ThrowGrenadesIdle:
        PlayHandAnimation(Anim::HandThrowGrenadeIdle);
        PlayGrenadeAnimation(Anim::ThrowGrenadeIdle);
        break;
    case ThrowGrenadesEnd:
        PlayHandAnimation(Anim::HandThrowGrenadeEnd);
        grenadeModel->SetTreeOn(false);
        Player().OnThrowingGrenades();
        break;
    case SniperLoad: UpdateSniper(STATESNIPER::load); break;
    case SniperZoomIn: UpdateSniper(STATESNIPER::zoomIn); break;
    case SniperZoomOut: UpdateSniper(STATESNIPER::zoomOut); break;
    }
}

void GunController::PlaceHands(bool forGrenade) {
    const Row<GunConfigRecord> row = configAnim();
    if (!row) return;
    handModel->SetLocalPosition(forGrenade ? row->glocalPosition : row->hlocalPosition);
    handModel->SetLocalRotation(forGrenade ? row->glocalRotation : row->hlocalRotation);
    handModel->SetLocalScale(forGrenade ? row->glocalScale : row->hlocalScale);
}

bool GunController::IsCameraBusy() const { return camIsPlaying && camIsPlaying->isPlayingAnim(); }

// ---- The end of a hand clip

Routine GunController::WaitForEndAnimation(GunAnimIdx clip, float seconds) {
    co_await Seconds(seconds);
    EndHandAnimationEvt(clip);
}

void GunController::EndHandAnimationEvt(GunAnimIdx clip) {
    using enum GunAnimIdx;
    switch (clip) {
    case HandShootStart:
        if (isShoot3Steps) {
            isShootStartDone = true;
        } else if (IsSniperGun()) {
            UpdateSniper(STATESNIPER::endShoot);
        } else {
            SetStatusAndPlayAni(TwoHandStatus::Idle);
        }
        break;
    case HandShootEnd:
        if (!isStartShooting) SetStatusAndPlayAni(TwoHandStatus::Idle);
        break;
    case HandReload: IsSniperGun() ? UpdateSniper(STATESNIPER::endReLoad) : EndReloadClip(); break;
    case HandThrowGrenadeStart: SetStatusAndPlayAni(TwoHandStatus::ThrowGrenadesIdle); break;
    case HandThrowGrenadeIdle: SetStatusAndPlayAni(TwoHandStatus::ThrowGrenadesEnd); break;
    case HandThrowGrenadeEnd: EndThrow(); break;
    case HandChangeGunUp:
        SetStatusAndPlayAni(TwoHandStatus::Idle);
        if (const Ref<TargetPanel> crosshair = Hud()->targetPanel) crosshair->Object().SetOn(true);
        break;
    case HandChangeGunDown: EndTakeDown(); break;
    case HandSniperLoad: UpdateSniper(STATESNIPER::endLoad); break;
    case HandSniperZoomIn: UpdateSniper(STATESNIPER::endZoomIn); break;
    case HandSniperZoomOut: UpdateSniper(STATESNIPER::endZoomOut); break;
    default: break;
    }
}

void GunController::EndReloadClip() { SetStatusAndPlayAni({TwoHandStatus::Idle, RefillDelay, reloadEnd}); }

/// The status may be `Idle` here: the delayed end of a reload can overwrite that of the take-down.
void GunController::EndTakeDown() {
    if (handStatus == TwoHandStatus::TakeGunDownThrowGrenades || isThrowingGrenades) {
        ShowGunHolders(false);
        grenadeModel->SetTreeOn(true);
        SetStatusAndPlayAni(TwoHandStatus::ThrowGrenadesStart);
    } else if (handStatus == TwoHandStatus::TakeGunDownChangeGun || handStatus == TwoHandStatus::Idle) {
        UnLoadGun();
    }
}

void GunController::EndThrow() {
    ShowGunHolders(true);
    SetStatusAndPlayAni(TwoHandStatus::BringGunUp);
    Hud()->ShowTargetPanel(CrosshairDelayAfterThrow);
    isThrowingGrenades = false;
}

}  // namespace game
