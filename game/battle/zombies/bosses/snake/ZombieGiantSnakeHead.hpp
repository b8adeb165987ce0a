#pragma once

#include <map>
#include <string>

#include "engine/scene/Component.hpp"
#include "game/battle/zombies/ZombiePart.hpp"
#include "game/battle/zombies/bosses/BossMachine.hpp"
#include "game/battle/zombies/bosses/ThrownStock.hpp"

namespace game {

class ZombieGiantSnake;
class ZombiePartDetectOnHit;

/// One head of the giant snake. It bites or spits when it is told to; two hits on its lower body break that off and
/// send it into the ground. It dies when its share of the snake's health is gone.
class ZombieGiantSnakeHead : public Component {
public:
    Ref<Animator> anim;  ///< set by its template

    BossMachine sm;  ///< follows `anim`; `ClimbDown` stands for hidden
    int hp = 0;
    ThrownStock poison;           ///< its one ball
    Ref<SceneObject> mark_point;  ///< shows its weak spot while it attacks

    /// Begins a life in the ground, or in a preview.
    void Begin(Ref<ZombieGiantSnake> owner, int share, bool show);

    /// `Idle` calls it up, `ClimbDown` sends it down.
    void SetState(ZombieState state);
    bool isReadyToAttack() const { return sm.Is(ZombieState::Idle); }
    void setAttack();
    void UpdateSpeed();

    Ref<ZombiePartDetectOnHit> Part(ZombiePart part) const { return colliders.at(part); }
    bool Owns(Ref<ZombiePartDetectOnHit> part) const;
    void TakeHit(ZombiePart part, int dam);

    /// Called by an attack's clip, with "hit" or "poison".
    void OnHit(const std::string& attack);

    static void Describe(ClassList<ZombieGiantSnakeHead>& it);

private:
    using Phase = StateMachine::Phase;

    void OnFrame() override;
    void OnDestroy() override { poison.Destroy(); }

    void PrepareForBattle();
    void RandomAnim();
    void setBeHit();
    void setDead();
    void checkHpToDead();
    void setCollider(bool on);
    void PlaceMark();
    void ShootPoison();

    void StateHide(Phase phase);
    void StateIdle(Phase phase);
    void StateAttack(Phase phase);
    void StateBeHit(Phase phase);
    void StateDead(Phase phase);
    void StateIdlePreview(Phase phase);

    Ref<ZombieGiantSnake> snake;
    std::map<ZombiePart, Ref<ZombiePartDetectOnHit>> colliders;
    int knockback = 0;     ///< the hits on its lower body that its attack still withstands
    bool isDying = false;  ///< its death was asked for, which the animator shows only after a fade
    bool isPreview = false;
    float timer = 0;  ///< in a preview: seconds to its next strike
};

}  // namespace game
