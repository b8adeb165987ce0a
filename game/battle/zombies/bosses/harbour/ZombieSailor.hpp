#pragma once

#include <vector>

#include "game/battle/zombies/bosses/harbour/HarbourBoss.hpp"

namespace game {

class JumpPos;
class OBThrowByZombie;

enum class SailorJumpType { JumpOnContainerForThrow, JumpToPlayer, JumpBack };

/// The last boss, who never walks but leaps from point to point.
///
/// Calm, he picks up a container, leaps forward, throws it, howls and leaps back. Below half his health he is enraged:
/// he leaps to the player, strikes three blows, each of which bares a weak part, leaps back and casts his anchor again
/// and again. Breaking his armour knocks him down, and is answered by an attack or by a leap forward.
class ZombieSailor : public HarbourBoss {
public:
    // Set by his template; each carries an `OBThrowByZombie`.
    Ref<SceneObject> container, anchor;

    std::vector<Ref<JumpPos>> jumppos;  ///< he begins on the first
    Ref<JumpPos> curpos;
    bool rageMode = false;

    // Called by clips.
    void OnPickContainerDone();
    void OnThrowContainer();
    void OnThrowAnchor();
    void OnAnchorReachPlayer();
    void AttackDone() override;

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Sailor; }
    float AGENT_HEIGHT() const override { return 6.5f; }
    float AGENT_RADIUS() const override { return 2.5f; }
    void ChooseDestination() override {}

    bool isImmune() const override { return sm.Is(ZombieState::Appear) || sm.Is(ZombieState::Jump); }
    void OnWeaponCancel() override;

    static void Describe(ClassList<ZombieSailor>& it);

private:
    void OnDestroy() override;
    void AttachStateManager() override;
    void BeginAction(AppearanceType appType) override;
    void OnBeHit() override;
    void OnSpeed() override;
    void OnProtectorStateChanged();

    void TakeWeapons();
    void FindJumpPoints();

    void StateAppear(Phase phase);
    void StateIdle(Phase phase);
    void StateJump(Phase phase);
    void StateAttack(Phase phase);
    void StateBeHit(Phase phase);
    void StateDead(Phase phase);

    /// Does one thing now, and plans another for the end of its clip.
    void Do(ZombieState now, ZombieState next);
    void Howl();

    void PickContainer();
    bool HasContainer() const;
    void SetHasContainer(bool has);
    void PutContainerInHand();
    void DropContainer();
    void DropWeapons();

    bool IsNextToPlayer() const;
    void LeapOn();
    void JumpNextPos();
    bool RandomNextJumpPos();
    void Land();

    bool FightsHandToHand() const { return rageMode && IsNextToPlayer(); }
    void LongRangeAttack();
    void MeleAttack();

    Ref<SceneObject> containerRoot;  ///< where he holds the container
    Vec3 containerPos;
    Ref<OBThrowByZombie> obThrow, obAnchor;  ///< the container's and the anchor's

    ZombieState nextAction = ZombieState::None;  ///< what he does on entering `Idle`
    SailorJumpType jumpType = SailorJumpType::JumpOnContainerForThrow;
    Ref<JumpPos> nextpos;
    float jumptime = 0;         ///< seconds since the leap began
    bool jump_landing = false;  ///< he has come down from it
    float timeHurt = 0;         ///< seconds since he was knocked down
    int rageAttackCount = 0;    ///< blows since his last leap back
    int meleattacktype = 0;     ///< the "AttackType" of his latest blow
};

}  // namespace game
