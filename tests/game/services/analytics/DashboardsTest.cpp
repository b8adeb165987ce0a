#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/AppsFlyerManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/LogWrapper.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "tests/game/services/analytics/Recorded.hpp"
#include "tests/game/support/BareHub.hpp"

namespace game {
namespace {

using Tracking = TrackingManager;
using Dna = DeltaDNATrackingMng;

constexpr int All = Tracking::LogDashboard::ALL;
constexpr double Day = 24 * 60 * 60;

/// A new player's hub with the analytics service on.
class Dashboards : public ::testing::Test {
protected:
    Dashboards() { Start(); }

    void Start() {
        hub = NewPlayersHub();
        hub->deltaDNATrackingManager = hub->Object().Add<Dna>();
        hub->deltaDNATrackingManager->requestSendLog = true;
        Dna::Init();
    }

    /// What a report sends: "VH_GameTutorials | tutorial | af_tutorial".
    static std::string SentBy(const std::function<void()>& report) {
        const EventRecord* records[] = {&SocialEvents(), &AnalyticsEvents(), &AttributionEvents()};
        std::size_t before[3];
        for (int i = 0; i < 3; ++i) before[i] = records[i]->All().size();
        report();
        std::vector<std::string> sent;
        for (int i = 0; i < 3; ++i) {
            const std::vector<std::string> names = records[i]->Names();
            sent.push_back(Join({names.begin() + static_cast<std::ptrdiff_t>(before[i]), names.end()}, " "));
        }
        return Join(sent, " | ");
    }

    static int Transactions() {
        return static_cast<int>(std::ranges::count(AnalyticsEvents().Names(), std::string("transaction")));
    }

    Ref<ZSystem> hub;
};

TEST_F(Dashboards, EachGetsTheReportsThatItTakes) {
    const auto watch = [](int network) {
        Tracking::LogWatchAds(AdsManager::MEDIATION_STATE::SPIN, AdsManager::MEDIATION_SERVICE{network}, "NONE", 1, 5);
    };
    const LevelUpConfig level;
    const std::pair<std::function<void()>, std::string_view> cases[] = {
        {[] { Tracking::LogTutorial("1", All); }, "VH_GameTutorials | tutorial | af_tutorial"},
        {[] { Tracking::LogTutorial("1", 7); }, "VH_GameTutorials | tutorial | af_tutorial"},
        {[] { Tracking::LogTutorial("1", 2); }, " | tutorial | "},
        {[] { Tracking::LogTutorial("1", 8); }, " |  | "},
        {[] { Tracking::LogEnterGame(All); }, "VH_EnterGame |  | vh_enter_game"},
        {[] { Tracking::LogStartMission("Main", 1, 1, All); }, "VH_StartMission | missionStarted | vh_enter_battle"},
        {[] { Tracking::LogStartMission("Main", 1, 1, 0); }, " |  | "},
        {[] { Tracking::LogEndMission(true, "", All); }, "VH_EndMission | missionCompleted | vh_end_battle"},
        {[] { Tracking::LogEndMission(true, "missionOverTime", 2); }, " | missionOverTime | "},
        {[] { Tracking::LogEndMission(false, "QUIT", 2); }, " | missionAbandoned | "},
        {[] { Tracking::LogEndMission(false, "ABANDON", 2); }, " | missionFailed | "},
        {[&] { Tracking::LogLevelUp(level, All); }, "VH_LevelUp | levelUp | af_level_achieved"},
        {[] { Tracking::LogFirstPurchase("1", "USD", "gold", true, "", All); }, " |  | af_purchase_first_time"},
        {[] { Tracking::LogFailPurchase("1", "USD", "gold", "no", All); }, " |  | af_purchase_fail"},
        {[] { Tracking::LogRatingGame(4, 5, All); }, "VH_RatingGame |  | af_rate"},
        {[] { Tracking::LogOpenGameFromNotification("come", All); },
         "VH_OpenGameFromNotification |  | af_opened_from_push_notification"},
        {[&] { watch(14); }, "VH_WatchVideoAds |  | af_watch_videos af_IRS_AdWatched"},
        {[&] { watch(5); }, "VH_WatchVideoAds |  | "},
        {[] { Tracking::LogViewInterstitialAds("win", All); }, "VH_ViewInterstitialAds |  | "},
        {[] { Tracking::LogImpressedByAds(Tracking::IMPRESSADS_TYPE::AP, Tracking::IMPRESSADS_RESULT::ABORT, All); },
         "VH_ImpressedByAds |  | "},
        {[] { Tracking::LogDailyRewards(1, "GOLD", 5, All); }, "VH_DailyRewards |  | af_login_rewards"},
        {[] { Tracking::LogABTest("Ads", "A", All); }, " |  | af_ABtest"},
        {[] { Tracking::LogDeleteAccount(true, All); }, "VH_DeleteAccount |  | "},
        {[] { Tracking::LogConnectFacebook(All); }, "VH_LoginFacebook |  | af_login"},
        {[] { LogWrapper::LogTutorial(LogWrapper::TutorialStep{4}, LogWrapper::LogDashboard::ALL); },
         "VH_GameTutorials | tutorial | "},
        {[] { LogWrapper::LogTutorial(LogWrapper::TutorialStep{4}, LogWrapper::LogDashboard::APPSFLYER); }, " |  | "},
    };
    for (const auto& [report, names] : cases) EXPECT_EQ(SentBy(report), names);
    EXPECT_EQ(LastOf(AnalyticsEvents(), "missionFailed").At("terminationReason").ToText(), "ABANDON");
    EXPECT_EQ(LastOf(AnalyticsEvents(), "tutorial").At("tutorialStep").ToText(), "4");
}

TEST_F(Dashboards, AGunIsReportedWithItsPriceAsTheShopShowsIt) {
    const std::tuple<float, PriceType, bool, std::string_view> cases[] = {
        {999.f, PriceType::PriceCanNotBuy, false, "9.99 $ Pack"},
        {1500.f, PriceType::PriceTypeGame, true, "1500 Cash Pack"},
        {20.f, PriceType::PriceTypePay, false, "20 Gold Pack"},
        {20.f, PriceType::PriceTypePay, true, "20 Gold GunTrial"}};
    for (const auto& [price, currency, isSaleOff, expected] : cases) {
        Tracking::LogBuyGun("P90", price, currency, "Pack", "starter", isSaleOff, All);
        const ValueMap social = LastOf(SocialEvents(), "VH_BuyGun"), other = LastOf(AttributionEvents(), "vh_buy_gun");
        EXPECT_EQ(Fill("{0} {1} {2}", social.At("Price").As<float>(), social.At("PriceType").ToText(),
                       social.At("From").ToText()),
                  expected);
        EXPECT_EQ(Fill("{0} {1} {2}", other.At("af_price").As<std::string>(), other.At("af_price_type").ToText(),
                       other.At("af_gun_source").ToText()),
                  expected);
    }
}

TEST_F(Dashboards, ADownloadIsReportedOnceWithItsTime) {
    const auto begin = [] { Tracking::LogBeginDownloadCDN("Harbour", 1); };
    const auto end = [] { Tracking::LogEndDownloadCDN("Harbour", false, "", 1); };
    EXPECT_EQ(SentBy(end), " |  | ");
    EXPECT_EQ(SentBy(begin), "VH_Begin_DownloadCDN |  | ");
    RunSeconds(1);
    EXPECT_EQ(SentBy(begin), " |  | ");
    RunSeconds(1.5);
    EXPECT_EQ(SentBy(end), "VH_End_DownloadCDN |  | ");
    EXPECT_NEAR(LastOf(SocialEvents(), "VH_End_DownloadCDN").At("DeltaTime").As<float>(), 2.5, 0.02);
    EXPECT_EQ(SentBy(end), " |  | ");
}

TEST_F(Dashboards, TheGunOfAMissionIsDescribedEvenWhenItsRowIsMissing) {
    const auto gunAtStart = [&](int gun) {
        hub->userData->equipedItems.Set(DataPlayerDefault::Default_SlotEqui1, gun);
        Tracking::LogStartMission("Main", 1, 1, All);
        const ValueMap start = LastOf(AnalyticsEvents(), "missionStarted");
        EXPECT_EQ(start.At("weaponName"), LastOf(SocialEvents(), "VH_StartMission").At("weaponName"));
        return Fill("{0} {1}", start.At("weaponName").ToText(), start.At("gunpart_level_ammo").ToInt());
    };
    hub->InventoryUpdate(GunInfos::MP5, 1);
    hub->userData->GetInfoGunById(GunInfos::MP5)->FullUpgrade();
    EXPECT_EQ(gunAtStart(GunInfos::MP5), "MP5 5");
    EXPECT_EQ(gunAtStart(-1), "NONE 0");
    EXPECT_EQ(gunAtStart(98765), "NONE 0");

    hub->userData->equipedPVPItems = {{0, 98765}, {1, GunInfos::MP5}};
    Tracking::LogStartMission("PvP", 2002, 17, All);
    EXPECT_EQ(LastOf(AnalyticsEvents(), "missionStarted").At("weaponName2").ToText(), "MP5");
}

TEST_F(Dashboards, EventsOfOneKindAreCappedForADayAlsoAcrossARestart) {
    const auto sent = [](int count) {
        int before = static_cast<int>(AnalyticsEvents().All().size());
        for (int i = 0; i < count; ++i) Dna::LevelUp({});
        return static_cast<int>(AnalyticsEvents().All().size()) - before;
    };
    // What the switch holds back counts too.
    hub->deltaDNATrackingManager->requestSendLog = false;
    EXPECT_EQ(sent(4), 0);
    hub->deltaDNATrackingManager->requestSendLog = true;
    EXPECT_EQ(sent(5), 5);
    Clock::Skip(Day / 2);
    EXPECT_EQ(sent(2), 1);

    ASSERT_TRUE(Preferences::Flush());
    const Date stopped = Clock::Utc();
    StartProgramAgain();
    Clock::SetUtc(stopped);
    Start();
    Clock::Skip(Day - 60);
    EXPECT_EQ(sent(1), 0);
    Clock::Skip(60);
    EXPECT_EQ(sent(11), 10);

    Preferences::Set("CrtDay_levelUp", "yesterday");
    EXPECT_EQ(sent(1), 1);
}

TEST_F(Dashboards, EachKindOfTradeHasItsOwnNames) {
    using enum DNATransactionBuy;
    const std::tuple<DNATransactionBuy, std::string, int, std::string_view> cases[] = {
        {WEAPON, ToText(int{GunInfos::MP5}), -1, "WEAPON_SHOP MP5 0 - "},
        {WEAPON, "98765", -1, "WEAPON_SHOP 98765 0 - "},
        {WEAPON, "a gun", -1, "WEAPON_SHOP a gun 0 - "},
        {ITEMS_GRENADES, "", -1, "ITEM_SHOP GRENADES 0 - "},
        {CASINO_FREE, "", 2, "CASINO  1 Panel_2 "},
        {QUEST, "Quest_7", -1, "QUEST Quest_7 0 - Quest_7"},
        {UPGRADE_GUN_PART, "Muzzle", 0, "WEAPON_SHOP Muzzle 0 byCash "},
        {ACTION_POINT, "AP", -1, "ACTION_POINT AP 0 byAds "},
        {ACTION_POINT, "AP", 1, "ACTION_POINT AP 0 byGold "}};
    for (const auto& [action, item, other, expected] : cases) {
        Dna::Transaction_BuySomethings(action, 1, item, {}, {}, other);
        const ValueMap sent = LastOf(AnalyticsEvents(), "transaction");
        const Value* note = sent.Find("transactionNote");
        EXPECT_EQ(
            Fill("{0} {1} {2} {3} {4}", sent.At("transactionName").ToText(), sent.At("productID").ToText(),
                 sent.At("revenueValidated").ToInt(), note ? note->ToText() : "-", sent.At("achievementID").ToText()),
            expected);
        EXPECT_EQ(Listed(sent.At("productsSpent")), "[items: [[itemName: PLAYTIME, itemType: GRIND, itemAmount: 1]]]");
    }

    const int before = Transactions();
    for (const DNATransactionBuy silent : {NONE, UPGRADE_WEAPON, BULLETS, EVENT_OPEN_CRATE, DNATransactionBuy{99}})
        Dna::Transaction_BuySomethings(silent, 1, "", {}, {}, -1);
    EXPECT_EQ(Transactions(), before);
}

TEST_F(Dashboards, APurchaseOnIosHasATransactionAndNoSignature) {
    Device::Info().platform = Platform::Ios;
    Dna::Transaction_StartIAPMonitor("gold", R"({"TransactionID": "7", "Payload": "signed"})");
    Dna::Transaction_EndIAPMonitor({}, {});
    Dna::Transaction_EndIAPMonitor({}, {});
    EXPECT_EQ(Transactions(), 1);
    const ValueMap sale = LastOf(AnalyticsEvents(), "transaction");
    EXPECT_THAT(Shape(sale), ::testing::StartsWith("text productID transactionID transactionName transactionReceipt "
                                                   "transactionServer transactionType, int revenueValidated"));
    EXPECT_EQ(sale.At("transactionID").ToText(), "7");
    EXPECT_EQ(sale.At("transactionReceipt").ToText(), "signed");
    EXPECT_EQ(sale.At("transactionServer").ToText(), "APPLE");
}

TEST_F(Dashboards, ABoxIsReportedWithWhatItHeld) {
    const std::vector<GameReward> rewards{{GameReward::GameRewardType::GUN, GunInfos::MP5, 1},
                                          {GameReward::GameRewardType::MOD, 98765, 2}};
    Dna::SendLogBuyLootBoxByGold(rewards);
    EXPECT_EQ(Transactions(), 0);

    Dna::BeginBuyLootBox(Dna::BUYING_LOOTBOX_TYPE::GOLD, 300);
    Dna::SendLogBuyLootBoxByGold({});
    Dna::SendLogBuyLootBoxByGold(rewards);
    Dna::SendLogBuyLootBoxByGold(rewards);
    EXPECT_EQ(Transactions(), 1);
    const ValueMap sent = LastOf(AnalyticsEvents(), "transaction");
    EXPECT_EQ(Listed(sent.At("productsSpent")),
              "[virtualCurrencies: [[virtualCurrencyName: GOLD, virtualCurrencyType: PREMIUM, "
              "virtualCurrencyAmount: 300]]]");
    EXPECT_EQ(Listed(sent.At("productsReceived")),
              "[items: [[itemName: MP5, itemType: LOOTBOX_GUN, itemAmount: 1], "
              "[itemName: notfound, itemType: LOOTBOX_MOD, itemAmount: 2]]]");

    Dna::BeginBuyLootBox(Dna::BUYING_LOOTBOX_TYPE::PURCHASE, 0);
    Dna::SendLogBuyLootBoxByGold(rewards);
    EXPECT_EQ(Dna::recordLootBoxRewardsBuyByIAP->size(), 2);
    EXPECT_EQ(Transactions(), 1);
}

TEST_F(Dashboards, ANewLevelIsReportedWithItsReward) {
    const std::pair<LevelUpConfig, std::string_view> cases[] = {
        {{.payMoney = 5, .boostID = 12, .boostNum = 1},
         "[items: [[itemName: IncreaseDamage50, itemType: GRIND, itemAmount: 1]], virtualCurrencies: "
         "[[virtualCurrencyName: GOLD, virtualCurrencyType: GRIND, virtualCurrencyAmount: 5]]]"},
        {{},
         "[virtualCurrencies: [[virtualCurrencyName: GAME_CASH, virtualCurrencyType: GRIND, "
         "virtualCurrencyAmount: 1]]]"}};
    for (const auto& [level, products] : cases) {
        Tracking::LogLevelUp(level, All);
        const Value reward = LastOf(AnalyticsEvents(), "levelUp").At("reward");
        EXPECT_EQ(reward["rewardName"].ToText(), "Level 1 Reward");
        EXPECT_EQ(Listed(reward["rewardProducts"]), products);
    }
}

TEST_F(Dashboards, AttributionStartsOnceAndKnowsThePlayerAsAnalyticsDo) {
    EXPECT_EQ(hub->userData->abTesting_ddsdk_user_id, "local");
    Dna::Init("from the cloud");
    AppsFlyerManager::Init();
    EXPECT_EQ(hub->userData->abTesting_ddsdk_user_id, "from the cloud");
    EXPECT_EQ(Services::Get<LocalAttribution>().userId, "from the cloud");
    EXPECT_EQ(Services::Get<LocalAttribution>().starts.size(), 1);
}

TEST(Reports, ThatFailDoNotReachTheirCaller) {
    Tracking::LogRatingGame(5, 5, All);  // there is no hub to read the player from
    Dna::Transaction_BuySomethings(DNATransactionBuy::BOOST, 1, "x", {}, {}, -1);
    EXPECT_THAT(TakeLog(), ::testing::Each(HasSubstr("reports to analytics")));
}

}  // namespace
}  // namespace game
