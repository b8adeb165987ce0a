/*
 * Boots to the title menu while collecting the log, then accepts each listed hub manager if it is
 * set or if the log says it was looked for.
 */
#include "engine/core/Log.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(Managers, EachStandsInTheSplashSceneOrIsSaidToBePending) {
    std::string log;
    // The sink writes into a local string, so it is taken off again right after booting.
    Log::SetSink([&log](Log::Level, std::string_view line) { log += line; });
    const Ref<ZSystem> hub = BootToTitleMenu();
    Log::SetSink({});

// Builds the name from the field itself, so it matches the one in the log.
#define MANAGER(field) std::pair<std::string, bool>(#field, static_cast<bool>(hub->field))
    for (const auto& [name, isThere] :
         {MANAGER(client), MANAGER(sceneManager), MANAGER(notificationManager), MANAGER(achievementManager),
          MANAGER(questManager), MANAGER(dailyQuestManager), MANAGER(eventQuestManager), MANAGER(lazyEventController),
          MANAGER(recommendPackManager), MANAGER(guntrainManager), MANAGER(facebookEventManager),
          MANAGER(gamecenterMng), MANAGER(trackingManager), MANAGER(deltaDNATrackingManager),
          MANAGER(deltaDNAABTestManager), MANAGER(adsManager), MANAGER(fyberManager)}) {
        EXPECT_TRUE(isThere || Contains(log, "finds " + name)) << name;
    }
#undef MANAGER
}

}  // namespace
}  // namespace game
