#include "engine/assets/Resources.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/drone/Drone.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/SpAb.hpp"
#include "game/battle/player/TweensBelow.hpp"
#include "game/battle/scene/GrenadesController.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigDroneData.hpp"
#include "game/config/gear/ConfigModDrone.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/social/SocialCaptureManager.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

constexpr float ThrowingSpeed = 20;
constexpr Vec3 DroneAbove{0, 2.2f, 0};
constexpr float DroneAhead = 2;

Ref<GrenadesController> TakeGrenade(std::string_view path, const Vec3& position, const Quat& rotation) {
    return EffectPoolManager::instance()->SpawnEff(path, position, rotation)->Get<GrenadesController>();
}

Ref<Template> TemplateOfDrone(int droneId) {
    const Row<DroneDataRecord> row = ConfigManager::instance()->configDroneData()->GetDroneDataConfigById(droneId);
    return row ? BundleUtil::LoadDroneObject(droneId, row->battlePrefabPath) : nullptr;
}

}  // namespace

// ---- Firing

void PlayerController::Fire(bool isFirstTime) {
    if (!AlreadyDead() && currentPlayerState != ePlayerState::Move) gun->Fire(isFirstTime);
    *(pow ? DailyQuestManager::ShootWhileRage : DailyQuestManager::ShootBeforeRage) = true;
}

void PlayerController::SimulateFire() { gun->SimulateFire(); }

// ---- Grenades

int PlayerController::grenadesCount() const { return ZSystem::instance()->grenadesCount(); }

void PlayerController::SetGrenadesCount(int value) {
    ZSystem::instance()->SetGrenadesCount(value);
    isChangeGrenadesCount = true;
}

void PlayerController::ThrowGrenades(Ref<SceneObject> grenadeCountEffect) {
    lastAct = LastAction::Grenade;
    if (grenadesCount() > 0 && !AlreadyDead()) gun->ThrowGrenades(grenadeCountEffect);
}

void PlayerController::OnThrowingGrenades() {
    if (grenadesCount() < 1 || !Gameplay::GoesOn()) return;
    const Ref<GrenadesController> grenade =
        TakeGrenade(grenadesPrefab, grenadesPos->Position(), grenadesPos->Rotation());
    SetGrenadesCount(grenadesCount() - 1);
    grenade->ThrowGrenades(grenadesPos->Forward() * ThrowingSpeed);
    TrackingManager::GrenadeUsed();
}

void PlayerController::ThrowsGrenadePvP(const Vec3& dir, const Vec3& pos, Ref<BattlePlayer> who) {
    const Ref<GrenadesController> grenade = TakeGrenade(grenadesPrefab, pos, Facing(dir));
    grenade->SetOwner(who->Object());
    grenade->ThrowGrenades(dir * ThrowingSpeed);
}

void PlayerController::ShowExplosion(const Vec3& point) {
    SoundManager::instance()->PlayAudio2D(EffectID::Grenades_Explose);
    EffectPoolManager::instance()->SpawnEff(strExplosionMiniGrenades, point);
    CameraGrenadesExplose();
}

void PlayerController::UseGrenades(const Vec3& point) {
    ShowExplosion(point);
    UseFireSpAbForGrenades(point);
}

bool PlayerController::UseMiniGrenades(const Vec3& point, bool freezeBySkin) {
    ShowExplosion(point);
    UseFireSpAbForMiniGrenades(point);
    if (freezeBySkin) UseSpAb(*spAbIce, point);
    return !spAbFireMiniGrenade->GetListZombieAffected().empty();
}

// ---- Aid kits

int PlayerController::aidKitCount() const { return ZSystem::instance()->aidKitCount(); }

void PlayerController::SetAidKitCount(int value) {
    ZSystem::instance()->SetAidKitCount(value);
    isChangeAidKitCount = true;
}

void PlayerController::UseAidKid(Ref<SceneObject> aidCountEffect, Ref<SceneObject> tweealphRestoreHPOB) {
    if (aidKitCount() < 1 || curHP() >= maxHP() || AlreadyDead()) return;
    SetAidKitCount(aidKitCount() - 1);
    SetCurHP(maxHP());

    QuestManager::Counter(QuestType::UseAID);
    TrackingManager::AidKitUsed();
    DailyQuestManager::Counter(DailyQuestType::RestoreHealth);
    FlashOnce(aidCountEffect);
    FlashOnce(tweealphRestoreHPOB);
    SocialCaptureManager::CaptureTriggerBoost(CaptureTrigger::BoostType::Aid, 0);
}

// ---- The drone

/// The drone fights at the level that its card shows.
void PlayerController::CallChosenDrone() {
    const ModManager& mods = ModManager::Instance();
    if (ModManager::IsWorldOpsBattle()) {
        int droneId = 0, modLevel = 0;
        if (!mods.IsEquipModAndGetModInfo(ModType::Companion, droneId, modLevel, true)) return;
        level = modLevel;
        CallDrone(droneId);
    } else if (const std::optional<ModInventory> chosen = mods.GetDroneUsingInBattle()) {
        level = Whole(chosen->level);
        CallDrone(chosen->modID);
    }
}

void PlayerController::CallDrone(int droneId) {
    if (drone) return;
    if (const Ref<Template> original = TemplateOfDrone(droneId)) return InitDrone(droneId, original);

    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable() &&
        !DownloadManager::Instance()->IsBundleCached("DroneData_" + ToText(droneId) + ".qmobj"))
        return;
    const auto bring = [this, droneId] {
        if (const Ref<Template> original = TemplateOfDrone(droneId); original && !drone) InitDrone(droneId, original);
    };
    hub->RequestDownloadDroneDataFromCDN(droneId, On(this, bring), {}, true);
}

void PlayerController::InitDrone(int droneId, Ref<Template> original) {
    drone = Scenes::Copy(original)->Get<Drone>();
    drone->setConfig(ConfigManager::instance()->configModDrone()->GetModConfigByIdLevel(droneId, level));
    drone->Object().SetPosition(Object().Position() + DroneAbove);
}

void PlayerController::ResetDronePos() {
    if (!drone) return;
    drone->Object().SetPosition(Object().Position() + DroneAbove);
    if (!drone->SeePlayer()) drone->Object().SetPosition(Object().Position() + DroneAhead * getPlayerDirection());
}

}  // namespace game
