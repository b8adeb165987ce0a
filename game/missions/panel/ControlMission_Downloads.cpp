#include "engine/core/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/panel/ControlMission.hpp"
#include "game/missions/panel/TextIds.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/TextIds.hpp"

namespace game {
namespace {

constexpr double SecondsBetweenNetworkChecks = 5;
constexpr int FailedChecksBeforeNotice = 5;
constexpr int DownloadDashboard = 1;

CDNDownloadMap DownloadOfCurrentKind() {
    switch (ZSystem::instance()->missiontype) {
    case MissionType::Endless: return CDNDownloadMap::ENDLESS;
    case MissionType::Sniper: return CDNDownloadMap::SNIPER;
    default: return CDNDownloadMap::NONE;
    }
}

void QueueRefusal(int textId) {
    PopupController::Instance()->Push(Unowned([textId] { ShowOkBox(ZUtil::GetString(textId)); }),
                                      POPUP_NAME::UPLOADFAIL, POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::ANYWHERE);
}

}  // namespace

struct ControlMission::DownloadWidgets {
    Ref<SceneObject> description, progress, button;
    Ref<Label> percent, size;

    void SetOn(bool on) const {
        for (const Ref<SceneObject> object : {description, progress, button}) object->SetOn(on);
        for (const Ref<Label> label : {percent, size}) label->Object().SetOn(on);
    }

    void ClearProgress() const {
        for (const Ref<Label> label : {percent, size}) label->SetText("");
    }
};

ControlMission::DownloadWidgets ControlMission::WidgetsOf(CDNDownloadMap mode) const {
    if (mode == CDNDownloadMap::ENDLESS) {
        return {downloadDescriptionEndless, progressDownloadEndless, btnDownloadEndless, progressDownloadValueEndless,
                progressDownloadSizeDetailEndless};
    }
    return {downloadDescriptionSniper, progressDownloadSniper, btnDownloadSniper, progressDownloadValueSniper,
            progressDownloadSizeDetailSniper};
}

// ---- What the view shows

bool ControlMission::IsSceneCached(const std::string& sceneName) {
    return cdnSceneInRam->contains(sceneName) || DownloadManager::Instance()->IsBundleCached(BundleFile(sceneName));
}

void ControlMission::ActiveEndlessCDN_UI(bool isActive) { WidgetsOf(CDNDownloadMap::ENDLESS).SetOn(isActive); }

void ControlMission::ActiveSniperCDN_UI(bool isActive) { WidgetsOf(CDNDownloadMap::SNIPER).SetOn(isActive); }

void ControlMission::BattleEndlessCDNMode(bool isDownloaded) {
    ActiveSniperCDN_UI(false);
    for (const Ref<SceneObject> block : {goRewardEndless, goEndlessHighScore, separator}) block->SetOn(isDownloaded);
    ShowDownloadState(CDNDownloadMap::ENDLESS, isDownloaded);
}

void ControlMission::BattleSniperCDNMode(bool isDownloaded) {
    ActiveEndlessCDN_UI(false);
    for (const Ref<SceneObject> block : {goRecommend, goReward, separator}) block->SetOn(isDownloaded);
    ShowDownloadState(CDNDownloadMap::SNIPER, isDownloaded);
}

void ControlMission::ShowDownloadState(CDNDownloadMap mode, bool isDownloaded) {
    const DownloadWidgets widgets = WidgetsOf(mode);
    widgets.SetOn(!isDownloaded);
    widgets.ClearProgress();

    const bool isLoaded = isDownloaded && cdnSceneInRam->contains(currentSceneNameOnDownloadFocus);
    btnStart->Object().SetOn(isLoaded);
    if (isLoaded) return;
    if (isDownloaded) return StartSceneLoad(currentSceneNameOnDownloadFocus, true);

    const Ref<ZSystem> hub = ZSystem::instance();
    const bool isUnderWay = hub->isSceneDownloading && hub->crtMapDownloading == mode;
    widgets.progress->SetOn(isUnderWay);
    widgets.button->SetOn(!isUnderWay);
}

void ControlMission::OnFrame() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (currentSceneOnDownloading.empty() || !hub->isSceneDownloading) return;
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    const float percentDownload = 100 * downloads->ProgressOfBundles({BundleFile(currentSceneOnDownloading)}, true);
    const DownloadWidgets widgets = WidgetsOf(hub->crtMapDownloading);
    widgets.percent->SetText(ToText(Whole(percentDownload)) + " %");
    widgets.size->SetText("( " + downloads->GetDownloadBundleDetail() + " )");
}

// ---- The download

void ControlMission::OnDownloadEndlessClick() { BeginDownload(CDNDownloadMap::ENDLESS); }

void ControlMission::OnDownloadSniperClick() { BeginDownload(CDNDownloadMap::SNIPER); }

void ControlMission::BeginDownload(CDNDownloadMap mode) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable()) return QueueRefusal(TextId::NeedsInternet);
    if (hub->isSceneDownloading) return QueueRefusal(TextId::AnotherSceneIsDownloading);
    if (mode != DownloadOfCurrentKind() || currentSceneNameOnDownloadFocus.empty()) return;

    hub->isSceneDownloading = true;
    hub->crtMapDownloading = mode;
    hub->downloadCDNCurrentProcess = 0;
    currentSceneOnDownloading = currentSceneNameOnDownloadFocus;
    timeToRetryCheckingNetwork = Clock::RealTime();
    ShowDownloadState(mode, false);
    StartSceneLoad(currentSceneOnDownloading, false);
}

/// The routine runs on the hub, so that it goes on while the panel is closed.
void ControlMission::StartSceneLoad(const std::string& sceneName, bool isLoadFromCache) {
    TrackingManager::LogBeginDownloadCDN(sceneName, DownloadDashboard);
    const Ref<ZSystem> hub = ZSystem::instance();
    if (isLoadFromCache) return hub->RunRoutineOnHub(LoadOrDownloadScene(sceneName));
    Stop(runningDownload);
    runningDownload = hub->Run(LoadOrDownloadScene(sceneName));
}

Routine ControlMission::LoadOrDownloadScene(std::string sceneName) {
    const Ref<ControlMission> panel = this;
    const std::string bundle = BundleFile(sceneName);
    co_await DownloadManager::Instance()->WaitDownload(bundle);
    if (!panel) co_return;

    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    const bool hasArrived = static_cast<bool>(downloads->GetFinishedBundle(bundle));
    TrackingManager::LogEndDownloadCDN(sceneName, !hasArrived,
                                       hasArrived ? "" : downloads->GetError(bundle).value_or(""), DownloadDashboard);
    if (hasArrived) cdnSceneInRam->insert(sceneName);
    // The other mode's scene may have come from the cache while a download goes on.
    if (sceneName == currentSceneOnDownloading) {
        currentSceneOnDownloading.clear();
        hub->isSceneDownloading = false;
        hub->crtMapDownloading = CDNDownloadMap::NONE;
    }

    if (!IsWaitingFor(sceneName)) co_return;
    if (hasArrived) co_return ShowSceneAsLoaded();
    hub->QuickCheckNetworkShell(On(this, [this, sceneName](bool isOnline) {
        if (IsWaitingFor(sceneName)) TellOfFailedDownload(isOnline);
    }));
}

/// Whether the view that is open needs this scene.
bool ControlMission::IsWaitingFor(const std::string& sceneName) const {
    return ZSystem::instance()->curSceneID == SceneID::Map && DownloadOfCurrentKind() != CDNDownloadMap::NONE &&
           sceneName == currentSceneNameOnDownloadFocus && !IsModeLocked();
}

void ControlMission::ShowSceneAsLoaded() {
    if (DownloadOfCurrentKind() == CDNDownloadMap::ENDLESS) return BattleEndlessCDNMode(true);
    descript->SetText(MissionLine(missionSniperIdMark, missionSniperBattleDes));
    BattleSniperCDNMode(true);
}

// ---- Failures

void ControlMission::TellOfFailedDownload(bool isOnline) {
    const Handler<> giveUp = On(this, &ControlMission::GiveUpDownload);
    if (!isOnline) return ShowOkBox(ZUtil::GetString(TextId::NeedsInternet), giveUp);
    ShowYesNoBox(ZUtil::GetString(TextId::RetryDownload),
                 On(this, [this] { StartSceneLoad(currentSceneNameOnDownloadFocus, true); }), giveUp);
}

void ControlMission::GiveUpDownload() {
    btnStart->Object().SetOn(false);
    WidgetsOf(DownloadOfCurrentKind()).SetOn(false);
}

/// Looks at the network every few seconds of a download.
void ControlMission::OnFixedStep() {
    if (currentSceneOnDownloading.empty()) return;
    if (Clock::RealTime() - timeToRetryCheckingNetwork < SecondsBetweenNetworkChecks) return;
    timeToRetryCheckingNetwork = Clock::RealTime();
    Handler<bool> onChecked;
    if (!ZSystem::HasInternetStatus()) onChecked = On(this, &ControlMission::OnCheckWhileOffline);
    ZSystem::instance()->QuickCheckNetworkShell(onChecked);
}

void ControlMission::OnCheckWhileOffline(bool isOnline) {
    if (currentSceneOnDownloading.empty()) return;
    if (isOnline) {
        retryDownloadingCounter = 0;
        return StartSceneLoad(currentSceneOnDownloading, false);
    }
    if (++retryDownloadingCounter < FailedChecksBeforeNotice) return;
    ShowOkBox(ZUtil::GetString(TextId::NeedsInternet), On(this, [this] { retryDownloadingCounter = 0; }));
}

}  // namespace game
