// Where a table's text is found.

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Error.hpp"
#include "game/framework/IConfigDataTable.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {
namespace {

Ref<Bundle> BundleThatHas(std::string_view assetName) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Bundle> configBundle = hub ? hub->binaryController : nullptr;
    const Ref<Bundle> searched[] = {
        configBundle,
        *BundleUtil::firstBundle,
        *BundleUtil::requestLoadFromBundles ? *BundleUtil::abBundles : nullptr,
        *BundleUtil::masterConfigs,
        configBundle ? *BundleUtil::eventBundle : nullptr,
    };
    for (const Ref<Bundle> bundle : searched)
        if (bundle && bundle->Has(assetName)) return bundle;
    return nullptr;
}

}  // namespace

void IConfigDataTable::LoadFromAsset(Ref<TextAsset> asset) {
    if (!asset) Fail("Asset data is invalid");
    LoadFromString(asset->text);
}

void IConfigDataTable::LoadFromAssetPath(std::string_view assetPath) {
    if (assetPath.empty()) Fail("Asset path is null or empty");
    const std::string_view assetName = assetPath.substr(assetPath.rfind('/') + 1);
    const Ref<Bundle> bundle = BundleThatHas(assetName);
    LoadFromAsset(bundle ? bundle->Get<TextAsset>(assetName) : Resources::Get<TextAsset>(assetPath));
}

}  // namespace game
