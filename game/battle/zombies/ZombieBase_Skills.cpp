#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Recycling.hpp"
#include "game/battle/hits/RagdollEffect.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Flame.hpp"
#include "game/battle/scene/ShockWave.hpp"
#include "game/battle/zombies/DamageRules.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/body/ZombieSbApEffControl.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/skins/GunSkinManager.hpp"

namespace game {
namespace {

constexpr float BurnSeconds = 5;
constexpr float SkillDeathPush = 1500;
constexpr float SkillBlastForce = 8000;
constexpr float SkillBlastRadius = 100;

/// Any from the upper body to the right shin.
ZombiePart RandomPartBelowHead() { return static_cast<ZombiePart>(1 << Random::Shared().Between(1, 10)); }

/// These have no clip for a death by a skill.
bool AlwaysFallsAsRagdoll(const ZombieStateManager& manager) {
    const StateManagerID id = manager.Id();
    return id == StateManagerID::CrawlCeiling || id == StateManagerID::Dog || id == StateManagerID::Desmodus;
}

}  // namespace

// One hit on the whole body

void ZombieBase::BeHitSkill(SkillHit hit) {
    if (CannotBeHurt()) return;
    hit.amount = ThroughArmour(hit.amount, ZombiePart::None);
    if (hit.amount < 1) return;

    hit.amount = ShowSkillDamage(hit);
    currentflame = hit.flame;
    if (hit.flame) hit.flame->isCrit = false;
    const bool isFlame = hit.flame != nullptr;
    HurtWholeBody(hit.amount, isFlame, isFlame);

    if (!isDead()) {
        if (!beingFrozen) hit.freezeBySkin ? FreezeBySkin(hit.point) : ReactToSkill(hit);
        QueueHealthBar(HealthShare());
        return;
    }

    // The fire of a flame stays on the body.
    if (!hit.flame) EndSkillEffects();
    ChooseSkillPush(hit);
    if (isDeadAlready || isDespawned()) return;
    QueueHealthBar(0);
    if (hit.isRagdoll) {
        Dead(ZombiePart::None, hit.skill, AnimStrength::Normal, hit.type);
    } else {
        Dead(hit.flame ? ZombiePart::BodyBelow : RandomPartBelowHead(), AnimSkill::None, AnimStrength::Normal,
             hit.type);
    }
    DropKillRewards();
    if (hit.shockWave) hit.shockWave->AddKill();
    if (hit.flame) hit.flame->AddKill();
}

/// Shows the hit's number, and answers its damage: a grenade launcher's is rolled here.
int ZombieBase::ShowSkillDamage(const SkillHit& hit) {
    bool isCrit = false;
    if (!hit.shockWave && !hit.flame) {
        const bool isRolled = hit.type == Skill_Type::FireMiniGrenade;
        const int amount = isRolled ? Player().gun->GetDamage(isCrit) : hit.amount;
        ShowDamageAtHead(amount, isCrit);
        return amount;
    }

    if (hit.shockWave) ShowDamageAtHead(hit.shockWave->damage, hit.shockWave->isCrit);
    if (hit.flame) ShowDamageAtHead(hit.flame->damage, hit.flame->isCrit);
    isCrit = hit.flame ? hit.flame->isCrit : hit.shockWave->isCrit;
    if (isCrit && !isDead()) ShowFatalPopup();
    return hit.amount;
}

void ZombieBase::HurtWholeBody(int amount, bool sparesHead, bool sparesLimbs) {
    // A boss's percent is far below its health: counted as hit points, it would let one grenade end the fight.
    const bool isHeadProof = HeadPercent() && IsBossOrSinger(ZOMBIE_TYPE());
    Health() = DamageRules::AfterSkillHit(Health(), amount, sparesHead || isHeadProof, sparesLimbs);
}

void ZombieBase::ReactToSkill(const SkillHit& hit) {
    if (hit.type == Skill_Type::FireEnvir) CatchFire(hit.amount);
    if (!stateManager) return;
    if (hit.type == Skill_Type::FireMiniGrenade)
        return stateManager->BeHit(RandomPartBelowHead(), AnimSkill::None, false);
    stateManager->BeHit(ZombiePart::None, hit.skill, false);
}

void ZombieBase::ChooseSkillPush(const SkillHit& hit) {
    if (GoesLimp()) return SetDeathPush({}, hit.point);
    if (!Allows(myRagdollState, RagdollState::DeadBySkill)) return;
    if (!hit.isRagdoll && !(stateManager && AlwaysFallsAsRagdoll(*stateManager))) return;

    myRagdollEff = MakeRecycled<RagdollEffect>();
    myRagdollEff->SetMixEffect(PushAlong(hit.direction, SkillDeathPush), hit.point, SkillBlastForce, hit.point,
                               SkillBlastRadius);
}

// Damage over time

void ZombieBase::ReduceHPBySkill(AnimSkill skill, int amount) {
    const bool hatTakesIt = HasHat();
    if (hatTakesIt) zombieEquipment->BeHit(amount, EquipType::Hat);
    HurtWholeBody(amount, hatTakesIt, false);
    if (!isDead()) return;

    EndSkillEffects();
    if (GoesLimp()) {
        SetDeathPush({}, Object().Position());
    } else if (myRagdollState != RagdollState::None) {
        myRagdollEff = nullptr;
    }
    Dead(ZombiePart::None, skill, AnimStrength::Normal);
}

// Fire and ice

void ZombieBase::CatchFire(int hitDamage) {
    beingFire = true;
    onFireTime = BurnSeconds;
    onFireDamage = DamageRules::BurnTick(hitDamage);
    if (zombieSbApEffControl) zombieSbApEffControl->ActiveEffect(Skill_Type::FireEnvir);
}

void ZombieBase::Burn() {
    if (onFireTime <= 0 && !isDead()) {
        beingFire = false;
        return EndSkillEffects();
    }
    onFireTime -= Clock::FrameTime();
    if (isDeadAlready) return;
    if (onFireTakeDamageDelay > 0) {
        onFireTakeDamageDelay -= Clock::FrameTime();
        return;
    }
    onFireTakeDamageDelay = BurnTickSeconds;
    TakeBurnTick();
}

/// A tick that leaves exactly no health kills with the next one.
void ZombieBase::TakeBurnTick() {
    ShowDamageAtHead(onFireDamage, false);
    const bool kills = onFireDamage > curTotalHP;
    curTotalHP = DamageRules::LeftAfter(curTotalHP, onFireDamage);
    if (!kills) return QueueHealthBar(HealthShare());

    const Vec3 place = Object().Position();
    BeHitSkill({.amount = onFireDamage, .point = place, .direction = place, .flame = currentflame});
}

void ZombieBase::FreezeBySkin(const Vec3& pointHit) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<SkillSpAbConfig> ice = hub->GetTotalIceSkill();
    if (!zombieSbApEffControl || !ice) return;
    const auto seconds = Saturated<std::uint8_t>(GunSkinManager::GetFreezeTime(hub->player->gun->gunID));
    zombieSbApEffControl->InitializeSpAb(*ice, pointHit, Skill_Type::Ice, true, seconds);
}

void ZombieBase::EndSkillEffects() {
    if (zombieSbApEffControl) zombieSbApEffControl->DeActiveEffect();
}

}  // namespace game
