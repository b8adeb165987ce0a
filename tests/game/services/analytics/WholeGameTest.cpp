// The whole game is played with its stand-ins, and the dashboards hear of it.

#include "engine/input/Device.hpp"
#include "engine/services/local/LocalStore.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/payments/Catalogue.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "tests/game/services/analytics/Recorded.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/TestServer.hpp"

namespace game {
namespace {

constexpr int LogControlCommandKey = 53;
constexpr int LogControlValueKey = 54;

/// Sells at once, and hands over the receipt that the test chose.
class PhoneStore : public LocalStore {
public:
    std::optional<std::string> oddReceipt;

    PhoneStore() { isOpen = true; }

    void Buy(std::string productId) override {
        if (!oddReceipt) return LocalStore::Buy(productId);
        Later([this, productId] { bought.Raise({productId, "odd-" + ToText(++oddSales), *oddReceipt}); });
    }
    bool IsGenuine(const Purchase& /*purchase*/, std::string_view /*publicKey*/) const override { return true; }

private:
    int oddSales = 0;
};

class WholeGame : public ::testing::Test {
protected:
    WholeGame() {
        Device::Info().platform = Platform::Android;
        Services::Replace(std::make_unique<PhoneStore>());
        server.SetConfiguration(WireRecord().Text(LogControlCommandKey, "accepted").Text(LogControlValueKey, "US;TH"));
        hub = BootToMap();
    }

    static void Buy(PurchaseItems item) {
        const Ref<PaymentController> payments = PaymentController::instance();
        payments->purchaseItemClick(item);
        EXPECT_TRUE(RunUntil([&] { return !payments->isManualBuyItem; }));
    }

    TestServer server;
    Ref<ZSystem> hub;
};

TEST_F(WholeGame, AMissionIsReportedFromTheMapToItsEnd) {
    // A new player comes with empty hands.
    EXPECT_EQ(Shape(LastOf(SocialEvents(), "VH_EnterGame")),
              "bool isTutorial, text region, int userLevel userXP userCash userGold, text clientVersion, "
              "int boosterFireRate boosterCritical boosterDamage boosterDoubleCash boosterInfinityBullets "
              "boosterNoReloead boosterUnbreakable gunpart_level_muzzle gunpart_level_ammo gunpart_level_body "
              "gunpart_level_grip gunpart_level_magazine gunpart_level_barrel, float valueToSum");
    EXPECT_EQ(Listed(LastOf(AttributionEvents(), "vh_enter_game")), "[af_level: 1]");

    ControlMap2D::instance()->EnterRegion();
    RunFrames();
    RegionMap::instance()->StartMissionOk(true);
    EXPECT_EQ(Shape(LastOf(SocialEvents(), "VH_StartMission")),
              "bool isTutorial, text region missionType, int missionID missionBaseID worldOps_ID worldops_difficulty "
              "userLevel UserXP userCash userGold, text clientVersion networkStatus weaponName, "
              "int gunpart_level_muzzle gunpart_level_ammo gunpart_level_body gunpart_level_grip "
              "gunpart_level_magazine gunpart_level_barrel, float valueToSum");
    EXPECT_EQ(Shape(LastOf(AnalyticsEvents(), "missionStarted")),
              "bool isTutorial, text region missionType missionID missionBaseID missionName, "
              "int userLevel userCash userGold userMedal, text clientVersion networkStatus woUserID woUserAlias, "
              "int pvpScore, text pvpEventCode droneName, int droneLv, "
              "text modSlot1 modSlot2 modSlot3 modSlot4 modSlot5 modSlot6 weaponName, "
              "int gunpart_level_muzzle gunpart_level_ammo gunpart_level_body gunpart_level_grip "
              "gunpart_level_magazine gunpart_level_barrel, text weaponName2, "
              "int gunpart_level_muzzle2 gunpart_level_ammo2 gunpart_level_body2 gunpart_level_grip2 "
              "gunpart_level_magazine2 gunpart_level_barrel2");

    const Ref<Gameplay> battle = PlayLoadedBattle();
    TrackingManager::GrenadeUsed();
    TrackingManager::GrenadeUsed();
    TrackingManager::AidKitUsed();
    hub->SetIsWin(true);
    battle->WinWithoutFinish();

    const ValueMap end = LastOf(SocialEvents(), "VH_EndMission");
    EXPECT_EQ(Shape(end),
              "bool isTutorial isWin, text failReason region missionType, int missionID missionBaseID worldOps_ID "
              "tierPersonalRanking, int64 globalPersonalRanking, int worldops_difficulty userLevel UserXP userCash "
              "userGold, text clientVersion networkStatus, int grenadeUsed aidkitUsed reviveCounter boosterFireRate "
              "boosterCritical boosterDamage boosterDoubleCash boosterInfinityBullets boosterNoReloead "
              "boosterUnbreakable, text weaponName, int gunpart_level_muzzle gunpart_level_ammo gunpart_level_body "
              "gunpart_level_grip gunpart_level_magazine gunpart_level_barrel, float valueToSum");
    EXPECT_EQ(end.At("missionType").ToText(), "Main");
    EXPECT_EQ(end.At("missionID").ToInt(), 1);
    EXPECT_EQ(end.At("grenadeUsed").ToInt(), 2);
    EXPECT_EQ(end.At("aidkitUsed").ToInt(), 1);

    const ValueMap won = LastOf(AnalyticsEvents(), "missionCompleted");
    EXPECT_EQ(
        Shape(won),
        "bool isTutorial, text region missionType missionID missionBaseID missionName worldOps_ID "
        "worldops_difficulty, int userLevel userCash userGold userMedal, text clientVersion woUserID woUserAlias, "
        "int pvpScore, text pvpEventCode, int pvpBtlScore pvpBtlExp pvpBtlRank pvpBtlMedals, "
        "float pvpEnemyGearPointAvg pvpEnemyWeaponStrengthAvg, int pvpGearPoint, text droneName, int droneLv, "
        "text modSlot1 modSlot2 modSlot3 modSlot4 modSlot5 modSlot6, int reviveTimes boosterInfinityBullets "
        "boosterNoReloead boosterDamage boosterFireRate boosterDoubleCash boosterCritical boosterUnbreakable "
        "itemGrenade itemAidkit, text weaponName, int gunpart_level_muzzle gunpart_level_ammo gunpart_level_body "
        "gunpart_level_grip gunpart_level_magazine gunpart_level_barrel, text weaponName2, "
        "int gunpart_level_muzzle2 gunpart_level_ammo2 gunpart_level_body2 gunpart_level_grip2 "
        "gunpart_level_magazine2 gunpart_level_barrel2");
    EXPECT_EQ(won.At("missionName").ToText(), "Main_1");
    EXPECT_EQ(won.At("woUserAlias").ToText(), "n/a");
    EXPECT_EQ(won.At("pvpBtlRank").ToInt(), -1);
    EXPECT_EQ(won.At("itemGrenade").ToInt(), 2);
    EXPECT_EQ(Listed(LastOf(AttributionEvents(), "vh_end_battle")),
              fmt::format("[af_battle_win: True, af_region: {}, af_mission_type: Main, af_mission_id: 1, "
                          "af_mission_base_id: 1, af_level: 1]",
                          end.At("region").ToText()));
}

TEST_F(WholeGame, APurchaseIsReportedWithItsReceipt) {
    Buy(PurchaseItems::PayMoneyDeluxe);
    const ValueMap sale = LastOf(AnalyticsEvents(), "transaction");
    EXPECT_EQ(Shape(sale),
              "text productID transactionName transactionReceipt transactionReceiptSignature transactionServer "
              "transactionType, int revenueValidated, text clientVersion, record productsReceived productsSpent, "
              "int eventHour, text lastPack lastPackSameDay lastPackSameSession, int transactionIAPcount, "
              "text UILocation, int userCash userGold userMedal userLevel, float userTotalMoneySpent, "
              "text woUserID woUserAlias, int woCrtScore, int64 woCrtRank, text weaponName, "
              "int gunpart_level_muzzle gunpart_level_ammo gunpart_level_body gunpart_level_grip "
              "gunpart_level_magazine gunpart_level_barrel, text achievementID achievementType region missionType "
              "missionID missionBaseID missionName fakeRecommendType");
    EXPECT_EQ(sale.At("transactionName").ToText(), "Trans_local-1");
    EXPECT_THAT(sale.At("transactionReceipt").ToText(), HasSubstr("purchaseToken"));
    EXPECT_EQ(sale.At("transactionReceiptSignature").ToText(), "local");
    EXPECT_EQ(sale.At("transactionServer").ToText(), "GOOGLE");
    EXPECT_EQ(sale.At("UILocation").ToText(), "WORLDMAP");
    EXPECT_EQ(sale.At("lastPack").ToText(), "N/A");
    EXPECT_EQ(sale.At("missionName").ToText(), "N/A_N/A");
    EXPECT_EQ(Listed(sale.At("productsSpent")), "[realCurrency: [realCurrencyType: USD, realCurrencyAmount: 99]]");

    EXPECT_EQ(LastOf(SocialEvents(), "VH_ReceiveGolds").At("ReceiveSource").ToText(), "IAP");
    EXPECT_EQ(LastOf(AttributionEvents(), "af_purchase_first_time").At("af_success").ToText(), "success");
}

TEST_F(WholeGame, ABoxThatTheStoreHandsOverLateIsReportedWithWhatItHeld) {
    Buy(PurchaseItems::LootBoxSilver);  // not by the shop's button, as after a restart
    EXPECT_THAT(Listed(LastOf(AnalyticsEvents(), "transaction").At("productsReceived")), HasSubstr("LOOTBOX_"));
}

TEST_F(WholeGame, AnOddReceiptIsNotReportedAndThePlayerGetsTheGoods) {
    for (const std::string receipt :
         {"", "null", "[1, 2]", "{", R"({"TransactionID": 7, "Payload": "{}"})", R"({"TransactionID": "GPA.7"})",
          R"({"TransactionID": "GPA.7", "Payload": "{\"json\": \"{}\", \"signature\": \"secret\"}"})"}) {
        SCOPED_TRACE(receipt);
        Services::Get<PhoneStore>().oddReceipt = receipt;
        const int gold = hub->payMoney();
        Buy(PurchaseItems::PayMoneyDeluxe);
        EXPECT_GT(hub->payMoney(), gold);
        for (const std::string& line : TakeLog()) EXPECT_THAT(line, ::testing::Not(HasSubstr("secret")));
    }
    EXPECT_THAT(AnalyticsEvents().Names(), ::testing::Not(::testing::Contains("transaction")));
}

}  // namespace
}  // namespace game
