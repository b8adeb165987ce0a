#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Offers the ways to get what a purchase lacked.
class DialogNotEnough : public Component {
public:
    /// What is short.
    enum class eTypeMoney {
        None,
        PayMoney,
        GameMoney,
        FreeGold,
        Pumpkin,
        Equipment,
        Ticket,
        BullseyeTicket,
        BoostOffer_Grenade,
        BoostOffer_AIDs,
        PvPMedal,
    };

    static inline Static<bool> isOpen;  ///< no queued popup opens meanwhile
};

}  // namespace game
