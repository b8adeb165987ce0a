#include "game/services/analytics/TrackingManager.hpp"

#include "engine/assets/Preferences.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/services/analytics/AppsflyerEventTracking.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/EventBlocks.hpp"
#include "game/services/analytics/FacebookLogger.hpp"
#include "game/services/analytics/Report.hpp"

namespace game {
namespace {

using Facebook = FacebookLogger;
using DeltaDNA = DeltaDNATrackingMng;
using Appsflyer = AppsflyerEventTracking;

/// The preferences that keep the mission.
constexpr std::array<std::string_view, 4> MissionKeys{"sk_regionName", "sk_missionType", "sk_missionId",
                                                      "sk_missionBaseId"};

/// Hands a report to one dashboard, if its mask names that.
template <class Operation, class... Arguments>
void Forward(bool isWanted, Operation operation, const Arguments&... arguments) {
    if (isWanted) Report([&] { operation(arguments...); });
}

}  // namespace

// ---- The mission in play

std::array<std::string, 4> TrackingManager::LoadMissionInfoFromCache() {
    std::array<std::string, 4> mission;
    for (std::size_t fact = 0; fact < mission.size(); ++fact)
        mission[fact] = Preferences::Get(MissionKeys[fact], "N/A");
    return mission;
}

void TrackingManager::SaveMissionInfoToCache(std::string_view regionName, std::string_view type, int missionId,
                                             int baseId) {
    const std::array<std::string, 4> mission{std::string(regionName), std::string(type), ToText(missionId),
                                             ToText(baseId)};
    for (std::size_t fact = 0; fact < mission.size(); ++fact) Preferences::Set(MissionKeys[fact], mission[fact]);
}

void TrackingManager::LogStartMission(std::string_view type, int missionId, int baseId, int dashboard) {
    ResetTrackingVariable();
    *missionType = type;
    *missionID = missionId;
    *missionBaseID = baseId;
    Report([&] { SaveMissionInfoToCache(CurrentRegionName(), type, missionId, baseId); });
    *pvpBattleExp = *pvpBattleScoreRank = *pvpTotalMedals = 0;
    *pvpBattleRank = -1;

    Forward(IsLogFB(dashboard), Facebook::LogFBMissionStart);
    Forward(IsLogDeltaDNA(dashboard), DeltaDNA::MissionStarted);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventStartBattle);
}

void TrackingManager::LogEndMission(bool isWin, std::string_view endReason, int dashboard) {
    constexpr std::string_view TimeIsOver = "missionOverTime";

    Forward(IsLogFB(dashboard), Facebook::LogFBMissionEnd, isWin, endReason);
    if (isWin)
        Forward(IsLogDeltaDNA(dashboard), DeltaDNA::MissionCompleted,
                endReason == TimeIsOver ? TimeIsOver : "missionCompleted");
    else
        Forward(IsLogDeltaDNA(dashboard), DeltaDNA::MissionFailed, endReason);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventEndBattle, isWin);
}

// ---- The game's course

void TrackingManager::LogTutorial(std::string_view step, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::FBLogTutorial, step);
    Forward(IsLogDeltaDNA(dashboard), DeltaDNA::TutorialTrack, step);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventTutorial, step);
}

void TrackingManager::LogEnterGame(int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBEnterGame);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventEnterGame);
}

void TrackingManager::LogLevelUp(const LevelUpConfig& levelConfig, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBLevelUp);
    Forward(IsLogDeltaDNA(dashboard), DeltaDNA::PreLevelUp, levelConfig);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventRankUp);
}

// ---- Purchases and gifts

void TrackingManager::LogFirstPurchase(std::string_view value, std::string_view currency, std::string_view purchaseId,
                                       bool isSuccess, std::string_view failReason, int dashboard) {
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventFirstPurchase, value, currency, purchaseId, isSuccess,
            failReason);
}

void TrackingManager::LogFailPurchase(std::string_view value, std::string_view currency, std::string_view purchaseId,
                                      std::string_view reason, int dashboard) {
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventPurchaseFail, value, currency, purchaseId, reason);
}

void TrackingManager::LogPaymentStatus(PaymentStatus status, PaymentError errorDetail, std::string_view paymentFlow,
                                       int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBPaymentStatus, status, errorDetail, paymentFlow);
}

void TrackingManager::LogBuyGun(std::string_view gunname, float price, PriceType pricetype, std::string_view pos,
                                std::string_view pack, bool issaleoff, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBBuyGun, gunname, price, pricetype, pos, pack, issaleoff);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventBuyGun, gunname, price, pricetype, pos, pack, issaleoff);
}

void TrackingManager::LogReceiveGold(GoldReceivedSource from, int value, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBReceiveGold, from, value);
}

void TrackingManager::LogDailyRewards(int loginDay, std::string_view rewardName, int rewardValue, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBDailyRewards, loginDay, rewardName, rewardValue);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventLoginRewards, loginDay, rewardName, rewardValue);
}

// ---- Adverts

void TrackingManager::LogWatchAds(AdsManager::MEDIATION_STATE state, AdsManager::MEDIATION_SERVICE service,
                                  std::string_view gainResource, int gainResourceNumber, int dashboard) {
    const std::string placement = NameOf(state);
    Forward(IsLogFB(dashboard), Facebook::LogFBTrackingAds, placement, NameOf(service), gainResource,
            gainResourceNumber);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventWatchVideoAds, placement, NumberOf(service));
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventAdsWatched, NumberOf(service));
}

void TrackingManager::LogViewInterstitialAds(std::string_view triggerType, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBTrackingInterstitialAds, triggerType);
}

void TrackingManager::LogImpressedByAds(IMPRESSADS_TYPE adsType, IMPRESSADS_RESULT result, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBImpressedByAds, NameOf(adsType), NameOf(result));
}

void TrackingManager::LogABTest(std::string_view campaignName, std::string_view campignType, int dashboard) {
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventABTest, campaignName, campignType);
}

// ---- Lasting boosts

void TrackingManager::LogBoostItemProblem(std::string_view desc, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBBoostItemProblem, desc);
}

void TrackingManager::LogBoostItem(std::string_view action, std::string_view boostname, std::string_view reason,
                                   int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBBoostItemMonitor, action, boostname, reason);
}

// ---- The player and the services

void TrackingManager::LogRatingGame(int stars, int maxStar, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBRatingGame, stars, maxStar);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventRatingGame, stars, maxStar);
}

void TrackingManager::LogOpenGameFromNotification(std::string_view message, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBOpenGameFromNotification, message);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventOpenNotification, message);
}

void TrackingManager::LogConnectFacebook(int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBConnectFB);
    Forward(IsLogAppsflyer(dashboard), Appsflyer::TrackEventLoginFB);
}

void TrackingManager::LogDeleteAccount(bool isDeleteCloudData, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBDeleteAccount, isDeleteCloudData);
}

void TrackingManager::LogAskTimeFrom3rdPartyWebService(std::string_view place, float deltaTimeWaitToAsk, bool isSuccess,
                                                       std::string_view error, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBAskTimeFrom3rdPartyWebService, place, deltaTimeWaitToAsk, isSuccess,
            error);
}

void TrackingManager::LogBeginDownloadCDN(std::string_view objToDownload, int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBBeginDownloadCDN, objToDownload);
}

void TrackingManager::LogEndDownloadCDN(std::string_view objToDownload, bool isError, std::string_view errorMsg,
                                        int dashboard) {
    Forward(IsLogFB(dashboard), Facebook::LogFBEndDownloadCDN, objToDownload, isError, errorMsg);
}

}  // namespace game
