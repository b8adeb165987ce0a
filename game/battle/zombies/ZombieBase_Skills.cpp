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

/// In a region's mission the head column of a row is a percent, and far below the health of a boss: counted as hit
/// points, it would let one grenade end the fight.
bool HasHeadProofAgainstSkills(ZombieModel model) {
    return ZSystem::instance()->missiontype == MissionType::RegionMission && ZombieBase::IsBossOrSinger(model);
}

}  // namespace

// One hit on the whole body

void ZombieBase::BeHitSkill(ZombiePart part, AnimSkill skill, int amount, Vec3 pointHit, Vec3 dir, Skill_Type skillType,
                            bool isRagdoll, Ref<ShockWave> shockWave, Ref<Flame> flame, Ref<Arrow> /*arrow*/,
                            bool freezeBySkin) {
    if (CannotBeHurt()) return;
    amount = ThroughArmour(amount, part);
    if (amount < 1) return;

    amount = ShowSkillDamage(amount, skillType, shockWave, flame);
    currentflame = flame;
    if (flame) flame->isCrit = false;
    const bool isFlame = flame != nullptr;
    HurtWholeBody(amount, isFlame, isFlame);

    if (!isDead()) {
        if (!beingFrozen) freezeBySkin ? FreezeBySkin(pointHit) : ReactToSkill(part, skill, skillType, amount);
        QueueHealthBar(HealthShare());
        return;
    }

    // The fire of a flame stays on the body.
    if (!flame) EndSkillEffects();
    ChooseSkillPush(pointHit, dir, isRagdoll);
    if (isDeadAlready || isDespawned) return;
    QueueHealthBar(0);
    if (isRagdoll) {
        Dead(ZombiePart::None, skill, AnimStrength::Normal, skillType);
    } else {
        Dead(flame ? ZombiePart::BodyBelow : RandomPartBelowHead(), AnimSkill::None, AnimStrength::Normal, skillType);
    }
    DropKillRewards();
    if (shockWave) shockWave->AddKill();
    if (flame) flame->AddKill();
}

/// Shows the hit's number, and answers its damage: a grenade launcher's is rolled here.
int ZombieBase::ShowSkillDamage(int amount, Skill_Type skillType, Ref<ShockWave> shockWave, Ref<Flame> flame) {
    bool isCrit = false;
    if (!shockWave && !flame) {
        if (skillType == Skill_Type::FireMiniGrenade) amount = ZSystem::instance()->player->gun->GetDamage(isCrit);
        ShowDamageAtHead(amount, isCrit);
        return amount;
    }

    if (shockWave) ShowDamageAtHead(shockWave->damage, shockWave->isCrit);
    if (flame) ShowDamageAtHead(flame->damage, flame->isCrit);
    isCrit = flame ? flame->isCrit : shockWave->isCrit;
    if (isCrit && !isDead()) ShowFatalPopup();
    return amount;
}

void ZombieBase::HurtWholeBody(int amount, bool sparesHead, bool sparesLimbs) {
    using DamageRules::LeftAfter;
    if (!sparesHead && !HasHeadProofAgainstSkills(ZOMBIE_TYPE())) curHeadHP = LeftAfter(curHeadHP, amount);
    curBodyHP = LeftAfter(curBodyHP, amount);
    curTotalHP = LeftAfter(curTotalHP, amount);
    if (sparesLimbs) return;

    for (int* limb : {&curLArmHP, &curRArmHP, &curLLegHP, &curRLegHP}) {
        if (*limb < 1) continue;
        *limb = LeftAfter(*limb, amount);
        if (*limb == 0) ++numOfDeadPart;
    }
}

void ZombieBase::ReactToSkill(ZombiePart part, AnimSkill skill, Skill_Type skillType, int amount) {
    if (skillType == Skill_Type::FireEnvir) CatchFire(amount);
    if (!stateManager) return;
    if (skillType == Skill_Type::FireMiniGrenade)
        return stateManager->BeHit(RandomPartBelowHead(), AnimSkill::None, false);
    stateManager->BeHit(part, skill, false);
}

void ZombieBase::ChooseSkillPush(const Vec3& pointHit, const Vec3& dir, bool isRagdoll) {
    if (GoesLimp()) return SetDeathPush({}, pointHit);
    if (!Allows(myRagdollState, RagdollState::DeadBySkill)) return;
    if (!isRagdoll && !(stateManager && AlwaysFallsAsRagdoll(*stateManager))) return;

    myRagdollEff = MakeRecycled<RagdollEffect>();
    myRagdollEff->SetMixEffect(PushAlong(dir, SkillDeathPush), pointHit, SkillBlastForce, pointHit, SkillBlastRadius);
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
    BeHitSkill(ZombiePart::None, AnimSkill::Fire, onFireDamage, place, place, Skill_Type::None, false, nullptr,
               currentflame);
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
