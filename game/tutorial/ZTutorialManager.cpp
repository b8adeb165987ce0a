#include "game/tutorial/ZTutorialManager.hpp"

#include <algorithm>

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/points/PinchZoom.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

/// Ids of the guide's talk that may only follow on this step of the first game.
struct TalkAfterStep {
    int id, step;
};
constexpr TalkAfterStep TalksAfterSteps[] = {{25, 26}, {33, 27}};

int EndOfFirstGame() { return ConfigManager::instance()->configTutorial()->GetEndTuto(); }

void ZoomOutOnMap() { GuiManager::instance()->bigMap->Get<PinchZoom>()->ZoomAfterTutorial(); }

void CompleteTrack(bool& isPlaying, bool& isActive) {
    isPlaying = false;
    GuiManager::instance()->zTutorialManager->curNpcStep = 0;
    ZoomOutOnMap();
    GuiManager::instance()->goNpc->SetOn(false);
    ZTutorialManager::LockAllControl(false);
    ZSystem::instance()->MarkChanged();
    isActive = false;
}

}  // namespace

void ZTutorialManager::Describe(ClassList<ZTutorialManager>& it) {
    FIELDS(curTDATA);
    METHODS(NPCClick, AutoPlay);
}

void ZTutorialManager::OnStart() {
    SkipTutorial();
    // The title menu may have brought a longer table.
    LoadingManager::instance()->LoadingSceneEnd.Add(this, &ZTutorialManager::SkipTutorial);
}

void ZTutorialManager::SkipTutorial() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub && hub->userData) hub->userData->tutorialStep = std::max(hub->userData->tutorialStep, EndOfFirstGame());
}

void ZTutorialManager::Advance() {
    int& step = Profile().tutorialStep;
    step = Add(step, 1);
    if (step == ConfigManager::instance()->configTutorial()->GetEndTutoPhaseONE() + 1) step = EndOfFirstGame();
    if (step < EndOfFirstGame()) return;
    *isTutorialPlay = false;
    ZoomOutOnMap();
}

void ZTutorialManager::CompleteTutorial() {
    const Ref<GuiManager> gui = GuiManager::instance();
    const Ref<ZSystem> hub = ZSystem::instance();
    *isTutorialPlay = false;
    gui->zTutorialManager->curNpcStep = 0;
    ZoomOutOnMap();
    hub->ResetFreeSpin();
    hub->SaveChange();
    gui->bigMap->CheckShowBtnEvent();
    gui->bigMap->delayToTryOpenEventPackSaleoff = 8;
    hub->ShowIconFacebookAndGoogle();
}

void ZTutorialManager::CompleteTutorialToRestartGame() {
    *isTutorialPlay = false;
    ZoomOutOnMap();
    GuiManager::instance()->dailyBonusGuiController->Reset({});
}

void ZTutorialManager::CompleteTutorial2() { CompleteTrack(*isTutorialPlay2, *isActiveTutorial2); }

void ZTutorialManager::CompleteTutorialSniper() { CompleteTrack(*isTutorialPlay3, *isActiveTutorial3); }

void ZTutorialManager::LockAllControl(bool isLocked) { GuiManager::instance()->lockAllControl->SetTreeOn(isLocked); }

void ZTutorialManager::AddIDNpcNext(int id) {
    for (const TalkAfterStep& talk : TalksAfterSteps)
        if (talk.id == id && talk.step != Profile().tutorialStep) return;
    stepNPCCanShow->push_back(id);
}

void ZTutorialManager::AddTutoAssistShow(int id) {
    if (!IsAmong(id, *tutoAssistCanShow)) tutoAssistCanShow->push_back(id);
}

bool ZTutorialManager::IsActiveTutorial2() {
    const ZSystem& hub = *ZSystem::instance();
    return hub.level() == ZDefine::LEVEL_UNLOCK_TUTORIAL_INVITEFRIEND && !*isActiveTutorial2 &&
           hub.isNetworkAvailable();
}

bool ZTutorialManager::IsActiveTutorialSniper() {
    return Profile().tutorialStep >= EndOfFirstGame() && !*isActiveTutorial3 &&
           ZSystem::instance()->isNetworkAvailable();
}

// ---- The overlays

Ref<SceneObject> ZTutorialManager::CreateTutorialNodeOB() {
    const Ref<ObjectPool> pool = ObjectPool::Named("TrailEffect");
    const Ref<Template> original = Resources::Get<Template>("Prefab/UI/Tutorial/TutorialNodeOB");
    return pool && original ? pool->Spawn(original) : nullptr;
}

void ZTutorialManager::FreeTutorialNodeOB(Ref<SceneObject> overlay) {
    // The pool goes with its scene, and an overlay does not.
    const Ref<ObjectPool> pool = ObjectPool::Named("TrailEffect");
    if (pool && pool->IsOut(overlay)) return pool->Return(overlay);
    overlay->Destroy();
}

// ---- The guide's panel

void ZTutorialManager::NPCClick() {
    // What the first game's guide says ends by itself.
    if (curTDATA == TUTORIALDATA::FRISTGAME) return;
    GuiManager::instance()->goNpc->SetTreeOn(false);
    if (curTDATA == TUTORIALDATA::INVIFRIEND) Profile().tutorialStep2 = Add(Profile().tutorialStep2, 1);
}

void ZTutorialManager::AutoPlay() {
    GuiManager::instance()->goNpc->Child("AutoPlay")->SetOn(false);
    ZSystem::instance()->autoPlay().SetOn(true);
}

}  // namespace game
