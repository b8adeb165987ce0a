#include "game/battle/cutscene/ZombieCutscene.hpp"

#include "engine/animation/ClipPlayer.hpp"
#include "engine/physics/Body.hpp"
#include "game/battle/cutscene/CutSceneAction.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/MovingOnZRoute.hpp"
#include "game/battle/scene/ZRoute.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr std::string_view ActorsActClip = "Action", ActorsIdleClip = "Idle";
constexpr float SecondsOfActorsVenom = 1.25f;
constexpr float ForceOnWindow = 1500;

}  // namespace

void ZombieCutscene::Init(Ref<CutSceneAction> action) {
    part = action;
    ClipPlayer& clips = *Object().GetOrAdd<ClipPlayer>();
    clips.Stop();
    clips.startClip = nullptr;
    clips.wrap = WrapMode::Default;
    clips.Add(part->Anim, ActorsActClip);
    clips[ActorsActClip].wrap = part->isLoopAnim ? WrapMode::Loop : WrapMode::Once;
    if (!part->Idle) return;
    clips.Add(part->Idle, ActorsIdleClip);
    clips[ActorsIdleClip].wrap = WrapMode::Loop;
    clips.Play(ActorsIdleClip);
}

void ZombieCutscene::Action() {
    Run(BeginAct());
    if (part->ActionType != CutSceneAction::eActionType::None) Run(AttackDelay());
    for (std::size_t index = 0; index < part->Sounds.size(); ++index) Run(PlaySoundWithDelay(index));
    Run(End());
}

Routine ZombieCutscene::BeginAct() {
    if (part->StartTime > 0) co_await Seconds(part->StartTime);
    Object().SetPosition(part->Object().Position());
    Object().SetRotation(part->Object().Rotation());
    Get<ClipPlayer>()->Play(ActorsActClip);
    if (part->MoveType != CutSceneAction::eMoveType::MoveOnPath) co_return;

    const Ref<MovingOnZRoute> mover = Object().Add<MovingOnZRoute>();
    mover->Route = part->Route;
    mover->Speed = part->Speed;
}

Routine ZombieCutscene::AttackDelay() {
    using enum CutSceneAction::eActionType;
    co_await Seconds(part->StartTime + part->StartActionTime);
    if (part->ActionType == AttackWindow) co_return PushWindow();
    if (part->ActionType == Poison) Hud()->BehitVenom(SecondsOfActorsVenom);
    Player().cameraAnim->PlayCamAnim(CameraAnim::PosCamAnim::BossLeft);
}

void ZombieCutscene::PushWindow() const {
    const Ref<Body> window = part->ActionObject->Get<Body>();
    window->kinematic = false;
    window->PushAt(part->ForceDir->Forward() * ForceOnWindow, part->ForceDir->Position());
}

Routine ZombieCutscene::PlaySoundWithDelay(std::size_t index) {
    co_await Seconds(part->StartTime + part->SoundTiming.at(index));
    if (*CutSceneManager::isPlayingCutScene) SoundManager::instance()->PlayAudio2D(part->Sounds[index]);
}

Routine ZombieCutscene::End() {
    co_await Seconds(part->EndTime);
    Object().SetOn(false);
}

}  // namespace game
