/*
 * Carries requests to the animation machine and its reports back to the zombie. A request passes
 * the locks, stores its details in fields and goes through UpdateState, which writes them as
 * variables; the machine later calls OnStateChanged, which records the state, clears those
 * variables and releases locks. Details must therefore be stored before Request is called.
 * Install, SetHandler and ReuseHandler bind a manager and all end in StartOver, which puts fields,
 * locks and variables back to their beginnings. Replaced managers and machines are kept until the
 * frame ends, because the swap happens inside their own calls.
 */
#include "game/battle/zombies/states/ZombieStateManager.hpp"

#include <bit>
#include <utility>

#include "engine/core/Random.hpp"
#include "engine/core/Retire.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/states/StateNames.hpp"
#include "game/battle/zombies/states/ZombieCrawlStateManager.hpp"

namespace game {
namespace {

/// None for a model that has no animation tables.
std::optional<AnimGlobalState> FamilyOf(ZombieModel model, StateManagerID layer) {
    const std::optional<AnimGlobalState> family = ZombieKind::Of(model).family;
    // The layer matters for the Walk family alone: a Walk model on the Crawl layer gets the Crawl
    // machine, while other families keep one machine whatever the layer.
    if (family != AnimGlobalState::Walk) return family;
    if (layer == StateManagerID::Crawl) return AnimGlobalState::Crawl;
    if (layer == StateManagerID::BringShield) return AnimGlobalState::BringShield;
    return family;
}

template <class T>
struct LastShare : Recycled {
    explicit LastShare(std::shared_ptr<T>&& share) : held(std::move(share)) {}

    std::shared_ptr<T> held;
};

/// Empties the pointer, but keeps its target until the frame ends: a layer changes from inside the calls of both the
/// manager and the machine that it replaces.
template <class T>
void DropAtEndOfFrame(std::shared_ptr<T>& held) {
    if (held) Retire(std::make_unique<LastShare<T>>(std::move(held)));
}

}  // namespace

// Joining and leaving a zombie

void ZombieStateManager::Install(ZombieBase& served, std::shared_ptr<ZombieStateManager> successor) {
    // A zombie that changes its layer in slow motion or in ice stays slow.
    const float animSpeed = served.animManager && served.IsActing() ? served.animManager->curAnimSpeed : 1;
    // The speed is read before this call, because Deactive takes the machine away from the zombie.
    if (served.stateManager) served.stateManager->Deactive();
    DropAtEndOfFrame(served.stateManager);

    served.stateManager = std::move(successor);
    served.stateManager->SetHandler(served);
    // SetHandler has built a new machine that knows nothing of the old speed, so a zombie slowed
    // to 0.5 is set to 0.5 again.
    if (animSpeed != 1) served.stateManager->SetAnimationSpeed(animSpeed);
}

void ZombieStateManager::SetHandler(ZombieBase& served) {
    // Set first, since Deactive and StartOver reach the machine through it.
    zombie = served;
    Deactive();
    // Without a family the zombie is left with no machine, and later writes do nothing.
    if (const std::optional<AnimGlobalState> family = FamilyOf(served.GetZombieType(), Id())) {
        served.animManager = MakeRecycled<AnimationManager>(*family, served.Object());
        served.animManager->OnStateChanged.Add(this, &ZombieStateManager::OnStateChanged);
    }
    StartOver();
}

void ZombieStateManager::ReuseHandler(ZombieBase& served) {
    zombie = served;
    // Every appearance of these two enters a state of its own.
    const bool keepsItsMachine = Id() == StateManagerID::Scientist || Id() == StateManagerID::Butcher;
    // The machine object stays the same, so OnStateChanged is not added to it a second time.
    if (served.animManager && !keepsItsMachine)
        served.animManager->Reset(served.animManager->globalSate(), served.Object());
    StartOver();
}

void ZombieStateManager::Deactive() {
    if (zombie->animManager) zombie->animManager->Deactive();
    // Both shares go, the zombie's and the manager's own, but the machine may be in the middle of
    // reporting to this manager and so outlives the call.
    DropAtEndOfFrame(zombie->animManager);
    animManager.reset();
}

void ZombieStateManager::StartOver() {
    animManager = zombie->animManager;
    prevState = nextState = ZombieState::None;
    currentState = ZombieState::Idle;
    // Has to come before InitCurrentLayer: that calls SetMoveSpeed, whose walking version asks for
    // Idle, and a lock left from the last life would drop it.
    UnLockAll();
    actionSkill = AnimSkill::None;
    actionStrength = AnimStrength::Normal;
    attackType = AnimAttackType::None;
    appearType = AnimAppearType::None;
    moveType = DrawBetween(AnimMoveType::MoveWalk1, AnimMoveType::MoveRun3);
    deadType = AnimDeadType::None;
    InitCurrentLayer();
}

// Requests

void ZombieStateManager::Request(ZombieState state) {
    // The field is filled only for the moment of the call; UpdateState empties it again.
    nextState = state;
    UpdateState();
}

void ZombieStateManager::RequestWhenFree(ZombieState state, AnimLock locks) {
    // A request that is dropped here takes no lock either, so nothing is left to release.
    if (IsLock() || nextState != ZombieState::None) return;
    SetLock(locks);
    Request(state);
}

void ZombieStateManager::RequestBlow(ZombieState state, AnimAttackType atType) {
    if (IsLock()) return;
    // UpdateState sends this at once, so it must be in place before Request.
    attackType = atType;
    SetLock(AnimLock::Attacking);
    Request(state);
}

bool ZombieStateManager::RequestLayer(StateManagerID layer) {
    if (IsLock(AnimLock::BeingDead | BetweenPoses)) return false;
    nextStateManager = layer;
    // The attack is broken off and will not return to Idle by itself, which is what would release
    // its lock. ChangingState then holds until the new layer takes over.
    UnLock(AnimLock::Attacking);
    SetLock(AnimLock::ChangingState);
    Request(ZombieState::ChangeState);
    return true;
}

void ZombieStateManager::BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool /*isExplode*/) {
    // A second hit during a flinch is dropped, as is a hit on the bare shield without a skill.
    if (!HasCause(beHitPart, beHitSkill) || IsLock(AnimLock::BeHitting | AnimLock::BeingDead | BetweenPoses)) return;
    actionPart = beHitPart;
    actionSkill = beHitSkill;
    UnLock(AnimLock::Attacking);
    SetLock(AnimLock::BeHitting);
    Request(ZombieState::BeHit);
}

void ZombieStateManager::Dead(ZombiePart beDeadPart, AnimSkill beHitSkill, AnimStrength beHitStrength) {
    // ChangingState is not among these locks, so a zombie that is changing its layer can still die
    // of an ordinary cause. With Disappear or Appear held, or with no cause during a change, it
    // gets the special death below.
    if (HasCause(beDeadPart, beHitSkill) && !IsLock(AnimLock::BeingDead | AnimLock::Disappear | AnimLock::Appear)) {
        RequestDeath(beDeadPart, beHitSkill, beHitStrength, AnimDeadType::None);
    } else if (IsLock(BetweenPoses)) {
        RequestSpecialDeath(beHitStrength);
    }
}

void ZombieStateManager::RequestDeath(ZombiePart part, AnimSkill skill, AnimStrength strength, AnimDeadType variant) {
    actionPart = part;
    actionSkill = skill;
    actionStrength = strength;
    deadType = variant;
    // Death overrides a blow or a flinch under way, whose ends would otherwise be waited for.
    UnLock(AnimLock::Attacking | AnimLock::BeHitting);
    SetLock(AnimLock::BeingDead);
    Request(ZombieState::Dead);
}

void ZombieStateManager::RequestSpecialDeath(AnimStrength strength) {
    // These locks belong to a pose that the death cuts short.
    UnLock(BetweenPoses);
    RequestDeath(ZombiePart::None, AnimSkill::SpecState, strength, AnimDeadType::None);
}

void ZombieStateManager::Appear(AnimAppearType apType) {
    if (animManager) animManager->InitAppearState(apType);
}

void ZombieStateManager::PlayAppearance(AnimAppearType apType) {
    // An appearance that the family lacks never ends, so it must not take the lock.
    const bool isRefused = animManager && !animManager->InitAppearState(apType);
    if (isRefused || apType == AnimAppearType::None) return;
    currentState = ZombieState::Appear;
    SetLock(AnimLock::Appear);
}

void ZombieStateManager::SetMoveSpeed(float moveSpeed) {
    if (animManager) animManager->SetFloat(AnimVar::Speed, moveSpeed);
}

void ZombieStateManager::SetAnimationSpeed(float animSp) {
    if (animManager) animManager->SetAnimationSpeed(animSp);
}

// Telling the animation machine

void ZombieStateManager::InitCurrentLayer() {
    BeHitByFire = false;
    currentStateManager = Id();
    nextStateManager = StateManagerID::None;

    Write(AnimVar::CurrentStatus, currentState);
    WriteAction();
    Write(AnimVar::CurrentState, currentStateManager);
    Write(AnimVar::NextState, nextStateManager);
    Write(AnimVar::AppearType, appearType);
    Write(AnimVar::MoveType, moveType);
    Write(AnimVar::DeadType, deadType);
    // Last, because it is virtual: the walking manager draws a new gait here and overwrites the
    // MoveType written above.
    SetMoveSpeed(zombie->moveSpeed);
}

void ZombieStateManager::UpdateState() {
    using enum ZombieState;
    const ZombieState requested = std::exchange(nextState, None);
    // Relies on the order of the enum: WaitingToAttack, number 20, is still sent, while Stand,
    // number 21, and those after it are dropped.
    if (requested == None || requested > WaitingToAttack) return;
    // No flinch plays during a jump, so none would release the lock.
    if (requested == BeHit && (currentState == StepUpFenceAndJump || currentState == JumpEnd))
        return UnLock(AnimLock::BeHitting);

    Write(AnimVar::CurrentStatus, requested);
    // Each state sends just the variable that picks its clip; those under default need the status
    // alone.
    switch (requested) {
    case Idle:
    case Move:
    case Jump: return Write(AnimVar::MoveType, moveType);
    case Attack:
    case Throw:
    case Buff:
    case Howl: return Write(AnimVar::AttackType, attackType);
    case Dead: Write(AnimVar::DeadType, deadType); return WriteAction();
    case BeHit: return WriteAction();
    case ChangeState: return Write(AnimVar::NextState, nextStateManager);
    case Appear: return Write(AnimVar::AppearType, appearType);
    default: return;
    }
}

void ZombieStateManager::WriteAction() {
    Write(AnimVar::ActionPart, GetPartNum(actionPart));
    Write(AnimVar::ActionSkill, actionSkill);
    if (animManager) animManager->SetFloat(AnimVar::ActionStrength, static_cast<float>(actionStrength));
}

// Hearing from the animation machine. A state that has begun clears the variables that chose it, or its transition
// from any state would be taken again.

void ZombieStateManager::OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) {
    // Kept even for a name that the table lacks; such a report stops two lines on and changes
    // neither state nor locks.
    currentAnimationInfo = current;
    const ZombieState entered = Names().Of(current.stateName);
    if (entered == ZombieState::None) return;

    Enter(entered);
    switch (entered) {
    // Judged by the name of the clip that has ended. If the table lacks that name, no lock is
    // released.
    case ZombieState::Idle: return OnBackToIdle(Names().Of(previous.stateName));
    case ZombieState::Attack:
    case ZombieState::Throw:
    case ZombieState::Buff: return Write(AnimVar::AttackType, AnimAttackType::None);
    case ZombieState::BeHit: return OnFlinchBegun();
    case ZombieState::Dead: return OnDeathBegun();
    case ZombieState::Appear: return Write(AnimVar::AppearType, appearType = AnimAppearType::None);
    default: return;
    }
}

// Going from Attack to Idle leaves Attack in prevState and Idle in currentState.
void ZombieStateManager::Enter(ZombieState state) { prevState = std::exchange(currentState, state); }

void ZombieStateManager::OnBackToIdle(ZombieState ended) {
    switch (ended) {
    case ZombieState::Attack:
    case ZombieState::Throw:
    // The clip is over but Attacking stays held for the pause, so the next blow cannot follow at
    // once.
    case ZombieState::Buff: zombie->Run(WaitForAttackDone(zombie)); return;
    case ZombieState::BeHit: return UnLock(AnimLock::BeHitting);
    case ZombieState::Appear: return UnLock(AnimLock::Appear);
    case ZombieState::ClimbUp:
    case ZombieState::StepUpFenceAndJump: return UnLock(AnimLock::Disappear);
    default: return;
    }
}

void ZombieStateManager::OnFlinchBegun() {
    // Empties the field only. The machine keeps its ActionSkill unless ForgetAction writes it,
    // which a waiting death prevents.
    actionSkill = AnimSkill::None;
    // A death that was asked for meanwhile still needs its part.
    if (!IsLock(AnimLock::BeingDead)) ForgetAction();
}

void ZombieStateManager::OnDeathBegun() {
    ForgetAction();
    Write(AnimVar::DeadType, deadType = AnimDeadType::None);
    TakeOff(EquipType::Hat);
    TakeOff(EquipType::Shield);
}

void ZombieStateManager::ForgetAction() {
    actionPart = ZombiePart::None;
    actionSkill = AnimSkill::None;
    WriteAction();
}

void ZombieStateManager::TakeOff(EquipType piece) {
    if (zombie->zombieEquipment) zombie->zombieEquipment->Remove(piece);
}

void ZombieStateManager::BeginCrawling() {
    if (IsLock(AnimLock::BeingDead)) return;
    UnLock(AnimLock::ChangingState);
    // From here on this manager is replaced, but it lives until the frame ends, so the lines below
    // may still use its zombie.
    ChangeStateManager<ZombieCrawlStateManager>();
    zombie->SlowDown();
    TakeOff(EquipType::Shield);
}

Routine ZombieStateManager::WaitForAttackDone(Ref<ZombieBase> attacker) {
    constexpr double MillisecondsInSecond = 1000;
    // The speed is in milliseconds: 1500 waits 1.5 seconds.
    co_await Seconds(attacker->attackSpeed / MillisecondsInSecond);
    // Asks the zombie for its manager anew, as the one that began the attack may have been
    // replaced during the wait.
    if (attacker->stateManager) attacker->stateManager->UnLock(AnimLock::Attacking);
}

bool ZombieStateManager::IsZombiePart(ZombiePart mPart) {
    // Masks the shield's bit out: the shield alone and None give false, the shield together with
    // the head gives true.
    return (NumberOf(mPart) & ~NumberOf(ZombiePart::Shield)) != 0;
}

int ZombieStateManager::GetPartNum(ZombiePart inPart) {
    // A value of 4 gives 3, and so does 5, as only the highest bit counts. Anything below 1 gives
    // 0.
    return NumberOf(inPart) < 1 ? 0 : static_cast<int>(std::bit_width(static_cast<unsigned>(inPart)));
}

}  // namespace game
