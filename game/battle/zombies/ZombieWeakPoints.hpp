#pragma once

#include <vector>

#include "game/battle/zombies/ZombieBase.hpp"

namespace game {

/// The parts of a boss that take multiplied damage from guns, and the marker that shows the first of them.
class ZombieBase::WeakPoints {
public:
    float weakPointMulti = 2;
    bool dynamic_position = true;  ///< the marker moves with its part; else it only faces the camera

    void SetWeakPoints(float mul, std::vector<ZombiePart> parts);
    bool HasWeak(ZombiePart part) const;
    /// Without this call there is no marker.
    void SetDisplay(Ref<SceneObject> indicator, Ref<ZombieBase> owner);
    /// Shows, places or hides the marker; its zombie calls it each frame.
    void Update();

private:
    Ref<ZombiePartDetectOnHit> FirstWeakPart() const;

    std::vector<ZombiePart> weakPoints;
    Ref<SceneObject> weakpoint_indicator;
    Ref<ZombiePartDetectOnHit> hit;  ///< the part that the marker sits on
    Ref<ZombieBase> zombie;
};

}  // namespace game
