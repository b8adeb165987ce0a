#include <algorithm>
#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ZClient.hpp"
#include "game/online/cloud/KnownCopy.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/payments/TextIds.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr std::string_view CreditedKey = "creditedTransactions";
constexpr std::string_view PublicKeySetting = "storePublicKey";
constexpr double SecondsBetweenSaveAttempts = 5;

constexpr const char* ThankYou = "Thank you! Your purchase was successful.";

/// Before the map, or on it during a cloud load, the profile may still be replaced. A purchase that the player is
/// waiting for is also handed over in a battle's scene, where the piggy bank is sold.
bool MayDeliverNow(const ZSystem& hub, bool isAwaited) {
    using enum GameState;
    const GameState state = hub.gameCurState();
    if (!hub.isDataLoadOK || state != hub.gameNextState || ZClient::IsLoading()) return false;
    return state == GAME_STATE_MAP || (isAwaited && (state == GAME_STATE_ACTION_PHRASE || state == GAME_STATE_IGM));
}

}  // namespace

void PaymentController::LoadCreditedPurchases() { credited = SplitNonEmpty(Preferences::Get(CreditedKey, ""), '\n'); }

/// A store that is ready has reported all that it holds, so it has taken the confirmation of every other purchase.
void PaymentController::ForgetSettledPurchases() {
    std::erase_if(credited, [this](const std::string& transaction) { return !IsAmong(transaction, reported); });
    Preferences::Set(CreditedKey, Join(credited, "\n"));
}

void PaymentController::ProcessPurchase(const Store::Purchase& purchase) {
    reported.push_back(purchase.transactionId);
    const auto isTheSame = [&](const Store::Purchase& other) { return other.transactionId == purchase.transactionId; };
    if (std::ranges::none_of(undelivered, isTheSame) && std::ranges::none_of(kept, isTheSame))
        undelivered.push_back(purchase);
}

bool PaymentController::AnswersTheTap(const Store::Purchase& purchase) const {
    return isManualBuyItem && ZUtil::TrimAppleStorePurchaseId(purchase.productId) == curProductID;
}

/// One purchase a frame, the oldest first.
void PaymentController::DeliverWhatIsDue() {
    if (undelivered.empty()) {
        DeliverWhatWasKept();
        return DeliverWhatTheCopyLacked();
    }
    const ZSystem& hub = *ZSystem::instance();
    const auto due = std::ranges::find_if(
        undelivered, [&](const Store::Purchase& purchase) { return MayDeliverNow(hub, AnswersTheTap(purchase)); });
    if (due == undelivered.end()) return;
    const Store::Purchase purchase = std::move(*due);
    undelivered.erase(due);
    Deliver(purchase);
}

/// What an event sold waits until that event is known again, or has a week that it can be used in.
void PaymentController::DeliverWhatWasKept() {
    if (!MayDeliverNow(*ZSystem::instance(), false)) return;
    const auto due = std::ranges::find_if(kept, &PaymentController::CanCredit, &Store::Purchase::productId);
    if (due == kept.end()) return;
    undelivered.push_back(std::move(*due));
    kept.erase(due);
}

/// The store has confirmed these long ago; then a cloud copy without their goods was loaded.
void PaymentController::DeliverWhatTheCopyLacked() {
    if (!MayDeliverNow(*ZSystem::instance(), false)) return;
    const std::vector<std::string> owed = KnownCopy::OwedPurchases();
    const auto due = std::ranges::find_if(owed, &PaymentController::CanCredit);
    if (due == owed.end()) return;
    // First, or goods that fail half-way would be given again in each frame.
    KnownCopy::SettlePurchase(*due);
    KnownCopy::AddPurchase(*due);
    ApplyPurchaseItem({*due}, true);  // the box that tells of the load still stands
    ZSystem::instance()->SaveGameLocal(true);
}

void PaymentController::Deliver(const Store::Purchase& purchase) {
    if (IsAmong(purchase.transactionId, credited)) return unconfirmed.push_back({purchase, false});
    if (!Services::Get<Store>().IsGenuine(purchase, Settings::Get(PublicKeySetting)))
        return KeepForLater(purchase, "its receipt is not the store's");
    if (!CanCredit(purchase.productId)) {
        kept.push_back(purchase);
        return KeepForLater(purchase, "nothing can be given for it now");
    }

    const bool hasOrder = AnswersTheTap(purchase);
    if (hasOrder) isManualBuyItem = false;
    purchasedItem = PurchasedItem{purchase.productId, purchase.receipt};
    DeltaDNATrackingMng::Transaction_StartIAPMonitor(purchase.productId, purchase.receipt);
    ApplyPurchaseItem(*purchasedItem);

    // The goods and the note of them are one save, which reaches the disk whole or not at all.
    KnownCopy::AddPurchase(purchase.productId);
    credited.push_back(purchase.transactionId);
    Preferences::Set(CreditedKey, Join(credited, "\n"));
    if (hasOrder) DeleteSavePointLastestPaymentId();
    ZSystem::instance()->SaveGameLocal(true);
    unconfirmed.push_back({purchase, hasOrder});
}

/// The purchase stays unconfirmed, so the store reports it again at the next start, or gives the money back. Only a
/// player who has just paid is waiting for a message.
void PaymentController::KeepForLater(const Store::Purchase& purchase, std::string_view reason) {
    Log::Warning("The purchase of {} is not credited: {}", purchase.productId, reason);
    if (!AnswersTheTap(purchase)) return;
    paymentFlow += "GPF;";
    GiveUpPurchase(ZUtil::GetString(TextId::PurchaseKeptForLater));
}

/// The store forgets a purchase that is confirmed, so by then its goods stand in both saves: either may be damaged.
void PaymentController::ConfirmWhatIsSaved() {
    if (unconfirmed.empty() || Clock::RealTime() < nextSaveAttempt) return;
    if (!Preferences::FlushTwice()) {
        nextSaveAttempt = Clock::RealTime() + SecondsBetweenSaveAttempts;
        return;
    }
    for (const Unconfirmed& saved : std::exchange(unconfirmed, {})) {
        Services::Get<Store>().Confirm(saved.purchase.transactionId);
        if (!saved.hasOrder) continue;
        paymentFlow += "GPS;";
        CloseOrder(saved.purchase.productId, true);
    }
}

void PaymentController::ShowPopUpSuccessPurchase() {
    isWaitingPurchasePopup = false;
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, NoticeTitle(), ThankYou,
                                  On(this, &PaymentController::OnSuccessRead));
}

void PaymentController::OnSuccessRead() {
    ZSystem& hub = *ZSystem::instance();
    if (std::exchange(waitingRestorePurchase, false) && hub.subMapState() == SubMapState::MAP_STATE_BANK)
        GuiPayment::ShowPayment(BankShopTab::Pack);
    ZMessageBox::instance()->Hide();
    if (hub.IsOwnedTheFirstShotgun(GunInfos::M3S90)) hub.QuickRemindSyncDataWhenShoppingSuccessful();
}

Routine PaymentController::ScheduleShowPopupSuccess(float seconds) {
    co_await Seconds(seconds);
    ShowPopUpSuccessPurchase();
}

Routine PaymentController::WaitForRealSeconds(float seconds) { co_await RealSeconds(seconds); }

Routine PaymentController::RevertNormalTimeScale(float seconds) {
    co_await WaitForRealSeconds(seconds);
    Clock::SetScale(1);
}

Routine PaymentController::ShowTooltipAfterDelay(float seconds) {
    co_await WaitForRealSeconds(seconds);
    isWaitingPurchasePopup = false;
    ShowOkBox(ThankYou, On(this, [this] { beginMonitorTimeScale = false; }));
}

}  // namespace game
