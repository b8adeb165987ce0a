#include "engine/app/App.hpp"

#include "engine/animation/Animator.hpp"
#include "engine/animation/Classes.hpp"
#include "engine/animation/ClipPlayer.hpp"
#include "engine/animation/Timeline.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/audio/Classes.hpp"
#include "engine/audio/SoundSource.hpp"
#include "engine/audio/Speaker.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Retire.hpp"
#include "engine/core/Routine.hpp"
#include "engine/drawing/Classes.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/Trail.hpp"
#include "engine/input/Input.hpp"
#include "engine/navigation/Classes.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/net/Net.hpp"
#include "engine/physics/Classes.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/Classes.hpp"
#include "engine/scene/LaterCalls.hpp"
#include "engine/scene/Lifecycle.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/services/Services.hpp"
#include "engine/tween/Classes.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Anchor.hpp"
#include "engine/ui/Classes.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Touches.hpp"
#include "engine/view/View.hpp"

namespace engine {

void ListEngineClasses() {
    ListSceneClasses();
    ListUiClasses();
    ListDrawingClasses();
    ListPhysicsClasses();
    ListTweenClasses();
    ListAudioClasses();
    ListAnimationClasses();
    ListNavigationClasses();
}

void App::RunFrame() {
    // 0. Arrivals: time, input and replies; then widget touches, against the layout last shown.
    Clock::BeginFrame();
    Input::BeginFrame();
    Net::Poll();
    Services::Answer();
    Touches::Dispatch();

    // 1. Starts.
    Lifecycle::RunStarts();

    // 2. Fixed steps, none at time scale 0; then navigation moves its agents.
    while (Clock::NextFixedStep()) {
        Lifecycle::Run(Lifecycle::Step::Fixed);
        Physics::Step();
    }
    NavAgent::StepAll();

    // 3. The frame call.
    Lifecycle::Run(Lifecycle::Step::Frame);

    // 4. Waits that are over.
    LaterCalls::BeginWaits();
    Routines::ResumeDue();
    LaterCalls::RunDue();

    // 5. Animation: clips with their events, widget tweens, value tweens, particles.
    ClipPlayer::StepAll();
    Animator::StepAll();
    Timeline::StepAll();
    WidgetTween::StepAll();
    Tween::StepAll();
    Particles::StepAll();
    Trail::StepAll();

    // 6. The late call.
    Lifecycle::Run(Lifecycle::Step::Late);

    // 7. Layout: anchors, grids, scroll views.
    Anchor::RefreshWaiting();
    Grid::LayOutWaiting();
    ScrollView::MoveAll();

    // 8. Sound and drawing.
    SoundSource::StepAll();
    View::Draw();

    // 9. The end of the frame.
    Routines::ResumeAtEndOfFrame();
    LaterCalls::RunUndelayed();

    // 10. Destruction.
    Lifecycle::RunDestruction();

    // 11. The scene asked for last replaces the present one.
    Scenes::RunLoad();

    // 12. The store: many saves in one frame are one write.
    Preferences::EndFrame();

    Retired::Release();
}

void App::Pause(bool paused) {
    Lifecycle::TellPause(paused);
    Speaker::Pause(paused);
    if (paused) Preferences::Flush();
}

void App::Focus(bool focused) { Lifecycle::TellFocus(focused); }

void App::Close() {
    Lifecycle::TellQuit();
    // What the game saved on quitting is safe on disk before anything is torn down.
    Preferences::Flush();
    Scenes::Close();
    Preferences::Flush();
}

void App::Reset() {
    Scenes::Close();
    Retired::Release();
    Statics::Clear();
}

}  // namespace engine
