#include "game/map/region/RegionMapController.hpp"

#include "game/map/region/RegionMap.hpp"

namespace game {

Ref<SceneObject> RegionMapController::Init() {
    regionMap = MakeScreen<RegionMap>();
    regionMap->Init();
    return GuiController::Init();
}

void RegionMapController::Show(const Values& /*params*/) { regionMap->Show(); }

void RegionMapController::Hide(const Values& /*params*/) { regionMap->Hide(); }

}  // namespace game
