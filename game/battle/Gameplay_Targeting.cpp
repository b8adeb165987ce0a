#include <algorithm>
#include <limits>

#include "engine/drawing/Camera.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float OutOfRange = std::numeric_limits<float>::max();

bool IsAlive(Ref<ZombieBase> zombie) { return zombie && zombie->IsInitialized() && !zombie->isDead(); }

bool HasHeadToShoot(Ref<ZombieBase> zombie) { return IsAlive(zombie) && zombie->headPart && zombie->headCollider; }

bool IsInPlayersSight(const ZombieBase& zombie) { return !zombie.isBehindWall(Player().mainCamera->Object()); }

/// While a zombie appears, no shot takes its head's last hit point.
bool IsSparedWhileAppearing(const ZombieBase& zombie) {
    return zombie.stateManager && zombie.stateManager->currentState == ZombieState::Appear && zombie.curHeadHP == 1;
}

float DistanceFromPlayer(const SceneObject& object) {
    return glm::distance(object.Position(), Player().Object().Position());
}

/// The nearest thing that a boss has thrown, if it is nearer than the boss.
Ref<SceneObject> NearestProjectileOf(ZombieBase& boss) {
    Ref<SceneObject> nearest;
    float best = DistanceFromPlayer(boss.Object());
    for (const Ref<SceneObject> thrown : boss.ThrownObjects()) {
        if (!thrown || !thrown->IsActive() || DistanceFromPlayer(*thrown) >= best) continue;
        nearest = thrown;
        best = DistanceFromPlayer(*thrown);
    }
    return nearest;
}

/// The way that the player must face to hit a shape's first capsule.
Vec3 AimAt(const FastCollider& shape) {
    const PlayerController& player = Player();
    const bool isCrossbow = player.gun->gunID == GunInfos::Crossbow_001;
    const Vec3 from = (isCrossbow ? *player.gun->directionLineForCrossbow : player.Object()).Position();
    return shape.colliderNodes.at(0).GetWorldCenter() - from;
}

}  // namespace

bool Gameplay::AutoFindTarget() {
    const bool holdsRegularTarget = target && !(target->zombieBase && target->zombieBase->IsBoss());
    if (holdsRegularTarget) {
        FollowTarget();
    } else {
        SearchTarget();
    }

    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->autoPlay().isAutoPlayBattle) hub->autoPlay().AutoShotWhenRage(target, stone);

    const auto canBeShot = [](Row<ZombieSpawned> entry) {
        return HasHeadToShoot(entry->zombieBase) && IsInPlayersSight(*entry->zombieBase);
    };
    return target || stone || std::any_of(progress->onField.begin(), progress->onField.end(), canBeShot) ||
           (hub->boss && !hub->boss->isDead());
}

void Gameplay::SearchTarget() {
    const Row<UpgradeWeaponRecord> gun = Gunfire::instance()->gunConfigCur;
    const bool shootsThroughWalls = gun && gun->armorPiercing;
    Row<ZombieSpawned> boss;
    float best = OutOfRange;
    for (const Row<ZombieSpawned> entry : progress->onField) {
        const Ref<ZombieBase> zombie = entry->zombieBase;
        if (!HasHeadToShoot(zombie) || !(shootsThroughWalls || IsInPlayersSight(*zombie))) continue;
        if (zombie->IsBoss()) boss = entry;
        if (const float distance = DistanceFromPlayer(zombie->headCollider->Object()); distance < best) {
            target = entry;
            best = distance;
        }
    }
    if (boss) {
        target = boss;
        stone = NearestProjectileOf(*boss->zombieBase);
    }

    Ref<FastCollider> shape = stone ? stone->Below<FastCollider>(Which::Any) : nullptr;
    if (!shape && target) shape = target->zombieBase->headCollider;
    if (!shape) return;
    Tween::Complete(progress->tweener1);
    progress->tweener1 = Tween::Forward(Player().Object(), AimAt(*shape), timeChangeTarget, {.easing = Easing::Linear});
}

void Gameplay::FollowTarget() {
    const Ref<ZombieBase> zombie = target->zombieBase;
    if (!IsAlive(zombie) || !IsInPlayersSight(*zombie) || IsSparedWhileAppearing(*zombie)) {
        target = nullptr;
    } else if (!progress->tweener1) {
        Player().Object().SetForward(AimAt(*zombie->headCollider));
    }
}

Ref<ZombieBase> Gameplay::findZombieNearPosition(Vec3 point, float range, Ref<SceneObject> eye) const {
    Ref<ZombieBase> nearest;
    float best = OutOfRange;
    for (const Row<ZombieSpawned> entry : progress->onField) {
        const Ref<ZombieBase> zombie = entry->zombieBase;
        if (!IsAlive(zombie)) continue;
        const float distance = glm::distance(point, zombie->Object().Position());
        if (distance > range || distance >= best || zombie->isBehindWall(eye)) continue;
        nearest = zombie;
        best = distance;
    }
    return nearest;
}

}  // namespace game
