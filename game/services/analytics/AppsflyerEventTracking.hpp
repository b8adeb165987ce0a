#pragma once

#include <string_view>

#include "engine/core/Value.hpp"
#include "game/Game.hpp"
#include "game/payments/PriceType.hpp"

namespace game {

/// The reports of `TrackingManager` as events of the attribution service, in which every value is a text. The tutorial
/// reports the ends of its stories here itself.
class AppsflyerEventTracking {
public:
    static inline Static<ValueMap> eventValue;  ///< the parameters of the last event

    static void TrackEventEnterGame();
    static void TrackEventStartBattle();
    static void TrackEventEndBattle(bool iswin);
    static void TrackEventRankUp();

    static void TrackEventTutorial(std::string_view step);
    static void TrackEvent_FirstTutorial_Complete();
    static void TrackEvent_FarmTutorial_Complete();
    static void TrackEvent_SpecOpsTutorial_Complete();
    static void TrackEvent_DailyMissionTutorial_Complete();

    static void TrackEventRatingGame(int star, int maxstar);
    static void TrackEventLoginFB();
    static void TrackEventOpenNotification(std::string_view notifyMessage);
    static void TrackEventABTest(std::string_view campaignName, std::string_view campignType);

    static void TrackEventBuyGun(std::string_view gunname, float price, PriceType pricetype, std::string_view pos,
                                 std::string_view pack, bool issaleoff);
    static void TrackEventFirstPurchase(std::string_view value, std::string_view currency, std::string_view purchaseId,
                                        bool success, std::string_view failReason);
    static void TrackEventPurchaseFail(std::string_view value, std::string_view currency, std::string_view purchaseId,
                                       std::string_view failreason);
    static void TrackEventLoginRewards(int loginDay, std::string_view rewardName, int rewardValue);

    /// The event that counts the videos of an ad network, which is a number of `MEDIATION_SERVICE`. Empty for a network
    /// without one: its videos are not reported.
    static std::string_view NetworkAdsToEvent(int network);
    static void TrackEventAdsWatched(int network);
    static void TrackEventWatchVideoAds(std::string_view locationShowAds, int channelAds);
};

}  // namespace game
