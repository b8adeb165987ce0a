/*
 * Plays the shots of a scenario one after another. PlayCutScene picks the Play that fits the
 * shot's class; it sets the camera going and answers when the fade should begin, and the fade then
 * runs on its own timer beside the shot. What leads on differs: a simple shot waits for its
 * tweens, a route for the follower's signal, a clip for a timer. All of them arrive at
 * NextCutSceneElemt, and when no shot is left the cut-scene is done.
 */
#include <algorithm>
#include <cmath>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "game/battle/cutscene/CutSceneElements.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/cutscene/CutSceneUIEvent.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/MovingOnZRoute.hpp"
#include "game/battle/scene/ZRoute.hpp"

namespace game {
namespace {

// Poses that differ by no more than this count as the same.
constexpr float ShortestCameraMove = 0.1f;
constexpr float SmallestCameraTurn = 0.5f;

SceneObject& FlyingCamera() { return Player().mainCamera->Object(); }

/// The angles at which a turn ends: each the short way round, unless the shot forces it.
Vec3 EndAnglesOf(const CutSceneElemSimple& shot) {
    const Vec3 from = shot.From->Euler();
    Vec3 to = shot.To->Euler();
    for (int axis = 0; axis < 3; ++axis) {
        const float forced = shot.ForceRotate[axis];
        // The remainder lies between -180 and 180. From 350 to 10 the difference of -340 becomes
        // 20, so the turn ends at 370 and does not swing back through 340 degrees. A forced angle
        // skips this: from 0 to a forced 270 it turns the long way.
        to[axis] = forced != 0 ? forced : from[axis] + std::remainder(to[axis] - from[axis], 360.f);
    }
    return to;
}

}  // namespace

// Null once the index has passed the last shot. An empty entry in the list gives null too, and so
// ends the cut-scene there.
Ref<CutSceneElemBase> CutSceneManager::CurrentShot() const {
    const std::vector<Ref<CutSceneElemBase>>& shots = Scenarios[CurrentScenario]->Elements;
    return CurrentElemt < std::ssize(shots) ? shots[CurrentElemt] : nullptr;
}

void CutSceneManager::PlayCutScene(int scenario, int element) {
    CurrentScenario = scenario;
    CurrentElemt = element;
    const Ref<CutSceneElemBase> shot = CurrentShot();
    if (!shot) return CutSceneDone();

    // The three classes are siblings, so at most one of these casts succeeds.
    float untilFade = 0;
    if (const auto* simple = dynamic_cast<const CutSceneElemSimple*>(shot.Get())) untilFade = Play(*simple);
    if (const auto* route = dynamic_cast<const CutSceneElemRoute*>(shot.Get())) untilFade = Play(*route);
    if (const auto* clip = dynamic_cast<const CutSceneElemRouteAnim*>(shot.Get())) untilFade = Play(*clip);
    if (shot->UseBlackScene) Run(ShowTransparent(untilFade));
}

void CutSceneManager::NextCutSceneElemt() {
    // A timer or tween may still report after the cut-scene has ended; without this check it would
    // start another shot in the running battle.
    if (*isPlayingCutScene) PlayCutScene(CurrentScenario, CurrentElemt + 1);
}

Routine CutSceneManager::NextCutSceneElemtDelay(float delay) {
    co_await Seconds(delay);
    NextCutSceneElemt();
}

// ---- From pose to pose

float CutSceneManager::Play(const CutSceneElemSimple& shot) {
    // Set at once, so that the camera already stands at the start during a MoveDelay or
    // RotateDelay.
    FlyingCamera().SetRotation(shot.From->Rotation());
    FlyingCamera().SetPosition(shot.From->Position());
    const float seconds = std::max(StartMove(shot), StartTurn(shot));
    // With neither tween started no end will be reported, so the shot stands still for its pause
    // and a timer leads on.
    if (!isInMoving && !isInRotate) Run(NextCutSceneElemtDelay(shot.EndSceneDelay));
    // Times the fade to be complete when the next shot starts. A move of 5 seconds, a turn of 2
    // and a pause of 1 give 6 seconds, less the length of the fade.
    return seconds + shot.EndSceneDelay - CutSceneUIEvent::FadeSeconds;
}

float CutSceneManager::StartMove(const CutSceneElemSimple& shot) {
    const float distance = glm::distance(shot.From->Position(), shot.To->Position());
    // The check of the speed also guards the division below. Six metres at 1.5 take 4 seconds;
    // with a MoveDelay of 1 the answer is 5.
    isInMoving = distance > ShortestCameraMove && shot.MoveSpeed > 0;
    if (!isInMoving) return 0;

    const Ref<SceneObject> rig = FlyingCamera().Parent();
    const Ref<TweenPosition> move = WidgetTween::Of<TweenPosition>(FlyingCamera(), distance / shot.MoveSpeed);
    // The shot's poses are in world space, while the tween works within the camera's parent.
    move->from = rig->ToLocal(shot.From->Position());
    move->to = rig->ToLocal(shot.To->Position());
    move->delay = shot.MoveDelay;
    move->onGameTime = true;
    move->finished.AddSingle(this, &CutSceneManager::FinishedMove);
    move->Restart();
    tweenpos = move;
    return move->delay + move->duration;
}

float CutSceneManager::StartTurn(const CutSceneElemSimple& shot) {
    const float angle = Angle(shot.From->Rotation(), shot.To->Rotation());
    isInRotate = angle > SmallestCameraTurn && shot.RotSpeed > 0;
    if (!isInRotate) return 0;

    // During a cut-scene the rig stands upright, so only its yaw lies between the world's angles and the camera's.
    const Vec3 rigTurn = Axis::Up * FlyingCamera().Parent()->Euler().y;
    const Ref<TweenRotation> turn = WidgetTween::Of<TweenRotation>(FlyingCamera(), angle / shot.RotSpeed);
    // Both ends lose the same yaw, so the size and direction of the turn stay as they were: under
    // a rig at 180, a world yaw of 200 becomes 20.
    turn->from = shot.From->Euler() - rigTurn;
    turn->to = EndAnglesOf(shot) - rigTurn;
    turn->delay = shot.RotateDelay;
    turn->onGameTime = true;
    turn->finished.AddSingle(this, &CutSceneManager::FinishedRot);
    turn->Restart();
    tweenrot = turn;
    return turn->delay + turn->duration;
}

void CutSceneManager::FinishedMove() {
    isInMoving = false;
    EndSimpleShot();
}

void CutSceneManager::FinishedRot() {
    isInRotate = false;
    EndSimpleShot();
}

void CutSceneManager::EndSimpleShot() {
    // Move and turn both report here, and the later one leads on. If the turn takes 2 seconds and
    // the move 4, the first call returns here and the second goes past.
    if (isInMoving || isInRotate) return;
    const float pause = CurrentShot()->EndSceneDelay;
    if (pause <= 0) return NextCutSceneElemt();
    Run(NextCutSceneElemtDelay(pause));
}

// ---- Along a route, or by a clip

float CutSceneManager::Play(const CutSceneElemRoute& shot) {
    moveonroute = FlyingCamera().Add<MovingOnZRoute>();
    moveonroute->Route = shot.Route;
    moveonroute->Speed = shot.Speed;
    // Both follow from the shot's speed: at 5 the acceleration is 10 and the lowest speed 1.
    moveonroute->Accelerate = 2 * shot.Speed;
    moveonroute->MinSpeed = shot.Speed / 5;
    moveonroute->Rotate = shot.Rotate;
    moveonroute->AutoBrake = shot.AutoBrake;
    moveonroute->OnFinishedZRoute.Add(this, &CutSceneManager::MovingOnZRouteFinished);
    // An estimate that takes full speed for the whole way: a length of 30 at speed 5 with a
    // DelayBlack of 0.5 gives 6.5 seconds. The next shot does not depend on it, as the follower
    // reports the real end.
    return shot.Route->GetLength() / shot.Speed + shot.DelayBlack;
}

float CutSceneManager::Play(const CutSceneElemRouteAnim& shot) {
    const Ref<ClipPlayer> rig = Player().cameraAnim->Get<ClipPlayer>();
    rig->Add(shot.Anim, shot.Name);
    rig->Play(shot.Name);
    // Nothing listens for the end of the clip, so the timer stands in for it: a clip of 8 seconds
    // with a pause of 1 leads on after 9.
    const float seconds = shot.Anim->Length() + shot.EndSceneDelay;
    Run(NextCutSceneElemtDelay(seconds));
    return seconds - CutSceneUIEvent::FadeSeconds;
}

}  // namespace game
