#include "game/services/analytics/FacebookLogger.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/BuildInfo.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/EventBlocks.hpp"
#include "game/services/analytics/EventParameters.hpp"
#include "game/services/analytics/FBEvent.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

using Tracking = TrackingManager;

/// When each download that is under way was begun, in game time.
Static<OrderedMap<std::string, float>> timeStartDownloadCDNs;

struct AppEvent {
    std::string_view name;
    float valueToSum = 1;

    void Send(ParameterTable table) const {
        FacebookEventManager::LogEvent(std::string(name), valueToSum, Parameters(table));
    }
};

std::int64_t MinutesPlayed(const ZSystem& hub) {
    const auto minutes = static_cast<float>((Clock::RealTime() - hub.realTimeStartPlayingGame) / 60);
    return Add(hub.playingTimeInMin, Nearest<std::int64_t>(minutes));
}

// Events name the same facts in different ways: "userXP" and "UserXP" are two parameters.

/// Money and version, as the events of the game's course have them.
ValueMap StockBlock() {
    const ZSystem& hub = *ZSystem::instance();
    return Parameters({
        {"userCash", hub.gameMoney()},
        {"userGold", hub.payMoney()},
        {"clientVersion", ClientVersion()},
    });
}

ValueMap LevelBlock() {
    const ZSystem& hub = *ZSystem::instance();
    return Parameters({
        {"UserLevel", hub.level()},
        {"UserXP", hub.XP()},
    });
}

ValueMap AccountBlock() {
    const ZSystem& hub = *ZSystem::instance();
    return Parameters({
        {"UserID", hub.GetUserId()},
        LevelBlock(),
        {"UserVersion", hub.userData->newUserVersion},
        {"UserGolds", hub.payMoney()},
        {"UserCash", hub.gameMoney()},
    });
}

ValueMap LoyaltyBlock() {
    const ZSystem& hub = *ZSystem::instance();
    return Parameters({
        {"PaidTimes", hub.purchasedCount},
        {"Playing Minutes", MinutesPlayed(hub)},
    });
}

std::string UserType() { return Profile().userType == 1 ? "USER_TYPE_PAY" : "USER_TYPE_FREE"; }

ValueMap PayerBlock() {
    const ZSystem& hub = *ZSystem::instance();
    return Parameters({
        {"UserValue", hub.userData->purchasedMoney},
        {"PaidTimes", hub.purchasedCount},
        {"UserType", UserType()},
    });
}

ValueMap ViewerBlock() {
    return Parameters({
        {"isTutorial", TutorialManager::IsFirstStoryPlaying()},
        LevelBlock(),
        {"VideoAdsWathecCounter", ZSystem::instance()->adsWatchedCounter},
    });
}

ValueMap MissionBlock() {
    return Parameters({
        {"region", CurrentRegionName()},
        {"missionType", *Tracking::missionType},
        {"missionID", *Tracking::missionID},
        {"missionBaseID", *Tracking::missionBaseID},
        {"worldOps_ID", *Tracking::worldOpsId},
    });
}

ValueMap FighterBlock() {
    const ZSystem& hub = *ZSystem::instance();
    return Parameters({
        {"worldops_difficulty", *Tracking::worldOpsDifficult},
        {"userLevel", hub.level()},
        {"UserXP", hub.XP()},
        StockBlock(),
        {"networkStatus", hub.getNetworkStatus()},
    });
}

ValueMap BoostersInUse() {
    using enum BoostItems;
    return BoosterBlock(
        {IncreaseFireSpeed30, DoubleFatalRate, IncreaseDamage50, DoubleGold, NoLimitBullet, NeverReload, NeverRepair});
}

ValueMap BuildBlock() {
    return Parameters({
        {"BuildNumber", BuildInfo::BuildNumber},
        {"BuildFlavor", BuildInfo::BuildFlavor()},
        {"BuildVersion", BuildInfo::BuildVersion},
    });
}

}  // namespace

// ---- The game's course

void FacebookLogger::FBLogTutorial(std::string_view step) {
    const ZSystem& hub = *ZSystem::instance();
    AppEvent{FBEvent::TUTORIAL}.Send({
        {"TutorialStep", step},
        {"userLevel", hub.level()},
        {"userXP", hub.XP()},
        StockBlock(),
    });
}

void FacebookLogger::LogFBEnterGame() {
    const ZSystem& hub = *ZSystem::instance();
    const int gun = GunInFirstSlot();
    AppEvent{FBEvent::ENTER_GAME}.Send({
        {"isTutorial", TutorialManager::IsFirstStoryPlaying()},
        {"region", CurrentRegionName()},
        {"userLevel", hub.level()},
        {"userXP", hub.XP()},
        StockBlock(),
        BoostersInUse(),
        gun == NoGun ? SameGunPartLevels(-1) : GunBlock(gun),
    });
}

void FacebookLogger::LogFBMissionStart() {
    AppEvent{FBEvent::START_MISSION}.Send({
        {"isTutorial", TutorialManager::IsFirstStoryPlaying()},
        MissionBlock(),
        FighterBlock(),
        GunBlock(GunInFirstSlot()),
    });
}

void FacebookLogger::LogFBMissionEnd(bool isWin, std::string_view failReason) {
    AppEvent{FBEvent::END_MISSION}.Send({
        {"isTutorial", TutorialManager::IsFirstStoryPlaying()},
        {"isWin", isWin},
        {"failReason", failReason},
        MissionBlock(),
        {"tierPersonalRanking", *Tracking::curTierRanking},
        {"globalPersonalRanking", *Tracking::curRank},
        FighterBlock(),
        {"grenadeUsed", *Tracking::timesOfUsingGrenade},
        {"aidkitUsed", *Tracking::timesOfUsingAidKit},
        {"reviveCounter", *Tracking::timesOfRevive},
        BoostersInUse(),
        GunBlock(GunInFirstSlot()),
    });
}

void FacebookLogger::LogFBLevelUp() {
    AppEvent{FBEvent::LEVELUP}.Send({
        {"UserLevel", ZSystem::instance()->level()},
        StockBlock(),
        {"region", CurrentRegionName()},
    });
}

// ---- Adverts

void FacebookLogger::LogFBImpressedByAds(std::string_view adsType, std::string_view result) {
    AppEvent{FBEvent::IMPRESSED_BYADS}.Send({
        ViewerBlock(),
        {"AdsType", adsType},
        {"Result", result},
        PayerBlock(),
    });
}

void FacebookLogger::LogFBTrackingAds(std::string_view placement, std::string_view adProvider,
                                      std::string_view gainedResourceName, int gainedResourceValue) {
    const bool hasGained = gainedResourceName != "NONE";
    AppEvent{FBEvent::WATCH_VIDEOADS}.Send({
        ViewerBlock(),
        {"Placement", placement},
        {"Provider", adProvider},
        PayerBlock(),
        {"GainedResource", hasGained ? fmt::format("{} {}", gainedResourceValue, gainedResourceName) : "NONE"},
    });
}

void FacebookLogger::LogFBTrackingInterstitialAds(std::string_view triggerType) {
    const ZSystem& hub = *ZSystem::instance();
    AppEvent{FBEvent::VIEW_INTERSTITIALADS}.Send({
        {"isTutorial", TutorialManager::IsFirstStoryPlaying()},
        LevelBlock(),
        {"UserType", UserType()},
        {"UserVersion", hub.userData->newUserVersion},
        {"UserGolds", hub.payMoney()},
        {"UserCash", hub.gameMoney()},
        {"TriggerType", triggerType},
    });
}

// ---- Purchases and gifts

void FacebookLogger::LogFBPaymentStatus(Tracking::PaymentStatus status, Tracking::PaymentError errorDetail,
                                        std::string_view paymentFlow) {
    AppEvent{FBEvent::PAYMENTRAW}.Send({
        {"UserId", Profile().udid},
        {"Status", NameOf(status)},
        {"PaymentFlow", paymentFlow},
        {"Error", NameOf(errorDetail)},
    });
}

void FacebookLogger::LogFBBuyGun(std::string_view gunname, float price, PriceType pricetype, std::string_view pos,
                                 std::string_view pack, bool isSaleOff) {
    const ZSystem& hub = *ZSystem::instance();
    const GunSale sale(price, pricetype, pos, isSaleOff);
    AppEvent{FBEvent::BUYGUN}.Send({
        LevelBlock(),
        {"UserGolds", hub.payMoney()},
        {"UserCash", hub.gameMoney()},
        {"UserVersion", hub.userData->newUserVersion},
        {"GunName", gunname},
        {"Price", sale.price},
        {"PriceType", sale.currency},
        {"From", sale.source},
        {"Pack", pack},
        {"isSaleoff", isSaleOff},
    });
}

void FacebookLogger::LogFBReceiveGold(Tracking::GoldReceivedSource from, int value) {
    AppEvent{FBEvent::RECEIVEGOLDS, static_cast<float>(value)}.Send({
        LevelBlock(),
        {"ReceiveSource", NameOf(from)},
        {"ReceiveValue", value},
        {"UserVersion", Profile().newUserVersion},
    });
}

void FacebookLogger::LogFBDailyRewards(int loginDay, std::string_view rewardName, int rewardValue) {
    AppEvent{FBEvent::CLAIM_DAILYREWARDS}.Send({
        AccountBlock(),
        {"LoginDay", loginDay},
        {"RewardName", rewardName},
        {"RewardValue", rewardValue},
    });
}

// ---- Lasting boosts

void FacebookLogger::LogFBBoostItemProblem(std::string_view desc) {
    AppEvent{FBEvent::BOOSTITEMDEBUG}.Send({
        {"UserID", ZSystem::instance()->GetUserId()},
        {"Flow", desc},
    });
}

void FacebookLogger::LogFBBoostItemMonitor(std::string_view action, std::string_view boostname,
                                           std::string_view reason) {
    AppEvent{FBEvent::BOOSTITEMMONITOR}.Send({
        {"UserID", ZSystem::instance()->GetUserId()},
        {"Action", action},
        {"BoostName", boostname},
        {"Reason", reason},
    });
}

// ---- The player and the services

void FacebookLogger::LogFBRatingGame(int stars, int maxStar) {
    AppEvent{FBEvent::RATINGGAME}.Send({
        {"RateStar", stars},
        {"MaxStar", maxStar},
        AccountBlock(),
        LoyaltyBlock(),
    });
}

void FacebookLogger::LogFBOpenGameFromNotification(std::string_view message) {
    AppEvent{FBEvent::OPENGAME_FROM_NOTIFICATION}.Send({
        {"isTutorial", TutorialManager::IsFirstStoryPlaying()},
        AccountBlock(),
        {"Message", message},
    });
}

void FacebookLogger::LogFBConnectFB() { AppEvent{FBEvent::LOGINFACEBOOK}.Send({AccountBlock(), LoyaltyBlock()}); }

void FacebookLogger::LogFBDeleteAccount(bool isDeleteCloudData) {
    AppEvent{FBEvent::EVENT_DELETE_ACCOUNT}.Send({
        AccountBlock(),
        LoyaltyBlock(),
        {"AccountLocation", isDeleteCloudData ? "LocalAndCloud" : "LocalOnly"},
    });
}

void FacebookLogger::LogFBAskTimeFrom3rdPartyWebService(std::string_view place, float deltaTimeWaitToAsk,
                                                        bool isSuccess, std::string_view error) {
    AppEvent{FBEvent::GAMETIME_ASK_TIME_FROM_3RD_SERVICE}.Send({
        {"PlaceToAsk", place},
        {"DeltaTimeToAsk", deltaTimeWaitToAsk},
        {"IsSuccess", isSuccess},
        {"ErrorMsg", error},
    });
}

void FacebookLogger::LogFBBeginDownloadCDN(std::string_view objDownloadName) {
    if (timeStartDownloadCDNs->Has(objDownloadName)) return;
    const auto now = static_cast<float>(Clock::GameTime());
    timeStartDownloadCDNs->Set(objDownloadName, now);
    AppEvent{FBEvent::BEGIN_DOWNLOADCDN}.Send({
        {"BeginTime", now},
        {"ObjDownload", objDownloadName},
        BuildBlock(),
    });
}

void FacebookLogger::LogFBEndDownloadCDN(std::string_view objDownloadName, bool isError, std::string_view errorMsg) {
    const float* begun = timeStartDownloadCDNs->Find(objDownloadName);
    if (!begun) return;
    const auto now = static_cast<float>(Clock::GameTime());
    AppEvent{FBEvent::END_DOWNLOADCDN}.Send({
        {"EndTime", now},
        {"ObjDownload", objDownloadName},
        {"DeltaTime", now - *begun},
        {"IsError", isError ? "Error" : "Success"},
        {"ErrorMsg", errorMsg},
        BuildBlock(),
    });
    timeStartDownloadCDNs->Remove(objDownloadName);
}

}  // namespace game
