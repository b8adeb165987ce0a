#include "game/screens/ShowAdAtLose.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/payments/BankShopTab.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupHolds.hpp"

namespace game {
namespace {

constexpr int LossesToAdvantageTip = 4;
constexpr int LossesToReloadTip = 10;

constexpr std::string_view AdvantageTip = "{0} can help you get advantage when facing with zombies.";
constexpr std::string_view ReloadTip =
    R"("No Reload" booster will save your reload time. More time to shoot, more time to kill zombies.)";

// The `typeA` of the bank's packs.
constexpr int GrenadePack = 0;
constexpr int NoReloadPack = 11;
constexpr int AdvantagePacks[] = {12, 13, 16};

bool IsInStock(BoostItems boost) { return ZSystem::instance()->GetRemainBoostItemValue(boost) > 0; }

void FacePlayer(SceneObject& panel, bool isFacing) { panel.SetLocalEuler({0, isFacing ? 0 : 90, 0}); }

}  // namespace

void ShowAdAtLose::Describe(ClassList<ShowAdAtLose>& it) {
    FIELDS(go1, go2, lbTextIntro, spIcon, spIconGun);
    METHODS(CheckIt, CloseAd, ShowOnMap);
}

void ShowAdAtLose::OnStart() {
    LoadingManager::instance()->LoadingSceneEnd.Add(this, &ShowAdAtLose::LoadingSceneEnd);
    CloseAd();
}

void ShowAdAtLose::LoadingSceneEnd() {
    CancelCalls("ShowOnMap");
    if (ZSystem::instance()->curSceneID == SceneID::Map) CallLater("ShowOnMap");
}

/// The map forgets all back buttons as it loads. A screen that the player comes back to puts its own on top, as does
/// an offer that may come with it. The tip's must come after them, and after a purchase that the offer led to.
void ShowAdAtLose::ShowOnMap() {
    constexpr float Moment = 0.05f;
    const Ref<GuiManager> gui = GuiManager::instance();
    const bool isBuying = gui->IsScreenActive(ScreenId::guiPayment) || gui->IsScreenActive(ScreenId::controlShop);
    if (isBuying || !MayPopupOpen(DISPLAY_TYPE::ANYWHERE)) return CallLater("ShowOnMap", Moment);
    ShowItemByLoseCount();
}

// ---- Which tip

std::optional<ShowAdAtLose::Tip> ShowAdAtLose::TakeDueTip() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (TakeTurnOf(LossesToAdvantageTip)) {
        if (hub->idGunRecommand == 0 || hub->CheckHaveGun(hub->idGunRecommand)) return std::nullopt;
        return DrawAdvantageTip();
    }
    if (hub->countLoseToAd < LossesToReloadTip || IsInStock(BoostItems::NeverReload)) return std::nullopt;
    hub->countLoseToAd = 0;
    listShowed.clear();
    return Tip{Kind::Pack, NoReloadPack, ReloadTip};
}

bool ShowAdAtLose::TakeTurnOf(int losses) {
    if (ZSystem::instance()->countLoseToAd != losses || std::ranges::count(listShowed, losses) > 0) return false;
    listShowed.push_back(losses);
    return true;
}

ShowAdAtLose::Tip ShowAdAtLose::DrawAdvantageTip() {
    // The packs hold boosts for one battle each, which only the modes of the world map take.
    const bool isOnWorldMap = ZSystem::instance()->subMapState() == SubMapState::MAP_STATE_NONE;
    const int choice = Random::Shared().Below(100) % (isOnWorldMap ? 5 : 2);
    if (choice == 0) return {Kind::Gun, ZSystem::instance()->idGunRecommand, AdvantageTip};
    if (choice == 1) return {Kind::Grenades, GrenadePack, AdvantageTip};
    return {Kind::Pack, AdvantagePacks[choice - 2], AdvantageTip};
}

// ---- Showing it

void ShowAdAtLose::ShowItemByLoseCount() {
    const std::optional<Tip> tip = TakeDueTip();
    Object().SetOn(tip.has_value());
    if (!tip) return;
    typeAd = tip->kind;
    idItemAd = tip->id;

    const bool isGun = typeAd == Kind::Gun;
    FacePlayer(*go1, !isGun);
    FacePlayer(*go2, isGun);
    const std::optional<std::string> name = isGun ? ShowGun() : ShowItem();
    lbTextIntro->SetText(name ? Fill(ZUtil::GetString(tip->text), *name) : "");
}

std::optional<std::string> ShowAdAtLose::ShowGun() {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(idItemAd);
    if (!gun) return std::nullopt;
    spIconGun->Show(idItemAd);
    return ZUtil::GetString(gun->idName);
}

std::optional<std::string> ShowAdAtLose::ShowItem() {
    const Row<PackConfig> pack = ConfigManager::instance()->configBasicGamePack()->GetConfigByTypeA(idItemAd);
    if (!pack) return std::nullopt;
    const bool isGrenades = typeAd == Kind::Grenades;
    spIcon->SetSpriteName(isGrenades ? "ItemGra" : pack->icon);
    if (ZUtil::CheckAtlatHaveSprite(spIcon)) spIcon->NaturalSize();
    return isGrenades ? ZUtil::GetString("Grenade") : ZUtil::GetString(pack->idText);
}

void ShowAdAtLose::CheckIt() {
    switch (typeAd) {
    case Kind::Gun: ControlShop::ShowShop(idItemAd, false, false); break;
    case Kind::Grenades: GuiPayment::ShowPayment(BankShopTab::Item); break;
    case Kind::Pack: GuiPayment::ShowPayment(BankShopTab::Extra, idItemAd); break;
    }
    CloseAd();
}

}  // namespace game
