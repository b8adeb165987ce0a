#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Animator;
}

namespace game {

class ZombieBase;

/// Only a victim's clips can ask for `Help` and `HurtToIdle`; in both it does nothing.
enum class VictimStatus { Idle, Help, Hurt, HurtToIdle, Defend };

/// The person whom the player protects in some battles. They cower while a zombie is near, turn to the one that has
/// hurt them, and never heal. Their death loses the battle.
class Victim : public Component {
public:
    Ref<Animator> anim;  ///< takes the triggers "ZombieComing", "NoZombie" and "Hurt"

    std::string Name;
    float Radius = 0;  ///< zombies strike from this far
    int TotalHP = 0;
    int CurHP = 0;
    VictimStatus status = VictimStatus::Idle;

    void SetUp(std::string_view name, float radius, int hp);
    /// A blow; `zom` may be none. The dead take none.
    void DecreaseHP(int damage, Ref<ZombieBase> zom);
    /// 0..1.
    float GetPercentHPRemain() const;

    // The ends of their clips.
    void HelpDone();
    void HurtDone();

    static void Describe(ClassList<Victim>& it);

private:
    void OnFixedStep() override;
    void LookAround();
    void TurnToAttacker();

    double lasttimecheckzombienear = 0;  ///< game time after which they look for zombies again
    Ref<ZombieBase> curzombieattack;     ///< who struck last
};

}  // namespace game
