#pragma once

#include <string_view>

#include "game/services/analytics/TrackingManager.hpp"

namespace game {

/// The reports of `TrackingManager` as app events of the social network, which needs no log-in for them. It counts them
/// by name; only gold received is also added up.
class FacebookLogger {
public:
    static void FBLogTutorial(std::string_view step);
    static void LogFBEnterGame();
    static void LogFBMissionStart();
    /// A won battle has its reason too.
    static void LogFBMissionEnd(bool isWin, std::string_view failReason);
    static void LogFBLevelUp();

    static void LogFBImpressedByAds(std::string_view adsType, std::string_view result);
    static void LogFBTrackingAds(std::string_view placement, std::string_view adProvider,
                                 std::string_view gainedResourceName, int gainedResourceValue);
    static void LogFBTrackingInterstitialAds(std::string_view triggerType);

    static void LogFBPaymentStatus(TrackingManager::PaymentStatus status, TrackingManager::PaymentError errorDetail,
                                   std::string_view paymentFlow);
    static void LogFBBuyGun(std::string_view gunname, float price, PriceType pricetype, std::string_view pos,
                            std::string_view pack, bool isSaleOff);
    static void LogFBReceiveGold(TrackingManager::GoldReceivedSource from, int value);
    static void LogFBDailyRewards(int loginDay, std::string_view rewardName, int rewardValue);

    static void LogFBBoostItemProblem(std::string_view desc);
    static void LogFBBoostItemMonitor(std::string_view action, std::string_view boostname, std::string_view reason);

    static void LogFBRatingGame(int stars, int maxStar);
    static void LogFBOpenGameFromNotification(std::string_view message);
    static void LogFBConnectFB();
    static void LogFBDeleteAccount(bool isDeleteCloudData);
    static void LogFBAskTimeFrom3rdPartyWebService(std::string_view place, float deltaTimeWaitToAsk, bool isSuccess,
                                                   std::string_view error);

    /// Each download is reported once from its begin to its end, whoever else begins it meanwhile.
    static void LogFBBeginDownloadCDN(std::string_view objDownloadName);
    static void LogFBEndDownloadCDN(std::string_view objDownloadName, bool isError, std::string_view errorMsg);
};

}  // namespace game
