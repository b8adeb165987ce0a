#include "game/battle/player/GunController.hpp"

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/player/BattleBoosts.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/TestFishEye.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/loading/LoadingManager.hpp"

namespace game {

void GunController::Describe(ClassList<GunController>& it) {
    FIELDS(handModel, handMesh, gunModel, gunModelL, grenadeModel, obFire, obFire2, effectFire, lightEffect,
           EffSoundGun, CameraAnimationShake, directionLineForCrossbow, smokeTrail, strEffectLighting, strBulletSniper);
}

void GunController::OnStart() {
    const Ref<ZSystem> hub = ZSystem::instance();
    trailPool = ObjectPool::Named("TrailEffect");
    LoadAllGun(IsBoostInUse(BoostItems::IncreaseFireSpeed30));
    if (const Ref<SceneObject> trail = Scenes::Find("Eff_BulletTrail")) PutAtOrigin(*trail, obFire);

    if (CameraAnimationShake) camIsPlaying = CameraAnimationShake->Get<CameraAnim>();
    fieldOfView = curFieldOfView = hub->player->mainCamera->fieldOfView;
    sensitivity = hub->GetSensitivity();
    SetZoom(0);
}

void GunController::OnFrame() {
    if (LoadingManager::instance()->GetLoadingScene() != SceneID::End || curGunIndex < 0) return;
    if (std::exchange(fireEventStarted, false)) return Gunfire::instance()->FireDoneEvent();

    StepMuzzleLight();
    RecoverSpread();
    if (curBullet() < 1) DoReload();
    if (needLoadGun) BringNextGun();
    UpdateZoomSlider();
    UpdateZoom();
}

void GunController::OnLateFrame() { StepSpread(); }

void GunController::PutAtOrigin(SceneObject& object, Ref<SceneObject> parent) {
    object.PutUnder(parent, Keep::Local);
    object.SetLocalPosition({});
    object.SetLocalRotation({});
}

}  // namespace game
