#pragma once

#include "game/events/LazyEventController.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {

/// A new player, with the rules of events and the screen shell.
inline Ref<ZSystem> HubWithEvents() {
    const Ref<ZSystem> hub = NewPlayersHub();
    hub->lazyEventController = hub->Object().Add<LazyEventController>();
    hub->ApplyMissingTypeFromData();
    PutUpShell();
    RunFrames();
    return hub;
}

}  // namespace game
