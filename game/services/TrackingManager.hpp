#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The one way to analytics. Each report takes a mask of the dashboards that it goes to.
class TrackingManager : public Component {
public:
    static constexpr int AllDashboards = 15;

    // Of the running battle.
    static inline Static<int> timesOfUsingGrenade;
    static inline Static<int> timesOfUsingAidKit;
    static inline Static<int> timesOfRevive;

    static void ResetTrackingVariable() { *timesOfUsingGrenade = *timesOfUsingAidKit = *timesOfRevive = 0; }
    static void GrenadeUsed() { ++*timesOfUsingGrenade; }
    static void AidKitUsed() { ++*timesOfUsingAidKit; }
    static void ReviveIncrease() { ++*timesOfRevive; }

    static void LogEndMission(bool /*isWon*/, std::string_view /*reason*/, int /*dashboards*/) {
        PENDING("reports the end of a mission");
    }
};

}  // namespace game
