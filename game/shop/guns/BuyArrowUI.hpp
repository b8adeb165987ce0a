#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

/// Sells arrows in the middle of a bull's-eye trial, for a ticket or else for gold. The battle waits while it is open.
class BuyArrowUI : public Component {
public:
    static constexpr int PRICE = 300;  ///< gold
    static constexpr int AMOUNT = 3;   ///< one arrow at once, and a ticket for each of the others

    static inline Static<bool> isShowing;  ///< the dialog is open, or the gun is about to open it

    // The crossbow's clip and stock from before a trial, which lends it others; -1 before the first.
    static inline Static<int> tempCurBullet{[] { return -1; }};
    static inline Static<int> tempUserBullet{[] { return -1; }};

    void Show();
    void Hide();
    void BtnClick_OK();
    /// Gives the trial's targets up.
    void BtnClick_Cancel();

    static void Describe(ClassList<BuyArrowUI>& it);

private:
    void PayInGold();
    /// An arrow, and that many tickets more.
    void HandOver(int tickets);

    Ref<SceneObject> go_convertTicket, go_buyTicket;
    Ref<Label> lbl_title, lbl_content, lbl_ticketInfo, lbl_price, lbl_amount;
    int ticket = 0;  ///< those of this week, when it opened
};

}  // namespace game
