#pragma once

#include "game/battle/scene/Elevator.hpp"
#include "game/framework/SingletonMono.hpp"

namespace game {

/// The objects of a battle scene that change with the battle.
class DynamicObjectManager : public SingletonMono<DynamicObjectManager> {
public:
    Ref<Elevator> elevator;  ///< may be none

    bool isPlayerInElevator() const {
        PENDING("tests the player's place against the elevator's box");
        return false;
    }
    void UpdateObjectBehavior() { PENDING("puts the objects as they stand after the cut-scene"); }

    static void Describe(ClassList<DynamicObjectManager>&) {}
};

}  // namespace game
