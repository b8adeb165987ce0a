// What is fetched at every start. No step of it can stop the game: what does not come is taken from the built-in
// content.

#include "engine/assets/BundleCache.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/ui/Atlas.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/online/bundles/DownloadReports.hpp"
#include "game/online/bundles/EventBundles.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"

namespace game {
namespace {

constexpr float ConfigBundleSeconds = 7;

/// The time in it keeps caches on the way from answering with an old one.
std::string ConfigBundleAddress(std::string_view dataVersion) {
    return NetworkInfos::CdnAddress(fmt::format("{}/{}{}?t={}", dataVersion, NetworkInfos::CDN_FILE_GAME_CONST,
                                                NetworkInfos::OBJ_FILE_EXTENSION, Clock::Local().steps));
}

void ApplyConfigBundle(Ref<Bundle> bundle) {
    ConfigManager::instance()->UnLoad();
    ConfigManager::instance()->Init();
    EventStatics::LoadConfig(bundle);
    PaymentController::instance()->InsertEventProducts();
}

/// Downloads a fixed bundle, and calls `use` with it, or with none for a reply that is no bundle, unless it fails.
Routine FetchFixedBundle(std::string_view constantName, void (*use)(Ref<Bundle>)) {
    const std::string file(constantName);
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    co_await downloads->WaitDownload(file);
    if (const Ref<BundleRequest> request = downloads->GetFinishedRequest(file)) use(request->GetBundle());
}

void UseFirstBundle(Ref<Bundle> bundle) {
    *BundleUtil::firstBundle = bundle;
    if (!bundle) return;
    EventStatics::LoadSomethingPrerequisites();
    ConfigManager::instance()->UnLoadConfigsInFirstBundle(bundle->Names());
}

void UseSoundBundle(Ref<Bundle> bundle) {
    ReportDownloadEnd(NetworkInfos::CDN_FILE_SOUND_BUNDLE, true);
    *BundleUtil::soundBundle = bundle;
}

void UseWorldOpsBundle(Ref<Bundle> bundle) {
    *BundleUtil::worldOpsBundle = bundle;
    ReportDownloadEnd(NetworkInfos::CDN_FILE_WORLDOPS_BUNDLE, static_cast<bool>(bundle));
    if (bundle) *BundleUtil::worldOpsAtlas = bundle->Get<Atlas>("Ui_WorldOps");
}

void UseDroneAtlasBundle(Ref<Bundle> bundle) {
    ReportDownloadEnd(NetworkInfos::CDN_FILE_DRONEATLAS_BUNDLE, static_cast<bool>(bundle));
    if (bundle) *BundleUtil::droneAtlas = bundle->Get<Atlas>("DroneAtlas");
}

void UseMasterConfigs(Ref<Bundle> bundle) {
    *BundleUtil::masterConfigs = bundle;
    BundleUtil::LoadDataFromEventMasterConfigs();
}

}  // namespace

Routine ZSystem::DownloadBinaryData() {
    const std::shared_ptr<BundleRequest> request = BundleCache::FetchUncached(ConfigBundleAddress(dataControlVersion));
    for (float waited = 0; !request->IsDone() && waited <= ConfigBundleSeconds;) {
        waited += Clock::FrameTime();
        co_await NextFrame();
    }
    request->Drop();
    binaryController = request->GetBundle();
    // The servers must be asked also when the bundle's tables are damaged.
    if (binaryController) Guarded(Ref(this), "ApplyConfigBundle", [this] { ApplyConfigBundle(binaryController); });

    // Only now, since the server's answer is read by the event's number from that bundle.
    AskServerAtBeginning();
    Run(PreInitDownloadManger(On(this, &ZSystem::StartFixedBundles)));
}

Routine ZSystem::PreInitDownloadManger(Handler<> callback) {
    co_await DownloadManager::Instance()->FirstInit();
    callback();
}

void ZSystem::StartFixedBundles() {
    if (!*BundleUtil::firstBundle) Run(DownloadFirstBundleController());
    if (!*BundleUtil::soundBundle) {
        ReportDownloadBegin(NetworkInfos::CDN_FILE_SOUND_BUNDLE);
        Run(DownloadSoundBundleController());
    }
    if (!*BundleUtil::worldOpsBundle) {
        ReportDownloadBegin(NetworkInfos::CDN_FILE_WORLDOPS_BUNDLE);
        Run(DownloadWorldOpsBundleController());
    }
    // These two are large: they are only taken up when the player asked for them in an earlier run.
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    if (downloads->IsBundleCached(NetworkInfos::CDN_FILE_PVP_BUNDLE)) EventBundles::DownloadPvP(*this);
    if (downloads->IsBundleCached(NetworkInfos::CDN_SCENE_PVP_BUNDLE)) EventBundles::DownloadPvPScene(*this);
}

Routine ZSystem::DownloadFirstBundleController() {
    co_await FetchFixedBundle(NetworkInfos::CDN_FILE_FIRST_BUNDLE, UseFirstBundle);
    if (deltaDNAABTestManager) deltaDNAABTestManager->StartCheck();
}

Routine ZSystem::DownloadSoundBundleController() {
    return FetchFixedBundle(NetworkInfos::CDN_FILE_SOUND_BUNDLE, UseSoundBundle);
}

Routine ZSystem::DownloadWorldOpsBundleController() {
    return FetchFixedBundle(NetworkInfos::CDN_FILE_WORLDOPS_BUNDLE, UseWorldOpsBundle);
}

Routine ZSystem::DownloadEventMasterConfigs() {
    return FetchFixedBundle(NetworkInfos::CDN_FILE_EVENTMASTER_CONFIGS_BUNDLE, UseMasterConfigs);
}

void ZSystem::StartDownloadDroneAtlasBundle(Handler<> action) {
    Run(DownloadDroneAtlasBundleController(std::move(action)));
}

Routine ZSystem::DownloadDroneAtlasBundleController(Handler<> action) {
    co_await FetchFixedBundle(NetworkInfos::CDN_FILE_DRONEATLAS_BUNDLE, UseDroneAtlasBundle);
    action();
}

// The file reads "DE,FR;enable".
Routine ZSystem::DownloadLogConfigController() {
    const auto request = HttpRequest::Get(NetworkInfos::CdnAddress(NetworkInfos::FILE_LOG_TRACKING_CONTROLLER));
    request->SetLongestSilence(BundleRequest::LongestSilence);
    while (!request->IsDone()) co_await NextFrame();
    const std::vector<std::string> parts = Split(request->Text(), ';');
    if (request->Error().empty() && parts.size() == 2) {
        deltaDNATrackingCountries = Split(parts[0], ',');
        if (parts[1] == "enable") enableDNALogTrackingCtrl = true;
    }
    isCompletedDownloadConfigCtrl = true;
}

void ZSystem::ApplyConfigLogHandler() { DeltaDNATrackingMng::Init(); }

}  // namespace game
