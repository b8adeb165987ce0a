#include "game/shop/boxes/BoxVideos.hpp"

#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/shop/boxes/BattleChestUI.hpp"
#include "game/shop/boxes/BattleChestUnlock.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/shop/boxes/LootBoxShopUI.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"

namespace game::BoxVideos {
namespace {

constexpr int FreeBoxId = 1;
constexpr std::int64_t SecondsInAnHour = 3600;

void Watch(AdsManager::MEDIATION_STATE reward, TrackingManager::IMPRESSADS_TYPE impression) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable()) return ShowOkBox(ZUtil::GetString(TextId::NeedsInternet));
    if (!hub->adsManager->Show(AdsManager::TAG_POST_LOOTBOX, AdsManager::MEDIATION_TYPE::REWARDED_VIDEO))
        return ShowOkBox(ZUtil::GetString(TextId::NoSupplyVideo));
    TrackingManager::LogImpressedByAds(impression, TrackingManager::IMPRESSADS_RESULT::WATCHED,
                                       TrackingManager::LogDashboard::ALL);
    hub->adsManager->SetState(reward);
}

}  // namespace

void WatchForFreeBox() { Watch(AdsManager::MEDIATION_STATE::LOOTBOX, TrackingManager::IMPRESSADS_TYPE::LOOTBOX); }

void WatchToShortenWait(int slot) {
    *BattleChestUnlock::curSlotIdReduceTime = slot;
    Watch(AdsManager::MEDIATION_STATE::REDUCE_LOOTBOX_WAITTIME,
          TrackingManager::IMPRESSADS_TYPE::REDUCE_LOOTBOX_WAITTIME);
}

void GiveFreeBox() {
    const Row<KLootBox> box = ConfigManager::instance()->configKLootBox()->GetLootBox(FreeBoxId);
    if (!box || !LootBoxManager::HasContents(*box)) return;
    LootBoxFreeTime& free = LootBoxManager::data().LootBoxSlots_NextFreeTime[box->id];
    free.count = Add(free.count, 1);
    if (free.count < box->freePerDay)
        free.time = LootBoxManager::CurrentTime() + Whole(box->freeWaitTime) * SecondsInAnHour;
    LootBoxOpeningUI::Show(box, std::nullopt, false, false);
    GuiManager::instance()->lootBoxShopUI()->RefreshFreeBoxTime();
}

void ShortenWait() {
    const int slot = std::exchange(*BattleChestUnlock::curSlotIdReduceTime, BattleChestUnlock::NoSlot);
    const Row<LootBoxData> waiting = LootBoxManager::BoxIn(slot);
    // An event can end during the video, and its box is then unknown.
    const Row<KLootBox> box = waiting ? waiting->GetConfig() : nullptr;
    if (!box) return;
    waiting->canReduceTime = false;
    waiting->time -= Whole(box->reduceTimePercent / 100 * box->waitTime * 60);
    ZSystem::instance()->SaveChange();
    BattleChestUI::RefreshIfShown();
}

}  // namespace game::BoxVideos
