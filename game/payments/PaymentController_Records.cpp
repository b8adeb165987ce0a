#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

constexpr std::string_view PaymentDataKey = "paymentData";
constexpr std::string_view SavePointKey = "lastestItemePurchaseId";
constexpr std::string_view LastPackKey = "lastpackIAP";
constexpr std::string_view LastPackOfDayKey = "lastpackIAPSameDay";
constexpr std::string_view LastPackTimeKey = "lastpackCurrentTicks";
constexpr std::string_view FirstAttemptKey = "alreadyFirstSignalPurchase";

bool WantsServerRetry(const PaymentData& payment) {
    return payment.isNeedServerRetry && !payment.sectionID.empty() && !payment.payload.empty() &&
           !payment.purchasedItem.Id.empty() && !payment.purchasedItem.receipt.empty();
}

PaymentData PaymentFromJson(const Value& stored) {
    const auto text = [&](std::string_view name) { return stored[name].IsNone() ? "" : stored[name].ToText(); };
    return {.purchasedItem = {text("itemID"), text("itemReceipt")},
            .sectionID = text("sectionID"),
            .payload = text("payload"),
            .isNeedServerRetry = stored["isNeedServerRetry"].ToBool()};
}

}  // namespace

void PaymentController::LoadPayment() {
    if (const std::optional<Value> stored = ParseJson(Preferences::Get(PaymentDataKey, "")))
        paymentData = PaymentFromJson(*stored);
    LoadValueForTracking();
    lastestItemePurchaseId = Preferences::Get(SavePointKey, "");
}

void PaymentController::SavePayment() const {
    if (!WantsServerRetry(paymentData)) return Preferences::Delete(PaymentDataKey);
    ValueMap stored;
    stored["itemID"] = paymentData.purchasedItem.Id;
    stored["itemReceipt"] = paymentData.purchasedItem.receipt;
    stored["isNeedServerRetry"] = paymentData.isNeedServerRetry;
    stored["sectionID"] = paymentData.sectionID;
    stored["payload"] = paymentData.payload;
    Preferences::Set(PaymentDataKey, WriteJson(stored));
}

void PaymentController::CheckToServerRetry() {
    if (!WantsServerRetry(paymentData) || curIAPUserID.empty()) return;
    paymentFlow += "S;COPGS;";
    curIAPSectionID = paymentData.sectionID;
    curIAPPayload = paymentData.payload;
}

void PaymentController::SavePointLastestPaymentId(std::string_view productId) {
    lastestItemePurchaseId = productId;
    Preferences::Set(SavePointKey, productId);
}

void PaymentController::DeleteSavePointLastestPaymentId() { Preferences::Delete(SavePointKey); }

void PaymentController::SaveValueForTracking() const {
    Preferences::Set(LastPackKey, lastpackPurchase);
    Preferences::Set(LastPackOfDayKey, lastpackSameDay);
    Preferences::Set(LastPackTimeKey, ToText(Clock::Local().steps));
}

void PaymentController::LoadValueForTracking() {
    lastpackPurchase = Preferences::Get(LastPackKey, lastpackPurchase);
    lastpackSameDay = Preferences::Get(LastPackOfDayKey, lastpackSameDay);
    const std::optional<std::int64_t> boughtAt = ParseWhole<std::int64_t>(Preferences::Get(LastPackTimeKey, ""));
    if (boughtAt && (Clock::Local() - Date{*boughtAt}).TotalDays() > 1) lastpackSameDay = "N/A";
}

void PaymentController::LogFirstPurchase(std::string_view productId, bool isSuccess, std::string_view failReason) {
    if (Preferences::Has(FirstAttemptKey)) return;
    TrackingManager::LogFirstPurchase(GetLocalizedRealPrice(productId, ToText(GetRealCurrencies(productId))),
                                      GetLocalizedCurrency(productId, "USD"), productId, isSuccess, failReason,
                                      TrackingManager::LogDashboard::APPSFLYER);
    Preferences::Set(FirstAttemptKey, 1);
}

void PaymentController::EndPaymentTracking(std::string_view status, int /*unused*/) {
    using enum TrackingManager::PaymentStatus;
    using enum TrackingManager::PaymentError;
    struct Ending {
        std::string_view code;
        TrackingManager::PaymentStatus online, offline;
        TrackingManager::PaymentError error;
    };
    constexpr Ending Endings[] = {
        {"EWS;", ONLINE_SUCCESS, OFFLINE_SUCCESS, NO_ERROR},
        {"EBC;", ONLINE_CANCEL, OFFLINE_CANCEL, ERROR_OTHERS},
        {"EWE;", ONLINE_ERROR, OFFLINE_ERROR, ERROR_OTHERS},
        {"EWTO", ONLINE_ERROR, OFFLINE_ERROR, ERROR_OTHERS},
    };

    paymentFlow += status;
    for (const Ending& ending : Endings)
        if (ending.code == status)
            TrackingManager::LogPaymentStatus(isUseServer ? ending.online : ending.offline,
                                              isRequestPayloadTimeout ? ERROR_PAYLOAD_TIMEOUT : ending.error,
                                              paymentFlow, TrackingManager::LogDashboard::FACEBOOK);
}

}  // namespace game
