// The reminders that the device shows while the game is closed, and the push service.

#include <optional>

#include "engine/assets/Image.hpp"
#include "engine/core/Clock.hpp"
#include "engine/services/local/LocalNotifications.hpp"
#include "engine/services/local/LocalPush.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/services/notifications/OneSignalController.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/support/Allocations.hpp"

namespace game {
namespace {

using enum NotificationID;

class Reminders : public PlayersHub {
protected:
    Reminders() { hub->notificationManager = hub->Object().Add<LocalNotificationManager>(); }

    LocalNotificationManager& manager() { return *hub->notificationManager; }

    const LocalNotifications::Scheduled* Find(NotificationID id) const {
        const auto found = device.scheduled.find(static_cast<int>(id));
        return found == device.scheduled.end() ? nullptr : &found->second;
    }
    /// How long it is until the device shows this one; none when it will not.
    std::optional<double> SecondsTo(NotificationID id) const {
        const LocalNotifications::Scheduled* scheduled = Find(id);
        if (!scheduled) return std::nullopt;
        return std::round((scheduled->plan.utc - Clock::Utc()).TotalSeconds());
    }
    /// The last level of the pistol's parts, which takes ten minutes.
    void DeliverIn(GunPartType part, int seconds) {
        profile().GetInfoGunById(2)->LevelOf(part) = 4;
        profile().upgradeDeliveryTime[2].Set(part, (Clock::Utc() + Duration::FromSeconds(seconds)).steps);
    }

    LocalNotifications& device = Services::Get<LocalNotifications>();
};

TEST_F(Reminders, OneThatFallsDueDuringPlayIsTakenBack) {
    const std::pair<NotificationID, int> leads[] = {
        {FULL_AP, 5}, {FULL_AP_WORLDOPS, 60}, {UPGRADE_GUN_COMPLETED, 10}, {DAILY_MISSION, 60}};
    for (const auto& [id, lead] : leads) {
        manager().PushNotificationFullAP(lead + 2);
        manager().PushNotificationFullWorldOpsAP(lead + 2);
        manager().PushNotificationUpgradeGunCompleted(lead + 2, true);
        manager().PushNotificationDailyMission(lead + 2);
        RunSeconds(1);
        EXPECT_EQ(SecondsTo(id), lead + 1) << NameOf(id);
        RunSeconds(1.5);
        EXPECT_FALSE(SecondsTo(id)) << NameOf(id);
    }

    manager().PushNotificationFullPVPAP(1);
    RunSeconds(2);
    EXPECT_TRUE(Find(FULL_AP_PVP)) << "that of PvP comes always";

    manager().PushNotificationDailyMission(1000);
    manager().CancelAllNotifications();
    EXPECT_THAT(device.scheduled, IsEmpty());
}

TEST_F(Reminders, EachComesOnlyWhileItsSwitchIsOn) {
    hub->ApplyMissingTypeFromData();
    const std::tuple<NotificationID, bool UserData::*, std::function<void()>> kinds[] = {
        {FULL_AP, &UserData::isNotifyEvent, [this] { manager().PushNotificationFullAP(900); }},
        {FULL_AP_PVP, &UserData::isNotifyEvent, [this] { manager().PushNotificationFullPVPAP(900); }},
        {DAILY_MISSION, &UserData::isNotifyDailyQuest, [this] { manager().PushNotificationDailyMission(900); }},
        {DAILY_REWARDS, &UserData::isNotifyDaily, [this] { manager().InitDailyNotifications(); }},
        {UPGRADE_GUN_COMPLETED, &UserData::isNotifyGunRepaired,
         [this] { manager().PushNotificationUpgradeGunCompleted(900, true); }}};
    for (const auto& [id, isOn, push] : kinds) {
        push();
        EXPECT_TRUE(Find(id)) << NameOf(id);
        profile().*isOn = false;
        manager().FollowSwitches();
        EXPECT_FALSE(Find(id)) << NameOf(id);
        push();
        EXPECT_FALSE(Find(id)) << NameOf(id);
        profile().*isOn = true;
    }
}

TEST_F(Reminders, AGunPartThatComesDuringPlayMakesWayForTheNextOne) {
    profile().upgradeDeliveryTime[2].Set(GunPartType::Muzzle, 0);  // waits to be collected
    DeliverIn(GunPartType::Barrel, 15);
    DeliverIn(GunPartType::Magazine, 500);
    DeliverIn(GunPartType::Grip, 300);
    manager().CheckToScheduleNextUpgradeCompleted();
    EXPECT_EQ(SecondsTo(UPGRADE_GUN_COMPLETED), 300);
    manager().CancelGunUpgradeCompletedNotifications();

    manager().PushNotificationUpgradeGunCompleted(8, false);
    RunSeconds(0.1);
    const std::optional<double> next = SecondsTo(UPGRADE_GUN_COMPLETED);
    EXPECT_NEAR(next.value_or(0), 300, 1);

    manager().PushNotificationUpgradeGunCompleted(30, false);
    EXPECT_EQ(SecondsTo(UPGRADE_GUN_COMPLETED), next) << "a later order does not move it";
    manager().PushNotificationUpgradeGunCompleted(30, true);
    EXPECT_EQ(SecondsTo(UPGRADE_GUN_COMPLETED), 30);
}

TEST_F(Reminders, TheDailyRewardWaitsAtTheNextNoon) {
    const std::pair<Date, double> waitsByLocalTime[] = {
        {Date::Of(2027, 1, 4, 9), 3 * 3600}, {Date::Of(2027, 1, 4, 12), 0}, {Date::Of(2027, 1, 4, 12, 0, 1), 86'399}};
    for (const auto& [time, wait] : waitsByLocalTime) {
        Clock::SetUtc(Clock::Utc() + (time - Clock::Local()));
        manager().InitDailyNotifications();
        EXPECT_EQ(SecondsTo(DAILY_REWARDS), wait);
    }
    EXPECT_EQ(Find(DAILY_REWARDS)->plan.intervalMs, 86'400'000);

    Clock::SetUtc(Clock::Utc() + (Date::Of(2027, 1, 5, 9) - Clock::Local()));
    hub->SetCountLastDayGift(ZUtil::GetNumberOfDayFromMilestoneServer(Clock::Local()));
    manager().InitDailyNotifications();
    EXPECT_EQ(SecondsTo(DAILY_REWARDS), 27 * 3600) << "that of today was taken at nine";
    EXPECT_EQ(Find(DAILY_REWARDS)->plan.rangeMs, 259'100'000);
}

TEST_F(Reminders, ShowTheGamesOwnLookAndPackTheirPictureOnce) {
    const Held<Image> icon = Held<Image>::Make(2, 2);
    icon->SetPixel(0, 0, {1, 0, 0, 1});
    icon->SetPixel(1, 0, {0, 1, 0, 1});
    icon->SetPixel(0, 1, {0, 0, 1, 1});
    icon->SetPixel(1, 1, {1, 1, 1, 0});
    manager().LargeIcon = icon;
    manager().PushNotificationFullWorldOpsAP(100);
    manager().PushNotificationDailyMission(100);

    const Notifications::Notice& notice = Find(FULL_AP_WORLDOPS)->notice;
    EXPECT_EQ(notice.title, "Vexhollow");
    EXPECT_EQ(notice.text, ZUtil::GetString(10274));
    EXPECT_EQ(notice.style, Notifications::Style::Inbox);
    EXPECT_THAT(notice.largeIcon->pixels, ElementsAre(0xff0000ffu, 0x00ffffffu, 0xffff0000u, 0xff00ff00u));
    EXPECT_EQ(notice.largeIcon, Find(DAILY_MISSION)->notice.largeIcon);

    manager().LargeIcon = Held<Image>::Make();
    manager().PushNotificationDailyMission(100);
    EXPECT_FALSE(Find(DAILY_MISSION)->notice.largeIcon);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Texture must be readable!")));
}

TEST_F(Reminders, FollowTheEnergyPool) {
    hub->ApplyMissingTypeFromData();
    const ActionPoint& pool = *hub->GetObjAP(ActionPointType::MAIN);
    hub->DecreaseAP(2, ActionPointType::MAIN);
    EXPECT_EQ(SecondsTo(FULL_AP), 2 * pool.rechargeTime);
    for (const bool isOn : {false, true}) {
        profile().isNotifyEvent = isOn;
        manager().FollowSwitches();
        EXPECT_EQ(SecondsTo(FULL_AP).has_value(), isOn) << "switched off and on again";
    }
    hub->IncreaseAP(1, ActionPointType::MAIN);
    EXPECT_EQ(SecondsTo(FULL_AP), pool.rechargeTime);
    hub->IncreaseAP(1, ActionPointType::MAIN);
    EXPECT_FALSE(SecondsTo(FULL_AP));

    hub->DecreaseAP(2, ActionPointType::MAIN);
    hub->IncreaseFullAP(ActionPointType::MAIN);
    EXPECT_FALSE(SecondsTo(FULL_AP));
}

TEST_F(Reminders, CostAnIdleFrameNoMemory) {
    hub->Object().Add<OneSignalController>();
    manager().InitDailyNotifications();
    manager().PushNotificationDailyMission(86'400);
    RunSeconds(2);
    EXPECT_EQ(AllocationsOf([] { RunSeconds(1); }), 0);
}

/// A push service that takes its time.
struct SlowPush : LocalPush {
    int questions = 0;
    void AskIds(Handler<const Ids&> done) override {
        ++questions;
        LocalPush::AskIds(std::move(done));
    }
};

TEST_F(Reminders, ThePushServiceIsAskedUntilItKnowsTheDevice) {
    SlowPush& push = Services::Replace(std::make_unique<SlowPush>());
    push.ids = {};
    hub->Object().Add<OneSignalController>();
    RunSeconds(2.5);
    EXPECT_EQ(hub->oneSignalId, "");
    EXPECT_EQ(push.questions, 3);

    push.ids.userId = "device 7";
    RunSeconds(5);
    EXPECT_EQ(hub->oneSignalId, "device 7");
    EXPECT_EQ(push.questions, 4);
}

}  // namespace
}  // namespace game
