#include "game/shop/boxes/LootBoxItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/cards/TextIds.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/shop/boxes/BoxRewards.hpp"
#include "game/shop/boxes/BoxVideos.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/shop/boxes/TextIds.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {
namespace {

using BoxBuying = DeltaDNATrackingMng::BUYING_LOOTBOX_TYPE;

/// A box without an entry counts as used up for today.
LootBoxFreeTime FreeBoxesOf(const KLootBox& box) {
    const LootBoxFreeTime* free = LootBoxManager::data().LootBoxSlots_NextFreeTime.Find(box.id);
    return free ? *free : LootBoxFreeTime{.count = box.freePerDay};
}

bool IsFreeNow(const KLootBox& box) {
    const LootBoxFreeTime free = FreeBoxesOf(box);
    return box.freePerDay > 0 && free.count < box.freePerDay && free.time <= LootBoxManager::CurrentTime();
}

void BuyBoxWithGold(Row<KLootBox> box) {
    if (!LootBoxManager::HasContents(*box)) return ShowOkBox(ZUtil::GetString(TextId::BoxIsNotOnSale));
    if (!ZSystem::instance()->AddPayMoney(-box->gold)) return;
    DeltaDNATrackingMng::BeginBuyLootBox(BoxBuying::GOLD, box->gold);
    LootBoxOpeningUI::Show(box, std::nullopt, true, true);
}

}  // namespace

void LootBoxItem::Describe(ClassList<LootBoxItem>& it) {
    FIELDS(ChestBG, ChestIcon, ChestEffect, ChestEffect1, ChestEffect2, ChestName, ModAmount, ModRate, PriceList,
           Price_Ads, Price_Gold, Price_Cash, BtnWatchAds, NumOfreePerDay, AdsText, GoldPrice, CashPrice, DroneObj,
           GunObj, ModInfo2, DroneIcon, GunIcon, GetGunInfo, GetGunCounter);
    METHODS(Chest_Onclick, WatchAds_OnClick, BuyByGold_OnClick, BuyByCash_OnClick);
}

void LootBoxItem::Init(Row<KLootBox> kLootBox) {
    lootBoxRecord = kLootBox;
    ShowLooks(*kLootBox);
    ShowPrices(*kLootBox);
    ShowFreeBox(*kLootBox);
    ShowSureRewards(*kLootBox);
}

void LootBoxItem::ShowLooks(const KLootBox& box) {
    ShowBoxSprite(ChestBG, box.bgSpriteName);
    ShowBoxSprite(ChestIcon, box.iconSpriteName);
    ChestEffect->SetOn(!box.effectSpriteName.empty());
    ShowBoxSprite(ChestEffect1, box.effectSpriteName);
    ShowBoxSprite(ChestEffect2, box.effectSpriteName);

    ShowBoxName(*ChestName, box);
    ModAmount->SetText(Fill(ZUtil::GetString("{0} MODS"), RewardCountOf(box)));
    ModAmount->SetColour(box.GetNameColor());
    ModRate->SetText(box.modRateText);
    ModRate->SetColour(box.GetRateColor());
}

void LootBoxItem::ShowPrices(const KLootBox& box) {
    Price_Ads->SetOn(box.freePerDay > 0);
    Price_Gold->SetOn(box.gold > 0);
    Price_Cash->SetOn(box.paymentId > 0);
    PriceList->LayOut();
    GoldPrice->SetText(ZUtil::GetStringFormatNum(box.gold));
    CashPrice->SetText(box.paymentId > 0 ? PaymentController::GetLocalizedPrice(box.paymentId, box.defaultPrice) : "");
}

void LootBoxItem::ShowFreeBox(const KLootBox& box) {
    const LootBoxFreeTime free = FreeBoxesOf(box);
    const std::int64_t left = free.time - LootBoxManager::CurrentTime();
    SwitchButton(*BtnWatchAds, IsFreeNow(box));
    NumOfreePerDay->SetText(Fill(ZUtil::GetString("FREE {0} PER DAY"), box.freePerDay) +
                            Fill(" ({0}/{1})", free.count, box.freePerDay));
    AdsText->SetText(left > 0 ? ZUtil::SecondToStringFull(left) : ZUtil::GetString("WATCH ADS"));
}

void LootBoxItem::ShowSureRewards(const KLootBox& box) {
    const Row<ModRecord> drone = box.canForceGetDrone() ? ModOf({.rewardId = box.forcedDroneId}) : nullptr;
    DroneObj->SetOn(static_cast<bool>(drone));
    if (drone) ShowBoxSprite(DroneIcon, drone->iconName);

    const bool promisesGun = box.canForceGetGun();
    GunObj->SetOn(promisesGun);
    ModInfo2->SetOn(!promisesGun);
    if (!promisesGun) return;
    const int* opened = LootBoxManager::data().getGunFromLootBox.Find(box.id);
    GunIcon->Show(box.forcedGunId);
    GetGunInfo->SetText(Fill(ZUtil::GetString("100% GET GUN on {0}th box"), box.stepToForceGetGun));
    GetGunCounter->SetText(Fill("({0}/{1})", opened ? *opened : 0, box.stepToForceGetGun));
}

void LootBoxItem::OnFrame() {
    LootBoxFreeTime* free = LootBoxManager::data().LootBoxSlots_NextFreeTime.Find(lootBoxRecord->id);
    if (!free || free->time <= 0) return;
    const std::int64_t left = free->time - LootBoxManager::CurrentTime();
    if (left <= 0) free->time = 0;
    if (shownSecond.ChangesTo(left) || left <= 0) ShowFreeBox(*lootBoxRecord);
}

void LootBoxItem::Chest_Onclick() {
    const KLootBox& box = *lootBoxRecord;
    const bool isSoldForMoney = box.paymentId > 0;
    if (IsFreeNow(box)) return WatchAds_OnClick();
    if (box.gold > 0 && (ZSystem::instance()->payMoney() >= box.gold || !isSoldForMoney)) return BuyByGold_OnClick();
    if (isSoldForMoney) BuyByCash_OnClick();
}

void LootBoxItem::WatchAds_OnClick() { BoxVideos::WatchForFreeBox(); }

void LootBoxItem::BuyByGold_OnClick() {
    ShowPriceBox(ChestNameOf(*lootBoxRecord), TextId::OpenChestQuestion, PriceType::PriceTypePay, lootBoxRecord->gold,
                 On(this, [this] { BuyBoxWithGold(lootBoxRecord); }));
}

void LootBoxItem::BuyByCash_OnClick() {
    DeltaDNATrackingMng::BeginBuyLootBox(BoxBuying::PURCHASE, 0);
    PaymentController::instance()->purchaseItemClick(lootBoxRecord->paymentId);
}

}  // namespace game
