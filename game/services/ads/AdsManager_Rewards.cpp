#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "game/battle/hud/ReviveUIController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/missions/result/UIResultControl.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/offers/luck/TimingGiftController.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/seasons/fight/PVPResultUI.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/ads/GuiWatchVideo.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/shop/boxes/BoxVideos.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using enum AdsManager::MEDIATION_STATE;

/// What analytics hear of a reward, as of a thing that was bought with one's time.
struct Trade {
    std::string_view itemId;
    DNAPackageType packageType = DNAPackageType::VIRTUAL_ITEM;
    std::string_view itemType = "GRIND";
};

constexpr Trade ItemTrade(std::string_view itemId) { return {itemId, DNAPackageType::ITEM, "PREMIUM_GRIND"}; }

struct VideoReward {
    AdsManager::MEDIATION_STATE placement;
    void (*give)(AdsManager& ads);
    int VideoAdsInfo::*counter = nullptr;  ///< beside the count of all videos
    std::string_view gained;               ///< its name in `AdsManager::gainedResource`
    Trade trade;                           ///< without an item's id, none is reported
    bool hasNext = true;                   ///< the placement may soon offer another video
};

// ---- What each placement gives. A screen may have closed while its video played; then there is nothing to change.

void GiveSpin(AdsManager&) {
    if (const auto spin = GuiManager::instance()->timingGiftController->controlTimingGift) spin->SetVideoSpin();
}

void Revive(AdsManager&) {
    if (const auto dialog = GuiManager::instance()->reviveUIController->reviveUI) dialog->ReSpawn(true, true);
}

void DoubleReward(AdsManager&) {
    if (const auto result = GuiManager::instance()->uiResultControl->GetControlResult()) result->DoubleReward();
}

void DoubleMedals(AdsManager&) {
    const Ref<GuiManager> gui = GuiManager::instance();
    if (gui->IsScreenActive(ScreenId::pvpResultUI)) gui->pvpResultUI()->DoubleReward();
}

void GiveGold(AdsManager& ads) { ads.gainedResource = GuiManager::instance()->guiWatchVideo->GiveGift(); }

void GiveGoldOnMap(AdsManager& ads) {
    ads.Fetch(AdsManager::MEDIATION_TYPE::INTERSTITIAL, WORLDMAP);
    GiveGold(ads);
}

void GiveEnergy(AdsManager&) { ZSystem::instance()->IncreaseAP(1, ActionPointType::MAIN); }
void GiveWorldOpsEnergy(AdsManager&) { WorldOpsServerController::WORequest_IncreaseAP(false, 0); }
void GivePvPEnergy(AdsManager&) { PvPServerController::PVPRequest_IncreaseAP(false, 0); }

void CloseSupplyOffer() {
    if (const auto dialog = GuiManager::instance()->dialogNotEnoughController->dialog) dialog->BtnCancel();
}

void GiveGrenade(AdsManager&) {
    ZSystem::instance()->UpdateGrenades(1, false);
    CloseSupplyOffer();
}

void GiveAidKit(AdsManager&) {
    ZSystem::instance()->UpdateAidKit(1, false);
    CloseSupplyOffer();
}

void GiveFreeBox(AdsManager&) { BoxVideos::GiveFreeBox(); }
void ShortenWait(AdsManager&) { BoxVideos::ShortenWait(); }

constexpr VideoReward Rewards[] = {
    {SPIN, GiveSpin, &VideoAdsInfo::adsSpin},
    {RESPAWN, Revive, &VideoAdsInfo::adsReSpawn, "RESPAWN"},
    {.placement = WINGAME,
     .give = DoubleReward,
     .counter = &VideoAdsInfo::adsDoubReward,
     .gained = "DOUBLE_REWARDS",
     .hasNext = false},
    {.placement = DOUBLE_CASH_PVP, .give = DoubleMedals, .hasNext = false},
    {WORLDMAP, GiveGoldOnMap, &VideoAdsInfo::adsWorldMap},
    {FREEGOLD, GiveGold},
    {INCREASE_AP, GiveEnergy, &VideoAdsInfo::adsIncreateAP, "AP", {"AP"}},
    {INCREASE_WORLDOPS_AP, GiveWorldOpsEnergy, &VideoAdsInfo::adsIncreateWOAP, "WOAP", {"WOAP"}},
    {INCREASE_PVP_AP, GivePvPEnergy, &VideoAdsInfo::adsIncreateWOAP, "PVPAP", {"PVPAP"}},
    {FREE_GRENADE, GiveGrenade, &VideoAdsInfo::adsIncreateWOAP, "", ItemTrade("Grenades")},
    {FREE_AID, GiveAidKit, &VideoAdsInfo::adsIncreateWOAP, "", ItemTrade("AidKit")},
    {LOOTBOX, GiveFreeBox, &VideoAdsInfo::adsIncreateWOAP, "LOOTBOX", {"LOOTBOX"}},
    {REDUCE_LOOTBOX_WAITTIME,
     ShortenWait,
     &VideoAdsInfo::adsIncreateWOAP,
     "REDUCE_LOOTBOX_WAITTIME",
     {"REDUCE_LOOTBOX_WAITTIME"}},
};

void CountVideo(VideoAdsInfo& watched, int VideoAdsInfo::*counter) {
    if (counter) watched.*counter = Add(watched.*counter, 1);
    watched.viewAdsCount = Add(watched.viewAdsCount, 1);
}

void Report(const Trade& trade) {
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::ACTION_POINT, ZSystem::instance()->level(), trade.itemId,
        {{trade.packageType, std::string(trade.itemId), std::string(trade.itemType), 1}},
        {{DNAPackageType::VIRTUAL_ITEM, "FREETIME", "PREMIUM", 1}}, -1);
}

}  // namespace

void AdsManager::OnVideoFinishedState(MEDIATION_STATE state) {
    gainedResource.Clear();
    const auto reward = std::ranges::find(Rewards, state, &VideoReward::placement);
    if (reward == std::end(Rewards)) return;

    const Ref<ZSystem> hub = ZSystem::instance();
    if (reward->hasNext) Fetch(MEDIATION_TYPE::REWARDED_VIDEO, state);
    CountVideo(hub->userData->dicVideoAdsInfo, reward->counter);
    reward->give(*this);
    if (!reward->gained.empty()) gainedResource.Set(std::string(reward->gained), 1);

    const bool isTrade = !reward->trade.itemId.empty();
    if (isTrade || state == WORLDMAP) DailyQuestManager::Counter(DailyQuestType::FreeGold);
    if (isTrade) Report(reward->trade);
    hub->SaveChange();
}

}  // namespace game
