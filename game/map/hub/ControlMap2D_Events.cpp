#include "engine/assets/Image.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/EventCountdown.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/FrankensteinEvent.hpp"
#include "game/events/HalloweenEvent.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/StPatrickEvent.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/hub/TextIds.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/shop/boxes/BattleChestUI.hpp"
#include "game/shop/boxes/LootBoxShopUI.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/QueuedScreens.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr Colour LastDaysColour = Colour::FromBytes(0xe0, 0x50, 0x3c);

/// Without a network, only what is in the cache can be had.
bool CanFetch(std::string_view bundle) {
    return ZSystem::instance()->isNetworkAvailable() || DownloadManager::Instance()->IsBundleCached(BundleFile(bundle));
}

void CloseMessageBox() {
    if (ZMessageBox::instance()->isMessageBoxShowing) ZMessageBox::instance()->Hide();
}

/// Whether the live event's screens can open now. If not, the player is told why.
bool CheckEventIsReady() {
    const bool isOn = ServerConfigManager::instance()->isSpecEventValid;
    if (isOn && ControlMap2D::IsEventLive()) return true;
    ShowOkBox(ZUtil::GetString(isOn ? TextId::EventDataNotReady : TextId::EventNotAvailable));
    return false;
}

}  // namespace

bool ControlMap2D::IsEventLive() {
    const Ref<LazyEventController> event = ZSystem::instance()->lazyEventController;
    return event && event->isValidEventTimeAndDownloadDone();
}

// ---- The banner

void ControlMap2D::CheckShowEventBanner() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<LazyEventController> events = hub->lazyEventController;
    EventBanner->SetOn(events && events->isValidEventTime() && RegionManager::IsWorldOpsUnlock());
    if (!EventBanner->IsOn()) return;

    const auto showPicture = [this] { EventBanner_Texture->SetImage(*BundleUtil::eventBanner); };
    if (!EventBanner_Texture->GetImage()) {
        if (*BundleUtil::eventBanner)
            showPicture();
        else if (CanFetch(NetworkInfos::CDN_FILE_EVENT_BANNER))
            hub->RequestDownloadEventBannerFromCDN(On(this, showPicture), {});
    }
    EventBanner_Info->SetText(ZUtil::GetString(TextId::EventBannerText));
    // Whoever has fetched the event by its tile has asked for all of it.
    EventBanner_Download->SetOn(!hub->userData->wasDownloadedEventData && !BundleUtil::IsLoadFromBundle());
    EventBanner_Download_IconButton->Get<Button>()->SetOn(true);
    EventBanner_Download_ProgressBar->Object().SetOn(false);
    if (!EventBanner_Download->IsOn()) DownloadEvent_OnClick();
}

void ControlMap2D::DownloadEvent_OnClick() {
    currentBannerDownloading.clear();
    if (!CanFetch(NetworkInfos::CDN_FILE_EVENT_DATA)) {
        ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Warning!", ZUtil::GetString(TextId::EventNotAvailable),
                                      ZMessageBox::Closing());
        return;
    }
    EventBanner_Download_IconButton->Get<Button>()->SetOn(false);
    EventBanner_Download_ProgressBar->Object().SetOn(true);
    currentBannerDownloading = {BundleFile(NetworkInfos::CDN_FILE_EVENT_DATA)};

    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->wasDownloadedEventData = true;
    hub->SaveChange();
    hub->RequestDownloadEventDataFromCDN(On(this, [this] { EventBanner_Download->SetOn(false); }), {});
}

void ControlMap2D::UpdateEventBannerDownloading() {
    if (currentBannerDownloading.empty() || !EventBanner_Download_ProgressBar->Object().IsActive()) return;
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    EventBanner_Download_ProgressBar->SetFill(downloads->ProgressOfBundles(currentBannerDownloading, false));
    EventBanner_Download_SpeedInfo->SetText(downloads->GetDownloadBundleDetail());
}

void ControlMap2D::UpdateEventBannerRemainingTime() {
    if (!EventBanner->IsActive()) return;
    const Duration left = ZSystem::instance()->lazyEventController->EventTimeLeft();
    if (left < Duration{}) {
        EventBanner->SetOn(false);
        CheckShowBtnEvent();
        return RefreshAfterEvent();
    }
    if (!eventSecond.HasChanged(left)) return;
    EventBanner_Remaining->SetColour(IsNearItsEnd(left) ? LastDaysColour : Colour());
    EventBanner_Remaining->SetText(ZUtil::TimeToStringFull(left));
}

/// The screens that may still show the event's goods.
void ControlMap2D::RefreshAfterEvent() {
    const Ref<GuiManager> gui = GuiManager::instance();
    if (ZSystem::instance()->subMapState() == SubMapState::MAP_STATE_BANK && !*GuiPayment::reinitRecommendPack) {
        controlPayment()->StartInitRecommendPackWithDelay();
        CloseMessageBox();
    }
    BattleChestUI::RefreshIfShown();
    if (gui->IsScreenActive(ScreenId::lootBoxShopUI) && gui->lootBoxShopUI()->IsOn()) {
        gui->lootBoxShopUI()->Init();
        CloseMessageBox();
    }
    if (gui->IsScreenActive(ScreenId::modInventoryControl) && gui->modInventoryControl()->IsOn())
        gui->modInventoryControl()->RefreshLootBoxIcon();
    if (const Ref<RegionMap> region = RegionMap::instance(); region && region->IsActive())
        region->ChangeRegion(RegionMap::GetCurRegionId(), true);
}

void ControlMap2D::EventBanner_OnClick() {
    EnterRegion();
    RegionMap::instance()->CallOnClickWO();
}

// ---- The entries

void ControlMap2D::CheckShowBtnEvent() {
    for (const Ref<SceneObject> old : {eventBtn, bossChallengeBtn, eventCrossBowBtn})
        if (old) old->Parent()->SetOn(false);

    const Ref<LazyEventController> events = ZSystem::instance()->lazyEventController;
    const bool isUnlocked = events && RegionManager::IsWorldOpsUnlock();
    liveEventEntry->SetOn(isUnlocked && events->isValidEventTime());
    crossbowEventEntry->SetOn(isUnlocked && events->isValidMonkeyEventTime());
}

void ControlMap2D::OpenHalloweenEvent() {
    if (!CheckEventIsReady()) return;
    const int form = *EventStatics::Form;
    if (form != EventStatics::FormOfCrates && form != EventStatics::FormOfRanks) return;
    ZSystem::instance()->SetSubMapState(SubMapState::MAP_STATE_EVENT);
    if (form == EventStatics::FormOfCrates) GuiManager::instance()->halloweenEvent()->ShowEvent();
    if (form == EventStatics::FormOfRanks) StPatrickEvent::ShowEvent();
}

void ControlMap2D::OpenFrankensteinEvent() {
    if (!CheckEventIsReady()) return;
    ZSystem::instance()->SetSubMapState(SubMapState::MAP_STATE_EVENT);
    FrankensteinEvent::ShowEvent();
}

void ControlMap2D::OpenCrossBowEvent() {
    if (ServerConfigManager::instance()->isMonkeyEventValid)
        return GuiManager::instance()->eventGunTrial()->ShowEvent();
    if (timeToMonkeyEventStart > 0) return;
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Notice", "Restart Game to complete active event!",
                                  ZMessageBox::Closing());
}

void ControlMap2D::OpenEventPopup() {
    // The event's button comes with World Ops, too. Its gift says the same on the day that it is given.
    const UserData& profile = Profile();
    const bool isGiftDue = IsEventLive() && !profile.hadGetLoginReward;
    if (!RegionManager::IsWorldOpsUnlock() || profile.skipEventPopupToday || isGiftDue ||
        !ServerConfigManager::instance()->hasSpecialPopupAndReadyToShow())
        return;
    QueueScreen(POPUP_NAME::EVENTBANNER, DISPLAY_TYPE::WORLDMAP,
                Unowned([] { GuiManager::instance()->Open(ScreenId::eventPopupController); }));
}

}  // namespace game
