#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Decides what follows the player's death.
class ReviveUI : public Component {
public:
    static inline Static<bool> isNeedPauseZB;  ///< zombies that come on now stand frozen

    void Show();

    /// Starts or stops the countdown to giving up.
    void SetAutoDie(bool /*istrue*/) { PENDING("switches the revive's countdown"); }

    static void Describe(ClassList<ReviveUI>&) {}
};

}  // namespace game
