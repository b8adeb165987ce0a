#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Sells arrows in the middle of a bull's-eye trial.
class BuyArrowUI : public Component {
public:
    static inline Static<bool> isShowing;  ///< the dialog is open, or the gun is about to open it

    // The crossbow's clip and stock from before a trial, which its end puts back; -1 before the first.
    static inline Static<int> tempCurBullet{[] { return -1; }};
    static inline Static<int> tempUserBullet{[] { return -1; }};

    void Show(const Values& /*params*/) { PENDING("pauses the battle and offers arrows"); }
    void Hide() { PENDING("closes the dialog and resumes the battle"); }
};

}  // namespace game
