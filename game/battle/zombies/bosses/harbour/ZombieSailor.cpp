#include "game/battle/zombies/bosses/harbour/ZombieSailor.hpp"

#include <algorithm>

#include "engine/animation/Animator.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/SceneMarkers.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/bosses/BossFight.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr std::string_view JumpPointTemplate = "Prefab/SetUpScene/SailorJumpPoint";

constexpr float HealthShareOfRage = 0.5f;
constexpr float TakeOffSeconds = 0.25f, FlightSeconds = 0.75f;
constexpr float SecondsDown = 3, SecondsDownNextToPlayer = 0.5f;
constexpr float BlastDelay = 3.5f, RemovalDelay = 8;

// Values of the animator's "AttackType".
constexpr int FirstAnchorCast = 1, LastAnchorCast = 2;

/// One blow of his close fight, and what it bares.
struct ComboBlow {
    int attackType;
    float weakness;
    ZombiePart part, otherPart;
};

constexpr ComboBlow Combo[] = {
    {3, 20, ZombiePart::LeftArmUpper, ZombiePart::LeftArmBelow},
    {4, 20, ZombiePart::RightArmUpper, ZombiePart::RightArmBelow},
    {5, 10, ZombiePart::BodyBelow, ZombiePart::BodyBelow},
};

/// The combo's last blow stands for any other type.
const ComboBlow& BlowOfType(int attackType) {
    return *std::ranges::find(std::begin(Combo), std::end(Combo) - 1, attackType, &ComboBlow::attackType);
}

Ref<JumpPos> AnyOf(const std::vector<Ref<JumpPos>>& points) {
    if (points.empty()) return nullptr;
    return points[static_cast<std::size_t>(Random::Shared().Below(static_cast<int>(points.size())))];
}

}  // namespace

void ZombieSailor::Describe(ClassList<ZombieSailor>& it) {
    FIELDS(container, anchor);
    METHODS(OnPickContainerDone, OnThrowContainer, OnThrowAnchor, OnAnchorReachPlayer);
}

// Set-up and start

void ZombieSailor::AttachStateManager() {
    ZSystem::instance()->boss = this;
    rageMode = false;
    rageAttackCount = meleattacktype = 0;
    TakeWeapons();
    FindJumpPoints();
    sm.Handle(ZombieState::Appear, this, &ZombieSailor::StateAppear);
    sm.Handle(ZombieState::Idle, this, &ZombieSailor::StateIdle);
    sm.Handle(ZombieState::Jump, this, &ZombieSailor::StateJump);
    sm.Handle(ZombieState::Attack, this, &ZombieSailor::StateAttack);
    sm.Handle(ZombieState::BeHit, this, &ZombieSailor::StateBeHit);
    sm.Handle(ZombieState::Dead, this, &ZombieSailor::StateDead);
}

void ZombieSailor::TakeWeapons() {
    if (!containerRoot) {
        containerRoot = container->Parent();
        containerPos = container->LocalPosition();
        obThrow = container->Get<OBThrowByZombie>();
        obAnchor = anchor->Get<OBThrowByZombie>();
    }
    PutContainerInHand();
    container->SetOn(false);
    obAnchor->OBDead2();
}

void ZombieSailor::FindJumpPoints() {
    if (jumppos.empty() || !jumppos.front())
        jumppos = Scenes::Copy(Resources::Get<Template>(JumpPointTemplate))->AllBelow<JumpPos>(Which::Any);
    curpos = nextpos = jumppos.at(0);
}

// A container that he has thrown is no longer his child, and would outlive him.
void ZombieSailor::OnDestroy() {
    if (container && !container->IsAtOrBelow(Object())) container->Destroy();
}

void ZombieSailor::BeginAction(AppearanceType /*appType*/) {
    Do(ZombieState::Appear, ZombieState::PickUpItem);
    SetMoveSpeed(originalSpeed);
    StartBossFight(*this, true, weak_indicator);
    protector->sm.OnStateChanged.Add(this, &ZombieSailor::OnProtectorStateChanged);
}

void ZombieSailor::StateAppear(Phase phase) {
    if (phase != Phase::Enter) return;
    TakeStartPlace(*this);
    SoundManager::instance()->PlayAudio2D(EffectID::ButcherHowl);
}

void ZombieSailor::OnSpeed() {
    HarbourBoss::OnSpeed();
    if (sm.animator) obThrow->SlowMotion(sm.animator->speed);
}

// Choosing what to do

void ZombieSailor::Do(ZombieState now, ZombieState next) {
    Trigger(now);
    nextAction = next;
}

void ZombieSailor::StateIdle(Phase phase) {
    if (phase != Phase::Enter) return;
    switch (nextAction) {
    case ZombieState::PickUpItem: return PickContainer();
    case ZombieState::Jump: return LeapOn();
    case ZombieState::Throw: return Do(ZombieState::Throw, ZombieState::Howl);
    case ZombieState::Howl: return Howl();
    case ZombieState::Attack: return FightsHandToHand() ? MeleAttack() : LongRangeAttack();
    default: return;
    }
}

void ZombieSailor::Howl() {
    Do(ZombieState::Howl, ZombieState::Jump);
    SetHasContainer(false);
    jumpType = rageMode ? SailorJumpType::JumpToPlayer : SailorJumpType::JumpBack;
}

void ZombieSailor::OnWeaponCancel() {
    if (rageMode) return LongRangeAttack();
    nextAction = ZombieState::Howl;
    Trigger(ZombieState::Idle);
}

// The container

void ZombieSailor::PickContainer() {
    Do(ZombieState::PickUpItem, ZombieState::Jump);
    SetHasContainer(true);
    jumpType = SailorJumpType::JumpOnContainerForThrow;
}

bool ZombieSailor::HasContainer() const { return sm.animator->Get("HaveContainer") != 0; }

void ZombieSailor::SetHasContainer(bool has) { sm.animator->Set("HaveContainer", has); }

void ZombieSailor::OnPickContainerDone() {
    if (sm.Is(ZombieState::PickUpItem)) PutContainerInHand();
}

void ZombieSailor::PutContainerInHand() {
    container->SetOn(true);
    container->PutUnder(containerRoot);
    container->SetLocalPosition(containerPos);
    container->SetLocalRotation({});
    container->SetLocalScale(1);
    obThrow->TakeBack();
}

void ZombieSailor::OnThrowContainer() {
    if (isDead()) return;
    if (!HasContainer()) return DropContainer();

    weakpoints->SetWeakPoints(1, {});
    obThrow->Create(this, Whole(rightAimBoss));
    obThrow->ZombieThrow(container->Position(), TargetPositionZombie::instance()->getTarget()->Position() + Axis::Up);
}

void ZombieSailor::DropContainer() {
    obThrow->OBDead();
    // One that has never flown does not fall by itself.
    if (container->Parent() == containerRoot) obThrow->Drop();
}

void ZombieSailor::DropWeapons() {
    if (HasContainer()) DropContainer();
    SetHasContainer(false);
    obAnchor->OBDead2();
}

// Leaps

bool ZombieSailor::IsNextToPlayer() const { return curpos->nextpos.empty(); }

void ZombieSailor::LeapOn() {
    if (jumpType == SailorJumpType::JumpOnContainerForThrow) {
        JumpNextPos();
        return Do(ZombieState::Jump, ZombieState::Throw);
    }
    if (RandomNextJumpPos()) return Do(ZombieState::Jump, ZombieState::Jump);
    if (jumpType == SailorJumpType::JumpToPlayer) return MeleAttack();
    return rageMode ? LongRangeAttack() : PickContainer();
}

void ZombieSailor::JumpNextPos() {
    if (const Ref<JumpPos> ahead = AnyOf(curpos->nextpos)) nextpos = ahead;
}

/// False when the way ends here. Enraged, he does not go back to the farthest point.
bool ZombieSailor::RandomNextJumpPos() {
    const bool goesBack = jumpType == SailorJumpType::JumpBack;
    const Ref<JumpPos> point = AnyOf(goesBack ? curpos->prevertpos : curpos->nextpos);
    if (!point || (goesBack && rageMode && point->prevertpos.empty())) return false;
    nextpos = point;
    return true;
}

void ZombieSailor::StateJump(Phase phase) {
    if (phase == Phase::Enter) {
        jumptime = 0;
        jump_landing = false;
    }
    if (phase != Phase::Update) return;

    if (jumpType == SailorJumpType::JumpOnContainerForThrow && obThrow->isDead) {
        SetHasContainer(false);
        nextAction = ZombieState::Howl;
    }
    jumptime += sm.deltaTime();
    const float flown = (jumptime - TakeOffSeconds) / FlightSeconds;
    if (flown > 1) return Land();

    const float share = ZUtil::easeOutQuad(std::max(flown, 0.f), 0, 1, 1);
    Object().SetPosition(Blend(curpos->Object().Position(), nextpos->Object().Position(), share));
    if (flown > 0) RotateTowardsPlayer(sm.deltaTime());
}

void ZombieSailor::Land() {
    if (std::exchange(jump_landing, true)) return;
    Run(AppearCamEffect(0));
    curpos = nextpos;
    Object().SetPosition(curpos->Object().Position());
}

// Attacks

void ZombieSailor::LongRangeAttack() {
    sm.animator->Set("AttackType", Random::Shared().Between(FirstAnchorCast, LastAnchorCast));
    if (sm.Is(ZombieState::Attack)) sm.Trigger("ResetAttack");
    Do(ZombieState::Attack, rageMode ? ZombieState::Attack : nextAction);
}

void ZombieSailor::OnThrowAnchor() {
    if (!sm.Is(ZombieState::Attack)) return;
    obAnchor->ZombieThrow();
    nextAction = ZombieState::Howl;
}

void ZombieSailor::OnAnchorReachPlayer() {
    // A cast that was broken off still plays while the next clip fades in.
    if (!obAnchor->isActive || !IsActing()) return;
    obAnchor->ReachPlayerAndMakeDamage();
    if (rageMode) LongRangeAttack();
}

void ZombieSailor::MeleAttack() {
    if (rageAttackCount >= std::ssize(Combo)) {
        rageAttackCount = 0;
        jumpType = SailorJumpType::JumpBack;
        RandomNextJumpPos();
        return Do(ZombieState::Jump, ZombieState::Jump);
    }
    if (rageAttackCount > 0) sm.Trigger("ResetAttack");
    meleattacktype = Combo[rageAttackCount++].attackType;
    sm.animator->Set("AttackType", meleattacktype);
    Do(ZombieState::Attack, ZombieState::Attack);
    protector->RegenImmediate();
}

void ZombieSailor::StateAttack(Phase phase) {
    if (phase == Phase::Exit) weakpoints->SetWeakPoints(1, {});
    if (phase != Phase::Enter) return;
    if (!FightsHandToHand()) return obAnchor->Create(this, Whole(rightAimBoss));
    const ComboBlow& blow = BlowOfType(meleattacktype);
    weakpoints->SetWeakPoints(blow.weakness, {blow.part, blow.otherPart});
}

void ZombieSailor::AttackDone() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (player && IsActing()) player->BeHit(damage, ZombieModel::Sailor, this);
}

// Being hurt

void ZombieSailor::OnBeHit() {
    if (HealthShare() < HealthShareOfRage) rageMode = true;
}

void ZombieSailor::OnProtectorStateChanged() {
    if (!protector->IsBroken()) return;
    const bool closesIn = rageMode && !IsNextToPlayer();
    Do(ZombieState::BeHit, closesIn ? ZombieState::Jump : ZombieState::Attack);
    if (closesIn) jumpType = SailorJumpType::JumpToPlayer;
}

void ZombieSailor::StateBeHit(Phase phase) {
    switch (phase) {
    case Phase::Enter:
        timeHurt = 0;
        DropWeapons();
        return;
    case Phase::Update:
        timeHurt += sm.deltaTime();
        if (timeHurt > (IsNextToPlayer() ? SecondsDownNextToPlayer : SecondsDown)) sm.Trigger("FallReturn");
        return;
    case Phase::Exit: sm.ClearTrigger("FallReturn"); return;
    }
}

// He leaves the battle at once and falls as a corpse, which hears of no change of speed any more.
void ZombieSailor::StateDead(Phase phase) {
    if (phase != Phase::Enter) return;
    DropWeapons();
    weakpoints->Update();
    sm.animator->speed = 1;
    Despawn(false);
    PlayBossDeath(*this, BlastDelay, RemovalDelay);
}

}  // namespace game
