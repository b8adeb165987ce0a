#pragma once

#include "engine/core/OrderedMap.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The result screen. Its counters are filled during the battle and outlive the screen.
class ControlResult : public Component {
public:
    static inline Static<int> zombieKilled;
    static inline Static<int> headShots;             ///< 10 for each kill by a head shot; 1 in World Ops
    static inline Static<int> comboKillBonus;        ///< the same for each multi-kill
    static inline Static<int> headShotContinuously;  ///< head hits in a row
    static inline Static<int> gunpiece;              ///< skin pieces that the result granted
    static inline Static<int> bonusZombieKilledByMod;
    static inline Static<int> bonusHeadShotsByMod;
    static inline Static<OrderedMap<int, int>> dicBulShtCo;  ///< bullets spent, by gun id

    /// Clears all counters but the bullets, at the start of a mission.
    static void ResetScore();

    void OnCloseClick() { PENDING("closes the result screen"); }
    bool IsPromptShown() const {
        PENDING("tells whether the result screen can be closed");
        return false;
    }
};

}  // namespace game
