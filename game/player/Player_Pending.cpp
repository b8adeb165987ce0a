#include "game/player/CameraAnim.hpp"
#include "game/player/GunController.hpp"
#include "game/player/InputManager.hpp"
#include "game/player/OverHeatUIControl.hpp"
#include "game/player/PlayerController.hpp"

#pragma GCC diagnostic ignored "-Wunused-parameter"

namespace game {

void GunController::Describe(ClassList<GunController>& it) {}
std::string_view GunController::PicNameToFolderName(std::string_view picName) {
    PENDING("is the player's");
    return {};
}
void GunController::Init(int indexEquip, bool first) { PENDING("is the player's"); }
GunType GunController::Kind() const {
    PENDING("is the player's");
    return {};
}
bool GunController::IsSniperGun() const {
    PENDING("is the player's");
    return {};
}
int GunController::curBullet() const {
    PENDING("is the player's");
    return {};
}
void GunController::SetCurBullet(int bullets) { PENDING("is the player's"); }
void GunController::Fire(bool isFirstTime) { PENDING("is the player's"); }
bool GunController::GunCanFire() const {
    PENDING("is the player's");
    return {};
}
void GunController::StopShotting() { PENDING("is the player's"); }
void GunController::SimulateFire() { PENDING("is the player's"); }
void GunController::DescreaseBullet() { PENDING("is the player's"); }
int GunController::GetDamage(bool& isCrit) {
    PENDING("is the player's");
    return {};
}
bool GunController::IsForcedDead(ZombiePart part) const {
    PENDING("is the player's");
    return {};
}
void GunController::CheckAndReload() { PENDING("is the player's"); }
void GunController::DoReload() { PENDING("is the player's"); }
void GunController::ReloadWithoutAnim() { PENDING("is the player's"); }
void GunController::OnReloadEnd() {}
void GunController::ReAddBullet() { PENDING("is the player's"); }
Routine GunController::ShowBuyMoreArrow(float delay) {
    PENDING("is the player's");
    co_return;
}
void GunController::ChangeGun() { PENDING("is the player's"); }
void GunController::ThrowGrenades(Ref<SceneObject> grenadeCountEffect) { PENDING("is the player's"); }
void GunController::DescreaseAccuracy() { PENDING("is the player's"); }
void GunController::DescreaseAccuracyMoving(float deltaDist) { PENDING("is the player's"); }
void GunController::IncreaseAccuracy() { PENDING("is the player's"); }
void GunController::UpdateAccuracy() { PENDING("is the player's"); }
void GunController::SniperZoom() { PENDING("is the player's"); }
void GunController::SniperZoomIn() { PENDING("is the player's"); }
void GunController::SniperZoomOut() { PENDING("is the player's"); }
void GunController::UpdateZoomSideValue() { PENDING("is the player's"); }
void GunController::UpdateSniper(STATESNIPER state) { PENDING("is the player's"); }
void GunController::ZoomCamera() { PENDING("is the player's"); }
void GunController::UpdateSensitivity() { PENDING("is the player's"); }
void GunController::LoadAllGun(bool isFireSpeedBoosted) { PENDING("is the player's"); }
void GunController::LoadGun(int gunId) { PENDING("is the player's"); }
void GunController::UnLoadGun() { PENDING("is the player's"); }
void GunController::UnLoad() { PENDING("is the player's"); }
void GunController::ShowHandandGun(bool visible) { PENDING("is the player's"); }
Row<GunConfigRecord> GunController::configAnim() const {
    PENDING("is the player's");
    return {};
}
void GunController::SetStatusAndPlayAni(const SetStatusEvent& request) { PENDING("is the player's"); }
void GunController::EndHandAnimationEvt(GunAnimIdx clip) { PENDING("is the player's"); }
bool GunController::IsChangeHandStatus() {
    PENDING("is the player's");
    return {};
}
void GunController::PlayHandAnimation(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayGunAnimation(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayCamAnimation(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayGrenadeAnimation(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayHandAnimationLoop(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayGunAnimationLoop(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayCamAnimationLoop(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayHandSetLastHit(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayGunSetLastHit(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayCamSetLastHit(GunAnimIdx clip) { PENDING("is the player's"); }
void GunController::PlayFireEffect(std::string_view flash) { PENDING("is the player's"); }
void GunController::SetEFShootColor(std::string_view colour) { PENDING("is the player's"); }
void GunController::UpdateEnvLightToPlayer() { PENDING("is the player's"); }
void GunController::AutoAimEffectMove(Ref<ZombiePartDetectOnHit> part, const Vec3& des, bool freezeBySkin) {
    PENDING("is the player's");
}
void GunController::SmokeTrailEffectMove(const Vec3& des) { PENDING("is the player's"); }
void GunController::ShockWaveEffectMove(const Vec3& des, bool freezeBySkin) { PENDING("is the player's"); }
void GunController::FlameEffectMove(const Vec3& des, bool freezeBySkin) { PENDING("is the player's"); }
void GunController::ArrowEffectMove(const Vec3& des, bool freezeBySkin) { PENDING("is the player's"); }
void GunController::BulletBurstEffect(const Vec3& des) { PENDING("is the player's"); }
void GunController::Despawn(Ref<SceneObject> trail) { PENDING("is the player's"); }
bool GunController::GetGunMulBarrel() const {
    PENDING("is the player's");
    return {};
}
Ref<SceneObject> GunController::GetPosGunBarrel() const {
    PENDING("is the player's");
    return {};
}
void GunController::PlaySoundShoot() const { PENDING("is the player's"); }
void GunController::PlaySoundShootStart() const { PENDING("is the player's"); }
void GunController::PlaySoundShootEnd() const { PENDING("is the player's"); }
void GunController::PlayReloadSound() { PENDING("is the player's"); }
void GunController::PlayLoadSound() { PENDING("is the player's"); }
void GunController::SpawnSniperBullet(const Vec3& des, Ref<ZombieBase> zombie) { PENDING("is the player's"); }
Ref<SceneObject> GunController::SpawnBloodSniper(const Vec3& position) {
    PENDING("is the player's");
    return {};
}
void GunController::PlayEffectHeadShotSniper(const Vec3& position) { PENDING("is the player's"); }
Routine GunController::PlayEffectBloodPool(Vec3 position, float delay) {
    PENDING("is the player's");
    co_return;
}
void GunController::OnStart() {}
void GunController::OnFrame() {}
void GunController::OnLateFrame() {}
void GunController::ReadStats() { PENDING("is the player's"); }
void GunController::FillFirstClip(bool first) { PENDING("is the player's"); }
void GunController::LendArrows(int stock) { PENDING("is the player's"); }
void GunController::Shoot() { PENDING("is the player's"); }
void GunController::MoveHandsToFire(bool isFirstTime) { PENDING("is the player's"); }
void GunController::StartShooting() { PENDING("is the player's"); }
void GunController::StartReload() { PENDING("is the player's"); }
Routine GunController::AutoReloadStart(float delay) {
    PENDING("is the player's");
    co_return;
}
bool GunController::HasReserve() const {
    PENDING("is the player's");
    return {};
}
void GunController::Refill() { PENDING("is the player's"); }
void GunController::BringNextGun() { PENDING("is the player's"); }
void GunController::WidenSpread(float amount) { PENDING("is the player's"); }
void GunController::RecoverSpread() { PENDING("is the player's"); }
void GunController::StepSpread() { PENDING("is the player's"); }
void GunController::UpdateZoomSlider() { PENDING("is the player's"); }
void GunController::UpdateZoom() { PENDING("is the player's"); }
Routine GunController::WaitShootSniper(float wait) {
    PENDING("is the player's");
    co_return;
}
void GunController::LookThroughScope() { PENDING("is the player's"); }
void GunController::LeaveScope() { PENDING("is the player's"); }
void GunController::EndZoomOut() { PENDING("is the player's"); }
void GunController::PrepareGun(const UpgradeWeaponRecord& record, bool isFireSpeedBoosted) {
    PENDING("is the player's");
}
void GunController::PrepareEffects(GunType kind) { PENDING("is the player's"); }
void GunController::Dismount() { PENDING("is the player's"); }
void GunController::ShowGunHolders(bool shown) { PENDING("is the player's"); }
Ref<GunAnimEvent> GunController::Model() const {
    PENDING("is the player's");
    return {};
}
void GunController::EnterStatus(TwoHandStatus status) { PENDING("is the player's"); }
Routine GunController::SetStatus(SetStatusEvent request) {
    PENDING("is the player's");
    co_return;
}
Routine GunController::WaitForEndAnimation(GunAnimIdx clip, float seconds) {
    PENDING("is the player's");
    co_return;
}
void GunController::PlaceHands(bool forGrenade) { PENDING("is the player's"); }
void GunController::EndTakeDown() { PENDING("is the player's"); }
void GunController::EndThrow() { PENDING("is the player's"); }
bool GunController::IsCameraBusy() const {
    PENDING("is the player's");
    return {};
}
float GunController::SpeedOf(GunAnimIdx clip) const {
    PENDING("is the player's");
    return {};
}
void GunController::ChooseFlashColour() { PENDING("is the player's"); }
void GunController::ChooseTrails() { PENDING("is the player's"); }
void GunController::SetFlashColour(std::string_view colour) { PENDING("is the player's"); }
void GunController::PlayMuzzleLight() { PENDING("is the player's"); }
void GunController::StepMuzzleLight() { PENDING("is the player's"); }
void GunController::PlaySplash() { PENDING("is the player's"); }
Ref<SceneObject> GunController::SpawnMyTrail(const Vec3& position) {
    PENDING("is the player's");
    return {};
}
Ref<SceneObject> GunController::SpawnSmokeTrail(const Vec3& position) {
    PENDING("is the player's");
    return {};
}
Ref<SceneObject> GunController::SpawnAtMuzzle(std::string_view effect) const {
    PENDING("is the player's");
    return {};
}
Routine GunController::SetVisibleDirection(float delay, bool visible) {
    PENDING("is the player's");
    co_return;
}
void PlayerController::Describe(ClassList<PlayerController>& it) {}
std::string_view PlayerController::BoostHints(BoostItems boost) {
    PENDING("is the player's");
    return {};
}
void PlayerController::Init() { PENDING("is the player's"); }
void PlayerController::UnLoad() { PENDING("is the player's"); }
void PlayerController::PlayerPow() { PENDING("is the player's"); }
void PlayerController::PlayerUnPow() { PENDING("is the player's"); }
int PlayerController::maxHP() const {
    PENDING("is the player's");
    return {};
}
void PlayerController::SetMaxHP(int value) { PENDING("is the player's"); }
int PlayerController::curHP() const {
    PENDING("is the player's");
    return {};
}
void PlayerController::SetCurHP(int value) { PENDING("is the player's"); }
void PlayerController::SetRegHP(int value) { PENDING("is the player's"); }
void PlayerController::SetMaxMP(int value) { PENDING("is the player's"); }
void PlayerController::SetCurMP(int value) { PENDING("is the player's"); }
void PlayerController::SetRegMP(int value) { PENDING("is the player's"); }
void PlayerController::RefreshHpAndMp() { PENDING("is the player's"); }
void PlayerController::PlusHeath(int value) { PENDING("is the player's"); }
void PlayerController::BeHit(int dame, ZombieModel myModel, Ref<ZombieBase> attacker, Ref<Tracked> obj) {
    PENDING("is the player's");
}
void PlayerController::PlayerDead() { PENDING("is the player's"); }
void PlayerController::Revive(bool isUseGrenades) { PENDING("is the player's"); }
float PlayerController::ClampRotate(float yaw) const {
    PENDING("is the player's");
    return {};
}
float PlayerController::ClampPitch(float pitch) const {
    PENDING("is the player's");
    return {};
}
float PlayerController::RandomValidAngle() const {
    PENDING("is the player's");
    return {};
}
void PlayerController::UpdateCamera(const Vec2& delta, SmoothType smoothType) { PENDING("is the player's"); }
void PlayerController::CameraBossDead() { PENDING("is the player's"); }
void PlayerController::CameraGrenadesExplose() { PENDING("is the player's"); }
void PlayerController::CameraLose() { PENDING("is the player's"); }
Vec3 PlayerController::getStandingPosition() const {
    PENDING("is the player's");
    return {};
}
void PlayerController::setStandingPosition(const Vec3& point) { PENDING("is the player's"); }
void PlayerController::MoveToNewPosition(Row<PlayerMovingRecord> move) { PENDING("is the player's"); }
void PlayerController::MoveToNewPosition(Row<ConfigPlayerPositionRecord> position, float speed) {
    PENDING("is the player's");
}
void PlayerController::SetDefaultStandPos(int line, int colum) { PENDING("is the player's"); }
void PlayerController::Replay() { PENDING("is the player's"); }
int PlayerController::grenadesCount() const {
    PENDING("is the player's");
    return {};
}
void PlayerController::SetGrenadesCount(int value) { PENDING("is the player's"); }
int PlayerController::aidKitCount() const {
    PENDING("is the player's");
    return {};
}
void PlayerController::SetAidKitCount(int value) { PENDING("is the player's"); }
void PlayerController::Fire(bool isFirstTime) { PENDING("is the player's"); }
void PlayerController::SimulateFire() { PENDING("is the player's"); }
void PlayerController::ThrowGrenades(Ref<SceneObject> grenadeCountEffect) { PENDING("is the player's"); }
void PlayerController::OnThrowingGrenades() { PENDING("is the player's"); }
void PlayerController::ThrowsGrenadePvP(const Vec3& dir, const Vec3& pos, Ref<BattlePlayer> who) {
    PENDING("is the player's");
}
void PlayerController::UseGrenades(const Vec3& point) { PENDING("is the player's"); }
void PlayerController::UseMiniGrenades(const Vec3& point, bool freezeBySkin) { PENDING("is the player's"); }
void PlayerController::UseAidKid(Ref<SceneObject> aidCountEffect, Ref<SceneObject> tweealphRestoreHPOB) {
    PENDING("is the player's");
}
void PlayerController::CallDrone(int droneId) { PENDING("is the player's"); }
void PlayerController::InitDrone(int droneId, Ref<Template> original) { PENDING("is the player's"); }
void PlayerController::ResetDronePos() { PENDING("is the player's"); }
bool PlayerController::IsFireSpAbReady() const {
    PENDING("is the player's");
    return {};
}
bool PlayerController::IsNovaSpAbReady() const {
    PENDING("is the player's");
    return {};
}
bool PlayerController::IsLightningSpAbReady() const {
    PENDING("is the player's");
    return {};
}
bool PlayerController::IsFireEnvirSpAbReady() const {
    PENDING("is the player's");
    return {};
}
void PlayerController::UseSpAb(SpAb& ability) { PENDING("is the player's"); }
void PlayerController::UseSpAb(SpAb& ability, const Vec3& point) { PENDING("is the player's"); }
void PlayerController::UseFireSpAbForGrenades(const Vec3& point) { PENDING("is the player's"); }
void PlayerController::UseFireEnvirSpAb(const Vec3& point) { PENDING("is the player's"); }
void PlayerController::UseNovaSpAb(const Vec3& point) { PENDING("is the player's"); }
void PlayerController::UseFireSpecial(const Vec3& point) { PENDING("is the player's"); }
bool PlayerController::UseSpAbCallBack(SpAb& ability, const Vec3& from, const Vec3& to) {
    PENDING("is the player's");
    return {};
}
void PlayerController::PlayLightingShow() { PENDING("is the player's"); }
void PlayerController::OnCreate() {}
void PlayerController::OnFrame() {}
void PlayerController::EnterArena() { PENDING("is the player's"); }
void PlayerController::StepState() { PENDING("is the player's"); }
bool PlayerController::CanBeHit() const {
    PENDING("is the player's");
    return {};
}
void PlayerController::Regenerate() { PENDING("is the player's"); }
void PlayerController::ShowHit(ZombieModel myModel, Ref<ZombieBase> attacker, bool isThrown) {
    PENDING("is the player's");
}
void PlayerController::TakeViewLimits() { PENDING("is the player's"); }
bool PlayerController::IsViewHeld() const {
    PENDING("is the player's");
    return {};
}
void PlayerController::EaseView() { PENDING("is the player's"); }
void PlayerController::StepDeathView() { PENDING("is the player's"); }
void PlayerController::EndDeathView() { PENDING("is the player's"); }
void PlayerController::TakeFirstPosition() { PENDING("is the player's"); }
void PlayerController::MakeWalker() { PENDING("is the player's"); }
void PlayerController::UpdatePlayerPos() { PENDING("is the player's"); }
bool PlayerController::HasArrived() const {
    PENDING("is the player's");
    return {};
}
Ref<PointStandOnScene> PlayerController::StandGrid() {
    PENDING("is the player's");
    return {};
}
void PlayerController::Step(int lines, int columns) { PENDING("is the player's"); }
void PlayerController::ShowExplosion(const Vec3& point) { PENDING("is the player's"); }
void PlayerController::CallChosenDrone() { PENDING("is the player's"); }
void PlayerController::MakeAbilities() { PENDING("is the player's"); }
void PlayerController::StepAbilities() { PENDING("is the player's"); }
void PlayerController::OnfinishedGrenade() {}
void PlayerController::OnfinishedFireEnvir() {}
void PlayerController::OnfinishedNova() {}
Routine PlayerController::StopLightingShow() {
    PENDING("is the player's");
    co_return;
}
void CameraAnim::PlayCamAnim(PosCamAnim kind) { PENDING("is the player's"); }
void CameraAnim::SimulatePlayCamAnim() { PENDING("is the player's"); }
void CameraAnim::PlayCamPlayerMove() { PENDING("is the player's"); }
void CameraAnim::StopCamPlayerMove() { PENDING("is the player's"); }
void CameraAnim::SetAnimationSpeed(float speed) { PENDING("is the player's"); }
bool CameraAnim::isPlayingAnim() const {
    PENDING("is the player's");
    return {};
}
void CameraAnim::Describe(ClassList<CameraAnim>& it) {}
void CameraAnim::OnCreate() {}
void InputManager::Describe(ClassList<InputManager>& it) {}
void InputManager::OnStart() {}
void InputManager::OnLateFrame() {}
void InputManager::BeginDrag(const Finger& finger, const PlayerController& aimer) { PENDING("is the player's"); }
void InputManager::Drag(const Finger& finger, PlayerController& aimer) { PENDING("is the player's"); }
int OverHeatUIControl::RepairPrice(float heat, std::uint32_t fullPrice) {
    PENDING("is the player's");
    return {};
}
void OverHeatUIControl::SetData(int gunId) { PENDING("is the player's"); }
void OverHeatUIControl::OnCoolDownGunClick() {}
void OverHeatUIControl::GetDataIngame() { PENDING("is the player's"); }
float OverHeatUIControl::GetPercentDamageIngame(int gunId) const {
    PENDING("is the player's");
    return {};
}
void OverHeatUIControl::RefreshInGame(int gunId) { PENDING("is the player's"); }
void OverHeatUIControl::Describe(ClassList<OverHeatUIControl>& it) {}
void OverHeatUIControl::OnStart() {}
void OverHeatUIControl::OnEnable() {}
void OverHeatUIControl::OnPause(bool paused) {}
void OverHeatUIControl::OnFrame() {}
void OverHeatUIControl::ShowGun() { PENDING("is the player's"); }
void OverHeatUIControl::RefreshView() { PENDING("is the player's"); }
void OverHeatUIControl::ShowBar(float heat) { PENDING("is the player's"); }
void OverHeatUIControl::ShowDamageLoss(int percentLeft) { PENDING("is the player's"); }
void OverHeatUIControl::Repair() { PENDING("is the player's"); }
float OverHeatUIControl::HeatInBattle(int gunId) const {
    PENDING("is the player's");
    return {};
}

}  // namespace game
