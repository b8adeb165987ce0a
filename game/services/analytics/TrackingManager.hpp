#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/payments/PriceType.hpp"

namespace game {

/// The one way to analytics. Each report takes a mask of the dashboards that it goes to.
class TrackingManager : public Component {
public:
    static constexpr int SocialDashboard = 1;
    static constexpr int AttributionDashboard = 4;
    static constexpr int AllDashboards = 15;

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

    // Of the running battle.
    // What reports say of the battle of World Ops that runs.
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
    static inline Static<int> pvpBattleRank;

    static inline Static<int> timesOfUsingGrenade;
    static inline Static<int> timesOfUsingAidKit;
    static inline Static<int> timesOfRevive;

    static void ResetTrackingVariable() { *timesOfUsingGrenade = *timesOfUsingAidKit = *timesOfRevive = 0; }
    static void GrenadeUsed() { ++*timesOfUsingGrenade; }
    static void AidKitUsed() { ++*timesOfUsingAidKit; }
    static void ReviveIncrease() { ++*timesOfRevive; }

    static void LogImpressedByAds(IMPRESSADS_TYPE /*adsType*/, IMPRESSADS_RESULT /*result*/, int /*dashboards*/) {
        PENDING("reports whether the offer of a video was taken");
    }
    static void LogReceiveGold(GoldReceivedSource /*from*/, int /*value*/, int /*dashboards*/) {
        PENDING("reports gold that the player received");
    }
    static void LogDailyRewards(int /*loginDay*/, std::string_view /*rewardName*/, int /*rewardValue*/,
                                int /*dashboards*/) {
        PENDING("reports a daily bonus that was taken");
    }
    static void LogBuyGun(std::string_view /*gunname*/, float /*price*/, PriceType /*pricetype*/,
                          std::string_view /*pos*/, std::string_view /*pack*/, bool /*issaleoff*/, int /*dashboards*/) {
        PENDING("reports a gun that was bought");
    }
    static void LogFailPurchase(std::string_view /*value*/, std::string_view /*currency*/,
                                std::string_view /*purchaseId*/, std::string_view /*reason*/, int /*dashboards*/) {
        PENDING("reports a store purchase that failed");
    }
    static void LogFirstPurchase(std::string_view /*value*/, std::string_view /*currency*/,
                                 std::string_view /*purchaseId*/, bool /*isSuccess*/, std::string_view /*failReason*/,
                                 int /*dashboards*/) {
        PENDING("reports the first attempt at a store purchase");
    }
    static void LogPaymentStatus(PaymentStatus /*status*/, PaymentError /*errorDetail*/,
                                 std::string_view /*paymentFlow*/, int /*dashboards*/) {
        PENDING("reports the steps of a payment");
    }
    /// `baseId` is the mission's number in its table, which for a farm mission differs from the count of those played.
    static void LogStartMission(std::string_view /*type*/, int /*missionId*/, int /*baseId*/, int /*dashboards*/) {
        PENDING("reports the start of a mission");
    }
    static void LogBeginDownloadCDN(std::string_view /*name*/, int /*dashboards*/) {
        PENDING("reports the start of a download");
    }
    static void LogEndDownloadCDN(std::string_view /*name*/, bool /*isError*/, std::string_view /*message*/,
                                  int /*dashboards*/) {
        PENDING("reports the end of a download");
    }

    static void LogEndMission(bool /*isWon*/, std::string_view /*reason*/, int /*dashboards*/) {
        PENDING("reports the end of a mission");
    }
};

}  // namespace game
