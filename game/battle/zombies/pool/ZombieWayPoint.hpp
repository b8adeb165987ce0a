#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

enum class WayPointAction { JumNow, StepUpFence, StepUp, None };

/// A point of a battle scene that tells a walker what to do when it gets there.
class ZombieWayPoint : public Component {
public:
    WayPointAction ActionType = WayPointAction::JumNow;

    static void Describe(ClassList<ZombieWayPoint>& it);
};

}  // namespace game
