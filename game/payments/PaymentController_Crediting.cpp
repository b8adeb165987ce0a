#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Guard.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/DialogLoginRewardController.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/daily/DailyPack.hpp"
#include "game/payments/Catalogue.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/payments/ZPPConst.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/mods/ModInventoryPopup.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using Received = PaymentController::Rewards;

constexpr int GoldInThePocket = 300;
constexpr float SecondsUntilRestoreIsThanked = 5;

enum class EventGoods { Tokens, Tickets, Points, GachaTickets, BullseyeTickets, GunPieces, DoubleTokens, Skin1, Skin2 };

constexpr std::pair<std::string_view, EventGoods> EventGoodsByRewardType[] = {
    {"TOKEN", EventGoods::Tokens},
    {"EVT_TOKEN", EventGoods::Tickets},
    {"EVT_POINT", EventGoods::Points},
    {"GACHA_TICKETS", EventGoods::GachaTickets},
    {"BULLSEYE_TICKETS", EventGoods::BullseyeTickets},
    {"GUN_PIECES", EventGoods::GunPieces},
    {"X2TOKEN", EventGoods::DoubleTokens},
    {"SKIN1", EventGoods::Skin1},
    {"SKIN2", EventGoods::Skin2},
};

/// One of the two skins that the live event sells, with its gun.
struct EventSkinPack {
    int number;
    std::string gun;
    int skin;
};

std::optional<EventSkinPack> SkinPackOf(EventGoods goods) {
    using Event = EventStatics;
    if (goods == EventGoods::Skin1) return EventSkinPack{0, *Event::eventFarmGun, *Event::eventFarmSkinId};
    if (goods == EventGoods::Skin2) return EventSkinPack{1, *Event::eventPayGun, *Event::eventPaySkinId};
    return std::nullopt;
}

/// Tokens count in the running live event, points and tickets in the running weeks of the crossbow event. Without one
/// nobody would get them.
bool HasTaker(EventGoods goods) {
    using enum EventGoods;
    switch (goods) {
    case Tokens:
    case DoubleTokens: return ZSystem::instance()->lazyEventController->isValidEventTime();
    case Tickets: return LazyEventController::IsMiniEventActive(std::nullopt);
    case Points: return LazyEventController::IsMiniEventActive(MiniEventForm::Form1);
    case GachaTickets: return LazyEventController::IsMiniEventActive(MiniEventForm::Form3);
    case BullseyeTickets: return LazyEventController::IsMiniEventActive(MiniEventForm::Form4);
    default: return true;
    }
}

/// None for an unknown reward, and for a gun that the table lacks.
std::optional<EventGoods> GoodsOf(const EventBundleIAPInfo& product) {
    const auto isKnownGun = [](const std::string& picName) { return ZSystem::GetGunID(picName) >= 0; };
    for (const auto& [rewardType, goods] : EventGoodsByRewardType) {
        if (rewardType != product.rewardType) continue;
        if (goods == EventGoods::GunPieces && !isKnownGun(*EventStatics::monkeyEventGunName)) break;
        if (const auto pack = SkinPackOf(goods); pack && !isKnownGun(pack->gun)) break;
        return goods;
    }
    return std::nullopt;
}

const EventBundleIAPInfo* CreditableEventProduct(std::string_view productId) {
    const EventBundleIAPInfo* product = EventStatics::GetIAPProduct(productId);
    const std::optional<EventGoods> goods = product ? GoodsOf(*product) : std::nullopt;
    return goods && HasTaker(*goods) ? product : nullptr;
}

Row<PackConfig> BankPackOf(PurchaseItems item) {
    return ConfigManager::instance()->configBasicGamePack()->GetConfigByPaymentIdx(static_cast<std::int16_t>(item));
}

bool CanGiveBankPack(PurchaseItems item) {
    const Row<PackConfig> pack = BankPackOf(item);
    return pack && (pack->paymentType != PackConfig::DailyPack || DailyPack::HasRoomFor(Profile(), *pack));
}

bool SellsBoxWithContents(PurchaseItems item) {
    const auto box = ConfigManager::instance()->configKLootBox()->GetLootBoxByPaymentId(static_cast<int>(item));
    return box && LootBoxManager::HasContents(*box);
}

/// A piggy bank holds what the player has saved in it, and is empty after it was sold.
bool HoldsSomething(RecommendPackType offer) {
    return offer != RecommendPackType::PIGGYBANK || Profile().piggyBank_CurGoldAmount() > 0;
}

/// The bonus exists only once its dialog has built it; until then a later purchase may still earn it.
void GiveFirstPurchaseBonus(ZSystem& hub) {
    const std::shared_ptr<PromoPack> bonus = hub.firstPurchasePack;
    if (hub.userData->isFirstPurchase || !bonus) return;
    for (const int gun : bonus->listGunID) hub.GiveGun(gun, ZPPConst::numOfBullet);
    hub.AddPayMoney(bonus->goldAmount);
    hub.AddGameMoney(bonus->cashAmount);
    hub.UpdateAidKit(bonus->aidKidAmount, false);
    hub.UpdateGrenades(bonus->grenadeAmount, false);
    TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::FIRST_PURCHASE_PACK, bonus->goldAmount,
                                    TrackingManager::LogDashboard::FACEBOOK);
    for (const PromoBoost& boost : bonus->listBoost)
        if (boost.type != BoostItems::None) hub.AddBoostItems(boost.type, boost.amount, false);
    hub.userData->isFirstPurchase = true;
    if (const Ref<ControlMap2D> map = ControlMap2D::instance()) map->HideFirstPurchasePackBtn();
}

void CountPurchase(ZSystem& hub, const std::string& productId) {
    hub.purchasedCount = Add(hub.purchasedCount, 1);
    hub.prevPurchased += productId + ";";
    hub.userData->boughtMoneyCount.push_back(PaymentController::GetRealCurrencies(productId));
}

void GiveBoughtGold(ZSystem& hub, int amount) {
    hub.AddPayMoney(amount);
    hub.IncreaseTrackingTotalGoldsReceive(amount);
}

bool IsLimitedProduct(PurchaseItems item) {
    return item == PurchaseItems::TinyGoldPack || item == PurchaseItems::TinyCashPack;
}

bool IsDailyProduct(PurchaseItems item) {
    return item == PurchaseItems::DailyGoldPack || item == PurchaseItems::DailyCashPack;
}

void GiveBankPack(ZSystem& hub, const CatalogueProduct& product, Received& received) {
    const PackConfig& pack = *BankPackOf(product.item);
    const int amount = pack.getValueWithStore(hub.paymentStore);
    if (product.goods == CatalogueProduct::Goods::Gold) {
        GiveBoughtGold(hub, amount);
        received.push_back({DNAPackageType::VIRTUAL_CURRENCIES, "GOLD", "PREMIUM", amount});
        TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::IAP, amount,
                                        TrackingManager::LogDashboard::FACEBOOK);
        if (product.item <= PurchaseItems::PayMoneyHuge) hub.isPurchasedGold = true;
    } else {
        hub.AddGameMoney(amount);
        hub.IncreaseTrackingTotalCashesReceive(amount);
        received.push_back({DNAPackageType::VIRTUAL_CURRENCIES, "GAME_CASH", "PREMIUM", amount});
    }

    if (IsDailyProduct(product.item)) DailyPack::Extend(*hub.userData, pack);
    if (IsDailyProduct(product.item) || IsLimitedProduct(product.item)) {
        int& timesBought = hub.userData->boughtLimitedPacks[pack.paymentIdx];
        timesBought = Add(timesBought, 1);
    }
}

const char* AnalyticsNameOfSlot(PurchaseItems item) {
    if (item == PurchaseItems::ModUnlockSlotRare) return "MODSLOT_RARE";
    return item == PurchaseItems::ModUnlockSlotEpic ? "MODSLOT_EPIC" : "MODSLOT_LEGEND";
}

void RefreshBank(GuiPayment& bank, PurchaseItems bought) {
    if (IsLimitedProduct(bought)) bank.CheckLimitedPacks();
    if (!IsDailyProduct(bought)) return;
    if (ZSystem::instance()->subMapState() == SubMapState::MAP_STATE_BANK)
        bought == PurchaseItems::DailyGoldPack ? bank.InitGoldPack() : bank.InitCashPack();
    bank.CheckDailyPacks();
}

/// Offer packs and loot boxes see to their screens themselves.
void RefreshScreensThatSell(const CatalogueProduct& product) {
    if (const Ref<GuiPayment> bank = GuiPayment::IfMade()) RefreshBank(*bank, product.item);
    if (const Ref<ControlShop> shop = ControlShop::IfMade();
        shop && product.goods == CatalogueProduct::Goods::PocketOfGold)
        shop->CheckPocketOfGoldPopup();
    if (product.goods == CatalogueProduct::Goods::ModSlot) ModInventoryPopup::OnFinishUnlockSlotByPaying(product.item);
}

/// Answers the pieces' name for analytics.
std::string GiveEventGunPieces(UserData& profile, int amount) {
    const std::string& gun = *EventStatics::monkeyEventGunName;
    if (!profile.gunSkinData.Has(gun)) profile.gunSkinData.Set(gun, {.GunID = ZSystem::GetGunID(gun)});
    profile.gunSkinData[gun].AddPart(*EventStatics::monkeyEventSkinId, amount);
    return Fill("SKINPART_{0}_{1}_", gun, *EventStatics::monkeyEventSkinId);
}

/// Gives what is sold by number, and answers its name for analytics.
std::string GiveEventGoods(ZSystem& hub, EventGoods goods, int amount) {
    using enum EventGoods;
    const std::string miniEvent = ToText(*EventStatics::currentMonkeyEventCodeNumer);
    switch (goods) {
    case Tokens: hub.AddLazyEventTokens(amount, true); return *EventStatics::eventTokenName;
    case Tickets: hub.AddMonkeyEventTiketsFromIAP(amount, true); return "TICKET" + miniEvent;
    case Points: hub.AddMonkeyEventTokensFromIAP(amount, true); return "POINT_" + miniEvent;
    case GachaTickets:
        hub.AddMonkeyEventGachaTicketFromIAP(amount, MiniEventForm::Form3);
        return "GACHATICKET_" + miniEvent;
    case BullseyeTickets:
        hub.AddMonkeyEventGachaTicketFromIAP(amount, MiniEventForm::Form4);
        return "BULLSEYETICKET_" + miniEvent;
    case GunPieces: return GiveEventGunPieces(*hub.userData, amount) + miniEvent;
    default: return "";
    }
}

void ShowNewGunPieces() {
    if (*EventGunTrial::HAS_INSTANCE) GuiManager::instance()->eventGunTrial()->UpdateData();
    if (const Ref<ControlShop> shop = ControlShop::IfMade()) shop->ctrInfoItemShop->UpdateStatusPiece();
}

}  // namespace

bool PaymentController::CanCredit(std::string_view productId) {
    const CatalogueProduct* product = Catalogue::Find(productId);
    if (!product) {
        const std::string id = ZUtil::TrimAppleStorePurchaseId(productId);
        const EventBundleIAPInfoLite* eventPack = EventStatics::GetIAPDynamicProduct(id);
        return CreditableEventProduct(id) ||
               (eventPack && HasPromoPack(eventPack->index, RecommendPackType::PERMANENT));
    }

    using enum CatalogueProduct::Goods;
    switch (product->goods) {
    case Gold:
    case Cash: return CanGiveBankPack(product->item);
    case OfferPack:
        return HasPromoPack(static_cast<int>(product->item), product->offerKind) && HoldsSomething(product->offerKind);
    case LootBox: return SellsBoxWithContents(product->item);
    case ModSlot: return ModManager::Instance().LockedSlotSoldAs(product->item) != nullptr;
    case PocketOfGold:
    case Nothing: break;
    }
    return true;
}

bool PaymentController::IsOwnedEventSkin(std::string_view productId) {
    const EventBundleIAPInfo* product = CreditableEventProduct(ZUtil::TrimAppleStorePurchaseId(productId));
    const std::optional<EventSkinPack> pack = product ? SkinPackOf(*GoodsOf(*product)) : std::nullopt;
    return pack && ZSystem::instance()->IsOwnSkin(pack->gun, pack->skin);
}

bool PaymentController::ApplyPurchaseItem(const PurchasedItem& item, bool wasThanked) {
    if (!CanCredit(item.Id)) return false;
    ZSystem& hub = *ZSystem::instance();
    reqSaveTheGame = false;
    if (hub.isAccountAllowCheat) ConfigManager::instance()->LoadAppleReviewCheatConfig();
    GiveFirstPurchaseBonus(hub);
    CountPurchase(hub, item.Id);
    TutorialManager::PurchaseForEndTutorial();

    const std::string id = ZUtil::TrimAppleStorePurchaseId(item.Id);
    const CatalogueProduct* product = Catalogue::Find(id);
    const EventBundleIAPInfo* eventProduct = CreditableEventProduct(id);
    isValidTransaction = product || eventProduct;
    if (isValidTransaction) hub.userData->lifeIAPCounter = Add(hub.userData->lifeIAPCounter, 1);

    Rewards received;
    if (product)
        CreditProduct(*product, received);
    else if (eventProduct)
        CreditEventProduct(*eventProduct, received);
    else
        received = ApplyPromoPack(EventStatics::GetIAPDynamicProduct(id)->index, {}, RecommendPackType::PERMANENT);

    // Here and below: a screen that fails must not keep goods that were given from being booked as given.
    Guarded(Ref(this), "thanking for a purchase", [&] { CloseCrediting(item.Id, received, wasThanked); });
    return true;
}

void PaymentController::CreditProduct(const CatalogueProduct& product, Rewards& received) {
    ZSystem& hub = *ZSystem::instance();
    const int index = static_cast<int>(product.item);
    hub.userData->purchasedMoney += static_cast<float>(product.countedDollars);
    hub.MarkChanged();

    using enum CatalogueProduct::Goods;
    switch (product.goods) {
    case Nothing: break;
    case Gold:
    case Cash:
        GiveBankPack(hub, product, received);
        reqSaveTheGame = true;
        break;
    case OfferPack: received = ApplyPromoPack(index, std::move(received), product.offerKind); break;
    case PocketOfGold:
        GiveBoughtGold(hub, GoldInThePocket);
        received.push_back({DNAPackageType::ITEM, "GOLD", "PREMIUM", GoldInThePocket});
        hub.userData->boughtPocketOfGold = true;
        break;
    case LootBox:
        // Also when the store hands over a box that was tapped in an earlier run.
        DeltaDNATrackingMng::BeginBuyLootBox(DeltaDNATrackingMng::BUYING_LOOTBOX_TYPE::PURCHASE, 0);
        LootBoxOpeningUI::Show(index, true, true);
        received = *DeltaDNATrackingMng::recordLootBoxRewardsBuyByIAP;
        break;
    case ModSlot:
        ModManager::Instance().LockedSlotSoldAs(product.item)->slotstatus = SlotStatus::Empty;
        received.push_back({DNAPackageType::VIRTUAL_ITEM, AnalyticsNameOfSlot(product.item), "GRIND", 1});
        break;
    }
    Guarded(Ref(this), "showing a purchase", [&] { RefreshScreensThatSell(product); });
}

void PaymentController::CreditEventProduct(const EventBundleIAPInfo& product, Rewards& received) {
    ZSystem& hub = *ZSystem::instance();
    UserData& profile = *hub.userData;
    const EventGoods goods = *GoodsOf(product);
    const auto skinPack = SkinPackOf(goods);
    if (skinPack) {
        GiveGunWithSkin(skinPack->gun, skinPack->skin);
        profile.skinPackListPurchased.push_back(skinPack->number);
        received.push_back({DNAPackageType::ITEM,
                            Fill("Skin_{0}_{1}", *EventStatics::currentEventLogName, skinPack->gun), "PREMIUM", 1});
    } else if (goods == EventGoods::DoubleTokens) {
        profile.havex2Token = true;
    } else {
        const int amount = product.rewardValue;
        received.push_back({DNAPackageType::ITEM, GiveEventGoods(hub, goods, amount), "PREMIUM", amount});
    }

    const bool isSoldOnce = skinPack || goods == EventGoods::DoubleTokens;
    if (isSoldOnce || goods == EventGoods::Tokens) profile.isLazyEventPaidUser = true;
    profile.purchasedMoney += product.price + 0.01f;
    hub.MarkChanged();
    reqSaveTheGame = true;

    Guarded(Ref(this), "showing a purchase", [&] {
        if (goods == EventGoods::GunPieces) ShowNewGunPieces();
        if (!isSoldOnce) return;
        GuiManager::instance()->Hide(GuiManager::instance()->dialogLoginRewardController);
        RefreshPackLists(false);
    });
}

void PaymentController::CloseCrediting(const std::string& productId, const Rewards& received, bool wasThanked) {
    ZSystem& hub = *ZSystem::instance();
    const Rewards spent{{DNAPackageType::REAL_CURRENCY, "", GetLocalizedCurrency(productId, "USD"),
                         GetLocalPricingWithMinorUnit(productId, GetRealCurrencies(productId))}};
    DeltaDNATrackingMng::Transaction_EndIAPMonitor(received, spent);
    LogFirstPurchase(ZUtil::TrimAppleStorePurchaseId(productId), true, "");
    lastpackPurchase = lastpackSameSession = lastpackSameDay = productId;
    SaveValueForTracking();

    if (waitingRestorePurchase) {
        hub.isUsedRestoreNonConsumablePurchaseInThisDevice = true;
        Run(ScheduleShowPopupSuccess(SecondsUntilRestoreIsThanked));
    } else if (!wasThanked) {
        ShowPopUpSuccessPurchase();
    }
    if (reqSaveTheGame) hub.SaveGame();
    hub.isSoftPauseGame = false;
    hub.ResumeGame();

    const Ref<GuiManager> screens = GuiManager::instance();
    if (screens->dialogNotEnoughController->isShowing) screens->Hide(screens->dialogNotEnoughController);
    paymentFlow += "GRS;";
}

}  // namespace game
