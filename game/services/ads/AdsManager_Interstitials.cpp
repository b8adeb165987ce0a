#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

constexpr int SocialEvents = TrackingManager::LogDashboard::FACEBOOK;

bool AreInterstitialsOffByTest() {
    const std::string* variant = Profile().abTestingInfo.Find("InterstitialAds");
    return variant && *variant == "B";
}

/// A player without energy waits anyway.
bool IsTankEmpty() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->GetCurAP(ActionPointType::MAIN) < 1 &&
           hub->regionManager().curRegion->curMissionType != RegionMissionType::WorldOps;
}

}  // namespace

bool AdsManager::IsAvaiInterstitialAds() const {
    if (!TutorialManager::IsShowInterstitialAds() ||
        !IsMediationAvaiable(MEDIATION_TYPE::INTERSTITIAL, MEDIATION_STATE::WORLDMAP) || AreInterstitialsOffByTest() ||
        !IsFreeUser())
        return false;
    const bool isDueByWins = IsUnlocked(LIMITADS::REGION_INTERS_UNLOCK, LIMITADS::MISSION_INTERS_UNLOCK) &&
                             intersSessionTime <= 0 && amountOfSession == 0 &&
                             IsReached(WinRowForItertisial, LIMITADS::INTERS_ADS_AMOUNT_BATTLE_WIN);
    return isDueByWins || (isStartBattle && IsTankEmpty());
}

bool AdsManager::RequestShowStaticInterstitialBannerAds(float waitTime) {
    if (!IsAvaiInterstitialAds()) return false;
    Run(TryShowingInterstitialAds(waitTime, "After3Missions"));
    TrackingManager::LogWatchAds(MEDIATION_STATE::INTERSTITIAL_VIDEOS, MEDIATION_SERVICE::UNKNOWN, "NONE", 1,
                                 SocialEvents);
    return true;
}

Routine AdsManager::TryShowingInterstitialAds(float waitTime, std::string triggerType) {
    co_await Seconds(waitTime);
    if (!IsAvaiInterstitialAds()) co_return;
    ShowStaticInterstitialAd(triggerType);
    WinRowForItertisial = 0;
    isStartBattle = false;
}

bool AdsManager::ShowStaticInterstitialAd(std::string_view triggerType) {
    TrackingManager::LogViewInterstitialAds(triggerType, SocialEvents);
    return Show(TAG_POST_INTERSTITIAL_WORLDMAP, MEDIATION_TYPE::INTERSTITIAL);
}

void AdsManager::DelayInterstitialAds() {
    const std::optional<int> winsNeeded = FindLimit(LIMITADS::INTERS_ADS_AMOUNT_BATTLE_WIN);
    if (winsNeeded) WinRowForItertisial = std::min(WinRowForItertisial, *winsNeeded - 1);
}

}  // namespace game
