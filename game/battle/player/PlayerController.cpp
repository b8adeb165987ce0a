#include "game/battle/player/PlayerController.hpp"

#include "engine/assets/Bundle.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/physics/Body.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/services/AugmentedReality.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/ArmorController.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/Shading.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

/// In an AR battle the view is that of the device. One that cannot tell how it is held is aimed as in any battle.
bool FollowDevice(SceneObject& player) {
    if (ZSystem::instance()->missiontype != MissionType::AR) return false;
    const std::optional<AugmentedReality::Pose> pose = Services::Get<AugmentedReality>().DevicePose();
    if (!pose) return false;
    player.SetPosition(pose->position);
    player.SetRotation(pose->rotation);
    return true;
}

}  // namespace

void PlayerController::Describe(ClassList<PlayerController>& it) {
    FIELDS(gun, armor, cameraAnim, mainCamera, hand, grenadesPos, indicator, lightningShow, timeImmortal, speedSkill,
           rangeSkill, radius, angle, radiusSkill, speedPlayerMove);
}

std::string_view PlayerController::BoostHints(BoostItems boost) {
    using enum BoostItems;
    switch (boost) {
    case NoLimitBullet: return "NO NEED TO BUY BULLET, FOREVER!";
    case NeverReload: return "NO NEED TO RELOAD IN BATTLE";
    case IncreaseDamage50: return "ADD MORE DAMAGE IN 1 BATTLE";
    case IncreaseFireSpeed30: return "SHOOT FASTER IN 1 BATTLE";
    case DoubleGold: return "DOUBLE ALL YOUR CASH EARN";
    case DoubleFatalRate: return "X2 CRITICAL RATE IN 1 BATTLE";
    case NeverRepair: return "NO NEED TO REPAIR ARMOUR ANYMORE";
    default: return {};
    }
}

void PlayerController::OnCreate() {
    if (!mainCamera) mainCamera = Camera::Primary();
    if (!gun) gun = Object().Below<GunController>(Which::Any);
    if (const Ref<Body> body = Get<Body>()) body->freezeRotation = true;
    MakeAbilities();
    destinationRot = Object().LocalRotation();
}

void PlayerController::Init() {
    const bool isInArena = ZSystem::instance()->isInPvpBattle();
    EffectPoolManager::instance()->InitEff(strExplosionMiniGrenades, 5);
    isInArena ? EnterArena() : TakeFirstPosition();

    RefreshHpAndMp();
    if (gun) gun->Init(DataPlayerDefault::Default_SlotEqui1, true);
    if (armor) armor->Init();
    if (!isInArena) CallChosenDrone();

    regTimeCounter = Clock::RealTime();
    lightningShow->Object().PutUnder(nullptr);
    pow = false;
    canBeRotated = true;
    destinationRot = Object().LocalRotation();
    *DailyQuestManager::ShootBeforeRage = *DailyQuestManager::ShootWhileRage = false;
    SimplifyShaderOnWeakDevice(hand);
}

void PlayerController::EnterArena() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<SceneObject> combatant = Scenes::Copy((*BundleUtil::pvpBundles)->Get<Template>("BattlePlayer"));
    combatant->name = "You";
    battlePlayer = combatant->Get<BattlePlayer>();
    battlePlayer->controller = this;
    battlePlayer->country = hub->countryAutoDetect;
    battlePlayer->aliasName = ZUtil::GetString("You");
    battlePlayer->level = hub->level_pvp();
    battlePlayer->init();
    Gameplay::instance()->AddPvpPlayer(battlePlayer);
}

void PlayerController::UnLoad() {
    canBeRotated = false;
    gun->UnLoad();
}

void PlayerController::OnFrame() {
    if (!FollowDevice(Object())) EaseView();
    StepState();
    Regenerate();
    StepAbilities();
    if (updatecameradead) StepDeathView();
}

void PlayerController::StepState() {
    AutoPlay& bot = ZSystem::instance()->autoPlay();
    switch (currentPlayerState) {
    case ePlayerState::Nomal:
        if (bot.isAutoPlayBattle && !pow && !TutorialManager::AreZombiesHeld()) bot.UpdateAutoInBattle();
        break;
    case ePlayerState::BeginImmortal:
        currentTimeImmortal = 0;
        currentPlayerState = isMoving ? ePlayerState::Move : ePlayerState::Immortal;
        break;
    case ePlayerState::Immortal:
        currentTimeImmortal += Clock::FrameTime();
        if (currentTimeImmortal >= timeImmortal) currentPlayerState = ePlayerState::Nomal;
        break;
    case ePlayerState::Dead: break;
    case ePlayerState::Move: UpdatePlayerPos(); break;
    }
}

void PlayerController::Immortal() {
    if (!AlreadyDead()) currentPlayerState = ePlayerState::BeginImmortal;
}

void PlayerController::PlayerPow() {
    pow = powed = true;
    mainCamera->filters.grey = 1;
}

void PlayerController::PlayerUnPow() {
    pow = false;
    if (ZSystem::instance()->missiontype == MissionType::Endless) powed = false;
    mainCamera->filters.grey = 0;
    SetPlayerRotation(Object().Rotation());
    if (!*DailyQuestManager::ShootWhileRage) DailyQuestManager::Counter(DailyQuestType::NoShootWhileRage);
}

}  // namespace game
