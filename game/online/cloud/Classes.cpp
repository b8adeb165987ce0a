#include "game/online/cloud/Classes.hpp"

#include "game/online/cloud/CompareDataController.hpp"
#include "game/online/cloud/CompareDataEvent.hpp"
#include "game/online/cloud/GPGSHelper.hpp"
#include "game/online/cloud/GuiSyncDataController_Obsolete.hpp"
#include "game/online/cloud/GuiSyncDataEvent_Obsolete.hpp"
#include "game/online/cloud/SyncDataController.hpp"
#include "game/online/cloud/SyncDataGui.hpp"

namespace game {

void ListCloudClasses() {
    Class::List<GPGSHelper, ProfileComparison, CompareDataEvent, CompareDataController, GuiSyncDataEvent_Obsolete,
                GuiSyncDataController_Obsolete, SyncDataController, SyncDataGui>();
}

}  // namespace game
