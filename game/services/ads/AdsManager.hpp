#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The game's one way to video adverts. It stands beside the hub: `hub->adsManager`.
class AdsManager : public Component {
public:
    enum class MEDIATION_TYPE { NONE, INTERSTITIAL, VIDEO, REWARDED_VIDEO };

    /// Where an advert is offered, which decides its reward.
    enum class MEDIATION_STATE {
        NONE,
        SPIN,
        RESPAWN,
        WINGAME,
        DOUBLE_CASH_PVP,
        WORLDMAP,
        FREEGOLD,
        INCREASE_AP,
        INCREASE_WORLDOPS_AP,
        INTERSTITIAL_VIDEOS,
        FREE_GRENADE,
        FREE_AID,
        LOOTBOX,
        REDUCE_LOOTBOX_WAITTIME,
        INCREASE_PVP_AP,
    };

    /// The network that served a video. The mediation never tells which.
    enum class MEDIATION_SERVICE { UNKNOWN };

    // Wins since the last interstitial, and since the last offer to double the cash.
    int WinRowForItertisial = 0;
    int WinRowForDoubleCash = 0;

    static inline Static<bool> isStartBattle;  ///< a mission is being started, so no interstitial may come up

    /// Answers whether one is allowed now, and will show after the wait.
    static bool RequestShowStaticInterstitialBannerAds(float /*waitTime*/) {
        PENDING("shows an interstitial, within its limits");
        return false;
    }

    static bool IsFreeUser() {
        PENDING("asks whether the player has never paid");
        return true;
    }
    static std::string_view MediationStateToTag(MEDIATION_STATE /*state*/) {
        PENDING("names the placement for the ad network");
        return "";
    }
    /// True while the placement is under its limit.
    bool IsLimitAds(MEDIATION_STATE /*state*/) {
        PENDING("compares the day's videos with their limit");
        return false;
    }

    void Fetch(MEDIATION_TYPE /*mType*/, MEDIATION_STATE /*mState*/) { PENDING("preloads an advert"); }

    bool IsMediationAvaiable(MEDIATION_TYPE /*type*/, MEDIATION_STATE /*state*/) {
        PENDING("asks whether an advert of that kind is loaded");
        return false;
    }
    bool IsVideoAdsAvailable(MEDIATION_TYPE /*type*/, MEDIATION_STATE /*state*/) {
        PENDING("asks whether a video is ready and within its limits");
        return false;
    }
    bool HaveVideoForDoubelReward() {
        PENDING("asks whether the result screen may offer its video");
        return false;
    }

    /// Answers whether the advert has started.
    bool Show(std::string_view /*tag*/, MEDIATION_TYPE /*mType*/) {
        PENDING("shows an advert");
        return false;
    }

    /// Names the placement that the next finished video rewards.
    void SetState(MEDIATION_STATE /*state*/) { PENDING("remembers whom the video rewards"); }

    void ReSetNewDay() { PENDING("begins the day's limits of adverts anew"); }

    static void Describe(ClassList<AdsManager>&) {}
};

}  // namespace game
