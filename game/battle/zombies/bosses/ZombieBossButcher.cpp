/*
 * Runs a boss who leaps, lands and attacks in turn. The machine follows his animator by the table
 * States, and handlers ask for the next state with triggers. Idle links the cycle: after a leap it
 * picks knife or flask by the distance to the player, otherwise it waits out moveDelay and asks
 * for the next leap. A leap follows an arc between two points fixed at its start, and zombies that
 * touch his trigger volume meanwhile are crushed. Clips call the attack methods, which share
 * hasPoison with StateAttack so that a gun attack has a flask to throw.
 */
#include "game/battle/zombies/bosses/ZombieBossButcher.hpp"

#include <algorithm>
#include <utility>

#include "engine/animation/Animator.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ButcherPositionManager.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/bosses/BossFight.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {
namespace Butcher {

constexpr std::string_view FlaskTemplate = "Prefab/ObjectThrow/Z_Boss_Butcher_Attack_Poison";
constexpr std::size_t NUMBER_OF_POISON = 3;
constexpr int JUMP_SHOOT_NUM = 3;  ///< leaps by chance between two to the first check point
constexpr float LowestLeap = 3, HighestLeap = 6;
constexpr int CrushingDamage = 10'000'000;
constexpr float ScaleOfDroppedKnife = 1.75f;

// Seconds
constexpr float FirstLanding = 1, PauseAfterAppearing = 0.2f, SecondSlash = 0.35f;
constexpr float BlastDelay = 1.5f, KnifeDelay = 1.75f, RemovalDelay = 6;

// The four are handed to the sound manager together as his life begins; the second number is the
// delay of each.
constexpr std::pair<EffectID, float> SoundsOfEntrance[] = {{EffectID::ButcherHowl, 0.f},
                                                           {EffectID::ButcherHowl, 2.f},
                                                           {EffectID::ButcherKnifeAttack, 3.3f},
                                                           {EffectID::ButcherKnifeAttack, 3.6f}};

constexpr std::string_view KnifeAttack = "AttackKnife", GunAttack = "AttackGun";  ///< each a trigger and a state
constexpr std::string_view Flight = "JumpIdle", Landing = "JumpLand";

// Attack is missing because it has two triggers, between which Trigger chooses.
constexpr AnimatorName Triggers[] = {
    {"Idle", ZombieState::Idle}, {"Jump", ZombieState::Move},     {"Behit", ZombieState::BeHit},
    {"Dead", ZombieState::Dead}, {"Appear", ZombieState::Appear},
};

// The flight and the landing are not listed. StateJump relies on the machine staying in Move while
// they show, and tells them apart by the name of the shown state.
constexpr AnimatorName States[] = {
    {"AppearJump", ZombieState::Appear}, {"AppearAngry", ZombieState::Appear}, {"Idle", ZombieState::Idle},
    {"Behit", ZombieState::BeHit},       {"JumpBegin", ZombieState::Move},     {GunAttack, ZombieState::Attack},
    {KnifeAttack, ZombieState::Attack},  {"Dead", ZombieState::Dead},
};

/// Any of `count` check points but the first and `last`. Where there is no other, he stays at `last`.
int DrawCheckPoint(int count, int last) {
    const bool skipsLast = last >= 1;
    // One choice is lost for the first point and another for `last`, unless `last` is the first or
    // is -1. With 2 points and `last` at 1 nothing remains, so he stays at 1; with a single point
    // and `last` at -1 the result is 0.
    const int choices = count - 1 - int{skipsLast};
    if (choices < 1) return std::max(last, 0);
    // With 5 points and `last` at 2 there are 3 choices, so 1, 2 or 3 is drawn. From `last` on the
    // draw moves up by one, which turns 2 into 3 and 3 into 4: the result is 1, 3 or 4, with equal
    // chances.
    const int drawn = 1 + Random::Shared().Below(choices);
    return skipsLast && drawn >= last ? drawn + 1 : drawn;
}

}  // namespace Butcher
}  // namespace

void ZombieBossButcher::Describe(ClassList<ZombieBossButcher>& it) {
    FIELDS(leftHand, Knife, WeakPointMultiplier);
    METHODS(PreparePoison, ShootPoison);
}

// Set-up and start

void ZombieBossButcher::AttachStateManager() {
    OnZombieDie.AddSingle(this, &ZombieBossButcher::OnDead);
    OnSpeedChanged.AddSingle(this, &ZombieBossButcher::OnSpeed);
    ZSystem::instance()->boss = this;
    InitStateMachine();
    myRagdollState = RagdollState::None;
    Knife->SetOn(false);
}

void ZombieBossButcher::InitStateMachine() {
    sm.Begin(Get<Animator>());
    sm.Handle(ZombieState::Appear, this, &ZombieBossButcher::StateAppear);
    sm.Handle(ZombieState::Idle, this, &ZombieBossButcher::StateIdle);
    sm.Handle(ZombieState::Move, this, &ZombieBossButcher::StateJump);
    sm.Handle(ZombieState::BeHit, this, &ZombieBossButcher::StateBeHit);
    sm.Handle(ZombieState::Attack, this, &ZombieBossButcher::StateAttack);
    sm.Handle(ZombieState::Dead, this, &ZombieBossButcher::StateDead);
}

void ZombieBossButcher::BeginAction(AppearanceType /*appType*/) {
    goPoisons.Fill(Butcher::FlaskTemplate, Butcher::NUMBER_OF_POISON);
    hasPoison = false;
    // No point has been leapt to yet, so the first draw leaves out only the first one.
    jumpIndex = -1;
    jump_inarow = 0;
    Trigger(ZombieState::Appear);

    StartBossFight(*this, false, Object().Child("markpoint"));
    SetMoveSpeed(originalSpeed);
    Run(AppearCamEffect(Butcher::FirstLanding));
    for (const auto& [sound, delay] : Butcher::SoundsOfEntrance) SoundManager::instance()->PlayAudio2D(sound, delay);
}

void ZombieBossButcher::OnDestroy() {
    goPoisons.Destroy();
    // ActiveKnife may have taken the knife out of his object, so it does not go with him and has
    // to be destroyed separately.
    if (Knife) Knife->Destroy();
}

// Frames and requests

void ZombieBossButcher::OnFrame() {
    if (!StepSetUp()) return;
    sm.Follow(Butcher::States);
    sm.Update(Clock::FrameTime());
    StepFrame();
}

void ZombieBossButcher::Trigger(ZombieState state) const {
    if (state != ZombieState::Attack) return sm.Trigger(Butcher::Triggers, state);
    // curAttackType must be set before an attack is asked for; every value but Knife1 asks for the
    // gun.
    sm.Trigger(curAttackType == AnimAttackType::Knife1 ? Butcher::KnifeAttack : Butcher::GunAttack);
}

void ZombieBossButcher::RotateTowardsPlayer(float deltaTime) { SwingTowardsPlayer(*this, deltaTime); }

// Standing

void ZombieBossButcher::StateAppear(Phase phase) {
    if (phase == Phase::Exit) moveDelay = Butcher::PauseAfterAppearing;
    if (phase != Phase::Enter) return;
    Object().SetPosition(zombieStartPos);
    // The height is struck out of the direction, so he stands upright even if the player is higher
    // or lower.
    Object().SetRotation(Facing(WayToPlayer(*this) * Vec3(1, 0, 1)));
}

void ZombieBossButcher::StateIdle(Phase phase) {
    if (phase == Phase::Enter) {
        curAttackType = AnimAttackType::None;
        // Allows one request for a leap each time he comes to stand.
        jumpTrigged = false;
        return;
    }
    if (phase == Phase::Exit) {
        // What he asked for while he began to stagger must not be answered afterwards.
        sm.ClearTrigger("Jump");
        sm.ClearTrigger(Butcher::KnifeAttack);
        return sm.ClearTrigger(Butcher::GunAttack);
    }

    // The stagger goes before attack and leap, so armour broken during a leap is answered here
    // after the landing. He then comes back to Idle from BeHit, not from Move, and leaps again
    // without the attack.
    if (!IsSafeToChangeState() || StaggerIfUnarmoured()) return;
    if (sm.Was(ZombieState::Move)) {
        TriggerAttackMove();
    } else if (moveDelay > 0) {
        moveDelay -= Clock::FixedStep();
        RotateTowardsPlayer(Clock::FixedStep());
    } else if (!std::exchange(jumpTrigged, true)) {
        Trigger(ZombieState::Move);
    }
}

/// Armour of no points, or that cannot mend, stays broken for good and makes no stagger.
bool ZombieBossButcher::StaggerIfUnarmoured() {
    if (!protector->IsBroken()) return false;
    // This call is also the test. If the armour is still broken after it, it cannot mend, and a
    // stagger here would repeat in every update. If it mends, it no longer counts as broken, so
    // one break gives one stagger.
    protector->StartRegen();
    if (protector->IsBroken()) return false;
    Trigger(ZombieState::BeHit);
    return true;
}

void ZombieBossButcher::StateBeHit(Phase phase) {
    // Clears what may be left of the pause after his entrance, so he leaps as soon as he stands
    // again.
    if (phase == Phase::Exit) moveDelay = 0;
}

// Leaping

void ZombieBossButcher::StateJump(Phase phase) {
    if (phase == Phase::Enter) {
        CalculateJumpPosition();
        jump_landing = false;
    }
    if (phase != Phase::Update) return;

    if (sm.Shown() == Butcher::Flight) {
        // The place is worked out afresh from the time of the clip, not added up frame by frame,
        // so whatever slows the clip slows the leap with it.
        Object().SetPosition(PointOfLeap(jump_from, jump_to, sm.ShownTime()));
        RotateTowardsPlayer(Clock::FrameTime());
    } else if (sm.Shown() == Butcher::Landing) {
        // The landing shows for several frames, but the camera is shaken only in the first.
        if (!std::exchange(jump_landing, true)) Run(AppearCamEffect(0));
        // The last frame of flight seldom falls exactly on the end of the arc, so he is set on the
        // target outright.
        Object().SetPosition(jump_to);
    }
}

void ZombieBossButcher::CalculateJumpPosition() {
    // Both ends start as the place where he stands, so without check points he leaps on the spot.
    jump_from = jump_to = Object().Position();
    const Ref<ButcherPositionManager> arena = ButcherPositionManager::instance();
    if (!arena || arena->MovingCheckPoint.empty()) return Log::Once("the scene has no check points for the butcher");

    // jump_inarow goes 0, 1, 2 over three leaps by chance. At 3 the fourth leap goes to the first
    // check point and the count returns to 0.
    const bool isByChance = jump_inarow < Butcher::JUMP_SHOOT_NUM;
    jumpIndex = isByChance ? Butcher::DrawCheckPoint(static_cast<int>(arena->MovingCheckPoint.size()), jumpIndex) : 0;
    jump_inarow = isByChance ? jump_inarow + 1 : 0;
    jump_to = arena->MovingCheckPoint.at(static_cast<std::size_t>(jumpIndex))->Position();
}

/// He shoots up, hangs at the top, and drops like a stone.
Vec3 ZombieBossButcher::PointOfLeap(const Vec3& from, const Vec3& to, float t) {
    constexpr float Top = 0.5f;
    t = Clamp01(t);
    // The peak equals the distance over the ground, held between 3 and 6: a leap of 2 rises 3, one
    // of 4.5 rises 4.5 and one of 20 rises 6.
    const float peak = std::clamp(glm::length((to - from) * Vec3(1, 0, 1)), Butcher::LowestLeap, Butcher::HighestLeap);
    // The two halves must meet at the peak. With a peak of 4, the first climbs from 0 to 4 by t =
    // 0.5, and the second starts at 4 and changes by -4 until t = 1.
    const float height = t <= Top ? ZUtil::easeOutCubic(t, 0, peak, Top) : ZUtil::easeInExpo(t - Top, peak, -peak, Top);
    // The height is added to the straight line between the ends, so they may lie at different
    // levels.
    return glm::mix(from, to, ZUtil::easeOutQuad(t, 0, 1, 1)) + Axis::Up * height;
}

bool ZombieBossButcher::CanKillZombieCreep(Ref<ZombieBase> zombie) const {
    if (!zombie || zombie == this || !zombie->IsLiving()) return false;
    // A zombie without a state manager counts as on the move and can be crushed.
    const ZombieState doing = zombie->stateManager ? zombie->stateManager->currentState : ZombieState::Move;
    return (doing == ZombieState::Move || doing == ZombieState::Attack) && sm.Is(ZombieState::Move);
}

void ZombieBossButcher::OnEnterZombie(Ref<ZombieBase> zombie) {
    if (!CanKillZombieCreep(zombie)) return;
    const Vec3 here = Object().Position();
    // The direction runs from him to one unit above the other zombie's position, which pushes the
    // ragdoll away from him and upwards.
    zombie->BeHitSkill({.amount = Butcher::CrushingDamage,
                        .point = here,
                        .direction = zombie->Object().Position() + Axis::Up - here,
                        .isRagdoll = true});
}

void ButcherColliderTrigger::Describe(ClassList<ButcherColliderTrigger>& it) { FIELDS(butcher); }

void ButcherColliderTrigger::OnTriggerEnter(Ref<Collider> other) {
    // The tagged object may have no ZombieBase; CanKillZombieCreep turns down an empty reference.
    if (other->Object().HasTag("Zombie")) butcher->OnEnterZombie(other->Get<ZombieBase>());
}

// Attacking

void ZombieBossButcher::TriggerAttackMove() {
    // StateIdle calls this in each update until the graph leaves Idle. The choice is made only
    // while there is none, so he neither changes his mind nor asks twice.
    if (curAttackType != AnimAttackType::None) return;
    // Twice his own radius of 1.25 adds 2.5: with a target radius of 1, the knife is chosen up to
    // a distance of 3.5 and the flask beyond it.
    const float reachOfKnife = TargetPositionZombie::instance()->radius + 2 * AGENT_RADIUS();
    curAttackType = glm::length(WayToPlayer(*this)) <= reachOfKnife ? AnimAttackType::Knife1 : AnimAttackType::Gun1;
    Trigger(ZombieState::Attack);
}

void ZombieBossButcher::StateAttack(Phase phase) {
    switch (phase) {
    case Phase::Enter:
        if (curAttackType == AnimAttackType::Knife1) weakpoints->SetWeakPoints(WeakPointMultiplier, {ZombiePart::Head});
        return;
    case Phase::Update:
        if (!StaggerIfUnarmoured()) RotateTowardsPlayer(Clock::FixedStep());
        return;
    case Phase::Exit:
        // An attack can end before the flask has left his hand. It is put back and the flag
        // cleared together, or the next gun attack would take the hand for full.
        goPoisons.PutBack();
        hasPoison = false;
        return weakpoints->SetWeakPoints(1, {});
    }
}

void ZombieBossButcher::AttackDone() {
    // The shown state decides, so a call that comes when neither attack is showing does nothing.
    if (sm.Shown() == Butcher::GunAttack) {
        // The clip may already have called PreparePoison; if not, a flask is taken up now, so that
        // the throw has one.
        if (!hasPoison) PreparePoison();
        ShootPoison();
    } else if (sm.Shown() == Butcher::KnifeAttack) {
        SoundManager::instance()->PlayAudio2D(EffectID::ButcherKnifeAttack);
        SoundManager::instance()->PlayAudio2D(EffectID::ButcherKnifeAttack, Butcher::SecondSlash);
        if (const Ref<PlayerController> player = ZSystem::instance()->player)
            player->BeHit(damage, ZombieModel::None, this);
    }
}

void ZombieBossButcher::PreparePoison() {
    goPoisons.TakeUp(*this, leftHand);
    hasPoison = true;
}

void ZombieBossButcher::ShootPoison() {
    SoundManager::instance()->PlayAudio2D(EffectID::fire_explosion);
    goPoisons.Throw(*this);
    hasPoison = false;
}

// Dying

void ZombieBossButcher::StateDead(Phase phase) {
    if (phase != Phase::Enter) return;
    PlayBossDeath(*this, Butcher::BlastDelay, Butcher::RemovalDelay);
    Run(ActiveKnife());
}

// The delay of 1.75 must stay below RemovalDelay, which is 6, since the knife is dropped where his
// object is at that moment.
Routine ZombieBossButcher::ActiveKnife() {
    co_await Seconds(Butcher::KnifeDelay);
    // Taken out from under his object first, so that place and scale are no longer relative to it
    // and the knife can outlast the body.
    Knife->PutUnder(nullptr);
    Knife->SetPosition(Object().Position());
    Knife->SetLocalScale(Butcher::ScaleOfDroppedKnife);
    Knife->SetOn(true);
}

// Speeds

void ZombieBossButcher::SetSlowMotion(float animSp) {
    ZombieWalkingBase::SetSlowMotion(animSp);
    goPoisons.SlowMotion(animSp);
}

void ZombieBossButcher::ResumeSlowMotion() {
    ZombieWalkingBase::ResumeSlowMotion();
    goPoisons.SlowMotion(1);
}

void ZombieBossButcher::FreezeZombie() {
    ZombieWalkingBase::FreezeZombie();
    // Comes after the base, so that the pace of a frozen boss is the last one set, for him and his
    // flasks; UnfreezeZombie goes the other way round.
    SetSlowMotion(PaceOfFrozenBoss);
}

void ZombieBossButcher::UnfreezeZombie() {
    ResumeSlowMotion();
    ZombieWalkingBase::UnfreezeZombie();
}

}  // namespace game
