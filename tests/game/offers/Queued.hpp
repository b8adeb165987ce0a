#pragma once

#include "engine/script/OnScreen.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/QueuedScreens.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {

/// Has the popup queue open the screen, as the maps do.
inline void OpenThroughQueue(ScreenId screen, const Values& params = {}) {
    QueueScreen(POPUP_NAME::RECOMMENDGUN, DISPLAY_TYPE::ANYWHERE,
                Unowned([=] { GuiManager::instance()->Open(screen, params); }));
    EXPECT_TRUE(RunUntil([] { return PopupController::Instance()->GetTotalPopup() == 0; }));
    RunFrames();
}

/// Gives the queue the moment that it needs.
inline bool IsQueueFree() {
    RunSeconds(0.2);
    return !PopupController::Instance()->CurPopup;
}

/// By a path as scripts write it; fails when the control is hidden, off or covered.
inline void Press(std::string_view path) {
    RunFrames();
    const PressPlace place = FindPressPlace(path);
    ASSERT_TRUE(place.units) << path << ": " << place.obstacle;
    TapAt(UiRoot::UnitsToPixels(*place.units));
}

}  // namespace game
