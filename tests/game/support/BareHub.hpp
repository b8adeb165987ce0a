#pragma once

#include "engine/scene/Scenes.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/ads/HeyzapManager.hpp"

namespace game {

/// A hub with a blank profile, for rules that only read it. It has no network, so no adverts.
inline Ref<ZSystem> BareHub() {
    const Ref<ZSystem> hub = Scenes::Make("ZSystem")->Add<ZSystem>();
    hub->adsManager = hub->Object().Add<AdsManager>();
    hub->adsManager->hzManager = hub->Object().Add<HeyzapManager>();
    return hub;
}

/// The same with a new player's profile, which may be saved.
inline Ref<ZSystem> NewPlayersHub() {
    const Ref<ZSystem> hub = BareHub();
    hub->InitDataPlayerDefault();
    hub->isDataLoadOK = true;
    return hub;
}

}  // namespace game
