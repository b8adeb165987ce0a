#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The screen on which the player chooses a challenge.
class GuiChallengeEvent : public Component {
public:
    static inline Static<int> CurrentIndex;  ///< the place in its list of skins on which it opens

    /// Gives the challenge's gun back the skin that it wore before the battle.
    static void RestoreIndexInShop() { PENDING("puts the gun's skin back"); }
};

}  // namespace game
