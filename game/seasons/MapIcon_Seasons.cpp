#include <algorithm>

#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/online/bundles/EventBundles.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/MapIcon.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonNames.hpp"
#include "game/seasons/SeasonScreen.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

std::string_view WordsFor(SeasonStatus status) {
    switch (status) {
    case SeasonStatus::Comingsoon: return "Coming Soon";
    case SeasonStatus::CheckingStatus: return "Checking Status";
    case SeasonStatus::End: return "Init New Season";
    default: return "No Connection";
    }
}

void RefuseEntry(std::string reason) {
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Warning!", std::move(reason), ZMessageBox::Closing());
}

void EndWaiting() { RegionMap::instance()->waitingPopup->SetOn(false); }

/// The reply ends the region map's wait, so none must begin without a request.
void LogInTo(RegionMissionType season) {
    if (!SeasonServerController::Of(season).Login()) EndWaiting();
}

/// Both seasons share one account.
void EnterWithAccount(RegionMissionType season) {
    RegionMap& map = *RegionMap::instance();
    if (Profile().IsWOIDNull()) return map.OpenPopupRegisterWO(Unowned([season] { LogInTo(season); }));
    map.waitingPopup->SetOn(true);
    MapIcon::LoginGooglePlaySuccess(season);
}

void EnterOrRefuse(RegionMissionType season) {
    const std::string name = ZUtil::GetString(SeasonNames::Of(season).name);
    switch (Season::Of(season).status) {
    case SeasonStatus::Offline: return RefuseEntry(ZUtil::ParseString(TextId::SeasonOffline, name));
    case SeasonStatus::Comingsoon: return RefuseEntry(ZUtil::ParseString(TextId::SeasonComingSoon, name));
    case SeasonStatus::Active:
        if (ZSystem::instance()->isNetworkAvailable()) return EnterWithAccount(season);
        return RefuseEntry(ZUtil::GetString(TextId::NeedsServerConnection));
    case SeasonStatus::CheckingStatus:
    case SeasonStatus::End: return;
    }
}

bool IsArenaLoaded() { return BundleUtil::IsLoadPVPBundle() && BundleUtil::IsLoadPVPMap(); }

}  // namespace

void MapIcon::UpdateSeasonText() {
    const Season& season = Season::Of(missionType);
    if (season.status == SeasonStatus::Active) return ShowTimeLeft(season.RemainingTimeInSeconds());
    shownSeconds.reset();
    iconTime->SetText(WordsFor(season.status));
}

/// What a lost answer has left open is asked for first.
void MapIcon::EnterSeason() {
    if (!Season::Of(missionType).IsToBeAskedFor()) return EnterOrRefuse(missionType);
    regionMap->waitingPopup->SetOn(true);
    WorldOpsServerController::CatchUp(Unowned([type = missionType] {
        EndWaiting();
        if (RegionMap::instance()->IsActive()) EnterOrRefuse(type);
    }));
}

void MapIcon::LoginGooglePlaySuccess(RegionMissionType regionMissionType) {
    if (regionMissionType != RegionMissionType::WorldOps && regionMissionType != RegionMissionType::PvP) return;
    if (!Season::Of(regionMissionType).isLoggedIn) return LogInTo(regionMissionType);
    EndWaiting();
    SeasonServerController& line = SeasonServerController::Of(regionMissionType);
    if (line.isTempBlock()) return line.HandleErrorResp();
    line.Screen()->OpenAfterLogin();
}

// ---- The arena's bundles

void MapIcon::CheckCDN_PVP_Content() { downloadInfo->SetOn(!IsArenaLoaded()); }

void MapIcon::ShowDownload(bool isShown) {
    progress1->SetOn(isShown);
    downloadInfo->SetOn(isShown);
}

void MapIcon::RequestPvPContent() {
    const bool areBothComing = *BundleUtil::stPvPBundle == DownloadStatus::ONDOWNLOADING &&
                               *BundleUtil::stPvPScene == DownloadStatus::ONDOWNLOADING;
    if (!areBothComing) CDNStatus = UI_CDNStatus::REQUEST_DOWNLOAD;
}

void MapIcon::UpdateStatusCDNState() {
    if (CDNStatus == UI_CDNStatus::REQUEST_DOWNLOAD) return BeginPvPDownload();
    if (CDNStatus == UI_CDNStatus::ON_DOWNLOADING) return WatchPvPDownload();
    if (CDNStatus != UI_CDNStatus::READY_TO_PLAY || !IsArenaLoaded()) return;
    CDNStatus = UI_CDNStatus::NONE;
    ShowDownload(false);
    EnterSeason();
}

void MapIcon::BeginPvPDownload() {
    if (!ZSystem::HasInternetStatus()) {
        CDNStatus = UI_CDNStatus::NONE;
        return ShowOkBox(ZUtil::GetString(TextId::NoNetwork));
    }
    const bool isLoaded = IsArenaLoaded();
    CDNStatus = isLoaded ? UI_CDNStatus::READY_TO_PLAY : UI_CDNStatus::ON_DOWNLOADING;
    ShowDownload(!isLoaded);
    tempProcessValue = 0;
    if (!isLoaded) EventBundles::DownloadPvPWithScene(*ZSystem::instance());
}

void MapIcon::WatchPvPDownload() {
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    const float progress = downloads->ProgressOfBundles({"Harbour.qmobj", "PVP_Bundles.qmobj"}, true);
    tempProcessValue = std::max(tempProcessValue, progress);
    progress1->Get<Slider>()->SetValue(tempProcessValue);
    downloadtext->SetText(downloads->GetDownloadBundleDetail());

    if (*BundleUtil::requestLoadFromPvPBundles && *BundleUtil::requestLoadFromPvPScene)
        CDNStatus = UI_CDNStatus::READY_TO_PLAY;
    else if (*BundleUtil::stPvPBundle == DownloadStatus::ERROR || *BundleUtil::stPvPScene == DownloadStatus::ERROR)
        AskToRetryDownload();
}

void MapIcon::AskToRetryDownload() {
    CDNStatus = UI_CDNStatus::ERROR;
    progress1->SetOn(false);
    ShowYesNoBox(ZUtil::GetString(TextId::RetryDownload),
                 On(this, [this] { CDNStatus = UI_CDNStatus::REQUEST_DOWNLOAD; }),
                 On(this, [this] { CDNStatus = UI_CDNStatus::NONE; }));
}

}  // namespace game
