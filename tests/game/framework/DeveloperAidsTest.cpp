/*
 * Tests two aids for developers: a console that gathers log entries as text, and a window drawn
 * only while the hub allows cheats.
 */
#include "engine/view/DeveloperPanel.hpp"
#include "game/framework/BoxLogs.hpp"
#include "game/framework/HudController.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(DeveloperAids, TheConsoleKeepsAllButWarningsNewestFirst) {
    const Ref<BoxLogs> console = Scenes::Make("Console")->Add<BoxLogs>();
    console->HandleLog("broken", "here", Log::Level::Error);
    console->HandleLog("odd", "there", Log::Level::Warning);
    console->ManualPushLog("note");

    // The later note stands on top, and the warning between the two is missing.
    EXPECT_EQ(console->strConsoleLogs, "note\n--> broken( here )\n");
}

TEST(DeveloperAids, TheWindowShowsOnlyWhileCheatsAreAllowed) {
    const Ref<ZSystem> hub = BareHub();
    const Ref<HudController> window = Scenes::Make("Window")->Add<HudController>();
    window->render = true;
    RunFrames();
    EXPECT_FALSE(DeveloperPanel::IsAnyShown());

    // Asking to be drawn is not enough: render was already true above.
    hub->isUseCheat = true;
    RunFrames();
    EXPECT_TRUE(DeveloperPanel::IsAnyShown());

    window->SetOn(false);
    // No frame runs in between, so switching the window off must hide its panel at once.
    EXPECT_FALSE(DeveloperPanel::IsAnyShown());
}

}  // namespace
}  // namespace game
