#include "game/shop/guns/GunModel.hpp"

#include "engine/scene/Template.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"

namespace game {

bool FindGunModel(const ItemConfig& gun) {
    if (ZSystem::IsGunAnimDataInCache(gun.animName)) return true;
    const Ref<Template> model = BundleUtil::LoadGunObject(gun.animName, gun.prefabName);
    if (model) (*BundleUtil::gunAnimDataCache)[gun.animName].Set(gun.prefabName, model);
    return static_cast<bool>(model);
}

void FetchGunModel(const ItemConfig& gun, Handler<> whenAtHand, Handler<> whenMissing) {
    if (FindGunModel(gun)) return whenAtHand();
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable() && !IsGunModelOnDevice(gun)) return whenMissing();
    hub->RequestDownloadGunAnimDataFromCDN(gun.animName, std::move(whenAtHand),
                                           On(hub, [whenMissing](int /*error*/) { whenMissing(); }));
}

Ref<Template> ScreenTemplateOf(const ItemConfig& gun) {
    return BundleUtil::LoadGunObject(gun.animName, gun.prefab3DUIName);
}

bool CanFetchGun(const ItemConfig& gun) {
    const bool isCached =
        DownloadManager::Instance()->IsBundleCached(BundleFile(gun.picName)) && IsGunModelOnDevice(gun);
    return isCached || ZSystem::instance()->isNetworkAvailable();
}

std::string GunModelBundle(const ItemConfig& gun) { return BundleFile(GunAnimDataBundle(gun.animName)); }

bool IsGunModelOnDevice(const ItemConfig& gun) {
    return DownloadManager::Instance()->IsBundleCached(GunModelBundle(gun));
}

}  // namespace game
