#include "game/battle/zombies/specials/ZombieVenom.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/zombies/Remains.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/battle/zombies/states/ZombieWalkStateManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

/// A spit has long arrived by then. It only hides itself, so the effect pool must be told to take it back.
constexpr float SpitSeconds = 5;
constexpr Vec3 AtChestHeight{0, 1, 0};

int DamageOfVenomBlast(const ZombieBase& victim) {
    if (victim.isDead() || victim.IsBoss()) return 0;
    return victim.GetZombieType() == ZombieModel::Policeman ? victim.totalHP / 2 : victim.totalHP;
}

}  // namespace

void ZombieVenom::Describe(ClassList<ZombieVenom>& it) { FIELDS(mouth, effectVenom, explosionrange); }

// Set-up and start

void ZombieVenom::PrepareLife() {
    ZombieThrower::PrepareLife();
    EffectPoolManager::instance()->InitEff(effectVenom);
}

void ZombieVenom::CacheStateManager() { SetStateManager<ZombieWalkStateManager>(); }

void ZombieVenom::BeginAction(AppearanceType appType) {
    BeginThrowing(AnimationOf(appType == AppearanceType::Jump_Container ? AppearanceType::Jump_Tube : appType));
    ApplyNextBehavior();
}

// Walking and spitting

void ZombieVenom::ChooseDestination() {
    if (navAgent) navAgent->GoTo(curBehavior == ZombieBehavior::Move ? ShuffledTarget() : ShuffledDestination());
}

void ZombieVenom::CallOnMissPartChange() {
    ResumeNavigation();
    ZombieThrower::CallOnMissPartChange();
}

void ZombieVenom::UpdateIdle(float deltaTime) {
    if (curBehavior == ZombieBehavior::Stand || isARBonus) return;
    if (IsHeldByObstacle() || HasVictim()) return StrikeWhenFree();
    if (IsAtBehaviourTarget()) return GoOnFromBehaviourTarget();
    if (IsExplorerInReach()) return OnPlayerReached(deltaTime);
    if (!IsSafeToChangeState() || !CanThrow()) return WaitOrSetOff(deltaTime);

    Throw();
    UpdateNavigation(true, deltaTime);
    PauseNavigation();
}

void ZombieVenom::UpdateMove(float deltaTime) {
    if (IsExplorerInReach()) return OnPlayerReached(deltaTime);

    KeepWalking();
    if (ShouldStop(deltaTime)) return Rest(MOVE_DELAY_PERIOD);
    if (IsAtBehaviourTarget()) return GoOnFromBehaviourTarget();
    UpdateNavigation(false, deltaTime);
}

void ZombieVenom::ThrowDone() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (isDespawned() || !player) return;
    const Ref<EffectPoolManager> effects = EffectPoolManager::instance();
    const Ref<SceneObject> spit =
        effects->SpawnEff(effectVenom, mouth->Position(), Facing(player->Object().Position() - Object().Position()));
    if (!spit) return;

    OBThrowByZombie& thrown = *spit->Get<OBThrowByZombie>();
    thrown.Create(this, 0);
    thrown.ZombieThrow(mouth->Position(), TargetPositionZombie::instance()->getTarget()->Position() + AtChestHeight);
    effects->DeSpawnEffByTime(spit, SpitSeconds);
}

// Its death

void ZombieVenom::UpdateDead() {
    LeaveTheFight();
    if (Remains::BurstIfDestroyed(*this)) return;
    DeadEffect();
    Despawn(false);
}

void ZombieVenom::DeadEffect() {
    BlowUp(explosionrange, DamageOfVenomBlast);
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (player && glm::distance(Object().Position(), OriginalDestination()) < explosionrange)
        player->BeHit(damage, ZombieModel::Venom, this);
    // The victim is hurt wherever it stands.
    if (const Ref<Victim> victim = Gameplay::instance()->victims) victim->DecreaseHP(damage, this);
}

}  // namespace game
