/*
 * Maps the boss's clips to zombie states and narrows what makes him flinch, leaving the rest to
 * the base manager.
 */
#include "game/battle/zombies/bosses/states/ZombieBossStateManager.hpp"

#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieBossStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "Boss.Idle"},
        {ZombieState::Move, "Boss.Move"},
        {ZombieState::Attack, "Boss.AttackLeftHand"},
        {ZombieState::Attack, "Boss.AttackRightHand"},
        {ZombieState::Throw, "Boss.Throw"},
        {ZombieState::BeHit, "BeHitBoss.", {StateNames::Parts, StateNames::Skills}},
        {ZombieState::Dead, "DeadBoss.", {StateNames::Parts, StateNames::Skills}},
    };
    return names;
}

// A hit with a skill other than `RunOutAmor` ends here and never reaches the base, so it asks for
// no flinch.
void ZombieBossStateManager::BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) {
    if (beHitSkill == AnimSkill::RunOutAmor) ZombieStateManager::BeHit(beHitPart, beHitSkill, isExplode);
}

}  // namespace game
