#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

struct ModDroneRecord;

/// The player's flying companion.
class Drone : public Component {
public:
    void setConfig(Row<ModDroneRecord> /*record*/) { PENDING("gives the drone its numbers"); }

    /// Whether nothing stands between it and the player.
    bool SeePlayer() const {
        PENDING("looks for a wall between drone and player");
        return true;
    }
};

}  // namespace game
