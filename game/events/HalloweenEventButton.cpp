#include "game/events/HalloweenEventButton.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/EventCountdown.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/online/TextIds.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/online/bundles/EventBundles.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"

namespace game {

namespace {

constexpr float LongestStandstill = 45;  ///< seconds
constexpr int FramesAtTheEnd = 5;

constexpr Colour ReadyGreen = Colour::FromBytes(0x7c, 0xc4, 0x4e);
constexpr Colour WarningRed = Colour::FromBytes(0xe0, 0x50, 0x3c);

void SetPlaceX(const Component& part, float x) {
    const Vec3 place = part.Object().LocalPosition();
    part.Object().SetLocalPosition({x, place.y, place.z});
}

void QueueDownloadFailure() {
    PopupController::Instance()->Push(Unowned([] { ShowOkBox(ZUtil::GetString(TextId::DownloadFailed)); }),
                                      POPUP_NAME::DOWNLOAD_CDN_FAILED, POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::WORLDMAP);
}

}  // namespace

void HalloweenEventButton::Describe(ClassList<HalloweenEventButton>& it) {
    FIELDS(eventType, allowActive, lbEventTime, lbEventName, eventIcon, goDownload, lbDownload, lbPercent, downloadIcon,
           scale);
    METHODS(OnClick);
}

void HalloweenEventButton::OnClick() {
    if (state == EventState::NeedDownload) return DownloadEvent();
    if (state != EventState::Ready) return;
    const Ref<ControlMap2D> map = ControlMap2D::instance();
    IsCrossbowEvent() ? map->OpenCrossBowEvent() : map->OpenHalloweenEvent();
}

void HalloweenEventButton::OnFrame() {
    if (!allowActive) return;
    if (!isInit) {
        reqShowTimer = true;
        // The label stands upright however the button is turned.
        if (!IsCrossbowEvent()) lbEventTime->Object().SetRotation({});
        isInit = true;
    }
    if (!reqShowTimer) return;
    // The program's start loads what was downloaded before.
    if (state == EventState::NeedDownload && HasContent()) EventReady();
    // The map switches on all that is below it whenever it shows.
    goDownload->SetOn(state != EventState::Ready);
    lbPercent->Object().SetOn(state == EventState::Downloading);
    switch (state) {
    case EventState::NeedDownload: break;
    case EventState::Downloading: return UpdateDownloadData();
    case EventState::DownloadDone: return UpdateDownloadDone();
    case EventState::Ready: return UpdateEventTime();
    }
}

// ---- The download

bool HalloweenEventButton::HasContent() const {
    return IsCrossbowEvent() ? BundleUtil::IsLoadFromMonkeyEventBundle() : BundleUtil::IsLoadFromBundle();
}

/// Keeps the arrow and its text beside each other, however long the text is.
void HalloweenEventButton::ArrangeDownload() {
    constexpr int UsualWidth = 94;
    constexpr int UsualPlace = 9;
    const int width = Whole<int>(lbDownload->Width());
    const int excess = std::max(width - UsualWidth, 0);
    SetPlaceX(*lbDownload, static_cast<float>(UsualPlace - excess));
    SetPlaceX(*downloadIcon, static_cast<float>(-(excess + width / 2)));
}

void HalloweenEventButton::NeedDownloadEvent() {
    state = EventState::NeedDownload;
    scale->SetOn(false);
    Object().SetLocalScale({1, 1, 1});
    lbDownload->SetText("DOWNLOAD");
    ArrangeDownload();
}

void HalloweenEventButton::DownloadEvent() {
    state = EventState::Downloading;
    lbPercent->SetText("0%");
    lbDownload->SetText("DOWNLOADING");
    ArrangeDownload();
    ZSystem::instance()->QuickCheckNetworkShell(On(this, &HalloweenEventButton::StartDownload));
}

void HalloweenEventButton::StartDownload(bool isOnline) {
    if (!isOnline) {
        QueueDownloadFailure();
        return NeedDownloadEvent();
    }
    timewaiting = 0;
    const Ref<ZSystem> hub = ZSystem::instance();
    IsCrossbowEvent() ? EventBundles::DownloadCrossbowEvent(*hub) : EventBundles::DownloadEvent(*hub);
}

void HalloweenEventButton::StopDownload() {
    timewaiting = 0;
    DownloadManager::Instance()->StopDownload(eventbundlename.front());
    QueueDownloadFailure();
    NeedDownloadEvent();
}

void HalloweenEventButton::UpdateDownloadData() {
    if (eventbundlename.empty()) {
        eventbundlename.push_back(IsCrossbowEvent() ? std::string(NetworkInfos::CDN_FILE_EVENTMULTI_BUNDLE)
                                                    : EventBundles::NameForPlayer(*ZSystem::instance()));
    }
    const float progress = DownloadManager::Instance()->ProgressOfBundles(eventbundlename, false);
    lbPercent->SetText(ToText(Whole<int>(progress * 100)) + "%");

    if (progress != lastpercent) {
        lastpercent = progress;
        timewaiting = 0;
    } else if ((timewaiting += Clock::FrameTime()) >= LongestStandstill) {
        return StopDownload();
    }

    if (progress < 1 || ++skipframe < FramesAtTheEnd) return;
    skipframe = 0;
    // What came may be no bundle, such as the sign-in page of a network.
    if (!HasContent()) return StopDownload();
    state = EventState::DownloadDone;
}

void HalloweenEventButton::UpdateDownloadDone() {
    const Ref<ControlMap2D> map = ControlMap2D::instance();
    if (IsCrossbowEvent()) {
        BundleUtil::LoadUIMonkeyEventAtlas();
    } else {
        BundleUtil::LoadUIEventAtlas();
        BundleUtil::LoadDefaultConfig();
        EventStatics::LoadConfigResourceAffects(*BundleUtil::abBundles);
    }
    map->CheckShowBtnEvent();
    map->CheckShowEventBanner();
    EventReady();

    const Ref<ZSystem> hub = ZSystem::instance();
    if (!IsCrossbowEvent() && hub->lazyEventController->isValidEventTimeAndDownloadDone() &&
        !hub->userData->hadGetLoginReward)
        ControlMap2D::CallOpenLoginRewardDialog();
}

// ---- The entry

void HalloweenEventButton::EventReady() {
    constexpr Vec3 NamePlace{0, -36, 0};
    constexpr Vec2 IconSize{75, 75};
    state = EventState::Ready;
    scale->SetOn(true);
    lbEventName->Object().SetLocalPosition(NamePlace);
    lbEventName->SetColour(ReadyGreen);
    eventIcon->SetSize(IconSize);
}

void HalloweenEventButton::UpdateEventTime() {
    if (!lbEventTime) return;
    const Ref<LazyEventController> events = ZSystem::instance()->lazyEventController;
    const Duration left = IsCrossbowEvent() ? events->MonkeyEventTimeLeft() : events->EventTimeLeft();
    if (left < Duration{}) return lbEventTime->Object().SetOn(false);
    if (!shownTime.HasChanged(left)) return;
    lbEventTime->SetColour(IsNearItsEnd(left) ? WarningRed : ReadyGreen);
    lbEventTime->SetText(ZUtil::TimeToStringFull(left));
}

}  // namespace game
