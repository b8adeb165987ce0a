#include "game/ui/Classes.hpp"

#include "game/ui/AutoEnableUIPanel.hpp"
#include "game/ui/BackHWMine.hpp"
#include "game/ui/ContinueKeys.hpp"
#include "game/ui/GuiAchievementEventController.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/Purses.hpp"
#include "game/ui/SceneManager.hpp"
#include "game/ui/TabControl.hpp"
#include "game/ui/TabItem.hpp"
#include "game/ui/TextChangeEff.hpp"
#include "game/ui/TongleButton.hpp"
#include "game/ui/ZMessageBox.hpp"
#include "game/ui/effects/BoxHeightPin.hpp"
#include "game/ui/effects/SplineRenderer.hpp"
#include "game/ui/effects/SplineSkinner.hpp"
#include "game/ui/effects/StandardShaderControl.hpp"
#include "game/ui/effects/Text3D.hpp"
#include "game/ui/effects/TextAnim.hpp"
#include "game/ui/effects/TextChangeEffect.hpp"
#include "game/ui/effects/TextTyper.hpp"
#include "game/ui/widgets/ClearOfNotch.hpp"
#include "game/ui/widgets/FitPage.hpp"
#include "game/ui/widgets/FitToWidth.hpp"
#include "game/ui/widgets/TweenCallFunction.hpp"
#include "game/ui/widgets/TweenNumber.hpp"
#include "game/ui/widgets/TweenTextMatrix.hpp"
#include "game/ui/widgets/UICheckBox.hpp"
#include "game/ui/widgets/UIRotateObject.hpp"
#include "game/ui/widgets/UpParticleUI.hpp"

namespace game {

void ListUiClasses() {
    Class::List<AutoEnableUIPanel, GuiManager, GuiController, PopupController, ZMessageBox, ManualScale, SceneManager,
                GuiAchievementEventController>();
    Class::List<TabControl, TabItem, TongleButton, BackHWMine, ContinueKeys, Purses, FitToWidth, FitPage,
                ClearOfNotch>();
    Class::List<Text3D, TextAnim, TextChangeEff, TextChangeEffect, TextTyper, BoxHeightPin>();
    Class::List<SplineRenderer, SplineSkinner, StandardShaderControl>();
    Class::List<TweenNumber, TweenTextMatrix, TweenCallFunction, UICheckBox, UIRotateObject, UpParticleUI>();
}

}  // namespace game
