#include <algorithm>
#include <utility>

#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/guns/SaleOffGunType.hpp"
#include "game/offers/promos/PromoPackIntro.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

/// Of the first region's main missions.
constexpr int MissionThatBringsSupplyOffers = 10;

/// Why the offer of a gun is closed for good. The numbers are saved.
enum class ClosedBecause { GunIsOutclassed = 2, PlayerCanPay = 3, GunHasNoPrice = 4 };

/// Whether the player owns the gun, or a stronger one of its type.
bool IsOutclassed(const ItemConfig& offered, UserData& profile) {
    const std::vector<int>& guns = GunInfos::mapGunIds();
    return std::any_of(std::ranges::find(guns, offered.idItem), guns.end(), [&](int gunId) {
        return profile.guns().Has(gunId) &&
               ConfigManager::instance()->configItem()->GetConfigByID(gunId)->gunType == offered.gunType;
    });
}

/// Gives the offer the first of its discounts that the player cannot pay yet; else answers why there is none.
std::optional<ClosedBecause> ChooseDiscount(RecommendGunInfo& offer, ZSystem& hub) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(offer.gunId);
    if (!gun) return ClosedBecause::GunHasNoPrice;
    if (IsOutclassed(*gun, *hub.userData)) return ClosedBecause::GunIsOutclassed;

    offer.offerRate = 0;
    const bool costsGold = offer.priceType == PriceType::PriceTypePay;
    const int fullPrice = costsGold ? gun->priceUnlock : offer.priceType == PriceType::PriceTypeGame ? gun->price : 0;
    if (fullPrice < 1) return ClosedBecause::GunHasNoPrice;
    for (const float rate : {offer.offerRate1, offer.offerRate2}) {
        const int price = Nearest(fullPrice * (100.0 - rate) / 100);
        if ((costsGold ? hub.payMoney() : hub.gameMoney()) >= price) continue;
        offer.offerRate = rate;
        offer.offerPrice = price;
        return std::nullopt;
    }
    return ClosedBecause::PlayerCanPay;
}

}  // namespace

// ---- When the map is shown

void RegionMap::CheckingSaleoffBoostItem4IncompleBattle() {
    using enum DialogNotEnough::eTypeMoney;
    ZSystem& hub = *ZSystem::instance();
    if (hub.previousBattleStatus != PreviousBattleStatus::LOSE) return;
    if (!IsUnlockMissionByRegion(MissionThatBringsSupplyOffers, 1)) return;

    hub.previousBattleStatus = PreviousBattleStatus::NONE;
    if (hub.grenadesCount() > 0 && hub.aidKitCount() > 0) return;
    GuiManager::instance()->Open(ScreenId::dialogNotEnoughController,
                                 {hub.grenadesCount() > 0 ? BoostOffer_AIDs : BoostOffer_Grenade});
}

void RegionMap::ProcessRecommendGun() {
    ZSystem& hub = *ZSystem::instance();
    std::optional<RecommendGunInfo>& offer = hub.userData->recommendGunInfo;
    if (!offer || hub.userData->recommendGunStatus.Has(offer->id)) return;
    if (const std::optional<ClosedBecause> reason = ChooseDiscount(*offer, hub)) {
        hub.userData->recommendGunStatus.Set(offer->id, static_cast<int>(*reason));
    } else if (offer->offerRate != 0) {
        QueueGunOffer({SaleOffGunType::GUN_RECOMMEND});
    }
}

void RegionMap::CheckGunTrialSaleOff() {
    const int gunId = ZSystem::instance()->SaleOffTrialGunId;
    if (gunId == 0 || ZSystem::instance()->CheckHaveGun(gunId)) return;
    QueueGunOffer({SaleOffGunType::GUN_TRIAL_SALE_OFF, gunId});
}

/// The popup is also told what is selected when it opens: mission, kind of mission and region. One that waits keeps
/// others off; what they offer is looked for at each showing.
void RegionMap::QueueGunOffer(const Values& offer) {
    if (PopupController::Instance()->HavePopup(DISPLAY_TYPE::REGIONMAP, POPUP_NAME::RECOMMENDGUN)) return;
    QueueScreen(POPUP_NAME::RECOMMENDGUN, DISPLAY_TYPE::REGIONMAP, On(this, [this, offer] {
                    Values params = offer;
                    params.insert(params.end(), {GetCurMissionId(), GetCurMissionType(), GetCurRegionId()});
                    GuiManager::instance()->Open(ScreenId::recommendGunController, params);
                }));
}

// ---- The button of the starter promotion

bool RegionMap::MayShowPromoPack() {
    const bool hasComeFarEnough = Profile().isPlayedMainMission5 || GetLastestUnlockedRegionId() > 1;
    if (!hasComeFarEnough || IsRegionLock()) return false;
    if (IsRegionReadyToPlay()) return true;
    const std::string scene = ShownSceneNames().front();
    return scene.empty() || DownloadManager::Instance()->IsBundleCached(BundleFile(scene));
}

void RegionMap::CheckPromoPackIntro() {
    const Row<RecommendRecord> promo = StarterPromo::Current();
    const bool isShown = promo && MayShowPromoPack() && StarterPromo::IsOnSale(*promo);
    btnPromoPack->Object().SetOn(isShown);
    // Once in a run the starter pack is offered, either by this or by the pack's own dialog.
    bool& wasIntroduced = Profile().isShowingPromoPackIntro;
    if (!isShown || wasIntroduced || !StarterPromo::IsRunning(StarterPromo::First)) return;
    if (StarterPromo::SellsOwnedGun(StarterPromo::First)) return;
    if (std::exchange(*ZSystem::showPromoPackCurSection, true)) return;
    wasIntroduced = true;
    QueueScreen(POPUP_NAME::STARTERPACKINTRO, DISPLAY_TYPE::REGIONMAP,
                Unowned([] { GuiManager::instance()->promoPackIntro()->Show(); }),
                [] { return StarterPromo::IsRunning(StarterPromo::First); });
}

void RegionMap::UpdatePromoPackTimer() {
    if (!btnPromoPack->Object().IsActive()) return;
    const Row<RecommendRecord> promo = StarterPromo::Current();
    const Duration left = promo ? StarterPromo::TimeLeft(*promo) : Duration{};
    if (left <= Duration{}) return btnPromoPack->Object().SetOn(false);
    if (promoSecond.HasChanged(left)) btnPromoPack_Timer->SetText(ZUtil::TimeToString(left));
}

void RegionMap::PromoPack_OnClick() { ControlMap2D::instance()->OpenStore(); }

}  // namespace game
