/*
 * Creates the sync screen in `Init` and opens it on `Show`, ignoring the parameters it is given.
 */
#include "game/online/cloud/SyncDataController.hpp"

#include "game/online/cloud/SyncDataGui.hpp"

namespace game {

Ref<SceneObject> SyncDataController::Init() {
    syncData = MakeScreen<SyncDataGui>();
    return GuiController::Init();
}

void SyncDataController::Show(const Values& /*params*/) { syncData->ShowMe(); }

}  // namespace game
