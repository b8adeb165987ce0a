#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Event.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/Skill_Type.hpp"
#include "game/battle/scene/ShowHPType.hpp"
#include "game/battle/zombies/AppearanceType.hpp"
#include "game/battle/zombies/InitState.hpp"
#include "game/battle/zombies/ModelLOD.hpp"
#include "game/battle/zombies/RagdollState.hpp"
#include "game/battle/zombies/ZombieBehavior.hpp"
#include "game/battle/zombies/ZombieHealth.hpp"
#include "game/battle/zombies/ZombieLivingState.hpp"
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/ZombiePart.hpp"
#include "game/battle/zombies/ZombieRecord.hpp"

namespace engine {
class Image;
class Mesh;
class Renderer;
}  // namespace engine

namespace game {

class AnimationManager;
class FastCollider;
class Flame;
class ObstacleBase;
class Victim;
class ZombieEquipment;
class ZombiePartDetectOnHit;
class ZombieRagdoll;
class ZombieSbApEffControl;
class ZombieStateManager;
enum class AnimAppearType;
enum class AnimAttackType;
enum class AnimSkill;
enum class AnimStrength;
enum class GunType;
enum class RagdollBoneType;
enum class ShieldAnimation;
enum class ePopup;
struct BulletHit;
struct ConfigZombieBehaviorRecord;
struct FrankensteinSkinData;
struct GunHit;
struct RagdollEffect;
struct SkillHit;
struct ZombieKind;

/// What every zombie is: health by body part, the rules of hits and death, speeds and a scripted course.
///
/// One object lives many lives. Each runs `Init`, one `UpdateInit` in each fixed step until it is set up,
/// `StartAction`, frames and hits, `Dead` once, `Despawn` once. Only these move a life on; a kind adds its share in the
/// hooks `PrepareLife` to `BeginAction`, and drives the base from its own steps:
///
///     void Kind::OnFixedStep() { if (StepSetUp()) { ...move...; StepFixed(); } }
///     void Kind::OnFrame() { if (IsActing()) { StepFrame(); ...animate...; } }
///
/// Each section below is headed by the source file that holds its rules.
class ZombieBase : public Component, public ZombieHealth {
public:
    class Protector;   // "game/battle/zombies/ZombieProtector.hpp"
    class WeakPoints;  // "game/battle/zombies/ZombieWeakPoints.hpp"

    // ---- ZombieBase.cpp: its kind, its parts and one life -----------------------------------------------------------

    static constexpr float IMMORTAL_TIME = 4;  ///< seconds in which a new AR bonus zombie cannot be hurt
    static inline Static<int> curZombieId;     ///< the next `uuid`

    ZombieBase();
    ~ZombieBase() override;
    static void Describe(ClassList<ZombieBase>& it);

    // Set by its template; each may be none.
    Ref<ZombieEquipment> zombieEquipment;
    Ref<ZombieSbApEffControl> zombieSbApEffControl;  ///< when none, `Init` takes the one on its object
    Ref<FastCollider> headCollider;                  ///< where auto-aim and the drone aim
    Ref<SceneObject> weak_indicator;
    std::vector<Held<Image>> customTextures;  ///< each life wears one of them
    std::vector<Held<Mesh>> customMeshes;     ///< and has the body of one of these
    bool isAnimPause = false;

    Ref<ZombiePartDetectOnHit> headPart, bodyPart;  ///< each registers itself here

    int uuid = 0;                    ///< the number of this life
    Row<ZombieRecord> zombieConfig;  ///< never none after `Init`
    bool isStartedAction = false;

    // The last start that was asked for.
    bool willStartAction = false;  ///< it waits for the end of the set-up
    AppearanceType zombieAppType = AppearanceType::Normal;
    Vec3 zombieStartPos;
    float zombieRotateY = 0;  ///< degrees

    // Set by the battle.
    bool attackAfterAppear = false;
    bool isARBonus = false;
    int baseScore = 0;  ///< of its kill in an AR battle

    Event<> OnZombieInit;  ///< in the third set-up step of each life

    virtual ZombieModel ZOMBIE_TYPE() const = 0;
    ZombieModel GetZombieType() const { return ZOMBIE_TYPE(); }
    /// What is true of its kind.
    const ZombieKind& Kind() const;
    /// The bosses whose death wins a battle. The Sailor and the Singer are none of them.
    bool IsBoss() const;
    /// Those and the Sailor.
    static bool IsBossModel(ZombieModel type);
    /// Also the Singer, so all who end a region's mission by their death.
    static bool IsBossOrSinger(ZombieModel type);
    /// Whether it is of a kind that is seen to burn.
    bool CanEffectByFlame() const;
    /// The text id of the shown name of a kind, a `ZombieModel`.
    static int GetStringNameId(int zombietype);
    static bool isJumpWindowAppear(AppearanceType appType);

    /// Begins a life with the row's numbers; `biasHealth` multiplies hit points and armour.
    virtual void Init(int zombieid, float biasHealth);
    /// Runs the next set-up step.
    void UpdateInit();
    /// Brings it on. False once the game has ended, and while it is not set up: then `StepSetUp` asks again.
    bool StartAction(AppearanceType appType, Vec3 pos, float zombieRotate);

    ZombieLivingState GetLivingState() const { return livingState; }
    bool IsLiving() const { return livingState == ZombieLivingState::ZOMBIE_LIVING; }
    bool IsInitialized() const { return !isDespawned() && initZombieState == InitState::INIT_END; }
    /// Set up and started, alive or dying.
    bool IsActing() const;
    /// For the kinds that follow a route of the scene: its number.
    virtual void SetRoute(int /*route*/) {}

    /// What a boss has thrown, for the rage to aim at; those that are inactive or gone do not count.
    virtual std::span<const Ref<SceneObject>> ThrownObjects() { return {}; }

    void SetBaseScore(int score) { baseScore = score; }
    void SetARBonus(bool isBonus) { isARBonus = isBonus; }

    // ---- ZombieBase_HitTests.cpp: which of its parts a shot touches -------------------------------------------------

    std::vector<Ref<FastCollider>> fastColliders;  ///< every hit shape below it
    bool isHeadshot = false;                       ///< the last head test found the head

    void RefreshFastColliders();

    /// Adds to a shot's hits, which are sorted by distance, what its line touches here: shield, hat, head and one part.
    /// `penetrateCount` is how many hits the shot keeps; only a piercing one goes on behind a hat or shield.
    bool IsBulletHit(const Vec3& fromPoint, const Vec3& toPoint, float radius, std::vector<BulletHit>& bulletHits,
                     int penetrateLimit, bool isArmorPiercing, int& penetrateCount);
    /// Each counts the hits that it adds in `count`. With `part` none, the first shape of any part is taken.
    bool CheckHeadShot(const Vec3& fromPoint, const Vec3& toPoint, float radius, std::vector<BulletHit>& bulletHits,
                       int& count);
    bool CheckBodyShot(const Vec3& fromPoint, const Vec3& toPoint, float radius, std::vector<BulletHit>& bulletHits,
                       int& count, ZombiePart part = ZombiePart::None);

    // ---- ZombieBase_Damage.cpp: health, and what a gun's hit does to it ---------------------------------------------

    int totalHP = 0;                         ///< at the start of its life
    int saveOldHPBulletHit = 0;              ///< `curTotalHP` before the hits that are not answered yet
    ZombiePart misspart = ZombiePart::None;  ///< the parts that are seen to be gone; the part colliders keep it
    float immortal_Timer = 0;                ///< seconds left of `IMMORTAL_TIME`
    std::vector<PosShowHP> listHpShow;       ///< its health bar shows one of these in each frame

    // Of bosses.
    int armor = 0;
    float speedRegenArmor = 0;
    float rightAimBoss = 0;                ///< the damage that breaks a charged attack
    std::unique_ptr<Protector> protector;  ///< none unless its kind makes one
    const std::unique_ptr<WeakPoints> weakpoints;

    Event<ZombiePart, int> OnHpDecreased;                    ///< after each gun hit that counts, with its damage
    Event<Ref<ZombiePartDetectOnHit>, int> OnZombiePartHit;  ///< after each shot on a part, with the hit points lost

    /// Settles a gun's hit on one part. The flinch or the death follows in its next frame, once for all hits.
    virtual void BeHit(GunHit hit);
    /// Answers the hits since the last frame, and empties `beHitPart` unless they have to wait for a thaw.
    virtual void BeHitDelay(Vec3 pointHit, Vec3 dir, ShowHPType showHpType, std::vector<ZombiePart>& beHitPart);
    /// A hit on the head. True when it killed; else `deadByHead`.
    bool SubHeadHP(int amount, bool deadByHead);
    void ThrowZombiePartHitEvent(Ref<ZombiePartDetectOnHit> part, int dam) { OnZombiePartHit.Raise(part, dam); }

    /// By its health, a third lost limb, or because it is out of the battle. Its death may not have begun yet.
    bool isDead() const;
    bool isDeadHeadShot() const;
    virtual bool isImmune() const { return false; }
    /// Whether that part is gone.
    bool isExplore(ZombiePart part) const;
    bool isCrawl() const { return curLLegHP < 1 || curRLegHP < 1; }
    /// It appears, climbs a fence, changes its gait or reels from fire: then no gun takes a part off.
    bool isSpecicalState() const;
    /// Whether the player holds a crossbow.
    static bool hitByArrow();
    /// In a region's mission: the percent of a hit on the head that counts. Its row has it in place of hit points.
    std::optional<int> HeadPercent() const;

    // ---- ZombieBase_Feedback.cpp: popups, sounds and bolts that show a hit ------------------------------------------

    /// Names the part that was hit, when the player holds the sniper missions' rifle.
    void AddShotEffectForSniper(ePopup popup);
    void CreateArrow(Ref<ZombiePartDetectOnHit> part, Ref<SceneObject> arrow, const BulletHit& hit);
    /// Both halves of an arm or leg.
    void RemoveAllArrowOnPart(ZombiePart part);
    void RemoveAllArrow();

    // ---- ZombieBase_Skills.cpp: damage to the whole body, and burning -----------------------------------------------

    bool lighting = false;  ///< the current chain lightning has struck it
    bool beingFire = false;
    float onFireTime = -1;    ///< seconds of burning left
    int onFireDamage = 0;     ///< of one tick
    Ref<Flame> currentflame;  ///< of the last skill hit; it counts a death by burning

    /// Hurts every part, and answers at once.
    virtual void BeHitSkill(SkillHit hit);
    /// One second of a running skill. Neither armour nor immunity stops it; a hat takes it for the head.
    virtual void ReduceHPBySkill(AnimSkill skill, int amount);

    // ---- ZombieBase_Death.cpp: the death, lost parts and the way back to the pool -----------------------------------

    bool isDeadAlready = false;              ///< its death has begun
    ZombiePart partDead = ZombiePart::None;  ///< the part whose hit tore its body apart
    Vec3 posEffexplore;                      ///< where that happened
    float timeDead = 0;                      ///< game time of its death
    bool isDestroying = false;               ///< its removal is waiting
    float timeDestroying = 0;                ///< seconds that its body is meant to stay

    Event<> OnZombieDie;
    Event<> OnZombieDestroyed;  ///< it leaves the battle
    Event<> OnMissPartChange;

    /// It was torn apart, and not in the ice.
    bool isDeadImmediate() const { return leftBehind == LeftBehind::Pieces; }
    bool isDeadByIceExplosion() const { return leftBehind == LeftBehind::Shards; }
    /// It is in the pool, or a corpse.
    bool isDespawned() const {
        return livingState == ZombieLivingState::ZOMBIE_DESPAWNED || livingState == ZombieLivingState::ZOMBIE_CORPSE;
    }

    /// Hands out the kill's drops, and dies.
    virtual void Dead(ZombiePart part, AnimSkill skill, AnimStrength strength);
    /// The death itself. Only the first call of a life counts.
    void Dead(ZombiePart part, AnimSkill skill, AnimStrength strength, Skill_Type skillType);
    /// Marks it to burst in place of a death clip. The kill is still counted by `Dead`.
    void DeadImmediate(Vec3 position, ZombiePart part);
    /// Called by a death clip at its start, with its length.
    virtual void DeadDone(float timeLength);
    /// Despawns it after this wait, in place of any removal that is waiting.
    void DestroyedMe(float waitingTime);
    /// A boss's last blast, which wins the battle.
    Routine PlayBoomEffect(float waitingTime);
    /// Bursts, deals this share of their full health to the living zombies within `radius`, and despawns.
    void ExploseAfterDead(float damAsPercent, float radius);

    /// Leaves the battle, once a life. Without `force` the body may stay as a corpse; with it, a corpse is cleared.
    virtual void Despawn(bool force);
    void ZombieDisappear();

    virtual void CallOnMissPartChange();
    /// Throws a lost part off along the shot; for the body, all that are left.
    virtual void DropPart(ZombiePart part, Vec3 dir);
    static void RigibodyDropPart(Ref<SceneObject> piece, const Vec3& velocity);

    // ---- ZombieBase_Rewards.cpp: what a kill pays and counts for ----------------------------------------------------

    bool giftDropEnabled = true;  ///< whether its death pays; nothing clears it, so every death does

    /// The kill's points in a boss challenge, a crossbow trial or World Ops.
    void AddEventScore();
    void AddWorldOpsScore(int score);
    Routine AddWorldScoreDelay(int score, float delay);

    // ---- ZombieBase_Actions.cpp: what it does, and how fast ---------------------------------------------------------

    // Both may be none. Shared pointers, so that either can be replaced from inside its own call.
    std::shared_ptr<ZombieStateManager> stateManager;
    std::shared_ptr<AnimationManager> animManager;

    int damage = 0;            ///< of one attack
    int attackSpeed = 0;       ///< milliseconds between two attacks
    Ref<ObstacleBase> curObs;  ///< the obstacle that it attacks
    float originalSpeed = 0;   ///< every other speed is a multiple of it
    // Shares of it that last until the end of its life, and are multiplied.
    float legPace = 1;    ///< what a lost leg leaves
    float angerPace = 1;  ///< what anger makes of it
    float moveSpeed = 0;
    bool beingSlow = false;  ///< slow motion or a pause holds it, which counts for more than ice
    bool beingFrozen = false;

    Event<> OnSpeedChanged;  ///< loses its handlers at `Despawn`

    /// Where a kind installs its manager.
    virtual void CacheStateManager() {}
    /// Gives it a manager of this class, or resets the one that it has. Defined in "ZombieStateManager.hpp".
    template <class T>
    void SetStateManager();
    template <class T>
    void ChangeStateManager() {
        SetStateManager<T>();
    }
    /// False while ice or any slow motion holds it.
    bool IsSafeToChangeState() const;

    // Requests to its state manager; without one they do nothing.
    virtual void Idle();
    virtual void Move();
    void Jump();
    /// Also puts it at its start.
    void Appear(AnimAppearType apType);
    /// Strikes with what it has left. The arguments choose the sound; the obstacle may be none.
    virtual void Attack(Ref<SceneObject> obstacleObject, ZombieModel model);
    void Throw();
    void Buff();

    virtual bool CanThrow() const;
    bool CanBuff() const { return HasAllLimbs(); }

    // Called by clips.
    /// The blow lands: on its obstacle, else its victim, else the player.
    virtual void AttackDone();
    virtual void ThrowDone() {}
    virtual void PowHitDone() {}
    virtual void ChangeStateDone(float /*timeLength*/) {}
    void UnlockBeHit();

    virtual void OnAnimationChanged(std::string_view /*anim*/, std::string_view /*prev*/) {}
    virtual void PlayShieldAnimation(ShieldAnimation anim, float speed);
    /// The obstacle that held it has fallen.
    virtual void ObstacleDown() {}
    /// What it was about to throw was shot down.
    virtual void OnWeaponCancel() {}

    void SetOriginalSpeed(float speed) { originalSpeed = speed; }
    /// Ignored unless it is set up.
    virtual void SetMoveSpeed(float newSpeed);
    /// Sets its `angerPace`. Ice and slow motion keep their hold on it.
    virtual void SetMoveSpeedFactor(float factor);
    /// The same for its `legPace`: it crawls from now on.
    virtual void SlowDown();
    /// Runs its clips at this share of their speed, and its walk at this share of its lasting speed.
    void SetAnimationSpeed(float animSp);
    virtual void SetSlowMotion(float animSp);
    virtual void ResumeSlowMotion();
    virtual void FreezeZombie();
    virtual void UnfreezeZombie();

    /// One fixed step's turn about the vertical, unless less than `minAngle` degrees are left.
    void RotateTowards(const Vec3& dir, float rot_speed, float minAngle);
    /// Where it stands: a walker's clips can carry its feet far from its object.
    virtual Vec3 FootPoint() const;
    /// From where a burst's distance is measured.
    virtual Vec3 FootPointNear(const Vec3& /*burst*/) const { return FootPoint(); }
    /// Whether scenery hides its head from `eye`; always without a `headCollider`.
    bool isBehindWall(Ref<SceneObject> eye) const;

    // ---- ZombieBase_Course.cpp: the behaviours that a wave scripts for it -------------------------------------------

    std::vector<int> listActionId;  ///< the behaviours still to come
    ZombieBehavior curBehavior = ZombieBehavior::None;
    Row<ConfigZombieBehaviorRecord> curBehaviorDetail;
    std::vector<int> curTriggerId;  ///< rows of `ConfigBehaviorTrigger` that end the behaviour
    Vec3 CurTargetPos;
    float curTargetPosRadius = 0;
    Ref<Victim> curVictim;
    std::vector<std::string> loopPos;  ///< the points of a patrol, the next one first
    float timemovetonextpos = 0;       ///< game time at which a patrol moves on; 0 while it does not wait
    bool hasEscape = false;            ///< the course has taken it out of the battle

    // Since the behaviour began.
    float timeStartBehavior = 0;  ///< game time
    int hearShotCount = 0;
    int behitCount = 0;

    /// Takes a course: behaviour ids joined by ";". "0" and the empty text are none.
    void SetAction(std::string_view strAction);
    void ApplyNextBehavior();
    bool HaveBehaviorTrigger(TriggerBehavior condition) const { return TriggerParam(condition).has_value(); }
    float GetConditionParam(TriggerBehavior condition) const { return TriggerParam(condition).value_or(0); }
    void HearShot();
    void MoveNextPos();
    /// At the end of its course it escapes or disappears, if the last behaviour says so.
    void EndActionEffect();

    /// A kind steers towards `CurTargetPos`.
    virtual void ChangeDestination() {}
    virtual void Teleport(Vec3 /*pos*/) {}

    // ---- ZombieBase_Looks.cpp: shadow, meshes, outline and ragdoll --------------------------------------------------

    Ref<SceneObject> shadow;  ///< may be none
    Ref<Renderer> shadowRenderer;
    std::vector<Ref<SceneObject>> skinnedMesh;  ///< the meshes on show, by `ModelLOD`

    RagdollState myRagdollState = RagdollState::All;
    std::shared_ptr<RagdollEffect> myRagdollEff;  ///< the push of its death; without one it plays a clip
    std::shared_ptr<ZombieRagdoll> myRagdoll;

    void InitShadow();
    /// Prepares the meshes of a template's copy, once.
    virtual void InitMeshes();
    /// Cuts the mesh for a `ModelStatus` from that level's source, else from the finest; none when it has no cutter.
    Ref<SceneObject> GenerateMissingMesh(int index, ModelLOD lod = ModelLOD::Hi);
    void RandomTexture();
    Ref<Mesh> BodyOfThisLife() const;
    void TakeBody();
    /// An outline in a colour such as "#ffbf3a"; the empty text takes it off.
    void SetHighlightColor(std::string_view color);

    static bool ApplyRagdollForGun(GunType guntype);
    /// Hands the body to physics, if its death has a push, and removes it some seconds later.
    void ApplyRagdoll(RagdollBoneType boneType);
    void RemoveRagdoll();

    // ---- ZombieBase_Events.cpp: what it wears in a live event -------------------------------------------------------

    bool isInitPumpkin = false;  ///< it was given an event item, in this life or an earlier one
    bool hasPumpkin = false;     ///< it wears that item

    bool canAttachPumpkinHead() const;
    /// Showing is by the event's chance. Hiding clears `hasPumpkin` only with `setHasPumpkin`.
    void ShowHeadPumpkin(bool value, bool setHasPumpkin);
    void ShowEffDeadPumpkin();
    void ShowEffDeadHeadshotNoelHat();
    /// Whether it holds an event's hand item.
    bool CanAttackByStick() const;
    bool GetHasPumpkin() const { return hasPumpkin; }
    void SetHasPumpkin(bool value) { hasPumpkin = value; }

protected:
    // A kind's share of its life. The first three are the last steps of the set-up.
    /// Resets what the last life has changed.
    virtual void PrepareLife() {}
    /// Gives it what chooses its states: a state manager, or a machine of its own.
    virtual void AttachStateManager() { CacheStateManager(); }
    virtual void ShowModel();
    /// Hears of each request to come on, also of one that has to wait. It may choose another entrance.
    virtual void PrepareEntrance(AppearanceType& /*appType*/) {}
    /// Its entrance: its place, its first state and its speed. Afterwards it lives, unless this has despawned it.
    virtual void BeginAction(AppearanceType /*appType*/) {}

    /// The start of a kind's fixed step: repeats a waiting start, or runs one set-up step. True when it is to act.
    bool StepSetUp();
    /// The end of a kind's fixed step.
    void StepFixed();
    /// The start of a kind's frame: answers hits, and runs armour, health bar, triggers and burning.
    void StepFrame();

    /// Seconds that it waits at each point of a patrol.
    static constexpr float PatrolStopSeconds = 5;
    /// At the behaviour's target: goes on to the next behaviour, or waits and then goes to the next point of a patrol.
    void GoOnFromBehaviourTarget();
    /// How a kind begins that wait.
    virtual void WaitAtPatrolPoint() {}

    // Pieces of the rules, for kinds that put them together in their own way.
    /// How fast it walks when neither ice nor slow motion holds it.
    float LastingSpeed() const { return originalSpeed * legPace * angerPace; }
    bool HasAllLimbs() const;
    /// What is left of its total health, 0..1.
    float HealthShare() const;
    void QueueHealthBar(float share, ShowHPType type = ShowHPType::Total) { listHpShow.push_back({share, type}); }
    void EndSkillEffects();
    /// Takes hit points off every part and the total.
    void HurtWholeBody(int amount, bool sparesHead, bool sparesLimbs);
    /// The flinch of one that lives through a skill's hit; `FireEnvir` also sets it on fire.
    void ReactToSkill(const SkillHit& hit);
    void CatchFire(int hitDamage);
    void FreezeBySkin(const Vec3& pointHit);
    /// Whether it dies in a pose that no death clip begins from, and so just drops.
    bool GoesLimp() const;
    /// A force of this strength; in slow motion, a hundredth of it.
    Vec3 PushAlong(const Vec3& way, float force) const;
    /// Gives its ragdoll a new push.
    void SetDeathPush(const Vec3& force, const Vec3& point);
    /// The first half of every death. From here on it counts as dead.
    void BeginDeath();
    /// The battle hears of it once a life, however often this is called.
    void TellBattleOfDeath();
    void DropKillRewards();
    /// Its body goes up in flames, which hit the living zombies within `radius`. One whose damage is 0 is spared.
    void BlowUp(float radius, const std::function<int(const ZombieBase&)>& damageTo);
    /// The box by which shots, grenades and doors find it.
    void SetColliderOn(bool on);
    /// The seconds that the rage will still hold it; none when it does not.
    std::optional<float> SlowMotionLeft() const;
    /// Endless without a player.
    float DistanceToPlayer() const;

private:
    static constexpr float BurnTickSeconds = 0.2f;

    // ZombieBase.cpp
    ZombieModel ModelOfRow() const { return static_cast<ZombieModel>(zombieConfig->zombieType); }
    void ForgetLastLife();
    void TakeNumbers(const ZombieRecord& row, float biasHealth);
    void Dress();
    bool IsParked() const;
    ZombieLivingState livingState = ZombieLivingState::ZOMBIE_DESPAWNED;
    InitState initZombieState = InitState::INIT_NONE;  ///< the next step
    void AnswerHits();
    void ShowNextHealthBar();
    void FinishStalledDeath();
    void OfferARCrosshair();
    std::size_t indexShowHPBar = 0;  ///< the next entry of `listHpShow`
    bool ForceDead = false;          ///< a death that did not take was repeated in this life

    // ZombieBase_Damage.cpp
    ZombieHealth& Health() { return *this; }
    bool HasHat() const;
    bool HasShield() const;
    bool CannotBeHurt() const;
    int ThroughArmour(int amount, ZombiePart part);
    ShowHPType TakeHitOn(ZombiePart part, int amount);
    void HurtBodyOrLimb(ZombiePart part, int amount);
    void HurtHead(int amount);
    ShowHPType HurtShield(int amount);
    ShowHPType HurtHat(int amount);
    void Shatter(ZombiePart part);
    void Flinch(std::vector<ZombiePart>& beHitPart);
    bool BreaksFreeOfIce(const std::vector<ZombiePart>& beHitPart) const;
    void ChooseGunPush(const Vec3& pointHit, const Vec3& dir);
    // The hits that wait for the next frame: their parts, and the facts of the last one.
    std::vector<ZombiePart> _beHitPart;
    Vec3 _pointHit, _dir;
    ShowHPType _showHpType = ShowHPType::Total;

    // ZombieBase_Feedback.cpp
    static Routine WaitForImpact();
    static Routine ShotEffectDelay(ePopup ep);
    static Routine HeadshotEffectDelay(ePopup popup, Vec3 pos, int gold);
    static Routine SoundHeadshotDelay();
    Routine HeadShotEquipmentDelay();
    void ShowHeadHit(ePopup popup, int number);
    static void ShowFatalPopup();
    void ShowDamageAtHead(int amount, bool isCrit) const;
    Vec3 HeadPosition() const;

    // ZombieBase_Skills.cpp
    int ShowSkillDamage(const SkillHit& hit);
    void ChooseSkillPush(const SkillHit& hit);
    void Burn();
    void TakeBurnTick();
    float onFireTakeDamageDelay = BurnTickSeconds;  ///< seconds to the next tick

    // ZombieBase_Death.cpp
    void DropEquipment();
    Routine RemoveAfter(float waitingTime);
    void Bleed();
    void ReturnToPool();
    void HideBody();
    RoutineHandle removal;
    enum class LeftBehind { Body, Pieces, Shards };
    LeftBehind leftBehind = LeftBehind::Body;  ///< by its death
    // Each of these happens once a life, in another order from death to death.
    bool isDeathTold = false;
    bool isKillCounted = false;
    bool hasLeftBattle = false;

    // ZombieBase_Rewards.cpp
    void RewardHeadKill();
    void AddFrankensteinScore();
    void AddCrossbowTrialScoreStep2();
    static void CountHeadHit();
    void CountKill(ZombiePart part, AnimSkill skill, Skill_Type skillType);
    void CountKillForQuests(ZombiePart part, AnimSkill skill, Skill_Type skillType) const;
    bool CountsForEventQuests() const;

    // ZombieBase_Actions.cpp
    AnimAttackType ChooseAttack() const;
    void TakeUpLastingSpeed();

    // ZombieBase_Course.cpp
    bool BeginBehavior(const ConfigZombieBehaviorRecord& behavior);
    void BeginMove(const ConfigZombieBehaviorRecord& behavior);
    void BeginPatrol(std::string_view pointNames);
    bool TeleportTo(std::string_view pointName);
    void AimAtVictimOrPlayer(Ref<Victim> victim);
    void AimAtPoint(std::string_view pointName);
    void AimAtNextPatrolPoint();
    void SetOff();
    std::optional<float> TriggerParam(TriggerBehavior condition) const;
    void UpdateChangeBehavior();

    // ZombieBase_Looks.cpp
    void KeepShadowOnGround();
    void SetAnimated(bool on);

    // ZombieBase_Events.cpp
    void PutOnEquipment();
    std::uint16_t DrawEventItem();
    bool IsEventSlotFree() const;
    void WearChallengeSkin(const FrankensteinSkinData& skin);
    Ref<SceneObject> WornEventItem() const;
    void BreakEventHead();
    void DropEventHandItem();
    Ref<SceneObject> challengeHead;  ///< one for all its lives
};

}  // namespace game
