#include "game/battle/zombies/ZombieBase.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/DamageRules.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/animation/AnimationManager.hpp"
#include "game/battle/zombies/body/ModelStatus.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/body/ZombieRagdoll.hpp"
#include "game/battle/zombies/body/ZombieSbApEffControl.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float WindowScatter = 0.5f;  ///< how far to each side a jump through a window may begin
constexpr float HeldRagdollGravity = 0.01f;

/// Stands in for a row that the table lacks: harmless and dead at the first hit, so that its wave can end.
Row<ZombieRecord> RowOrStandIn(int zombieid) {
    if (const Row<ZombieRecord> row = ZSystem::instance()->GetConfigZombie()->GetZombieRecord(zombieid)) return row;
    Log::Once("zombie {} has no row", zombieid);
    static ZombieRecord standIn;
    standIn.totalHP = standIn.headHP = standIn.bodyHP = 1;
    return standIn;
}

}  // namespace

ZombieBase::ZombieBase() : weakpoints(std::make_unique<WeakPoints>()) {}

ZombieBase::~ZombieBase() = default;

void ZombieBase::Describe(ClassList<ZombieBase>& it) {
    FIELDS(zombieEquipment, zombieSbApEffControl, headCollider, weak_indicator, customTextures, customMeshes,
           isAnimPause);
    METHODS(AttackDone, ThrowDone, PowHitDone, DeadDone, ChangeStateDone, UnlockBeHit);
}

// Its kind

const ZombieKind& ZombieBase::Kind() const { return ZombieKind::Of(ZOMBIE_TYPE()); }

bool ZombieBase::IsBoss() const { return Kind().boss >= BossRank::Champion; }

bool ZombieBase::IsBossModel(ZombieModel type) { return ZombieKind::Of(type).boss >= BossRank::Boss; }

bool ZombieBase::IsBossOrSinger(ZombieModel type) { return ZombieKind::Of(type).boss >= BossRank::Star; }

bool ZombieBase::CanEffectByFlame() const { return Kind().burns; }

int ZombieBase::GetStringNameId(int zombietype) { return ZombieKind::Of(static_cast<ZombieModel>(zombietype)).nameId; }

// A new life

void ZombieBase::Init(int zombieid, float biasHealth) {
    ForgetLastLife();
    RefreshFastColliders();
    if (!zombieSbApEffControl) zombieSbApEffControl = Get<ZombieSbApEffControl>();
    if (!shadow) InitShadow();
    SetColliderOn(false);

    uuid = (*curZombieId)++;
    zombieConfig = RowOrStandIn(zombieid);
    TakeNumbers(*zombieConfig, biasHealth);
    livingState = ZombieLivingState::ZOMBIE_INITIALIZING;
    initZombieState = InitState::INIT_STEP_BASE_1;
}

void ZombieBase::ForgetLastLife() {
    // It stayed active in the pool, so a timer of its last life would act on this one.
    StopRoutines();
    CancelCalls();

    willStartAction = isStartedAction = false;
    isDeadAlready = isDeathTold = isKillCounted = isDestroying = hasLeftBattle = false;
    leftBehind = LeftBehind::Body;
    partDead = ZombiePart::None;
    beingSlow = beingFrozen = beingFire = isHeadshot = false;
    misspart = ZombiePart::None;
    onFireTime = -1;
    onFireTakeDamageDelay = BurnTickSeconds;
    onFireDamage = 0;
    currentflame = nullptr;
    curObs = nullptr;
    legPace = angerPace = 1;
    moveSpeed = 0;
}

void ZombieBase::TakeNumbers(const ZombieRecord& row, float biasHealth) {
    using DamageRules::BiasedHitPoints;
    totalHP = curTotalHP = BiasedHitPoints(row.totalHP, biasHealth);
    curHeadHP = BiasedHitPoints(row.headHP, biasHealth);
    curBodyHP = BiasedHitPoints(row.bodyHP, biasHealth);
    curLArmHP = BiasedHitPoints(row.lArmHP, biasHealth);
    curRArmHP = BiasedHitPoints(row.rArmHP, biasHealth);
    curLLegHP = BiasedHitPoints(row.lLegHP, biasHealth);
    curRLegHP = BiasedHitPoints(row.rLegHP, biasHealth);

    damage = row.damage;
    attackSpeed = row.attackSpeed;
    armor = DamageRules::Multiplied(row.armor, biasHealth);
    speedRegenArmor = row.speedRegenArmor * biasHealth;
    rightAimBoss = row.rightAimBoss * biasHealth;
}

void ZombieBase::UpdateInit() {
    using enum InitState;
    switch (initZombieState) {
    case INIT_STEP_BASE_1: Dress(); break;
    case INIT_STEP_BASE_2:
        myRagdollState = RagdollState::DeadByShortGun | RagdollState::DeadSpecialState | RagdollState::DeadBySkill;
        RemoveRagdoll();
        break;
    case INIT_STEP_BASE_3: OnZombieInit.Raise(); break;
    case INIT_STEP_BASE_4:
        listHpShow.clear();
        indexShowHPBar = 0;
        saveOldHPBulletHit = totalHP;
        immortal_Timer = IMMORTAL_TIME;
        break;
    case INIT_STEP_SUB_1: PrepareLife(); break;
    case INIT_STEP_SUB_2:
        AttachStateManager();
        if (!willStartAction) livingState = ZombieLivingState::ZOMBIE_INIT_PENDING;
        break;
    case INIT_STEP_SUB_3:
        ShowModel();
        livingState = ZombieLivingState::ZOMBIE_INITIALIZED;
        break;
    default: return;
    }
    initZombieState = static_cast<InitState>(NumberOf(initZombieState) + 1);
}

void ZombieBase::Dress() {
    if (shadowRenderer) shadowRenderer->SetOn(true);
    TakeBody();
    if (zombieEquipment) PutOnEquipment();
    RandomTexture();
    // A row without a scale would make a zombie that can be neither seen nor shot.
    const Vec3 scale = zombieConfig->localScale;
    Object().SetLocalScale(scale.x * scale.y * scale.z != 0 ? scale : Vec3(1));
}

void ZombieBase::ShowModel() { ZombieModelData::instance()->ActivateModel(ZOMBIE_TYPE(), ModelStatus::Full, this); }

bool ZombieBase::isJumpWindowAppear(AppearanceType appType) {
    return appType >= AppearanceType::Jump_Window_1 && appType <= AppearanceType::Jump_Window_4;
}

bool ZombieBase::StartAction(AppearanceType appType, Vec3 pos, float zombieRotate) {
    PrepareEntrance(appType);
    if (!Gameplay::GoesOn()) return false;

    ForceDead = false;
    timeDead = 0;
    zombieAppType = appType;
    zombieStartPos = pos;
    zombieRotateY = zombieRotate;
    if (livingState == ZombieLivingState::ZOMBIE_INIT_PENDING) livingState = ZombieLivingState::ZOMBIE_LIVING;
    willStartAction = !IsInitialized();
    if (willStartAction) return false;

    if (isJumpWindowAppear(appType) && !isARBonus) {
        zombieStartPos.x += Random::Shared().Real(-WindowScatter, WindowScatter);
        zombieStartPos.z += Random::Shared().Real(-WindowScatter, WindowScatter);
    }
    isStartedAction = true;
    SetColliderOn(true);
    _beHitPart.clear();
    ShowHeadPumpkin(true, true);

    BeginAction(appType);
    if (isDespawned()) return false;
    livingState = ZombieLivingState::ZOMBIE_LIVING;
    return true;
}

void ZombieBase::SetColliderOn(bool on) {
    if (const Ref<Collider> collider = Get<Collider>()) collider->SetOn(on);
}

// Its steps

bool ZombieBase::IsParked() const { return isDespawned() || livingState == ZombieLivingState::ZOMBIE_INIT_PENDING; }

bool ZombieBase::IsActing() const { return !IsParked() && IsInitialized() && isStartedAction; }

bool ZombieBase::StepSetUp() {
    if (willStartAction) StartAction(zombieAppType, zombieStartPos, zombieRotateY);
    if (IsParked()) return false;
    if (IsInitialized()) return isStartedAction;
    UpdateInit();
    return false;
}

void ZombieBase::StepFixed() {
    if (myRagdoll && myRagdollState != RagdollState::None && (beingSlow || beingFrozen))
        myRagdoll->BalanceGraviy(HeldRagdollGravity);
}

void ZombieBase::StepFrame() {
    if (isDespawned()) return;
    AnswerHits();
    if (protector) protector->sm.Update(Clock::FrameTime() * (animManager ? animManager->curAnimSpeed : moveSpeed));
    weakpoints->Update();
    KeepShadowOnGround();
    ShowNextHealthBar();
    FinishStalledDeath();
    UpdateChangeBehavior();
    if (beingFire) Burn();
    if (immortal_Timer > 0) immortal_Timer -= Clock::FrameTime();
    OfferARCrosshair();
}

void ZombieBase::AnswerHits() {
    if (_beHitPart.empty() || ZSystem::instance()->gameCurState() != GameState::GAME_STATE_ACTION_PHRASE) return;
    const ReplayStep replayStep = Gameplay::instance()->playingLastShotSniperStep;
    if (replayStep != ReplayStep::BulletFlies && replayStep != ReplayStep::BulletHasHit)
        BeHitDelay(_pointHit, _dir, _showHpType, _beHitPart);
}

void ZombieBase::ShowNextHealthBar() {
    if (indexShowHPBar >= listHpShow.size()) return;
    const PosShowHP next = listHpShow[indexShowHPBar++];
    if (indexShowHPBar == listHpShow.size()) {
        listHpShow.clear();
        indexShowHPBar = 0;
    }
    EffectPoolManager::instance()->ShowHPBarZB(Object(), next.value, next.hpType);
}

/// A death that began, but left the zombie among the living, is played once more.
void ZombieBase::FinishStalledDeath() {
    if (!isDeadAlready || ForceDead || !IsLiving() || !isDead()) return;
    isDeadAlready = false;
    ForceDead = true;
    Dead(ZombiePart::None, AnimSkill::None, AnimStrength::Normal);
}

void ZombieBase::OfferARCrosshair() {
    if (ZSystem::instance()->missiontype != MissionType::AR || Gameplay::instance()->GetCurrentWave() != 0) return;
    if (bodyPart) Gunfire::instance()->AddTargetCrosshair(uuid, bodyPart->fastCollider);
}

}  // namespace game
