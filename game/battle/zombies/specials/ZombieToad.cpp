#include "game/battle/zombies/specials/ZombieToad.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "game/battle/zombies/specials/ZombieToadStateManager.hpp"

namespace game {
namespace {

constexpr float LowestHop = 0.5f, HighestHop = 1.5f;
/// It is at full speed from its first step.
constexpr float HopAcceleration = 1010;
constexpr float ShadowAboveGround = 0.08f;

}  // namespace

void ZombieToad::Describe(ClassList<ZombieToad>& it) { FIELDS(curve, myShadow); }

void ZombieToad::CacheStateManager() { SetStateManager<ZombieToadStateManager>(); }

bool ZombieToad::SetNavigationMaxSpeed(float maxSpeed) {
    if (!ZombieExploder::SetNavigationMaxSpeed(maxSpeed)) return false;
    navAgent->acceleration = HopAcceleration;
    return true;
}

// Hopping

void ZombieToad::Move() {
    ZombieExploder::Move();
    timeJump = 0;
    height = Random::Shared().Real(LowestHop, HighestHop);
}

void ZombieToad::Advance(float deltaTime) {
    KeepWalking();
    // From mid-air the body would spend its pace on the way down to the explorer, and fall behind.
    Lift(0);
    UpdateNavigation(false, deltaTime);
    // Its hops keep time with its clip, which ice, the rage and a pause hold back.
    if (!isAnimPause && !IsHeldByObstacle()) timeJump += deltaTime * animManager->curAnimSpeed;
    Lift(height * curve.At(timeJump));
}

void ZombieToad::Lift(float above) {
    if (!explorer) return;
    const Vec3 place = Object().Position();
    const float ground = explorer->Position().y;
    Object().SetPosition({place.x, ground + above, place.z});
    if (myShadow) myShadow->SetPosition({place.x, ground + ShadowAboveGround, place.z});
}

// What is in its way

void ZombieToad::AttackObstacle(Ref<ObstacleBase> obs) {
    ZombieExploder::AttackObstacle(obs);
    if (!IsHeldByObstacle()) return;
    timeJump = 0;
    Lift(height * curve.At(timeJump));
}

void ZombieToad::ObstacleDown() {
    if (!stateManager || isDeadAlready) return;
    // Its attack goes on until it is told to move, and so never gives its lock back.
    stateManager->UnLockAll();
    ZombieExploder::ObstacleDown();
}

void ZombieToad::OnPlayerReached(float /*deltaTime*/) {
    if (stateManager->IsLock()) return;
    StopNavigation();
    if (IsSafeToChangeState()) BoomExplore();
}

}  // namespace game
