#include "game/payments/bank/SellingAPBox.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigAP.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/payments/bank/TextIds.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/SwitchButton.hpp"
#include "game/ui/TextIds.hpp"

namespace game {
namespace {

using AdKind = TrackingManager::IMPRESSADS_TYPE;
using AdResult = TrackingManager::IMPRESSADS_RESULT;
using AdPlacement = AdsManager::MEDIATION_STATE;

constexpr float ParkedHeight = 9999;

/// How a pool is drawn, reported and rewarded.
struct PoolNames {
    std::string_view sprite, itemName;
    AdKind adKind;
    AdPlacement placement;
};

/// By `SellingAPType`.
constexpr PoolNames Pools[] = {
    {"energy", "AP", AdKind::AP, AdPlacement::INCREASE_AP},
    {"energyWO", "WOAP", AdKind::WOAP, AdPlacement::INCREASE_WORLDOPS_AP},
    {"energyPVP", "PVPAP", AdKind::PVPAP, AdPlacement::INCREASE_PVP_AP},
};

const PoolNames& NamesOf(SellingAPType type) { return Pools[static_cast<std::size_t>(type)]; }

struct Refill {
    int points, gold;
};

/// An over-filled pool lacks nothing.
Refill RefillOf(int curAP, int maxAP, float goldPerPoint) {
    const int missing = std::max(maxAP - curAP, 0);
    return {missing, Whole(std::ceil(static_cast<float>(missing) * goldPerPoint))};
}

std::optional<Refill> SeasonRefillOf(const std::optional<ActionPoint>& pool, float goldPerPoint) {
    if (!pool || goldPerPoint < 0) return std::nullopt;
    return RefillOf(pool->curAP, pool->maxAP, goldPerPoint);
}

/// None while the price is unknown.
std::optional<Refill> RefillOf(SellingAPType type, ActionPointType mainPool) {
    const ZSystem& hub = *ZSystem::instance();
    if (type == SellingAPType::PVP) return SeasonRefillOf(hub.pvpAp, PvPServerController::line().oneAPPrice);
    if (type == SellingAPType::WORLDOPS)
        return SeasonRefillOf(hub.worldOpsAp, WorldOpsServerController::line().oneAPPrice);
    const auto record = ConfigManager::instance()->configAP()->GetActionPointByType(static_cast<int>(mainPool));
    if (!record) return std::nullopt;
    return RefillOf(hub.GetCurAP(mainPool), hub.GetMaxAP(mainPool), record->rechargeGold);
}

/// Fills the campaign's pool, or asks the season server to fill its own. False when that request was not sent.
bool FillPool(SellingAPType type, const Refill& paid) {
    if (type == SellingAPType::PVP) return PvPServerController::PVPRequest_IncreaseAP(true, paid.gold);
    if (type == SellingAPType::WORLDOPS) return WorldOpsServerController::WORequest_IncreaseAP(true, paid.gold);
    if (paid.points > 0) ZSystem::instance()->IncreaseFullAP(ActionPointType::MAIN);
    return true;
}

void ReportRefill(SellingAPType type, const Refill& paid) {
    const PoolNames& pool = NamesOf(type);
    TrackingManager::LogImpressedByAds(pool.adKind, AdResult::ABORT, TrackingManager::LogDashboard::ALL);
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::ACTION_POINT, ZSystem::instance()->level(), pool.itemName,
        {{DNAPackageType::VIRTUAL_ITEM, std::string(pool.itemName), "GRIND", paid.points}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, "GOLD", "PREMIUM", paid.gold}}, 1);
}

}  // namespace

void SellingAPBox::Describe(ClassList<SellingAPBox>& it) {
    FIELDS(iconEnergyPanelBuy, iconEnergyPanelAds, goldPrice, goldRefillNumAP, btnGold, btnAds, lbDesAds);
    METHODS(Init, Hide, OnRefillByGoldClick, OnIncreaseAPByVideoAdsClick);
}

Ref<SellingAPBox> SellingAPBox::instance() { return GuiManager::instance()->sellingAPBox(); }

void SellingAPBox::Show(SellingAPType type) {
    currentType = type;
    iconEnergyPanelBuy->SetSpriteName(NamesOf(type).sprite);
    iconEnergyPanelAds->SetSpriteName(NamesOf(type).sprite);
    ComputeGoldForFullFill(ActionPointType::MAIN);
    Object().SetOn(true);
    Object().SetLocalPosition({0, 0, 0});
    CheckAdsButtonStatus();
}

void SellingAPBox::Hide() {
    Object().SetOn(false);
    Object().SetLocalPosition({0, ParkedHeight, 0});
}

void SellingAPBox::ComputeGoldForFullFill(ActionPointType mainPool) {
    const std::optional<Refill> refill = RefillOf(currentType, mainPool);
    if (refill) reqGolds = refill->gold;
    goldPrice->SetText(refill ? ToText(reqGolds) : "-");
    goldRefillNumAP->SetText("+ " + ToText(refill ? refill->points : 0));
    SwitchButton(*btnGold, refill.has_value());
}

void SellingAPBox::CheckAdsButtonStatus() {
    const bool hasVideo = ZSystem::instance()->adsManager->IsVideoAdsAvailable(
        AdsManager::MEDIATION_TYPE::REWARDED_VIDEO, AdPlacement::WORLDMAP);
    lbDesAds->SetText(ZUtil::GetString(hasVideo ? TextId::WatchVideoLabel : TextId::NoVideoLabel));
    btnAds->SetOn(hasVideo);
    btnAds->SetNormalSprite(hasVideo ? "button-green" : "button-black");
}

void SellingAPBox::OnRefillByGoldClick() {
    // A season's pool stays empty until its server answers, so a second finger on the button would pay again.
    if (!Object().IsOn()) return;
    ZSystem& hub = *ZSystem::instance();
    const std::optional<Refill> due = RefillOf(currentType, ActionPointType::MAIN);
    if (!due) return;
    // The pool may have filled by itself while the box was open.
    const Refill paid{due->points, due->points > 0 ? reqGolds : 0};
    if (!hub.AddPayMoney(-paid.gold)) return;
    if (FillPool(currentType, paid)) {
        ReportRefill(currentType, paid);
    } else {
        hub.AddPayMoneyInvi(paid.gold);
    }
    hub.SaveChange();
    Hide();
}

void SellingAPBox::OnIncreaseAPByVideoAdsClick() {
    const ZSystem& hub = *ZSystem::instance();
    if (!hub.isNetworkAvailable()) {
        ShowOkBox(ZUtil::GetString(TextId::NeedsInternet));
    } else if (hub.adsManager->Show(AdsManager::TAG_POST_WORLDMAP, AdsManager::MEDIATION_TYPE::REWARDED_VIDEO)) {
        const PoolNames& pool = NamesOf(currentType);
        TrackingManager::LogImpressedByAds(pool.adKind, AdResult::WATCHED, TrackingManager::LogDashboard::ALL);
        hub.adsManager->SetState(pool.placement);
    }
    Hide();
}

}  // namespace game
