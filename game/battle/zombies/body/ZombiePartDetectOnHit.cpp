#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/crossbow/Arrow.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/ShotPopup.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunEffect.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/zombies/DamageRules.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/battle/zombies/body/ZombieMeshPartConfig.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/hub/IsBattleRunning.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr Vec3 CriticalPopupFromCrosshair{-0.43f, -0.1f, 0};
constexpr float SecondsUntilBloodPool = 2.5f;

bool IsReplayAt(ReplayStep step) {
    const Ref<Gameplay> battle = Gameplay::instance();
    return battle && battle->playingLastShotSniperStep == step;
}

GunController& PlayersGun() { return *Player().gun; }

bool GunHasEffect(GunEffect plain, GunEffect critical) {
    const auto effect = static_cast<GunEffect>(PlayersGun().gunConfig->gunEffect);
    return effect == plain || effect == critical;
}

bool GunThrowsParts() { return GunHasEffect(GunEffect::DropPart, GunEffect::CritDropPart); }

bool GunBurstsParts() { return GunHasEffect(GunEffect::ExplosePart, GunEffect::CritExplosePart); }

int DamageToShow(int damage, ZombiePart part, const ZombieBase& zombie) {
    const std::optional<int> percent = part == ZombiePart::Head ? zombie.HeadPercent() : std::nullopt;
    return percent ? DamageRules::PercentOf(damage, *percent) : damage;
}

void CountLostLimb(ZombiePart part) {
    if (!HasAny(part, ZombieParts::Arms | ZombieParts::Legs)) return;
    const bool isArm = HasAny(part, ZombieParts::Arms);
    QuestManager::Counter(isArm ? QuestType::ZombieArms : QuestType::ZombieLegs);
    DailyQuestManager::Counter(isArm ? DailyQuestType::KillZombieArm : DailyQuestType::KillZombieLeg);
    ZSystem::instance()->achievementManager->Counter(isArm ? AchievementType::CollectXXXArm
                                                           : AchievementType::CollectXXXLeg);
}

}  // namespace

void ZombiePartDetectOnHit::Describe(ClassList<ZombiePartDetectOnHit>& it) { FIELDS(part, zombieRoot); }

void ZombiePartDetectOnHit::Init() { fastCollider = Get<FastCollider>(); }

void ZombiePartDetectOnHit::OnStart() {
    Init();
    if (!zombieRoot) zombieRoot = Object().Parent();
    const Ref<ZombieBase> zombie = zombieRoot ? zombieRoot->InParents<ZombieBase>() : nullptr;
    if (!zombie) return;

    zombieRoot = zombie->Object();
    if (part == ZombiePart::BodyUpper) zombie->bodyPart = this;
    if (part == ZombiePart::Head) zombie->headPart = this;
    zombie->OnZombieInit.AddSingle(this, &ZombiePartDetectOnHit::OnZombieInit);
    zombie->OnMissPartChange.AddSingle(this, &ZombiePartDetectOnHit::OnMissPartChange);
}

Ref<ZombieBase> ZombiePartDetectOnHit::Zombie() const { return zombieRoot ? zombieRoot->Get<ZombieBase>() : nullptr; }

// ---- The hit

bool ZombiePartDetectOnHit::BeHit(const Vec3& pointHit, const Vec3& dir, bool freezeBySkin,
                                  std::optional<int> othersDamage) {
    const Ref<ZombieBase> zombie = Zombie();
    if (!zombie || zombie->isDead()) return true;
    if (zombie->isImmune()) return false;
    CallMyPartHit(pointHit, dir, freezeBySkin, othersDamage);
    Run(DoSomethingWithMyPart(dir));
    return true;
}

void ZombiePartDetectOnHit::CallMyPartHit(const Vec3& pointHit, const Vec3& dir, bool freezeBySkin,
                                          std::optional<int> othersDamage) {
    const Ref<ZombieBase> zombie = Zombie();
    if (!zombie) return;

    const bool isForcedDead = PlayersGun().IsForcedDead(part);
    bool isCrit = false;
    const int ownDamage = PlayersGun().GetDamage(isCrit);
    const int damage = othersDamage.value_or(ownDamage);

    GuiManager::instance()->ShowDamage(DamageToShow(damage, part, *zombie), isCrit, pointHit);
    if (isCrit) Run(CriticalDelay(Hud()->targetPanel->Center->Object().Position() + CriticalPopupFromCrosshair));
    if (isForcedDead) Run(ForcedDeadDelay({}));

    const int healthBefore = zombie->curTotalHP;
    zombie->BeHit({.amount = damage,
                   .part = part,
                   .point = pointHit,
                   .direction = dir,
                   .isForcedDead = isForcedDead,
                   .freezeBySkin = freezeBySkin});
    zombie->ThrowZombiePartHitEvent(this, Add(healthBefore, -zombie->curTotalHP));
}

Routine ZombiePartDetectOnHit::CriticalDelay(Vec3 pos) {
    co_await EndOfFrame();
    while (IsReplayAt(ReplayStep::BulletFlies)) co_await NextFrame();
    if (IsBattleRunning()) ShotPopups()->CreateShotEffect(ePopup::Fatal, pos, 0);
}

Routine ZombiePartDetectOnHit::ForcedDeadDelay(Vec3 pos) {
    co_await EndOfFrame();
    if (IsBattleRunning()) ShotPopups()->CreateShotEffect(ePopup::ForcedDead, pos, 0);
}

// ---- What is left of the part

// Each pellet of a shot comes here, but a limb comes off once and a body bursts once.
Routine ZombiePartDetectOnHit::DoSomethingWithMyPart(Vec3 dir) {
    co_await EndOfFrame();
    while (IsReplayAt(ReplayStep::BulletFlies)) co_await NextFrame();
    const Ref<ZombieBase> zombie = Zombie();
    if (!IsBattleRunning() || !zombie) co_return;

    if (IsPartDead(part, *zombie) && NeedDetectWithMissPart(zombie->misspart)) LoseLimb(*zombie, dir);
    const bool isIntact = zombie->partDead == ZombiePart::None && !zombie->isDeadImmediate();
    if (HasAny(part, ZombieParts::Body) && zombie->curBodyHP == 0 && isIntact) BurstBody(*zombie, dir);
    if (IsReplayAt(ReplayStep::BulletHasHit)) BleedInSniperReplay(*zombie);
}

void ZombiePartDetectOnHit::LoseLimb(ZombieBase& zombie, const Vec3& dir) {
    zombie.misspart |= part;
    zombie.CallOnMissPartChange();
    CalReloadModel(zombie.misspart, zombieRoot);
    if (GunThrowsParts()) zombie.DropPart(part, dir);
    if (GunBurstsParts()) ZombieEffect::instance()->PlayEffectZombiePartDead(Object().Position());
    SoundManager::instance()->ZombieExplosivePart();
    CountLostLimb(part);
}

void ZombiePartDetectOnHit::BurstBody(ZombieBase& zombie, const Vec3& dir) {
    if (GunThrowsParts()) zombie.DropPart(part, dir);
    if (GunThrowsParts() || GunBurstsParts()) ZombieEffect::instance()->PlayEffectZombiePartDead(Object().Position());
    zombie.DeadImmediate(Object().Position(), part);
}

void ZombiePartDetectOnHit::BleedInSniperReplay(const ZombieBase& zombie) {
    GunController& gun = PlayersGun();
    const Vec3 wound = Object().Position();
    gun.lastHitZombiePart = Object();
    gun.Run(gun.PlayEffectBloodPool(wound, SecondsUntilBloodPool));
    if (part == ZombiePart::Head && IsPartDead(part, zombie)) {
        gun.PlayEffectHeadShotSniper(wound);
    } else {
        gun.SpawnBloodSniper(wound);
    }
}

bool ZombiePartDetectOnHit::IsPartDead(ZombiePart part, const ZombieBase& mZombie) {
    const bool canComeOff = part == ZombiePart::Head || HasAny(part, ZombieParts::Arms | ZombieParts::Legs);
    return canComeOff && mZombie.isExplore(part);
}

void ZombiePartDetectOnHit::CalReloadModel(ZombiePart misspart, Ref<SceneObject> zombieRoot) {
    const std::optional<ModelStatus> status = ZombieMeshPartConfig::StatusWithout(misspart);
    const Ref<ZombieBase> zombie = zombieRoot ? zombieRoot->Get<ZombieBase>() : nullptr;
    if (!status || !zombie) return;
    const ZombieKind& kind = ZombieKind::Of(*zombie->zombieConfig);
    if (kind.LosesLimbs()) ZombieModelData::instance()->ActivateModel(kind.model, *status, zombie);
}

// ---- Its shape

void ZombiePartDetectOnHit::EnableDetect() {
    if (fastCollider) fastCollider->isActive = true;
}

void ZombiePartDetectOnHit::DisableDetect() {
    if (fastCollider) fastCollider->isActive = false;
}

bool ZombiePartDetectOnHit::NeedDetectWithMissPart(ZombiePart misspart) const {
    const ZombiePart lostTogether = HasAny(part, ZombieParts::Body) ? ZombieParts::Body : DamageRules::LimbOf(part);
    return !HasAny(misspart, lostTogether);
}

void ZombiePartDetectOnHit::OnMissPartChange() {
    if (const Ref<ZombieBase> zombie = Zombie(); zombie && !NeedDetectWithMissPart(zombie->misspart)) DisableDetect();
}

// ---- Bolts

void ZombiePartDetectOnHit::CreateArrow(Ref<SceneObject> arrow, const BulletHit& hit) {
    Arrow::CreateArrowInEnv(*arrow, hit.hitPosition, Object(), false, true);
}

void ZombiePartDetectOnHit::RemoveAllArrow() { Arrow::RemoveAllArrowInEnv(Object()); }

}  // namespace game
