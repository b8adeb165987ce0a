#include "game/offers/daily/DailyBonusGui.hpp"

#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Enum.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "game/offers/daily/DailyRewardKind.hpp"
#include "game/offers/daily/ItemDailyBonus.hpp"
#include "game/offers/daily/LoginStreak.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

/// The day of the streak whose reward was counted and is not paid yet. It is written with the profile, in one save.
constexpr std::string_view UnpaidDayKey = "unpaidDailyBonusDay";

LoginStreak StreakOf(const ZSystem& hub) { return {hub.dayFirstGetGift(), hub.countLastDayGift()}; }

/// Answers whether the day is a new one for the streak.
bool CountVisitOn(int today, ZSystem& hub) {
    LoginStreak streak = StreakOf(hub);
    const bool isNewDay = streak.CountVisit(today);
    hub.SetDayFirstGetGift(streak.firstDay);
    hub.SetCountLastDayGift(streak.lastDay);
    return isNewDay;
}

void ResetForNewDay(ZSystem& hub) {
    hub.dailyQuestManager->Init(true);
    hub.eventQuestManager->Init(true);
    if (ServerConfigManager::instance()->isMonkeyEventValid && !hub.userData->crossbowminieventdata.empty())
        EventGunTrial::MonkeyEventResetDaily();
    hub.SetFreeSpinInNewDay(false);
    hub.SetFreeVideoWatched(0);
    hub.adsManager->ReSetNewDay();
    hub.userData->RemainTimeOfPlayEndless = 1;
    hub.RefreshEndlessWaveReward();
    hub.ResetTimeChallengeForLogger();
    hub.ResetFreeBoxTime();
}

/// Once, the bonus comes between a battle and the return to the region map.
void EnterRegionIfItWaits() {
    const Ref<ControlMap2D> map = ControlMap2D::instance();
    if (std::exchange(map->firstTimeDailyRewardRegion, false)) map->EnterRegion();
}

void GiveDailyGun(int gunId, ZSystem& hub) {
    hub.UnlockItemGun(gunId);
    hub.InventoryUpdate(gunId, DataPlayerDefault::Default_LevelGun);
    if (const Ref<ControlShop> shop = ControlShop::IfMade()) shop->RefreshAllItem();
}

/// Answers the name under which analytics hear of it.
std::string GiveDailyItem(const DailyBonusConfig& reward, ZSystem& hub) {
    switch (reward.type) {
    case DailyRewardKind::Gold:
        hub.AddPayMoney(reward.num);
        TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::LOGIN_BONUS, reward.num,
                                        TrackingManager::LogDashboard::FACEBOOK);
        return "GOLD";
    case DailyRewardKind::Cash: hub.AddGameMoney(reward.num); return "CASH";
    case DailyRewardKind::Grenades: hub.UpdateGrenades(reward.num, true); return "GRENADE";
    case DailyRewardKind::AidKits: hub.UpdateAidKit(reward.num, true); return "AIDKIT";
    default: hub.AddBoostItems(reward.type, reward.num, true); return DailyBonusGui::GetBoostItemsName(reward.type);
    }
}

}  // namespace

void DailyBonusGui::Describe(ClassList<DailyBonusGui>& it) {
    FIELDS(listItemDaily, lbBtnClam);
    METHODS(GiveGiftDailyReward, BtnBackClick);
}

void DailyBonusGui::ShowMe(Date serverDate) {
    ZSystem& hub = *ZSystem::instance();
    const int today =
        hub.isUseCheat ? ZUtil::GetNumberOfDayFromMilestone() : ZUtil::GetNumberOfDayFromMilestoneServer(serverDate);
    if (today == -1 || TutorialManager::IsFirstStoryPlaying()) return ReleasePopupQueue();

    if (CountVisitOn(today, hub)) BeginRewardDay(StreakOf(hub).Day());
    const int unpaidDay = Preferences::Get<int>(UnpaidDayKey);
    if (!DailyBonusOf(unpaidDay)) {
        ReleasePopupQueue();
        return EnterRegionIfItWaits();
    }

    InitItemDailyReward(unpaidDay);
    Open(false);
    ControlMap2D::instance()->showedDailyRewards = true;
    ControlMap2D::instance()->mainMenu->SetOn(false);
}

void DailyBonusGui::ForgetUnpaidDay() { Preferences::Delete(UnpaidDayKey); }

void DailyBonusGui::BeginRewardDay(int streakDay) {
    ZSystem& hub = *ZSystem::instance();
    GiveGift(DailyBonusOf(Preferences::Get<int>(UnpaidDayKey)));
    Preferences::Set(UnpaidDayKey, streakDay);
    ResetForNewDay(hub);
    hub.MarkChanged();
    hub.SaveGameLocal();
}

void DailyBonusGui::ShowViewOnly() {
    InitItemDailyReward(StreakOf(*ZSystem::instance()).Day());
    Open(true);
}

void DailyBonusGui::Open(bool isViewOnly) {
    isGiveGift = !isViewOnly;
    lbBtnClam->SetText(isViewOnly ? "OK" : "CLAIM");
    ControlMap2D::instance()->isOpenningDailyPack = true;
    Object().SetOn(true);
}

void DailyBonusGui::InitItemDailyReward(int streakDay) {
    const int todaysCell = (streakDay - 1) % MAXGIF;
    int cell = 0;
    for (const Ref<ItemDailyBonus> item : listItemDaily) {
        item->_Init(DailyBonusOf(streakDay - todaysCell + cell), cell <= todaysCell, cell == todaysCell);
        ++cell;
    }
    dailyBonusConfig = DailyBonusOf(streakDay);
}

void DailyBonusGui::GiveGiftDailyReward() {
    if (std::exchange(isGiveGift, false)) {
        GiveGift(dailyBonusConfig);
        Preferences::Delete(UnpaidDayKey);
        ZSystem::instance()->SaveChange();
    }
    BtnBackClick();
    EnterRegionIfItWaits();
}

void DailyBonusGui::GiveGift(Row<DailyBonusConfig> reward) {
    if (!reward) return;
    ZSystem& hub = *ZSystem::instance();
    if (reward->type == DailyRewardKind::Gun) return GiveDailyGun(reward->num, hub);
    const std::string name = GiveDailyItem(*reward, hub);
    TrackingManager::LogDailyRewards(
        hub.countLastDayGift() - hub.dayFirstGetGift(), name, reward->num,
        TrackingManager::LogDashboard::FACEBOOK | TrackingManager::LogDashboard::APPSFLYER);
}

std::string DailyBonusGui::GetBoostItemsName(int itemId) {
    const BoostItems boost = ShopItems::BoostOf(itemId);
    return boost == BoostItems::None ? "unknown" : NameOf(boost);
}

void DailyBonusGui::BtnBackClick() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Hide(gui->dailyBonusGuiController);
}

void DailyBonusGui::HideMe() {
    Object().SetOn(false);
    ControlMap2D::instance()->isOpenningDailyPack = false;
    ControlMap2D::instance()->mainMenu->SetOn(true);
    ReleasePopupQueue();
}

}  // namespace game
