#pragma once

#include "game/Game.hpp"

namespace game {

/// Holds the animation tables of the zombie families.
class AnimationLoader {
public:
    void LoadAll() { PENDING("loads all animation tables"); }
    void LoadAllVariables() { PENDING("loads the zombies' animation variables"); }
    void LoadAllAnimation() { PENDING("loads the zombies' clips"); }
    void LoadAllStates() { PENDING("loads the zombies' animation states"); }
    void LoadAllTransitions() { PENDING("loads the zombies' transitions"); }

    /// Each spares the families that are kept loaded.
    void UnLoadAllAnimation() { PENDING("drops the clips that are not kept"); }
    void UnLoadAllStates() { PENDING("drops the animation states that are not kept"); }
    void UnLoadAllTransitions() { PENDING("drops the transitions that are not kept"); }
};

}  // namespace game
