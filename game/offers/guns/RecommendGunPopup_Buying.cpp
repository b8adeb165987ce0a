#include "engine/ui/Label.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/offers/guns/RecommendGunPopup.hpp"
#include "game/offers/guns/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/shop/boxes/BoxViews.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// The player's answers in `UserData::recommendGunStatus`; the region map notes its own reasons there too.
enum class OfferAnswer { Bought = 0, Declined = 1 };

/// Only the offer after a mission is remembered, and then never comes again.
void NoteAnswer(SaleOffGunType kind, OfferAnswer answer) {
    UserData& profile = Profile();
    if (kind == SaleOffGunType::GUN_RECOMMEND && profile.recommendGunInfo)
        profile.recommendGunStatus.Set(profile.recommendGunInfo->id, static_cast<int>(answer));
}

void ReportOfferedGun(const ItemConfig& gun, GunPrice price) {
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::WEAPON, ZSystem::instance()->level(), ToText(gun.idItem),
        {{DNAPackageType::ITEM, "Weapon_" + gun.picName, "PREMIUM", 1}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, price.IsCash() ? "GAME_CASH" : "GOLD", "PREMIUM", price.amount}}, -1);
}

}  // namespace

void RecommendGunPopup::Buy_OnClick() {
    if (!CheckAffordable(offer.price)) return;
    ShowPriceBox(offer.gun ? ZUtil::GetString(offer.gun->idName) : ChestNameOf(*offer.box), TextId::UnlockQuestion,
                 offer.price.currency, offer.price.amount, On(this, &RecommendGunPopup::Purchase));
}

void RecommendGunPopup::Purchase() {
    if (!OneTimeOffer::IsPending(saleofftype)) return;
    // The way to the bank leads past packs that hold guns.
    if (offer.gun && ZSystem::instance()->CheckHaveGun(offer.gun->idItem)) return Hide();
    if (!ZSystem::instance()->Pay(offer.price.currency, offer.price.amount)) return;
    if (offer.gun) {
        HandOverGun();
    } else {
        OpenBoughtBox();
    }
}

void RecommendGunPopup::HandOverGun() {
    ZSystem& hub = *ZSystem::instance();
    hub.GiveGun(offer.gun->idItem);
    NoteAnswer(saleofftype, OfferAnswer::Bought);
    OneTimeOffer::Clear(saleofftype);
    hub.SaveChange();

    ReportOfferedGun(*offer.gun, offer.price);
    title->SetText("CONGRATULATIONS!");
    saleOffRate->SetText("You acquired this gun");
    buyBtn->SetOn(false);
    equipBtn->SetOn(true);
}

void RecommendGunPopup::OpenBoughtBox() {
    DeltaDNATrackingMng::BeginBuyLootBox(DeltaDNATrackingMng::BUYING_LOOTBOX_TYPE::GOLD, offer.price.amount);
    LootBoxOpeningUI::Show(offer.box, std::nullopt, false, false);
    Hide();
}

void RecommendGunPopup::Equip_OnClick() {
    ZSystem& hub = *ZSystem::instance();
    hub.EquipedItems(DataPlayerDefault::Default_SlotEqui1, offer.gun->idItem);
    hub.SaveChange();
    if (saleofftype == SaleOffGunType::GUN_RECOMMEND_WO) {
        GuiManager::instance()->worldOps()->RefreshShortly();
    } else if (const Ref<RegionMap> map = RegionMap::instance()) {
        map->ChangeMissionId(missionId, true);
    }
    Hide();
}

void RecommendGunPopup::Cancel_OnClick() {
    if (!OneTimeOffer::IsPending(saleofftype)) return Hide();
    ZMessageBox::instance()->Show(ZMessageType::Question, ZUtil::GetString(TextId::LeaveOfferTitle),
                                  ZUtil::GetString(TextId::LeaveOfferQuestion),
                                  CloseBoxThen(On(this, &RecommendGunPopup::Decline)), ZMessageBox::Closing());
}

void RecommendGunPopup::Decline() {
    NoteAnswer(saleofftype, OfferAnswer::Declined);
    Hide();
    ZSystem::instance()->SaveChange();
}

}  // namespace game
