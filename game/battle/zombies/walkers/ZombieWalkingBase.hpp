#pragma once

#include <optional>

#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/walkers/StopTimer.hpp"

namespace engine {
class NavAgent;
class NavObstacle;
}  // namespace engine

namespace game {

class ObstacleBase;
enum class RagdollBoneType;

/// The base of every zombie that walks on the navigation mesh.
///
/// The zombie does not carry its agent. It borrows an *explorer*, an unseen object that the agent walks ahead, and its
/// body follows that. While it stands, the explorer is an obstacle that the others walk round.
///
/// A kind gives its model, its state manager, its agent's measures, `ChooseDestination` and `ZombieUpdate`, which it
/// puts together from the steps at the end of this class. The frame and the physics step are done here.
class ZombieWalkingBase : public ZombieBase {
public:
    Ref<SceneObject> explorer;  ///< none before the action starts and after the despawn
    Ref<NavAgent> navAgent;     ///< the explorer's
    Ref<NavObstacle> navObstacle;
    bool isNavMoving = false;      ///< the agent is under way
    Ref<SceneObject> curWayPoint;  ///< a `ZombieWayPoint` to go to first; may be none
    bool stopbyobstacle = false;   ///< an obstacle has held it up
    float moveDelay = 0;           ///< seconds that it still stands before it may walk

    void SetWayPoint(Ref<SceneObject> t) { curWayPoint = firstWayPoint = t; }
    Ref<SceneObject> GetCurWayPoint() const { return curWayPoint; }

    // The agent's measures

    /// How near the explorer must be for the body to count as having caught up.
    virtual float STOPPING_DISTANCE() const { return 0.01f; }
    /// Degrees a second.
    virtual float ANGULARSPEED() const { return 120; }
    virtual float AGENT_HEIGHT() const = 0;
    virtual float AGENT_RADIUS() const = 0;
    /// Agents make way for lower numbers.
    virtual int AGENT_PRIORITY() const = 0;

    // Navigation

    /// Borrows an explorer, which waits with its destination set until `ResumeNavigation`.
    virtual void InitNavigation();
    /// False when there is no agent or it has that speed already.
    virtual bool SetNavigationMaxSpeed(float maxSpeed);
    /// Halts the agent where it is; others can still push it aside.
    virtual void PauseNavigation();
    /// Lets the agent go on, to a destination that is chosen anew.
    virtual void ResumeNavigation();
    /// Turns the explorer into an obstacle.
    void StopNavigation();
    virtual void ChooseDestination() = 0;
    bool IsOnNavMesh() const;
    /// Whether the explorer has got ahead of the body.
    bool IsMovable() const;
    /// Whether the explorer has not got away from the body for half a second. Ask it once in each step of a walk.
    bool IsStopable(float deltaTime);

    /// Moves the body towards the explorer, or with `forceUpdate` onto it.
    virtual void UpdateNavigationPosition(bool forceUpdate, float deltaTime);
    /// The same, and gives the body the explorer's rotation.
    virtual void UpdateNavigation(bool forceUpdate, float deltaTime);

    /// The gathering point in front of the player.
    static Vec3 OriginalDestination();
    /// A point near it and within the player's view, so that zombies do not all stand on one spot.
    static Vec3 ShuffledDestination();
    /// A point within the radius of the current behaviour's target.
    Vec3 ShuffledTarget() const;

    // Turning; each leaves a small angle alone.

    virtual void RotateTowardsVictim(float deltaTime);
    virtual void RotateTowardsPlayer(float deltaTime);
    /// Turns the way that the way point faces. False once it is near enough to that.
    bool CheckAndRotateToWayPoint(const SceneObject& dir, float deltaTime);

    /// Stops at an obstacle that stands, and attacks it.
    virtual void AttackObstacle(Ref<ObstacleBase> obs);

    void SetMoveSpeed(float newSpeed) override;
    void DropPart(ZombiePart part, Vec3 dir) override;
    using ZombieBase::Dead;
    void Dead(ZombiePart part, AnimSkill skill, AnimStrength strength) override;
    void Despawn(bool force) override;
    void ObstacleDown() override;

protected:
    /// Seconds that it stands after a flinch or its appearance.
    static constexpr float RecoveryDelay = 0.2f;

    void PrepareLife() override { moveSpeed = 1; }
    /// Runs the zombie base's frame and the animation machine.
    void OnFrame() override;
    /// Repeats a waiting start; then one step of the set-up, or `ZombieUpdate`.
    void OnFixedStep() override;
    /// Meets fences, windows and tubes.
    void OnTriggerEnter(Ref<Collider> other) override;
    void OnTriggerStay(Ref<Collider> other) override;

    /// One physics step of the kind's behaviour, by the state manager's `currentState`.
    virtual void ZombieUpdate(float /*deltaTime*/) {}

    // The steps that kinds share

    /// What a `BeginAction` does at the least: the appearance, the explorer and the speed.
    void BeginWalking(AnimAppearType apType);
    /// The first half of `InitNavigation`: an explorer at that point, whose agent is on and stands.
    void BorrowExplorer(const Vec3& position);
    /// The clip with which the walker's body makes an appearance.
    static AnimAppearType AnimationOf(AppearanceType appType);

    bool IsAgentOn() const;
    /// Whether the body is nearer to the gathering point than that point's radius and `extraReach`.
    bool IsPlayerInReach(float extraReach = 0) const;
    /// The same for the explorer, which is a step ahead of the body.
    bool IsExplorerInReach() const;
    /// True in the first step in which it stands after its appearance.
    bool HasJustAppeared();
    /// Whether the obstacle that it attacks still stands.
    bool IsHeldByObstacle() const;
    /// Whether its behaviour is to attack a victim, and there is one.
    bool HasVictim() const;
    /// Whether its behaviour is to go somewhere, and the explorer has got there.
    bool IsAtBehaviourTarget() const;
    /// Whether the explorer is at `CurTargetPos`, whatever the behaviour.
    bool IsExplorerAtTarget() const;

    /// From standing: lets the agent go, and asks for `Move` once that has got ahead.
    void SetOff();
    /// In each step of standing: faces the player until `moveDelay` is over, then sets off if it may.
    void WaitOrSetOff(float deltaTime);
    /// In each step of a walk: keeps the agent going, at the zombie's speed.
    void KeepWalking();
    /// From walking: stands for so many seconds.
    void Rest(float seconds);
    /// While it flinches or appears: holds the agent, and for a moment afterwards.
    void Recover();
    /// Takes its stand at the gathering point, facing it. False when it may not act now.
    bool TakeStand(float deltaTime);
    /// Takes its stand and attacks.
    virtual void OnPlayerReached(float deltaTime);
    /// Strikes at whatever is before it, unless a lock is held.
    void StrikeWhenFree();
    /// Joins the obstacle's stuck list and stands. False, and nothing changes, when the obstacle is down.
    bool StopAtObstacle(Ref<ObstacleBase> obs);
    /// It stands there.
    void WaitAtPatrolPoint() override;
    /// Puts the explorer and the body at a point at once.
    void Warp(const Vec3& pos);
    /// Puts the explorer alone on the mesh: below the point if it can, else some metres from it. It forgets its way.
    void PlaceExplorerNear(const Vec3& point);

    /// Whether it is dead, but not yet in the `Dead` state. A body whose death clip never begins is removed without.
    bool AwaitsDeathClip();
    /// The `Dead` state. Once: the zombie lets go of its obstacle and falls as a ragdoll of these bones, if any are
    /// given; then it shatters, bursts or blows up, as the way in which it was killed demands.
    void UpdateDying(std::optional<RagdollBoneType> bones);
    /// The first step of that: it leaves its obstacle's stuck list, and its explorer stands.
    void LeaveTheFight();

private:
    bool IsUnderWay() const;
    void WatchHeadway();
    void SetOutAgain();
    void Strike();
    void LeaveObstacle();
    bool TurnIfBeyond(float degrees, const Vec3& direction, float deltaTime);
    bool FallsAsRagdoll() const;
    void ReturnExplorer();

    StopTimer stopTimer;
    Vec3 lastSpot;                   ///< about which it has walked or stood since its last headway
    Ref<SceneObject> firstWayPoint;  ///< the one of its entrance; may be none
};

}  // namespace game
