#pragma once

#include "engine/scene/Scenes.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

/// A hub with a blank profile, for rules that only read it.
inline Ref<ZSystem> BareHub() { return Scenes::Make("ZSystem")->Add<ZSystem>(); }

/// The same with a new player's profile, which may be saved.
inline Ref<ZSystem> NewPlayersHub() {
    const Ref<ZSystem> hub = BareHub();
    hub->InitDataPlayerDefault();
    hub->isDataLoadOK = true;
    return hub;
}

}  // namespace game
