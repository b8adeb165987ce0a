#pragma once

namespace game {

/// The clips of the hands, the gun, the grenade and the camera. Their players know them by these names.
enum class GunAnimIdx {
    HandIdle,
    HandShootStart,
    HandShootIdle,
    HandShootEnd,
    HandReload,
    HandThrowGrenadeStart,
    HandThrowGrenadeIdle,
    HandThrowGrenadeEnd,
    HandChangeGunUp,
    HandChangeGunDown,
    HandSniperLoad,
    HandSniperZoomIn,
    HandSniperZoomOut,
    GunIdle,
    GunShootStart,
    GunShootIdle,
    GunShootEnd,
    GunReload,
    GunChangeGunUp,
    GunChangeGunDown,
    GunSniperLoad,
    GunSniperZoomIn,
    GunSniperZoomOut,
    ThrowGrenadeStart,
    ThrowGrenadeIdle,
    ThrowGrenadeEnd,
    AnimCamShotStart = 27,
    AnimCamShot,
    AnimCamShotEnd,
};

}  // namespace game
