#include "engine/core/Numbers.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/ePopup.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunType.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/zombies/DamageRules.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/battle/zombies/equipment/Equipment.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"

namespace game {
namespace {

constexpr float PlainDeathPush = 3000;

Row<UpgradeWeaponRecord> GunInHand() { return Player().gun->gunConfig; }

/// What a grenade launcher knocks off is counted by the equipment itself.
bool CountsAsShotOff(Ref<Equipment> piece) {
    return Player().lastAct != LastAction::FireMGL && (!piece || piece->curHP <= 0);
}

float ShareOf(int part, int whole) { return Clamp01(static_cast<float>(part) / static_cast<float>(whole)); }

}  // namespace

// Its health

bool ZombieBase::isDead() const { return DamageRules::IsFatal(*this) || !Object().IsActive() || isDespawned(); }

bool ZombieBase::isDeadHeadShot() const {
    return curHeadHP < 1 && curTotalHP >= 1 && curBodyHP >= 1 && numOfDeadPart() <= DamageRules::MostLimbsLostAlive;
}

float ZombieBase::HealthShare() const { return ShareOf(curTotalHP, totalHP); }

bool ZombieBase::HasAllLimbs() const { return curLArmHP >= 1 && curRArmHP >= 1 && !isCrawl(); }

bool ZombieBase::HasHat() const { return zombieEquipment && zombieEquipment->hasHat; }

bool ZombieBase::HasShield() const { return zombieEquipment && zombieEquipment->hasShield; }

bool ZombieBase::isExplore(ZombiePart part) const {
    if (part == ZombiePart::Shield) return !HasShield();
    const auto hitPoints = DamageRules::HitPointsOf(part);
    return hitPoints && this->*hitPoints < 1;
}

bool ZombieBase::isSpecicalState() const {
    if (!stateManager) return false;
    const ZombieState state = stateManager->currentState;
    return state == ZombieState::ChangeState || state == ZombieState::Appear ||
           state == ZombieState::StepUpFenceAndJump ||
           stateManager->IsLock(AnimLock::ChangingState | AnimLock::Appear) || stateManager->BeHitByFire;
}

bool ZombieBase::hitByArrow() {
    const Row<UpgradeWeaponRecord> gun = GunInHand();
    return gun && gun->gunType == NumberOf(GunType::Crossbow);
}

std::optional<int> ZombieBase::HeadPercent() const {
    if (ZSystem::instance()->missiontype != MissionType::RegionMission) return std::nullopt;
    return zombieConfig->headHP;
}

bool ZombieBase::CannotBeHurt() const {
    return isImmune() || (isARBonus && immortal_Timer > 0 && ZSystem::instance()->missiontype == MissionType::AR);
}

int ZombieBase::ThroughArmour(int amount, ZombiePart part) {
    return protector ? Whole(protector->Take(static_cast<float>(amount), part)) : amount;
}

// A gun's hit is settled at once

void ZombieBase::BeHit(GunHit hit) {
    if (isDead() || CannotBeHurt()) return;
    if (hit.isForcedDead) hit.amount = totalHP;
    if (weakpoints->HasWeak(hit.part)) hit.amount = DamageRules::Multiplied(hit.amount, weakpoints->weakPointMulti);
    hit.amount = ThroughArmour(hit.amount, hit.part);
    if (hit.amount < 1) return;

    _showHpType = TakeHitOn(hit.part, hit.amount);
    OnHpDecreased.Raise(hit.part, hit.amount);
    _pointHit = hit.point;
    _dir = hit.direction;
    const bool isOnEquipment = hit.part == ZombiePart::Shield || hit.part == ZombiePart::Hat;
    // A flame's hit makes no flinch; but no death is played without a part, so one that kills is kept too.
    if (!isOnEquipment && (!hit.byFlameThrower || isDead())) _beHitPart.push_back(hit.part);

    if (isDead()) {
        if (beingFrozen) Shatter(hit.part);
        if (!isHeadshot) DailyQuestManager::Counter(DailyQuestType::KillZombieNoHeadshot);
    } else if (hit.byFlameThrower) {
        CatchFire(hit.amount);
    } else if (hit.freezeBySkin) {
        FreezeBySkin(hit.point);
    }
}

/// Answers whose health bar the hit concerns.
ShowHPType ZombieBase::TakeHitOn(ZombiePart part, int amount) {
    if (part == ZombiePart::Hat) return HurtHat(amount);
    if (part == ZombiePart::Shield) return HurtShield(amount);
    if (part == ZombiePart::Head) {
        HurtHead(amount);
    } else if (DamageRules::HitPointsOf(part)) {
        HurtBodyOrLimb(part, amount);
    }
    return ShowHPType::Total;
}

void ZombieBase::HurtBodyOrLimb(ZombiePart part, int amount) {
    Health() = DamageRules::AfterPartHit(Health(), part, amount, isSpecicalState() || hitByArrow());
    Gameplay::instance()->headShotContinuously = 0;
    if (HasAny(part, ZombieParts::Body)) return AddShotEffectForSniper(ePopup::BodyShot);
    AddShotEffectForSniper(HasAny(part, ZombieParts::Arms) ? ePopup::ArmShot : ePopup::LegShot);
}

void ZombieBase::HurtHead(int amount) {
    if (SubHeadHP(amount, false)) Run(SoundHeadshotDelay());
    if (CountsForEventQuests())
        ZSystem::instance()->eventQuestManager->Counter(EventQuestType::HeadshotEventZombies, 1,
                                                        EventQuestManager::AnyObject);
}

bool ZombieBase::SubHeadHP(int amount, bool deadByHead) {
    if (isDead()) return deadByHead;
    const std::optional<int> headPercent = HeadPercent();
    Health() = DamageRules::AfterHeadHit(Health(), amount, isSpecicalState(), headPercent);

    CountHeadHit();
    if (curHeadHP < 1 && !headPercent) Run(HeadShotEquipmentDelay());
    const bool kills = isDead();
    kills ? RewardHeadKill() : ShowHeadHit(ePopup::HeadShort10, 0);
    return kills || deadByHead;
}

ShowHPType ZombieBase::HurtShield(int amount) {
    Gameplay::instance()->headShotContinuously = 0;
    if (!zombieEquipment || !zombieEquipment->ShieldEquip) return ShowHPType::Total;

    zombieEquipment->ShieldEquip->BeHit(amount);
    const Ref<Equipment> shield = zombieEquipment->ShieldEquip;
    if (shield) QueueHealthBar(ShareOf(shield->curHP, shield->totalHp), ShowHPType::Shield);
    if (CountsAsShotOff(shield)) QuestManager::Counter(QuestType::ShotOffShield);
    return ShowHPType::Shield;
}

ShowHPType ZombieBase::HurtHat(int amount) {
    if (!HasHat()) return ShowHPType::Total;

    zombieEquipment->BeHit(amount, EquipType::Hat);
    const Ref<Equipment> hat = zombieEquipment->HatEquip;
    if (hat) QueueHealthBar(ShareOf(hat->curHP, hat->totalHp), ShowHPType::Hat);
    if (CountsAsShotOff(hat)) {
        QuestManager::Counter(QuestType::ShotOffHat);
        ZSystem::instance()->eventQuestManager->Counter(EventQuestType::RemoveHat, 1, EventQuestManager::AnyObject);
    }
    return hat ? ShowHPType::Hat : ShowHPType::Total;
}

void ZombieBase::Shatter(ZombiePart part) {
    leftBehind = LeftBehind::Shards;
    EndSkillEffects();
    ZombieEffect::instance()->PlayEffectIceExplosionZombie(Object().Position());
    Dead(part, AnimSkill::None, AnimStrength::Normal);
}

// All hits of a frame are answered together

void ZombieBase::BeHitDelay(Vec3 pointHit, Vec3 dir, ShowHPType showHpType, std::vector<ZombiePart>& beHitPart) {
    ++behitCount;
    if (!isDead()) {
        const bool breaksFree = beingFrozen && BreaksFreeOfIce(beHitPart);
        if (breaksFree) EndSkillEffects();
        if (breaksFree || !beingFrozen) Flinch(beHitPart);
        if (showHpType == ShowHPType::Total) QueueHealthBar(HealthShare());
    } else {
        if (!isDeadByIceExplosion()) {
            EndSkillEffects();
            ChooseGunPush(pointHit, dir);
            if (showHpType == ShowHPType::Total && !isDeadAlready) QueueHealthBar(0);
            Dead(beHitPart.empty() ? ZombiePart::None : beHitPart.back(), AnimSkill::None, AnimStrength::Normal);
        }
        beHitPart.clear();
    }
    saveOldHPBulletHit = curTotalHP;
}

void ZombieBase::Flinch(std::vector<ZombiePart>& beHitPart) {
    for (const ZombiePart part : beHitPart) {
        if (stateManager) stateManager->BeHit(part, AnimSkill::None, isExplore(part));
    }
    beHitPart.clear();
}

/// An upright walker that loses a leg cannot stay standing in the ice.
bool ZombieBase::BreaksFreeOfIce(const std::vector<ZombiePart>& beHitPart) const {
    if (!stateManager || stateManager->Id() != StateManagerID::Normal) return false;
    return std::ranges::any_of(beHitPart,
                               [this](ZombiePart part) { return HasAny(part, ZombieParts::Legs) && isExplore(part); });
}

void ZombieBase::ChooseGunPush(const Vec3& pointHit, const Vec3& dir) {
    if (GoesLimp()) return SetDeathPush({}, pointHit);

    const Row<UpgradeWeaponRecord> gun = GunInHand();
    const bool gunThrowsIt = gun && Random::Shared().Below(100) < gun->ragdollPercent &&
                             Allows(myRagdollState, RagdollState::DeadByShortGun) &&
                             ApplyRagdollForGun(static_cast<GunType>(gun->gunType)) &&
                             DistanceToPlayer() <= gun->ragdollDistance;
    if (gunThrowsIt) {
        const Vec3 way = dir != Vec3(0) ? dir : Object().Position() - Player().Object().Position();
        SetDeathPush(PushAlong(way, gun->ragdollForce), pointHit);
    } else if (Allows(myRagdollState, RagdollState::DeadNormally)) {
        SetDeathPush(PushAlong(dir, PlainDeathPush), pointHit);
    }
}

}  // namespace game
