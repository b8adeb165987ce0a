#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Event.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/hub/enums/SceneID.hpp"
#include "game/loading/IProgressable.hpp"
#include "game/loading/TransitionActionDelegate.hpp"

namespace engine {
class Label;
}

namespace game {

class Loading;
class TransitionManager;
class UILoadingController;

/// Changes the scene: behind the loading screen it runs the scene's pipeline, one step a frame. The last step of a
/// battle's is held until the player is ready. Its object must be kept across scene loads.
class LoadingManager : public SingletonMono<LoadingManager>, public TransitionActionDelegate, public IProgressable {
public:
    LoadingManager();
    ~LoadingManager() override;
    static void Describe(ClassList<LoadingManager>& it);

    Event<> LoadingSceneStart;  ///< a load was asked for; the screen is not covered yet
    Event<> LoadingSceneEnd;    ///< the new scene stands, and is about to be uncovered
    Event<> OnLoadedBattle;     ///< follows `LoadingSceneEnd` for a battle, and is then emptied

    // The loading screen; each may be none.
    Ref<UILoadingController> progressPanel;
    Ref<SceneObject> touchToPlay;
    Ref<SceneObject> goTip;
    Ref<SceneObject> loadingCamera;  ///< holds all of it; on only during a load
    Ref<TransitionManager> transitionManage;

    bool isReviewZombies = true;  ///< a battle's load ends with the zombie preview
    std::string sceneName;        ///< a battle scene is loaded by this name, unless it is empty

    /// For the hub; all others ask it for a state. A downloaded region's scene name goes before `inputSceneName`.
    void LoadToScene(SceneID scene, std::string_view inputSceneName = {});

    /// `End` once the pipeline has run out.
    SceneID GetLoadingScene() const { return loadScene; }

    /// The two things that a battle waits for: the player's tap, and the end of the zombie preview.
    void OnTouchToPlay() { isReady = true; }
    void IsReadyPlay2() { isReady2 = true; }

    /// Stops the pipeline where it stands; the screen stays covered until the next load has ended.
    void ResetLoading() { step = -1; }

    /// Names the present step on the loading screen, in developer mode only: the names are those of the code.
    void SetCaption(std::string_view caption);

    /// Moves logo and progress panel out of the way of a notch.
    void ComputeIphoneX();

    void Begin() override;
    bool IsFinished() const override { return loadScene == SceneID::End || endLoading; }
    void End() override;

    float GetProgress() const override;
    ProgressableStatus GetProgressStatus() const override;

private:
    void OnStart() override;
    void OnFrame() override;

    void ChooseArt(TransitionManager& transition);
    std::unique_ptr<Loading> MakePipeline();
    void RunOut();
    bool IsBattleLoading() const;
    void WaitForTouch();
    void WaitForPreview();
    void ClearReadiness();

    std::unique_ptr<Loading> currentLoading;
    int step = -1;  ///< the one to run next; -1 when idle
    SceneID loadScene = SceneID::Map;
    bool endLoading = false;
    bool isReady = false;
    bool isReady2 = false;
    Ref<Label> lbcaption;
};

}  // namespace game
