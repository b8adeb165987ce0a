#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/StateMachine.hpp"

namespace engine {
class Renderer;
}  // namespace engine

namespace game {

class Rope;
class ZombieBase;
struct BulletHitEvent;

/// The root that binds the queen. While her armour is up it multiplies that armour, and shots at the root count as many
/// times over. It breaks for good when she has a third of her health left.
class QueenRootBase : public Component {
public:
    static constexpr int STATE_IDLE = 0, STATE_CHARGING = 1, STATE_BROKEN = 2;

    Ref<SceneObject> flyBox;  ///< its first child is where she howls, the others are where she attacks from
    Ref<Renderer> part;       ///< what is seen of the root
    Ref<Rope> rope;           ///< its head follows the queen; its parent is hidden until she comes
    Ref<SceneObject> mark;    ///< shown while shots at the root count; may be none
    int rootArmorMul = 10;

    Ref<ZombieBase> zombie;  ///< none until she has come
    StateMachine sm{this};

    void AttachZombie(Ref<ZombieBase> z);
    void OnBulletHit(const BulletHitEvent& e);

    static void Describe(ClassList<QueenRootBase>& it);

private:
    void OnStart() override;
    void OnFrame() override;
    void OnFixedStep() override { isRopeTied = true; }
    void StateIdle(StateMachine::Phase phase);
    void StateCharging(StateMachine::Phase phase);
    void StateBroken(StateMachine::Phase phase);

    bool IsArmourUp() const;
    void MultiplyArmour(int factor);
    void FollowQueen();
    void SetGlow(const Colour& colour);

    float dam = 0;  ///< the flash of a hit, 0 to 1
    /// Its joints take hold in the first step after it is shown, and the head must still be at its end then.
    bool isRopeTied = false;
};

}  // namespace game
