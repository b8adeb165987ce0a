#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The game's side of the analytics service.
class DeltaDNATrackingMng : public Component {
public:
    bool requestSendLog = false;  ///< events are recorded only while it is true
};

}  // namespace game
