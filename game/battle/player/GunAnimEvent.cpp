#include "game/battle/player/GunAnimEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "game/battle/player/Shading.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/ui/SwitchIfAlive.hpp"

namespace game {

void GunAnimEvent::Describe(ClassList<GunAnimEvent>& it) {
    FIELDS(gunMesh, ortherMeshs, isGunMultBarrel, lsGunBarrel);
    METHODS(EndGunAnimationEvt);
}

void GunAnimEvent::OnCreate() {
    SimplifyShaderOnWeakDevice(gunMesh);
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<UpgradeWeaponRecord> held = hub ? hub->GetCurEquipedGun(DataPlayerDefault::Default_SlotEqui1) : nullptr;
    const Row<ItemConfig> gun = held ? ConfigManager::instance()->configItem()->GetConfigByID(held->idItem) : nullptr;
    if (gun) Dress(gunMesh, ortherMeshs, BundleUtil::LoadGunMaterial(gun->picName, gun->materialName));
}

void GunAnimEvent::HideMesh(bool flag) {
    for (const Ref<SceneObject> mesh : ortherMeshs) SwitchIfAlive(mesh, flag);
}

}  // namespace game
