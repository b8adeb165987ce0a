#include "game/shop/guns/GunPicture.hpp"

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Static.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Widget.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/skins/SkinBundles.hpp"

namespace game {
namespace {

Static<OrderedMap<int, Ref<Template>>> templates;  // by gun, those that were at hand

/// The arena's board and its log show the same few guns again and again, so each is searched once.
Ref<Template> TemplateOf(const ItemConfig& gun) {
    Ref<Template>& known = (*templates)[gun.idItem];
    if (!known) known = ScreenTemplateOf(gun);
    return known;
}

}  // namespace

void GunPicture::Show(int gunId, int skinIndex) {
    awaitedModel.clear();
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    const Ref<Template> original = gun ? TemplateOf(*gun) : nullptr;
    Get<ScreenModel>()->mesh = original ? original->Root().Get<ScreenModel>()->mesh : nullptr;

    const Row<WeaponSkinRecord> skin =
        original && skinIndex > 0 ? ConfigManager::instance()->configItemSkin()->GetSkinRecord(gun->picName, skinIndex)
                                  : nullptr;
    skinName = skin ? SkinName(*skin) : "";
    if (skin) FetchSkin(skinName, On(this, [this] { PutOnSkin(*Get<ScreenModel>(), skinName); }));
}

void GunPicture::ShowOrFetch(int gunId, int skinIndex) {
    Show(gunId, skinIndex);
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    if (!gun || Get<ScreenModel>()->mesh) return;
    awaitedModel = gun->animName;
    awaitedGun = gunId;
    awaitedSkin = skinIndex;
    FetchGunModel(*gun, {}, {});
}

void GunPicture::OnLateFrame() {
    // Another picture may have asked for the same model: then no answer comes to this one.
    if (!awaitedModel.empty() && ZSystem::IsGunAnimDataInCache(awaitedModel)) Show(awaitedGun, awaitedSkin);

    const Ref<Widget> frame = Get<Widget>();
    if (!frame) return;
    const Ref<ScreenModel> model = Get<ScreenModel>();
    model->width = frame->Width();
    model->height = frame->Height();
}

}  // namespace game
