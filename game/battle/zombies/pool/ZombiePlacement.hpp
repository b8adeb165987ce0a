#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/AppearanceType.hpp"

namespace game {

/// An area of a battle scene where zombies enter. Its world scale is its size: x the width, z the length.
class ZombiePlacement : public Component {
public:
    AppearanceType appearanceType = AppearanceType::Normal;
    float zombieRotate = 0;                ///< the yaw with which a zombie appears
    std::vector<Ref<SceneObject>> Target;  ///< where zombies from here walk first
    bool longRangeAttack = false;

    /// Hands out each target once, in random order, before any comes again. None when there are no targets.
    Ref<SceneObject> GetTargetShouldBeGo();
    /// Forgets how often each target was handed out.
    void InitCheckList() { TargetCheckedList.assign(Target.size(), 0); }

    float GetHalfWidth() const { return Object().Scale().x / 2; }
    float GetHalfLength() const { return Object().Scale().z / 2; }

    static void Describe(ClassList<ZombiePlacement>& it);

private:
    std::vector<int> TargetCheckedList;  ///< how often each target was handed out
    int CurrentCheck = 0;                ///< the number of the present round
};

}  // namespace game
