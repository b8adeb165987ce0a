#pragma once

#include "game/battle/zombies/bosses/BossMachine.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

namespace game {

/// The chief, who jumps in, walks up to the player and strikes. His right forearm is weak while he does, and broken
/// armour knocks him back. Tables choose his clips, as a walker's; his own machine follows his state manager.
class ZombieChief : public ZombieWalkingBase {
public:
    float WeakPointMultiplier = 8;
    float KNOCK_BACK_DISTANCE = 3;

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Chief; }
    void CacheStateManager() override;
    bool isImmune() const override;

    float AGENT_HEIGHT() const override { return 3; }
    float AGENT_RADIUS() const override { return 3; }
    int AGENT_PRIORITY() const override { return 40; }
    void ChooseDestination() override;

    static void Describe(ClassList<ZombieChief>& it);

private:
    using Phase = StateMachine::Phase;

    void AttachStateManager() override;
    void BeginAction(AppearanceType appType) override;
    void ZombieUpdate(float deltaTime) override;
    void OnPlayerReached(float deltaTime) override;
    bool HasReachedPlayer() const;

    void InitStateMachine();
    void StateIdle(Phase phase);
    void StateMove(Phase phase);
    void StateBeHit(Phase phase);
    void StateAttack(Phase phase);
    void StateDead(Phase phase);

    BossMachine sm;
};

}  // namespace game
