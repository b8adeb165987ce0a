#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/offers/RecommendPackType.hpp"

namespace engine {
class Label;
class Sprite;
class Template;
}  // namespace engine

namespace game {

struct KLootBox;
struct RecommendPackItemRecord;
struct RecommendPackRecord;

/// The card of one pack: its contents, its price and its countdown, laid out by the pack's row. Its button buys it.
///
///     PromoPackObject::Make(PromoPackTemplate, cards, {x, 0})->InitInfo(pack, type, 0);
///
/// The template is "Prefab/UI/Offers/Card". Its root has a `TweenScale` and a `TweenRotation`, both off, for a dialog's
/// entrance. A card hides itself when its countdown ends, and is destroyed by whoever made it.
class PromoPackObject : public Component {
public:
    using Items = std::vector<Row<RecommendPackItemRecord>>;

    static constexpr float NarrowWidth = 300, WideWidth = 600, CardHeight = 400;
    /// As the product of the former price: the price is looked up by its text.
    static constexpr int PriceByText = -1;

    int purchaseIdOfBtn = 0;    ///< a store product or the restore; any other below 0 is minus a shop item or a chest
    double backupLifeTime = 0;  ///< seconds left
    RecommendPackType crtType = RecommendPackType::OTHER;
    Row<RecommendPackRecord> cofPack_temp;
    Items cofItemPack_temp;

    /// An empty card at a place of `parent`.
    static Ref<PromoPackObject> Make(Ref<Template> original, Ref<SceneObject> parent, const Vec2& place);

    /// Fills the card, once, and names its object after the pack, without blanks. `lifeTime` is in ticks; 0 or less
    /// shows no countdown. The first form takes the items from the tables of `type`.
    void InitInfo(Row<RecommendPackRecord> pack, RecommendPackType type, std::int64_t lifeTime,
                  int purchaseId_fakePrice = PriceByText);
    void InitInfo(Row<RecommendPackRecord> pack, Items items, RecommendPackType type, std::int64_t lifeTime,
                  int purchaseId_fakePrice = PriceByText);

    /// Lights the title up.
    void Highlight();

    /// Chains the entrances of its cells from `currentDelay` seconds on, and answers the delay for what follows.
    float UpdateTweenDelay(float currentDelay, float delayStep);

    void BtnBuyPack();

    static bool IsNarrow(const RecommendPackRecord& pack);
    static float WidthOf(const RecommendPackRecord& pack) { return IsNarrow(pack) ? NarrowWidth : WideWidth; }
    /// Whether it is the pack of the boost "No reload", and that is on sale.
    static bool IsSaleOffNoreload(const RecommendPackRecord& pack);

    static void Describe(ClassList<PromoPackObject>& it);

private:
    // PromoPackObject.cpp: filling it
    void ShowBackground(const RecommendPackRecord& pack);
    void ShowTitle(const RecommendPackRecord& pack);
    void ShowPrice(const RecommendPackRecord& pack);
    void ShowFormerPrice(const RecommendPackRecord& pack, int purchaseId_fakePrice);
    void ShowExtraTexts(const RecommendPackRecord& pack);
    void MakeCells(Row<KLootBox> chest);
    void ShowDecorations(const RecommendPackRecord& pack);
    void CheckShowTextRegionInfo(const Items& items);
    void CheckSaleOffNoReload(const RecommendPackRecord& pack);
    void ShowForcedDrone(Row<KLootBox> chest);
    bool IsChestCard() const;
    /// None on a card of another kind, and when the table lacks the box.
    Row<KLootBox> Chest() const;

    // PromoPackObject_Buying.cpp
    void BuyWithGold() const;
    void AskToOpenChest();

    // PromoPackObject_Countdown.cpp
    void StartCountdown(const RecommendPackRecord& pack, std::int64_t lifeTime);
    void OnEnable() override;
    void OnFrame() override;
    void ShowTimeLeft();
    void Expire();
    double timeOfCount = 0;  ///< real time: the offer also runs out while the game is in the background

    Ref<Label> promoPackTitle, promoPackPrice, promoPackFakePrice, extraText1, extraText2, lbRegionInfo;
    Ref<SceneObject> btnBuy, promoPackPriceIcon, arrowFakePrice;
    Ref<SceneObject> itemsPos;
    Ref<Template> cellTemplate, moneyCellTemplate;
    Ref<Sprite> bgSprite;
    Ref<SceneObject> lifeTimeObj;
    Ref<Label> lifeTimeText;  ///< stored switched off: the card counts down while it is on
    Ref<SceneObject> bgBonus;
    Ref<Label> bgBonusDes, bandRollText;
    Ref<Sprite> bandRoll, highlightText, DroneIcon;
    Ref<SceneObject> highlightItem, highlightItem2, DroneObj;
};

}  // namespace game
