// Where a table's text is found.

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Error.hpp"
#include "game/framework/IConfigDataTable.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/BundleUtil.hpp"

namespace game {

void IConfigDataTable::LoadFromAsset(Ref<TextAsset> asset) {
    if (!asset) Fail("Asset data is invalid");
    LoadFromString(asset->text);
}

void IConfigDataTable::LoadFromAssetPath(std::string_view assetPath) {
    if (assetPath.empty()) Fail("Asset path is null or empty");
    PENDING("searches the downloaded bundles first");
    LoadFromAsset(Resources::Get<TextAsset>(assetPath));
}

}  // namespace game
