#pragma once

#include "game/Game.hpp"

namespace game {

/// The screens before and after a special-ops mission.
class SpecOpsIntro {
public:
    static inline Static<bool> hasIntroSpecOps;        ///< the intro was shown for the mission in play
    static inline Static<bool> willShowSpecOpsFinish;  ///< the region map plays the finish screen when it shows next
};

}  // namespace game
