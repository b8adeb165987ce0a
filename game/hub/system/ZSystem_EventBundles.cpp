// The large bundles that only some players need: the live event, the mini-games and PvP.

#include "engine/assets/Image.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/net/HttpRequest.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/text/ConfigLocalizeStatic.hpp"
#include "game/events/EventController.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/event_screens/EventIconOnMapController.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"

namespace game {
namespace {

/// A download that fails leaves the slot as it was.
Routine FetchInto(Static<Ref<Bundle>>* slot, std::string file) {
    // The slot pointer is kept across the wait, so it must point to something that outlasts the
    // download, as the statics of BundleUtil do.
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    co_await downloads->WaitDownload(file);
    if (const Ref<BundleRequest> request = downloads->GetFinishedRequest(file)) **slot = request->GetBundle();
}

// Runs FetchInto and publishes its progress in a status. Both results are read from the slot after
// the wait, so a bundle kept from an earlier run counts as downloaded even if the new attempt
// brings nothing.
Routine FetchForPvP(Static<Ref<Bundle>>* slot, std::string file, Static<bool>* isInUse,
                    Static<DownloadStatus>* status) {
    **status = DownloadStatus::ONDOWNLOADING;
    co_await FetchInto(slot, file);
    **isInUse = static_cast<bool>(**slot);
    **status = **slot ? DownloadStatus::DOWNLOADED : DownloadStatus::ERROR;
}

// Calls the given function only if a picture arrived, so an empty address or a failed request
// leaves the present icon alone.
Routine FetchPicture(std::string address, void (*use)(Held<Image>)) {
    if (address.empty()) co_return;
    const std::shared_ptr<HttpRequest> request = HttpRequest::Get(address);
    // Uses the same limit as bundle requests. The loop below has no limit of its own and ends on
    // IsDone alone.
    request->SetLongestSilence(BundleRequest::LongestSilence);
    while (!request->IsDone()) co_await NextFrame();
    if (const Held<Image> picture = request->Picture()) use(picture);
}

// Looks the icon up when the picture arrives, not when the download starts, so the big map must
// exist at that later moment.
void ShowEventIconOnMap(Held<Image> picture) {
    GuiManager::instance()->bigMap->eventIconOnMapController->SetSpriteIcon(picture);
}

void ShowEventItemIcon(Held<Image> picture) { GuiManager::instance()->eventController()->SetIconEvent(picture); }

}  // namespace

// ---- Events ---------------------------------------------------------------------------------------------------------

std::string ZSystem::GetUrlEventBundle() const {
    // The suffix goes before the first dot: a name like event.ab with the suffix _2 would become
    // event_2.ab. The constant must contain a dot, because insert throws when find returns npos.
    // With no suffix set, the name stays unchanged.
    std::string name(NetworkInfos::CDN_FILE_EVENT_BUNDLE);
    return name.insert(name.find('.'), userData->lazyEventCDNSuffix.value_or(""));
}

void ZSystem::DownloadEventInWorldMap() { Run(DownloadEventBundleData()); }

// Fetches without asking whether a bundle is held already. The flag then follows the slot and not
// the outcome of this download, so it stays on if an earlier bundle is still there.
Routine ZSystem::DownloadEventBundleData() {
    downloadCDNCurrentProcess = 0;
    co_await FetchInto(&BundleUtil::abBundles, GetUrlEventBundle());
    *BundleUtil::requestLoadFromBundles = static_cast<bool>(*BundleUtil::abBundles);
    if (*BundleUtil::abBundles) EventStatics::LoadConfigResourceAffects(*BundleUtil::abBundles);
}

void ZSystem::DownloadMonkeyEventInWorldMap() { Run(DownloadMultiEventBundleData()); }

// The counterpart of DownloadEventBundleData for the mini-games, with its own slot and flag, so
// the two bundles can be present or absent independently.
Routine ZSystem::DownloadMultiEventBundleData() {
    downloadCDNCurrentProcess = 0;
    co_await FetchInto(&BundleUtil::multiEventBundles, std::string(NetworkInfos::CDN_FILE_EVENTMULTI_BUNDLE));
    *BundleUtil::requestLoadFromMultiEventBundles = static_cast<bool>(*BundleUtil::multiEventBundles);
}

// Skips the download when a bundle is held, in contrast to DownloadEventInWorldMap, which fetches
// again.
void ZSystem::LoadEventBundle() {
    if (!*BundleUtil::abBundles) Run(LoadEventBundleData());
}

// On failure it leaves before the flag is touched, whereas DownloadEventBundleData also switches
// the flag off.
Routine ZSystem::LoadEventBundleData() {
    co_await FetchInto(&BundleUtil::abBundles, GetUrlEventBundle());
    if (!*BundleUtil::abBundles) co_return;
    *BundleUtil::requestLoadFromBundles = true;
    // These steps come after the slot and the flag are set, and are reached only with a bundle in
    // hand.
    BundleUtil::LoadUIEventAtlas();
    BundleUtil::LoadGloveDefault();
    BundleUtil::LoadDefaultConfig();
    EventStatics::LoadConfigResourceAffects(*BundleUtil::abBundles);
}

void ZSystem::LoadMonkeyEventBundle() {
    if (!*BundleUtil::multiEventBundles) Run(LoadMultiEventBundleData());
}

// Raises the flag and loads the atlas only once the slot is filled; a failed download changes
// neither.
Routine ZSystem::LoadMultiEventBundleData() {
    co_await FetchInto(&BundleUtil::multiEventBundles, std::string(NetworkInfos::CDN_FILE_EVENTMULTI_BUNDLE));
    if (!*BundleUtil::multiEventBundles) co_return;
    *BundleUtil::requestLoadFromMultiEventBundles = true;
    BundleUtil::LoadUIMonkeyEventAtlas();
}

void ZSystem::DownloadResourceForEvent(std::string mapIcon, std::string eventItemIcon) {
    Run(DownloadSprite(std::move(mapIcon), std::move(eventItemIcon)));
}

// The pictures are fetched one after the other, so the item icon waits until the map icon has
// arrived or failed. An empty address for the first goes straight on to the second.
Routine ZSystem::DownloadSprite(std::string strEventIconMap, std::string strEventIcon) {
    co_await FetchPicture(strEventIconMap, ShowEventIconOnMap);
    co_await FetchPicture(strEventIcon, ShowEventItemIcon);
}

// ---- PvP ------------------------------------------------------------------------------------------------------------

void ZSystem::DownloadPvPInWorldMap() { Run(DownloadPvPBundleData()); }

// The scene and the bundle are fetched side by side, each with its own slot, flag and status, so
// one can fail while the other succeeds.
void ZSystem::DownloadPVPData() {
    Run(DownloadPvpMap());
    Run(DownloadPvPBundleData());
}

// Not a coroutine itself: the reset happens as soon as it is called, and the caller gets the
// routine of FetchForPvP to run.
Routine ZSystem::DownloadPvPBundleData() {
    downloadCDNCurrentProcess = 0;
    return FetchForPvP(&BundleUtil::pvpBundles, std::string(NetworkInfos::CDN_FILE_PVP_BUNDLE),
                       &BundleUtil::requestLoadFromPvPBundles, &BundleUtil::stPvPBundle);
}

Routine ZSystem::DownloadPvpMap() {
    return FetchForPvP(&BundleUtil::pvpScene, std::string(NetworkInfos::CDN_SCENE_PVP_BUNDLE),
                       &BundleUtil::requestLoadFromPvPScene, &BundleUtil::stPvPScene);
}

// ---- The state of downloading before the map, which nothing enters at present ---------------------------------------

void ZSystem::LocalizeStaticText() {
    // Looks up the language on each call, so running the method again after a language change
    // renews the label and the tips.
    const auto translated = [this](std::string_view text) {
        return ConfigManager::instance()->configLocalizeStatic()->GetCurLocalizeText(text, true,
                                                                                     GetCurrentLangFromUserInfo());
    };
    downloadExtraDataLabel = translated("Downloading extra data");
    staticLoadingCDNTextLocalize.clear();
    for (const std::string& tip : *EventStatics::staticTextLoadings)
        staticLoadingCDNTextLocalize.emplace_back(translated(tip));
}

std::string ZSystem::GetDescriptionDownloadFake(float time) const {
    constexpr std::size_t SecondsPerText = 3;
    const std::vector<std::string>& texts = staticLoadingCDNTextLocalize;
    // Dividing before taking the remainder gives each text its three seconds: with 4 texts, times
    // 0 to 2 show the first, 3 to 5 the second, and 12 starts over.
    return texts.empty() ? "" : texts[Whole<unsigned>(time) / SecondsPerText % texts.size()];
}

void ZSystem::AskToKeepWaitingForDownload() {
    constexpr int ExtraSeconds = 60;
    const auto wait = [this] {
        *EventStatics::checkingStatusTimeoutExtraRealDownloading = ExtraSeconds;
        isWaitingToInputAction = false;
    };
    const auto giveUp = [this] {
        *BundleUtil::requestLoadFromBundles = false;
        DownloadCDNComplete();
    };
    // Set before the box opens, because the answer to go on waiting clears it again.
    isWaitingToInputAction = true;
    ShowYesNoBox(ZUtil::GetString(TextId::KeepWaitingForDownload), On(this, wait), On(this, giveUp));
}

void ZSystem::DownloadCDNComplete() {
    SwitchStateEnterGameNormal(isLoadCloudBefore);
    // With isLoadCloudBefore set, the savegame check is passed over and the map is loaded
    // directly.
    SwitchState(isLoadCloudBefore ? GameState::GAME_STATE_LOADING_MAP : GameState::GAME_STATE_CHECK_SAVEGAME);
    if (isLoadCloudBefore) _callEnterGameTrigger = true;
    *EventStatics::checkingStatusTimeoutExtraRealDownloading = 0;
}

Routine ZSystem::OpenPopupAskRestartGameWhenCompleteLoadBundle(float delayTime) {
    // The delay runs first and the state is then polled once a second, so the popup is not pushed
    // before the map is being loaded.
    co_await Seconds(delayTime);
    while (gameCurState() != GameState::GAME_STATE_LOADING_MAP) co_await Seconds(1);
    const auto ask = [this] {
        ShowOkBox(ZUtil::GetString(TextId::RestartAfterDownload), On(this, &ZSystem::DoPreApplicationQuit));
    };
    // The box is handed over as a callback, so it is the popup controller that decides when it
    // opens.
    PopupController::Instance()->Push(On(this, ask), POPUP_NAME::RESTART_WHEN_COMPLETE_CDN, POPUP_TYPE::MESSAGEBOX,
                                      DISPLAY_TYPE::ANYWHERE);
}

}  // namespace game
