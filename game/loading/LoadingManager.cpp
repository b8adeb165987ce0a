#include "game/loading/LoadingManager.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigCDNRegion.hpp"
#include "game/config/text/ConfigLoadingTip.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/BattleLoading.hpp"
#include "game/loading/FastLoginLoading.hpp"
#include "game/loading/FirstLoading.hpp"
#include "game/loading/LoadingTipCotroller.hpp"
#include "game/loading/MapLoading.hpp"
#include "game/loading/TransitionManager.hpp"
#include "game/screens/UILoadingController.hpp"
#include "game/screens/preview/UiZombie3DController.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/SwitchIfAlive.hpp"

namespace game {
namespace {

constexpr std::string_view StreetArt = "11-19-UI";
constexpr std::string_view TitleArt = "00Splash";
constexpr float LogoHeightWithNotch = -120;
constexpr float PanelHeightWithNotch = 26;

/// The picture of a place has its name; places without one share that of a street.
void ShowPlace(Sprite& overlay, SceneID scene) {
    overlay.SetSpriteName(NameOf(scene));
    if (!overlay.Look()) overlay.SetSpriteName(StreetArt);
}

void SetLocalHeight(Ref<SceneObject> object, float y) {
    if (object) object->SetLocalPosition({object->LocalPosition().x, y, object->LocalPosition().z});
}

}  // namespace

LoadingManager::LoadingManager() = default;

LoadingManager::~LoadingManager() = default;

void LoadingManager::Describe(ClassList<LoadingManager>& it) {
    FIELDS(progressPanel, touchToPlay, goTip, loadingCamera, transitionManage, isReviewZombies);
    METHODS(OnTouchToPlay);
}

void LoadingManager::OnStart() {
    if (progressPanel) lbcaption = progressPanel->curLoadText;
}

void LoadingManager::LoadToScene(SceneID scene, std::string_view inputSceneName) {
    loadScene = scene;
    const Row<ConfigCDNRegion> regions = ConfigManager::instance()->configCDNRegion();
    sceneName = regions->GetSceneNameFromSceneID(static_cast<int>(scene)).value_or(std::string(inputSceneName));
    ZSystem::instance()->curSceneID = scene;
    endLoading = false;

    if (const Ref<TransitionManager> transition = TransitionManager::Instance()) {
        ChooseArt(*transition);
        SwitchIfAlive(loadingCamera, true);
        transition->DoAction(this, true);
    }
    LoadingSceneStart.Raise();
}

void LoadingManager::ChooseArt(TransitionManager& transition) {
    Row<ConfigLoadingTipRecord> tip;
    if (loadScene != SceneID::Map) tip = ConfigManager::instance()->configLoadingTip()->GetRecord();

    if (tip) {
        ShowPlace(*transition.fadingTexture, loadScene);
    } else {
        transition.fadingTexture->SetSpriteName(TitleArt);
    }
    SwitchIfAlive(transition.GameLogo, !tip);
    if (!progressPanel || !progressPanel->loadingTipController) return;
    if (tip) {
        progressPanel->loadingTipController->MyEnable(tip);
    } else {
        progressPanel->loadingTipController->MyDisable();
    }
}

void LoadingManager::Begin() {
    SwitchIfAlive(goTip, true);
    if (loadScene == SceneID::End) return;

    // A battle that is dropped half-way must not be started along with the next one.
    OnLoadedBattle.Clear();
    currentLoading = MakePipeline();
    if (!currentLoading) {
        Log::Error("The scene {} has no loading pipeline", static_cast<int>(loadScene));
        RunOut();
        return;
    }
    step = 0;
    ClearReadiness();
    if (!progressPanel) return;
    progressPanel->Object().SetOn(true);
    progressPanel->SetObject(this);
}

std::unique_ptr<Loading> LoadingManager::MakePipeline() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (loadScene == SceneID::Map) {
        if (Scenes::CurrentIndex() == static_cast<int>(SceneID::Splash)) return std::make_unique<FirstLoading>(this);
        Guarded(Ref(this), "saving", [&] { hub->SaveGame(); });
        return std::make_unique<MapLoading>(this);
    }
    if (!BattleLoading::IsBattleScene(loadScene)) return nullptr;
    if (hub->gameNextState == GameState::GAME_STATE_FASTLOGIN) return std::make_unique<FastLoginLoading>(this);
    return std::make_unique<BattleLoading>(this, loadScene);
}

void LoadingManager::OnFrame() {
    if (!currentLoading || step < 0) return;
    if (step >= Loading::numberLoadingSteps) {
        RunOut();
        return;
    }
    if (currentLoading->currentStep() < step) currentLoading->Update(step);
    if (step < 0) return;

    const bool waitsForPlayer = step == Loading::numberLoadingSteps - 1 && IsBattleLoading();
    if (waitsForPlayer && !isReady) {
        WaitForTouch();
    } else if (waitsForPlayer && !isReady2) {
        WaitForPreview();
    } else {
        ++step;
    }
    if (progressPanel) progressPanel->UpdateAll();
}

void LoadingManager::RunOut() {
    step = -1;
    endLoading = true;
    loadScene = SceneID::End;
    if (const Ref<TransitionManager> transition = TransitionManager::Instance())
        SwitchIfAlive(transition->GameLogo, false);
}

bool LoadingManager::IsBattleLoading() const { return dynamic_cast<const BattleLoading*>(currentLoading.get()); }

void LoadingManager::WaitForTouch() {
    // A preview asks for a touch of its own; the prompt is then turned edge-on, so that it does not show.
    isReady = GuiManager::instance()->uiZombie3DController->CheckPreview() || !touchToPlay;
    if (!touchToPlay) return;
    if (!isReady && !touchToPlay->IsActive()) ZSystem::instance()->autoPlay().CheckNewAction();
    touchToPlay->SetLocalEuler({0, isReady ? 90 : 0, 0});
    touchToPlay->SetOn(true);
}

void LoadingManager::WaitForPreview() {
    if (!isReviewZombies || !touchToPlay) {
        isReady2 = true;
        return;
    }
    if (!touchToPlay->IsActive()) return;

    // The preview reports its own end. One that breaks must not hold the battle up.
    if (!Guarded(Ref(this), "zombie preview", [] { GuiManager::instance()->Open(ScreenId::uiZombie3DController); }))
        IsReadyPlay2();
    touchToPlay->SetOn(false);
    if (progressPanel) progressPanel->Object().SetOn(false);
    SwitchIfAlive(goTip, false);
}

void LoadingManager::ClearReadiness() {
    SwitchIfAlive(touchToPlay, false);
    isReady = false;
    isReady2 = false;
}

void LoadingManager::End() {
    if (progressPanel) {
        progressPanel->SetObject(nullptr);
        progressPanel->Object().SetOn(false);
    }
    ClearReadiness();

    LoadingSceneEnd.Raise();
    if (IsBattleLoading()) {
        OnLoadedBattle.Raise();
        OnLoadedBattle.Clear();
    }
    currentLoading.reset();
    SwitchIfAlive(goTip, false);
    SwitchIfAlive(loadingCamera, false);
    ZSystem::instance()->autoPlay().CheckNewAction();
}

float LoadingManager::GetProgress() const {
    return Clamp01(static_cast<float>(step + 1) / Loading::numberLoadingSteps);
}

ProgressableStatus LoadingManager::GetProgressStatus() const {
    if (step < 0) return ProgressableStatus::Pending;
    return step < Loading::numberLoadingSteps ? ProgressableStatus::Running : ProgressableStatus::Finished;
}

void LoadingManager::SetCaption(std::string_view caption) {
    if (lbcaption && ZSystem::instance()->isUseCheat) lbcaption->SetText(caption);
}

void LoadingManager::ComputeIphoneX() {
    if (!GuiManager::instance()->manualScale->isIphoneX) return;
    SetLocalHeight(transitionManage->GameLogo, LogoHeightWithNotch);
    SetLocalHeight(progressPanel->baseDialog, PanelHeightWithNotch);
}

}  // namespace game
