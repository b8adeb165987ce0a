// Getting the list of bundles, and what it answers.

#include <algorithm>

#include "engine/assets/BundleCache.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "engine/net/HttpRequest.hpp"
#include "game/framework/CDebug.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/DownloadManager.hpp"

namespace game {
namespace {

constexpr std::string_view ListVersionKey = "BMDataVersion";

/// How long a request waits for the hub to begin the initialisation. Without a data version it never does.
constexpr double LongestWaitForInit = 30;

constexpr double SecondsBetweenInits = 5;

bool IsAbsolute(std::string_view name) { return Contains(name, "://"); }

/// The scheme and the host of an address.
std::string_view OriginOf(std::string_view url) { return url.substr(0, url.find_first_of("/?#", url.find("://") + 3)); }

bool IsBehindSignInPage() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && !hub->isNetworkAvailable() && hub->isAuthenNetwork;
}

int StoredListVersion() { return Preferences::Get<int>(ListVersionKey); }

void KeepList(std::string_view url, std::span<const std::uint8_t> bytes) {
    const int version = Add(StoredListVersion(), 1);
    if (!BundleCache::Keep(url, version, bytes)) return;
    Preferences::Set(ListVersionKey, version);
    Preferences::Save();
}

std::optional<BundleList> KeptList(std::string_view url) {
    // The file is one version ahead when the program was killed before the preferences were written.
    for (const int version : {StoredListVersion(), Add(StoredListVersion(), 1)}) {
        if (BundleCache::IsHeld(url, version)) return BundleList::Take(BundleCache::Fetch(url, version)->GetBundle());
    }
    return std::nullopt;
}

template <class Record>
std::vector<Record> RecordsOf(const OrderedMap<std::string, Record>& byName) {
    std::vector<Record> records;
    for (const auto& [name, record] : byName) records.push_back(record);
    return records;
}

}  // namespace

void DownloadManager::FindDownloadRoot() {
    bmUrl = BMUrls::Load();
    downloadRootUrl = bmUrl.DownloadRoot(*manualUrl);
    CDebug::Log("Download url : {}", downloadRootUrl);
}

void DownloadManager::Init() {
    if (!initialisation) initialisation = Run(LoadList());
}

Routine DownloadManager::FirstInit() {
    Init();
    co_await initialisation;
}

Routine DownloadManager::LoadList() {
    *isInitFailed = false;
    FindDownloadRoot();
    if (!HasServer()) co_return FinishInit(std::nullopt, "no content server is set");

    const std::string url = formatUrl("BM.data");
    CDebug::Log("#### First init DownloadManager; Url BM: {}", url);
    if (bmUrl.offlineCache && IsBehindSignInPage()) co_return FinishInit(KeptList(url), "a sign-in page is in the way");

    const std::shared_ptr<HttpRequest> request = HttpRequest::Get(url);
    request->SetLongestSilence(BundleRequest::LongestSilence);
    while (!request->IsDone()) co_await NextFrame();

    // Only a list that was read may replace the one that a start without network depends on.
    const bool isAnswered = request->Error().empty();
    std::optional<BundleList> loaded;
    if (isAnswered) loaded = BundleList::Parse(request->Bytes());
    if (bmUrl.offlineCache && loaded) {
        KeepList(url, request->Bytes());
    } else if (bmUrl.offlineCache) {
        CDebug::Log("Cannot load BMData from target url. Try load it from cache.");
        loaded = KeptList(url);
    }
    FinishInit(std::move(loaded), isAnswered ? "the reply is no list of bundles" : request->Error());
}

void DownloadManager::FinishInit(std::optional<BundleList> loaded, std::string_view error) {
    if (!loaded) {
        CDebug::Log("Download BMData failed.\nError: {}", error);
        *isInitFailed = true;
        nextInit = Clock::RealTime() + SecondsBetweenInits;
        isFailToLoadOrDownloadBMData = true;
        return;
    }
    list = std::move(loaded);
    for (WWWRequest& request : std::exchange(requestedBeforeInit, {})) download(std::move(request));
}

Routine DownloadManager::WaitForList() {
    const Ref<DownloadManager> self = this;
    const double deadline = Clock::RealTime() + LongestWaitForInit;
    while (self && HasServer() && !ConfigLoaded()) {
        if (!initialisation && (isFailToLoadOrDownloadBMData || Clock::RealTime() > deadline)) break;
        co_await NextFrame();
    }
}

std::vector<BundleData> DownloadManager::BuiltBundles() const {
    return list ? RecordsOf(list->bundleDict) : std::vector<BundleData>();
}

std::vector<BundleBuildState> DownloadManager::BuildStates() const {
    return list ? RecordsOf(list->buildStatesDict) : std::vector<BundleBuildState>();
}

std::string DownloadManager::formatUrl(std::string_view name) const {
    if (IsAbsolute(name)) return Lower(OriginOf(name)).append(name.substr(OriginOf(name).size()));
    if (name.starts_with('/')) return std::string(OriginOf(downloadRootUrl)).append(name);
    return fmt::format("{}/{}", downloadRootUrl, name);
}

bool DownloadManager::IsBundleCached(std::string_view name) const {
    if (!list) {
        CDebug::Log("Cannot get bundle cache state before initialization finished.");
        return false;
    }
    if (IsAbsolute(name)) {
        CDebug::Log("BM cannot cache files downloaded by absolute url.");
        return false;
    }
    const std::string_view bundleName = list->NameIn(name);
    if (!list->bundleDict.Has(bundleName)) {
        CDebug::Log("BM cannot cache files out of the bundle list -> {}", bundleName);
        return false;
    }
    const BundleBuildState* state = list->buildStatesDict.Find(bundleName);
    return state && BundleCache::IsHeld(formatUrl(name), state->version);
}

}  // namespace game
