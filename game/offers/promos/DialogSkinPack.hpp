#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class OfferFrame;

/// Offers the live event's skin packs after its login reward. It stands switched off in that dialog, as
/// "Prefab/UI/Offers/SkinPack", and opens when it is switched on. Closing it closes both, and destroys it.
class DialogSkinPack : public Component {
public:
    /// The offer whose packs it shows: 1 for the paid skin, 0 for the one that can be earned.
    int PackId() const { return packid; }
    void SetPackId(int offerId) { packid = offerId; }

    /// Takes titles and cards from the tables anew, as at the end of a sale. Does nothing unless it is open.
    void Rebuild();
    /// Plays the entrance again, now with the cards.
    void ShowMe(const Values& params);
    void HideMe();
    void BtnLater() { HideMe(); }

    static void Describe(ClassList<DialogSkinPack>& it);

private:
    void OnEnable() override;
    void OnFrame() override;
    void SetUpOffer();
    void InitAllPacks(int offerId);
    void HideDone() { Object().Destroy(); }

    Ref<OfferFrame> frame;
    int packid = 1;
};

}  // namespace game
