#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/MiniEventInfo.hpp"

namespace game {

/// The screen of the crossbow event's four weeks.
class EventGunTrial : public Component {
public:
    MiniEventWeek curEventWeek = MiniEventWeek::None;  ///< the one that is open, or being played

    static inline Static<bool> HAS_INSTANCE;  ///< the screen is made

    void UpdateData() { PENDING("shows the score, the rank rewards and the gun's pieces anew"); }

    static void Describe(ClassList<EventGunTrial>&) {}
};

}  // namespace game
