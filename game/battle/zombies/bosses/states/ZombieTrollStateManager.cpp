/*
 * Maps the troll's clips to zombie states and guards his requests with the animation lock. Actions
 * come in through the header's one-line methods; when a clip begins, `OnStateChanged` lets the
 * base handle it first and then clears the status variable, lifts a lock or starts a routine,
 * depending on the state entered.
 */
#include "game/battle/zombies/bosses/states/ZombieTrollStateManager.hpp"

#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieTrollStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "Troll.Idle"},
        {ZombieState::Howl, "Troll.Howl"},
        {ZombieState::HowlBack, "Troll.HowlBack"},
        {ZombieState::WaitingToAttack, "Troll.WaitingToAttack"},
        {ZombieState::Run, "Troll.Run"},
        {ZombieState::Increase, "Troll.Increase"},
        {ZombieState::PowFail, "Troll.PowFail"},
        {ZombieState::PowHit, "Troll.PowHit"},
        {ZombieState::MoveBack, "Troll.MoveBack"},
        {ZombieState::Move, "Troll.Move"},
        {ZombieState::Attack, "Troll.Attack"},
        {ZombieState::BeHit, "Troll.Behit.", {StateNames::Parts, StateNames::Skills}},
        {ZombieState::Dead, "Troll.Dead.", {StateNames::Parts, StateNames::Skills}},
    };
    return names;
}

// A request made under a lock is lost, not kept for later.
void ZombieTrollStateManager::RequestUnlessLocked(ZombieState state) {
    if (!IsLock()) Request(state);
}

void ZombieTrollStateManager::BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) {
    if (beHitSkill == AnimSkill::RunOutAmor) ZombieStateManager::BeHit(beHitPart, beHitSkill, isExplode);
}

void ZombieTrollStateManager::SetMoveSpeed(float moveSpeed) {
    constexpr float SpeedOfItsTables = 10;
    // The base gets ten times the speed it is given here: 1.5 arrives as 15. Callers must not
    // scale it themselves.
    ZombieStateManager::SetMoveSpeed(moveSpeed * SpeedOfItsTables);
}

void ZombieTrollStateManager::OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) {
    ZombieStateManager::OnStateChanged(previous, current);
    switch (Names().Of(current.stateName)) {
    case ZombieState::Increase: return UnLock(AnimLock::BeHitting);
    // Besides clearing the status like the cases below, this starts a routine on the zombie that
    // waits for the attack to be done.
    case ZombieState::PowHit: zombie->Run(WaitForAttackDone(zombie)); [[fallthrough]];
    case ZombieState::Howl:
    case ZombieState::PowFail:
    case ZombieState::Attack:
    case ZombieState::BeHit: return Write(AnimVar::CurrentStatus, ZombieState::None);
    default: return;
    }
}

}  // namespace game
