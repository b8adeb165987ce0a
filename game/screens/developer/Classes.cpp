/*
 * Hands the developers' dialogs, each with the controller that makes it, to the engine's class
 * list in a single call.
 */
#include "game/screens/developer/Classes.hpp"

#include "game/screens/developer/GuiMovingSetting.hpp"
#include "game/screens/developer/GuiPlayerSetting.hpp"
#include "game/screens/developer/UIShowHideModel.hpp"

namespace game {

void ListDeveloperScreenClasses() {
    Class::List<GuiMovingSettingController, GuiMovingSettingEvent, GuiPlayerSettingController, GuiPlayerSettingEvent,
                UIShowHideModelControl, UIShowHideModel>();
}

}  // namespace game
