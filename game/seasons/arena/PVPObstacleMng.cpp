#include "game/seasons/arena/PVPObstacleMng.hpp"

#include "engine/assets/Bundle.hpp"
#include "engine/navigation/NavMesh.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

void PVPObstacleMng::Init() {
    if (std::exchange(isInit, true)) return;
    obj = Scenes::Copy((*BundleUtil::pvpBundles)->Get<Template>(GetObstacleName()), Object());
    NavMesh::BuildAnew();  // ways lead round the covers
}

std::string_view PVPObstacleMng::GetObstacleName() {
    const bool isChinaTown = ZSystem::instance()->curSceneID == SceneID::ChinaTown;
    return isChinaTown ? "PvP_Positions_ChinaTown" : "PvP_Positions_Harbour";
}

}  // namespace game
