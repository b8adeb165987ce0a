#include "game/services/notifications/LocalNotificationManager.hpp"

#include <algorithm>
#include <climits>
#include <iterator>
#include <optional>

#include "engine/assets/Preferences.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/services/Settings.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/daily/DailyBonus.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/notifications/DefineClass.hpp"
#include "game/services/notifications/TextIds.hpp"

namespace game {
namespace {

constexpr const char* GameTitle = "Vexhollow";

constexpr int NoonHour = 12;
constexpr std::int64_t MsPerSecond = 1000;
constexpr std::int64_t DailyIntervalMs = 86400 * MsPerSecond;
constexpr std::int64_t DailyRangeMs = 259100 * MsPerSecond;  ///< a little less than three days

struct Reminder {
    NotificationID id;
    bool UserData::*isSwitchedOn;
    /// One that is due within so many seconds is taken back while the game runs. That of PvP always comes.
    std::optional<int> lead;
};
constexpr Reminder Reminders[] = {{NotificationID::FULL_AP, &UserData::isNotifyEvent, 5},
                                  {NotificationID::FULL_AP_WORLDOPS, &UserData::isNotifyEvent, 60},
                                  {NotificationID::FULL_AP_PVP, &UserData::isNotifyEvent, std::nullopt},
                                  {NotificationID::UPGRADE_GUN_COMPLETED, &UserData::isNotifyGunRepaired, 10},
                                  {NotificationID::DAILY_MISSION, &UserData::isNotifyDailyQuest, 60},
                                  {NotificationID::DAILY_REWARDS, &UserData::isNotifyDaily, 60}};

/// Nobody is reminded of a game that has been deleted.
bool IsWanted(NotificationID id) {
    const Reminder* reminder = std::ranges::find(Reminders, id, &Reminder::id);
    return Profile().*reminder->isSwitchedOn && !Preferences::AreErased();
}

/// From when on there is a daily reward to be had, by the device's clock. Who has today's waits for the next day.
Date NextDailyReward() {
    const ZSystem& hub = *ZSystem::instance();
    const int today = ZUtil::GetNumberOfDayFromMilestoneServer(hub.PlayersNow());
    const bool hasTodays = hub.countLastDayGift() >= today && DailyBonus::DueDay() == 0;
    return hasTodays ? Clock::Local() + hub.LeftOfPlayersDay() : Clock::Local();
}

/// Each pool knows when it will be full. Those of the seasons are there after the log-in.
void RemindOfEnergy(ZSystem& hub) {
    hub.GetObjAP(ActionPointType::MAIN)->UpdateLocalNotification();
    for (const std::optional<ActionPoint>* pool : {&hub.worldOpsAp, &hub.pvpAp})
        if (*pool) (*pool)->UpdateLocalNotificationForRemoteAP();
}

/// The earliest delivery that is still worth a reminder.
std::optional<int> SecondsToNextDelivery(const UserData& profile) {
    constexpr std::int64_t ShortestWait = 20;
    std::optional<int> shortest;
    for (const auto& [gun, parts] : profile.upgradeDeliveryTime) {
        for (const auto& [part, time] : parts) {
            const std::int64_t seconds = (Date{time} - Clock::Utc()).WholeSeconds();
            if (seconds > ShortestWait) shortest = std::min(shortest.value_or(INT_MAX), Saturated<int>(seconds));
        }
    }
    return shortest;
}

}  // namespace

void LocalNotificationManager::Describe(ClassList<LocalNotificationManager>& it) { FIELDS(LargeIcon, BigPicture); }

void LocalNotificationManager::OnCreate() {
    Notifications& device = Services::Get<Notifications>();
    device.CreateNotificationChannel("vexhollow", GameTitle, "Vexhollow Notifications");
    device.RemoveAllBadger();
}

void LocalNotificationManager::PushNotificationFullAP(int secondsToWait) {
    const int text = TextId::EnergyFull[myRandInst.Below(static_cast<int>(std::size(TextId::EnergyFull)))];
    PushOnce(NotificationID::FULL_AP, text, secondsToWait);
}

void LocalNotificationManager::PushNotificationFullWorldOpsAP(int secondsToWait) {
    PushOnce(NotificationID::FULL_AP_WORLDOPS, TextId::WorldOpsEnergyFull, secondsToWait);
}

void LocalNotificationManager::PushNotificationFullPVPAP(int secondsToWait) {
    PushOnce(NotificationID::FULL_AP_PVP, TextId::PvPEnergyFull, secondsToWait);
}

void LocalNotificationManager::PushNotificationDailyMission(int secondsToWait) {
    PushOnce(NotificationID::DAILY_MISSION, TextId::DailyMissionWaits, secondsToWait);
}

void LocalNotificationManager::PushNotificationUpgradeGunCompleted(int secondsToWait, bool forceUpdate) {
    if (!forceUpdate && mapIntervals.contains(NotificationID::UPGRADE_GUN_COMPLETED)) return;
    PushOnce(NotificationID::UPGRADE_GUN_COMPLETED, TextId::GunPartDelivered, secondsToWait);
}

void LocalNotificationManager::InitDailyNotifications() {
    const Date due = NextDailyReward();
    Date noon = due.Midnight() + Duration::FromHours(NoonHour);
    if (noon < due) noon += Duration::FromDays(1);
    Push(NotificationID::DAILY_REWARDS, TextId::DailyRewardWaits, DefineClass::NOTIFICATION_STYLE_BIG_TEXT,
         noon - Clock::Local(), {.intervalMs = DailyIntervalMs, .rangeMs = DailyRangeMs});
}

void LocalNotificationManager::PushOnce(NotificationID id, int textId, int secondsToWait) {
    Push(id, textId, DefineClass::NOTIFICATION_STYLE_INBOX, Duration::FromSeconds(secondsToWait), {});
}

void LocalNotificationManager::Push(NotificationID id, int textId, Notifications::Style style, Duration wait,
                                    Notifications::Plan plan) {
    if (!IsWanted(id)) return Cancel(id);
    plan.utc = Clock::Utc() + wait;
    Services::Get<Notifications>().Schedule(static_cast<int>(id), PrepareNotification(style, ZUtil::GetString(textId)),
                                            plan);
    mapIntervals.insert_or_assign(id, Clock::Local() + wait);
}

Notifications::Notice LocalNotificationManager::PrepareNotification(Notifications::Style style,
                                                                    const std::string& text) {
    const bool showsPicture = style == DefineClass::NOTIFICATION_STYLE_BIG_PICTURE;
    return {.smallIcon = "ic_stat_nicon",
            .title = GameTitle,
            .text = text,
            .byLine = Settings::Get("notificationByLine"),
            .style = style,
            .largeIcon = largeIcon.Of(LargeIcon),
            .bigPicture = showsPicture ? bigPicture.Of(BigPicture) : nullptr,
            .vibrationMs = {200, 100, 100, 200, 200, 100},
            .lightColour = 0xffff0000,
            .lightOnMs = 500,
            .lightOffMs = 500};
}

std::shared_ptr<const Notifications::Picture> LocalNotificationManager::Packed::Of(const Held<Image>& image) {
    if (image == source) return picture;
    source = image;
    picture = nullptr;
    if (!image) return nullptr;
    if (image->Bytes().empty()) {
        Log::Warning("{}: Texture must be readable!", image->LogName());
        return nullptr;
    }
    return picture = std::make_shared<Notifications::Picture>(Notifications::Picture::Of(*image));
}

void LocalNotificationManager::Cancel(NotificationID id) {
    Services::Get<Notifications>().Cancel(static_cast<int>(id));
    mapIntervals.erase(id);
}

void LocalNotificationManager::CancelAllNotifications() {
    for (const Reminder& reminder : Reminders) Cancel(reminder.id);
}

void LocalNotificationManager::FollowSwitches() {
    for (const Reminder& reminder : Reminders)
        if (!IsWanted(reminder.id)) Cancel(reminder.id);
    RemindOfEnergy(*ZSystem::instance());
    InitDailyNotifications();
    CheckToScheduleNextUpgradeCompleted();
}

void LocalNotificationManager::OnFixedStep() {
    if (mapIntervals.empty()) return;
    const Date now = Clock::Local();
    for (const auto& [id, isSwitchedOn, lead] : Reminders) {
        const auto pending = lead ? mapIntervals.find(id) : mapIntervals.end();
        if (pending == mapIntervals.end() || now + Duration::FromSeconds(*lead) <= pending->second) continue;
        Cancel(id);
        if (id == NotificationID::UPGRADE_GUN_COMPLETED) CheckToScheduleNextUpgradeCompleted();
    }
}

void LocalNotificationManager::CheckToScheduleNextUpgradeCompleted() {
    CancelGunUpgradeCompletedNotifications();
    const std::optional<int> seconds = SecondsToNextDelivery(Profile());
    if (seconds) PushNotificationUpgradeGunCompleted(*seconds, false);
}

}  // namespace game
