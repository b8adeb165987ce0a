#pragma once

#include "engine/core/Date.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/offers/RecommendPackType.hpp"

namespace game {

class GuiController;
class OfferFrame;

/// Presents all packs of the current special offer of form 1, bought or not, while the server's window is open.
/// Closing it destroys it, and makes the next offer the current one.
class DialogSpecialOffer : public Component {
public:
    void ShowMe(const Values& params);
    void HideMe();
    void BtnLater() { HideMe(); }

    static void Describe(ClassList<DialogSpecialOffer>& it);

protected:
    /// What the two forms differ in.
    struct Form {
        RecommendPackType type;
        int& currentId;     ///< -1 before the first offer
        int lastId;         ///< of an offer that it shows
        bool& isAnnounced;  ///< by the server
        Duration timeLeft;
        Ref<GuiController> controller;
    };
    virtual Form GetForm() const;

private:
    void OnFrame() override;
    void InitAllPacks(int offerId);
    void HideDone();

    Ref<OfferFrame> frame;
    bool hasOffer = false;
};

/// The same for form 2, which has two offers.
class DialogSpecialOfferForm2 : public DialogSpecialOffer {
private:
    Form GetForm() const override;
};

}  // namespace game
