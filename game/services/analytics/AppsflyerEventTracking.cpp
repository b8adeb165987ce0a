#include "game/services/analytics/AppsflyerEventTracking.hpp"

#include "engine/core/Text.hpp"
#include "engine/services/Attribution.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/BuildConfig.hpp"
#include "game/services/analytics/EventBlocks.hpp"
#include "game/services/analytics/EventParameters.hpp"
#include "game/services/analytics/Report.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

struct AttributionEvent {
    std::string_view name;

    void Send(ParameterTable table) const {
        *AppsflyerEventTracking::eventValue = Parameters(table);
        Services::Get<Attribution>().LogEvent(std::string(name), *AppsflyerEventTracking::eventValue);
    }
};

std::string PlayersLevel() { return ToText(ZSystem::instance()->level()); }

ValueMap BattleBlock() {
    return Parameters({
        {"af_region", CurrentRegionName()},
        {"af_mission_type", *TrackingManager::missionType},
        {"af_mission_id", ToText(*TrackingManager::missionID)},
        {"af_mission_base_id", ToText(*TrackingManager::missionBaseID)},
        {"af_level", PlayersLevel()},
    });
}

/// What the service calls a wallet is a pack of gold, cash or goods.
ValueMap WalletBlock(std::string_view value, std::string_view currency, std::string_view purchaseId) {
    return Parameters({
        {"af_content_type", "wallets"},
        {"af_content_id", purchaseId},
        {"af_currency", currency},
        {"af_price", value},
    });
}

void ReportStoryEnd(std::string_view event) {
    Report([&] { AttributionEvent{event}.Send({{"af_content_id", "1"}}); });
}

}  // namespace

// ---- The game's course

void AppsflyerEventTracking::TrackEventEnterGame() {
    AttributionEvent{"vh_enter_game"}.Send({{"af_level", PlayersLevel()}});
}

void AppsflyerEventTracking::TrackEventStartBattle() { AttributionEvent{"vh_enter_battle"}.Send({BattleBlock()}); }

void AppsflyerEventTracking::TrackEventEndBattle(bool iswin) {
    AttributionEvent{"vh_end_battle"}.Send({
        {"af_battle_win", ToText(iswin)},
        BattleBlock(),
    });
}

void AppsflyerEventTracking::TrackEventRankUp() {
    AttributionEvent{"af_level_achieved"}.Send({{"af_level", PlayersLevel()}});
}

void AppsflyerEventTracking::TrackEventTutorial(std::string_view step) {
    AttributionEvent{"af_tutorial"}.Send({{"af_content_id", step}});
}

void AppsflyerEventTracking::TrackEvent_FirstTutorial_Complete() { ReportStoryEnd("af_first_tutorial_completed"); }
void AppsflyerEventTracking::TrackEvent_FarmTutorial_Complete() { ReportStoryEnd("af_farm_tutorial_completed"); }
void AppsflyerEventTracking::TrackEvent_SpecOpsTutorial_Complete() { ReportStoryEnd("af_specops_tutorial_completed"); }

// The dashboard knows the last two stories by one name.
void AppsflyerEventTracking::TrackEvent_DailyMissionTutorial_Complete() {
    ReportStoryEnd("af_specops_tutorial_completed");
}

// ---- The player and the services

void AppsflyerEventTracking::TrackEventRatingGame(int star, int maxstar) {
    AttributionEvent{"af_rate"}.Send({
        {"af_rating_value", ToText(star)},
        {"af_content_type", "Application"},
        {"af_content_id", BuildConfig::DEFAULT_BUILD_NAME},
        {"af_max_rating_value", ToText(maxstar)},
    });
}

void AppsflyerEventTracking::TrackEventLoginFB() {
    AttributionEvent{"af_login"}.Send({
        {"af_success", "true"},
        {"af_description", "Facebook"},
    });
}

void AppsflyerEventTracking::TrackEventOpenNotification(std::string_view notifyMessage) {
    AttributionEvent{"af_opened_from_push_notification"}.Send({{"af_notify_message", notifyMessage}});
}

void AppsflyerEventTracking::TrackEventABTest(std::string_view campaignName, std::string_view campignType) {
    AttributionEvent{"af_ABtest"}.Send({
        {"af_ABtest_campaign_name", campaignName},
        {"af_ABtest_campaign_type", campignType},
    });
}

// ---- Purchases and gifts

void AppsflyerEventTracking::TrackEventBuyGun(std::string_view gunname, float price, PriceType pricetype,
                                              std::string_view pos, std::string_view pack, bool issaleoff) {
    const GunSale sale(price, pricetype, pos, issaleoff);
    AttributionEvent{"vh_buy_gun"}.Send({
        {"af_gun_name", gunname},
        {"af_price", ToText(sale.price)},
        {"af_price_type", sale.currency},
        {"af_gun_source", sale.source},
        {"af_pack_id", pack},
    });
}

void AppsflyerEventTracking::TrackEventFirstPurchase(std::string_view value, std::string_view currency,
                                                     std::string_view purchaseId, bool success,
                                                     std::string_view failReason) {
    AttributionEvent{"af_purchase_first_time"}.Send({
        {"af_success", success ? "success" : "fail"},
        {"af_description", failReason},
        WalletBlock(value, currency, purchaseId),
    });
}

void AppsflyerEventTracking::TrackEventPurchaseFail(std::string_view value, std::string_view currency,
                                                    std::string_view purchaseId, std::string_view failreason) {
    AttributionEvent{"af_purchase_fail"}.Send({
        WalletBlock(value, currency, purchaseId),
        {"af_description", failreason},
    });
}

void AppsflyerEventTracking::TrackEventLoginRewards(int loginDay, std::string_view rewardName, int rewardValue) {
    AttributionEvent{"af_login_rewards"}.Send({
        {"af_loginrewards_daylogin", ToText(loginDay)},
        {"af_loginrewards_reward_name", rewardName},
        {"af_loginrewards_reward_value", ToText(rewardValue)},
    });
}

// ---- Adverts

std::string_view AppsflyerEventTracking::NetworkAdsToEvent(int network) {
    static constexpr std::pair<int, std::string_view> Events[] = {
        {1, "af_HZP_AdWatched"},  {2, "af_ADC_AdWatched"},  {3, "af_ADM_AdWatched"},  {4, "af_ALV_AdWatched"},
        {6, "af_FAN_AdWatched"},  {11, "af_UNI_AdWatched"}, {12, "af_VGL_AdWatched"}, {13, "af_MOP_AdWatched"},
        {14, "af_IRS_AdWatched"}, {15, "af_FYB_AdWatched"},
    };
    for (const auto& [number, event] : Events)
        if (number == network) return event;
    return {};
}

void AppsflyerEventTracking::TrackEventAdsWatched(int network) {
    const std::string_view event = NetworkAdsToEvent(network);
    if (!event.empty()) AttributionEvent{event}.Send({{"af_quantity", "1"}});
}

void AppsflyerEventTracking::TrackEventWatchVideoAds(std::string_view locationShowAds, int channelAds) {
    const std::string_view event = NetworkAdsToEvent(channelAds);
    if (event.empty()) return;
    AttributionEvent{"af_watch_videos"}.Send({
        {"af_location_show_ads", locationShowAds},
        {"af_channel_ads", event},
    });
}

}  // namespace game
