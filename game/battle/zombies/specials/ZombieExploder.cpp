#include "game/battle/zombies/specials/ZombieExploder.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Flame.hpp"
#include "game/battle/scene/ShockWave.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr int BlastsMadeAhead = 5;

}  // namespace

void ZombieExploder::Describe(ClassList<ZombieExploder>& it) {
    FIELDS(alphaDistance, rangeExplore, boomExplore, EffBeginDead);
}

void ZombieExploder::OnCreate() { EffectPoolManager::instance()->InitOneTime(boomExplore, BlastsMadeAhead); }

void ZombieExploder::BeginAction(AppearanceType /*appType*/) { BeginWalking(AnimAppearType::None); }

// On its way

void ZombieExploder::ChooseDestination() {
    if (navAgent) navAgent->GoTo(OriginalDestination());
}

void ZombieExploder::ZombieUpdate(float deltaTime) {
    if (AwaitsDeathClip()) return;

    switch (stateManager->currentState) {
    case ZombieState::Idle:
        if (HasJustAppeared()) moveDelay = 0;
        return IsPlayerInReach(alphaDistance) ? OnPlayerReached(deltaTime) : WaitOrSetOff(deltaTime);
    case ZombieState::Move: return IsPlayerInReach(alphaDistance) ? OnPlayerReached(deltaTime) : Advance(deltaTime);
    case ZombieState::Attack: return RotateTowardsPlayer(deltaTime);
    case ZombieState::Stand: return PauseNavigation();
    case ZombieState::BeHit:
    case ZombieState::Appear: return Recover();
    case ZombieState::Dead: return UpdateDying(std::nullopt);
    default: return;
    }
}

// Skills

void ZombieExploder::BeHitSkill(SkillHit hit) {
    if (isDeadAlready || isDespawned()) return;
    const bool burnsBodyAlone = hit.flame && IsFlammable();
    HurtWholeBody(hit.amount, burnsBodyAlone, burnsBodyAlone);
    if (isDead()) return DieBySkill(hit);

    if (hit.type == Skill_Type::FireEnvir && !IsFlammable()) hit.type = Skill_Type::Fire;
    if (!beingFrozen) hit.freezeBySkin ? FreezeBySkin(hit.point) : ReactToSkill(hit);
    QueueHealthBar(HealthShare());
}

void ZombieExploder::DieBySkill(const SkillHit& hit) {
    EndSkillEffects();
    QueueHealthBar(0);
    Dead(ZombiePart::None, hit.skill, AnimStrength::Normal, hit.type);
    DropKillRewards();
    if (hit.shockWave) hit.shockWave->AddKill();
    if (hit.flame) hit.flame->AddKill();
}

// The countdown and the blast

void ZombieExploder::BoomExplore() {
    if (isDeadAlready) return;
    BeginDeath();
    stateManager->Dead(ZombiePart::BodyBelow, AnimSkill::None, AnimStrength::Normal);
}

void ZombieExploder::DeadDone(float timeLength) {
    if (GetLivingState() != ZombieLivingState::ZOMBIE_DYING) return;
    timeDestroying = timeLength;
    isDestroying = true;
    Run(AutoDestroy(Countdown(timeLength)));
}

Routine ZombieExploder::AutoDestroy(float time) {
    if (EffBeginDead) EffBeginDead->Play();
    co_await Seconds(time);
    Despawn(false);
}

bool ZombieExploder::BlastReachesPlayer() const {
    return glm::distance(Object().Position(), OriginalDestination()) <= rangeExplore;
}

void ZombieExploder::Despawn(bool force) {
    // One that shattered or burst is gone before its countdown ends.
    if (isDespawned()) return;
    if (EffBeginDead) EffBeginDead->Stop();
    EffectPoolManager::instance()->SpawnEff(boomExplore, Object().Position());
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (player && BlastReachesPlayer()) player->BeHit(damage, ZOMBIE_TYPE(), this);
    ZombieWalkingBase::Despawn(force);
}

}  // namespace game
