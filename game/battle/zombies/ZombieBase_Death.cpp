#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/drawing/DetailLevels.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/physics/Body.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/zombies/DamageRules.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/body/ZombieDissolve.hpp"
#include "game/battle/zombies/body/ZombiePartModelData.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/quests/ZAchievementManager.hpp"

namespace game {
namespace {

constexpr float RestAfterDeathClip = 0.8f;  ///< seconds
constexpr std::string_view BodyBlastEffect = "Effects/Ef_ZombieBoomExplosion_orange";
constexpr int MostRagdollsOfBlast = 3;

struct LoosePiece {
    Zombie5Part piece;
    ZombiePart parts;
};

constexpr LoosePiece LoosePieces[] = {
    {Zombie5Part::HandL, ZombieParts::LeftArm}, {Zombie5Part::HandR, ZombieParts::RightArm},
    {Zombie5Part::Head, ZombiePart::Head},      {Zombie5Part::LegL, ZombieParts::LeftLeg},
    {Zombie5Part::LegR, ZombieParts::RightLeg},
};

/// The scene has no room for its body. The replay of a sniper's last shot shows it all the same.
bool MustVanish(const ZombieBase& zombie) {
    const Gameplay& battle = *Gameplay::instance();
    return battle.playingLastShotSniperStep == ReplayStep::None && !battle.HasRoomForCorpse(zombie);
}

}  // namespace

// Dying

void ZombieBase::Dead(ZombiePart part, AnimSkill skill, AnimStrength strength) {
    if (isDeadAlready || isDespawned()) return;
    if (giftDropEnabled && !isKillCounted) DropKillRewards();
    Dead(part, skill, strength, Skill_Type::None);
}

void ZombieBase::Dead(ZombiePart part, AnimSkill skill, AnimStrength strength, Skill_Type skillType) {
    if (isDeadAlready || isDespawned()) return;
    BeginDeath();
    OnZombieDie.Raise();
    DropEquipment();
    if (stateManager) stateManager->Dead(part, skill, strength);
    SoundManager::instance()->ZombieDead(!isCrawl(), ModelOfRow());
    if (!std::exchange(isKillCounted, true)) CountKill(part, skill, skillType);
}

void ZombieBase::BeginDeath() {
    SetColliderOn(false);
    livingState = ZombieLivingState::ZOMBIE_DYING;
    timeDead = static_cast<float>(Clock::GameTime());
    isDeadAlready = true;
    TellBattleOfDeath();
}

void ZombieBase::DeadImmediate(Vec3 position, ZombiePart part) {
    if (isDespawned()) return;
    livingState = ZombieLivingState::ZOMBIE_DYING;
    // A frozen body that is shot apart has shattered.
    if (leftBehind == LeftBehind::Body) leftBehind = LeftBehind::Pieces;
    posEffexplore = position;
    partDead = part;
    EndSkillEffects();
    TellBattleOfDeath();
}

void ZombieBase::TellBattleOfDeath() {
    if (!std::exchange(isDeathTold, true)) Gameplay::instance()->ReallyDead(this);
}

void ZombieBase::DropEquipment() {
    if (HasShield()) zombieEquipment->Remove(EquipType::Shield);
    if (HasHat()) zombieEquipment->Remove(EquipType::Hat);
    DropEventHandItem();
}

Routine ZombieBase::PlayBoomEffect(float waitingTime) {
    co_await Seconds(waitingTime);
    const Ref<ZSystem> hub = ZSystem::instance();
    Vec3 ground = Object().Position();
    ground.y = 0;
    hub->player->UseFireSpecial(ground);
    hub->SetIsWin(true);
}

void ZombieBase::ExploseAfterDead(float damAsPercent, float radius) {
    BlowUp(radius,
           [=](const ZombieBase& victim) { return DamageRules::Multiplied(victim.totalHP, damAsPercent / 100); });
    leftBehind = LeftBehind::Pieces;
    Despawn(false);
}

void ZombieBase::BlowUp(float radius, const std::function<int(const ZombieBase&)>& damageTo) {
    const Vec3 centre = Object().Position();
    EffectPoolManager::instance()->SpawnEff(BodyBlastEffect, centre);
    SoundManager::instance()->ZombieExplosivePart();

    // A copy: a victim may leave the pool's list inside its hit.
    const std::vector<Ref<ZombieBase>> around = ZSystem::instance()->zombilePool->zombiesSpawned;
    int victims = 0;
    for (const Ref<ZombieBase> victim : around) {
        if (!victim || !victim->IsLiving()) continue;
        const Vec3 way = victim->FootPoint() - centre;
        const int amount = glm::length(way) < radius ? damageTo(*victim) : 0;
        if (amount < 1) continue;
        victim->BeHitSkill({.amount = amount,
                            .point = centre,
                            .direction = way,
                            .type = Skill_Type::FireEnvir,
                            .isRagdoll = victims++ < MostRagdollsOfBlast});
    }
}

// The wait for its removal

void ZombieBase::DeadDone(float timeLength) {
    if (GetLivingState() != ZombieLivingState::ZOMBIE_DYING) return;
    timeDestroying = timeLength;
    DestroyedMe(timeLength + SlowMotionLeft().value_or(RestAfterDeathClip));
}

std::optional<float> ZombieBase::SlowMotionLeft() const {
    if (!beingSlow) return std::nullopt;
    const Ref<Gameplay> battle = Gameplay::instance();
    const float left = battle->timePow - battle->currentTimePow;
    return left > 0 && left < battle->timePow ? std::optional(left) : std::nullopt;
}

void ZombieBase::DestroyedMe(float waitingTime) {
    if (isDespawned()) return;
    Stop(removal);
    isDestroying = true;
    removal = Run(RemoveAfter(waitingTime));
}

Routine ZombieBase::RemoveAfter(float waitingTime) {
    if (const Ref<ZombieDissolve> remains = Get<ZombieDissolve>()) {
        const float fade = std::min(remains->Duration(), waitingTime);
        co_await Seconds(waitingTime - fade);
        if (MustVanish(*this)) co_return remains->Dissolve();
        waitingTime = fade;
    }
    co_await Seconds(waitingTime);
    ZombieDisappear();
}

// Leaving

void ZombieBase::ZombieDisappear() {
    Despawn(false);
    ShowHeadPumpkin(false, true);
}

void ZombieBase::Despawn(bool force) {
    OnSpeedChanged.Clear();
    if (force && livingState == ZombieLivingState::ZOMBIE_CORPSE) return ReturnToPool();
    if (std::exchange(hasLeftBattle, true)) return;

    Stop(removal);
    isDestroying = false;
    RemoveAllArrow();
    SetColliderOn(false);
    if (shadowRenderer) shadowRenderer->SetOn(false);
    OnZombieDestroyed.Raise();
    const Ref<Gameplay> battle = Gameplay::instance();
    battle->ZombieDestroyed(this);

    // One that burst, shattered or walked away leaves nothing to lie there.
    const bool leavesBody = isDeadAlready && leftBehind == LeftBehind::Body;
    if (leavesBody && !force && battle->KeepCorpse(this)) {
        livingState = ZombieLivingState::ZOMBIE_CORPSE;
        Bleed();
    } else {
        ReturnToPool();
    }
    if (IsBoss()) ZSystem::instance()->achievementManager->Counter(AchievementType::KillBoss);
}

/// Blood spreads round the hips of a body that stays.
void ZombieBase::Bleed() {
    const Ref<SceneObject> pool = Object().Child("Blood"), hips = Object().Child("Bip001");
    if (!pool || !hips) return;
    const Vec3 place = Object().ToLocal(hips->Position());
    pool->SetLocalPosition({place.x, pool->LocalPosition().y, place.z});
    pool->SetOn(true);
    WidgetTween::RestartBelow(pool, 0);
}

void ZombieBase::ReturnToPool() {
    livingState = ZombieLivingState::ZOMBIE_DESPAWNED;
    // The replay of a sniper's last shot still has to show it.
    if (Gameplay::instance()->playingLastShotSniperStep == ReplayStep::None) HideBody();
    ZSystem::instance()->zombilePool->DeSpawnZombie(Object());
}

void ZombieBase::HideBody() {
    Object().SetPosition(Gameplay::ZOMBIE_HIDDEN_PLACE);
    for (const Ref<SceneObject> mesh : skinnedMesh) {
        if (mesh) mesh->SetOn(false);
    }
    skinnedMesh.clear();
    if (const Ref<SceneObject> pool = Object().Child("Blood")) pool->SetOn(false);
    if (const Ref<DetailLevels> levels = Get<DetailLevels>()) levels->DestroyNow();
    RemoveRagdoll();
}

// Lost parts

void ZombieBase::CallOnMissPartChange() {
    OnMissPartChange.Raise();
    if (curRArmHP < 1 || isCrawl()) DropEventHandItem();
}

void ZombieBase::DropPart(ZombiePart part, Vec3 dir) {
    const ZombieModel model = ModelOfRow();
    if (!ZombieKind::Of(model).LosesLimbs()) return;

    const Row<UpgradeWeaponRecord> gun = ZSystem::instance()->GetCurEquipedGun(DataPlayerDefault::Default_SlotEqui1);
    const Vec3 velocity = Normalised(dir) * DamageRules::FlyingPartSpeed(gun ? gun->dameTaken : 0, DistanceToPlayer());
    const bool isBody = HasAny(part, ZombieParts::Body);
    for (const LoosePiece& loose : LoosePieces) {
        if (isBody ? !HasAny(misspart, loose.parts) : HasAny(part, loose.parts))
            RigibodyDropPart(ZombiePartModelData::LoadModel(model, loose.piece, this), velocity);
    }
}

void ZombieBase::RigibodyDropPart(Ref<SceneObject> piece, const Vec3& velocity) {
    if (!piece) return;
    Body& body = *piece->GetOrAdd<Body>();
    body.velocity = velocity;
    body.spin = {};
}

}  // namespace game
