#pragma once

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The panel on which a fallen PvP player waits to come back.
class PVPRespawnUI : public Component {
public:
    static inline Static<bool> isShow;
    Ref<SceneObject> contentObj;  ///< off while the pause menu stands in its place

    void Show() { PENDING("shows the panel on which a fallen fighter waits"); }
    void Hide() { PENDING("closes the respawn panel and gives the HUD back"); }
};

}  // namespace game
