#pragma once

#include "engine/scene/Component.hpp"
#include "engine/services/Ads.hpp"
#include "game/Game.hpp"

namespace game {

/// The mediation's rewarded videos. Only a watched one pays.
class IRSShowRewardVideo : public Component {
public:
    int userTotalCredits = 0;  ///< what the network itself counts for the watched videos
    bool mCanShowAd = false;   ///< the availability that was reported last

    void Listen();
    bool IsAdsAvailable() const;
    /// Answers whether one has started.
    bool ShowRewardedVideo();

    static void Describe(ClassList<IRSShowRewardVideo>&) {}

private:
    void OnRewarded(int amount);
    void OnClosed(Ads::Kind kind);
    void OnAvailabilityChanged(Ads::Kind kind, bool isAvailable);
};

}  // namespace game
