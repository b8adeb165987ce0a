/*
 * Passes this folder's components and controllers to the engine's class list in a single call;
 * what a class exposes by name stands in its own `Describe`, as in `NoticeControl`.
 */
#include "game/screens/options/Classes.hpp"

#include "game/screens/options/NoticeControl.hpp"
#include "game/screens/options/NotificationGuiEvent.hpp"
#include "game/screens/options/OptionController.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "game/screens/options/PauseGameUI.hpp"
#include "game/screens/options/SoundProcssBar.hpp"

namespace game {

void ListOptionClasses() {
    Class::List<OptionControllerController, OptionController, NotificationGuiEvent, SoundProcssBar, NoticeControl,
                PauseGameUIController, PauseGameUI>();
}

}  // namespace game
