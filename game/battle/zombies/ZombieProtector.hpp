#pragma once

#include "game/battle/zombies/StateMachine.hpp"
#include "game/battle/zombies/ZombieBase.hpp"

namespace game {

/// A boss's armour. While it is up it swallows every hit; broken, it comes back whole after a cool-down.
/// With no points it never protects; with a cool-down that is no finite number it never comes back.
class ZombieBase::Protector {
public:
    static constexpr int STATE_PROTECT = 0, STATE_REGEN = 1, STATE_BROKEN = 2;

    /// `kd` is the cool-down in seconds. Without `regeneratesAlone` it stays broken until `StartRegen`.
    Protector(Ref<ZombieBase> wearer, float hp, float kd, bool regeneratesAlone);

    StateMachine sm;  ///< its wearer steps it

    /// The damage that passes: all of it, or none while the armour is up, also of the hit that breaks it.
    float Take(float dam, ZombiePart part);
    bool IsProtected() const { return sm.IsCurrentState(STATE_PROTECT); }
    bool IsBroken() const { return sm.IsCurrentState(STATE_BROKEN); }
    void StartRegen();
    void RegenImmediate();
    /// The points left change in proportion.
    void setMaxArmor(float max);

    /// The shares of the points and of the cool-down that are left, 0..1.
    float getHpPercent() const;
    float getKooldownPercent() const;

private:
    void StateProtect(StateMachine::Phase phase);
    void StateRegen(StateMachine::Phase phase);
    void StateBroken(StateMachine::Phase phase);

    Ref<ZombieBase> zombie;
    float maxHp;
    float curHp = 0;
    float kooldown;
    float curKd = 0;
    bool autoRegen;
};

}  // namespace game
