#pragma once

#include <string_view>

#include "game/services/social/CaptureTrigger.hpp"

namespace game {

/// The moments of a battle that are worth a picture to share. No picture is taken.
class SocialCaptureManager {
public:
    static void TakeScreenCapture(int /*id*/, std::string_view /*name*/, float /*timeWait*/, bool /*takeNow*/) {}
    static void ReInit() {}
    static void TakeScreenshotAndShowReview() {}
    static void CaptureTriggerZombieDead(int /*kills*/, int /*headShots*/, bool /*isLastShot*/) {}
    static void CaptureTriggerBoost(CaptureTrigger::BoostType /*type*/, int /*numZombieEff*/) {}
    static void CreateOrLoginSocialWithFacebook(std::string_view /*accessToken*/) {}
};

}  // namespace game
