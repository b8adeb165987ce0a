#pragma once

#include "game/framework/SingletonMono.hpp"
#include "game/services/offerwalls/PlaceOfAsking.hpp"

namespace game {

/// The second offer wall: `hub->fyberManager`. It reports new gold once, and nothing is spent there.
class FyberManager : public SingletonMono<FyberManager> {
public:
    static constexpr double DELTA_TIME_TO_NEXT_REQUEST = 3;

    bool crtOfferwallAd = false;  ///< the wall has offers to show
    bool allowToRequestNewOffers = false;
    double counterToNextRequest = -1;  ///< the game time from which `RequestAd` may ask; -1 for never
    int retryCounter = 0;              ///< waits that ended without offers; never goes back

    /// Opens the wall. Without offers it looks for some for a few seconds, and then says that there are none.
    void ShowOffers();
    Routine TryToShowOffer(float waitTime);
    void ForceRequestAd();
    void RequestAd();
    /// Asks for what was earned since the last answer.
    void MakeManualRequestToVCSToAskPendingRewards();

    static void Describe(ClassList<FyberManager>&) {}

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    void ShowHeldOffers();
    void OnAdAvaiable();
    void OnAdNotAvaiable();
    void OnAdFinished(bool wasShown);
    void PlanNextRequest();

    PlaceOfAsking placeOfAsking;
};

}  // namespace game
