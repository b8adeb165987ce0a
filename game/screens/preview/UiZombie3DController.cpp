/*
 * Decides whether a loading battle ends with the zombie introduction, and hands the screen the
 * zombies to introduce. The start of a scene load only raises a flag; the next CheckPreview sees
 * it and refills the list from the battle's config, and Show passes the list on as it stands.
 * CheckPreview or GetListIDZB therefore has to run before Show, or the screen gets the list of an
 * earlier battle.
 */
#include "game/screens/preview/UiZombie3DController.hpp"

#include <utility>

#include "engine/core/Text.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/screens/preview/UiZombie3D.hpp"

namespace game {

void UiZombie3DController::OnStart() {
    LoadingManager::instance()->LoadingSceneStart.Add(this, &UiZombie3DController::ForgetList);
}

Ref<SceneObject> UiZombie3DController::Init() {
    uiZombie3D = MakeScreen<UiZombie3D>();
    return GuiController::Init();
}

void UiZombie3DController::Show(const Values& /*params*/) { uiZombie3D->Show(listIFZB); }

void UiZombie3DController::Hide(const Values& /*params*/) { uiZombie3D->Hide(); }

bool UiZombie3DController::CheckPreview() {
    // Reading the flag also clears it, so several checks during one load rebuild the list once.
    if (std::exchange(reCheck, false)) GetListIDZB();
    const Region* region = ZSystem::instance()->regionManager().curRegion.get();
    // PvP passes before the mode and the list are considered, so an empty list does not stop it.
    if (region && region->curMissionType == RegionMissionType::PvP) return true;
    return UiZombie3D::ModeHasPreview() && !listIFZB.empty();
}

const std::vector<PreviewZBInfo>& UiZombie3DController::GetListIDZB() {
    listIFZB.clear();
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<BattleConfig> battle = hub->GetConfigByID(hub->GetCurMissionSelect().battleInfoID);
    if (!battle) return listIFZB;

    // In "3|x|7" the x gives no number and is skipped, while 3 and 7 stay if they have rows. A
    // repeated id is listed again.
    for (const std::string& piece : Split(battle->strSetZombie, '|')) {
        const std::optional<int> id = ParseWhole(piece);
        const Row<ZombieRecord> zombie = id ? hub->GetConfigZombie()->GetZombieRecord(*id) : nullptr;
        if (zombie) listIFZB.push_back({*id, zombie->hatId, zombie->shieldId});
    }
    return listIFZB;
}

}  // namespace game
