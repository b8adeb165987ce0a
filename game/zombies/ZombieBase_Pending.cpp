/*
 * Gives ZombieBase and TargetPositionZombie the bodies that their callers link against. Nearly all
 * of them only report through PENDING, and those with a result then hand back the empty value of
 * its type: false, 0 or a null Ref. No body reads or changes a member or calls another one, so
 * each can be replaced alone and in any order. Parameters that a body does not use are left
 * unnamed and need a name once it does.
 */
#include "game/battle/hits/FastCollider.hpp"
#include "game/zombies/TargetPositionZombie.hpp"
#include "game/zombies/ZombieProtector.hpp"
#include "game/zombies/ZombieWeakPoints.hpp"
#include "game/zombies/equipment/ZombieEquipment.hpp"
namespace game {
// Constructor and destructor are defaulted here, below the includes, and not where the class is
// declared. A member that owns an object can be destroyed only where the type of that object is
// complete.
ZombieBase::ZombieBase() = default;
ZombieBase::~ZombieBase() = default;
// Both lists take members by their C++ names, so renaming headCollider or AttackDone means
// changing it here as well.
void ZombieBase::Describe(ClassList<ZombieBase>& it) {
    FIELDS(zombieEquipment, headCollider);
    METHODS(AttackDone, ThrowDone, PowHitDone, DeadDone, ChangeStateDone, UnlockBeHit);
}
void TargetPositionZombie::Describe(ClassList<TargetPositionZombie>& it) { FIELDS(radius); }
void TargetPositionZombie::OnStart() {}
// The report sits in a frame callback, so it is reached again on every frame of a running object,
// unlike those in methods that are called once.
void TargetPositionZombie::OnFrame() { PENDING("follows the player"); }
// Gives an empty optional for every behavior, and without a report. Empty is not the same as 0: a
// caller has to test the result before reading it.
std::optional<float> ZombieBase::TriggerParam(TriggerBehavior) const { return {}; }
bool ZombieBase::IsBoss() const {
    PENDING("is being built");
    return {};
}
// Takes a kind rather than asking the zombie itself, and gives the same false as IsBoss, so the
// two agree.
bool ZombieBase::IsBossModel(ZombieModel) {
    PENDING("is being built");
    return {};
}
bool ZombieBase::CanEffectByFlame() const {
    PENDING("is being built");
    return {};
}
bool ZombieBase::isJumpWindowAppear(AppearanceType) {
    PENDING("is being built");
    return {};
}
void ZombieBase::Init(int, float) { PENDING("is being built"); }
void ZombieBase::UpdateInit() { PENDING("is being built"); }
// False goes together with IsActing below: no action begins and none is running. A caller must not
// wait for the end of an action that it was refused.
bool ZombieBase::StartAction(AppearanceType, Vec3, float) {
    PENDING("is being built");
    return {};
}
bool ZombieBase::IsActing() const {
    PENDING("is being built");
    return {};
}
void ZombieBase::RefreshFastColliders() { PENDING("is being built"); }
// The hit list and the last int come by reference and stay as the caller passed them. That fits
// the result: false, with no hit added. CheckHeadShot and CheckBodyShot below keep to the same
// pairing.
bool ZombieBase::IsBulletHit(const Vec3&, const Vec3&, float, std::vector<BulletHit>&, int, bool, int&) {
    PENDING("is being built");
    return {};
}
bool ZombieBase::CheckHeadShot(const Vec3&, const Vec3&, float, std::vector<BulletHit>&, int&) {
    PENDING("is being built");
    return {};
}
bool ZombieBase::CheckBodyShot(const Vec3&, const Vec3&, float, std::vector<BulletHit>&, int&, ZombiePart) {
    PENDING("is being built");
    return {};
}
void ZombieBase::BeHit(int, ZombiePart, Vec3, Vec3, bool, bool, bool, bool) { PENDING("is being built"); }
// The list of parts is a plain reference, so the signature allows it to be changed; here it comes
// back as it was given.
void ZombieBase::BeHitDelay(Vec3, Vec3, ShowHPType, std::vector<ZombiePart>&) { PENDING("is being built"); }
bool ZombieBase::SubHeadHP(int, bool) {
    PENDING("is being built");
    return {};
}
// False for every zombie, as is isDeadHeadShot, so the two never contradict each other. Code that
// waits for a death needs another way out of its loop.
bool ZombieBase::isDead() const {
    PENDING("is being built");
    return {};
}
bool ZombieBase::isDeadHeadShot() const {
    PENDING("is being built");
    return {};
}
bool ZombieBase::isExplore(ZombiePart) const {
    PENDING("is being built");
    return {};
}
bool ZombieBase::isSpecicalState() const {
    PENDING("is being built");
    return {};
}
bool ZombieBase::hitByArrow() {
    PENDING("is being built");
    return {};
}
void ZombieBase::AddShotEffectForSniper(ePopup) { PENDING("is being built"); }
void ZombieBase::CreateArrow(Ref<ZombiePartDetectOnHit>, Ref<SceneObject>, const BulletHit&) {
    PENDING("is being built");
}
void ZombieBase::RemoveAllArrowOnPart(ZombiePart) { PENDING("is being built"); }
void ZombieBase::RemoveAllArrow() { PENDING("is being built"); }
void ZombieBase::BeHitSkill(ZombiePart, AnimSkill, int, Vec3, Vec3, Skill_Type, bool, Ref<ShockWave>, Ref<Flame>,
                            Ref<Arrow>, bool) {
    PENDING("is being built");
}
void ZombieBase::ReduceHPBySkill(AnimSkill, int) { PENDING("is being built"); }
void ZombieBase::Dead(ZombiePart, AnimSkill, AnimStrength) { PENDING("is being built"); }
// Differs from the one above only by the added Skill_Type. Giving that parameter a default value
// would make calls with three arguments ambiguous.
void ZombieBase::Dead(ZombiePart, AnimSkill, AnimStrength, Skill_Type) { PENDING("is being built"); }
void ZombieBase::DeadImmediate(Vec3, ZombiePart) { PENDING("is being built"); }
void ZombieBase::DeadDone(float) { PENDING("is being built"); }
void ZombieBase::DestroyedMe(float) { PENDING("is being built"); }
Routine ZombieBase::PlayBoomEffect(float) {
    PENDING("is being built");
    // This statement is what makes the function a coroutine; without it a Routine would have to be
    // returned. With no co_await before it, the routine ends in its first run and the float delays
    // nothing.
    co_return;
}
void ZombieBase::ExploseAfterDead(float, float) { PENDING("is being built"); }
void ZombieBase::Despawn(bool) { PENDING("is being built"); }
void ZombieBase::ZombieDisappear() { PENDING("is being built"); }
void ZombieBase::CallOnMissPartChange() { PENDING("is being built"); }
void ZombieBase::DropPart(ZombiePart, Vec3) { PENDING("is being built"); }
void ZombieBase::RigibodyDropPart(Ref<SceneObject>, const Vec3&) { PENDING("is being built"); }
void ZombieBase::AddEventScore() { PENDING("is being built"); }
void ZombieBase::AddWorldOpsScore(int) { PENDING("is being built"); }
Routine ZombieBase::AddWorldScoreDelay(int, float) {
    PENDING("is being built");
    // As in PlayBoomEffect, the routine ends without a wait, whatever float it is given.
    co_return;
}
// False is the cautious answer: a caller that asks first stays in the state it is in.
bool ZombieBase::IsSafeToChangeState() const {
    PENDING("is being built");
    return {};
}
void ZombieBase::Idle() { PENDING("is being built"); }
void ZombieBase::Move() { PENDING("is being built"); }
void ZombieBase::Jump() { PENDING("is being built"); }
void ZombieBase::Appear(AnimAppearType) { PENDING("is being built"); }
void ZombieBase::Attack(Ref<SceneObject>, ZombieModel) { PENDING("is being built"); }
void ZombieBase::Throw() { PENDING("is being built"); }
void ZombieBase::Buff() { PENDING("is being built"); }
bool ZombieBase::CanAttackByStick() const {
    PENDING("is being built");
    return {};
}
bool ZombieBase::CanThrow() const {
    PENDING("is being built");
    return {};
}
void ZombieBase::AttackDone() { PENDING("is being built"); }
void ZombieBase::UnlockBeHit() { PENDING("is being built"); }
void ZombieBase::PlayShieldAnimation(ShieldAnimation, float) { PENDING("is being built"); }
void ZombieBase::SetMoveSpeed(float) { PENDING("is being built"); }
void ZombieBase::SlowDown() { PENDING("is being built"); }
void ZombieBase::SetAnimationSpeed(float) { PENDING("is being built"); }
void ZombieBase::SetSlowMotion(float) { PENDING("is being built"); }
void ZombieBase::ResumeSlowMotion() { PENDING("is being built"); }
void ZombieBase::FreezeZombie() { PENDING("is being built"); }
void ZombieBase::UnfreezeZombie() { PENDING("is being built"); }
void ZombieBase::RotateTowards(const Vec3&, float, float) { PENDING("is being built"); }
// False puts no zombie behind a wall, so a caller that skips hidden ones skips none.
bool ZombieBase::isBehindWall(Ref<SceneObject>) const {
    PENDING("is being built");
    return {};
}
void ZombieBase::SetAction(std::string_view) { PENDING("is being built"); }
void ZombieBase::ApplyNextBehavior() { PENDING("is being built"); }
void ZombieBase::HearShot() { PENDING("is being built"); }
void ZombieBase::MoveNextPos() { PENDING("is being built"); }
void ZombieBase::EndActionEffect() { PENDING("is being built"); }
void ZombieBase::InitShadow() { PENDING("is being built"); }
void ZombieBase::InitMeshes() { PENDING("is being built"); }
// The empty value of a Ref is null, so the result has to be tested before it is used.
Ref<SceneObject> ZombieBase::GenerateMissingMesh(int, ModelLOD) {
    PENDING("is being built");
    return {};
}
void ZombieBase::RandomTexture() { PENDING("is being built"); }
void ZombieBase::SetHighlightColor(std::string_view) { PENDING("is being built"); }
bool ZombieBase::ApplyRagdollForGun(GunType) {
    PENDING("is being built");
    return {};
}
void ZombieBase::ApplyRagdoll(RagdollBoneType) { PENDING("is being built"); }
void ZombieBase::RemoveRagdoll() { PENDING("is being built"); }
bool ZombieBase::canAttachPumpkinHead() const {
    PENDING("is being built");
    return {};
}
void ZombieBase::ShowHeadPumpkin(bool, bool) { PENDING("is being built"); }
void ZombieBase::ShowEffDeadPumpkin() { PENDING("is being built"); }
void ZombieBase::ShowEffDeadHeadshotNoelHat() { PENDING("is being built"); }
bool ZombieBase::StepSetUp() {
    PENDING("is being built");
    return {};
}
void ZombieBase::StepFixed() { PENDING("is being built"); }
void ZombieBase::StepFrame() { PENDING("is being built"); }
// False is not a neutral answer here: it reads as a zombie that has lost a limb.
bool ZombieBase::HasAllLimbs() const {
    PENDING("is being built");
    return {};
}
// For a float the empty value is 0, which a caller reads as no health left, while isDead gives
// false. Neither should be worked out from the other.
float ZombieBase::HealthShare() const {
    PENDING("is being built");
    return {};
}
void ZombieBase::EndSkillEffects() { PENDING("is being built"); }
void ZombieBase::HurtWholeBody(int, bool, bool) { PENDING("is being built"); }
void ZombieBase::CatchFire(int) { PENDING("is being built"); }
void ZombieBase::FreezeBySkin(const Vec3&) { PENDING("is being built"); }
void ZombieBase::SetDeathPush(const Vec3&, const Vec3&) { PENDING("is being built"); }
void ZombieBase::TellBattleOfDeath() { PENDING("is being built"); }
void ZombieBase::DropKillRewards() { PENDING("is being built"); }
}  // namespace game
