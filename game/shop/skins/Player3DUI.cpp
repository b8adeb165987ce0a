#include "game/shop/skins/Player3DUI.hpp"

#include "engine/assets/Bundle.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/scene/Layer.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/arena/GearLook.hpp"
#include "game/seasons/gear/GearItem.hpp"
#include "game/shop/guns/GunModel.hpp"

namespace game {

void Player3DUI::Describe(ClassList<Player3DUI>& it) { FIELDS(GunDummy, skin); }

// ---- The gun

void Player3DUI::RefreshGun(int gunId) {
    itemConfig = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    for (const auto& [id, model] : guns) model->SetOn(id == gunId);
    if (itemConfig && !guns.Has(gunId)) CheckDownloadAndRefreshGun();
}

void Player3DUI::CheckDownloadAndRefreshGun() {
    if (FindGunModel(*itemConfig)) return UpdateGun3DDisplay();
    // By the time it arrives, another gun may be asked for.
    const auto showIfStillWanted = [this] {
        if (itemConfig && !guns.Has(itemConfig->idItem) && FindGunModel(*itemConfig)) UpdateGun3DDisplay();
    };
    ZSystem::instance()->RequestDownloadGunAnimDataFromCDN(itemConfig->animName, On(this, showIfStillWanted), {});
}

void Player3DUI::UpdateGun3DDisplay() {
    const ItemConfig& gun = *itemConfig;
    const std::string rack = NewGunType{gun.gunType} == NewGunType::ShotGun ? "ShotGun/" : "Riffle/";
    const Ref<SceneObject> mount = GunDummy->Child(rack + gun.animName);
    const Ref<Template> original = BundleUtil::LoadGunObject(gun.animName, gun.prefabName + "_PVP");
    if (!mount || !original) return Log::Once("The gear screen's figure cannot hold {}", gun.prefabName);

    const Ref<SceneObject> model = Scenes::Copy(original, mount);
    model->SetLocalPosition({});
    model->SetLocalRotation({});
    model->SetLocalScale(1);
    const Ref<Material> material = BundleUtil::LoadGunMaterial(gun.picName, gun.materialName);
    for (const Ref<Renderer> renderer : model->AllBelow<Renderer>(Which::Any)) {
        if (material) renderer->SetMaterial(material);
        renderer->Object().SetLayer(Layer::GunsInUi);
    }
    guns.Set(gun.idItem, model);
}

// ---- The gear

void Player3DUI::RefreshSkin(const OrderedMap<int, Ref<GearItem>>& selected) {
    Rows<GearRecord> gear;
    for (const auto& [tab, item] : selected) gear.push_back(item->gearrecord);
    DressInGear(*skin, gear);
}

void Player3DUI::RefreshSkin(const GearItem& tried) {
    Rows<GearRecord> gear;
    for (const auto& [type, gearId] : Profile().gearEquiped) {
        gear.push_back(GearType{type} == tried.Type() ? tried.gearrecord
                                                      : ConfigManager::instance()->configGear()->GetConfigById(gearId));
    }
    DressInGear(*skin, gear);
}

}  // namespace game
