#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/assets/Image.hpp"
#include "engine/core/Date.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Component.hpp"
#include "engine/services/Notifications.hpp"
#include "game/Game.hpp"

namespace game {

/// By these numbers the device knows the reminders, also those of earlier runs.
enum class NotificationID {
    FULL_AP = 1,
    FULL_AP_WORLDOPS = 2,
    UPGRADE_GUN_COMPLETED = 3,
    DAILY_MISSION = 4,
    DAILY_REWARDS = 5,
    DAILY_REWARDS_02 = 6,
    DAILY_REWARDS_03 = 7,
    FULL_AP_PVP = 8
};

/// Schedules the reminders that the device shows while the game is closed. A new one replaces the last of its kind, and
/// none comes of a kind that the player has switched off. One that falls due while the game runs is taken back, since
/// the player is here already.
class LocalNotificationManager : public Component {
public:
    Held<Image> LargeIcon;   ///< stands beside each text; may be none
    Held<Image> BigPicture;  ///< for the style that shows one; may be none

    /// When the reminders that this run scheduled are due, in local time.
    std::map<NotificationID, Date> mapIntervals;

    /// That an energy pool is full: the campaign's, that of World Ops, that of PvP.
    void PushNotificationFullAP(int secondsToWait);
    void PushNotificationFullWorldOpsAP(int secondsToWait);
    void PushNotificationFullPVPAP(int secondsToWait);
    void CancelFullAPNotifications() { Cancel(NotificationID::FULL_AP); }
    void CancelFullAPWorldOpsNotifications() { Cancel(NotificationID::FULL_AP_WORLDOPS); }
    void CancelFullAPPVPNotifications() { Cancel(NotificationID::FULL_AP_PVP); }

    /// That there is a new gun to try.
    void PushNotificationDailyMission(int secondsToWait);
    void CancelDailyMissionNotifications() { Cancel(NotificationID::DAILY_MISSION); }

    /// That a part has come for a gun. Without `forceUpdate`, one that is pending stays.
    void PushNotificationUpgradeGunCompleted(int secondsToWait, bool forceUpdate);
    /// Schedules it anew, for the earliest part that is on its way and not due at once. Without one, none comes.
    void CheckToScheduleNextUpgradeCompleted();
    void CancelGunUpgradeCompletedNotifications() { Cancel(NotificationID::UPGRADE_GUN_COMPLETED); }

    /// That the daily reward waits: at the first noon at which it can be had, and on the two days after it.
    void InitDailyNotifications();
    void CancelDailyNotificationByTime() { Cancel(NotificationID::DAILY_REWARDS); }

    void CancelAllNotifications();
    /// After a change of the switches: takes back what is not wanted, and schedules what is wanted again.
    void FollowSwitches();

    static void Describe(ClassList<LocalNotificationManager>& it);

private:
    /// A picture in the device's form, which takes long to make and is needed for each reminder.
    class Packed {
    public:
        /// None for no picture, and for one without pixels.
        std::shared_ptr<const Notifications::Picture> Of(const Held<Image>& image);

    private:
        Held<Image> source;
        std::shared_ptr<const Notifications::Picture> picture;
    };

    void OnCreate() override;
    void OnFixedStep() override;

    void PushOnce(NotificationID id, int textId, int secondsToWait);
    void Push(NotificationID id, int textId, Notifications::Style style, Duration wait, Notifications::Plan plan);
    Notifications::Notice PrepareNotification(Notifications::Style style, const std::string& text);
    void Cancel(NotificationID id);

    Packed largeIcon;
    Packed bigPicture;
    Random myRandInst = Random::FromClock();
};

}  // namespace game
