#include "game/battle/zombies/fliers/ZombieCrawlCeiling.hpp"

#include "engine/core/Clock.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/hits/RagdollEffect.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/RouteManagers.hpp"
#include "game/battle/zombies/Remains.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/body/RagdollBoneType.hpp"
#include "game/battle/zombies/fliers/ZombieCeilingStateManager.hpp"
#include "game/battle/zombies/obstacles/BreakThrough.hpp"
#include "game/battle/zombies/obstacles/ObstacleBase.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

/// How far from the crawlers' mesh a point may be and still be moved onto it.
constexpr float CeilingReach = 3;
/// The share of the way to its explorer that the body makes up in a frame.
constexpr float TrailShare = 0.3f;
constexpr float CrawlerTurnRate = 10;  ///< the share of the missing angle that it makes up in a second
constexpr float CrawlerPlay = 15;      ///< degrees that it may be off without turning
constexpr float CrawlerArrivalSlack = 1.1f;

/// Body and explorer are upside down to each other.
Quat Overturned(const Quat& rotation) { return rotation * AroundAxis(180, Axis::Forward); }

std::optional<Vec3> CeilingNear(const Vec3& point, AreaMask areas) {
    return NavMesh::Nearest(point, CeilingReach, AgentType::Crawler, areas);
}

}  // namespace

// Set-up and start

void ZombieCrawlCeiling::SetRoute(int index) { route = CrawlRouteManager::instance()->GetRoute(index); }

void ZombieCrawlCeiling::CacheStateManager() { SetStateManager<ZombieCeilingStateManager>(); }

void ZombieCrawlCeiling::AttachStateManager() {
    CacheStateManager();
    InitStateMachine();
    OnSpeedChanged.AddSingle(this, &ZombieCrawlCeiling::UpdateNavOnSpeedChanged);
}

void ZombieCrawlCeiling::InitStateMachine() {
    if (sm.cur_state() < 0) {
        sm.RegisterState(NumberOf(ZombieState::Idle), this, &ZombieCrawlCeiling::StateIdle);
        sm.RegisterState(NumberOf(ZombieState::Move), this, &ZombieCrawlCeiling::StateMove);
        sm.RegisterState(NumberOf(ZombieState::Attack), this, &ZombieCrawlCeiling::StateAttack);
        sm.RegisterState(NumberOf(ZombieState::Dead), this, &ZombieCrawlCeiling::StateDead);
    }
    sm.SwitchState(NumberOf(ZombieState::None));
}

void ZombieCrawlCeiling::EnterRoute() {
    route->Carry(Object(), 0, 0);
    BorrowExplorer();
    Idle();
}

// Its states

void ZombieCrawlCeiling::UpdateBehaviour() {
    const int key = NumberOf(stateManager->currentState);
    if (sm.IsCurrentState(key)) return sm.Update(Clock::FrameTime());
    sm.SwitchState(key);
}

void ZombieCrawlCeiling::StateIdle(StateMachine::Phase phase) {
    if (phase != StateMachine::Phase::Update || curBehavior == ZombieBehavior::Stand) return;
    if (curBehavior != ZombieBehavior::Attack) return targetReached ? OnPlayerReached() : Move();
    if (!stateManager->IsLock()) Attack(Player().Object(), ZombieModel::None);
}

void ZombieCrawlCeiling::StateMove(StateMachine::Phase phase) {
    switch (phase) {
    case StateMachine::Phase::Enter:
        if (!IsOnRoute()) ResumNavigation();
        return;
    case StateMachine::Phase::Update:
        if (beingFrozen) return;
        return IsOnRoute() ? CrawlRoute() : CrawlFreely();
    case StateMachine::Phase::Exit: return PauseNavigation();
    }
}

void ZombieCrawlCeiling::StateAttack(StateMachine::Phase phase) {
    if (phase == StateMachine::Phase::Update) RotateTowardsPlayer(sm.deltaTime());
}

void ZombieCrawlCeiling::StateDead(StateMachine::Phase phase) {
    if (phase != StateMachine::Phase::Enter) return;
    ReturnExplorer();
    if (myRagdollEff) myRagdollEff->explosionForce = 0;
    ApplyRagdoll(RagdollBoneType::HumanBone);
    if (!Remains::BurstIfDestroyed(*this)) Remains::BlowUpByMod(*this);
}

void ZombieCrawlCeiling::Despawn(bool force) {
    ReturnExplorer();
    RouteZombie::Despawn(force);
}

// Crawling

void ZombieCrawlCeiling::CrawlRoute() {
    FollowRoute();
    if (IsOnRoute()) return;
    if (!IsPlayerInReach()) {
        ResumNavigation();
        return ChangeToNavigationMoving();
    }
    // Should a slow motion refuse the attack, the body must not trail back to an explorer at the route's start.
    PutExplorerAt(Object().Position());
    targetReached = true;
    OnPlayerReached();
}

void ZombieCrawlCeiling::CrawlFreely() {
    UpdateNavigation();
    if (curBehavior == ZombieBehavior::Move) {
        if (glm::length(LevelWayTo(CurTargetPos)) <= curTargetPosRadius * CrawlerArrivalSlack)
            GoOnFromBehaviourTarget();
    } else if (curBehavior == ZombieBehavior::None && IsPlayerInReach()) {
        targetReached = true;
        OnPlayerReached();
    }
}

void ZombieCrawlCeiling::Teleport(Vec3 pos) {
    if (!navAgent) return;
    navAgent->PlaceAt(pos);
    Object().SetPosition(pos);
    // Placing makes the agent forget its way.
    ChooseDestination();
}

void ZombieCrawlCeiling::RotateTowardsPlayer(float deltaTime) {
    const Vec3 way = LevelWayTo(OriginalDestination());
    if (Angle(way, Object().Forward()) > CrawlerPlay)
        Object().SetRotation(Slerp(Object().Rotation(), Facing(way), deltaTime * CrawlerTurnRate));
}

Vec3 ZombieCrawlCeiling::LevelWayTo(const Vec3& point) const { return (point - Object().Position()) * Vec3(1, 0, 1); }

bool ZombieCrawlCeiling::IsPlayerInReach() const {
    const Vec3 player = Player().Object().Position();
    return glm::length(LevelWayTo(player)) < TargetPositionZombie::instance()->radius;
}

void ZombieCrawlCeiling::OnTriggerEnter(Ref<Collider> other) {
    if (!IsActing()) return;
    if (!other->Object().HasTag(ObstacleBase::Tag)) return BreakThrough(other->Object(), Object());
    if (const Ref<ObstacleBase> fence = other->Get<ObstacleBase>()) fence->Broken();
}

// The explorer

void ZombieCrawlCeiling::BorrowExplorer() {
    ReturnExplorer();
    const std::optional<Vec3> start = CeilingNear(Object().Position(), AllAreas);
    if (!start) Log::Error("Should not here!!!!");

    const Ref<ZSystem> hub = ZSystem::instance();
    const Vec3 place = start.value_or(Object().Position());
    navAgent = hub->explorerPool->Spawn(hub->spider_explorerPrefab, place, Object().Rotation())->Get<NavAgent>();
    navAgent->type = AgentType::Crawler;
    navAgent->speed = navAgent->acceleration = 0;
    Log::Debug("navAgent.isOnNavMesh = {} ({}, {}, {})", navAgent->IsOnMesh(), place.x, place.y, place.z);
    PauseNavigation();
}

void ZombieCrawlCeiling::ReturnExplorer() {
    if (navAgent) ZSystem::instance()->explorerPool->Return(navAgent->Object());
    navAgent = nullptr;
}

void ZombieCrawlCeiling::PutExplorerAt(const Vec3& point) {
    navAgent->PlaceAt(point);
    navAgent->Object().SetRotation(Overturned(Object().Rotation()));
}

void ZombieCrawlCeiling::ChangeToNavigationMoving() {
    if (const std::optional<Vec3> here = CeilingNear(Object().Position(), navAgent->areas)) {
        PutExplorerAt(*here);
    } else {
        Log::Error("No navigation point near the crawler");
    }
    navAgent->speed = moveSpeed;
    // A crawler that leaves its route in a slow motion or a pause would keep that sluggishness for its whole life.
    navAgent->acceleration = std::max(moveSpeed, originalSpeed);
    SendExplorerAbove(OriginalDestination());
    ApplyNextBehavior();
}

Vec3 ZombieCrawlCeiling::OriginalDestination() { return TargetPositionZombie::instance()->GetPos(); }

void ZombieCrawlCeiling::ChooseDestination() {
    if (navAgent) SendExplorerAbove(curBehavior == ZombieBehavior::Move ? CurTargetPos : OriginalDestination());
}

void ZombieCrawlCeiling::SendExplorerAbove(const Vec3& target) {
    const std::optional<Vec3> goal = CeilingNear(Object().Position() + LevelWayTo(target), navAgent->areas);
    if (!goal) return Log::Error("No navigation point near the destination");
    navAgent->speed = moveSpeed;
    navAgent->GoTo(*goal);
}

void ZombieCrawlCeiling::UpdateNavigation() {
    if (!IsAgentOn() || navAgent->Way() == WayState::Searching) return;
    const SceneObject& explorer = navAgent->Object();
    Object().SetPosition(Blend(Object().Position(), explorer.Position(), TrailShare));
    Object().SetRotation(Blend(Object().Rotation(), Overturned(explorer.Rotation()), TrailShare));
}

bool ZombieCrawlCeiling::IsAgentOn() const { return navAgent && navAgent->IsActive(); }

void ZombieCrawlCeiling::UpdateNavOnSpeedChanged() {
    if (IsAgentOn()) navAgent->speed = moveSpeed;
}

void ZombieCrawlCeiling::PauseNavigation() {
    if (IsAgentOn()) navAgent->stopped = true;
}

void ZombieCrawlCeiling::ResumNavigation() {
    if (IsAgentOn()) navAgent->stopped = false;
}

}  // namespace game
