#include "game/services/offerwalls/FyberManager.hpp"

#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/services/OfferWall.hpp"
#include "engine/services/Settings.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ZClient.hpp"
#include "game/services/offerwalls/LoadingMark.hpp"
#include "game/ui/PlainBoxes.hpp"

namespace game {
namespace {

constexpr std::string_view AppIdSetting = "secondOfferWallAppId";
constexpr std::string_view TokenSetting = "secondOfferWallToken";
constexpr std::string_view AnyPlacement;
/// The preference for gold that was received, and is not yet part of a saved profile.
constexpr std::string_view OwedKey = "fyberGold";

constexpr float FirstWait = 1.5f;
constexpr float FurtherWait = 1;
constexpr int MostWaits = 6;

OfferWall& SecondWall() { return Services::Get<OfferWall>(OfferWall::Second); }

void GiveUp() {
    ShowOkBox("Failed to connect to Fyber.");
    EndLoadingMark();
}

/// The wall has told of it for the only time, so it is on disk before anything else happens.
void Keep(int gold) {
    Preferences::Set(OwedKey, Add(Preferences::Get(OwedKey, 0), gold));
    Preferences::Flush();
}

/// It leaves the preference in the same write that brings it into the profile.
Routine CreditOwed() {
    // A cloud load that has begun since the question would take the gold away again.
    while (ZClient::IsLoading()) co_await NextFrame();
    const Ref<ZSystem> hub = ZSystem::instance();
    const int gold = Preferences::Get(OwedKey, 0);
    if (gold <= 0 || !hub->SaveGameLocal()) co_return;
    Preferences::Delete(OwedKey);
    hub->ApplyResponseGoldFromOfferWall("Fyber", gold);
}

}  // namespace

void FyberManager::OnCreate() {
    SecondWall().Connect(Settings::Get(AppIdSetting), Settings::Get(TokenSetting), {});
    PlanNextRequest();
}

void FyberManager::OnEnable() {
    SecondWall().earned.AddSingle(this, &FyberManager::MakeManualRequestToVCSToAskPendingRewards);
}

void FyberManager::OnDisable() {
    SecondWall().earned.Remove(this, &FyberManager::MakeManualRequestToVCSToAskPendingRewards);
}

void FyberManager::PlanNextRequest() {
    allowToRequestNewOffers = true;
    counterToNextRequest = Clock::GameTime() + DELTA_TIME_TO_NEXT_REQUEST;
}

// ---- Showing the wall

void FyberManager::ShowOffers() {
    StopRoutines("TryToShowOffer");  // else an earlier request would find the wall gone, and report a failure over it
    placeOfAsking.Note();
    if (!ZSystem::HasInternetStatus()) return GiveUp();
    if (crtOfferwallAd) return ShowHeldOffers();
    ForceRequestAd();
    Run(TryToShowOffer(FirstWait));
}

Routine FyberManager::TryToShowOffer(float waitTime) {
    co_await Seconds(waitTime);
    if (placeOfAsking.IsLeft()) co_return EndLoadingMark();
    if (crtOfferwallAd) co_return ShowHeldOffers();
    if (++retryCounter >= MostWaits) co_return GiveUp();
    Run(TryToShowOffer(FurtherWait));
}

void FyberManager::ShowHeldOffers() {
    crtOfferwallAd = false;
    SecondWall().Show(AnyPlacement, {}, On(this, &FyberManager::OnAdFinished));
    ZSystem::instance()->ShowGamePausedBox();
    EndLoadingMark();
}

void FyberManager::OnAdFinished(bool wasShown) {
    if (!wasShown) return;
    PlanNextRequest();
    ZSystem::instance()->HideGamePausedBox(false);
}

// ---- Looking for offers

void FyberManager::ForceRequestAd() {
    SecondWall().Request(AnyPlacement,
                         On(this, [this](bool hasOffers) { hasOffers ? OnAdAvaiable() : OnAdNotAvaiable(); }));
}

void FyberManager::RequestAd() {
    const bool isDue = counterToNextRequest >= 0 && Clock::GameTime() >= counterToNextRequest;
    if (crtOfferwallAd || !allowToRequestNewOffers || !isDue) return;
    ForceRequestAd();
    counterToNextRequest = Clock::GameTime() + DELTA_TIME_TO_NEXT_REQUEST;
}

void FyberManager::OnAdAvaiable() {
    crtOfferwallAd = true;
    allowToRequestNewOffers = false;
    counterToNextRequest = -1;
}

void FyberManager::OnAdNotAvaiable() {
    crtOfferwallAd = false;
    PlanNextRequest();
}

// ---- What was earned

void FyberManager::MakeManualRequestToVCSToAskPendingRewards() {
    // They are handed out once, so only to a profile that can be saved and will stay. The next game asks again.
    if (!ZSystem::instance()->isDataLoadOK || ZClient::IsLoading()) return;
    ZSystem::instance()->Run(CreditOwed());
    SecondWall().TakeEarnings(Unowned([](std::optional<double> earnings) {
        const int gold = Whole<int>(earnings.value_or(0));
        if (gold < 1) return;
        Keep(gold);
        ZSystem::instance()->Run(CreditOwed());
    }));
}

}  // namespace game
