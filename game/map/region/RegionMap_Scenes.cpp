/*
 * Finds out whether the scene of the shown region can be played, and brings its bundles if not.
 * CheckingCDNRegionStatus decides between playing, a running download, loading from the cache and
 * offering a download. Loading and downloading wait for the same two bundles and both end in
 * TakeScene, which notes the scene in sceneInRam and updates the page if it is still shown.
 * Meanwhile UpdateDownloading fills the bar and feeds stallWatch, which gives up a download that
 * no longer moves. One download is tracked at a time, in sceneDownload and
 * currentSceneOnDownloading.
 */
#include <algorithm>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigCDNRegion.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/Region.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/TextIds.hpp"
#include "game/online/TextIds.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/online/bundles/DownloadReports.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr double SecondsBetweenStallChecks = 15;
// The fourth stalled check in a row ends the download, so one that is stuck lasts about four times
// 15 seconds.
constexpr int MostStalledChecks = 3;

/// What a download is said to be doing, from which percent on.
constexpr std::pair<int, std::string_view> DownloadStages[] = {
    {95, "zombies makup"}, {80, "update scene"}, {70, "extract asset"}, {3, "downloading asset"}};

// The first stage that fits wins, so the table must run from high to low: 0.85 passes over 95 and
// gives "update scene", while 0.01 reaches none and gives the connection text.
std::string_view DownloadStageAt(float progress) {
    for (const auto& [fromPercent, words] : DownloadStages)
        if (Whole(progress * 100) >= fromPercent) return words;
    return "establish connection";
}

Row<ConfigCDNRegion> DownloadedRegions() { return ConfigManager::instance()->configCDNRegion(); }

/// It is there once the scene has been downloaded, also after the cache has lost it.
std::string DownloadedKey(const std::string& sceneName) { return "cdn_" + sceneName; }

std::string TextOrNothing(int textId) { return textId == -1 ? "" : ZUtil::GetString(textId); }

std::vector<std::string> BundleFiles(std::vector<std::string> names) {
    for (std::string& name : names) name = BundleFile(name);
    return names;
}

Routine AwaitBundles(std::vector<std::string> names) {
    for (const std::string& file : BundleFiles(names)) co_await DownloadManager::Instance()->WaitDownload(file);
}

}  // namespace

std::string RegionMap::getRegionBossPackName(std::string_view regionSceneName) {
    const bool hasTroll = regionSceneName == "EVR_Prison_001" || regionSceneName == "EVR_Hospital_001";
    return hasTroll ? "Zombie_boss_troll" : fmt::format("{}_zombies", regionSceneName);
}

// The scene must come first, as others read it with front(). An empty name there marks a built-in
// region; the pack name is never empty and could not tell.
RegionMap::SceneNames RegionMap::ShownSceneNames() {
    const std::string scene = DownloadedRegions()->GetSceneNameFromRegionID(GetCurRegionId());
    return {scene, getRegionBossPackName(scene)};
}

void RegionMap::CheckingCDNRegionStatus() {
    const SceneNames sceneNames = ShownSceneNames();
    const bool isBuiltIn = IsRegionReadyToPlay() || sceneNames.front().empty();
    // A locked page counts as ready too, so that it offers no download; ShowPage has already
    // hidden its start button.
    if (IsRegionLock() || isBuiltIn || sceneInRam.contains(sceneNames.front()))
        return UI_CDNInteractive(UI_CDNStatus::READY_TO_PLAY);
    if (sceneDownload && sceneNames == currentSceneOnDownloading)
        return UI_CDNInteractive(UI_CDNStatus::ON_DOWNLOADING);
    QuickLoadSceneFromCacheIfExist(sceneNames);
}

void RegionMap::QuickLoadSceneFromCacheIfExist(const SceneNames& sceneNames) {
    const auto isCached = [](const std::string& file) { return DownloadManager::Instance()->IsBundleCached(file); };
    if (!std::ranges::all_of(BundleFiles(sceneNames), isCached))
        return UI_CDNInteractive(UI_CDNStatus::REQUEST_DOWNLOAD);
    // SMALL_FREEZE matches none of the three groups, so all of them stay hidden until TakeScene
    // picks one.
    UI_CDNInteractive(UI_CDNStatus::SMALL_FREEZE);
    Run(LoadSceneFromCache(sceneNames));
}

Routine RegionMap::LoadSceneFromCache(SceneNames sceneNames) {
    co_await AwaitBundles(sceneNames);
    TakeScene(sceneNames);
}

void RegionMap::DownloadCDNClick() {
    if (!ZSystem::instance()->isNetworkAvailable()) {
        return ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "notice", ZUtil::GetString(TextId::NoNetwork),
                                             ZMessageBox::Closing());
    }
    // The old routine has to stop before its scene names and stall watch are replaced, since the
    // progress display reads only this one set.
    Stop(sceneDownload);
    currentSceneOnDownloading = ShownSceneNames();
    stallWatch = {.downloadTimeSavePoint = Clock::GameTime()};
    UI_CDNInteractive(UI_CDNStatus::ON_DOWNLOADING);
    sceneDownload = Run(DownloadSceneFromCloud(currentSceneOnDownloading));
}

void RegionMap::NextRegionAndDownload() {
    ChangeRegion(GetCurRegionId() + 1, false);
    // ChangeRegion has already chosen the new page's status, so the request group is on only if
    // its scene has to be downloaded.
    if (CDNRequestDownloadGroup->IsOn()) DownloadCDNClick();
}

Routine RegionMap::DownloadSceneFromCloud(SceneNames sceneNames) {
    const std::string reportedName = ZUtil::ArrayToMergeString(sceneNames);
    ReportDownloadBegin(reportedName);
    co_await AwaitBundles(sceneNames);
    const bool hasArrived = TakeScene(sceneNames);
    if (hasArrived) Preferences::Set(DownloadedKey(sceneNames.front()), 1);
    ReportDownloadEnd(reportedName, hasArrived);
}

/// Opens the bundles that were waited for, and answers whether all came. The player may have turned the page meanwhile.
bool RegionMap::TakeScene(const SceneNames& sceneNames) {
    // The end of the wait does not prove success, so each bundle is looked up; a scene without its
    // boss pack does not count.
    const bool hasArrived = std::ranges::all_of(BundleFiles(sceneNames), [](const std::string& file) {
        return static_cast<bool>(DownloadManager::Instance()->GetFinishedBundle(file));
    });
    if (hasArrived)
        sceneInRam.insert(sceneNames.front());
    else
        Log::Warning("the bundles of the scene \"{}\" did not come", sceneNames.front());

    // Another page may be showing by now, and its panels must not change. The answer still goes
    // back for the download report.
    if (IsRegionLock() || sceneNames != ShownSceneNames()) return hasArrived;
    UI_CDNInteractive(hasArrived ? UI_CDNStatus::READY_TO_PLAY : UI_CDNStatus::REQUEST_DOWNLOAD);
    // Has to follow UI_CDNInteractive, which writes the usual request text into the same label.
    if (!hasArrived) desRequestDownloadScene->SetText(ZUtil::GetString(TextId::DownloadFailed));
    return hasArrived;
}

// ---- What the player sees of it

void RegionMap::UI_CDNInteractive(UI_CDNStatus status) {
    PlayableGroup->SetOn(status == UI_CDNStatus::READY_TO_PLAY);
    CDNRequestDownloadGroup->SetOn(status == UI_CDNStatus::REQUEST_DOWNLOAD);
    CDNDownloadingGroup->SetOn(status == UI_CDNStatus::ON_DOWNLOADING);
    if (status == UI_CDNStatus::REQUEST_DOWNLOAD) InitRequestDownloadUI();
    if (status == UI_CDNStatus::ON_DOWNLOADING) InitCDNDownloadingUI();
    CheckPromoPackIntro();
}

void RegionMap::InitRequestDownloadUI() {
    // The key is saved after a complete download. If the scene has to be requested all the same,
    // its files have left the cache, and the text says so.
    const bool wasLost = Preferences::Has(DownloadedKey(ShownSceneNames().front()));
    const int firstRequest = DownloadedRegions()->GetRequestDownloadDesIdFromRegionID(GetCurRegionId());
    desRequestDownloadScene->SetText(TextOrNothing(wasLost ? TextId::SceneNeededAgain : firstRequest));
}

void RegionMap::InitCDNDownloadingUI() {
    downloadingTitle->SetText(Upper(ZUtil::GetString(ShownRegion().GetRegionName())));
    downloadingDes->SetText(TextOrNothing(DownloadedRegions()->GetDownloadingDesIdFromRegionID(GetCurRegionId())));
    // GiveUpDownload hides the bar and the number, so a new attempt has to switch them on again.
    downloadingBar->Object().SetOn(true);
    downloadingBar->SetFill(0);
    downloadingProcessNumber->Object().SetOn(true);
    downloadingProcessNumber->SetText("");
    downloadingFakeDes->SetText("");
    ZSystem::instance()->downloadCDNCurrentProcess = 0;
    DownloadManager::Instance()->ResetDownloadBundleDetail();
}

void RegionMap::UpdateDownloading() {
    if (!sceneDownload) return;
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    const float progress = downloads->ProgressOfBundles(BundleFiles(currentSceneOnDownloading), true);
    downloadingBar->SetFill(progress);
    downloadingProcessNumber->SetText(downloads->GetDownloadBundleDetail());
    UpdateDownloadingFakeDes(progress);
}

void RegionMap::UpdateDownloadingFakeDes(float downloadProcess) {
    // Progress is compared only once the interval is over. Standing at 0.40 on two checks raises
    // the counter to 1 and changes the text; reaching 0.41 by the next sets it back to 0. The
    // highest progress is kept, so falling back and recovering does not count as movement.
    if (Clock::GameTime() - stallWatch.downloadTimeSavePoint > SecondsBetweenStallChecks) {
        const bool hasMoved = downloadProcess > stallWatch.downloadProgressSavePoint;
        stallWatch = {Clock::GameTime(), std::max(downloadProcess, stallWatch.downloadProgressSavePoint),
                      hasMoved ? 0 : stallWatch.retryDownloadCounter + 1};
    }
    if (stallWatch.retryDownloadCounter > MostStalledChecks) return GiveUpDownload();
    const bool isMoving = stallWatch.retryDownloadCounter == 0;
    downloadingFakeDes->SetText(isMoving ? DownloadStageAt(downloadProcess) : "Try to establish connection ...");
}

/// The download button comes back when the region is next shown.
void RegionMap::GiveUpDownload() {
    // This ends only the waiting; the files themselves are stopped one by one below.
    Stop(sceneDownload);
    for (const std::string& file : BundleFiles(currentSceneOnDownloading))
        DownloadManager::Instance()->StopDownload(file);
    downloadingBar->Object().SetOn(false);
    downloadingProcessNumber->Object().SetOn(false);
    downloadingFakeDes->SetText(ZUtil::GetString(TextId::DownloadFailed));
}

}  // namespace game
