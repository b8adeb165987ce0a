#include "game/ui/PopupController.hpp"

#include <algorithm>

#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/offers/OfferPause.hpp"
#include "game/seasons/Season.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/ui/PopupHolds.hpp"

namespace game {
namespace {

using enum DISPLAY_TYPE;

constexpr float SecondsBetweenPopups = 0.125f;

/// They ask for money or time.
constexpr POPUP_NAME Offers[] = {POPUP_NAME::GAMERATING,    POPUP_NAME::RECOMMENDGUN, POPUP_NAME::STARTERPACKINTRO,
                                 POPUP_NAME::STARTERPACK,   POPUP_NAME::SPECIALOFFER, POPUP_NAME::EVENTPACK,
                                 POPUP_NAME::PROMOTIONPACK, POPUP_NAME::SALEOFFBOOST, POPUP_NAME::SALEOFFGUN,
                                 POPUP_NAME::WATCHVIDEOADS, POPUP_NAME::REMINDFB};

bool IsOffer(const PopupController::Entry& entry) { return std::ranges::count(Offers, entry->PopupName) > 0; }

POPUP_NAME NameOfEntry(const PopupController::Entry& entry) { return entry->PopupName; }

/// The shop and others open over the region map without leaving its state.
bool IsRegionMapCovered() {
    const Ref<RegionMap> map = RegionMap::instance();
    return map && !map->Object().IsActive();
}

}  // namespace

bool PopupController::IsPlayerAt(DISPLAY_TYPE place) {
    if (place == ANYWHERE) return true;
    if (place == REGIONMAP && IsRegionMapCovered()) return false;
    const Ref<ZSystem> hub = ZSystem::instance();
    const SubMapState wanted = place == WORLDMAP ? SubMapState::MAP_STATE_NONE : SubMapState::MAP_STATE_REGION;
    return hub && hub->curSceneID == SceneID::Map && hub->gameCurState() == GameState::GAME_STATE_MAP &&
           hub->subMapState() == wanted;
}

void PopupController::Push(PopupCall callPopup, POPUP_NAME popupName, POPUP_TYPE popupType, DISPLAY_TYPE displayType,
                           Values parameters, float delay, PopupQuestion isStillDue) {
    if (static_cast<std::size_t>(displayType) >= lists.size()) return;
    std::vector<Entry>& list = ListOf(displayType);
    const auto place =
        displayType == ANYWHERE ? list.end() : std::ranges::upper_bound(list, popupName, {}, NameOfEntry);
    list.insert(place,
                std::make_shared<PopupObject>(PopupObject{std::move(callPopup), popupName, popupType, displayType,
                                                          std::move(parameters), delay, std::move(isStillDue)}));
}

POPUP_NAME PopupController::OpenPopup() {
    const Ref<PopupController> queue = Instance();
    return queue && queue->CurPopup && queue->isCurPopupOpen ? queue->CurPopup->PopupName : POPUP_NAME::UNKNOWN;
}

bool PopupController::HavePopup(DISPLAY_TYPE displayType, POPUP_NAME popupName) const {
    return std::ranges::any_of(lists.at(static_cast<std::size_t>(displayType)), [popupName](const Entry& entry) {
        return entry->PopupName == popupName && entry->IsDue();
    });
}

int PopupController::GetTotalPopup() const {
    std::size_t total = 0;
    for (const std::vector<Entry>& list : lists) total += list.size();
    return static_cast<int>(total);
}

void PopupController::OnFrame() {
    if (CurPopup) return;
    for (const DISPLAY_TYPE place : {ANYWHERE, WORLDMAP, REGIONMAP}) {
        const Entry next = NextOf(place);
        if (!next || next->PopupName == POPUP_NAME::UNKNOWN || !IsPlayerAt(place)) continue;
        CurPopup = next;
        isCurPopupOpen = false;
        Run(OpenPopupDelay(CurPopup->Delay));
        return;
    }
}

/// What is for anywhere was pushed by the screen that is open, and does not wait.
PopupController::Entry PopupController::NextOf(DISPLAY_TYPE place) const {
    const std::vector<Entry>& list = lists[static_cast<std::size_t>(place)];
    const bool holdsOffers =
        place != ANYWHERE && (OfferPause::IsOn() || (place == REGIONMAP && *Season::hasIntroduced));
    const auto next = std::ranges::find_if(list, [&](const Entry& entry) { return !holdsOffers || !IsOffer(entry); });
    return next == list.end() ? nullptr : *next;
}

Routine PopupController::OpenPopupDelay(float delayTime) {
    co_await RealSeconds(delayTime);
    const DISPLAY_TYPE place = CurPopup->DisplayType;
    // A push may have sorted another entry ahead meanwhile.
    CurPopup = NextOf(place);

    bool mayOpen = false, isOver = false;
    const bool wasChecked = Guarded(Ref(this), "popup checks", [&] {
        if (!CurPopup || !MayPopupOpen(place)) return;
        isOver = !CurPopup->IsDue();
        mayOpen = !isOver;
    });
    if (!wasChecked || isOver) std::erase(ListOf(place), CurPopup);
    if (mayOpen) {
        OpenPopupTruly();
    } else {
        CurPopup = nullptr;
    }
}

void PopupController::OpenPopupTruly() {
    ZSystem::instance()->adsManager->DelayInterstitialAds();
    const Entry opened = CurPopup;
    isCurPopupOpen = true;
    isCurPopupClosing = false;
    if (!opened->Open()) CurPopup = nullptr;
    // An offer that finds itself out of date frees the queue at once, and nobody has seen it.
    if (IsOffer(opened) && CurPopup && !isCurPopupClosing) OfferPause::Begin();
    // Not simply the first: the callback may have pushed one that sorts ahead.
    std::erase(ListOf(opened->DisplayType), opened);
}

void PopupController::Pop() {
    // Dialogs call this too that the queue did not open. It must not free the queue under the popup that opens next.
    if (!CurPopup || !isCurPopupOpen) return;
    isCurPopupClosing = true;
    Run(RemovePopupDelay(CurPopup, SecondsBetweenPopups));
}

void PopupController::PopIfOfType(POPUP_TYPE popupType) {
    const Ref<PopupController> queue = Instance();
    if (queue && queue->CurPopup && queue->CurPopup->PopupType == popupType) queue->Pop();
}

Routine PopupController::RemovePopupDelay(Entry closed, float delayInSecond) {
    co_await RealSeconds(delayInSecond);
    if (CurPopup == closed) CurPopup = nullptr;
}

}  // namespace game
