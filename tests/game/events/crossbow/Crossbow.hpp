#pragma once

#include "engine/core/Clock.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

/// The crossbow event with a game of each form. Each week lasts seven days; the one that is named began a day ago.
inline void RunCrossbowEvent(int presentWeek) {
    using enum MiniEventWeek;
    using enum MiniEventForm;
    using enum MiniEventGameplay;
    *EventStatics::miniEventInfos = {{Week1, Form1, ShotTarget, 5, 2, 10, 3},
                                     {Week2, Form2, KillZombie, 5, 2, 10, 3},
                                     {Week3, Form3, KillBalloon, 4, 0, 0, 0},
                                     {Week4, Form4, ShotBullEye, 5, 1, 0, 0}};
    ServerConfigManager& server = *ServerConfigManager::instance();
    server.isMonkeyEventValid = true;
    const Date began = ToLocal(DateFromFileTime(server.lServerTime())) - Duration::FromDays(1);
    for (int week = 1; week <= 4; ++week) {
        const ServerConfigManager::MiniGame& times = ServerConfigManager::MiniGames[week - 1];
        server.*times.start = began + Duration::FromDays(7 * (week - presentWeek));
        server.*times.end = server.*times.start + Duration::FromDays(7);
    }
}

}  // namespace game
