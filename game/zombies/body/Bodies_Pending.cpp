/*
 * Supplies the bodies for the zombies' effects, models, hit parts, ragdolls, equipment and pool,
 * and for one hit test of ZUtil. Nearly all of them only report through PENDING; those with a
 * result then give an empty one: false, 0, null or an empty container. Taken together the answers
 * describe a pool without zombies and zombies without equipment. No body calls another, and apart
 * from the ragdoll's constructor none sets a field, so each can be replaced alone.
 */
#include "engine/core/ClassList.hpp"
#include "engine/physics/Collider.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/zombies/body/EffectSkillOnPart.hpp"
#include "game/zombies/body/ZombieDissolve.hpp"
#include "game/zombies/body/ZombieEffect.hpp"
#include "game/zombies/body/ZombieModelData.hpp"
#include "game/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/zombies/body/ZombieRagdoll.hpp"
#include "game/zombies/body/ZombieSbApEffControl.hpp"
#include "game/zombies/equipment/ShieldEquipment.hpp"
#include "game/zombies/equipment/ZombieEquipment.hpp"
#include "game/zombies/pool/ZombiePoolManager.hpp"

namespace game {

void EffectSkillOnPart::PlayEffect(Skill_Type, float) { PENDING("is being built"); }
void EffectSkillOnPart::StopEffect(Skill_Type) { PENDING("is being built"); }
// Stops without naming a kind, while the one above takes a Skill_Type. They are separate bodies,
// and neither passes its call on to the other.
void EffectSkillOnPart::StopEffect() { PENDING("is being built"); }
// Lists no field and no method, so the class list learns no member of this class by name. The
// other empty Describe bodies below do the same.
void EffectSkillOnPart::Describe(ClassList<EffectSkillOnPart>&) {}
void EffectSkillOnPart::OnStart() {}
void ZombieDissolve::Dissolve() { PENDING("is being built"); }
void ZombieDissolve::Describe(ClassList<ZombieDissolve>&) {}
// The casts name the two fields without using their values, which keeps compilers that look for
// unused private fields quiet. The frame changes nothing and makes no report. Once real code reads
// the fields, the casts can go.
void ZombieDissolve::OnFrame() { (void)m_fTime, (void)isNeedUpdate; }
void ZombieDissolve::Finish() { PENDING("is being built"); }
void ZombieEffect::PlayEffect(const Vec3&, std::string_view) { PENDING("is being built"); }
void ZombieEffect::PlayBeHitEffect(const Vec3&) { PENDING("is being built"); }
void ZombieEffect::PlayEffectByPart(const Vec3&, ZombiePart) { PENDING("is being built"); }
// Chosen by the third argument, the part that was hit. The version above takes the same point and
// part without it.
void ZombieEffect::PlayEffectByPart(const Vec3&, ZombiePart, Ref<ZombiePartDetectOnHit>) { PENDING("is being built"); }
void ZombieEffect::PlayEffectZombiePartDead(const Vec3&) { PENDING("is being built"); }
void ZombieEffect::PlayEffectExplosionZombie(const Vec3&) { PENDING("is being built"); }
void ZombieEffect::PlayEffectIceExplosionZombie(const Vec3&) { PENDING("is being built"); }
void ZombieEffect::PlayEffectZombiePumpkin(const Vec3&) { PENDING("is being built"); }
void ZombieEffect::PlayEffectSnowHeadShot(const Vec3&) { PENDING("is being built"); }
void ZombieEffect::Update() { PENDING("is being built"); }
// Shares its name with the version that takes a string_view; the type of the second argument
// decides between them, so a text and an EffectID never meet in one body.
void ZombieEffect::PlayEffect(const Vec3&, EffectID) { PENDING("is being built"); }
void ZombieModelData::InitMaterial() { PENDING("is being built"); }
// Null after the report, so a caller has to test the material before setting anything on it.
Ref<Material> ZombieModelData::_materialDissolve() {
    PENDING("is being built");
    return {};
}
void ZombieModelData::InitZombieModel(ZombieModel) { PENDING("is being built"); }
// An empty list agrees with SupportLOD, which gives false for every model and level. Looping over
// the list is fine, but reading its first element without a test is undefined.
std::vector<ModelLOD> ZombieModelData::CheckAvailableLODs(ZombieModel) {
    PENDING("is being built");
    return {};
}
bool ZombieModelData::SupportLOD(ZombieModel, ModelLOD) const {
    PENDING("is being built");
    return {};
}
std::string ZombieModelData::GetMeshName(ZombieModel, ModelLOD, ModelStatus) {
    PENDING("is being built");
    return {};
}
void ZombieModelData::ActivateModel(ZombieModel, ModelStatus, Ref<ZombieBase>) { PENDING("is being built"); }
void ZombiePartDetectOnHit::Init() { PENDING("is being built"); }
// Null for every part, so code that goes from a hit shape to its zombie has to test the result
// first.
Ref<ZombieBase> ZombiePartDetectOnHit::Zombie() const {
    PENDING("is being built");
    return {};
}
// False, and both vectors are const references, so the caller's point and direction are left alone
// whatever the last flag says.
bool ZombiePartDetectOnHit::BeHit(const Vec3&, const Vec3&, bool) {
    PENDING("is being built");
    return {};
}
void ZombiePartDetectOnHit::CallMyPartHit(const Vec3&, const Vec3&, bool) { PENDING("is being built"); }
void ZombiePartDetectOnHit::EnableDetect() { PENDING("is being built"); }
void ZombiePartDetectOnHit::DisableDetect() { PENDING("is being built"); }
bool ZombiePartDetectOnHit::NeedDetectWithMissPart(ZombiePart) const {
    PENDING("is being built");
    return {};
}
// The zombie comes as a reference, which cannot be null: a caller that holds a Ref has to test it
// before the call.
bool ZombiePartDetectOnHit::IsPartDead(ZombiePart, const ZombieBase&) {
    PENDING("is being built");
    return {};
}
void ZombiePartDetectOnHit::CalReloadModel(ZombiePart, Ref<SceneObject>) { PENDING("is being built"); }
void ZombiePartDetectOnHit::CreateArrow(Ref<SceneObject>, const BulletHit&) { PENDING("is being built"); }
void ZombiePartDetectOnHit::RemoveAllArrow() { PENDING("is being built"); }
void ZombiePartDetectOnHit::Describe(ClassList<ZombiePartDetectOnHit>&) {}
void ZombiePartDetectOnHit::OnStart() {}
void ZombiePartDetectOnHit::OnMissPartChange() { PENDING("is being built"); }
void ZombiePartDetectOnHit::LoseLimb(ZombieBase&, const Vec3&) { PENDING("is being built"); }
void ZombiePartDetectOnHit::BurstBody(ZombieBase&, const Vec3&) { PENDING("is being built"); }
void ZombiePartDetectOnHit::BleedInSniperReplay(Ref<ZombieBase>) { PENDING("is being built"); }
void ZombieRagdoll::CreateRagdoll() { PENDING("is being built"); }
void ZombieRagdoll::Cleanup() { PENDING("is being built"); }
void ZombieRagdoll::ApplyRagdollEffect(const RagdollEffect&) { PENDING("is being built"); }
void ZombieRagdoll::BalanceGraviy(float) { PENDING("is being built"); }
void ZombieRagdoll::RemoveParts() { PENDING("is being built"); }
void ZombieRagdoll::BuildCapsules() { PENDING("is being built"); }
void ZombieRagdoll::AddBreastColliders() { PENDING("is being built"); }
void ZombieRagdoll::AddHeadCollider() { PENDING("is being built"); }
void ZombieRagdoll::BuildBodies() { PENDING("is being built"); }
void ZombieRagdoll::BuildJoints() { PENDING("is being built"); }
void ZombieRagdoll::SwitchColliders(bool) { PENDING("is being built"); }
void ZombieSbApEffControl::InitializeSpAb(const SkillSpAbConfig&, const Vec3&, Skill_Type, bool, std::uint8_t) {
    PENDING("is being built");
}
void ZombieSbApEffControl::ActiveEffect(Skill_Type) { PENDING("is being built"); }
void ZombieSbApEffControl::DeActiveEffect(Skill_Type) { PENDING("is being built"); }
void ZombieSbApEffControl::DeActiveEffect() { PENDING("is being built"); }
void ZombieSbApEffControl::AddScriptEffectOnZombie(ZombieBase&) { PENDING("is being built"); }
// Gives null instead of an attached effect. The object is a const reference, so adding a component
// through it relies on what SceneObject allows on a const object.
Ref<EffectSkillOnPart> ZombieSbApEffControl::AddScriptEffectTo(const SceneObject&, BonePartName) {
    PENDING("is being built");
    return {};
}
void ZombieSbApEffControl::Describe(ClassList<ZombieSbApEffControl>&) {}
void ZombieSbApEffControl::OnStart() {}
// Names its fields for the same reason as ZombieDissolve::OnFrame. No time is added to elapsedTime
// and no damage is dealt here, and Tick is not called.
void ZombieSbApEffControl::OnFrame() { (void)damPerSecond, (void)timeAlive, (void)elapsedTime, (void)IsUpdateSpab; }
void ZombieSbApEffControl::OnZombieInit() { PENDING("is being built"); }
void ZombieSbApEffControl::SetUp() { PENDING("is being built"); }
void ZombieSbApEffControl::Tick() { PENDING("is being built"); }
void Equipment::Init(std::uint16_t) { PENDING("is being built"); }
void Equipment::BeHit(int) { PENDING("is being built"); }
void Equipment::DropAndDeactive(bool) { PENDING("is being built"); }
void Equipment::PickUp() { PENDING("is being built"); }
void Equipment::Describe(ClassList<Equipment>&) {}
void Equipment::OnBeHit() { PENDING("is being built"); }
void Equipment::SwitchCollider(bool) { PENDING("is being built"); }
// The hit list stays as it was passed, in step with the false result: nothing was hit and nothing
// was added.
bool ShieldEquipment::IsBulletHit(const Vec3&, const Vec3&, float, std::vector<BulletHit>&) {
    PENDING("is being built");
    return {};
}
// Stands apart from Equipment::BeHit and does not call it, so a change to that body does not reach
// shields by itself.
void ShieldEquipment::BeHit(int) { PENDING("is being built"); }
void ShieldEquipment::PlayShieldAnimation(ShieldAnimation, float) { PENDING("is being built"); }
void ShieldEquipment::Describe(ClassList<ShieldEquipment>&) {}
void ShieldEquipment::OnBeHit() { PENDING("is being built"); }
void ZombieEquipment::InitEquipment(std::uint16_t, std::uint16_t, std::uint16_t) { PENDING("is being built"); }
void ZombieEquipment::BeHit(int, EquipType) { PENDING("is being built"); }
void ZombieEquipment::Remove(EquipType) { PENDING("is being built"); }
void ZombieEquipment::ActiveEventEquip(bool) { PENDING("is being built"); }
void ZombieEquipment::PlayShieldAnimation(ShieldAnimation, float) { PENDING("is being built"); }
void ZombieEquipment::Describe(ClassList<ZombieEquipment>&) {}
void ZombieEquipment::FindWearer() { PENDING("is being built"); }
void ZombieEquipment::EquipHat(std::uint16_t) { PENDING("is being built"); }
void ZombieEquipment::EquipShield(std::uint16_t) { PENDING("is being built"); }
void ZombieEquipment::EquipEventPiece(std::uint16_t) { PENDING("is being built"); }
// Null means that no piece was put on. The result needs a test before it is passed to AddBonuses,
// which takes a reference.
Ref<Equipment> ZombieEquipment::PutOn(std::uint16_t, Ref<SceneObject>) {
    PENDING("is being built");
    return {};
}
void ZombieEquipment::AddBonuses(const Equipment&, int) { PENDING("is being built"); }
void ZombieEquipment::DestroyHat() { PENDING("is being built"); }
void ZombieEquipment::DestroyShield() { PENDING("is being built"); }
void ZombieEquipment::DestroyEventHat() { PENDING("is being built"); }
// Null for every EquipType, which a caller has to read as nothing worn there.
Ref<Equipment> ZombieEquipment::PieceAt(EquipType) const {
    PENDING("is being built");
    return {};
}
Ref<SceneObject> ZombieEquipment::BoneOfEventPiece(int) const {
    PENDING("is being built");
    return {};
}
void ZombiePoolManager::LoadZombiePrefabs(bool) { PENDING("is being built"); }
void ZombiePoolManager::LoadZombiePrefab(ZombieModel, std::string_view, bool, bool) { PENDING("is being built"); }
void ZombiePoolManager::LoadZombiePrefabCDN(ZombieModel, std::string_view, std::string_view, bool, bool) {
    PENDING("is being built");
}
void ZombiePoolManager::ClearZombiePrefabs() { PENDING("is being built"); }
// False for every model, in line with SpawnZombieType, which gives null, and NumOfActiveZombie,
// which gives 0. A caller that repeats its loading until a template is there would not come to an
// end.
bool ZombiePoolManager::HasTemplate(ZombieModel) const {
    PENDING("is being built");
    return {};
}
// Spawning can give null, so the object has to be tested before it is placed or asked for its
// components.
Ref<SceneObject> ZombiePoolManager::SpawnZombieType(ZombieModel, int, const Vec3&, bool, float) {
    PENDING("is being built");
    return {};
}
void ZombiePoolManager::DeSpawnZombie(Ref<SceneObject>) { PENDING("is being built"); }
void ZombiePoolManager::DeSpawnAll() { PENDING("is being built"); }
void ZombiePoolManager::ClearPool() { PENDING("is being built"); }
void ZombiePoolManager::ClearOther() { PENDING("is being built"); }
const std::vector<Ref<ZombieBase>>& ZombiePoolManager::Zombies() {
    PENDING("is being built");
    // The result is a reference, so it needs a vector that outlives the call; returning {} would
    // refer to a temporary. The static is built when control first gets here and lasts until the
    // program ends. remove_cvref_t turns const std::vector<Ref<ZombieBase>>& into the plain vector
    // type, since a reference could not be declared without something to refer to.
    static const std::remove_cvref_t<const std::vector<Ref<ZombieBase>>&> none;
    return none;
}
int ZombiePoolManager::NumOfActiveZombie() const {
    PENDING("is being built");
    return {};
}
void ZombiePoolManager::ZombieHearShot() { PENDING("is being built"); }
void ZombiePoolManager::AllZombiesAngry() { PENDING("is being built"); }
void ZombiePoolManager::KillAllActiveZombies() { PENDING("is being built"); }
const std::vector<Ref<ZombiePartDetectOnHit>>& ZombiePoolManager::GetListColliderLighting(Ref<ZombiePartDetectOnHit>,
                                                                                          int, float) {
    PENDING("is being built");
    // A vector of its own, separate from the one in Zombies because the element type differs. It
    // is const and stays empty, whichever part, count or distance is asked for.
    static const std::remove_cvref_t<const std::vector<Ref<ZombiePartDetectOnHit>>&> none;
    return none;
}
const std::vector<Ref<FastCollider>>& ZombiePoolManager::GetActiveFastColliders() {
    PENDING("is being built");
    // Built like the two above. A caller may keep the reference, but it will not see colliders
    // appear in this vector.
    static const std::remove_cvref_t<const std::vector<Ref<FastCollider>>&> none;
    return none;
}
void ZombiePoolManager::OnStart() {}
void ZombiePoolManager::OnDestroy() {}
// False for every model, although HasTemplate is false too: the two answers are independent, and
// one must not be taken as the opposite of the other.
bool ZombiePoolManager::NeedsLoading(ZombieModel, bool, bool) const {
    PENDING("is being built");
    return {};
}
// Null also serves as the end of a search, so a loop that goes from one zombie to the nearest next
// one stops at once.
Ref<ZombieBase> ZombiePoolManager::NearestUnlit(const Vec3&, float) const {
    PENDING("is being built");
    return {};
}
// The bone type and the zero mass are set before the body runs. The zombie is left unnamed and is
// not stored here, so the ragdoll gets no link to it from this constructor. The casts only name
// the fields.
ZombieRagdoll::ZombieRagdoll(ZombieBase&, RagdollBoneType btype) : boneType(btype), totalMass(0) {
    PENDING("is being built");
    (void)boneType, (void)totalMass, (void)poses, (void)isWhole, (void)isCreated;
}
// Belongs to ZUtil, although its neighbours are zombie classes. It leaves the BulletHit list
// untouched and gives false, so a caller finds no new hits in the list, whatever the ray hits
// passed in.
bool ZUtil::GetZombiePartColForGun(const Vec3&, const Vec3&, const std::vector<Hit>&, float, int, bool,
                                   std::vector<BulletHit>&, Ref<SceneObject>) {
    PENDING("is being built");
    return false;
}

}  // namespace game
