#pragma once

#include <memory>
#include <optional>
#include <typeinfo>

#include "engine/core/Enum.hpp"
#include "engine/core/Recycling.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombiePart.hpp"
#include "game/battle/zombies/animation/AnimationManager.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/battle/zombies/states/ZombieState.hpp"

namespace game {

class StateNames;
enum class EquipType;

/// Stands between a zombie's behaviour and its animation machine. Requests become animation variables, unless a lock
/// forbids them: then they are dropped, never queued. The machine's reports become the zombie's `currentState`, and
/// release the locks as clips end.
///
/// A kind's manager gives its `Id` and the table of its state names, and overrides only what it does differently.
class ZombieStateManager : public Tracked {
public:
    Ref<ZombieBase> zombie;
    std::shared_ptr<AnimationManager> animManager;  ///< the zombie's; may be none
    bool BeHitByFire = false;                       ///< the reaction to burning is playing

    StateManagerID currentStateManager = StateManagerID::None;  ///< the layer as the animation knows it
    StateManagerID nextStateManager = StateManagerID::None;     ///< the layer that a change under way leads to
    ZombieState prevState = ZombieState::None;
    ZombieState currentState = ZombieState::None;  ///< as the animation last reported it
    ZombieState nextState = ZombieState::None;     ///< a request that the animation has not been told yet

    AnimAttackType attackType = AnimAttackType::None;
    AnimAppearType appearType = AnimAppearType::None;
    AnimMoveType moveType = AnimMoveType::None;
    AnimDeadType deadType = AnimDeadType::None;
    std::optional<AnimationInfo> currentAnimationInfo;  ///< the state entered last; none before the first
    int curLock = 0;                                    ///< `AnimLock` bits

    // Of the hit or death that was asked for.
    ZombiePart actionPart = ZombiePart::None;
    AnimSkill actionSkill = AnimSkill::None;
    AnimStrength actionStrength = AnimStrength::Normal;

    /// The layer that its class serves.
    virtual StateManagerID Id() const = 0;

    // Joining and leaving a zombie

    /// Binds a new manager, with a new animation machine for the zombie's model.
    void SetHandler(ZombieBase& served);
    /// Binds it again for another life of its zombie.
    void ReuseHandler(ZombieBase& served);
    /// Stops the zombie's animation machine and lets go of it.
    void Deactive();
    /// Hands the zombie over to a manager of class `T`. This one lasts until the frame ends.
    template <class T>
    void ChangeStateManager() {
        zombie->SetStateManager<T>();
    }
    /// Puts `successor` in the place of the zombie's manager, if any; what `ZombieBase::SetStateManager` calls.
    static void Install(ZombieBase& served, std::shared_ptr<ZombieStateManager> successor);

    // Requests

    /// These two need no lock to be held and no request to be waiting.
    virtual void Idle() { RequestWhenFree(ZombieState::Idle); }
    virtual void Move() { RequestWhenFree(ZombieState::Move); }
    /// Needs no lock to be held.
    virtual void Attack(AnimAttackType atType) { RequestBlow(ZombieState::Attack, atType); }
    /// Breaks an attack off. `isExplode` says that the part was shot off.
    virtual void BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode);
    virtual void Dead(ZombiePart beDeadPart, AnimSkill beHitSkill, AnimStrength beHitStrength);
    virtual void Appear(AnimAppearType apType);
    virtual void SetMoveSpeed(float moveSpeed);
    void SetAnimationSpeed(float animSp);

    // Requests that only some kinds know.
    virtual void Throw(AnimAttackType /*atType*/) {}
    virtual void Buff(AnimAttackType /*atType*/) {}
    virtual void Howl() {}
    virtual void WaitingToAttack() {}
    virtual void HowlBack() {}
    virtual void Run() {}
    virtual void Increase() {}
    virtual void PowHit() {}
    virtual void MoveBack() {}
    virtual void ResetRoute() {}
    virtual void PowFail() {}
    virtual void SetMoveType() {}
    virtual void Jump() {}
    virtual void ClimbUp() {}
    virtual void ClimbDown() {}

    // The animation machine

    /// Tells it the layer and all variables.
    virtual void InitCurrentLayer();
    /// Tells it the waiting request.
    virtual void UpdateState();
    /// Its report of a switch. A name that `Names` lacks changes only `currentAnimationInfo`.
    virtual void OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current);
    /// Sets one of its whole-number variables, if there is a machine.
    template <class Number>
    void Write(AnimVariable variable, Number value) {
        if (animManager) animManager->SetInteger(variable, static_cast<int>(value));
    }

    // Locks

    void SetLock(AnimLock locks) { curLock |= NumberOf(locks); }
    void UnLock(AnimLock locks) { curLock &= ~NumberOf(locks) & NumberOf(AnimLock::All); }
    void LockAll() { SetLock(AnimLock::All); }
    void UnLockAll() { curLock = 0; }
    /// Whether any of them is held.
    bool IsLock(AnimLock locks = AnimLock::All) const { return (curLock & NumberOf(locks)) != 0; }
    /// Releases `Attacking` after the zombie's pause between two blows; to be run on the zombie.
    static Routine WaitForAttackDone(Ref<ZombieBase> attacker);

    /// Whether it names anything but the shield.
    static bool IsZombiePart(ZombiePart mPart);
    /// The place of the highest bit, from 1 for `Head`; 0 for none. This is what "ActionPart" holds.
    static int GetPartNum(ZombiePart inPart);

protected:
    /// The locks of a zombie that is in no pose to flinch or fall from.
    static constexpr AnimLock BetweenPoses = AnimLock::ChangingState | AnimLock::Disappear | AnimLock::Appear;

    /// What each state of its family's table means.
    virtual const StateNames& Names() const = 0;

    void Request(ZombieState state);
    /// As `Idle` and `Move` do it; takes `locks` when the request goes through.
    void RequestWhenFree(ZombieState state, AnimLock locks = AnimLock::None);
    /// As `Attack` does it.
    void RequestBlow(ZombieState state, AnimAttackType atType);
    /// Starts the change to another layer. False when the zombie is dying or between two poses.
    bool RequestLayer(StateManagerID layer);
    void RequestDeath(ZombiePart part, AnimSkill skill, AnimStrength strength, AnimDeadType variant);
    /// The death of a zombie that is `BetweenPoses`.
    void RequestSpecialDeath(AnimStrength strength);
    /// `Appear` for a kind that plays its appearance, and does nothing else meanwhile.
    void PlayAppearance(AnimAppearType apType);

    /// Makes it the current state, and the current one the previous.
    void Enter(ZombieState state);
    /// The change of layer has begun, and is asked for no longer.
    void ForgetNextLayer() { Write(AnimVar::NextState, nextStateManager = StateManagerID::None); }
    /// Whether it is an upright body's reaction to burning.
    static bool IsBurning(const AnimationInfo& state) { return state.stateName.starts_with("BeHit.OnFire"); }
    /// Lets go of `ChangingState` and hands the zombie to the crawl manager, unless it is dying.
    void BeginCrawling();
    /// Whether a hit or a death has a part or a skill to react to.
    static bool HasCause(ZombiePart part, AnimSkill skill) { return skill != AnimSkill::None || IsZombiePart(part); }

private:
    void StartOver();
    void WriteAction();
    void ForgetAction();
    void OnBackToIdle(ZombieState ended);
    void OnFlinchBegun();
    void OnDeathBegun();
    void TakeOff(EquipType piece);
};

/// Keeps a manager that is exactly of class `T`, for another life; replaces any other.
template <class T>
void ZombieBase::SetStateManager() {
    ZombieStateManager* const present = stateManager.get();
    if (present && typeid(*present) == typeid(T)) return present->ReuseHandler(*this);
    ZombieStateManager::Install(*this, MakeRecycled<T>());
}

}  // namespace game
