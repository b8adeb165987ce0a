#include "game/battle/zombies/bosses/ZombieTroll.hpp"

#include <algorithm>
#include <utility>

#include "engine/animation/Animator.hpp"
#include "engine/assets/Image.hpp"
#include "engine/audio/SoundSource.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/scene/RouteManagers.hpp"
#include "game/battle/zombies/DamageRules.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/bosses/BossFight.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {
namespace Troll {

constexpr int NumberOfRoutes = 2;
constexpr float HowlPlace = 0.4f, AttackPlace = 0.81f;                          ///< shares of the route
constexpr float WalkPace = 1, RunPace = 3, RetreatPace = -3, StaggerPace = -2;  ///< multiples of his speed
constexpr float SpeedOfStandstill = 0.1f;
constexpr float ForceOfPowerHit = 2;
/// His box must reach as far as his arms do, or shots at them would not be tested.
constexpr float AttackBoxHeight = 4, AttackBoxDepth = 10;

// Seconds
constexpr float ChargeSeconds = 4, LongestRouteDelay = 2, HowlSoundDelay = 0.5f;
constexpr float BlastDelay = 3.5f, RemovalDelay = 8;

constexpr AnimatorName States[] = {
    {"StateAppear", ZombieState::Appear},
    {"Idle", ZombieState::Idle},
    {"Move", ZombieState::Move},
    {"Howl", ZombieState::Howl},
    {"Run", ZombieState::Run},
    {"Increase", ZombieState::Increase},
    {"PowHit", ZombieState::PowHit},
    {"PowFail", ZombieState::PowFail},
    {"MoveBack", ZombieState::MoveBack},
    {"Attack", ZombieState::Attack},
    {"WailtingAttack", ZombieState::Attack},
    {"Behit", ZombieState::BeHit},
    {"Dead", ZombieState::Dead},
};

}  // namespace Troll
}  // namespace

void ZombieTroll::Describe(ClassList<ZombieTroll>& it) {
    FIELDS(bossAnim, WeakPointMultiplier, positionBossTrollAttack, greenTexture);
}

// Set-up and start

void ZombieTroll::PrepareLife() { myRagdollState = RagdollState::All; }

void ZombieTroll::AttachStateManager() {
    InitStateMachine();
    OnSpeedChanged.AddSingle(this, &ZombieTroll::SpeedChanged);
    OnZombieDie.AddSingle(this, &ZombieTroll::OnDead);
    ZSystem::instance()->boss = this;
}

void ZombieTroll::ShowModel() {
    ZombieBase::ShowModel();
    if (zombieConfig->zombieId == GreenId) SetTrollGreen();
}

void ZombieTroll::InitStateMachine() {
    sm.Begin(bossAnim);
    sm.Handle(ZombieState::Appear, this, &ZombieTroll::StateAppear);
    sm.Handle(ZombieState::Idle, this, &ZombieTroll::StateIdle);
    sm.Handle(ZombieState::Move, this, &ZombieTroll::StateMove);
    sm.Handle(ZombieState::Howl, this, &ZombieTroll::StateHowl);
    sm.Handle(ZombieState::Run, this, &ZombieTroll::StateRun);
    sm.Handle(ZombieState::Increase, this, &ZombieTroll::StateIncrease);
    sm.Handle(ZombieState::PowHit, this, &ZombieTroll::StateAttack);
    sm.Handle(ZombieState::PowFail, this, &ZombieTroll::StatePowFail);
    sm.Handle(ZombieState::MoveBack, this, &ZombieTroll::StateMoveBack);
    sm.Handle(ZombieState::Attack, this, &ZombieTroll::StateAttack);
    sm.Handle(ZombieState::BeHit, this, &ZombieTroll::StateBeHit);
    sm.Handle(ZombieState::Dead, this, &ZombieTroll::StateDead);
}

void ZombieTroll::SetTrollGreen() {
    for (const Ref<SkinnedRenderer> skin : Object().AllBelow<SkinnedRenderer>(Which::Any))
        skin->OwnMaterial()->picture = greenTexture;
}

void ZombieTroll::BeginAction(AppearanceType /*appType*/) {
    StartBossFight(*this, true, Object().Child("markpoint"));
    protector->sm.OnStateChanged.Add(this, &ZombieTroll::OnProtectorStateChanged);

    SetRoute(0);
    routeFactor = moveDelay = 0;
    Travel(0);
    SetMoveSpeed(originalSpeed);
}

void ZombieTroll::OnDestroy() {
    if (trollIncrease) trollIncrease->Stop();
}

// Frames and events

void ZombieTroll::OnFrame() {
    if (!StepSetUp()) return;
    StepFrame();
    sm.Follow(Troll::States);
    sm.Update(Clock::FrameTime());
}

bool ZombieTroll::isImmune() const {
    return sm.Is(ZombieState::Move) || sm.Is(ZombieState::Run) || sm.Is(ZombieState::Howl);
}

void ZombieTroll::OnProtectorStateChanged(StateMachine& armour) {
    if (armour.IsCurrentState(Protector::STATE_BROKEN)) sm.Trigger("Behit");
}

void ZombieTroll::SpeedChanged() {
    sm.KeepPaceWith(*this);
    if (!trollIncrease || !playSoundIncrease) return;
    if (moveSpeed <= Troll::SpeedOfStandstill) {
        trollIncrease->Stop();
    } else {
        trollIncrease->Play();
    }
}

// On the route

void ZombieTroll::SetRoute(int index) {
    currentRoute = index;
    route = TrollRouteManager::instance()->GetRoute(index);
}

void ZombieTroll::ResetRoute() { SetRoute((currentRoute + 1) % Troll::NumberOfRoutes); }

void ZombieTroll::Travel(float pace) {
    routeFactor = route->Carry(Object(), routeFactor, Clock::FrameTime() * moveSpeed * pace);
}

void ZombieTroll::StateAppear(Phase /*phase*/) { sm.Trigger("Idle"); }

void ZombieTroll::StateIdle(Phase phase) {
    switch (phase) {
    case Phase::Enter: return sm.ClearTrigger("Idle");
    case Phase::Update: return routeFactor >= Troll::AttackPlace ? OnPlayerReached() : sm.Trigger("Move");
    case Phase::Exit:
        // Left set, these would have him strike from the far end of the route, or walk on from the near one.
        sm.ClearTrigger("Attack");
        return sm.ClearTrigger("Move");
    }
}

void ZombieTroll::StateMove(Phase phase) {
    if (phase == Phase::Enter) isHowlCall = false;
    if (phase == Phase::Exit) moveDelay = 0;
    if (phase != Phase::Update) return;

    if (moveDelay > 0) {
        moveDelay -= Clock::FrameTime();
        return;
    }
    Travel(Troll::WalkPace);
    if (routeFactor >= Troll::HowlPlace && !std::exchange(isHowlCall, true)) sm.Trigger("Howl");
}

void ZombieTroll::StateHowl(Phase phase) {
    if (phase != Phase::Enter) return;
    Player().cameraAnim->PlayCamAnim(CameraAnim::PosCamAnim::TrollHowl);
    ControlEffectObject::TrollHowl(positionBossTrollAttack->Position());
    Gameplay::instance()->TrollCallServant();
    SoundManager::instance()->PlayAudio2D(EffectID::TrollHowl, Troll::HowlSoundDelay);
}

void ZombieTroll::StateRun(Phase phase) {
    if (phase != Phase::Update) return;
    Travel(Troll::RunPace);
    if (routeFactor >= Troll::AttackPlace) sm.Trigger("Idle");
}

void ZombieTroll::StateMoveBack(Phase phase) {
    if (phase == Phase::Update) {
        Travel(Troll::RetreatPace);
        if (routeFactor <= 0) sm.Trigger("Idle");
    }
    if (phase != Phase::Exit || !route) return;

    // Armour that broke while he reeled back is no reason to stagger at the start.
    sm.ClearTrigger("Behit");
    ResetRoute();
    const float distance = glm::distance(route->GetPositionOnRoute(0), Object().Position());
    moveDelay = moveSpeed > 0 ? std::min(distance / (moveSpeed * Troll::RunPace), Troll::LongestRouteDelay) : 0;
}

void ZombieTroll::StateBeHit(Phase phase) {
    if (phase == Phase::Update) Travel(Troll::StaggerPace);
}

// Striking

void ZombieTroll::StateAttack(Phase phase) {
    const Ref<Collider> box = Get<Collider>();
    if (phase == Phase::Enter) {
        oldBox = box->Size();
        box->SetBox({oldBox.x, Troll::AttackBoxHeight, Troll::AttackBoxDepth});
    }
    if (phase == Phase::Exit) box->SetBox(oldBox);
}

void ZombieTroll::AttackDone() {
    ZombieBase::AttackDone();
    ControlEffectObject::BossTrollAttack(positionBossTrollAttack->Position());
    SoundManager::instance()->PlayAudio2D(EffectID::TrollAttackFinish);
}

void ZombieTroll::PowHitDone() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (!player) return;
    player->BeHit(DamageRules::Multiplied(damage, Troll::ForceOfPowerHit), ZombieModel::None, this);
    ControlEffectObject::BossTrollPowAttack(positionBossTrollAttack->Position());
    SoundManager::instance()->PlayAudio2D(EffectID::TrollPowAttackFinish);
}

// The charge

void ZombieTroll::StateIncrease(Phase phase) {
    StateAttack(phase);
    if (phase == Phase::Enter) return BeginCharge();
    if (phase == Phase::Exit) return EndCharge();

    timeIncrease += Clock::FrameTime();
    const bool isFull = timeIncrease >= Troll::ChargeSeconds;
    if ((isFull || damageAimTake >= rightAimBoss) && !std::exchange(isPowCall, true))
        sm.Trigger(isFull ? "PowHit" : "PowFail");
}

void ZombieTroll::BeginCharge() {
    timeIncrease = damageAimTake = 0;
    isPowCall = false;
    OnHpDecreased.AddSingle(this, &ZombieTroll::OnHpHit);
    weakpoints->SetWeakPoints(WeakPointMultiplier, {ZombiePart::RightArmBelow});
    StartChargeSound();
}

void ZombieTroll::EndCharge() {
    OnHpDecreased.Remove(this, &ZombieTroll::OnHpHit);
    weakpoints->SetWeakPoints(1, {});
    playSoundIncrease = false;
    if (trollIncrease) trollIncrease->Stop();
    // A stagger may have cut in before the outcome, which must not end the next charge.
    sm.ClearTrigger("PowHit");
    sm.ClearTrigger("PowFail");
}

void ZombieTroll::StartChargeSound() {
    if (!Profile().isEnableSoundBG) return;
    if (!trollIncrease) trollIncrease = SoundManager::instance()->PlayAudio2DHaveControl(EffectID::TrollIncrease, true);
    if (!trollIncrease) return;
    trollIncrease->loop = true;
    if (!trollIncrease->IsPlaying()) trollIncrease->Play();
    playSoundIncrease = true;
}

void ZombieTroll::OnHpHit(ZombiePart part, int amount) {
    if (HasAny(part, ZombieParts::RightArm)) damageAimTake += static_cast<float>(amount);
}

void ZombieTroll::StatePowFail(Phase phase) {
    if (phase == Phase::Enter) SoundManager::instance()->PlayAudio2D(EffectID::TrollBehit);
}

void ZombieTroll::StateDead(Phase phase) {
    if (phase == Phase::Enter) PlayBossDeath(*this, Troll::BlastDelay, Troll::RemovalDelay);
}

}  // namespace game
