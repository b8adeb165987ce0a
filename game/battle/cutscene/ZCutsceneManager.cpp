#include "game/battle/cutscene/ZCutsceneManager.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int StepOfFirstBattle = 1;
constexpr int RankPastTutorial = 2;

}  // namespace

void ZCutsceneManager::OnStart() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub && hub->userData->tutorialStep <= StepOfFirstBattle)
        LoadingManager::instance()->LoadingSceneEnd.Add(this, &ZCutsceneManager::LoadingSceneEnd);
    Object().SetOn(false);
}

void ZCutsceneManager::LoadingSceneEnd() {
    const Ref<ZSystem> hub = ZSystem::instance();
    UserData& profile = *hub->userData;
    if (hub->level() >= RankPastTutorial)
        profile.tutorialStep = ConfigManager::instance()->configTutorial()->GetEndTuto();
    if (hub->curSceneID != SceneID::Map || !hub->isShowFirstPlay || profile.tutorialStep != StepOfFirstBattle) return;

    hub->curMissionSelect = hub->GetIDBattleTutorial();
    hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
    profile.abTestingManager.Init(false);
    Object().DestroyNow();
}

}  // namespace game
