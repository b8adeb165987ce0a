// The whole game plays with its stand-ins, and leaves reminders with the device.

#include "engine/core/Clock.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "engine/services/local/LocalNotifications.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using ::testing::FloatNear;
using ::testing::Pair;
using ::testing::UnorderedElementsAre;

constexpr std::string_view StartsTheDailyTrial = R"(
    include ../support/to-the-map.steps
    do mainMission 13
    include ../support/to-the-region-map.steps
    frames 30
    press RegionMap/Trial
    press RegionMap/Start
    press DailyMissionIntro/Play
    wait energy == 19
)";

/// Id and minutes until the device shows it.
std::map<int, float> RemindersLeft() {
    std::map<int, float> minutes;
    for (const auto& [id, scheduled] : Services::Get<LocalNotifications>().scheduled)
        minutes[id] = static_cast<float>((scheduled.plan.utc - Clock::Utc()).TotalMinutes());
    return minutes;
}

TEST(DeviceJourneys, StartingADailyTrialLeavesItsReminders) {
    standins::Install();
    Clock::SetUtc(Clock::Utc() + (Date::Of(2027, 1, 4, 9) - Clock::Local()));
    StartGame();
    ScriptPlayer("tests/journeys/here", StartsTheDailyTrial).Play();

    // Today's reward was claimed on the way, so the next noon with one is tomorrow's.
    constexpr float MinutesPlayed = 2;
    EXPECT_THAT(RemindersLeft(),
                UnorderedElementsAre(Pair(1, FloatNear(5, MinutesPlayed)), Pair(4, FloatNear(24 * 60, MinutesPlayed)),
                                     Pair(5, FloatNear(27 * 60, MinutesPlayed))));
    EXPECT_EQ(ZSystem::instance()->oneSignalId, "local");
}

}  // namespace
}  // namespace game
