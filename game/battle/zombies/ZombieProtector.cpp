#include "game/battle/zombies/ZombieProtector.hpp"

#include "engine/core/Numbers.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

ZombieBase::Protector::Protector(Ref<ZombieBase> wearer, float hp, float kd, bool regeneratesAlone)
    : sm(wearer), zombie(wearer), maxHp(hp), kooldown(kd), autoRegen(regeneratesAlone) {
    sm.RegisterState(STATE_PROTECT, this, &Protector::StateProtect);
    sm.RegisterState(STATE_REGEN, this, &Protector::StateRegen);
    sm.RegisterState(STATE_BROKEN, this, &Protector::StateBroken);
    sm.SwitchState(maxHp > 0 ? STATE_PROTECT : STATE_BROKEN);
}

void ZombieBase::Protector::StateProtect(StateMachine::Phase phase) {
    if (phase == StateMachine::Phase::Enter) curHp = maxHp;
}

void ZombieBase::Protector::StateRegen(StateMachine::Phase phase) {
    if (phase == StateMachine::Phase::Enter) curKd = kooldown;
    if (phase != StateMachine::Phase::Update) return;
    curKd -= sm.deltaTime();
    if (curKd <= 0) sm.SwitchState(STATE_PROTECT);
}

void ZombieBase::Protector::StateBroken(StateMachine::Phase phase) {
    if (phase == StateMachine::Phase::Update && autoRegen) StartRegen();
}

float ZombieBase::Protector::Take(float dam, ZombiePart /*part*/) {
    if (!IsProtected()) return dam;
    curHp -= dam;
    if (curHp > 0) return 0;

    curHp = 0;
    if (zombie->stateManager) zombie->stateManager->BeHit(ZombiePart::None, AnimSkill::RunOutAmor, false);
    sm.SwitchState(STATE_BROKEN);
    return 0;
}

void ZombieBase::Protector::StartRegen() {
    if (IsBroken() && maxHp > 0 && std::isfinite(kooldown)) sm.SwitchState(STATE_REGEN);
}

void ZombieBase::Protector::RegenImmediate() {
    curKd = 0;
    if (maxHp > 0) sm.SwitchState(STATE_PROTECT);
}

void ZombieBase::Protector::setMaxArmor(float max) {
    curHp = maxHp > 0 ? std::trunc(max / maxHp * curHp) : 0;
    maxHp = max;
}

float ZombieBase::Protector::getHpPercent() const { return Clamp01(curHp / maxHp); }

float ZombieBase::Protector::getKooldownPercent() const { return Clamp01(curKd / kooldown); }

}  // namespace game
