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

    bool isUpdateProcessPieceFormShop = false;  ///< it waits for pieces that the player went to get in the shop

    static void ShowEvent() { PENDING("opens the crossbow event's screen"); }
    static int GetTicketData() {
        PENDING("counts the player's tickets of this week");
        return 0;
    }
    void MonkeyEventResetDaily() { PENDING("begins the event's new day"); }
    void UpdateData() { PENDING("shows the score, the rank rewards and the gun's pieces anew"); }

    static void Describe(ClassList<EventGunTrial>&) {}
};

}  // namespace game
