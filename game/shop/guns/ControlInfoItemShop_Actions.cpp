#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/GunRecords.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/TextIds.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextChangeEff.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr int OwnLook = 0;  ///< the skin whose counter holds the pieces of the gun itself

}  // namespace

bool ControlInfoItemShop::IsPlayerHaveThis(int id) { return ZSystem::instance()->CheckHaveGun(id); }

bool ControlInfoItemShop::IsPlayerEquippedThis(int id) { return IsGunEquipped(id); }

// ---- Buying

void ControlInfoItemShop::BuyThisItem() {
    const GunPrice price = ShopPriceOf(*itemConfig);
    if (!CheckAffordable(price)) return;
    // A no would leave the player of the first story behind its guide.
    if (TutorialManager::IsFirstStoryPlaying()) return BuyThisItemOK(price);
    ShowPriceBox(ShownNameOf(itemConfig->idItem), TextId::BuyQuestion, price.currency, price.amount,
                 On(this, [=, this] { BuyThisItemOK(price); }));
}

void ControlInfoItemShop::BuyThisItemOK(GunPrice agreed) { Sell(agreed, false); }

void ControlInfoItemShop::UnlockClick() {
    if (IsCraftedOnly(*itemConfig)) return CraftClick();
    const GunPrice price = UnlockPriceOf(*itemConfig);
    const bool isSalePrice = ZSystem::instance()->IsGunSale(itemConfig->idItem);
    if (CheckAffordable(price))
        ShowPriceBox(ShownNameOf(itemConfig->idItem), TextId::UnlockQuestion, price.currency, price.amount,
                     On(this, [=, this] { UnlockThisItemOK(price, isSalePrice); }));
}

void ControlInfoItemShop::UnlockThisItemOK(GunPrice agreed, bool isSalePrice) { Sell(agreed, isSalePrice); }

void ControlInfoItemShop::Sell(GunPrice price, bool isSalePrice) {
    ZSystem& hub = *ZSystem::instance();
    const ItemConfig& gun = *itemConfig;
    if (hub.CheckHaveGun(gun.idItem) || !hub.Pay(price.currency, price.amount)) return;

    controlShop->CheckRecommendInfo(gun);
    GrantGun();
    QuestManager::Counter(QuestType::GunAcquired, gun.idItem);
    ReportPurchase(DNATransactionBuy::WEAPON, ToText(gun.idItem), "Weapon_" + gun.picName, price);
    TrackingManager::LogBuyGun(gun.picName, static_cast<float>(price.amount), price.currency, "WeaponShop", "None",
                               isSalePrice,
                               TrackingManager::LogDashboard::FACEBOOK | TrackingManager::LogDashboard::APPSFLYER);
}

void ControlInfoItemShop::GrantGun() {
    ZSystem& hub = *ZSystem::instance();
    hub.GiveGun(itemConfig->idItem);
    hub.SaveChange();
}

void ControlInfoItemShop::ReportPurchase(DNATransactionBuy kind, const std::string& itemId, std::string received,
                                         GunPrice price) {
    DeltaDNATrackingMng::Transaction_BuySomethings(
        kind, ZSystem::instance()->level(), itemId, {{DNAPackageType::ITEM, std::move(received), "PREMIUM", 1}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, price.IsCash() ? "GAME_CASH" : "GOLD", "PREMIUM", price.amount}}, -1);
}

void ControlInfoItemShop::BuySomeBullet() {
    const ItemConfig& gun = *itemConfig;
    if (!IsCanBuyMoreAmmo() || !CheckAffordable(GunPrice::Of(GetCurTypeAmmoPrice(gun), GetCurAmmoPrice(gun)))) return;

    *TextChangeEff::isShowAtPos = true;
    *TextChangeEff::posShow = btnAmmo->Position();
    ZSystem::instance()->BuySomeBullet(gun.idItem);
    ZSystem::instance()->SaveChange();
    DailyQuestManager::Counter(DailyQuestType::BuyBulletInShop);
    controlShop->RefreshAllItem();
}

// ---- Crafting

std::optional<ControlInfoItemShop::Pieces> ControlInfoItemShop::PiecesOfGun() const {
    const Row<WeaponSkinRecord> look =
        ConfigManager::instance()->configItemSkin()->GetSkinRecord(itemConfig->picName, OwnLook);
    const SkinData* skins = Profile().gunSkinData.Find(itemConfig->picName);
    if (!look || !skins) return std::nullopt;
    return Pieces{skins->GetPart(OwnLook), look->numOfPart};
}

void ControlInfoItemShop::CraftClick() {
    const std::optional<Pieces> pieces = PiecesOfGun();
    if (!pieces || IsPlayerHaveThis(itemConfig->idItem)) return;
    if (pieces->collected < pieces->needed) return SayPiecesAreMissing();
    Profile().gunSkinData[itemConfig->picName].AddPart(OwnLook, -pieces->needed);
    GrantGun();
}

void ControlInfoItemShop::SayPiecesAreMissing() {
    const ZSystem& hub = *ZSystem::instance();
    const Ref<ZMessageBox> box = ZMessageBox::instance();
    if (!hub.lazyEventController->isValidMonkeyEventTimeAndDownloadDone()) {
        const int text = hub.isNetworkAvailable() ? TextId::PiecesComeFromEvent : TextId::PiecesNeedConnection;
        return box->Show(ZMessageType::OKBtnOnly, "NOTICE", ZUtil::GetString(text), ZMessageBox::Closing());
    }
    const auto goToEvent = On(this, [this] {
        controlShop->LeaveForOtherMode();
        GuiManager::instance()->eventGunTrial()->ShowEvent();
    });
    box->Show(ZMessageType::Question, "NOTICE", ZUtil::GetString(TextId::WinPiecesQuestion), CloseBoxThen(goToEvent),
              ZMessageBox::Closing());
}

// ---- An owned gun

void ControlInfoItemShop::EquipThisItem() {
    ZSystem& hub = *ZSystem::instance();
    const int gunId = itemConfig->idItem;
    hub.EquipedItems(FirstSlot, gunId);
    if (NewGunType{itemConfig->gunType} == NewGunType::Riffle) hub.EquipedPVPItems(SecondSlot, gunId);
    if (NewGunType{itemConfig->gunType} == NewGunType::ShotGun) hub.EquipedPVPItems(FirstSlot, gunId);
    controlShop->EquipItemRefresh();
}

void ControlInfoItemShop::UpgradeThisItem() {
    controlShop->ShowUpgradePart(false, std::nullopt, ArrivedPartOf(itemConfig->idItem));
}

// ---- Guns of World Ops

void ControlInfoItemShop::GoWorldOPS() {
    if (!RegionManager::IsWorldOpsUnlock())
        return ShowOkBox(ZUtil::ParseString(TextId::WorldOpsIsLocked, ZDefine::MISSION_UNLOCK_WORLD_QUESTS,
                                            ZDefine::REGION_UNLOCK_WORLD_QUESTS));
    controlShop->LeaveForOtherMode();
    if (GuiManager::instance()->IsScreenActive(ScreenId::worldOps)) return;  // the player had come from there
    ControlMap2D::instance()->EnterRegion();
    RegionMap::instance()->CallOnClickWO();
}

void ControlInfoItemShop::CheatGetGunWorldOPS() {
    if (ZSystem::instance()->isUseCheat) GrantGun();
}

}  // namespace game
