#include "game/payments/PaymentController.hpp"

#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/Attribution.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/QMCmd.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/ServerReply.hpp"
#include "game/payments/Catalogue.hpp"
#include "game/payments/TextIds.hpp"
#include "game/payments/bank/TextIds.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr double WaitBoxSeconds = 3;
constexpr double RestoreSeconds = 30;

void ShowStoreWaitBox() {
    ZMessageBox::instance()->Show(ZMessageType::Blank, NoticeTitle(), "Please wait", {}, {}, true);
}

/// The product's row among the bank's packs, if that is of this `paymentType`.
Row<PackConfig> BankPackOfType(PurchaseItems item, int paymentType) {
    const Row<PackConfig> pack =
        ConfigManager::instance()->configBasicGamePack()->GetConfigByPaymentIdx(static_cast<std::int16_t>(item));
    return pack && pack->paymentType == paymentType ? pack : nullptr;
}

/// Behind the catalogue's products, and empty until an event sells something.
constexpr std::size_t PlacesForEvents = 20;

bool IsListed(int index) { return index >= 0 && index < std::ssize(PaymentController::items()); }

/// Stops at the first product whose place is not in the list. One before `firstPlace` would be sold as another product.
template <class Product>
void PutInTheirPlaces(const std::vector<Product>& products, std::ptrdiff_t firstPlace) {
    for (const Product& product : products) {
        if (!IsListed(product.index)) return;
        if (product.index < firstPlace) {
            Log::Error("{} is not sold: its place {} is taken by the catalogue", product.iap, product.index);
            continue;
        }
        PaymentController::items()[static_cast<std::size_t>(product.index)] = product.iap;
    }
}

void StartStore() {
    std::vector<std::string> ids = PaymentController::items();
    std::erase(ids, "");
    Services::Get<Store>().Start(std::move(ids));
}

std::string_view NameOfRefusal(Store::Refusal reason) {
    switch (reason) {
    case Store::Refusal::UserCancelled: return "UserCancelled";
    case Store::Refusal::PaymentDeclined: return "PaymentDeclined";
    case Store::Refusal::ProductUnavailable: return "ProductUnavailable";
    case Store::Refusal::PurchasingUnavailable: return "PurchasingUnavailable";
    }
    return "Unknown";
}

void LogStoreNotAsked(std::string_view productId, std::string_view firstReason, std::string_view reason) {
    PaymentController::LogFirstPurchase(productId, false, firstReason);
    TrackingManager::LogFailPurchase("0", "usd", productId, reason, TrackingManager::LogDashboard::APPSFLYER);
}

}  // namespace

std::vector<std::string>& PaymentController::items() {
    static Static<std::vector<std::string>> ids;
    if (ids->empty()) {
        for (const CatalogueProduct& product : Catalogue::Products()) ids->push_back(Catalogue::IdOf(product.name));
        ids->resize(ids->size() + PlacesForEvents);
    }
    return *ids;
}

bool PaymentController::IsVisibleInIAPList(std::string_view productId) { return IsAmong(productId, items()); }

bool PaymentController::IsInitialized() { return Services::Get<Store>().IsReady(); }

void PaymentController::OnStart() {
    curIAPUserID = Profile().udid;
    LoadPayment();
    LoadCreditedPurchases();

    Store& store = Services::Get<Store>();
    store.bought.Add(this, &PaymentController::ProcessPurchase);
    store.cancelled.Add(this, &PaymentController::OnPurchaseFailed);
    store.failed.AddSingle(+[](const std::string& why) { Log::Debug("The store did not start: {}", why); });
    InitializePurchasing();
}

// A store that is ready is started too: after the game's restart it must report what is still unconfirmed.
void PaymentController::InitializePurchasing() { AddNewProducts(listTemplatePrices()); }

void PaymentController::AddNewProducts(std::span<const std::string> insertRuntimeItems) {
    for (const std::string& id : insertRuntimeItems)
        if (!IsVisibleInIAPList(id)) items().push_back(id);
    StartStore();
}

void PaymentController::InsertEventProducts() {
    const std::ptrdiff_t behindCatalogue = std::ssize(Catalogue::Products());
    PutInTheirPlaces(*EventStatics::iapInfos, behindCatalogue);
    PutInTheirPlaces(*EventStatics::monkeyEvtIapInfos, behindCatalogue);
    PutInTheirPlaces(*EventStatics::dynamicIapInfos, 0);  // new versions of the catalogue's packs
    StartStore();
}

void PaymentController::OnFrame() {
    DeliverWhatIsDue();
    ConfirmWhatIsSaved();

    const double now = Clock::GameTime();
    if (waitingRestorePurchase && beginRestorePurchase > 0 && beginRestorePurchase - now <= 1) {
        EndRestore();
        isWaitingPurchasePopup = false;
        ShowOkBox(ZUtil::GetString(TextId::NothingToRestore));
    }
    if (isWaitingPurchasePopup && waitingPurchasePopupTimeout < now) {
        isWaitingPurchasePopup = false;
        ZMessageBox::instance()->Hide();
    }
}

bool PaymentController::IsSoldOut(PurchaseItems item) {
    const UserData& profile = Profile();
    if (item == PurchaseItems::PocketOfGold) return profile.boughtPocketOfGold;
    const Row<PackConfig> pack = BankPackOfType(item, PackConfig::LimitedPack);
    const int* bought = profile.boughtLimitedPacks.Find(static_cast<int>(item));
    return pack && bought && *bought >= pack->paymentParam;
}

int PaymentController::DaysLeftOfDailyPack(PurchaseItems item) {
    const Row<PackConfig> pack = BankPackOfType(item, PackConfig::DailyPack);
    const std::int64_t* boughtAt = Profile().serverTimeStartDailyPacks.Find(static_cast<int>(item));
    const Ref<ServerConfigManager> server = ServerConfigManager::instance();
    if (!pack || !boughtAt || server->servertime.empty()) return 0;
    const Duration sincePurchase = Duration{server->lServerTime()} - Duration{*boughtAt};
    return std::max(0, Add(pack->paymentParam, -sincePurchase.Days()));
}

std::optional<std::string> PaymentController::RefusalOf(PurchaseItems item) {
    const int index = static_cast<int>(item);
    const std::string productId = IsListed(index) ? items()[static_cast<std::size_t>(index)] : "";
    if (!ZSystem::instance()->isDataLoadOK || !CanCredit(productId)) return ZUtil::GetString(TextId::ProductNotOnSale);
    if (IsOwnedEventSkin(productId)) return ZUtil::GetString(TextId::AlreadyOwned);
    if (IsSoldOut(item)) return ZUtil::GetString(TextId::PackSoldOut);
    if (const int days = DaysLeftOfDailyPack(item); days > 0)
        return ZUtil::ParseString(TextId::DailyPackStillRuns, days);
    if (BankPackOfType(item, PackConfig::DailyPack) && ServerConfigManager::instance()->servertime.empty())
        return ZUtil::GetString(TextId::NeedsServerConnection);
    return std::nullopt;
}

void PaymentController::purchaseItemClick(PurchaseItems item) {
    if (isManualBuyItem) return;
    if (item == PurchaseItems::RestorePurchase) return BeginRestore();
    isValidTransaction = true;
    curItemidx = static_cast<int>(item);
    if (!IsListed(curItemidx)) return;
    if (std::optional<std::string> refusal = RefusalOf(item))
        return ZMessageBox::instance()->Show(ZMessageType::Information, ZUtil::GetString(TextId::InformationTitle),
                                             std::move(*refusal));

    purchasedItem.reset();
    curProductID.clear();
    const bool isInTheBank = ZSystem::instance()->subMapState() == SubMapState::MAP_STATE_BANK;
    *DeltaDNATrackingMng::realPurchaseLocation = isInTheBank ? DNAUILocation::STORE_ITEMS : DNAUILocation::WORLDMAP;
    ShowStoreWaitBox();
    isManualBuyItem = isWaitingPurchasePopup = true;
    waitingPurchasePopupTimeout = Clock::GameTime() + WaitBoxSeconds;
    OpenOrder(items()[static_cast<std::size_t>(curItemidx)]);
}

void PaymentController::OpenOrder(const std::string& productId) {
    using namespace QMKeys;
    const ZSystem& hub = *ZSystem::instance();
    FBEncode order;
    order.addString(QM_PROTOCOL_KEY_USER_ID, hub.GetUserId());
    order.addString(QM_PROTOCOL_KEY_PAYMENT_ID, productId);
    order.addString(QM_PROTOCOL_KEY_PLATFORM, ZUtil::CurrentPlatformToString());
    order.addString(QM_PROTOCOL_KEY_APPFLYER_ID, Services::Get<Attribution>().DeviceId());
    order.addString(QM_PROTOCAL_KEY_IDFA, hub.advertisingId);
    order.addString(QM_PROTOCAL_KEY_PAYMENT_CURRENCY, GetLocalizedCurrency(productId, "USD"));
    order.addString(QM_PROTOCAL_KEY_PAYMENT_VALUE,
                    ToText(GetLocalPricingWithMinorUnit(productId, GetRealCurrencies(productId))));

    const auto onReply = [this, productId](int code, ByteView reply) {
        if (!SuccessfulReply(code, reply)) return GiveUpPurchase(ZUtil::GetString(TextId::OrderRefused));
        BuyProductID(productId);
    };
    HttpClient::SendToGameServer(QMCmd::QM_CMD_BEGIN_PAYMENT, order.bytes(), On(this, onReply));
}

void PaymentController::CloseOrder(const std::string& productId, bool wasCredited) {
    using namespace QMKeys;
    FBEncode order;
    if (wasCredited) order.addString(QM_PROTOCOL_KEY_PAYMENT_ID, productId);
    order.addString(QM_PROTOCOL_KEY_USER_ID, ZSystem::instance()->GetUserId());
    if (!wasCredited) order.addString(QM_PROTOCOL_KEY_PAYMENT_ID, productId);
    HttpClient::SendToGameServer(QMCmd::QM_CMD_COMPLETE_PAYMENT, order.bytes(), {});
}

void PaymentController::BuyProductID(const std::string& productId) {
    Store& store = Services::Get<Store>();
    if (!store.IsReady()) {
        LogStoreNotAsked(productId, "SDK do not init", "Not initialized");
        return GiveUpPurchase(ZUtil::GetString(TextId::StoreNotReady));
    }
    curProductID = productId;
    if (!store.FindProduct(productId)) {
        LogStoreNotAsked(productId, "Product not found",
                         "Not purchasing product, either is not found or is not available for purchase");
        isManualBuyItem = false;
        return;
    }
    ForgetSettledPurchases();
    SavePointLastestPaymentId(productId);
    // What some products give depends on the profile, such as the piggy bank's gold: a new start must find the same.
    ZSystem::instance()->SaveGameLocal();
    store.Buy(productId);
}

void PaymentController::GiveUpPurchase(std::string message) {
    isManualBuyItem = isWaitingPurchasePopup = false;
    ShowOkBox(std::move(message));
}

void PaymentController::OnPurchaseFailed(const std::string& productId, Store::Refusal reason) {
    const bool wasCancelled = reason == Store::Refusal::UserCancelled;
    GiveUpPurchase(wasCancelled ? "Your purchase was canceled." : "Your purchase failed.");
    paymentFlow += wasCancelled ? "GPC;" : "GPF;";
    CloseOrder(productId, false);

    LogFirstPurchase(productId, false, NameOfRefusal(reason));
    TrackingManager::LogFailPurchase(GetLocalizedRealPrice(productId, ToText(GetRealCurrencies(productId))),
                                     GetLocalizedCurrency(productId, "USD"), productId, NameOfRefusal(reason),
                                     TrackingManager::LogDashboard::APPSFLYER);
}

void PaymentController::BeginRestore() {
    if (!ZSystem::instance()->isNetworkAvailable()) return GiveUpPurchase(ZUtil::GetString(TextId::NeedsInternet));
    waitingRestorePurchase = true;
    beginRestorePurchase = Clock::GameTime() + RestoreSeconds;
    ShowStoreWaitBox();
    RestorePurchases();
}

void PaymentController::RestorePurchases() {
    if (!IsInitialized() || Device::Info().platform != Platform::Ios) return ZMessageBox::instance()->Hide();
    Services::Get<Store>().Restore(On(this, [this](bool wasAsked) {
        if (wasAsked) {
            beginRestorePurchase = Clock::GameTime() + RestoreSeconds;
            return;
        }
        ZMessageBox::instance()->Hide();
        EndRestore();
    }));
}

void PaymentController::EndRestore() {
    waitingRestorePurchase = false;
    beginRestorePurchase = -1;
}

}  // namespace game
