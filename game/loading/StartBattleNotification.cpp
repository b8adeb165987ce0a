#include "game/loading/StartBattleNotification.hpp"

#include "game/config/battle/BattleConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"

namespace game {

void StartBattleNotification::OnStart() {
    LoadingManager::instance()->LoadingSceneEnd.Add(this, &StartBattleNotification::OnLoadingSceneEnd);
}

void StartBattleNotification::ShowMe() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<BattleConfig> battle = hub->GetConfigByID(hub->GetCurMissionSelect().battleInfoID);
    isBonusMission = battle && battle->biasReward != 1;
    hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
}

void StartBattleNotification::OnLoadingSceneEnd() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (isBonusMission && hub->curSceneID != SceneID::Map) hub->RemoveAfterEndMission(hub->curMissionSelect);
}

}  // namespace game
