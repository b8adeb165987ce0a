#include "game/battle/cutscene/CutSceneManager.hpp"

#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneUIController.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/scene/DynamicObjectManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/player/PlayerController.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void CutSceneManager::SkipCutScence() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    *isPlayingCutScene = false;
    if (hub->missiontype == MissionType::Challenge || battle->UsePhysicObjects)
        DynamicObjectManager::instance()->UpdateObjectBehavior();
    battle->SpawnZombieImmediately();

    hub->ResetPlayerPos();
    hub->player->Object().SetEuler({0, hub->player->PlayerRotationDefaltY, 0});
    Hud()->VisibleAll(true);
    battle->ShowGuiCooldown();
    GuiManager::instance()->cutsceneUIController->cutSceneUIEvent->HideCutSceneUI();
}

}  // namespace game
