/*
 * Runs a chain of coroutines against the shared DownloadManager and logs pass or fail for each
 * check. The checks run one after another because they work on the same downloads: CheckWaiting
 * reads a file that CheckProgress started, and CheckStopping then drops the whole first set. The
 * scene and asset checks follow and fetch their own bundles. A failed check does not end the
 * chain, so isDone turns true after the last report whatever was found.
 */
#include "game/hub/dev/TestDownloadManager.hpp"

#include <algorithm>

#include "engine/assets/BundleCache.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/online/bundles/DownloadManager.hpp"

namespace game {
namespace {

struct BundledAsset {
    const char* bundle;
    const char* asset;
};

// Each of these depends on other bundles; the last two share one.
constexpr const char* SceneBundles[] = {"sub/LA-A", "LB-A", "LAAAAA"};
constexpr BundledAsset Assets[] = {{"AB-A", "worker"}, {"AA-A", "worker"}, {"ACA", "Cube"}, {"ACB", "Sphere"}};

DownloadManager& Downloads() { return *DownloadManager::Instance(); }

std::string FileOf(std::string_view bundle) { return std::string(bundle) + ".bundle"; }

std::vector<std::string> FirstFiles() { return {FileOf("LA"), FileOf("LB"), FileOf("LC"), FileOf("LD")}; }

bool IsOnItsWay(const std::string& file) { return Downloads().IsDownloadBundle(file); }

void Report(std::string_view check, bool isPassed) {
    if (isPassed)
        Log::Info("Download test passed: {}", check);
    else
        Log::Error("Download test failed: {}", check);
}

}  // namespace

void TestDownloadManager::OnCreate() {
    // CheckScene loads other scenes while RunChecks is still going, so this object has to outlive
    // them.
    Scenes::Keep(&Object());
    Run(RunChecks());
}

Routine TestDownloadManager::RunChecks() {
    Log::Info("The bundle cache holds {} bytes", BundleCache::UsedBytes());
    co_await Downloads().FirstInit();
    co_await CheckProgress();
    co_await CheckWaiting();
    co_await CheckStopping();
    for (const char* bundle : SceneBundles) co_await CheckScene(bundle);
    for (const BundledAsset& one : Assets) co_await CheckAsset(one.bundle, one.asset);
    Report("list of built bundles", !Downloads().BuiltBundles().empty());
    isDone = true;
}

Routine TestDownloadManager::CheckProgress() {
    const std::vector<std::string> files = FirstFiles();
    for (const std::string& file : files) Downloads().StartDownload(file);
    float progress = 0;
    // Progress is read before the loop asks whether files are still on their way, so the value
    // that gets reported was taken after the last download had ended.
    do {
        co_await NextFrame();
        progress = Downloads().ProgressOfBundles(files, false);
    } while (std::ranges::any_of(files, IsOnItsWay));
    Report("progress", progress == 1);
    Report("known request", Downloads().IsUrlRequested(files.front()));
}

Routine TestDownloadManager::CheckWaiting() {
    const std::string file = FileOf("LA");
    co_await Downloads().WaitDownload(file);
    Report("waiting", static_cast<bool>(Downloads().GetFinishedBundle(file)));
    Report("no error", !Downloads().GetError(file));
}

Routine TestDownloadManager::CheckStopping() {
    constexpr float SecondsForLateReplies = 2;
    const std::vector<std::string> files = FirstFiles();
    const auto isKnown = [](const std::string& file) { return Downloads().IsUrlRequested(file); };
    for (const std::string& file : files) Downloads().DisposeWWW(file);
    Report("disposing", std::ranges::none_of(files, isKnown));

    for (const std::string& file : files) Downloads().StartDownload(file);
    Downloads().StopAll();
    // StartDownload and StopAll ran with no frame between them. The wait gives replies already
    // under way time to arrive; one that registered its file again would fail the check.
    co_await Seconds(SecondsForLateReplies);
    Report("stopping", std::ranges::none_of(files, isKnown));
}

Routine TestDownloadManager::CheckScene(std::string bundle) {
    const std::string file = FileOf(bundle);
    // "sub/LA-A" gives "LA-A". "LB-A" has no slash: rfind answers npos, npos + 1 wraps to 0, and
    // the whole name stays.
    const std::string scene = bundle.substr(bundle.rfind('/') + 1);
    co_await Downloads().WaitDownload(file);
    if (Downloads().GetFinishedBundle(file)) Scenes::Load(scene);
    co_await NextFrame();
    // If the bundle did not come, nothing was loaded and the name of the earlier scene fails the
    // comparison.
    Report("scene " + scene, Scenes::CurrentName() == scene);
}

Routine TestDownloadManager::CheckAsset(std::string bundle, std::string asset) {
    const std::string file = FileOf(bundle);
    co_await Downloads().WaitDownload(file);
    const Ref<Bundle> loaded = Downloads().GetFinishedBundle(file);
    Report(asset + " in " + bundle, loaded && loaded->Has(asset));
}

}  // namespace game
