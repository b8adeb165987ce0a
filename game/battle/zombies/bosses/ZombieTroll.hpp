#pragma once

#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/bosses/BossMachine.hpp"

namespace engine {
class SoundSource;
}  // namespace engine

namespace game {

class ZRoute;

/// The troll, who comes along one of the scene's two routes and cannot be hurt on his way. Part-way he howls for fresh
/// servants; at the end he strikes, and then charges a blow of twice the force. Enough damage to his right arm breaks
/// the charge and drives him back to the start, from where he takes the other route.
class ZombieTroll : public ZombieBase {
public:
    static constexpr int GreenId = 10000;  ///< the zombie row of the green troll

    Ref<Animator> bossAnim;
    float WeakPointMultiplier = 1;
    Ref<SceneObject> positionBossTrollAttack;  ///< where his blows and his howl are seen
    Held<Image> greenTexture;

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Troll; }
    bool isImmune() const override;
    void SetRoute(int index) override;
    void SetTrollGreen();

    // Called by clips.
    void AttackDone() override;
    void PowHitDone() override;

    static void Describe(ClassList<ZombieTroll>& it);

private:
    using Phase = StateMachine::Phase;

    void PrepareLife() override;
    void AttachStateManager() override;
    void ShowModel() override;
    void BeginAction(AppearanceType appType) override;
    void OnFrame() override;
    void OnDestroy() override;

    void InitStateMachine();
    void OnDead() { sm.Trigger("Dead"); }
    void OnPlayerReached() { sm.Trigger("Attack"); }
    void OnProtectorStateChanged(StateMachine& armour);
    void SpeedChanged();

    /// One frame along the route, at this multiple of his speed; below 0 it is backwards.
    void Travel(float pace);
    void ResetRoute();
    void StateAppear(Phase phase);
    void StateIdle(Phase phase);
    void StateMove(Phase phase);
    void StateHowl(Phase phase);
    void StateRun(Phase phase);
    void StateMoveBack(Phase phase);
    void StateBeHit(Phase phase);

    void StateAttack(Phase phase);
    void StateIncrease(Phase phase);
    void StatePowFail(Phase phase);
    void StateDead(Phase phase);
    void BeginCharge();
    void EndCharge();
    void StartChargeSound();
    void OnHpHit(ZombiePart part, int amount);

    BossMachine sm;

    Ref<ZRoute> route;
    int currentRoute = 0;
    float routeFactor = 0;    ///< 0 at the route's start, 1 at its end
    float moveDelay = 0;      ///< seconds before he sets out on a new route
    bool isHowlCall = false;  ///< he has asked for this walk's howl
    Vec3 oldBox;              ///< the size of his box while he does not attack

    // The charge
    float timeIncrease = 0;          ///< seconds that it has lasted
    float damageAimTake = 0;         ///< that his right arm has taken meanwhile
    bool isPowCall = false;          ///< its outcome is settled
    Ref<SoundSource> trollIncrease;  ///< its sound; none before the first that was heard
    bool playSoundIncrease = false;
};

}  // namespace game
