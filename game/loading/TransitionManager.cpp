#include "game/loading/TransitionManager.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/UiRoot.hpp"

namespace game {
namespace {

constexpr float Covered = 1;
constexpr float Clear = 0;
constexpr float BetweenSlides = 0.5f;
constexpr float DuringPause = 0.25f;

/// Sums of steps miss their goal by a hair.
constexpr float AlphaTolerance = 1e-4f;

// Depths, counted from the overlay's.
constexpr int BackgroundDepth = -2;
constexpr int SlideDepth = -1;
constexpr int PauseDepth = 1;

bool WasTapped() {
    const std::span<const Finger> fingers = Input::Fingers();
    return !fingers.empty() && fingers.front().phase == Finger::Phase::Began;
}

void Remove(Ref<SceneObject> object) {
    if (object) object->Destroy();
}

}  // namespace

void TransitionManager::Describe(ClassList<TransitionManager>& it) {
    FIELDS(fadingTexture, GameLogo, SplashScreenFadingTime, NextScene, SplashScreenContents,
           CustomSplashScreenBackgrounds, ClickThroughStory, BackgroundColour, SplashScreenOnLoad, ClearSlpashOnEnd,
           StoryAfterSplash, TimedStory, SplashScreenWaitingTime, CanSkipSplashWaiting, ScaleContentTextures,
           TexturesNativeResolution, DetectPauseRequest, PauseTexture);
}

void TransitionManager::OnCreate() {
    if (*instance) {
        Destroy();
        return;
    }
    *instance = this;
    Scenes::Keep(Object());
}

void TransitionManager::OnStart() {
    if (const Ref<Camera> camera = Camera::Primary()) camera->background = {0, 0, 0, 1};
    if (SplashScreenOnLoad) {
        DoSplashScreens();
    } else {
        LoadScene(NextScene, false);
    }
}

void TransitionManager::OnFrame() {
    if (show != Show::None) {
        StepShow();
    } else if (fadeOutScene) {
        fadeOutScene = !FadeTowards(Covered);
        if (!fadeOutScene) LoadScene(actionOwner ? "" : NextScene, false);
    } else if (actionOwner) {
        PollAction();
    } else if (fadeInScene) {
        fadeInScene = !FadeTowards(Clear);
    }
    if (DetectPauseRequest) StepPause();
}

bool TransitionManager::IsScreen34() { return Device::Info().screenWidth * 81 < Device::Info().screenHeight * 128; }

// ---- Fades and loads

float TransitionManager::FadeStep() const {
    return SplashScreenFadingTime > 0 ? Clock::RealFrameTime() / (2 * SplashScreenFadingTime) : Covered;
}

bool TransitionManager::FadeTowards(float alpha) {
    const float left = alpha - fadingTexture->Alpha();
    const bool arrives = std::abs(left) <= FadeStep() + AlphaTolerance;
    fadingTexture->SetAlpha(arrives ? alpha : fadingTexture->Alpha() + std::copysign(FadeStep(), left));
    return arrives;
}

void TransitionManager::LoadScene(std::string sceneToLoad, bool fadeOutFirst) {
    NextScene = std::move(sceneToLoad);
    if (fadeOutFirst) {
        fadeOutScene = true;
        return;
    }
    if (!NextScene.empty()) Scenes::Load(NextScene);
    fadeInScene = !actionOwner;
    if (actionOwner) actionDelegate->Begin();
}

void TransitionManager::PollAction() {
    if (!actionDelegate->IsFinished()) return;
    fadeInScene = true;
    // Dropped first: its end may ask for the next action.
    actionOwner = nullptr;
    actionDelegate->End();
}

// ---- Splash and story

void TransitionManager::DoSplashScreens() {
    if (!SplashScreenContents.empty()) BeginShow(Show::Splash);
}

void TransitionManager::ShowStory(std::string ThenLoadThisScene) {
    if (ClickThroughStory.empty()) return;
    NextScene = std::move(ThenLoadThisScene);
    BeginShow(Show::Story);
}

const std::vector<Held<Image>>& TransitionManager::Slides() const {
    return show == Show::Splash ? SplashScreenContents : ClickThroughStory;
}

void TransitionManager::BeginShow(Show kind) {
    show = kind;
    ssIndex = 0;
    ShowSlide();
}

void TransitionManager::ShowSlide() {
    Remove(ssBackground);
    ssBackground = MakeBesideOverlay("Background texture");
    const bool mayHaveOwn = show == Show::Splash && ssIndex < CustomSplashScreenBackgrounds.size();
    if (mayHaveOwn && CustomSplashScreenBackgrounds[ssIndex]) {
        AddPicture(*ssBackground, CustomSplashScreenBackgrounds[ssIndex], BackgroundDepth);
    } else {
        const Ref<Sprite> plain = ssBackground->Add<Sprite>();
        plain->SetColour(BackgroundColour);
        plain->SetDepth(fadingTexture->Depth() + BackgroundDepth);
    }
    ssBackground->Get<Widget>()->SetSize(UiRoot::Screen().Size());

    Remove(ssLogo);
    ssLogo = MakeBesideOverlay("Logo texture");
    AddPicture(*ssLogo, Slides().at(ssIndex), SlideDepth);
    slidePhase = SlidePhase::FadingIn;
    waitCounter = 0;
}

void TransitionManager::StepShow() {
    switch (slidePhase) {
    case SlidePhase::FadingIn:
        if (FadeTowards(Clear)) slidePhase = SlidePhase::Waiting;
        break;
    case SlidePhase::Waiting:
        if (IsWaitOver()) slidePhase = SlidePhase::FadingOut;
        break;
    case SlidePhase::FadingOut:
        if (!FadeTowards(BetweenSlides)) break;
        slidePhase = SlidePhase::Over;
        if (++ssIndex < Slides().size()) ShowSlide();
        break;
    case SlidePhase::Over: EndShow(); break;
    }
}

bool TransitionManager::IsWaitOver() {
    const bool wantsOn = Input::WentDown(Key::Any) || WasTapped();
    if (show == Show::Story && !TimedStory) return wantsOn;
    waitCounter += Clock::FrameLength;
    return (CanSkipSplashWaiting && wantsOn) || waitCounter + Clock::Tolerance >= SplashScreenWaitingTime;
}

void TransitionManager::EndShow() {
    if (show == Show::Splash && StoryAfterSplash && !ClickThroughStory.empty()) {
        ShowStory(NextScene);
        return;
    }
    show = Show::None;
    Remove(ssBackground);
    Remove(ssLogo);
    if (ClearSlpashOnEnd) {
        SplashScreenContents.clear();
        CustomSplashScreenBackgrounds.clear();
    }
    LoadScene(NextScene, false);
}

Ref<SceneObject> TransitionManager::MakeBesideOverlay(std::string name) const {
    return Scenes::Make(std::move(name), fadingTexture->Object().Parent());
}

void TransitionManager::AddPicture(SceneObject& object, Ref<Image> image, int depthFromOverlay) const {
    const Vec2 shares = Device::ScreenSize() / TexturesNativeResolution;
    const float scale = ScaleContentTextures ? std::min(shares.x, shares.y) : 1;
    const Ref<Picture> picture = object.Add<Picture>();
    picture->SetImage(image);
    picture->SetDepth(fadingTexture->Depth() + depthFromOverlay);
    picture->NaturalSize();
    picture->SetSize(picture->Size() * scale / UiRoot::PixelsPerUnit());
}

// ---- The plain pause

void TransitionManager::OnPause(bool paused) {
    if (paused && DetectPauseRequest) SetGamePaused();
}

void TransitionManager::SetGamePaused() {
    if (!pauseTexture && !PauseMenu) {
        pauseTexture = MakeBesideOverlay("Pause texture");
        AddPicture(*pauseTexture, PauseTexture, PauseDepth);
    }
    fadingTexture->SetAlpha(DuringPause);
    Clock::SetScale(0);
    gamePaused = true;
}

void TransitionManager::StepPause() {
    if (!gamePaused) {
        if (Input::WentUp(Key::Back) || Input::WentUp(Key::Pause) || Input::WentUp(Key::Menu)) SetGamePaused();
        return;
    }
    PauseMenu();
    if (!Input::WentUp(Key::Back) && !WasTapped()) return;
    fadingTexture->SetAlpha(Clear);
    Remove(pauseTexture);
    gamePaused = false;
    Clock::SetScale(1);
}

}  // namespace game
