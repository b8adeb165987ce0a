/*
 * Builds the bundle names for a region's pictures and badges, loads them, and requests the picture
 * bundle when it is not at hand.
 */
#include "game/map/region/RegionPictures.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"

namespace game {

Ref<Image> LoadRegionPicture(int regionId, std::string_view ending) {
    return BundleUtil::LoadRegionBG(regionId, RegionPicturesBundle(regionId).append(ending));
}

Ref<Atlas> LoadSpecOpsBadges(int regionId) {
    return BundleUtil::LoadRegionSpecOpsAtlas(regionId, fmt::format("SpecOpsRegion{}", regionId));
}

bool FetchRegionPictures(int regionId, Handler<> arrived) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const std::string bundle = RegionPicturesBundle(regionId);
    // On false nothing was requested and `arrived` will not be called, so the caller must not wait
    // for it.
    if (!hub->isNetworkAvailable() && !DownloadManager::Instance()->IsBundleCached(BundleFile(bundle))) return false;
    hub->RequestDownloadRegionBGFromCDN(bundle, std::move(arrived), {});
    return true;
}

}  // namespace game
