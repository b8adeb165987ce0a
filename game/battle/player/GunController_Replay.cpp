#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/TweensBelow.hpp"
#include "game/battle/scene/CameraMoveLastShot.hpp"
#include "game/battle/scene/SniperBullet.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float ReplayTimeScale = 0.05f;

/// The ride's picture is smeared, and the bullet would be a cloud in it. So a camera of its own paints it over that.
void KeepBulletSharp(Camera& camera) {
    const Ref<Camera> closeUp = Scenes::Make("BulletCamera", camera.Object())->Add<Camera>();
    closeUp->fieldOfView = camera.fieldOfView;
    closeUp->nearPlane = camera.nearPlane;
    closeUp->order = camera.order + 1;
    closeUp->layers = Layer::Mask(Layer::Bullets);
    camera.layers &= ~closeUp->layers;
}

/// Hangs the camera behind the bullet. Places are in the bullet's space, which is small.
void RideBullet(Camera& camera, Ref<SceneObject> bullet, bool comesFromScope) {
    camera.Object().PutUnder(bullet);
    if (comesFromScope) {
        camera.Object().SetLocalPosition({-78, 15, -510});
        camera.Object().SetLocalRotation({});
    }
    camera.fieldOfView = 45;
    camera.nearPlane = 0.01f;
    KeepBulletSharp(camera);

    const Ref<CameraMoveLastShot> sweep = camera.Object().GetOrAdd<CameraMoveLastShot>();
    sweep->SetOn(true);
    sweep->SetupRange({-20, -5, -225}, {20, 10, -175});
    sweep->SetupSpeed({250, 100, 1500}, {750, 600, 10000});
    sweep->StartMoving();
}

/// The floor within a unit below or above a point, else the point itself.
Vec3 FloorNear(const Vec3& point) {
    for (const Vec3& way : {-Axis::Up, Axis::Up})
        if (const std::optional<Hit> hit = Physics::CastRay(point, way, 1)) return hit->point;
    return point;
}

}  // namespace

void GunController::SpawnSniperBullet(const Vec3& des, Ref<ZombieBase> zombie) {
    // Only the bullet can end the replay, so without one none begins.
    const Ref<SceneObject> bullet = SpawnAtMuzzle(strBulletSniper);
    if (!bullet) return;

    const Ref<ZSystem> hub = ZSystem::instance();
    if (handAnimation) handAnimation->SetOn(false);
    Gameplay::instance()->playingLastShotSniperStep = ReplayStep::BulletFlies;
    Gameplay::instance()->PauseAllZombie();
    hub->sniperBullet = bullet;
    bullet->Get<SniperBullet>()->Init(des, zombie);

    RideBullet(*hub->player->mainCamera, bullet, isZoomIn);
    Hud()->ShowZoomSniperUI(false);
    Hud()->VisibleAll(false);
    ShowHandandGun(true);
    // The camera passes the gun from behind, and would see arms without a body.
    handMesh->SetOn(false);
    Clock::SetScale(ReplayTimeScale);
}

Ref<SceneObject> GunController::SpawnBloodSniper(const Vec3& position) {
    if (!effectBlood) return nullptr;
    effectBlood->SetPosition(position);
    effectBlood->SetOn(true);
    return effectBlood;
}

void GunController::PlayEffectHeadShotSniper(const Vec3& position) {
    EffectPoolManager::instance()->SpawnEff(strHeadshotSniper, position);
}

Routine GunController::PlayEffectBloodPool(Vec3 position, float delay) {
    co_await Seconds(delay);
    if (lastHitZombiePart) position = lastHitZombiePart->Position();
    const Ref<SceneObject> pool = EffectPoolManager::instance()->SpawnEff(strBloodPool, FloorNear(position));
    if (!pool) co_return;
    pool->SetLocalScale(1);
    PlayTweensBelow(pool);
}

}  // namespace game
