#pragma once

#include <vector>

#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/bosses/BossMachine.hpp"

namespace game {

class ZombieGiantSnakeHead;

/// The boss whose heads rise out of the ground and strike in turn. Each head holds an equal share of its health.
/// It dies when that health, or its last head, is gone.
class ZombieGiantSnake : public ZombieBase {
public:
    using Heads = std::vector<Ref<ZombieGiantSnakeHead>>;

    static constexpr float ATTACK_TIMER = 3;  ///< seconds between two strikes

    BossMachine sm;
    Heads heads;           ///< all, in the order of its template
    Heads hidingHeads;     ///< in the ground; the last comes up first
    Heads attackingHeads;  ///< above it

    /// Puts all heads into the ground. With `show` they are for a preview, where they rise by themselves and hurt
    /// nobody.
    void InitHeads(bool show);
    /// Calls up the head that went down last; none when none hides.
    Ref<ZombieGiantSnakeHead> popHead();
    void KillAllHeads();
    /// The poison balls of the heads above ground, flying or not. The next call overwrites them.
    std::span<const Ref<SceneObject>> GetAllPoisons();

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::GiantSnake; }
    void InitMeshes() override {}
    bool isImmune() const override { return sm.Is(ZombieState::Appear); }
    std::span<const Ref<SceneObject>> ThrownObjects() override { return GetAllPoisons(); }

private:
    using Phase = StateMachine::Phase;

    void PrepareLife() override { moveSpeed = 1; }
    void AttachStateManager() override;
    /// Its heads have no variants.
    void ShowModel() override {}
    void BeginAction(AppearanceType appType) override;
    /// That of its nearest head above ground.
    Vec3 FootPointNear(const Vec3& burst) const override;
    void OnFrame() override;

    void StateAppear(Phase phase);
    void StateIdle(Phase phase);
    void StateDead(Phase phase);
    void StrikeWithAnyHead();

    void OnPartHit(Ref<ZombiePartDetectOnHit> part, int dam);
    void OnHeadStateChanged(StateMachine& machine);
    void UpdateHeadHp();
    int HealthOfHeads() const;
    void UpdateHeadCollider();

    float timer = 0;  ///< seconds to the end of its appearance, then to the next strike
    Ref<ZombieGiantSnakeHead> lastHeadGotDam;
    std::vector<Ref<SceneObject>> poisons;
};

}  // namespace game
