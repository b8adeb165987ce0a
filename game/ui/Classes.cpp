#include "game/ui/Classes.hpp"

#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/SceneManager.hpp"
#include "game/ui/StandInScreen.hpp"
#include "game/ui/TabControl.hpp"
#include "game/ui/TabItem.hpp"
#include "game/ui/TongleButton.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

void ListUiClasses() {
    Class::List<GuiManager, GuiController, PopupController, ZMessageBox, StandInScreen, ManualScale, SceneManager>();
    Class::List<TabControl, TabItem, TongleButton>();
}

}  // namespace game
