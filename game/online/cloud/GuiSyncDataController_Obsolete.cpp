/*
 * Creates the older sync screen in `Init` and, on each `Show`, hands it the kind of transfer and
 * the caller before opening it, so `Init` must have run first.
 */
#include "game/online/cloud/GuiSyncDataController_Obsolete.hpp"

#include "game/online/cloud/GuiSyncDataEvent_Obsolete.hpp"

namespace game {

Ref<SceneObject> GuiSyncDataController_Obsolete::Init() {
    guiEvent = MakeScreen<GuiSyncDataEvent_Obsolete>();
    return GuiController::Init();
}

void GuiSyncDataController_Obsolete::Show(const Values& params) {
    guiEvent->SetSaveLoadType(params.empty() ? SaveLoadType::SaveData : params[0].As<SaveLoadType>());
    guiEvent->SetMainMenuCalled(params.size() > 1 && params[1].As<bool>());
    guiEvent->Show();
}

}  // namespace game
