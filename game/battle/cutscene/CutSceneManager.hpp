#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Hands a loaded battle over to the player.
class CutSceneManager : public Component {
public:
    static inline Static<bool> isPlayingCutScene;  ///< while it is set, the battle stands still

    /// Starts the battle: the first zombies and the player take their places, the HUD shows, the first wave follows.
    static void SkipCutScence();
    void SkipCutSceneForTutorial() { SkipCutScence(); }

    static void Describe(ClassList<CutSceneManager>&) {}
};

}  // namespace game
