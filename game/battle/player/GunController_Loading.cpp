#include "engine/animation/ClipPlayer.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/effects/EF_GunRing_01.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/player/GunAnimEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/GunLoader.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/Flame.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"

namespace game {
namespace {

void AddClips(ClipPlayer& player, const std::vector<GunAnimData>& clips) {
    for (const GunAnimData& data : clips) player.Add(data.clip, data.name);
}

/// Gives an object a new clip player, so that no clip of an earlier gun stays. None without an object.
Ref<ClipPlayer> NewClipPlayer(Ref<SceneObject> object, const std::vector<GunAnimData>& clips) {
    if (!object) return nullptr;
    if (const Ref<ClipPlayer> old = object->Get<ClipPlayer>()) old->DestroyNow();
    const Ref<ClipPlayer> player = object->Add<ClipPlayer>();
    AddClips(*player, clips);
    return player;
}

void AddStandIns(ClipPlayer& hands) {
    for (int number = 0; GunAnimIdx{number} < GunAnimIdx::GunIdle; ++number) {
        const GunAnimIdx index{number};
        if (!hands.Has(ClipName(index))) AddClips(hands, {GunLoader::StandIn(index)});
    }
}

/// Tells how often the auto-aim gun and the flame-thrower hit the head.
void TellHeadChances(int gunId) {
    const Row<WeaponSkinRecord> skin = GunSkinManager::WornSkin(gunId);
    const int percent = skin ? skin->headShotRate : 0;
    const Ref<Gunfire> gunfire = Gunfire::instance();
    gunfire->percentAutoAimHitHead = percent != 0 ? percent : Whole(GunController::AUTO_AIMHITHEAD_RATE);
    gunfire->percentFlameHitHead = percent != 0 ? static_cast<float>(percent) / 100 : Flame::HITSHOT_PERCENT;
}

}  // namespace

// ---- Making guns ready

void GunController::LoadAllGun(bool isFireSpeedBoosted) {
    const Row<UpgradeWeaponRecord> first = ZSystem::instance()->GetCurEquipedGun(DataPlayerDefault::Default_SlotEqui1);
    if (!first) return;
    gunConfig = first;
    PrepareGun(*first, isFireSpeedBoosted);
    GunTrainManager::ReStoreUsedSkin();  // a trial lends no more of a skin than its look
}

void GunController::PrepareGun(const UpgradeWeaponRecord& record, bool isFireSpeedBoosted) {
    if (gunLoaderdic.Has(record.idItem)) return;
    gunLoaderdic[record.idItem] = std::make_shared<GunLoader>(record.idItem, isFireSpeedBoosted);
    PrepareEffects(GunType{record.gunType});
}

/// The auto-aim gun's trails depend on its skin, so `ChooseTrails` prepares those.
void GunController::PrepareEffects(GunType kind) {
    const Ref<EffectPoolManager> effects = EffectPoolManager::instance();
    switch (kind) {
    case GunType::ShotGun:
        if (trailPool && smokeTrail) trailPool->Prepare(smokeTrail, 10);
        break;
    case GunType::Lightning: effects->InitOneTime(strEffectLighting, 35); break;
    case GunType::ShockWave: effects->InitOneTime(strEffectShockWave, 10); break;
    case GunType::Flame: effects->InitOneTime(strEffectFlame, 10); break;
    case GunType::Crossbow:
        effects->InitOneTime(strEffectArrow, 10);
        effects->InitOneTime(strEffectArrowInEnv, 10);
        break;
    case GunType::Sniper:
        effects->InitOneTime(strBulletSniper, 1);
        effects->InitOneTime(strHeadshotSniper, 2);
        effects->InitOneTime(strBloodPool, 2);
        if (const Ref<Template> blood = BundleUtil::LoadTemplate(strBloodSniper))
            effectBlood = Scenes::CopySwitchedOff(blood);
        break;
    default: break;
    }
}

// ---- Into the hands and out again

void GunController::LoadGun(int gunId) {
    const std::shared_ptr<GunLoader>* loader = gunLoaderdic.Find(gunId);
    if (!loader) return;
    if (gunLoader && gunLoader != *loader) gunLoader->HideGun();
    gunLoader = *loader;
    isShoot3Steps = gunLoader->isShoot3Steps;
    gunLoader->ShowGun();

    gunModelChild = gunLoader->gunModel;
    if (gunModelChild) {
        PutAtOrigin(*gunModelChild, gunId == GunInfos::MARUSHIN_F1887 ? gunModelL : gunModel);
        gunModelChild->SetLocalScale(1);
        rings = gunModelChild->Below<EF_GunRing_01>(Which::Any);
    }
    PlaceHands(false);

    gunAnimation = NewClipPlayer(gunModelChild, gunLoader->gunAnim);
    if (gunAnimation) gunAnimation->Play(ClipName(GunAnimIdx::GunIdle));
    handAnimation = NewClipPlayer(handModel, gunLoader->handAnim);
    AddStandIns(*handAnimation);
    handAnimation->Play(ClipName(GunAnimIdx::HandIdle));
    grenadeAnimation = NewClipPlayer(grenadeModel, gunLoader->grenadeAnim);
    if (CameraAnimationShake) AddClips(*CameraAnimationShake, gunLoader->camAnim);
    TellHeadChances(gunId);
}

void GunController::UnLoadGun() {
    if (!gunLoader) return;
    if (CameraAnimationShake)
        for (const GunAnimData& kick : gunLoader->camAnim) CameraAnimationShake->Remove(kick.name);
    Dismount();
    std::exchange(gunLoader, nullptr)->HideGun();
}

void GunController::UnLoad() {
    const Ref<SceneObject> model = gunModelChild;
    Dismount();
    if (model) model->Destroy();
    gunLoader = nullptr;
    gunLoaderdic.Clear();
    curGunIndex = -1;
}

void GunController::Dismount() {
    PutAtOrigin(*obFire, handModel);
    for (const Ref<ClipPlayer> player : {handAnimation, gunAnimation, grenadeAnimation})
        if (player) player->DestroyNow();
    gunModelChild = nullptr;
    needLoadGun = true;
    handModel->SetTreeOn(false);
}

void GunController::ShowGunHolders(bool shown) {
    gunModel->SetTreeOn(shown);
    gunModelL->SetTreeOn(shown);
}

void GunController::ShowHandandGun(bool visible) {
    handMesh->SetOn(visible);
    const Ref<GunAnimEvent> model = Model();
    if (!model) return;
    if (model->gunMesh) model->gunMesh->SetOn(visible);
    model->HideMesh(visible);
}

Ref<GunAnimEvent> GunController::Model() const { return gunModelChild ? gunModelChild->Get<GunAnimEvent>() : nullptr; }

Row<GunConfigRecord> GunController::configAnim() const { return gunLoader ? gunLoader->configAnim : nullptr; }

}  // namespace game
