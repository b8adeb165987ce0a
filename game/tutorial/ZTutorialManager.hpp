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
    static inline Static<bool> callLoadGameFromTutorial;  ///< a cloud load was started from the first tutorial
};

}  // namespace game
