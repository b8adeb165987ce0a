#include "game/battle/scene/AutoPlay.hpp"

#include <algorithm>
#include <limits>

#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/battle/zombies/pool/ZombieSpawned.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr double LongestBurstSeconds = 1;

const FastColliderNode& HeadOf(const ZombieBase& zombie) {
    return zombie.headPart->Get<FastCollider>()->colliderNodes.at(0);
}
const FastColliderNode& ShapeOf(const SceneObject& stone) {
    return stone.Below<FastCollider>(Which::Any)->colliderNodes.at(0);
}

/// From where the shots start: the eye, or a crossbow's aim line.
Vec3 WayToAimAt(const Vec3& point) {
    const PlayerController& player = Player();
    const bool isCrossbow = player.gun->gunID == GunInfos::Crossbow_001;
    return point - (isCrossbow ? *player.gun->directionLineForCrossbow : player.Object()).Position();
}

float DegreesOff(const Vec3& point) { return Angle(WayToAimAt(point), Player().Object().Forward()); }

/// How far off a shot at the shape's centre may go and still hit it.
float DegreesToEdgeOf(const FastColliderNode& shape) {
    return glm::degrees(std::atan2(shape.GetWorldRadius(), glm::length(WayToAimAt(shape.GetWorldCenter()))));
}

/// The lowest is shot first: a metre counts as much as forty degrees.
float ScoreOfTarget(const Vec3& aimPoint, const Vec3& bodyPoint) {
    return glm::distance(Player().Object().Position(), bodyPoint) * 10 + DegreesOff(aimPoint) * 0.25f;
}

float ScoreOfZombie(const ZombieBase& zombie) {
    Vec3 head = HeadOf(zombie).GetWorldCenter();
    Vec3 body = zombie.Object().Position();
    const ZombieModel kind = zombie.GetZombieType();
    if (kind == ZombieModel::Desmodus || kind == ZombieModel::CrawlCeiling)
        head.y = body.y = Player().Object().Position().y;
    return ScoreOfTarget(head, body);
}

bool IsLiving(Ref<ZombieBase> zombie) { return zombie && zombie->IsLiving(); }

bool IsOpenToShots(Ref<ZombieBase> zombie) {
    return IsLiving(zombie) && !zombie->isImmune() && !zombie->isBehindWall(Player().mainCamera->Object());
}

}  // namespace

void AutoPlay::UpdateAutoInBattle() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const GunController& gun = *Player().gun;
    if (ZSystem::GetCurBulletGun(gun.gunID) / 2 < gun.clipSize && hub->CheckCanBuySomeBullet(gun.gunID))
        Hud()->BtnBulletOnClick();
    if (Hud()->ReadyForRage() && hub->zombilePool->NumOfActiveZombie() > 0 && Gameplay::instance()->isPlayerLowHP)
        Hud()->BtnPowOnClick();
    if (clumsiness > 0) return FightClumsily();

    DropTargets();
    if (!curtargetzombie) curtargetzombie = FindTargetZombie();
    if (!stone) stone = FindStone();

    if (curtargetzombie || stone) return RotateTowardsTarget();
    if (gun.curBullet() < gun.clipSize) Hud()->ReloadBtnOnClick();
}

void AutoPlay::DropTargets() {
    const bool isBurstOver = isShot && Clock::GameTime() - timestartshot > LongestBurstSeconds;
    const bool dropsZombie = curtargetzombie && !IsLiving(curtargetzombie);
    const bool dropsStone = stone && !stone->IsActive();
    if (dropsZombie || isBurstOver) curtargetzombie = nullptr;
    if (dropsStone || isBurstOver) stone = nullptr;
    if (dropsZombie || dropsStone || isBurstOver) ReleaseTrigger();
}

void AutoPlay::ReleaseTrigger() {
    Hud()->SimulateFireButtonFressed(false);
    isShot = false;
}

Ref<ZombieBase> AutoPlay::FindTargetZombie() {
    Ref<ZombieBase> best;
    float lowest = std::numeric_limits<float>::max();
    for (const Ref<ZombieBase> zombie : ZSystem::instance()->zombilePool->zombiesSpawned) {
        if (!IsOpenToShots(zombie) || !zombie->headPart) continue;
        const float score = ScoreOfZombie(*zombie);
        if (score >= lowest) continue;
        best = zombie;
        lowest = score;
    }
    return best;
}

Ref<SceneObject> AutoPlay::FindStone() {
    const Ref<ZombieBase> boss = ZSystem::instance()->boss;
    if (!boss || boss->GetZombieType() != ZombieModel::Rocky || !IsOpenToShots(boss)) return nullptr;
    if (boss->stateManager && boss->stateManager->currentState == ZombieState::Throw) return nullptr;

    Ref<SceneObject> best;
    float lowest = std::numeric_limits<float>::max();
    for (const Ref<SceneObject> thrown : boss->ThrownObjects()) {
        if (!thrown || !thrown->IsActive()) continue;
        const float score = ScoreOfTarget(ShapeOf(*thrown).GetWorldCenter(), thrown->Position());
        if (score >= lowest) continue;
        best = thrown;
        lowest = score;
    }
    return best;
}

void AutoPlay::RotateTowardsTarget() {
    const FastColliderNode& shape = stone ? ShapeOf(*stone) : HeadOf(*curtargetzombie);
    // A distant head fills less than a degree, and one that stands still would be missed for ever.
    const float goodAim = std::min(DegreesOfGoodAim, DegreesToEdgeOf(shape));
    if (!AimAt(shape.GetWorldCenter(), RotateSpeed, goodAim)) return;
    Hud()->SimulateFireButtonFressed(true);
    if (!std::exchange(isShot, true)) timestartshot = Clock::GameTime();
}

bool AutoPlay::AimAt(const Vec3& point, float speed, float degreesOfGoodAim) {
    if (DegreesOff(point) <= degreesOfGoodAim) return true;
    SceneObject& eye = Player().Object();
    const Quat turn =
        Towards(Quat(), TurnBetween(eye.Forward(), WayToAimAt(point)), glm::degrees(speed * Clock::FrameTime()));
    eye.SetRotation(Facing(turn * eye.Forward()));
    // Else the view would swing back when the bot is switched off.
    Player().SetPlayerRotation(eye.Rotation());
    return false;
}

void AutoPlay::AutoShotWhenRage(Row<ZombieSpawned> target, Ref<SceneObject> thrown) {
    const Ref<ZombieBase> zombie = target ? target->zombieBase : nullptr;
    if (!thrown && !(zombie && zombie->headPart)) return;
    if (DegreesOff((thrown ? ShapeOf(*thrown) : HeadOf(*zombie)).GetWorldCenter()) < DegreesOfGoodAim)
        Hud()->SimulateFireButtonFressed(true);
}

}  // namespace game
