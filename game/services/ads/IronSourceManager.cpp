#include "game/services/ads/IronSourceManager.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Enum.hpp"
#include "engine/services/Settings.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/ads/IRSShowInterstitial.hpp"
#include "game/services/ads/IRSShowRewardVideo.hpp"

namespace game {

using AdType = AdsManager::MEDIATION_TYPE;

void IronSourceManager::Describe(ClassList<IronSourceManager>& it) { FIELDS(irsShowRewardVideo, irsShowInterstitial); }

void IronSourceManager::Init() {
    Ads& mediation = Services::Get<Ads>();
    mediation.failed.AddSingle(this, &IronSourceManager::OnFailed);
    irsShowRewardVideo->Listen();
    mediation.Start(Settings::Get("adsKey"), Settings::Get("adsUserId"));
}

void IronSourceManager::OnFailed(Ads::Kind kind) { Log::Debug("{} could not be shown", NameOf(kind)); }

void IronSourceManager::OnPause(bool paused) { Services::Get<Ads>().Pause(paused); }

void IronSourceManager::Fetch(AdType type, std::string_view /*tag*/) {
    if (type == AdType::INTERSTITIAL) irsShowInterstitial->LoadInterstitial();
}

bool IronSourceManager::IsAdsAvailable(AdType type, AdsManager::MEDIATION_STATE /*state*/) const {
    if (!ZSystem::instance()->isNetworkAvailable()) return false;
    if (type == AdType::REWARDED_VIDEO) return irsShowRewardVideo->IsAdsAvailable();
    return type == AdType::INTERSTITIAL && irsShowInterstitial->IsAdsAvailable();
}

bool IronSourceManager::Show(AdType type, std::string_view /*tag*/) {
    if (type == AdType::REWARDED_VIDEO) return irsShowRewardVideo->ShowRewardedVideo();
    if (type != AdType::INTERSTITIAL) return false;
    const bool hasStarted = irsShowInterstitial->ShowInterstitial();
    irsShowInterstitial->LoadInterstitial();
    return hasStarted;
}

}  // namespace game
