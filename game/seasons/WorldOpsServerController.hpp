#pragma once

#include "engine/core/Static.hpp"
#include "game/Game.hpp"

namespace game {

/// Speaks to the season server about World Ops.
class WorldOpsServerController {
public:
    static inline Static<float> oneAPPrice{[] { return -1.0f; }};  ///< gold for a point of energy; -1 until the login

    /// The caller has taken the gold. Answers whether the request was sent; one that then fails gives all of it back.
    static bool WORequest_IncreaseAP(bool /*isFullRefill*/, int /*buyAPGoldValue*/) {
        PENDING("asks the server for energy");
        return false;
    }

    /// Answers whether the request was sent: one that follows the last too soon is dropped.
    static bool WORequest_Login() {
        PENDING("logs in to the season, and opens its screen");
        return false;
    }
    /// Whether the server has refused this player for a while, and the box that says why.
    static bool isWOTempBlock() {
        PENDING("asks whether the last refusal still holds");
        return false;
    }
    static void HandleErrorResp() { PENDING("explains the server's refusal"); }

    static void WORequest_PushScore(int /*score*/) { PENDING("sends a battle's score"); }
};

}  // namespace game
