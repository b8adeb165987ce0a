#pragma once

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Runs the tutorials that are described by tables.
class ZTutorialManager : public Component {
public:
    static inline Static<bool> isTutorialPlay;            ///< the first tutorial is running
    static inline Static<bool> isActiveTutorial2;         ///< the second one is
    static inline Static<bool> isActiveTutorial3;         ///< the sniper's is
    static inline Static<bool> isSlowMotion;              ///< a step has slowed the battle; no zombie comes on
    static inline Static<bool> callLoadGameFromTutorial;  ///< a cloud load was started from the first tutorial

    /// From now on the assist of this id may be shown.
    static void AddTutoAssistShow(int /*id*/) { PENDING("adds the assist to those that may be shown"); }
    static void CompleteTutorial2() { PENDING("ends the second tutorial"); }
    static void CompleteTutorialSniper() { PENDING("ends the sniper's tutorial"); }
};

}  // namespace game
