#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class ZombieBase;

/// Something in the zombies' way that they beat down. A walker that enters its trigger stops and attacks it.
class ObstacleBase : public Component {
public:
    enum class ObstacleState { Normal, Down };

    /// The tag by which zombies know an obstacle.
    static constexpr std::string_view Tag = "fence";

    ObstacleState State = ObstacleState::Normal;
    int HP = 0;                                    ///< one that starts at 0 or less never goes down
    std::vector<Ref<ZombieBase>> zombiestucklist;  ///< those that it holds up, in the order in which they came

    bool IsStanding() const { return State == ObstacleState::Normal; }

    void AddToStuckList(Ref<ZombieBase> zombie) { zombiestucklist.push_back(zombie); }
    /// Takes off its first entry, if it has one.
    void RemoveFromStuckList(Ref<ZombieBase> zombie);

    /// One blow: the obstacle shakes, or goes down when that was the last of its hit points.
    void AttackByZombie(int damage);
    /// Brings it down at once, if it has hit points left.
    void Broken();
    /// Gives its object the `Tag`.
    void InitLayer();

    /// Shows a blow that it withstood.
    virtual void GetAttackEffect() {}
    /// Lets the zombies that it held go on.
    virtual void Down();

    static void Describe(ClassList<ObstacleBase>& it);
};

}  // namespace game
