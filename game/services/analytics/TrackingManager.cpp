#include "game/services/analytics/TrackingManager.hpp"

namespace game {

void TrackingManager::LogTutorial(std::string_view /*step*/, int /*dashboard*/) {
    PENDING("reports a step of the tutorial");
}
void TrackingManager::LogEnterGame(int /*dashboard*/) { PENDING("reports that the game was entered"); }
void TrackingManager::LogStartMission(std::string_view /*type*/, int /*missionId*/, int /*baseId*/, int /*dashboard*/) {
    PENDING("reports the start of a mission");
}
void TrackingManager::LogEndMission(bool /*isWin*/, std::string_view /*endReason*/, int /*dashboard*/) {
    PENDING("reports the end of a mission");
}
void TrackingManager::LogLevelUp(const LevelUpConfig& /*levelConfig*/, int /*dashboard*/) {
    PENDING("reports a new level");
}
void TrackingManager::LogFirstPurchase(std::string_view /*value*/, std::string_view /*currency*/,
                                       std::string_view /*purchaseId*/, bool /*isSuccess*/,
                                       std::string_view /*failReason*/, int /*dashboard*/) {
    PENDING("reports the first attempt at a store purchase");
}
void TrackingManager::LogFailPurchase(std::string_view /*value*/, std::string_view /*currency*/,
                                      std::string_view /*purchaseId*/, std::string_view /*reason*/, int /*dashboard*/) {
    PENDING("reports a store purchase that failed");
}
void TrackingManager::LogPaymentStatus(PaymentStatus /*status*/, PaymentError /*errorDetail*/,
                                       std::string_view /*paymentFlow*/, int /*dashboard*/) {
    PENDING("reports the steps of a payment");
}
void TrackingManager::LogBuyGun(std::string_view /*gunname*/, float /*price*/, PriceType /*pricetype*/,
                                std::string_view /*pos*/, std::string_view /*pack*/, bool /*issaleoff*/,
                                int /*dashboard*/) {
    PENDING("reports a gun that was bought");
}
void TrackingManager::LogReceiveGold(GoldReceivedSource /*from*/, int /*value*/, int /*dashboard*/) {
    PENDING("reports gold that the player received");
}
void TrackingManager::LogDailyRewards(int /*loginDay*/, std::string_view /*rewardName*/, int /*rewardValue*/,
                                      int /*dashboard*/) {
    PENDING("reports a daily bonus that was taken");
}
void TrackingManager::LogWatchAds(AdsManager::MEDIATION_STATE /*state*/, AdsManager::MEDIATION_SERVICE /*service*/,
                                  std::string_view /*gainResource*/, int /*gainResourceNumber*/, int /*dashboard*/) {
    PENDING("reports a watched advert");
}
void TrackingManager::LogViewInterstitialAds(std::string_view /*triggerType*/, int /*dashboard*/) {
    PENDING("reports an interstitial");
}
void TrackingManager::LogImpressedByAds(IMPRESSADS_TYPE /*adsType*/, IMPRESSADS_RESULT /*result*/, int /*dashboard*/) {
    PENDING("reports whether the offer of a video was taken");
}
void TrackingManager::LogABTest(std::string_view /*campaignName*/, std::string_view /*campignType*/,
                                int /*dashboard*/) {
    PENDING("reports the variant of an A/B test");
}
void TrackingManager::LogBoostItemProblem(std::string_view /*desc*/, int /*dashboard*/) {
    PENDING("reports the history of a boost");
}
void TrackingManager::LogBoostItem(std::string_view /*action*/, std::string_view /*boostname*/,
                                   std::string_view /*reason*/, int /*dashboard*/) {
    PENDING("reports a boost that came or went");
}
void TrackingManager::LogRatingGame(int /*stars*/, int /*maxStar*/, int /*dashboard*/) {
    PENDING("reports the stars of a rating");
}
void TrackingManager::LogOpenGameFromNotification(std::string_view /*message*/, int /*dashboard*/) {
    PENDING("reports a notice that was opened");
}
void TrackingManager::LogConnectFacebook(int /*dashboard*/) { PENDING("reports a social log-in"); }
void TrackingManager::LogDeleteAccount(bool /*isDeleteCloudData*/, int /*dashboard*/) {
    PENDING("reports a deleted account");
}
void TrackingManager::LogAskTimeFrom3rdPartyWebService(std::string_view /*place*/, float /*deltaTimeWaitToAsk*/,
                                                       bool /*isSuccess*/, std::string_view /*error*/,
                                                       int /*dashboard*/) {
    PENDING("reports a question for the time");
}
void TrackingManager::LogBeginDownloadCDN(std::string_view /*objToDownload*/, int /*dashboard*/) {
    PENDING("reports the start of a download");
}
void TrackingManager::LogEndDownloadCDN(std::string_view /*objToDownload*/, bool /*isError*/,
                                        std::string_view /*errorMsg*/, int /*dashboard*/) {
    PENDING("reports the end of a download");
}

}  // namespace game
