#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/config/offers/RecommendPackRecord.hpp"
#include "game/framework/KConfigDataTable.hpp"
#include "game/offers/RecommendPackType.hpp"

namespace engine {
class Label;
class Sprite;
class Template;
class TweenRotation;
class TweenScale;
}  // namespace engine

namespace game {

class ConfigRecommendPackItem;
class FreeGoldController;

/// Where cash fell short.
enum class ePopupNotEnoughResourceOpenFrom { Default = -1, UpgradeWeapon = 0 };

/// Offers the ways to get what a purchase lacked. It only chooses and lays out cards; a card buys its own pack.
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

    // Values of `boostOfferId`; the last two are the `promoType` of the offer's pack.
    static constexpr int NoBoostOffer = -1, GrenadeOffer = 0, AidKitOffer = 1;

    static inline Static<bool> isOpen;  ///< no queued popup opens meanwhile
    static inline Static<int> boostOfferId{[] { return NoBoostOffer; }};

    eTypeMoney currentTypeMoney = eTypeMoney::None;
    int currentMoney = 0;  ///< the gold, cash or medals that are missing
    ePopupNotEnoughResourceOpenFrom openPopupFrom = ePopupNotEnoughResourceOpenFrom::Default;
    bool IsSpecialCashOpenning = false;  ///< it shows the timed cash offer, and closes when that ends

    void Init() { UpdateType(eTypeMoney::None); }
    /// The kind; for a currency the price; for cash, optionally, where it fell short.
    void ShowMe(const Values& params);
    void HideMe();
    void UpdateType(eTypeMoney type);
    /// A pack of grenades or of aid kits, beside a video that gives one.
    void ShowBoostOffer(int offer);

    void BtnCancel();
    void BtnPayMoneyBuyMore();
    void BtnGameMoneyBuyMore();
    void BtnPayMoneyFreeGold();
    void WatchAds();

    static void Describe(ClassList<DialogNotEnough>& it);

private:
    using Packs = std::vector<RecommendPackRecord>;
    using ItemTable = Row<ConfigRecommendPackItem>;

    void OnCreate() override;
    void OnFixedStep() override;
    void FinishMove();

    /// Leaves this group on, in the frame that fits it, and takes all cards away. None shows the small frame alone.
    void ShowGroup(Ref<SceneObject> group);
    void ShowShortfall();
    void ShowGoldPacks();
    void ShowCashPacks();
    void ShowMedalPacks();
    void ShowSpecialCashOffer();
    void ShowEventTokenPacks();
    void ShowTicketPacks(int promoType, std::size_t most, float firstX);
    void AddCentredCards(Ref<SceneObject> parent, const Rows<RecommendPackRecord>& packs, ItemTable items,
                         RecommendPackType type = RecommendPackType::OTHER);
    void AddCard(Ref<SceneObject> parent, float x, Row<RecommendPackRecord> pack, ItemTable items,
                 RecommendPackType type = RecommendPackType::OTHER, std::int64_t lifeTime = 0);

    Ref<SceneObject> baseDialog, baseDialog_Big;
    Ref<SceneObject> payMoney, gameMoney, pvpMedal, pumpkin, ticket, groupBoostOffers;
    Ref<FreeGoldController> freeGold;
    Ref<SceneObject> payMoneyItems, gameMoneyItems, pvpMedalItems, pumpkinItems, ticketitem, boostOfferItems;
    Ref<Label> lbShortfall;
    Ref<SceneObject> shade;  ///< off while the dialog shrinks away, so that the next tap is not lost
    Ref<TweenScale> tweenScale;
    Ref<Template> PromoPackTemplate;

    /// Copies, because a suggested pack is shown under another name. The cards point into them.
    Packs allPayMonyConfigs, allGameMonyConfigs, allPvPMedalConfigs;

    Ref<Label> offerItemTitle, adsStatus;
    Ref<Sprite> iconItem;
    Ref<TweenScale> itemWatchAdsScale;
    Ref<TweenRotation> itemWatchAdsRotation;
    bool clickWatchAds = false;  ///< a video was started from this dialog, at any showing
};

}  // namespace game
