#pragma once

#include <string_view>

namespace game {

/// The names of the app events that the social network counts.
struct FBEvent {
    static constexpr std::string_view TUTORIAL = "VH_GameTutorials";
    static constexpr std::string_view START_EVENT = "VH_StartGame";
    static constexpr std::string_view ENTER_GAME = "VH_EnterGame";
    static constexpr std::string_view START_MISSION = "VH_StartMission";
    static constexpr std::string_view END_MISSION = "VH_EndMission";
    static constexpr std::string_view LEVELUP = "VH_LevelUp";
    static constexpr std::string_view GAMETIME_ASK_TIME_FROM_3RD_SERVICE = "VH_AskGameTimeFrom3rd";
    static constexpr std::string_view EVENT_DELETE_ACCOUNT = "VH_DeleteAccount";
    static constexpr std::string_view RATINGGAME = "VH_RatingGame";
    static constexpr std::string_view BUYGUN = "VH_BuyGun";
    static constexpr std::string_view OPENGAME_FROM_NOTIFICATION = "VH_OpenGameFromNotification";
    static constexpr std::string_view LOGINFACEBOOK = "VH_LoginFacebook";
    static constexpr std::string_view BOOSTITEMMONITOR = "VH_BoostItemMonitor";
    static constexpr std::string_view BOOSTITEMDEBUG = "VH_BoostItemDebug";
    static constexpr std::string_view RECEIVEGOLDS = "VH_ReceiveGolds";
    static constexpr std::string_view PAYMENTRAW = "VH_PaymentRaw";
    static constexpr std::string_view VIEW_INTERSTITIALADS = "VH_ViewInterstitialAds";
    static constexpr std::string_view WATCH_VIDEOADS = "VH_WatchVideoAds";
    static constexpr std::string_view CLAIM_DAILYREWARDS = "VH_DailyRewards";
    static constexpr std::string_view IMPRESSED_BYADS = "VH_ImpressedByAds";
    static constexpr std::string_view BEGIN_DOWNLOADCDN = "VH_Begin_DownloadCDN";
    static constexpr std::string_view END_DOWNLOADCDN = "VH_End_DownloadCDN";
};

}  // namespace game
