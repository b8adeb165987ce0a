#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "engine/core/Math.hpp"
#include "game/Game.hpp"

namespace game {

/// How a gun is held, moved and heard. Clips are named by path; "None" leaves an optional one out.
struct GunConfigRecord {
    std::string animName;  ///< the key, which `ItemConfig` names

    // The hands.
    std::string handIdle;
    std::string handShootStart;
    std::string handShootIdle;
    std::string handShootEnd;
    std::string handReload;
    std::string handChangeGunUp;
    std::string handChangeGunDown;
    std::string handSniperLoad;
    std::string handSniperZoomIn;
    std::string handSniperZoomOut;
    float hpX = 0, hpY = 0, hpZ = 0;  ///< local position
    float hrX = 0, hrY = 0, hrZ = 0;  ///< local rotation, in degrees
    float hsX = 0, hsY = 0, hsZ = 0;  ///< local scale

    // The gun.
    std::string gunIdle;
    std::string gunShootStart;
    std::string gunShootIdle;
    std::string gunShootEnd;
    std::string gunReload;
    std::string gunChangeGunUp;
    std::string gunChangeGunDown;
    std::string gunSniperLoad;
    std::string gunSniperZoomIn;
    std::string gunSniperZoomOut;
    float gpX = 0, gpY = 0, gpZ = 0;  ///< local position
    float grX = 0, grY = 0, grZ = 0;  ///< local rotation, in degrees
    float gsX = 0, gsY = 0, gsZ = 0;  ///< local scale

    // Values of `EffectID`; the start and the end of a shot may be -1 for no sound.
    int soundShootStart = 0, soundShoot = 0, soundShootEnd = 0, soundReload = 0, soundLoad = 0;

    std::string FlashEffect;                                    ///< the muzzle flash
    float bulletSpeed = 0;                                      ///< of the trail
    std::uint8_t FlashEffectColor = 0;                          ///< colour number of the flash and its splash
    std::string AnimCamShotStart, AnimCamShot, AnimCamShotEnd;  ///< camera clips

    // No columns: the poses above, ready for a transform.
    Vec3 hlocalPosition, hlocalScale;
    Quat hlocalRotation;
    Vec3 glocalPosition, glocalScale;
    Quat glocalRotation;

    /// Fills the fields that are no columns.
    void ParseData();

    static void Describe(ClassList<GunConfigRecord>& it);
};

}  // namespace game
