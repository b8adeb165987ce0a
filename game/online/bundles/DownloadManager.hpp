#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/BundleRequest.hpp"
#include "engine/core/OrderedMap.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/online/bundles/BMUrls.hpp"
#include "game/online/bundles/BundleList.hpp"

namespace game {

/// Fetches bundles from the content server, a few at a time and parents first, through the cache on the disk.
///
///     co_await DownloadManager::Instance()->WaitDownload("SoundBundle.qmobj");
///     const Ref<Bundle> sounds = DownloadManager::Instance()->GetFinishedBundle("SoundBundle.qmobj");
///
/// A `name` is a file name with its ending, or a whole address. A request waits for the list of bundles, then for its
/// turn, runs with some retries, and is then finished or failed.
class DownloadManager : public Component {
public:
    /// In place of a priority: the one that the list gives the bundle.
    static constexpr int ListedPriority = -1;

    /// Made at the first use and kept across scenes. Some seconds after a failed initialisation the next use starts a
    /// new one.
    static Ref<DownloadManager> Instance();
    /// Replaces the address of the folder of bundles; only before the first use of `Instance`.
    static void SetManualUrl(std::string url);
    static bool IsInitFailed() { return *isInitFailed; }

    // ---- DownloadManager_List.cpp -----------------------------------------------------------------------------------

    bool isFailToLoadOrDownloadBMData = false;  ///< an initialisation failed in this run

    /// Fetches the list of bundles, or takes the last good one from the cache. It ends also when both fail.
    Routine FirstInit();
    /// The same without waiting.
    void Init();
    bool ConfigLoaded() const { return list.has_value(); }
    /// Whether there is an address to download from, dead or alive.
    bool HasServer() const { return !downloadRootUrl.empty(); }

    /// Both are empty before the list is loaded.
    std::vector<BundleData> BuiltBundles() const;
    std::vector<BundleBuildState> BuildStates() const;

    /// The whole address of a name.
    std::string formatUrl(std::string_view name) const;
    /// Whether the disk holds the bundle at its listed version; false before the list is loaded.
    bool IsBundleCached(std::string_view name) const;

    // ---- DownloadManager.cpp ----------------------------------------------------------------------------------------

    /// Of the requests that wait, the one of the lowest priority starts first, and of equal ones the latest.
    void StartDownload(std::string name, int priority = ListedPriority);
    /// The same, and ends when the download has finished, failed or was stopped, or when no list is to be had.
    Routine WaitDownload(std::string name, int priority = ListedPriority);

    /// None unless it has finished. Opens the bundles that it depends on.
    Ref<BundleRequest> GetFinishedRequest(std::string_view name);
    /// The bundle of that request; also none when the reply was something else.
    Ref<Bundle> GetFinishedBundle(std::string_view name);
    /// Why it failed the first time; none when it never did.
    std::optional<std::string> GetError(std::string_view name) const;

    bool IsUrlRequested(std::string_view name) const;
    /// Whether it waits or runs.
    bool isDownloadingWWW(std::string_view url) const;
    bool IsDownloadBundle(std::string_view name) const { return isDownloadingWWW(formatUrl(name)); }

    /// 0..1 by bytes, parents included. With `resumeSupport` it never goes back and never takes the last step.
    float ProgressOfBundles(const std::vector<std::string>& bundlefiles, bool resumeSupport);
    /// "1.50MB/12.25MB", as of the last `ProgressOfBundles`.
    const std::string& GetDownloadBundleDetail() const { return bundleDownloadDetail; }
    void ResetDownloadBundleDetail() { bundleDownloadDetail.clear(); }

    /// Its parents go on.
    void StopDownload(std::string_view name);
    /// Stops it, and forgets that it finished or failed.
    void DisposeWWW(std::string_view name);
    void StopAll();
    /// Stops and forgets everything, and unloads the bundles.
    void UnloadAllAssetBundle();

private:
    struct WWWRequest {
        std::string requestString;  ///< as the caller gave it
        int priority = 0;
        std::string url = {};
        std::vector<std::string> dependencyUrls = {};
        std::optional<BundleBuildState> bundleBuildState = {};
        int triedTimes = 0;
        std::shared_ptr<BundleRequest> www = {};
    };

    void OnCreate() override { FindDownloadRoot(); }
    void OnFrame() override;

    void FindDownloadRoot();
    Routine LoadList();
    void FinishInit(std::optional<BundleList> loaded, std::string_view error);
    Routine WaitForList();

    void download(WWWRequest request);
    void ForgetIfNoBundle(std::string_view url);
    void QueueBundle(WWWRequest request, const BundleData& bundle, std::span<const std::string> ancestors);
    void addRequestToWaitingList(WWWRequest request);
    bool IsRunningOrFinished(std::string_view url) const;
    void CollectEndedDownloads();
    void FailOrphans();
    void StartWaitingRequests();
    void CreatWWW(WWWRequest& request) const;
    void MarkFailed(const std::string& url, std::string error);

    std::vector<std::string> BundlesToCount(const std::vector<std::string>& bundlefiles) const;
    std::int64_t BytesDoneOf(const BundleBuildState& state) const;

    static inline Static<Ref<DownloadManager>> instance;
    static inline Static<std::string> manualUrl;
    static inline Static<bool> isInitFailed;

    BMUrls bmUrl;
    std::string downloadRootUrl;
    std::optional<BundleList> list;
    RoutineHandle initialisation;
    double nextInit = 0;  ///< real time; sooner than that, a server in trouble is not asked again

    std::vector<WWWRequest> requestedBeforeInit;
    std::vector<WWWRequest> waitingRequests;  ///< by falling priority, then in order of arrival
    // By address.
    OrderedMap<std::string, WWWRequest> processingRequest;
    OrderedMap<std::string, WWWRequest> succeedRequest;
    OrderedMap<std::string, std::string> failedRequest;  ///< the error

    std::string bundleDownloadDetail;
};

}  // namespace game
