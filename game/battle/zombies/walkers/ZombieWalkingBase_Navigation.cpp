#include "engine/core/Random.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/navigation/NavObstacle.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

// How far from the mesh a point may be and still be moved onto it.
constexpr float StartReach = 1, TargetReach = 0.5f, OnMeshReach = 0.1f;
/// The same for an explorer that could else never walk: one that started or landed beside the mesh.
constexpr float RescueReach = 6;

/// The body is faster than its explorer, so that it catches up.
constexpr float CatchUpFactor = 1.5f;
constexpr float AccelerationPerSpeed = 2;
constexpr float SameSpeed = 0.001f;

/// The share of the gathering point's radius at which zombies spread out.
constexpr float UsualSpread = 0.7f, EndlessSpread = 0.5f;

/// The share of the missing angle that a turn makes up in a second.
constexpr float TurnRate = 10;
// Degrees that a zombie may be off without turning.
constexpr float VictimPlay = 10, PlayerPlay = 15, WayPointPlay = 30;

/// The point of the mesh at a distance and a bearing from `centre`; `centre` itself when there is none.
Vec3 SpotAround(const Vec3& centre, float distance, float yaw) {
    const Vec3 candidate = centre + AroundAxis(yaw, Axis::Up) * Axis::Forward * distance;
    return NavMesh::Nearest(candidate, TargetReach).value_or(centre);
}

/// The ground that something would fall onto from `point`; else the nearest, which may be the ledge that it came from.
Vec3 FootingFor(const Vec3& point) {
    for (float drop = 0; drop <= RescueReach; drop += TargetReach) {
        if (const auto ground = NavMesh::Nearest(point - Axis::Up * drop, TargetReach)) return *ground;
    }
    return NavMesh::Nearest(point, RescueReach).value_or(point);
}

}  // namespace

// The explorer

void ZombieWalkingBase::InitNavigation() {
    const Vec3 start = Object().Position();
    BorrowExplorer(NavMesh::Nearest(start, StartReach).value_or(start));
    ChooseDestination();
}

void ZombieWalkingBase::BorrowExplorer(const Vec3& position) {
    ReturnExplorer();
    const Ref<ZSystem> hub = ZSystem::instance();
    explorer = hub->explorerPool->Spawn(hub->explorerPrefab, position, Object().Rotation());
    navAgent = explorer->Get<NavAgent>();
    navObstacle = explorer->Get<NavObstacle>();

    navAgent->type = AgentType::Walker;
    navAgent->radius = navObstacle->radius = AGENT_RADIUS();
    navAgent->height = navObstacle->height = AGENT_HEIGHT();
    navAgent->priority = AGENT_PRIORITY();
    navAgent->turnSpeed = ANGULARSPEED();
    navAgent->stopped = true;
    navObstacle->SetOn(false);
    navAgent->SetOn(true);
    stopTimer.Reset();
}

void ZombieWalkingBase::ReturnExplorer() {
    if (explorer) {
        ZSystem::instance()->explorerPool->Return(explorer);
        explorer->SetPosition(Gameplay::ZOMBIE_HIDDEN_PLACE);
    }
    // The agent's next borrower must not feel this zombie's changes of speed.
    explorer = nullptr;
    navAgent = nullptr;
    navObstacle = nullptr;
    isNavMoving = false;
}

bool ZombieWalkingBase::SetNavigationMaxSpeed(float maxSpeed) {
    if (!navAgent || std::abs(navAgent->speed - maxSpeed) < SameSpeed) return false;
    navAgent->speed = maxSpeed;
    navAgent->acceleration = AccelerationPerSpeed * maxSpeed;
    navAgent->velocity = Towards(Vec3(), navAgent->velocity, maxSpeed);
    navAgent->radius = AGENT_RADIUS();
    return true;
}

void ZombieWalkingBase::PauseNavigation() {
    if (!isNavMoving || !IsAgentOn() || !IsOnNavMesh()) return;
    navAgent->stopped = true;
    navAgent->velocity = {};
    isNavMoving = false;
}

void ZombieWalkingBase::ResumeNavigation() {
    if (isNavMoving || !explorer) return;
    navObstacle->SetOn(false);
    if (!explorer->IsActive()) return;

    navAgent->SetOn(true);
    if (!navAgent->IsOnMesh()) PlaceExplorerNear(explorer->Position());
    navAgent->stopped = false;
    isNavMoving = true;
    ChooseDestination();
}

void ZombieWalkingBase::StopNavigation() {
    isNavMoving = false;
    if (!explorer) return;
    navAgent->SetOn(false);
    navObstacle->SetOn(true);
}

void ZombieWalkingBase::KeepWalking() {
    SetNavigationMaxSpeed(isAnimPause ? 0 : moveSpeed);
    // A fallen obstacle, a lost limb or a slow motion's end can leave it walking with an agent that stands.
    if (!IsHeldByObstacle() && !IsAtBehaviourTarget()) ResumeNavigation();
}

void ZombieWalkingBase::PlaceExplorerNear(const Vec3& point) { navAgent->PlaceAt(FootingFor(point)); }

void ZombieWalkingBase::Warp(const Vec3& pos) {
    if (navAgent) navAgent->PlaceAt(pos);
    Object().SetPosition(pos);
    // Placing makes the agent forget its way; the next step that sets off chooses a new one.
    isNavMoving = false;
}

bool ZombieWalkingBase::IsAgentOn() const { return navAgent && navAgent->IsActive(); }

bool ZombieWalkingBase::IsOnNavMesh() const { return explorer && NavMesh::Nearest(explorer->Position(), OnMeshReach); }

bool ZombieWalkingBase::IsMovable() const {
    return IsAgentOn() && glm::distance(Object().Position(), explorer->Position()) > STOPPING_DISTANCE();
}

bool ZombieWalkingBase::IsStopable(float deltaTime) {
    if (IsAgentOn())
        return stopTimer.HasStalled(Object().Position(), explorer->Position(), STOPPING_DISTANCE(), deltaTime);
    stopTimer.RunOut();
    return false;
}

// The body

void ZombieWalkingBase::UpdateNavigationPosition(bool forceUpdate, float deltaTime) {
    if (forceUpdate && explorer) return Object().SetPosition(explorer->Position());
    if (!IsAgentOn()) return;
    Object().SetPosition(
        Towards(Object().Position(), explorer->Position(), navAgent->speed * CatchUpFactor * deltaTime));
}

void ZombieWalkingBase::UpdateNavigation(bool forceUpdate, float deltaTime) {
    UpdateNavigationPosition(forceUpdate, deltaTime);
    if (explorer) Object().SetRotation(explorer->Rotation());
}

bool ZombieWalkingBase::TurnIfBeyond(float degrees, const Vec3& direction, float deltaTime) {
    if (Angle(direction, Object().Forward()) <= degrees) return false;
    Object().SetRotation(Slerp(Object().Rotation(), Facing(direction), deltaTime * TurnRate));
    return true;
}

void ZombieWalkingBase::RotateTowardsVictim(float deltaTime) {
    if (curVictim) TurnIfBeyond(VictimPlay, curVictim->Object().Position() - Object().Position(), deltaTime);
}

void ZombieWalkingBase::RotateTowardsPlayer(float deltaTime) {
    TurnIfBeyond(PlayerPlay, OriginalDestination() - Object().Position(), deltaTime);
}

bool ZombieWalkingBase::CheckAndRotateToWayPoint(const SceneObject& dir, float deltaTime) {
    return TurnIfBeyond(WayPointPlay, dir.Forward(), deltaTime);
}

// Where to go

Vec3 ZombieWalkingBase::OriginalDestination() { return TargetPositionZombie::instance()->GetPos(); }

Vec3 ZombieWalkingBase::ShuffledDestination() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<PlayerController> player = hub->player;
    if (!player || !player->zombierandominradius) return OriginalDestination();

    const bool isEndless = hub->missiontype == MissionType::Endless || hub->missiontype == MissionType::AR;
    const float distance = TargetPositionZombie::instance()->radius * (isEndless ? EndlessSpread : UsualSpread);
    return SpotAround(OriginalDestination(), distance, Random::Shared().Real(player->minimumX, player->maximumX));
}

Vec3 ZombieWalkingBase::ShuffledTarget() const {
    const float distance = Random::Shared().Real(0, curTargetPosRadius);
    return SpotAround(CurTargetPos, distance, static_cast<float>(Random::Shared().Below(360)));
}

}  // namespace game
