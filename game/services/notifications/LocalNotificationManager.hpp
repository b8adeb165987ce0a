#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Schedules the reminders that the device shows while the game is closed. A new one replaces the last of its kind.
class LocalNotificationManager : public Component {
public:
    /// That an energy pool is full: the campaign's, that of World Ops, that of PvP.
    void PushNotificationFullAP(int secondsToWait);
    void PushNotificationFullWorldOpsAP(int secondsToWait);
    void PushNotificationFullPVPAP(int secondsToWait);
    void CancelFullAPNotifications();
    void CancelFullAPWorldOpsNotifications();
    void CancelFullAPPVPNotifications();

    /// That there is a new gun to try.
    void PushNotificationDailyMission(int secondsToWait);

    /// Without `forceUpdate`, one that is pending stays.
    void PushNotificationUpgradeGunCompleted(int secondsToWait, bool forceUpdate);

    static void Describe(ClassList<LocalNotificationManager>&) {}
};

}  // namespace game
