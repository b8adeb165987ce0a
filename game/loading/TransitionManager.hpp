#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Image.hpp"
#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/loading/TransitionActionDelegate.hpp"

namespace engine {
class Picture;
class Sprite;
}  // namespace engine

namespace game {

/// Owns the overlay that covers the whole screen, and runs what happens behind it: a load, splash pictures, a story,
/// a plain pause. "Fading out" covers the scene and "fading in" shows it; both go on while game time is stopped.
/// It is kept across scene loads; a second one removes itself.
class TransitionManager : public Component {
public:
    /// None until one was created.
    static Ref<TransitionManager> Instance() { return *instance; }
    static void Describe(ClassList<TransitionManager>& it);

    Ref<Sprite> fadingTexture;            ///< the overlay; its alpha says how far the scene is covered
    Ref<SceneObject> GameLogo;            ///< shown on the loading screen; may be none
    float SplashScreenFadingTime = 1.5f;  ///< seconds; a whole fade takes twice as long
    std::string NextScene;                ///< loaded after the pictures or the fade; may be empty

    // Pictures that are shown one after the other: first the splash, then the story.
    std::vector<Held<Image>> SplashScreenContents;
    std::vector<Held<Image>> CustomSplashScreenBackgrounds;  ///< by splash picture; gaps are allowed
    std::vector<Held<Image>> ClickThroughStory;
    Colour BackgroundColour{0, 0, 0, 1};  ///< behind a picture that has no background of its own
    bool SplashScreenOnLoad = true;       ///< off, it begins by fading in
    bool ClearSlpashOnEnd = true;         ///< the splash pictures are let go of after use
    bool StoryAfterSplash = true;
    bool TimedStory = false;            ///< off, each picture of the story waits for a tap
    float SplashScreenWaitingTime = 3;  ///< seconds for each picture
    bool CanSkipSplashWaiting = true;
    bool ScaleContentTextures = true;  ///< off, pictures keep their size in pixels
    Vec2 TexturesNativeResolution{800, 600};

    // The plain pause.
    bool DetectPauseRequest = false;  ///< keys and the background begin it
    Held<Image> PauseTexture;
    Handler<> PauseMenu;  ///< when set, called each frame of the pause in place of showing the picture
    bool gamePaused = false;

    /// Runs `action` behind the overlay and fades in when it is finished. It replaces one that is running.
    template <class Action>
    void DoAction(Action* action, bool fadeOutFirst) {
        actionDelegate = action;
        actionOwner = action;
        LoadScene({}, fadeOutFirst);
    }

    /// An empty name loads nothing and only fades.
    void LoadScene(std::string sceneToLoad, bool fadeOutFirst);

    /// Each does nothing without pictures.
    void DoSplashScreens();
    void ShowStory(std::string ThenLoadThisScene);

    void SetGamePaused();

    /// The change of alpha in one frame.
    float FadeStep() const;

    /// Whether the screen is narrower than 128 to 81.
    static bool IsScreen34();

private:
    enum class Show { None, Splash, Story };
    enum class SlidePhase { FadingIn, Waiting, FadingOut, Over };

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnPause(bool paused) override;

    /// Answers whether the overlay has reached `alpha`.
    bool FadeTowards(float alpha);
    void PollAction();

    void BeginShow(Show kind);
    void StepShow();
    void ShowSlide();
    bool IsWaitOver();
    void EndShow();
    const std::vector<Held<Image>>& Slides() const;
    Ref<SceneObject> MakeBesideOverlay(std::string name) const;
    void AddPicture(SceneObject& object, Ref<Image> image, int depthFromOverlay) const;

    void StepPause();

    static inline Static<Ref<TransitionManager>> instance;

    bool fadeOutScene = false;
    bool fadeInScene = false;
    TransitionActionDelegate* actionDelegate = nullptr;  ///< valid while `actionOwner` lives
    Ref<Tracked> actionOwner;

    Show show = Show::None;
    SlidePhase slidePhase = SlidePhase::Over;
    std::size_t ssIndex = 0;
    double waitCounter = 0;
    Ref<SceneObject> ssBackground;
    Ref<SceneObject> ssLogo;
    Ref<SceneObject> pauseTexture;
};

}  // namespace game
