/*
 * Ties the butcher's clips to zombie states and steers him from one clip to the next. Requests go
 * out through the base, and `OnStateChanged` answers once a clip has begun: it closes a blow,
 * resets the type that was asked for, or sends him running after a howl.
 */
#include "game/battle/zombies/bosses/states/ZombieButcherStateManager.hpp"

#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieButcherStateManager::Names() const {
    static constexpr std::string_view Gaits[] = {"Move", "MoveNor", "MoveSlow", "MoveAttack", "MoveBack", "Walk"};
    static constexpr std::string_view Attacks[] = {"AttackGun1", "AttackKnife1", "AttackGun2"};
    static const StateNames names{
        {ZombieState::Idle, "Butcher.Idle"},          {ZombieState::Move, "Butcher.", {Gaits}},
        {ZombieState::Attack, "Butcher.", {Attacks}}, {ZombieState::BeHit, "Butcher.BeHit1"},
        {ZombieState::BeHit, "Butcher.BeHit2"},       {ZombieState::Dead, "Butcher.Dead"},
        {ZombieState::Appear, "Butcher.AppearJump"},  {ZombieState::Appear, "Butcher.AppearAngry"},
        {ZombieState::Howl, "Butcher.Howl"},
    };
    return names;
}

void ZombieButcherStateManager::InitCurrentLayer() {
    moveType = AnimMoveType::MoveRun1;
    appearType = AnimAppearType::Jump;
    ZombieStateManager::InitCurrentLayer();
}

void ZombieButcherStateManager::Move() {
    // A run asked for under a lock or while another state is pending is dropped, not queued, so
    // the caller has to ask again.
    if (IsLock() || nextState != ZombieState::None) return;
    moveType = AnimMoveType::MoveRun1;
    Request(ZombieState::Move);
}

void ZombieButcherStateManager::BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) {
    if (beHitSkill == AnimSkill::Butcher1 || beHitSkill == AnimSkill::Butcher2)
        ZombieStateManager::BeHit(beHitPart, beHitSkill, isExplode);
}

void ZombieButcherStateManager::OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) {
    const ZombieState entered = Names().Of(current.stateName);
    // Idle straight after a blow bypasses the base: the info is stored and the state entered here,
    // then both locks are lifted at once.
    if (entered == ZombieState::Idle && Names().Of(previous.stateName) == ZombieState::Attack) {
        currentAnimationInfo = current;
        Enter(entered);
        return UnLock(AnimLock::Appear | AnimLock::Attacking);
    }

    ZombieStateManager::OnStateChanged(previous, current);
    if (entered == ZombieState::Attack) attackType = AnimAttackType::None;
    if (entered == ZombieState::Move) Write(AnimVar::MoveType, moveType = AnimMoveType::None);
    if (entered == ZombieState::Howl) {
        // `Move` gives up under a lock or with a state pending, so this comes after the base has
        // handled the change.
        Write(AnimVar::MoveType, moveType = AnimMoveType::MoveRunAttack);
        Move();
    }
}

}  // namespace game
