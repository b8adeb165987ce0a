#pragma once

#include "game/Game.hpp"

namespace game {

/// Speaks to the season server about PvP.
class PvPServerController {
public:
    /// Answers whether the request was sent: one that follows the last too soon is dropped.
    static bool PVPRequest_Login() {
        PENDING("logs in to the season, and opens its screen");
        return false;
    }
    /// Whether the server has refused this player for a while, and the box that says why.
    static bool isPVPTempBlock() {
        PENDING("asks whether the last refusal still holds");
        return false;
    }
    static void HandleErrorResp() { PENDING("explains the server's refusal"); }
};

}  // namespace game
