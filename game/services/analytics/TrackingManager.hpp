#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/payments/PriceType.hpp"
#include "game/services/ads/AdsManager.hpp"

namespace game {

struct LevelUpConfig;

/// The one way to analytics. Each report takes a mask of the dashboards that it goes to. Nothing that fails in a report
/// reaches its caller.
class TrackingManager : public Component {
public:
    /// The bits of a report's mask.
    struct LogDashboard {
        static constexpr int NONE = 0;
        static constexpr int FACEBOOK = 1;   ///< the social network's app events
        static constexpr int DELTADNA = 2;   ///< the analytics service
        static constexpr int APPSFLYER = 4;  ///< the attribution service
        static constexpr int ALL = 15;
    };
    static constexpr bool IsLogFB(int dashboard) { return dashboard & LogDashboard::FACEBOOK; }
    static constexpr bool IsLogDeltaDNA(int dashboard) { return dashboard & LogDashboard::DELTADNA; }
    static constexpr bool IsLogAppsflyer(int dashboard) { return dashboard & LogDashboard::APPSFLYER; }

    // Reports send the names of these.
    enum class IMPRESSADS_TYPE {
        DOUBLE_CASH,
        DOUBLE_CASH_PVP,
        FREE_GOLD,
        AP,
        WOAP,
        SUPPLY_GRENADE,
        SUPPLY_AID,
        LOOTBOX,
        REDUCE_LOOTBOX_WAITTIME,
        PVPAP
    };
    enum class IMPRESSADS_RESULT { ABORT, WATCHED };
    enum class GoldReceivedSource {
        CASINO,
        NORMAL_MISSION_WIN,
        NORMAL_MISSION_LOSE,
        ENDLESS_MISSION,
        DAILY_QUEST,
        DAILY_QUEST_BIGREWARDS,
        RANK_UP,
        PROMO_PACK,
        LOGIN_BONUS,
        FREE_GOLDS,
        INVITE_FRIENDS,
        LIKE_FACEBOOK,
        SHARE_FACEBOOK,
        ACHIEVEMENT,
        RECALL_USER,
        GIFT_CODE,
        WATCH_VIDEOS,
        DAILY_IAP_PACK,
        FIRST_PURCHASE_PACK,
        IAP,
        IAP_EVENT_PACK,
        SPECIAL_OFFERS
    };

    enum class PaymentStatus {
        ONLINE_SUCCESS,
        ONLINE_ERROR,
        ONLINE_CANCEL,
        OFFLINE_SUCCESS,
        OFFLINE_ERROR,
        OFFLINE_CANCEL
    };
    enum class PaymentError {
        NO_ERROR,
        ERROR_GOOGLE_TIMEOUT,
        ERROR_PAYLOAD_TIMEOUT,
        ERROR_VERIFY_TIMEOUT,
        ERROR_OTHERS
    };

    // The mission that was started last, as reports name it.
    static inline Static<std::string> missionType{[] { return std::string("unknow"); }};
    static inline Static<int> missionID;
    static inline Static<int> missionBaseID;

    // What reports say of the last battle of World Ops.
    static inline Static<int> worldOpsId;
    static inline Static<int> worldOpsDifficult;
    static inline Static<int> curTierRanking;
    static inline Static<std::int64_t> curRank;

    // What reports say of the last PvP fight.
    static inline Static<float> pvpEnemyGearPointAvg;
    static inline Static<float> pvpEnemyWeaponStrengthAvg;
    static inline Static<int> pvpBattleExp;
    static inline Static<int> pvpBattleScoreRank;
    static inline Static<int> pvpTotalMedals;
    static inline Static<int> pvpBattleRank{[] { return -1; }};

    // Counted in the running battle.
    static inline Static<int> timesOfUsingGrenade;
    static inline Static<int> timesOfUsingAidKit;
    static inline Static<int> timesOfRevive;

    static void ResetTrackingVariable() { *timesOfUsingGrenade = *timesOfUsingAidKit = *timesOfRevive = 0; }
    static void GrenadeUsed() { ++*timesOfUsingGrenade; }
    static void AidKitUsed() { ++*timesOfUsingAidKit; }
    static void ReviveIncrease() { ++*timesOfRevive; }

    /// The mission that was started last, in this run or an earlier one: its region, type, id and base id, each "N/A"
    /// before the first. Trades are reported with it.
    static std::array<std::string, 4> LoadMissionInfoFromCache();
    static void SaveMissionInfoToCache(std::string_view regionName, std::string_view type, int missionId, int baseId);

    /// What an amount of something in the game is worth in real money, roughly.
    static constexpr double ConvertVirtualItemToRealMoney(double amount, double divValue) {
        return amount * 1000 / divValue;
    }

    // ---- Reports. One that a dashboard does not take is not sent to it, whatever the mask says.

    static void LogTutorial(std::string_view step, int dashboard);
    static void LogEnterGame(int dashboard);

    /// `baseId` is the mission's number in its table, which for a farm mission differs from the count of those played.
    static void LogStartMission(std::string_view type, int missionId, int baseId, int dashboard);
    static void LogEndMission(bool isWin, std::string_view endReason, int dashboard);

    /// Takes the row of the level that was left.
    static void LogLevelUp(const LevelUpConfig& levelConfig, int dashboard);

    static void LogFirstPurchase(std::string_view value, std::string_view currency, std::string_view purchaseId,
                                 bool isSuccess, std::string_view failReason, int dashboard);
    static void LogFailPurchase(std::string_view value, std::string_view currency, std::string_view purchaseId,
                                std::string_view reason, int dashboard);
    static void LogPaymentStatus(PaymentStatus status, PaymentError errorDetail, std::string_view paymentFlow,
                                 int dashboard);
    static void LogBuyGun(std::string_view gunname, float price, PriceType pricetype, std::string_view pos,
                          std::string_view pack, bool issaleoff, int dashboard);
    static void LogReceiveGold(GoldReceivedSource from, int value, int dashboard);
    static void LogDailyRewards(int loginDay, std::string_view rewardName, int rewardValue, int dashboard);

    static void LogWatchAds(AdsManager::MEDIATION_STATE state, AdsManager::MEDIATION_SERVICE service,
                            std::string_view gainResource, int gainResourceNumber, int dashboard);
    static void LogViewInterstitialAds(std::string_view triggerType, int dashboard);
    static void LogImpressedByAds(IMPRESSADS_TYPE adsType, IMPRESSADS_RESULT result, int dashboard);
    static void LogABTest(std::string_view campaignName, std::string_view campignType, int dashboard);

    static void LogBoostItemProblem(std::string_view desc, int dashboard);
    static void LogBoostItem(std::string_view action, std::string_view boostname, std::string_view reason,
                             int dashboard);

    static void LogRatingGame(int stars, int maxStar, int dashboard);
    static void LogOpenGameFromNotification(std::string_view message, int dashboard);
    static void LogConnectFacebook(int dashboard);
    static void LogDeleteAccount(bool isDeleteCloudData, int dashboard);
    static void LogAskTimeFrom3rdPartyWebService(std::string_view place, float deltaTimeWaitToAsk, bool isSuccess,
                                                 std::string_view error, int dashboard);
    static void LogBeginDownloadCDN(std::string_view objToDownload, int dashboard);
    static void LogEndDownloadCDN(std::string_view objToDownload, bool isError, std::string_view errorMsg,
                                  int dashboard);

    static void Describe(ClassList<TrackingManager>&) {}
};

}  // namespace game
