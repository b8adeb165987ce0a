#include "game/offers/daily/DailyBonus.hpp"

#include "engine/assets/Preferences.hpp"
#include "engine/core/Enum.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/daily/DailyRewardKind.hpp"
#include "game/offers/daily/LoginStreak.hpp"
#include "game/online/ServerTimeText.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

/// Written with the profile, in one save.
constexpr std::string_view DueDayKey = "unpaidDailyBonusDay";
constexpr std::string_view PlayersDatesKey = "dailyBonusByPlayersDates";

/// Whether the server's calendar reaches that day, in days since 2011-01-01, while the player's date is one before it.
bool BeginsEarlierOnServer(int day) {
    const Date midnight = Date::Of(2011, 1, 1) + Duration::FromDays(day);
    return *ParseTimeText(FormatDate(midnight, ServerTimeFormat).append(ServerZone)) < midnight;
}

/// Answers the name under which analytics hear of it.
std::string GiveItem(const DailyBonusConfig& reward, ZSystem& hub) {
    switch (reward.type) {
    case DailyRewardKind::Gold:
        hub.AddPayMoney(reward.num);
        TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::LOGIN_BONUS, reward.num,
                                        TrackingManager::LogDashboard::FACEBOOK);
        return "GOLD";
    case DailyRewardKind::Cash: hub.AddGameMoney(reward.num); return "CASH";
    case DailyRewardKind::Grenades: hub.UpdateGrenades(reward.num, true); return "GRENADE";
    case DailyRewardKind::AidKits: hub.UpdateAidKit(reward.num, true); return "AIDKIT";
    default: hub.AddBoostItems(reward.type, reward.num, true); return DailyBonus::NameOfBoost(reward.type);
    }
}

void Give(const DailyBonusConfig& reward, ZSystem& hub) {
    if (reward.type == DailyRewardKind::Gun) {
        hub.GiveGun(reward.num);
        return;
    }
    const std::string name = GiveItem(reward, hub);
    TrackingManager::LogDailyRewards(
        hub.countLastDayGift() - hub.dayFirstGetGift(), name, reward.num,
        TrackingManager::LogDashboard::FACEBOOK | TrackingManager::LogDashboard::APPSFLYER);
}

}  // namespace

void DailyBonus::CountByPlayersDates() {
    if (Preferences::Get(PlayersDatesKey, 0) == 1) return;
    Preferences::Set(PlayersDatesKey, 1);

    ZSystem& hub = *ZSystem::instance();
    const int lastDay = hub.countLastDayGift();
    const int lastPlayed = ZUtil::GetNumberOfDayFromMilestoneServer(Date{hub.userData->lastLocalTimePlaying});
    if (lastDay == 0 || lastDay != lastPlayed + 1 || !BeginsEarlierOnServer(lastDay)) return;
    hub.SetDayFirstGetGift(hub.dayFirstGetGift() - 1);
    hub.SetCountLastDayGift(lastDay - 1);
    SaveOnDevice(hub);
}

bool DailyBonus::BeginDay(int today) {
    ZSystem& hub = *ZSystem::instance();
    LoginStreak streak{hub.dayFirstGetGift(), hub.countLastDayGift()};
    const bool isNewDay = streak.CountVisit(today);
    if (isNewDay) PayDue();
    hub.SetDayFirstGetGift(streak.firstDay);
    hub.SetCountLastDayGift(streak.lastDay);
    if (isNewDay) Preferences::Set(DueDayKey, streak.Day());
    return isNewDay;
}

int DailyBonus::DueDay() {
    const int day = Preferences::Get<int>(DueDayKey);
    return DailyBonusOf(day) ? day : 0;
}

void DailyBonus::PayDue() {
    if (const Row<DailyBonusConfig> reward = DailyBonusOf(DueDay())) Give(*reward, *ZSystem::instance());
    ForgetDue();
}

void DailyBonus::ForgetDue() { Preferences::Delete(DueDayKey); }

std::string DailyBonus::NameOfBoost(int itemId) {
    const BoostItems boost = ShopItems::BoostOf(itemId);
    return boost == BoostItems::None ? "unknown" : NameOf(boost);
}

}  // namespace game
