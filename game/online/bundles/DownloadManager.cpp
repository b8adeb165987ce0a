/*
 * Moves requests through stages: `requestedBeforeInit` while there is no list of bundles,
 * `waitingRequests`, `processingRequest`, and then `succeedRequest` or `failedRequest`. Asking
 * only queues; `OnFrame` collects what has ended, fails what can no longer run, and starts what
 * may. A bundle is queued together with its ancestors and starts when all of them have succeeded.
 * From the waiting stage on, the address made by `formatUrl` identifies a request, so every lookup
 * by name goes through it.
 */
#include "game/online/bundles/DownloadManager.hpp"

#include <algorithm>

#include "engine/assets/BundleCache.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/framework/CDebug.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

Ref<DownloadManager> DownloadManager::Instance() {
    if (!*instance) {
        const Ref<SceneObject> object = Scenes::Make("Download Manager");
        Scenes::Keep(object);
        *instance = object->Add<DownloadManager>();
    }
    // A retry depends on someone calling: nothing happens at `nextInit` itself, only at the first
    // call from then on, and only with an address to download from.
    const bool isTryDue = *isInitFailed && Clock::RealTime() >= (*instance)->nextInit;
    if (isTryDue && (*instance)->HasServer()) (*instance)->Init();
    return *instance;
}

void DownloadManager::SetManualUrl(std::string url) {
    if (*instance) {
        CDebug::Log(
            "Cannot use SetManualUrl after accessed DownloadManager.Instance. Make sure call SetManualUrl before "
            "access to DownloadManager.Instance.");
        return;
    }
    *manualUrl = std::move(url);
}

// ---- Asking ---------------------------------------------------------------------------------------------------------

void DownloadManager::StartDownload(std::string name, int priority) {
    if (list) return download({std::move(name), priority});
    // Before the list is there, a name asked for twice keeps its first priority; the second
    // request is dropped.
    if (!IsUrlRequested(name)) requestedBeforeInit.push_back({std::move(name), priority});
}

Routine DownloadManager::WaitDownload(std::string name, int priority) {
    // The routine runs on its caller, who may outlive the manager.
    const Ref<DownloadManager> self = this;
    co_await WaitForList();
    if (!self || !list) co_return;
    // The wait below watches only whether this address waits or runs. It therefore ends alike for
    // success, failure, a stop or a bundle that was never queued, and the caller has to ask for
    // the outcome.
    const std::string url = formatUrl(name);
    StartDownload(name, priority);
    while (self && isDownloadingWWW(url)) co_await NextFrame();
}

void DownloadManager::download(WWWRequest request) {
    request.url = formatUrl(request.requestString);
    // Has to come before the next test, which would otherwise take the useless reply for a
    // finished download.
    ForgetIfNoBundle(request.url);
    if (IsRunningOrFinished(request.url)) return;
    if (!list->IsBundleFile(request.url)) {
        // A file outside the list has no listed priority, and the placeholder -1 would sort it
        // below requests of priority 0.
        if (request.priority == ListedPriority) request.priority = 0;
        return addRequestToWaitingList(std::move(request));
    }

    const std::string_view bundleName = list->NameIn(request.requestString);
    const BundleData* bundle = list->bundleDict.Find(bundleName);
    // This leaves no entry in `failedRequest`, so `GetError` has nothing new to tell about such a
    // name.
    if (!bundle) return CDebug::Log("Cannot download bundle [{}]. It's not in the bundle config.", bundleName);

    const std::vector<std::string> ancestors = list->getDependList(bundleName);
    // Each ancestor waits for all those before it, so the order of `getDependList` matters. With
    // ancestors A and B of C, A waits for nothing, B for A, and C for both. Ancestors take their
    // own listed priority, not the caller's.
    for (std::size_t depth = 0; depth < ancestors.size(); ++depth) {
        const std::string file = list->FileOf(ancestors[depth]);
        if (IsRunningOrFinished(formatUrl(file))) continue;
        QueueBundle({file, ListedPriority, formatUrl(file)}, list->bundleDict.At(ancestors[depth]),
                    std::span(ancestors).first(depth));
    }
    QueueBundle(std::move(request), *bundle, ancestors);
}

// A sign-in page that once came in place of a bundle must not keep it away for the rest of the run.
void DownloadManager::ForgetIfNoBundle(std::string_view url) {
    const WWWRequest* finished = succeedRequest.Find(url);
    // Other files are kept although they hold no bundle; only an address that should have given
    // one is forgotten.
    if (finished && list->IsBundleFile(url) && !finished->www->GetBundle()) succeedRequest.Remove(url);
}

void DownloadManager::QueueBundle(WWWRequest request, const BundleData& bundle,
                                  std::span<const std::string> ancestors) {
    if (request.priority == ListedPriority) request.priority = bundle.priority;
    // A bundle without a build state is still queued, but `CreatWWW` then has no version for the
    // cache and fetches it uncached.
    if (const BundleBuildState* state = list->buildStatesDict.Find(bundle.name)) request.bundleBuildState = *state;
    for (const std::string& ancestor : ancestors) request.dependencyUrls.push_back(formatUrl(list->FileOf(ancestor)));
    addRequestToWaitingList(std::move(request));
}

void DownloadManager::addRequestToWaitingList(WWWRequest request) {
    const auto earlier = std::ranges::find(waitingRequests, request.url, &WWWRequest::url);
    if (earlier != waitingRequests.end()) {
        // The same priority keeps the earlier request in its place. A different one replaces it,
        // so an address never waits twice.
        if (earlier->priority == request.priority) return;
        waitingRequests.erase(earlier);
    }
    const auto isLower = [&](const WWWRequest& other) { return other.priority < request.priority; };
    // Inserts behind all of equal priority: a new 3 among 5, 3, 1 gives 5, 3, 3, 1. Starting works
    // from the back, so the 1 goes first and then the new 3.
    const auto place = std::ranges::find_if(waitingRequests, isLower);
    waitingRequests.insert(place, std::move(request));
}

// ---- The frame ------------------------------------------------------------------------------------------------------

void DownloadManager::OnFrame() {
    if (!list) return;
    // Collecting comes first so that freed places and newly finished parents count in the same
    // frame, and orphans are gone before anything is started.
    CollectEndedDownloads();
    FailOrphans();
    StartWaitingRequests();
}

void DownloadManager::CollectEndedDownloads() {
    // Goes over the keys because the body removes entries from the map.
    for (const std::string& url : processingRequest.Keys()) {
        WWWRequest& request = processingRequest.At(url);
        if (!request.www->IsDone()) continue;
        const std::string error = request.www->Error();
        if (error.empty()) {
            succeedRequest.Set(url, std::move(request));
        } else if (request.triedTimes <= list->bmConfiger.downloadRetryTime) {
            // The first start already counts as a try, so a `downloadRetryTime` of 2 allows three:
            // retries follow at 1 <= 2 and 2 <= 2, and 3 <= 2 fails. The request keeps its place
            // among the running ones.
            CreatWWW(request);
            continue;
        } else {
            CDebug::Log("Download {} failed for {} times.\nError: {}", url, request.triedTimes, error);
            MarkFailed(url, error);
        }
        processingRequest.Remove(url);
    }
}

// A request whose parent failed or was stopped would never get its turn.
void DownloadManager::FailOrphans() {
    // Dependencies include all ancestors, not just direct parents, so one lost ancestor fails its
    // waiting descendants in a single pass.
    const auto isLost = [this](const std::string& url) { return !succeedRequest.Has(url) && !isDownloadingWWW(url); };
    for (auto request = waitingRequests.begin(); request != waitingRequests.end();) {
        if (std::ranges::any_of(request->dependencyUrls, isLost)) {
            MarkFailed(request->url, "a bundle that it depends on did not come");
            request = waitingRequests.erase(request);
        } else {
            ++request;
        }
    }
}

void DownloadManager::StartWaitingRequests() {
    const auto isFinished = [this](const std::string& url) { return succeedRequest.Has(url); };
    for (auto request = waitingRequests.end(); request != waitingRequests.begin();) {
        if (processingRequest.Count() >= list->bmConfiger.downloadThreadsCount) return;
        --request;
        // A request still waiting for a parent is passed over, and the free place goes to the next
        // one that is ready.
        if (!std::ranges::all_of(request->dependencyUrls, isFinished)) continue;
        CreatWWW(processingRequest.Set(request->url, *request));
        // `erase` returns the position behind the removed request, from which the next decrement
        // reaches the one before it.
        request = waitingRequests.erase(request);
    }
}

void DownloadManager::CreatWWW(WWWRequest& request) const {
    // Counted for first starts and retries alike; `CollectEndedDownloads` compares this number
    // with the limit.
    ++request.triedTimes;
    const BMConfiger& configuration = list->bmConfiger;
    const std::optional<BundleBuildState>& state = request.bundleBuildState;
    request.www = configuration.useCache && state
                      ? BundleCache::Fetch(request.url, state->version, configuration.useCRC ? state->crc : 0)
                      : BundleCache::FetchUncached(request.url);
}

void DownloadManager::MarkFailed(const std::string& url, std::string error) {
    // Keeps the first error; later failures of the same address do not overwrite it.
    if (!failedRequest.Has(url)) failedRequest.Set(url, std::move(error));
}

// ---- Answers --------------------------------------------------------------------------------------------------------

Ref<BundleRequest> DownloadManager::GetFinishedRequest(std::string_view name) {
    const WWWRequest* request = succeedRequest.Find(formatUrl(name));
    if (!request) return nullptr;
    for (const std::string& url : request->dependencyUrls) {
        // Called for its effect of opening the parent; the result is dropped.
        if (const WWWRequest* dependency = succeedRequest.Find(url)) dependency->www->GetBundle();
    }
    return request->www.get();
}

Ref<Bundle> DownloadManager::GetFinishedBundle(std::string_view name) {
    const Ref<BundleRequest> request = GetFinishedRequest(name);
    return request ? request->GetBundle() : nullptr;
}

std::optional<std::string> DownloadManager::GetError(std::string_view name) const {
    const std::string* error = failedRequest.Find(formatUrl(name));
    return error ? std::optional(*error) : std::nullopt;
}

bool DownloadManager::IsUrlRequested(std::string_view name) const {
    if (!list) return std::ranges::count(requestedBeforeInit, name, &WWWRequest::requestString) > 0;
    const std::string url = formatUrl(name);
    // A failed address counts as requested here, but `StartDownload` would still try it again once
    // the list is there.
    return isDownloadingWWW(url) || succeedRequest.Has(url) || failedRequest.Has(url);
}

bool DownloadManager::isDownloadingWWW(std::string_view url) const {
    return processingRequest.Has(url) || std::ranges::count(waitingRequests, url, &WWWRequest::url) > 0;
}

bool DownloadManager::IsRunningOrFinished(std::string_view url) const {
    // Waiting and failed addresses are left out, so that `download` can give the former a new
    // priority and the latter another try.
    return processingRequest.Has(url) || succeedRequest.Has(url);
}

float DownloadManager::ProgressOfBundles(const std::vector<std::string>& bundlefiles, bool resumeSupport) {
    if (!list) return 0;
    std::int64_t total = 0;
    std::int64_t done = 0;
    for (const std::string& name : BundlesToCount(bundlefiles)) {
        if (const BundleBuildState* state = list->buildStatesDict.Find(name)) {
            total = Add(total, state->size);
            done = Add(done, BytesDoneOf(*state));
        } else {
            CDebug::Log("Cannot get progress of [{}]. It's not such bundle in bundle build states list.", name);
        }
    }
    // Nothing known to count; this also keeps the division below from dividing by zero.
    if (total <= 0) {
        ResetDownloadBundleDetail();
        return 0;
    }

    std::int64_t& shown = ZSystem::instance()->downloadCDNCurrentProcess;
    // The counter lives in `ZSystem` and so carries over between calls. With a total of 100 and 40
    // shown, `resumeSupport` ignores 30, as after a restarted download, takes 60, and ignores 100,
    // leaving 0.6. A call without it overwrites the counter and can so start afresh.
    if (!resumeSupport || (done != total && done >= shown)) shown = done;
    const auto megabytes = [](std::int64_t bytes) { return static_cast<double>(bytes) / 1'000'000; };
    bundleDownloadDetail = fmt::format("{:.2f}MB/{:.2f}MB", megabytes(shown), megabytes(total));
    return static_cast<float>(shown) / static_cast<float>(total);
}

std::vector<std::string> DownloadManager::BundlesToCount(const std::vector<std::string>& bundlefiles) const {
    std::vector<std::string> names;
    // A parent shared by several bundles must count once, or its bytes would be added repeatedly
    // to both sums.
    const auto addOnce = [&](std::string_view name) {
        if (std::ranges::count(names, name) == 0) names.emplace_back(name);
    };
    for (const std::string_view file : bundlefiles) {
        if (!list->IsBundleFile(file)) {
            CDebug::Log("ProgressOfBundles only accept bundle files. {} is not a bundle file.", file);
            continue;
        }
        // "packs/SoundBundle.qmobj" gives "SoundBundle". Without a slash `npos + 1` is 0 and
        // nothing is cut off in front.
        const std::string_view withoutFolder = file.substr(file.rfind('/') + 1);
        const std::string_view name = withoutFolder.substr(0, withoutFolder.rfind('.'));
        for (const std::string& ancestor : list->getDependList(name)) addOnce(ancestor);
        addOnce(name);
    }
    return names;
}

std::int64_t DownloadManager::BytesDoneOf(const BundleBuildState& state) const {
    const std::string url = formatUrl(list->FileOf(state.bundleName));
    if (succeedRequest.Has(url)) return state.size;
    const WWWRequest* running = processingRequest.Find(url);
    // A running bundle of 2000 bytes at 0.25 counts as 500; one that waits or has failed counts as
    // 0.
    return running ? Whole<std::int64_t>(static_cast<float>(state.size) * running->www->Progress()) : 0;
}

// ---- Stopping -------------------------------------------------------------------------------------------------------

void DownloadManager::StopDownload(std::string_view name) {
    const std::string url = formatUrl(name);
    // These requests have no address yet, so they are matched by the exact name the caller gave.
    std::erase_if(requestedBeforeInit, [&](const WWWRequest& request) { return request.requestString == name; });
    std::erase_if(waitingRequests, [&](const WWWRequest& request) { return request.url == url; });
    // Waiting bundles that depend on this one stay queued here; `FailOrphans` fails them in the
    // next frame.
    processingRequest.Remove(url);
}

void DownloadManager::DisposeWWW(std::string_view name) {
    StopDownload(name);
    // While this entry exists, a new request for a good bundle returns without fetching. The
    // bundle itself is not unloaded here.
    succeedRequest.Remove(formatUrl(name));
    failedRequest.Remove(formatUrl(name));
}

void DownloadManager::StopAll() {
    // Finished and failed entries stay, so their answers remain available.
    requestedBeforeInit.clear();
    waitingRequests.clear();
    processingRequest.Clear();
}

void DownloadManager::UnloadAllAssetBundle() {
    StopAll();
    // Unloading must come before the map is cleared, as the bundles are reached through its
    // requests.
    for (const auto& [url, request] : succeedRequest) {
        if (const Ref<Bundle> bundle = request.www->GetBundle()) bundle->Unload();
    }
    succeedRequest.Clear();
    failedRequest.Clear();
}

}  // namespace game
