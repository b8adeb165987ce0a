#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

struct ConfigCrossbowMissionRecord;

/// A target of a crossbow trial. When it has gone it calls `Gameplay::CheckSpawnNextObject`.
class TargetObject : public Component {
public:
    enum class ObjectState { InActive, Appear, Active, Hit, Hide, Done };

    ObjectState status = ObjectState::InActive;
    float startfrom = 0;  ///< seconds until it shows; the battle counts them down

    void SetUp(Row<ConfigCrossbowMissionRecord> /*row*/) { PENDING("places the target, hidden"); }
    void Active() { PENDING("shows the target"); }
    void ForceHide() { PENDING("hides the target at once"); }

    static void Describe(ClassList<TargetObject>&) {}
};

}  // namespace game
