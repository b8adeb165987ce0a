#include "game/offers/daily/DailyBonus.hpp"

#include "engine/assets/Preferences.hpp"
#include "engine/core/Enum.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/daily/DailyRewardKind.hpp"
#include "game/offers/daily/LoginStreak.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

/// Written with the profile, in one save.
constexpr std::string_view DueDayKey = "unpaidDailyBonusDay";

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
