/*
 * Maps the chief's clips to zombie states, passes clip changes on to the zombie and ends his blows
 * by a short path of its own. Other changes go to the base manager.
 */
#include "game/battle/zombies/bosses/states/ZombieChiefStateManager.hpp"

#include "engine/core/Log.hpp"
#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieChiefStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "Idle"},         {ZombieState::Idle, "IdleAttack"}, {ZombieState::Move, "Move"},
        {ZombieState::Attack, "Attack"},     {ZombieState::BeHit, "BeHit"},     {ZombieState::Dead, "Dead"},
        {ZombieState::Appear, "AppearJump"},
    };
    return names;
}

void ZombieChiefStateManager::InitCurrentLayer() {
    moveType = AnimMoveType::MoveRun1;
    appearType = AnimAppearType::Jump;
    ZombieStateManager::InitCurrentLayer();
}

void ZombieChiefStateManager::BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) {
    if (beHitSkill == AnimSkill::RunOutAmor) ZombieStateManager::BeHit(beHitPart, beHitSkill, isExplode);
}

void ZombieChiefStateManager::OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) {
    Log::Debug("###############Chief anim: {} prev:{}", current.stateName, previous.stateName);
    // Stands before the paths part, so that the zombie also hears of the end of a blow, which the
    // base is not told about.
    zombie->OnAnimationChanged(current.stateName, previous.stateName);
    // `Idle` and `IdleAttack` map to the same state, so going from `Attack` to either of them ends
    // the blow and lifts its lock.
    const bool endsBlow =
        Names().Of(current.stateName) == ZombieState::Idle && Names().Of(previous.stateName) == ZombieState::Attack;
    if (!endsBlow) return ZombieStateManager::OnStateChanged(previous, current);

    currentAnimationInfo = current;
    Enter(ZombieState::Idle);
    UnLock(AnimLock::Attacking);
}

}  // namespace game
