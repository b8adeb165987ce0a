#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/offers/RecommendPackType.hpp"

namespace game {

class OfferFrame;
struct RecommendPackRecord;
struct RecommendRecord;

/// Presents one pack of an offer over the maps. It comes through the popup queue, and is closed by its later button,
/// by the end of its countdown, or because the pack was bought.
class DialogPromoPack : public Component {
public:
    /// Takes the offer's `RecommendPackType` and its id.
    void ShowMe(const Values& params);
    void HideMe();
    void BtnLater() { HideMe(); }

    static void Describe(ClassList<DialogPromoPack>& it);

private:
    void OnFrame() override;
    void SetPackInfo(RecommendPackType type, int offerId);
    void InitPack();
    /// In ticks; 0 unless the pack's row has a place for a countdown of its own.
    std::int64_t LifeTimeOfCard(const RecommendPackRecord& pack) const;
    /// Both count down, and answer whether the offer goes on.
    bool StepServerWindow();
    bool StepLifeTime();
    void HideDone();

    Ref<OfferFrame> frame;

    RecommendPackType curPackType = RecommendPackType::OTHER;
    Row<RecommendRecord> promosCof;  ///< none for an unknown offer
    int currDisplayPackID = -1;      ///< the offer's id
    int currDisplayPackIndex = -1;   ///< the `index` of the card's pack; -1 without a card
};

}  // namespace game
