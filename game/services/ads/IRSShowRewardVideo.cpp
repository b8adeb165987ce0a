#include "game/services/ads/IRSShowRewardVideo.hpp"

#include "engine/core/Numbers.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/ads/AdsManager.hpp"

namespace game {
namespace {

constexpr Ads::Kind Video = Ads::Kind::RewardedVideo;

}  // namespace

void IRSShowRewardVideo::Listen() {
    Ads& mediation = Services::Get<Ads>();
    mediation.rewarded.AddSingle(this, &IRSShowRewardVideo::OnRewarded);
    mediation.closed.AddSingle(this, &IRSShowRewardVideo::OnClosed);
    mediation.availabilityChanged.AddSingle(this, &IRSShowRewardVideo::OnAvailabilityChanged);
}

void IRSShowRewardVideo::OnRewarded(int amount) {
    userTotalCredits = Add(userTotalCredits, amount);
    const Ref<AdsManager> ads = ZSystem::instance()->adsManager;
    ads->OnVideoFinished(ads->GetState());
}

/// After a watched video the pause box has gone, and what stands there tells of the reward.
void IRSShowRewardVideo::OnClosed(Ads::Kind kind) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (kind == Video && hub->isSoftPauseGame) hub->HideGamePausedBox();
}

void IRSShowRewardVideo::OnAvailabilityChanged(Ads::Kind kind, bool isAvailable) {
    if (kind == Video) mCanShowAd = isAvailable;
}

bool IRSShowRewardVideo::IsAdsAvailable() const { return Services::Get<Ads>().IsAvailable(Video); }

bool IRSShowRewardVideo::ShowRewardedVideo() {
    if (!IsAdsAvailable()) return false;
    Services::Get<Ads>().Show(Video);
    return true;
}

}  // namespace game
