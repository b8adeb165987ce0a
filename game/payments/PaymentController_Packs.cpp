#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Guard.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/luck/PiggyBankUI.hpp"
#include "game/offers/promos/DialogPromoPackController.hpp"
#include "game/offers/promos/DialogSpecialOfferController.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/payments/ZPPConst.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/event_screens/GuiRecommendPackEvent.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using Kind = RecommendPackType;

constexpr std::array KindsOfPromoPacks{
    Kind::STARTER,           Kind::TRIGGER,         Kind::PERMANENT,  Kind::SPECIALOFFERS, Kind::SPECIALOFFERSFORM2,
    Kind::CHALLENGE,         Kind::STARTER_PAYUSER, Kind::ITEMOFFERS, Kind::PIGGYBANK,     Kind::BATTLECHEST,
    Kind::BATTLECHEST_EVENT, Kind::PVP_MEDAL,
};

bool IsKindOfSpecialOffer(Kind kind) {
    return kind == Kind::SPECIALOFFERS || kind == Kind::SPEICAL_CASH || kind == Kind::SPECIALOFFERSFORM2 ||
           (kind >= Kind::SPECIALOFFERS00 && kind <= Kind::SPECIALOFFERSPAID);
}

/// The price in gold of a boost that is owned for good, and could not be had twice; else 0.
int ReplacementOf(const ZSystem& hub, const PromoBoost& boost) {
    if (!hub.IsBoostOwnedForGood(boost.type)) return 0;
    const Row<PackConfig> price =
        ConfigManager::instance()->configBasicGamePack()->GetConfigByTypeA(ShopItems::Of(boost.type));
    return price ? Whole(price->Price) : 0;
}

/// Gold, cash, medals, aid kits, grenades and boosts.
void GiveSupplies(ZSystem& hub, const PromoPack& contents, PaymentController::Rewards& rewards) {
    if (contents.goldAmount > 0) hub.isPurchasedGold = true;
    hub.AddPayMoney(contents.goldAmount);
    hub.AddGameMoney(contents.cashAmount);
    hub.AddPvPMedal(contents.medalAmount);
    hub.UpdateAidKit(contents.aidKidAmount, false);
    hub.UpdateGrenades(contents.grenadeAmount, false);
    hub.IncreaseTrackingTotalGoldsReceive(contents.goldAmount);
    hub.IncreaseTrackingTotalCashesReceive(contents.cashAmount);
    hub.IncreaseTrackingTotalGrenadesReceive(contents.grenadeAmount);
    hub.IncreaseTrackingTotalAidKitReceive(contents.aidKidAmount);

    const auto note = [&](DNAPackageType type, std::string name, int amount) {
        if (amount > 0) rewards.push_back({type, std::move(name), "PREMIUM", amount});
    };
    note(DNAPackageType::VIRTUAL_CURRENCIES, "GOLD", contents.goldAmount);
    note(DNAPackageType::VIRTUAL_CURRENCIES, "GAME_CASH", contents.cashAmount);
    note(DNAPackageType::ITEM, "AidKit", contents.aidKidAmount);
    note(DNAPackageType::ITEM, "Grenades", contents.grenadeAmount);
    note(DNAPackageType::ITEM, "PvPMedals", contents.medalAmount);
    for (const PromoBoost& boost : contents.listBoost) {
        if (boost.type == BoostItems::None) continue;
        if (const int gold = ReplacementOf(hub, boost); gold > 0) {
            hub.AddPayMoney(gold);
            note(DNAPackageType::VIRTUAL_CURRENCIES, "GOLD", gold);
            continue;
        }
        hub.AddBoostItems(boost.type, boost.amount, false);
        note(DNAPackageType::ITEM, ZSystem::GetBoostName(boost.type), boost.amount);
    }
}

void BeginNextPiggyBank(UserData& profile) {
    profile.piggyBank_PigLevel = Add(profile.piggyBank_PigLevel, 1);
    profile.piggyBank_CurStep = 0;
    profile.piggyBank_BuyingTime = Clock::Local().steps;
}

/// The dialog of the running starter promotion stays, since it may have more packs to sell.
void CloseScreensThatSold(Kind kind, bool isRunningPromotion) {
    const Ref<GuiManager> screens = GuiManager::instance();
    if (kind == Kind::PIGGYBANK) {
        if (screens->IsScreenActive(ScreenId::piggyBankUI)) screens->piggyBankUI()->Hide();
    } else if (!isRunningPromotion) {
        screens->Hide(screens->dialogPromoPackController);
    }
    if (*DialogNotEnough::isOpen) screens->Hide(screens->dialogNotEnoughController);
}

void RefreshAfterSpecialOffer(ZSystem& hub, Kind kind, int gold) {
    const Ref<GuiPayment> bank = GuiPayment::IfMade();
    const bool isInTheBank = bank && hub.subMapState() == SubMapState::MAP_STATE_BANK;
    if (kind == Kind::SPECIALOFFERS || kind == Kind::SPECIALOFFERSFORM2) {
        if (isInTheBank) bank->InitRecommendPack();
        GuiRecommendPackEvent::InitIfOpen();
        TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::SPECIAL_OFFERS, gold,
                                        TrackingManager::LogDashboard::FACEBOOK);
    } else if (kind == Kind::SPEICAL_CASH) {
        hub.ResetHistorySpecialCashPack();
        const Ref<GuiManager> screens = GuiManager::instance();
        if (screens->dialogNotEnoughController->isShowing) screens->Hide(screens->dialogNotEnoughController);
        if (isInTheBank && bank->GetCurrentTabIndex() == GuiPayment::TabIndex::Cash) bank->InitCashPack();
    }
}

}  // namespace

bool PaymentController::HasPromoPack(int purchaseId, RecommendPackType type) {
    return IsAmong(type, KindsOfPromoPacks) && RecommendPackMng::PackSoldAs(purchaseId, type);
}

PaymentController::Rewards PaymentController::ApplyPromoPack(int purchaseId, Rewards rewards, RecommendPackType type) {
    if (!HasPromoPack(purchaseId, type)) return rewards;
    ZSystem& hub = *ZSystem::instance();
    UserData& profile = *hub.userData;
    const Row<RecommendPackRecord> pack = RecommendPackMng::PackSoldAs(purchaseId, type);
    const Row<RecommendRecord> offer =
        RecommendPackMng::GetConfigRecommendSet(type).promotions->GetConfigById(pack->promoType);

    const PromoPack contents = hub.GetPromoPackItemsByPackID(pack->index, type);
    GiveGuns(contents, rewards);
    GiveSkins(contents);
    GiveSupplies(hub, contents, rewards);
    if (type == Kind::PIGGYBANK) BeginNextPiggyBank(profile);

    const bool isRunningPromotion = offer && type == Kind::STARTER && offer->id == profile.curPromo();
    if (offer) {
        const bool leavesNoMark = type == Kind::SPECIALOFFERSFORM2 || type == Kind::CHALLENGE;
        RecommendPackMng::OnPurchased(offer->id, pack->index, type, leavesNoMark);
        if (hub.IsBoughtAllPackInPromoType(offer->id, type)) profile.SetCurPromoRepeat(offer->repeat);
        if (isRunningPromotion && hub.GetPromoRecommend(offer->id, type).empty()) StarterPromo::End(*offer);
    }
    hub.MarkChanged();
    reqSaveTheGame = true;
    TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::PROMO_PACK, contents.goldAmount,
                                    TrackingManager::LogDashboard::FACEBOOK);

    Guarded(Ref(this), "showing a purchase", [&] {
        if (isRunningPromotion) StarterPromo::TakeEarned();
        CloseScreensThatSold(type, isRunningPromotion);
        RefreshPackLists(true);
    });
    return rewards;
}

PaymentController::Rewards PaymentController::ApplySpecialOffersPack(int purchaseId, Rewards rewards,
                                                                     RecommendPackType type) {
    ZSystem& hub = *ZSystem::instance();
    if (const auto pack = IsKindOfSpecialOffer(type) ? RecommendPackMng::PackSoldAs(purchaseId, type) : nullptr) {
        PromoPack contents = hub.GetPromoPackItemsByPackID(pack->index, type);
        contents.medalAmount = 0;
        GiveGuns(contents, rewards);
        GiveSupplies(hub, contents, rewards);
        reqSaveTheGame = true;
        RefreshAfterSpecialOffer(hub, type, contents.goldAmount);
    }
    const Ref<GuiManager> screens = GuiManager::instance();
    screens->Hide(screens->dialogSpeicalOfferController);
    screens->Hide(screens->dialogSpeicalOfferForm2Controller);
    return rewards;
}

PaymentController::Rewards PaymentController::ProcessForSpecialOfferSmall(int purchaseId, Rewards rewards,
                                                                          RecommendPackType type) {
    ZSystem& hub = *ZSystem::instance();
    hub.userData->isBoughtCurrentSpeicalOfferPack1 = true;
    if (const Ref<ControlMap2D> map = ControlMap2D::instance(); map && map->IsRunningPopupSpecialOffer()) {
        if (hub.userData->isBoughtCurrentSpeicalOfferPack2)
            map->CancelPopupSpecialOfferRunning();
        else
            hub.specialOfferCurrentId = 1;
    }
    return ApplySpecialOffersPack(purchaseId, std::move(rewards), type);
}

PaymentController::Rewards PaymentController::ProcessForSpecialOfferNormal(int purchaseId, Rewards rewards,
                                                                           RecommendPackType type) {
    ZSystem& hub = *ZSystem::instance();
    hub.userData->isBoughtCurrentSpeicalOfferPack2 = true;
    const Ref<ControlMap2D> map = ControlMap2D::instance();
    if (map && map->IsRunningPopupSpecialOffer() && hub.userData->isBoughtCurrentSpeicalOfferPack1)
        map->CancelPopupSpecialOfferRunning();
    hub.specialOfferCurrentId = -1;
    return ApplySpecialOffersPack(purchaseId, std::move(rewards), type);
}

void PaymentController::GiveGuns(const PromoPack& contents, Rewards& rewards) const {
    ZSystem& hub = *ZSystem::instance();
    for (const int gun : contents.listGunID) {
        if (!hub.GiveGun(gun, ZPPConst::numOfBullet)) continue;
        const std::string& picName = ConfigManager::instance()->configItem()->GetConfigByID(gun)->picName;
        rewards.push_back({DNAPackageType::ITEM, "Weapon_" + picName, "PREMIUM", 1});
        LogPackGun(picName);
    }
}

void PaymentController::GiveSkins(const PromoPack& contents) const {
    for (const auto& [picName, skins] : contents.listSkin) {
        ZSystem::instance()->GiveGun(ZSystem::GetGunID(picName));
        for (const int skin : skins) GiveGunWithSkin(picName, skin);
    }
    for (const auto& [picName, skins] : contents.listSkinOnly)
        for (const int skin : skins) ZSystem::instance()->UnlockGunSkinOnly(picName, skin);
}

void PaymentController::GiveGunWithSkin(const std::string& picName, int skin) const {
    ZSystem::instance()->UnlockGunByEvent(picName, skin);
    LogPackGun(ZUtil::GetString(GunSkinManager::GetNameID(ZSystem::GetGunID(picName), skin)));
}

void PaymentController::LogPackGun(std::string_view name) const {
    const std::string productId = purchasedItem ? purchasedItem->Id : "";
    TrackingManager::LogBuyGun(name, static_cast<float>(GetRealCurrencies(productId)), PriceType::PriceCanNotBuy,
                               "Pack", productId, false,
                               TrackingManager::LogDashboard::FACEBOOK | TrackingManager::LogDashboard::APPSFLYER);
}

void PaymentController::RefreshPackLists(bool isBankOverEventToo) {
    const SubMapState openScreen = ZSystem::instance()->subMapState();
    const bool isBankOpen =
        openScreen == SubMapState::MAP_STATE_BANK || (isBankOverEventToo && *GuiPayment::previousSubStateIsLazyEvent);
    if (const Ref<GuiPayment> bank = GuiPayment::IfMade(); bank && isBankOpen) bank->InitRecommendPack();
    GuiRecommendPackEvent::InitIfOpen();
    if (const Ref<ControlMap2D> map = ControlMap2D::instance()) map->CheckRecommendPackBtn();
}

}  // namespace game
