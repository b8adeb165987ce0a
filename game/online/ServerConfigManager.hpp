#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Date.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/services/ads/AdsRule.hpp"

namespace engine {
class Image;
}

namespace game {

class FBDecode;

/// The game server's clock, and what it says is on offer and switched on. It is kept across scene loads; without a
/// reply everything stays at rest. Dates are the server's wall clock unless they say otherwise; ticks are 100 ns.
class ServerConfigManager : public SingletonMono<ServerConfigManager> {
public:
    ServerConfigManager();
    ~ServerConfigManager() override;

    // ---- ServerConfigManager.cpp: the clock, and the questions that the game asks -----------------------------------

    std::string servertime;  ///< the last time text taken
    bool HaveServerTime = false;
    std::int64_t lServerTimeFromStartUp;  ///< its file time, read as a time of the device's zone
    double fTimeFromGetServerTime = 0;    ///< the real time at which it was taken

    /// The server's time now, as a file time that moves in whole seconds of real time. Timed content runs on it.
    /// Until a time was taken it is the device's.
    std::int64_t lServerTime() const;
    /// The date and the time of day on the server's wall clock.
    Date ServerNow() const;
    /// Whether that clock has reached a date.
    bool HasCome(Date time) const;

    /// Takes a text as the new time: in exactly that format, or without one in any that `ParseTimeText` reads.
    /// Gives its date; none, and the clock runs on as it did, when it does not parse.
    std::optional<Date> GetServerTimeOnly(std::string_view timeText, std::optional<std::string_view> format);

    /// Ticks left by the device's clock, negative once it is over; the first is -1 without a sale.
    std::int64_t GetRemainTicksOfCurrentEventSkinPackOffers() const;
    std::int64_t GetRemainTicksOfCurrentSpecialOffers() const;
    std::int64_t GetRemainTicksOfCurrentSpecialOffersForm2() const;
    std::int64_t GetRemainTicksOfCurrentSpecialPopup() const;
    bool isSpecEventSkinPackSaleOff() const { return GetRemainTicksOfCurrentEventSkinPackOffers() > 0; }
    bool hasSpecialPopupAndReadyToShow() const;

    /// The selling type of each visible mini-game, followed by ";".
    std::string GetSellingTypeOfCurrentMinigame() const;

    // ---- ServerConfigManager_Audience.cpp: whom an event, offer or popup is for; "ALL" or "all" is everybody --------

    /// "ANDROID", "IOS" or "WP".
    static bool IsValidPlatform(std::string_view platform);
    static bool isWPPlatform();

    /// Country codes with ";" between them. While the device's country is unknown it is in no list.
    static bool IsValidCountries(std::string_view countries);
    static bool IsValidCountriesForSpeicalOffer(std::string_view countries) { return IsValidCountries(countries); }
    bool IsValidCountriesForSpecialPopup() const { return IsValidCountries(countriesForPopup); }

    /// "PAID" or "FREE", and "NEW" or "OLD". The empty text is everybody too.
    static bool IsValidPaymentSegment(std::string_view segment);
    static bool IsValidRegisterUser(std::string_view segment);

    /// "countries*payment*register*suffix". `suffix` is empty unless the player belongs to it.
    static bool IsValidSegment(std::string_view segment, std::string& suffix);

    /// Once the device's country is known, each drops what is not meant for it. The first also chooses the player's
    /// segment of the event, for good.
    void ValidateEventFinalRound();
    void ValidateSpecialOfferFinalRound();
    void ValidateSpecialPopupFinalRound();

    /// Switches analytics on when the server wants them from this country; never off.
    void ControlDeltaDNALogging() const;

    // ---- ServerConfigManager_Reply.cpp: reading the remote configuration --------------------------------------------

    /// Takes what the reply holds and leaves the rest. A part that is damaged is passed over as a whole.
    void InitData(const FBDecode& reply);

    /// Fetches `popupImage` from the content server, without a time limit.
    Routine DownloadPopupImage(std::string pictureName);

    // The special event.
    bool isSpecEventValid = false;
    Date startSpecEvent, endSpecEvent;
    std::string lazyEventForCountries;
    std::vector<std::string> lazyEventSegmentInfos;
    int eventEquipmentPackId = -1;
    std::int64_t specEventSkinPackSaleOffRemainTimeInMilliseconds = -1;
    Date beginSpecEventSkinPackSaleOffTimer;  ///< by the device's clock, like the other timers

    // The event of four mini-games. One is visible while it runs.
    bool isMonkeyEventValid = false;
    Date startMonkeyEvent, endMonkeyEvent, eventWillStart;
    Date timeToStartMinigame1, timeToStartMinigame2, timeToStartMinigame3, timeToStartMinigame4;
    Date timeToEndMinigame1, timeToEndMinigame2, timeToEndMinigame3, timeToEndMinigame4;
    int miniGame1SellingType = -1, miniGame2SellingType = -1, miniGame3SellingType = -1, miniGame4SellingType = -1;

    /// The fields of one mini-game.
    struct MiniGame {
        Date ServerConfigManager::*start;
        Date ServerConfigManager::*end;
        int ServerConfigManager::*sellingType;
    };
    static const MiniGame MiniGames[4];
    bool IsVisible(const MiniGame& game) const;
    bool isMiniGame1Visible() const { return IsVisible(MiniGames[0]); }
    bool isMiniGame2Visible() const { return IsVisible(MiniGames[1]); }
    bool isMiniGame3Visible() const { return IsVisible(MiniGames[2]); }
    bool isMiniGame4Visible() const { return IsVisible(MiniGames[3]); }

    // The special offers. No reply sets them.
    int specialOfferForm = -1;        ///< 1 or 2; -1 without a special offer
    int specialOfferPackId = 0;       ///< the schedule, 1..5; 0 for none
    bool isSplitUserSegment = false;  ///< without a schedule, free and paying players get different offers
    bool hasSpecialOfferFromServer = false;
    std::string countriesForOffer;
    std::string currentSpecialOfferCode;    ///< ends the names of its preferences
    int currentSpecialOfferCodeNumber = 0;  ///< 0..999; selects its cloud keys
    std::int64_t specialOfferRemainTimeInMilliseconds = 0;
    Date beginSpecialOfferTimer;

    int specialOfferForm2PackId = 0;
    bool hasSpecialOfferForm2FromServer = false;
    std::string countriesForForm2Offer;
    std::string currentSpecialOfferForm2Code;
    int currentSpecialOfferForm2CodeNumber = 0;  ///< 0..499
    std::int64_t specialOfferForm2RemainTimeInMilliseconds = 0;
    Date beginSpecialOfferForm2Timer;

    // The popup with a picture.
    bool hasSpecialPopupFromServer = false;
    std::string countriesForPopup;
    std::int64_t specialPopupRemainTimeInMilliseconds = 0;
    Date beginSpecialPopupTimer;
    Held<Image> popupImage;  ///< none until it has arrived
    /// Anybody may have sent it: open it only by `Device::OpenLink`. Nothing reads it.
    std::string popupActionLink;
    bool isPopupEventSaleOffNewYear = false;  ///< Nothing reads it.

    // Adverts and analytics.
    bool IsShowReviveVideoAds = true;
    std::vector<AdsRule> adsRewardRules;
    std::optional<std::string> logControlCmd;  ///< "accepted" from the countries below, or "ignored" from them
    std::optional<std::string> logControlValue;

private:
    void OnCreate() override;

    void ReadSwitches(const FBDecode& reply);
    void ReadSpecialEvent(const FBDecode& event);
    void ReadMiniGames(const FBDecode& event);
    void ReadPopup(const FBDecode& popup);
};

}  // namespace game
