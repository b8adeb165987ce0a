#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The screen on which the player chooses a challenge.
class GuiChallengeEvent : public Component {
public:
    /// Gives the challenge's gun back the skin that it wore before the battle.
    static void RestoreIndexInShop() { PENDING("puts the gun's skin back"); }
};

}  // namespace game
