// Single items that are fetched when a screen first needs them: one mechanism, and a row for each kind of item.

#include <algorithm>

#include "engine/assets/Image.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/ui/Atlas.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/online/bundles/DownloadReports.hpp"
#include "game/services/NetworkInfos.hpp"

namespace game {
namespace {

// What a failure callback is given.
constexpr int AlreadyRunning = 0;
// Shared by two cases: the item is at hand already, or CanFetch refused. A caller that must tell
// them apart has to ask the matching cache check itself.
constexpr int AtHandOrOffline = 1;
// Means that no finished bundle could be had. While the bundle configuration is not loaded it can
// also come early, with the download still going on.
constexpr int NoBundle = -1;

// These names go to BundleFile as they stand, which matches the Skin kind: no prefix, and blanks
// kept.
constexpr std::string_view GoldenSkins[] = {"M1911_1", "AK47_4", "FlameThrower_5", "Laser_2",
                                            "M3S90_1", "M249_1", "McMilanCS5_1",   "MP5_1"};

// ---- The kinds ------------------------------------------------------------------------------------------------------

/// Under which name analytics hears of a download.
enum class Reported { Never, ByItem, ByKey };

// Each kind of item is a row of constants and function pointers, so RequestItem and DownloadItem
// need no branch on the kind. A new kind needs a row, a list of running keys on the hub and a
// public request method.
struct ItemKind {
    std::string_view keyPrefix = {};  ///< with the item's name it makes the key, which names the bundle
    bool keyKeepsBlanks = false;
    // A pointer to a member of the hub, not to one common list, so that each kind keeps its
    // running downloads apart.
    std::vector<std::string> ZSystem::*keysInProgress;
    // Receives the bare item name and not the key, so takeFrom must fill the cache under the name
    // that is looked up here.
    bool (*isAtHand)(std::string_view item);
    void (*takeFrom)(Bundle& bundle, std::string_view item);
    Reported reported = Reported::Never;
    bool answersOnce = false;  ///< it gives no early `NoBundle` while the list of bundles is missing
};

// Undoes the ToText of RequestDownloadDroneDataFromCDN. Because value() demands a parsed number, a
// drone request must carry a whole number such as 7.
int DroneIdOf(std::string_view item) { return ParseWhole(item).value(); }

// The bundle is searched by the name without blanks, but the cache entry uses the name as given,
// because IsGunImageInCache is asked with the latter.
void TakeGunImage(Bundle& bundle, std::string_view gunImage) {
    BundleUtil::gunImageCache->Set(gunImage, bundle.Get<Image>(ZUtil::AntiSpace(gunImage)));
}

// Fills two caches from one bundle: atlases for the skin and its effect, then materials. The
// skin's own atlas is fetched without a Has test, so the bundle is expected to hold it; the effect
// and the materials are optional.
void TakeSkin(Bundle& bundle, std::string_view spriteName) {
    BundleUtil::allSkinFromCDN->Set(spriteName, bundle.Get<Atlas>(spriteName));
    const std::string effectName = ZUtil::ConvertSkinNameToEffectName(spriteName);
    if (bundle.Has(effectName)) BundleUtil::allSkinFromCDN->Set(effectName, bundle.Get<Atlas>(effectName));

    const std::string skinName = ZUtil::AntiSpace(spriteName);
    std::vector<std::string> materials = ZUtil::ConvertHandSkinNameToMaterialName(skinName);
    // The general conversion is a fallback for names that the hand conversion yields nothing for;
    // the two lists are not merged.
    if (materials.empty()) materials = ZUtil::ConvertSkinNameToMaterialName(skinName);
    for (const std::string& name : materials) {
        if (bundle.Has(name)) BundleUtil::allMaterialSkins->Set(name, bundle.Get<Material>(name));
    }
}

// Keeps hold of the bundle as well as its atlas. The atlas is what DataOfEvent tests later to tell
// whether the data is at hand.
void TakeEventData(Bundle& bundle, std::string_view /*item*/) {
    *BundleUtil::eventBundle = &bundle;
    *BundleUtil::eventAtlas = bundle.Get<Atlas>("UI_Event_CDN");
    ConfigManager::instance()->UnLoadConfigsInList(*LazyEventController::configList);
}

constexpr ItemKind GunImage{
    .keysInProgress = &ZSystem::gunImageOnDownloadProcess,
    .isAtHand = ZSystem::IsGunImageInCache,
    .takeFrom = TakeGunImage,
    .reported = Reported::ByItem,
};
// An empty value goes into the cache, as the entry itself records the arrival of the bundle.
// Analytics hears the prefixed key, unlike for gun images, which are reported by their bare name.
constexpr ItemKind GunAnimData{
    .keyPrefix = GunAnimDataPrefix,
    .keysInProgress = &ZSystem::gunAnimDataOnDownloadProcess,
    .isAtHand = ZSystem::IsGunAnimDataInCache,
    .takeFrom = [](Bundle&, std::string_view animName) { BundleUtil::gunAnimDataCache->Set(animName, {}); },
    .reported = Reported::ByKey,
};
// Just the name is recorded and the bundle is left unused; IsRegionBGLoaded then searches that
// list.
constexpr ItemKind RegionBackground{
    .keysInProgress = &ZSystem::regionBGOnDownloadProcess,
    .isAtHand = ZSystem::IsRegionBGLoaded,
    .takeFrom = [](Bundle&, std::string_view regionBG) { BundleUtil::regionBGLoaded->emplace_back(regionBG); },
    .reported = Reported::ByItem,
};
constexpr ItemKind Skin{
    .keyKeepsBlanks = true,
    .keysInProgress = &ZSystem::skinOnDownloadProcess,
    .isAtHand = ZSystem::IsSkinInCache,
    .takeFrom = TakeSkin,
    .answersOnce = true,
};
// Drone 7 has the key DroneData_7, while its cache entry is found under the number 7 and refers to
// the whole bundle, not to a single asset.
constexpr ItemKind DroneData{
    .keyPrefix = "DroneData_",
    .keysInProgress = &ZSystem::droneDataOnDownloadProcess,
    .isAtHand = [](std::string_view id) { return BundleUtil::droneDataCache->Has(DroneIdOf(id)); },
    .takeFrom = [](Bundle& bundle, std::string_view id) { BundleUtil::droneDataCache->Set(DroneIdOf(id), &bundle); },
};
constexpr ItemKind EventBanner{
    .keyPrefix = NetworkInfos::CDN_FILE_EVENT_BANNER,
    .keysInProgress = &ZSystem::bannerOnDownloadProcess,
    .isAtHand = [](std::string_view) { return static_cast<bool>(*BundleUtil::eventBanner); },
    .takeFrom = [](Bundle& bundle, std::string_view) { *BundleUtil::eventBanner = bundle.Get<Image>("Banner"); },
};
// The item name plays no part in the check or in the taking, since the event has a single slot for
// its atlas.
constexpr ItemKind DataOfEvent{
    .keyPrefix = NetworkInfos::CDN_FILE_EVENT_DATA,
    .keysInProgress = &ZSystem::eventOnDownloadProcess,
    .isAtHand = [](std::string_view) { return static_cast<bool>(*BundleUtil::eventAtlas); },
    .takeFrom = TakeEventData,
};

// ---- The mechanism --------------------------------------------------------------------------------------------------

struct ItemRequest {
    // A reference is enough because the kinds are constants that live as long as the program. The
    // other members are owned, since the routine goes on after the requesting call has returned.
    const ItemKind& kind;
    std::string item;
    Handler<> onSuccess;
    Handler<int> onFailure;

    // Identifies the item in the list of running downloads and, through BundleFile, names its
    // file. RequestItem and DownloadItem both build the key here, so the one that was added is the
    // one that gets erased.
    std::string Key() const {
        const std::string key = std::string(kind.keyPrefix) + item;
        return kind.keyKeepsBlanks ? key : ZUtil::AntiSpace(key);
    }
    std::string ReportedName() const { return kind.reported == Reported::ByKey ? Key() : item; }
};

// Takes the request by value because the coroutine is still suspended when the caller's own object
// is gone. After the wait it clears the running mark, fills the cache, reports and answers, in
// that order.
Routine DownloadItem(Ref<ZSystem> hub, ItemRequest request) {
    const ItemKind& kind = request.kind;
    const std::string file = BundleFile(request.Key());
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    // This early failure does not end the routine: the caller may hear NoBundle first and success
    // later, or NoBundle twice. Callbacks of kinds without answersOnce must be able to bear that.
    if (!downloads->ConfigLoaded() && !kind.answersOnce) {
        request.onFailure(NoBundle);
        co_await NextFrame();
    }
    co_await downloads->WaitDownload(file);

    // Erased before the final callback, so that the callback can ask for the same item again
    // without being told AlreadyRunning.
    std::erase((*hub).*kind.keysInProgress, request.Key());
    const Ref<Bundle> bundle = downloads->GetFinishedBundle(file);
    // The cache is filled before onSuccess is called, so the callback can read the item from it at
    // once.
    if (bundle) kind.takeFrom(*bundle, request.item);
    if (kind.reported != Reported::Never) ReportDownloadEnd(request.ReportedName(), static_cast<bool>(bundle));
    if (bundle) {
        request.onSuccess();
    } else {
        request.onFailure(NoBundle);
    }
}

// HasServer must hold in any case. Beyond that, a silent request goes ahead without a look at the
// network, while another one needs either the network or a bundle that is cached already.
bool CanFetch(const ZSystem& hub, std::string_view key, bool isSilent) {
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    return downloads->HasServer() &&
           (isSilent || hub.isNetworkAvailable() || downloads->IsBundleCached(BundleFile(key)));
}

// Refusals are answered at once through onFailure. The running list is checked first, so a second
// request for an item under way gets AlreadyRunning whatever the state of the network.
void RequestItem(ZSystem& hub, const ItemRequest& request, bool isSilent) {
    const ItemKind& kind = request.kind;
    const std::string key = request.Key();
    std::vector<std::string>& inProgress = hub.*kind.keysInProgress;
    if (IsAmong(key, inProgress)) return request.onFailure(AlreadyRunning);
    if (kind.isAtHand(request.item) || !CanFetch(hub, key, isSilent)) return request.onFailure(AtHandOrOffline);

    // Listed before the routine is run, because DownloadItem erases the key after its wait. In the
    // reverse order a finished key could stay behind and block later requests.
    inProgress.push_back(key);
    if (kind.reported != Reported::Never) ReportDownloadBegin(request.ReportedName());
    hub.Run(DownloadItem(&hub, request));
}

}  // namespace

// Like its siblings, it just picks a kind and passes the callbacks on. An item that is cached
// already does not reach successCallback: it ends in failCallback with AtHandOrOffline, so callers
// should check the cache first.
void ZSystem::RequestDownloadGunImageFromCDN(std::string gunImage, Handler<> successCallback, Handler<int> failCallback,
                                             bool silentDownload) {
    RequestItem(*this, {GunImage, std::move(gunImage), successCallback, failCallback}, silentDownload);
}

void ZSystem::RequestDownloadGunAnimDataFromCDN(std::string animName, Handler<> successCallback,
                                                Handler<int> failCallback, bool silentDownload) {
    RequestItem(*this, {GunAnimData, std::move(animName), successCallback, failCallback}, silentDownload);
}

void ZSystem::RequestDownloadRegionBGFromCDN(std::string regionBG, Handler<> successCallback, Handler<int> failCallback,
                                             bool silentDownload) {
    RequestItem(*this, {RegionBackground, std::move(regionBG), successCallback, failCallback}, silentDownload);
}

void ZSystem::RequestDownloadSkinFromCDN(std::string spriteName, Handler<> successCallback, Handler<int> failCallback,
                                         bool silentDownload) {
    RequestItem(*this, {Skin, std::move(spriteName), successCallback, failCallback}, silentDownload);
}

void ZSystem::RequestDownloadDroneDataFromCDN(int droneId, Handler<> successCallback, Handler<int> failCallback,
                                              bool silentDownload) {
    RequestItem(*this, {DroneData, ToText(droneId), successCallback, failCallback}, silentDownload);
}

void ZSystem::RequestDownloadEventBannerFromCDN(Handler<> successCallback, Handler<int> failCallback,
                                                bool silentDownload) {
    RequestItem(*this, {EventBanner, "", successCallback, failCallback}, silentDownload);
}

void ZSystem::RequestDownloadEventDataFromCDN(Handler<> successCallback, Handler<int> failCallback,
                                              bool silentDownload) {
    RequestItem(*this, {DataOfEvent, "", successCallback, failCallback}, silentDownload);
}

bool ZSystem::IsGunImageInCache(std::string_view gunImage) { return BundleUtil::gunImageCache->Has(gunImage); }

bool ZSystem::IsGunAnimDataInCache(std::string_view animName) { return BundleUtil::gunAnimDataCache->Has(animName); }

bool ZSystem::IsRegionBGLoaded(std::string_view regionBG) { return IsAmong(regionBG, *BundleUtil::regionBGLoaded); }

bool ZSystem::IsSkinInCache(std::string_view spriteName) { return BundleUtil::allSkinFromCDN->Has(spriteName); }

// Asks whether the bundle files are cached, whereas IsSkinInCache looks for atlases already taken
// out of a bundle. A true result therefore does not mean that GetAtlasFromCDN finds these skins.
bool ZSystem::IsLoadAllGoldenSkins() {
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    return std::ranges::all_of(GoldenSkins,
                               [&](std::string_view skin) { return downloads->IsBundleCached(BundleFile(skin)); });
}

// Searches without starting a download, so a skin that has not been taken yet gives null. Effect
// atlases can be found too, under their effect names, as TakeSkin puts them in the same cache.
Ref<Atlas> ZSystem::GetAtlasFromCDN(std::string_view spriteName) {
    const Ref<Atlas>* atlas = BundleUtil::allSkinFromCDN->Find(spriteName);
    return atlas ? *atlas : nullptr;
}

}  // namespace game
