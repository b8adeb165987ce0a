#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/services/Store.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/offers/RecommendPackType.hpp"
#include "game/payments/PurchaseItems.hpp"
#include "game/payments/PurchasedItem.hpp"
#include "game/services/analytics/DNAPackageReward.hpp"

namespace game {

struct CatalogueProduct;
struct EventBundleIAPInfo;
struct PromoPack;

/// The one way to buy with real money. A card shows `GetLocalizedPrice(product, "4.99")` and calls
/// `PaymentController::instance()->purchaseItemClick(product)`; the controller does the rest: the game server's order,
/// the store's dialog, the goods, the save, the message, and the refreshing of open screens.
///
/// It stands beside the hub in the splash scene. Each section is headed by the file that holds its rules.
class PaymentController : public SingletonMono<PaymentController> {
public:
    static constexpr bool IsMadeOnDemand = false;

    /// What a purchase gave, for analytics.
    using Rewards = std::vector<DNAPackageReward>;

    static void Describe(ClassList<PaymentController>&) {}

    // ---- PaymentController.cpp: the store's products, and a purchase from the tap to the store's answer -------------

    /// Buys a product; with `RestorePurchase`, asks for earlier purchases. A tap while a purchase is under way, or on a
    /// number outside `items`, does nothing. A product that `RefusalOf` names a reason against gets that message.
    void purchaseItemClick(PurchaseItems item);
    /// The same by a table's number, such as a pack's `purchaseId`.
    void purchaseItemClick(int index) { purchaseItemClick(PurchaseItems{index}); }

    /// Why the product cannot be bought now, in the player's words: it is sold out or an event's skin that is owned, it
    /// is a daily pack that still runs or lacks the server's time, or the game could not hand it over. None when it can
    /// be bought.
    static std::optional<std::string> RefusalOf(PurchaseItems item);
    /// Whether a limited pack was bought as often as it may be.
    static bool IsSoldOut(PurchaseItems item);
    /// The days for which a bought daily pack still runs, today included; 0 for none, and without the server's time.
    static int DaysLeftOfDailyPack(PurchaseItems item);

    /// Asks the store for a product whose order the game server has opened.
    void BuyProductID(const std::string& productId);
    /// Only Apple's store restores; elsewhere it hides the message box.
    void RestorePurchases();

    /// The ids that the store was asked for, by `PurchaseItems`; behind the catalogue come places for
    /// events, then the price templates.
    static std::vector<std::string>& items();
    static bool IsVisibleInIAPList(std::string_view productId);
    /// Whether the store is ready to sell.
    static bool IsInitialized();

    /// Each starts the store with `items`: after adding the price templates, or these ids, or after putting the live
    /// event's products in the places that they name.
    void InitializePurchasing();
    void AddNewProducts(std::span<const std::string> insertRuntimeItems);
    void InsertEventProducts();
    void ResetStoreClient() {}

    int curItemidx = -1;           ///< of the last tap
    std::string curProductID;      ///< the product that the store was last asked for
    bool isManualBuyItem = false;  ///< a purchase that a tap began is under way
    bool waitingRestorePurchase = false;
    double beginRestorePurchase = -1;  ///< the game time at which a restore is given up; -1 for none
    bool isWaitingPurchasePopup = false;
    double waitingPurchasePopupTimeout = -1;  ///< the game time at which "Please wait" goes away

    // ---- PaymentController_Delivery.cpp: from the store's report to its confirmation, and the messages --------------

    std::optional<PurchasedItem> purchasedItem;  ///< the last one reported; none after a tap

    /// Thanks the player now, or after so much game time.
    void ShowPopUpSuccessPurchase();
    Routine ScheduleShowPopupSuccess(float seconds);

    /// Each waits for so much real time; then the second lets game time run, and the third thanks the player.
    static Routine WaitForRealSeconds(float seconds);
    static Routine RevertNormalTimeScale(float seconds);
    Routine ShowTooltipAfterDelay(float seconds);
    bool beginMonitorTimeScale = false;  ///< cleared when that message is closed. Nothing reads it.

    // ---- PaymentController_Crediting.cpp: what a bought product gives -----------------------------------------------

    /// Whether the game knows the product, the tables hold what it gives, and the player could use it now: an event's
    /// tickets need its week.
    static bool CanCredit(std::string_view productId);
    /// Whether it is a skin of the live event that the player has.
    static bool IsOwnedEventSkin(std::string_view productId);

    /// Gives the goods, counts the purchase and thanks the player, unless that was done before. It is false, and changes
    /// nothing, unless `CanCredit`.
    bool ApplyPurchaseItem(const PurchasedItem& item, bool wasThanked = false);

    bool isValidTransaction = true;  ///< the last purchase counts in `UserData::lifeIAPCounter`
    bool reqSaveTheGame = false;     ///< the last purchase also goes to the cloud at once

    // ---- PaymentController_Packs.cpp: offer packs -------------------------------------------------------------------

    /// Gives the first pack of the kind that is sold as `purchaseId`, marks it as bought and moves its offer on.
    /// Answers `rewards` with a line added for each item; unchanged when there is no such pack.
    Rewards ApplyPromoPack(int purchaseId, Rewards rewards, RecommendPackType type);

    /// The same for a special offer, which gives no skins or medals and leaves no mark.
    Rewards ApplySpecialOffersPack(int purchaseId, Rewards rewards, RecommendPackType type);
    /// Note the first, or the second, pack of the running special offer as bought, and give it.
    Rewards ProcessForSpecialOfferSmall(int purchaseId, Rewards rewards, RecommendPackType type);
    Rewards ProcessForSpecialOfferNormal(int purchaseId, Rewards rewards, RecommendPackType type);

    // ---- PaymentController_Prices.cpp. The default stands in while the store is not ready or lacks the product ------

    /// The store's price text for a card; else "$ " and `defaultPrice`.
    static std::string GetLocalizedPrice(int index, std::string_view defaultPrice);
    static std::string GetLocalizedPrice(PurchaseItems item, std::string_view defaultPrice) {
        return GetLocalizedPrice(static_cast<int>(item), defaultPrice);
    }
    /// The store's text for a price that no product has, such as a former one: "$4.99" may give "5,49 €". Without a
    /// template product of that price it gives "$ 4.99".
    static std::string GetLocalizedPriceBySearchingTemplate(std::string_view usdPrice);

    /// The local price as a plain number, its currency, and the price in that currency's smallest unit.
    static std::string GetLocalizedRealPrice(std::string_view productId, std::string_view defaultPrice);
    static std::string GetLocalizedCurrency(std::string_view productId, std::string_view defaultCurrency);
    static int GetLocalPricingWithMinorUnit(std::string_view productId, int defaultPrice);
    /// How many decimal digits the currency has.
    static int GetMinorUnit(std::string_view currency);

    /// The price in US cents; 0 for an unknown product.
    static int GetRealCurrencies(std::string_view productId);
    static int GetRealCurrenciesPromoPack(PurchaseItems /*item*/) { return 0; }

    /// The ids of the products that exist only to give a local price, from the cheapest.
    static std::vector<std::string> listTemplatePrices();

    // ---- PaymentController_Records.cpp: what is noted of purchases for analytics and the server ---------------------

    /// The last product bought: ever, within a day, and in this run.
    std::string lastpackPurchase = "N/A", lastpackSameDay = "N/A", lastpackSameSession = "N/A";
    void LoadValueForTracking();
    void SaveValueForTracking() const;

    /// Reports the first attempt to buy on this device, whatever came of it.
    static void LogFirstPurchase(std::string_view productId, bool isSuccess, std::string_view failReason);

    /// The product that the store was asked for, stored until it is credited.
    std::string lastestItemePurchaseId;  ///< Nothing reads it.
    void SavePointLastestPaymentId(std::string_view productId);
    static void DeleteSavePointLastestPaymentId();

    /// `SavePayment` stores `paymentData` only when it is whole and wants a retry; `CheckToServerRetry` takes it up.
    PaymentData paymentData;
    std::string curIAPUserID, curIAPSectionID, curIAPPayload;
    void LoadPayment();
    void SavePayment() const;
    void CheckToServerRetry();

    /// A code for each step of the purchases, such as "GPS;". A closing code has `EndPaymentTracking` report them all.
    std::string paymentFlow;
    bool isUseServer = true;
    bool isRequestPayloadTimeout = false;
    void ClearPaymentFlow() { paymentFlow.clear(); }
    void EndPaymentTracking(std::string_view status, int unused);

private:
    // PaymentController.cpp
    void OnStart() override;
    void OnFrame() override;
    void BeginRestore();
    void EndRestore();
    void OpenOrder(const std::string& productId);
    void OnPurchaseFailed(const std::string& productId, engine::Store::Refusal reason);
    /// Ends the purchase that a tap began, with a message in place of "Please wait".
    void GiveUpPurchase(std::string message);
    static void CloseOrder(const std::string& productId, bool wasCredited);

    // PaymentController_Delivery.cpp
    void LoadCreditedPurchases();
    void ForgetSettledPurchases();
    void ProcessPurchase(const engine::Store::Purchase& purchase);
    bool AnswersTheTap(const engine::Store::Purchase& purchase) const;
    void DeliverWhatIsDue();
    void DeliverWhatWasKept();
    void DeliverWhatTheCopyLacked();
    void Deliver(const engine::Store::Purchase& purchase);
    void KeepForLater(const engine::Store::Purchase& purchase, std::string_view reason);
    void ConfirmWhatIsSaved();
    void OnSuccessRead();

    /// A credited purchase, until the store is told.
    struct Unconfirmed {
        engine::Store::Purchase purchase;
        bool hasOrder;  ///< a tap of this run opened one on the game server
    };
    std::vector<engine::Store::Purchase> undelivered;  ///< reported, and waiting for the profile and the map
    std::vector<engine::Store::Purchase> kept;         ///< genuine, and waiting until they can be credited
    std::vector<Unconfirmed> unconfirmed;              ///< waiting for the disk
    double nextSaveAttempt = 0;                        ///< real time
    std::vector<std::string> credited;                 ///< transactions whose goods the profile has; stored with it
    std::vector<std::string> reported;                 ///< transactions that the store has named in this run

    // PaymentController_Crediting.cpp
    void CreditProduct(const CatalogueProduct& product, Rewards& received);
    void CreditEventProduct(const EventBundleIAPInfo& product, Rewards& received);
    void CloseCrediting(const std::string& productId, const Rewards& received, bool wasThanked);

    // PaymentController_Packs.cpp
    static bool HasPromoPack(int purchaseId, RecommendPackType type);
    void GiveGuns(const PromoPack& contents, Rewards& rewards) const;
    void GiveSkins(const PromoPack& contents) const;
    void GiveGunWithSkin(const std::string& picName, int skin) const;
    void LogPackGun(std::string_view name) const;
    static void RefreshPackLists(bool isBankOverEventToo);
};

}  // namespace game
