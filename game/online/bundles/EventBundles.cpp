#include "game/online/bundles/EventBundles.hpp"

#include "engine/assets/Image.hpp"
#include "engine/net/HttpRequest.hpp"
#include "game/events/EventController.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/event_screens/EventIconOnMapController.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

/// A download that fails leaves the slot as it was.
Routine FetchInto(Static<Ref<Bundle>>* slot, std::string file) {
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    co_await downloads->WaitDownload(file);
    if (const Ref<BundleRequest> request = downloads->GetFinishedRequest(file)) **slot = request->GetBundle();
}

Routine FetchForPvP(Static<Ref<Bundle>>* slot, std::string file, Static<bool>* isInUse,
                    Static<DownloadStatus>* status) {
    **status = DownloadStatus::ONDOWNLOADING;
    co_await FetchInto(slot, file);
    **isInUse = static_cast<bool>(**slot);
    **status = **slot ? DownloadStatus::DOWNLOADED : DownloadStatus::ERROR;
}

Routine FetchPicture(std::string address, void (*use)(Held<Image>)) {
    if (address.empty()) co_return;
    const std::shared_ptr<HttpRequest> request = HttpRequest::Get(address);
    request->SetLongestSilence(BundleRequest::LongestSilence);
    while (!request->IsDone()) co_await NextFrame();
    if (const Held<Image> picture = request->Picture()) use(picture);
}

void ShowEventIconOnMap(Held<Image> picture) {
    GuiManager::instance()->bigMap->eventIconOnMapController->SetSpriteIcon(picture);
}

void ShowEventItemIcon(Held<Image> picture) { GuiManager::instance()->eventController()->SetIconEvent(picture); }

Routine DownloadEventBundle(std::string name) {
    co_await FetchInto(&BundleUtil::abBundles, std::move(name));
    *BundleUtil::requestLoadFromBundles = static_cast<bool>(*BundleUtil::abBundles);
    if (*BundleUtil::abBundles) EventStatics::LoadConfigResourceAffects(*BundleUtil::abBundles);
}

Routine LoadEventBundle(std::string name) {
    co_await FetchInto(&BundleUtil::abBundles, std::move(name));
    if (!*BundleUtil::abBundles) co_return;
    *BundleUtil::requestLoadFromBundles = true;
    BundleUtil::LoadUIEventAtlas();
    BundleUtil::LoadGloveDefault();
    BundleUtil::LoadDefaultConfig();
    EventStatics::LoadConfigResourceAffects(*BundleUtil::abBundles);
}

Routine DownloadCrossbowBundle() {
    co_await FetchInto(&BundleUtil::multiEventBundles, std::string(NetworkInfos::CDN_FILE_EVENTMULTI_BUNDLE));
    *BundleUtil::requestLoadFromMultiEventBundles = static_cast<bool>(*BundleUtil::multiEventBundles);
}

Routine LoadCrossbowBundle() {
    co_await FetchInto(&BundleUtil::multiEventBundles, std::string(NetworkInfos::CDN_FILE_EVENTMULTI_BUNDLE));
    if (!*BundleUtil::multiEventBundles) co_return;
    *BundleUtil::requestLoadFromMultiEventBundles = true;
    BundleUtil::LoadUIMonkeyEventAtlas();
}

Routine FetchIcons(std::string mapIcon, std::string eventItemIcon) {
    co_await FetchPicture(mapIcon, ShowEventIconOnMap);
    co_await FetchPicture(eventItemIcon, ShowEventItemIcon);
}

/// For a download whose progress the map shows.
void RunFromStart(ZSystem& hub, Routine download) {
    hub.downloadCDNCurrentProcess = 0;
    hub.RunRoutineOnHub(std::move(download));
}

}  // namespace

std::string EventBundles::NameForPlayer(const ZSystem& hub) {
    std::string name(NetworkInfos::CDN_FILE_EVENT_BUNDLE);
    return name.insert(name.find('.'), hub.userData->lazyEventCDNSuffix.value_or(""));
}

void EventBundles::DownloadEvent(ZSystem& hub) { RunFromStart(hub, DownloadEventBundle(NameForPlayer(hub))); }

void EventBundles::DownloadCrossbowEvent(ZSystem& hub) { RunFromStart(hub, DownloadCrossbowBundle()); }

void EventBundles::DownloadPvP(ZSystem& hub) {
    RunFromStart(hub, FetchForPvP(&BundleUtil::pvpBundles, std::string(NetworkInfos::CDN_FILE_PVP_BUNDLE),
                                  &BundleUtil::requestLoadFromPvPBundles, &BundleUtil::stPvPBundle));
}

void EventBundles::DownloadPvPScene(ZSystem& hub) {
    hub.RunRoutineOnHub(FetchForPvP(&BundleUtil::pvpScene, std::string(NetworkInfos::CDN_SCENE_PVP_BUNDLE),
                                    &BundleUtil::requestLoadFromPvPScene, &BundleUtil::stPvPScene));
}

void EventBundles::DownloadPvPWithScene(ZSystem& hub) {
    DownloadPvPScene(hub);
    DownloadPvP(hub);
}

void EventBundles::LoadEvent(ZSystem& hub) {
    if (!*BundleUtil::abBundles) hub.RunRoutineOnHub(LoadEventBundle(NameForPlayer(hub)));
}

void EventBundles::LoadCrossbowEvent(ZSystem& hub) {
    if (!*BundleUtil::multiEventBundles) hub.RunRoutineOnHub(LoadCrossbowBundle());
}

void EventBundles::DownloadIcons(ZSystem& hub, std::string mapIcon, std::string eventItemIcon) {
    hub.RunRoutineOnHub(FetchIcons(std::move(mapIcon), std::move(eventItemIcon)));
}

}  // namespace game
