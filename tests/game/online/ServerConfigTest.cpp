/*
 * Sends made-up configuration replies from a test server through the hub and checks what
 * ServerConfigManager makes of them. A reply is a WireRecord of numbered entries, in which events
 * and popups are records of their own. Reading a reply stores its values in the manager; for
 * events, popups and offers the country is judged later, when a test calls one of the final-round
 * methods. Those work on what earlier steps left in the manager, so the order of calls within a
 * test matters.
 */
#include <limits>

#include "engine/assets/Image.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/input/Device.hpp"
#include "engine/view/View.hpp"
#include "game/events/EventStatics.hpp"
#include "game/online/BuildInfo.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

// The two event keys go with the event codes 3 and 2 that the fixture sets, so change them
// together; a record under EventKey + 1 is expected to be passed over.
constexpr int EventKey = 1003;
constexpr int MiniGamesKey = 1502;
constexpr int PopupKey = 11;

/// The server's clock says 2030/01/15 12:00:00.
WireRecord January() { return WireRecord().Text(5, "2030/01/01 00:00:00").Text(6, "2030/02/01 00:00:00"); }

struct RemoteConfiguration : ::testing::Test {
    RemoteConfiguration() {
        *EventStatics::currentEventCodeNumer = 3;
        *EventStatics::currentMonkeyEventCodeNumer = 2;
        // Events are matched against this platform: "ANDROID" and "ALL" fit, "IOS" does not. The
        // popup's picture is also served from an Android path.
        Device::Info().platform = Platform::Android;
        // Country lists are matched against this code, so "VN;TH" fits this player and "VN" does
        // not.
        hub->countryAutoDetect = "TH";
    }
    // Replaces the server's reply, asks again and runs frames so that the answer is read. The
    // manager stays the same object between calls, so values from an earlier reply can still be
    // there.
    void Receive(const WireRecord& entries) {
        server.SetConfiguration(entries);
        hub->AskServerAtBeginning();
        RunFrames();
    }

    // Members are built in this order, so the server stands before the hub exists that will talk
    // to it.
    TestServer server;
    Ref<ZSystem> hub = BareHub();
    Ref<ServerConfigManager> config = ServerConfigManager::instance();
};

TEST_F(RemoteConfiguration, SwitchesStayUntilTheReplyNamesThem) {
    Receive({});
    EXPECT_TRUE(config->IsShowReviveVideoAds);

    // Entry 51 gives the first rule: times 1 and 3 before the semicolon, coefficient 2 after it.
    // Entry 52 has no semicolon and becomes a second rule without times.
    Receive(WireRecord().Int(20, 0).Text(52, "4").Text(51, "1,3;2").Text(36, "2030/03/01 00:00:00"));
    // This reply names nothing, so the checks below show that the earlier values outlive it.
    Receive({});
    EXPECT_FALSE(config->IsShowReviveVideoAds);
    EXPECT_EQ(config->eventWillStart, Date::Of(2030, 3, 1));
    ASSERT_EQ(config->adsRewardRules.size(), 2u);
    EXPECT_THAT(config->adsRewardRules[0].times, ElementsAre(1, 3));
    EXPECT_EQ(config->adsRewardRules[0].COEFFICIENT, 2);
    EXPECT_THAT(config->adsRewardRules[1].times, IsEmpty());
}

TEST_F(RemoteConfiguration, OnlyANewerBuildAsksForAnUpdate) {
    PutUpShell();
    // Entry 16 equals the running build, which asks for nothing; the higher number in entry 18
    // does not count here.
    Receive(WireRecord().Int(16, BuildInfo::BuildNumber).Int(17, 1).Int(18, BuildInfo::BuildNumber + 1));
    EXPECT_FALSE(Preferences::Has("requpdate"));
    Receive(WireRecord().Int(16, BuildInfo::BuildNumber + 1).Int(17, 1));
    // The text is the wanted build and entry 17, joined by a semicolon. The number is BuildNumber
    // + 1 written out, so it has to change with each new build number.
    EXPECT_EQ(Preferences::Get("requpdate", ""), "517009080;1");
    Receive({});
    EXPECT_FALSE(Preferences::Has("requpdate")) << "the server takes it back";
}

TEST_F(RemoteConfiguration, TheSpecialEventBringsItsDatesPackAndSale) {
    EXPECT_EQ(config->GetRemainTicksOfCurrentEventSkinPackOffers(), -1);
    // The inner record makes the sale last 2000 ms: it is still on after 1.9 s and over after 2.1
    // s.
    Receive(
        WireRecord().Nested(EventKey, January().Text(37, "ANDROID").Int(22, 6).Nested(8, WireRecord().Long(7, 2000))));
    EXPECT_TRUE(config->isSpecEventValid);
    EXPECT_EQ(config->startSpecEvent, Date::Of(2030, 1, 1));
    EXPECT_EQ(config->endSpecEvent, Date::Of(2030, 2, 1));
    EXPECT_EQ(config->eventEquipmentPackId, 6);

    RunSeconds(1.9);
    EXPECT_TRUE(config->isSpecEventSkinPackSaleOff());
    RunSeconds(0.2);
    EXPECT_FALSE(config->isSpecEventSkinPackSaleOff());
}

TEST_F(RemoteConfiguration, AnEventThatIsDamagedOrNotOursIsPassedOverAndTheRestRead) {
    const std::string sound = January().Text(37, "ALL").Encoded();
    // In order: a key that is not the current event's, a stray byte after a sound record, no
    // platform, another platform, the right platform in mixed case, and a start date that cannot
    // be read.
    for (WireRecord reply :
         {WireRecord().Binary(EventKey + 1, sound), WireRecord().Binary(EventKey, sound + '\x14'),
          WireRecord().Nested(EventKey, January()), WireRecord().Nested(EventKey, January().Text(37, "IOS")),
          WireRecord().Nested(EventKey, January().Text(37, "Android")),
          WireRecord().Nested(EventKey, WireRecord().Text(37, "all").Text(5, "soon"))}) {
        // Cleared in each round, so that a true from the round before cannot pass for a fresh one.
        config->isMonkeyEventValid = false;
        // The mini games are added behind the bad event, so reading has to go on after the event
        // is refused.
        Receive(reply.Nested(MiniGamesKey, January()));
        EXPECT_FALSE(config->isSpecEventValid);
        EXPECT_TRUE(config->isMonkeyEventValid);
    }
}

TEST_F(RemoteConfiguration, SegmentsAreThoseThatArePresentHoweverManyAreClaimed) {
    const WireRecord event = January().Text(37, "ALL").Text(43, "d").Text(42, "c").Text(40, "a");
    // A claim of 3 covers entries 40 to 42. Entry 41 is absent and is skipped, and "d" in entry 43
    // lies beyond the claim.
    Receive(WireRecord().Nested(EventKey, WireRecord(event).Int(39, 3)));
    EXPECT_THAT(config->lazyEventSegmentInfos, ElementsAre("a", "c"));
    // Adding this claim to the first key would overflow an int, and counting up to it would take
    // very long; still the three present ones must come out.
    Receive(WireRecord().Nested(EventKey, WireRecord(event).Int(39, std::numeric_limits<int>::max())));
    EXPECT_THAT(config->lazyEventSegmentInfos, ElementsAre("a", "c", "d"));
}

TEST_F(RemoteConfiguration, AMiniGameIsVisibleFromItsStartUntilBeforeItsEnd) {
    const char* before = "2030/01/01 00:00:00";
    const char* now = "2030/01/15 12:00:00";
    const char* after = "2030/01/15 12:00:01";
    // Entries 24 to 27 are the starts, 28 to 31 the ends and 32 to 35 the selling types of four
    // games. The first starts this very second and is visible; the second ends this very second
    // and is not; the third is under way; the fourth starts a second later. That leaves types 2
    // and 5.
    Receive(WireRecord().Nested(MiniGamesKey, January()
                                                  .Text(24, now)
                                                  .Text(28, after)
                                                  .Int(32, 2)
                                                  .Text(25, before)
                                                  .Text(29, now)
                                                  .Int(33, 3)
                                                  .Text(26, before)
                                                  .Text(30, after)
                                                  .Int(34, 5)
                                                  .Text(27, after)
                                                  .Text(31, after)
                                                  .Int(35, 7)));
    EXPECT_EQ(config->GetSellingTypeOfCurrentMinigame(), "2;5;");
    EXPECT_TRUE(config->isMiniGame3Visible());
    EXPECT_EQ(config->timeToEndMinigame2, Date::Of(2030, 1, 15, 12));
    EXPECT_EQ(config->timeToStartMinigame4, Date::Of(2030, 1, 15, 12, 0, 1));
}

TEST_F(RemoteConfiguration, ThePopupIsReadyOnceItsPictureHasCome) {
    server.PutFile("/VH/live/Android//sale.png", View::Capture()->ToPng());
    const WireRecord popup = WireRecord()
                                 .Text(3, "VN")
                                 .Long(4, 60'000)
                                 .Text(7, "sale.png")
                                 .Text(8, "https://a.test")
                                 .Text(9, "saleoffnewyear");
    // A popup for another platform is refused on arrival, before any country is looked at.
    Receive(WireRecord().Nested(PopupKey, WireRecord(popup).Text(2, "IOS")));
    EXPECT_FALSE(config->hasSpecialPopupFromServer || config->isPopupEventSaleOffNewYear);

    Receive(WireRecord().Nested(PopupKey, WireRecord(popup).Text(2, "all")));
    EXPECT_TRUE(config->isPopupEventSaleOffNewYear);
    // Entry 4 is in milliseconds, so 60'000 leaves one minute.
    EXPECT_EQ(config->GetRemainTicksOfCurrentSpecialPopup(), Duration::StepsPerMinute);
    EXPECT_EQ(config->popupActionLink, "https://a.test");
    // The picture is fetched only after the reply is read, so it needs another run of frames.
    EXPECT_FALSE(config->hasSpecialPopupAndReadyToShow());
    RunFrames();
    EXPECT_TRUE(config->hasSpecialPopupAndReadyToShow());

    // The popup is for VN and the player is in TH; until this call the country has not kept it
    // back.
    config->ValidateSpecialPopupFinalRound();
    EXPECT_FALSE(config->hasSpecialPopupFromServer) << "it is for another country";
}

TEST_F(RemoteConfiguration, AnEmptyIdIsNoTestersId) {
    const WireRecord testers = WireRecord().Text(23, "first,second");
    // A plain text search would find the empty id in any list, so it needs a case of its own.
    for (const char* id : {"", "third"}) {
        hub->userData->udid = id;
        Receive(testers);
        EXPECT_FALSE(hub->isAccountAllowCheat);
    }
    hub->userData->udid = "second";
    Receive(testers);
    EXPECT_TRUE(hub->isAccountAllowCheat);
}

TEST_F(RemoteConfiguration, ASegmentNeedsFourPartsThatAllFit) {
    // Any money spent makes the player PAID, so the FREE segment below must not fit.
    hub->userData->purchasedMoney = 0.99f;
    // The parts are countries, payment, new or old player, and suffix. An empty second or third
    // part means all, but an empty country part fits nobody. "all" may be in lower case, whereas
    // "th" and " TH" are not TH. Three parts are too few, and a closing star makes a fifth.
    const std::pair<const char*, bool> cases[]{
        {"VN;TH*PAID*ALL*_b", true}, {"all***_b", true},         {"TH*all*OLD*_b", true}, {"VN;TH*FREE*ALL*_b", false},
        {"ALL*ALL*NEW*_b", false},   {"ALL*ALL*ALL", false},     {"*ALL*ALL*_b", false},  {"VN; TH*ALL*ALL*_b", false},
        {"th*ALL*ALL*_b", false},    {"ALL*ALL*ALL*_b*", false},
    };
    for (const auto& [segment, fits] : cases) {
        // Starts filled, to show that a segment that does not fit also clears the suffix.
        std::string suffix = "old";
        EXPECT_EQ(ServerConfigManager::IsValidSegment(segment, suffix), fits) << segment;
        EXPECT_EQ(suffix, fits ? "_b" : "") << segment;
    }
    // With no country detected, the empty piece between the two semicolons must not count as a
    // match.
    hub->countryAutoDetect = "";
    EXPECT_FALSE(ServerConfigManager::IsValidCountries("VN;;TH"));
}

TEST_F(RemoteConfiguration, TheLastSegmentThatFitsIsChosenForGood) {
    // For a player in TH both _a and _b fit, and the later one wins.
    const WireRecord event =
        January().Text(37, "ALL").Int(39, 3).Text(40, "ALL***_a").Text(41, "TH***_b").Text(42, "VN***_c");
    std::optional<std::string>& suffix = hub->userData->lazyEventCDNSuffix;
    Receive(WireRecord().Nested(EventKey, WireRecord(event).Text(38, "VN")));
    config->ValidateEventFinalRound();
    EXPECT_FALSE(config->isSpecEventValid);
    EXPECT_EQ(suffix, std::nullopt);

    Receive(WireRecord().Nested(EventKey, WireRecord(event).Text(38, "VN;TH")));
    config->ValidateEventFinalRound();
    EXPECT_EQ(suffix, "_b");
    // An optional that holds a value counts as chosen, even an empty one; only nullopt lets a
    // segment be picked.
    suffix = "";
    config->ValidateEventFinalRound();
    EXPECT_EQ(suffix, "");
}

TEST_F(RemoteConfiguration, SpecialOffersForOtherCountriesAreDropped) {
    // The flags are set by hand, without a reply, and each offer is judged by its own country
    // list.
    config->hasSpecialOfferFromServer = config->hasSpecialOfferForm2FromServer = true;
    config->countriesForOffer = "VN";
    config->countriesForForm2Offer = "TH";
    config->ValidateSpecialOfferFinalRound();
    EXPECT_FALSE(config->hasSpecialOfferFromServer);
    EXPECT_TRUE(config->hasSpecialOfferForm2FromServer);
}

TEST_F(RemoteConfiguration, AnalyticsAreSwitchedOnByCountry) {
    hub->deltaDNATrackingManager = hub->Object().Add<DeltaDNATrackingMng>();
    // "accepted" sends for the listed countries and "ignored" for the others; an unknown command
    // does not send even when TH is listed.
    const std::tuple<const char*, const char*, bool> cases[]{{"accepted", "VN;TH", true},
                                                             {"accepted", "VN", false},
                                                             {"ignored", "VN;TH", false},
                                                             {"ignored", "VN", true},
                                                             {"other", "TH", false}};
    for (const auto& [command, countries, sends] : cases) {
        hub->deltaDNATrackingManager->requestSendLog = false;
        Receive(WireRecord().Text(53, command).Text(54, countries));
        config->ControlDeltaDNALogging();
        EXPECT_EQ(hub->deltaDNATrackingManager->requestSendLog, sends) << command << " " << countries;
    }
}

}  // namespace
}  // namespace game
