#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class GuiSyncDataEvent_Obsolete;

/// Owns the older sync screen. The registry has no field for it.
class GuiSyncDataController_Obsolete : public GuiController {
public:
    Ref<GuiSyncDataEvent_Obsolete> guiEvent;

    GuiSyncDataController_Obsolete() { PrefabName = "GuiSyncData_Obsolete"; }

    Ref<SceneObject> Init() override;
    /// Takes a `SaveLoadType` and whether the title menu calls; without them it saves, from inside the game.
    void Show(const Values& params) override;
};

}  // namespace game
