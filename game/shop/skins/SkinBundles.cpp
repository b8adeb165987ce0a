#include "game/shop/skins/SkinBundles.hpp"

#include "engine/assets/Bundle.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"

namespace game {
namespace {

Routine AwaitSkin(Ref<ZSystem> hub, std::string name, Handler<> ended) {
    while (IsAmong(name, hub->skinOnDownloadProcess)) co_await NextFrame();
    ended();
}

}  // namespace

std::string SkinName(const WeaponSkinRecord& skin) { return skin.picName + "_" + ToText(skin.index); }

void FetchSkin(const std::string& name, Handler<> ended) {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->RequestDownloadSkinFromCDN(name, {}, {});
    hub->Run(AwaitSkin(hub, name, std::move(ended)));
}

void PutOnSkin(Renderer& gun, std::string_view name) {
    if (!ZSystem::IsSkinInCache(name)) return;
    const Ref<Bundle> bundle = DownloadManager::Instance()->GetFinishedBundle(BundleFile(name));
    const Ref<Mesh> model = bundle ? bundle->Get<Mesh>(name) : nullptr;
    if (!model) return Log::Once("The skin {} came without its model", name);

    gun.mesh = model;
    if (const Ref<SkinnedRenderer> jointed = gun.Get<SkinnedRenderer>()) {
        jointed->bones.clear();
        jointed->BindTo(*gun.Object().Parent());
    }
}

}  // namespace game
