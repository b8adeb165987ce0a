#pragma once

#include <string>

#include "game/Game.hpp"

namespace game {

/// Starts the attribution service, once in a run. Its keys are the settings "attributionKey" and "pushSenderId".
class AppsFlyerManager {
public:
    static inline Static<bool> isInited;

    /// The id, unless empty, is the player's at the analytics service, so that both services speak of one player.
    static void Init(std::string customerId = {});
};

}  // namespace game
