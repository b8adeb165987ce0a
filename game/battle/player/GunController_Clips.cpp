#include "engine/animation/ClipPlayer.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunLoader.hpp"

namespace game {
namespace {

constexpr float UsualFade = 0.1f;
constexpr float LongFade = 0.2f;  ///< also the length up to which a clip counts as short
constexpr float FadeAfterRaising = 0.03f;
constexpr float GrenadeFade = 0.05f;

/// In seconds; 0 when there is no such clip.
float LengthIn(Ref<ClipPlayer> player, GunAnimIdx clip) { return player ? player->State(ClipName(clip)).Length() : 0; }

bool IsShortIn(Ref<ClipPlayer> player, GunAnimIdx clip) { return LengthIn(player, clip) <= LongFade; }

bool IsReloadClip(GunAnimIdx clip) { return clip == GunAnimIdx::HandReload || clip == GunAnimIdx::GunReload; }

bool IsRaising(Ref<ClipPlayer> player) {
    return player && (player->IsPlaying(ClipName(GunAnimIdx::HandChangeGunUp)) ||
                      player->IsPlaying(ClipName(GunAnimIdx::GunChangeGunUp)));
}

}  // namespace

float GunController::SpeedOf(GunAnimIdx clip) const {
    using enum GunAnimIdx;
    switch (clip) {
    case HandShootStart:
    case HandShootIdle:
    case GunShootStart:
    case GunShootIdle:
    case AnimCamShotStart:
    case AnimCamShot: return fireAnimSpeed;
    default: return IsReloadClip(clip) ? reloadAnimSpeed : 1;
    }
}

void GunController::Start(Ref<ClipPlayer> player, GunAnimIdx clip, const ClipStart& how) const {
    if (!player || !player->Has(ClipName(clip))) return;
    player->wrap = how.loops ? WrapMode::Loop : WrapMode::Default;
    player->Queue(ClipName(clip), how.fade, how.waits ? ClipPlayer::After : ClipPlayer::Now, SpeedOf(clip));
}

// ---- Once. A gun is raised from out of sight, so that clip needs no fade.

void GunController::PlayHandAnimation(GunAnimIdx clip) {
    Start(handAnimation, clip, {.fade = clip == GunAnimIdx::HandChangeGunUp ? 0 : UsualFade});
}

void GunController::PlayGunAnimation(GunAnimIdx clip) {
    Start(gunAnimation, clip, {.fade = clip == GunAnimIdx::GunChangeGunUp ? 0 : UsualFade});
}

void GunController::PlayCamAnimation(GunAnimIdx clip) {
    Start(CameraAnimationShake, clip, {.fade = IsShortIn(CameraAnimationShake, clip) ? 0.05f : LongFade});
}

void GunController::PlayGrenadeAnimation(GunAnimIdx clip) {
    if (grenadeAnimation) grenadeAnimation->Fade(ClipName(clip), GrenadeFade);
}

// ---- Looping. A gun that is being raised finishes that first.

void GunController::PlayHandAnimationLoop(GunAnimIdx clip) {
    const bool isRaising = IsRaising(handAnimation);
    Start(handAnimation, clip, {.fade = isRaising ? FadeAfterRaising : UsualFade, .loops = true, .waits = isRaising});
}

void GunController::PlayGunAnimationLoop(GunAnimIdx clip) {
    const bool isRaising = IsRaising(gunAnimation);
    const bool isShort = IsShortIn(gunAnimation, clip) && !IsReloadClip(clip);
    const float fade = isShort ? LengthIn(gunAnimation, clip) / 2 : UsualFade;
    Start(gunAnimation, clip, {.fade = isRaising ? FadeAfterRaising : fade, .loops = true, .waits = isRaising});
}

void GunController::PlayCamAnimationLoop(GunAnimIdx clip) {
    const float fade = IsShortIn(CameraAnimationShake, clip) ? LengthIn(CameraAnimationShake, clip) / 2 : LongFade;
    Start(CameraAnimationShake, clip, {.fade = fade, .loops = true});
}

// ---- After the clips that are playing

void GunController::PlayHandSetLastHit(GunAnimIdx clip) { StartAfterOthers(handAnimation, clip); }

void GunController::PlayGunSetLastHit(GunAnimIdx clip) { StartAfterOthers(gunAnimation, clip); }

void GunController::PlayCamSetLastHit(GunAnimIdx clip) { StartAfterOthers(CameraAnimationShake, clip); }

void GunController::StartAfterOthers(Ref<ClipPlayer> player, GunAnimIdx clip) const {
    const float fade = IsReloadClip(clip) || IsShortIn(player, clip) ? UsualFade : LongFade;
    Start(player, clip, {.fade = fade, .loops = true, .waits = true});
}

}  // namespace game
