#include "game/battle/zombies/bosses/ZombieQueen.hpp"

#include "engine/animation/Animator.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/effects/LighttingEffect.hpp"
#include "game/battle/hits/BulletHitEvent.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/QueenRootBase.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/bosses/BossFight.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

// Seconds.
constexpr float QueenFlight = 1;
constexpr float QueenFirstTurn = 0.1f;
constexpr float QueenHowlSoundDelay = 0.5f;
constexpr float QueenBlastDelay = 2.5f, QueenRemovalDelay = 7;

constexpr AnimatorName QueenTriggers[] = {
    {"Idle", ZombieState::Idle},   {"Move", ZombieState::Move}, {"Attack", ZombieState::Attack},
    {"Behit", ZombieState::BeHit}, {"Dead", ZombieState::Dead}, {"Appear", ZombieState::Appear},
    {"Howl", ZombieState::Howl},
};

constexpr AnimatorName QueenStates[] = {
    {"Appear", ZombieState::Appear},
    {"Idle", ZombieState::Idle},
    {"Move", ZombieState::Move},
    {"Howl", ZombieState::Howl},
    {"HowlLoop", ZombieState::HowlBack},
    {"Behit_Start", ZombieState::BeHit},
    {"Dizzy", ZombieState::WaitingToAttack},
    {"Attack", ZombieState::Attack},
    {"Dead", ZombieState::Dead},
};

/// A root may keep its whole object hidden until she comes.
Ref<QueenRootBase> FindQueenRoot() {
    for (const Ref<QueenRootBase> root : Scenes::All<QueenRootBase>(Which::Any)) {
        if (root->Object().name == "queen_root") return root;
    }
    return nullptr;
}

}  // namespace

void ZombieQueen::Describe(ClassList<ZombieQueen>& it) { FIELDS(howlEff); }

// Set-up and start

void ZombieQueen::AttachStateManager() {
    ZSystem::instance()->boss = this;
    OnZombieDie.AddSingle(this, &ZombieQueen::OnDead);
    OnSpeedChanged.AddSingle(this, &ZombieQueen::OnSpeed);
    InitStateMachine();
    attack_counter = 0;
}

void ZombieQueen::InitStateMachine() {
    sm.Begin(Get<Animator>());
    sm.Handle(ZombieState::Appear, this, &ZombieQueen::StateAppear);
    sm.Handle(ZombieState::Idle, this, &ZombieQueen::StateIdle);
    sm.Handle(ZombieState::Move, this, &ZombieQueen::StateMove);
    sm.Handle(ZombieState::BeHit, this, &ZombieQueen::StateBeHit);
    sm.Handle(ZombieState::WaitingToAttack, this, &ZombieQueen::StateWaitToBeAttack);
    sm.Handle(ZombieState::Howl, this, &ZombieQueen::StateHowl);
    sm.Handle(ZombieState::HowlBack, this, &ZombieQueen::StateHowlBack);
    sm.Handle(ZombieState::Dead, this, &ZombieQueen::StateDead);
}

void ZombieQueen::BeginAction(AppearanceType /*appType*/) {
    Trigger(ZombieState::Appear);
    SetMoveSpeed(originalSpeed);
    StartBossFight(*this, true, weak_indicator);
    protector->sm.OnStateChanged.Add(this, &ZombieQueen::OnProtectorStateChanged);
}

// The animator

void ZombieQueen::OnFrame() {
    if (!StepSetUp()) return;
    UpdateState();
    sm.Update(Clock::FrameTime());
    StepFrame();
}

void ZombieQueen::UpdateState() {
    sm.Follow(QueenStates);
    const std::string_view shown = sm.Shown();
    if (shown == "Behit_Falling" || shown == "DeadIdle") fallingStep = FallingStep::Falling;
    if (shown == "Behit_End" || shown == "DeadEnd") fallingStep = FallingStep::OnGround;
}

void ZombieQueen::Trigger(ZombieState state) const { sm.Trigger(QueenTriggers, state); }

void ZombieQueen::LeaveBy(ZombieState state) {
    if (!std::exchange(triggerCalled, true)) Trigger(state);
}

void ZombieQueen::OnProtectorStateChanged(StateMachine& armour) {
    if (armour.IsCurrentState(Protector::STATE_BROKEN)) Trigger(ZombieState::BeHit);
}

// Flying

void ZombieQueen::StateAppear(Phase phase) {
    if (phase != Phase::Enter) return;
    TakeStartPlace(*this);
    rootBase = FindQueenRoot();
    if (rootBase) {
        Object().SetPosition(rootBase->Object().Position());
        rootBase->AttachZombie(this);
    } else {
        // At her spawn point she can still be fought.
        Log::Warning("the scene has no \"queen_root\"");
    }
    SwingTowardsPlayer(*this, QueenFirstTurn);
}

void ZombieQueen::StateIdle(Phase phase) {
    if (phase == Phase::Enter) triggerCalled = false;
    if (phase == Phase::Update && !std::exchange(triggerCalled, true)) Move();
}

void ZombieQueen::Move() {
    const int points = rootBase && rootBase->flyBox ? rootBase->flyBox->ChildCount() : 0;
    const bool attacksNext = attack_counter < ATTACK_IN_ROW && points > 1;
    const int point = attacksNext ? Random::Shared().Between(1, points - 1) : 0;
    mov_end = (points > 0 ? *rootBase->flyBox->Child(point) : Object()).Position();
    Trigger(ZombieState::Move);
}

void ZombieQueen::StateMove(Phase phase) {
    if (phase == Phase::Enter) {
        triggerCalled = false;
        mov_beg = Object().Position();
        mov_time = 0;
    }
    if (phase != Phase::Update) return;

    mov_time = std::min(mov_time + sm.deltaTime(), QueenFlight);
    Object().SetPosition(Blend(mov_beg, mov_end, ZUtil::easeOutCubic(mov_time, 0, 1, QueenFlight)));
    SwingTowardsPlayer(*this, sm.deltaTime());
    if (mov_time >= QueenFlight && !triggerCalled) ActAtPoint();
}

void ZombieQueen::ActAtPoint() {
    if (attack_counter >= ATTACK_IN_ROW) return LeaveBy(ZombieState::Howl);
    LeaveBy(ZombieState::Attack);
    SoundManager::instance()->ZombieAttack(Player().Object(), ZombieModel::None);
    ++attack_counter;
}

// The bolt and the howl

void ZombieQueen::AttackDone() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (!player) return;
    const Vec3 origin = headCollider->Object().Position(), target = player->Object().Position();
    const std::optional<Hit> cover =
        Physics::CastRay(origin, target - origin, glm::distance(origin, target), GlobalLayersMask::DynamicObjectMask);

    // Into the eye it would look like a broad beam.
    const Vec3 body = (target + player->getStandingPosition()) / 2.f;
    if (const Ref<SceneObject> bolt = EffectPoolManager::instance()->SpawnEff(player->gun->strEffectLighting, origin))
        bolt->Get<LighttingEffect>()->StartAction(origin, cover ? cover->point : body);
    if (cover) return BulletHitEvent{cover->point}.SendTo(cover->collider->Object());
    player->BeHit(damage, ZombieModel::None, this);
}

void ZombieQueen::StateHowl(Phase phase) {
    if (phase == Phase::Enter) attack_counter = 0;
}

void ZombieQueen::StateHowlBack(Phase phase) {
    switch (phase) {
    case Phase::Enter:
        Gameplay::instance()->TrollCallServant();
        SoundManager::instance()->PlayAudio2D(EffectID::TrollHowl, QueenHowlSoundDelay);
        howlTime = 0;
        triggerCalled = false;
        return howlEff->Object().SetOn(true);
    case Phase::Update:
        howlTime += sm.deltaTime();
        if (howlTime >= HOWL_DURATION) LeaveBy(ZombieState::Idle);
        return;
    case Phase::Exit: return howlEff->Object().SetOn(false);
    }
}

// Falling

void ZombieQueen::StateBeHit(Phase phase) {
    if (phase == Phase::Update) DoFalling();
    if (phase != Phase::Enter) return;
    attack_counter = 0;
    BeginFall();
    // A trigger that the fall has overtaken would cut her daze or her next flight short.
    for (const std::string_view overtaken : {"Idle", "Move", "Attack", "Howl"}) sm.ClearTrigger(overtaken);
}

void ZombieQueen::StateWaitToBeAttack(Phase phase) {
    if (phase == Phase::Enter) {
        triggerCalled = false;
        mov_time = 0;
    }
    if (phase != Phase::Update) return;
    mov_time += sm.deltaTime();
    if (mov_time >= STUN_DURATION) LeaveBy(ZombieState::Idle);
}

void ZombieQueen::StateDead(Phase phase) {
    if (phase == Phase::Update) DoFalling();
    if (phase != Phase::Enter) return;
    BeginFall();
    PlayBossDeath(*this, QueenBlastDelay, QueenRemovalDelay);
}

void ZombieQueen::BeginFall() {
    fallingStep = FallingStep::Held;
    mov_beg = Object().Position();
    mov_end = {mov_beg.x, 0, mov_beg.z};
}

void ZombieQueen::DoFalling() {
    if (fallingStep != FallingStep::Falling)
        return Object().SetPosition(fallingStep == FallingStep::Held ? mov_beg : mov_end);
    Object().SetPosition(Blend(mov_beg, mov_end, ZUtil::easeInExpo(sm.ShownTime(), 0, 1, 1)));
    SwingTowardsPlayer(*this, sm.deltaTime());
}

}  // namespace game
