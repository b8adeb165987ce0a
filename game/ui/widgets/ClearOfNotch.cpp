#include "game/ui/widgets/ClearOfNotch.hpp"

#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {

void ClearOfNotch::OnCreate() {
    const Ref<GuiManager> gui = GuiManager::instance();  // none for a screen that is drawn without the game
    if (gui && gui->manualScale->isIphoneX) MoveClearOfNotch(Object());
}

}  // namespace game
