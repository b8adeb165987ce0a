// One purchase at a time, in the whole game, against the test server.

#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/local/LocalGameServices.hpp"
#include "engine/services/local/LocalStore.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/ZClient.hpp"
#include "game/payments/Catalogue.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/payments/TextIds.hpp"
#include "game/payments/bank/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"
#include "tests/game/events/crossbow/Crossbow.hpp"
#include "tests/game/shop/Shop.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/PublishedBundles.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum PurchaseItems;
using Fault = TestServer::Fault;

constexpr int OpenOrder = 110;
constexpr int CloseOrder = 112;

class Purchase : public ::testing::Test {
protected:
    Purchase() {
        PublishConfigBundle(server, {{"Note.txt", "no table"}});
        PublishBundles(server, {{"FirstBundle"}, {"SoundBundle"}, {"WorldOpsBundle"}});
        store.isOpen = true;
        hub = BootToMap();
        payments = PaymentController::instance();
    }

    void Buy(PurchaseItems item) {
        payments->purchaseItemClick(item);
        EXPECT_TRUE(RunUntil([&] { return !payments->isManualBuyItem; }));
        RunFrames(2);
    }

    /// A purchase that no tap began.
    void Report(const std::string& productId) {
        store.products.push_back({productId, 1, "USD", "$1"});
        store.Buy(productId);
        RunFrames(2);
    }

    std::vector<WireRecord> Sent(int command) const {
        std::vector<WireRecord> payloads;
        for (const TestServer::Command& sent : server.Commands())
            if (sent.id == command) payloads.push_back(sent.payload);
        return payloads;
    }

    static bool BoxSays(int textId) { return Contains(MessageBoxText(), ZUtil::GetString(textId)); }

    TestServer server;
    LocalStore& store = Services::Get<LocalStore>();
    Ref<ZSystem> hub;
    Ref<PaymentController> payments;
};

TEST_F(Purchase, ThePocketOfGoldIsBoughtInTheGunShopAndGoesAway) {
    const int gold = hub->payMoney();
    RegionManager::ProgressOf(1).curmainmisson = 8;
    OpenShopOn(ShopGun::Hornet);
    TapButton(InShop("PocketOfGold"), "GET IT");
    EXPECT_TRUE(RunUntil([&] { return hub->userData->boughtPocketOfGold; }));
    EXPECT_EQ(hub->payMoney(), gold + 300);
    EXPECT_FALSE(InShop("PocketOfGold")->IsOn());
}

TEST_F(Purchase, OpensAnOrderIgnoresASecondTapAndClosesTheOrder) {
    const int gold = hub->payMoney(), cash = hub->gameMoney();
    store.products[static_cast<int>(PayMoneyDeluxe)] = {Catalogue::IdOf("020paymoney"), 19.99, "EUR", "19,99 €"};
    server.Spoil(OpenOrder, Fault::Late);
    payments->purchaseItemClick(PayMoneyDeluxe);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Please wait"));
    RunSeconds(3.1);
    EXPECT_EQ(MessageBoxText(), "");
    payments->purchaseItemClick(GameMoneyHuge);
    server.AnswerLate();
    RunFrames(5);

    EXPECT_EQ(hub->payMoney(), gold + 1300);
    EXPECT_EQ(hub->gameMoney(), cash);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Your purchase was successful"));
    ASSERT_EQ(Sent(OpenOrder).size(), 1u);
    const WireRecord order = Sent(OpenOrder)[0];
    EXPECT_THAT(order.Keys(), ElementsAre(1, 9, 5, 10, 11, 12, 13));
    EXPECT_EQ(order.TextAt(9), "com.sorvane.x9.a.zombie.020paymoney");
    EXPECT_EQ(order.TextAt(12), "EUR");
    EXPECT_EQ(order.TextAt(13), "1999");
    EXPECT_THAT(Sent(CloseOrder).at(0).Keys(), ElementsAre(9, 1));

    store.refusal = Store::Refusal::UserCancelled;
    Buy(PayMoneySmall);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Your purchase was canceled."));
    EXPECT_THAT(Sent(CloseOrder).at(1).Keys(), ElementsAre(1, 9));
    EXPECT_EQ(payments->paymentFlow, "GRS;GPS;GPC;");

    store.refusal.reset();
    for (const Fault fault : {Fault::Refusal, Fault::Garbage, Fault::Error}) {
        server.Spoil(OpenOrder, fault);
        Buy(PayMoneySmall);
        EXPECT_TRUE(BoxSays(TextId::OrderRefused));
    }
    TakeLog();
    EXPECT_EQ(hub->payMoney(), gold + 1300);
    EXPECT_EQ(Sent(CloseOrder).size(), 2u);
}

TEST_F(Purchase, ThatArrivesDuringACloudLoadIsNotReplacedByTheCopy) {
    constexpr int LoadCommand = 103;
    Services::Get<LocalGameServices>().isSignedIn = true;
    hub->userData->SetGgid("ann");
    hub->SetPayMoney(50);
    server.PutSave(hub->userData->ggid(), hub->userData->ToBinayData());
    hub->SetPayMoney(7);

    server.Spoil(LoadCommand, Fault::Late);
    hub->client->LoadUserData({});
    Report(Catalogue::IdOf("002paymoney"));
    EXPECT_EQ(hub->payMoney(), 7);
    server.AnswerLate();
    RunSeconds(1);
    EXPECT_EQ(hub->payMoney(), 150);
}

TEST_F(Purchase, IsGivenAgainOnceWhenACloudCopyWithoutItIsLoaded) {
    Services::Get<LocalGameServices>().isSignedIn = true;
    hub->userData->SetGgid("ann");
    hub->SetPayMoney(50);
    server.PutSave(hub->userData->ggid(), hub->userData->ToBinayData());
    hub->SetPayMoney(7);
    Buy(PayMoneySmall);
    EXPECT_EQ(hub->payMoney(), 107);
    const auto load = [&] {
        hub->client->LoadUserData({});
        RunSeconds(1);
        return hub->payMoney();
    };
    ShowOkBox("Loaded");
    EXPECT_EQ(load(), 150);
    EXPECT_EQ(load(), 150);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Loaded"));

    // The copy has it now, even if the player never heard so.
    server.Spoil(104, Fault::Cut);
    hub->client->SaveUserData({});
    RunFrames(5);
    EXPECT_EQ(load(), 150);
}

TEST_F(Purchase, ThatCannotBeHandedOverIsNotSoldAndNeverConfirmed) {
    const UserData before = *hub->userData;
    const std::string gold = Catalogue::IdOf("002paymoney");
    store.bought.Raise({gold, "forged-1", "{}"});
    RunFrames(2);
    Report("com.example.unknown");
    ConfigManager::instance()->SetConfigBasicGamePack(TableFrom<ConfigBasicGamePack>("index\n1"));
    Report(gold);

    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("receipt"), HasSubstr("unknown"), HasSubstr(gold)));
    EXPECT_EQ(store.Unconfirmed().size(), 2u);
    EXPECT_EQ(hub->payMoney(), before.payMoney);
    EXPECT_EQ(hub->purchasedCount, 0);

    Buy(PayMoneySmall);
    EXPECT_TRUE(BoxSays(TextId::ProductNotOnSale));
    EXPECT_THAT(Sent(OpenOrder), IsEmpty());

    // Once the table is whole, a restore brings it, and a second report of it brings nothing.
    ConfigManager::instance()->SetConfigBasicGamePack(nullptr);
    const Store::Purchase kept = store.Unconfirmed().back();
    Device::Info().platform = Platform::Ios;
    payments->purchaseItemClick(RestorePurchase);
    RunFrames(5);
    store.bought.Raise(kept);
    RunSeconds(5.1);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Your purchase was successful"));
    EXPECT_EQ(hub->payMoney(), before.payMoney + 100);
    EXPECT_THAT(Sent(CloseOrder), IsEmpty());
}

TEST_F(Purchase, OfADailyOrLimitedPackIsRefusedWhileItWouldWasteMoney) {
    const int gold = hub->payMoney();
    Buy(TinyGoldPack);
    Buy(TinyGoldPack);
    EXPECT_TRUE(BoxSays(TextId::PackSoldOut));

    Buy(DailyGoldPack);
    EXPECT_EQ(hub->userData->localTimeStartDailyPacks[static_cast<int>(DailyGoldPack)], 7);
    Clock::Skip(49 * 3600);
    RunFrames();
    Buy(DailyGoldPack);
    EXPECT_THAT(MessageBoxText(), HasSubstr(": 5"));
    Clock::Skip(5 * 24 * 3600);
    RunFrames();
    EXPECT_EQ(PaymentController::RefusalOf(DailyGoldPack), std::nullopt);
    ServerConfigManager::instance()->servertime.clear();
    EXPECT_NE(PaymentController::RefusalOf(DailyGoldPack), std::nullopt);

    EXPECT_EQ(hub->payMoney(), gold + 100 + 15);
    EXPECT_EQ(Sent(OpenOrder).size(), 2u);
}

TEST_F(Purchase, OfPacksAndEventProductsLeavesItsMarks) {
    UserData& profile = *hub->userData;
    const int gold = hub->payMoney();
    hub->firstPurchasePack = std::make_shared<PromoPack>(PromoPack{.goldAmount = 7});
    ASSERT_THAT(RecommendPackMng::GetStarterAndSpeicalOffer(),
                ElementsAre(RecommendPackID{0, RecommendPackType::STARTER}));
    Report(Catalogue::IdOf("recommendpack2.starterpack.v2.appleappstore"));
    EXPECT_TRUE(hub->IsBoughtAllPackInPromoType(0, RecommendPackType::STARTER));
    EXPECT_THAT(RecommendPackMng::GetStarterAndSpeicalOffer(), IsEmpty());

    // The goods do not depend on the offer's row, and the first purchase's bonus came once.
    ConfigManager::instance()->SetConfigRecommend_Permanent(TableFrom<ConfigRecommend>("id\n99"));
    Buy(PermanentSupportingPack);
    EXPECT_EQ(hub->payMoney(), gold + 7 + 100 + 150);

    *EventStatics::iapInfos = {{38, "event.misplaced", 4.99f, "TOKEN", 9},
                               {40, "event.tokens", 4.99f, "TOKEN", 30},
                               {42, "event.skin", 1.99f, "SKIN1", 1}};
    *EventStatics::monkeyEvtIapInfos = {{41, "event.pieces", 0.99f, "GUN_PIECES", 3}};
    *EventStatics::monkeyEventGunName = "MP5";
    *EventStatics::monkeyEventSkinId = 1;
    profile.gunSkinData.Remove("MP5");
    const float spent = profile.purchasedMoney;
    store.products.clear();
    payments->InsertEventProducts();
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("event.misplaced is not sold")));
    RunFrames();
    Report("event.tokens");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("event.tokens"))) << "it waits for an event";
    ServerConfigManager& config = *ServerConfigManager::instance();
    config.isSpecEventValid = true;
    config.endSpecEvent = config.ServerNow() + Duration::FromDays(1);
    RunFrames(3);
    Buy(PurchaseItems{41});
    Buy(PurchaseItems{42});
    EXPECT_EQ(hub->lazyEventTokens(), 30);
    EXPECT_EQ(hub->GetCurrentSkinPiece("MP5", 1), 3);
    EXPECT_TRUE(profile.gunSkinData[*EventStatics::eventFarmGun].IsEnable(*EventStatics::eventFarmSkinId));
    EXPECT_THAT(profile.skinPackListPurchased, ElementsAre(0));
    EXPECT_FLOAT_EQ(profile.purchasedMoney, spent + 8);
    EXPECT_THAT(profile.boughtMoneyCount, ElementsAre(0, 499, 498, 99, 199));
    EXPECT_THAT(store.Unconfirmed(), IsEmpty());

    Buy(PurchaseItems{42});
    EXPECT_TRUE(BoxSays(TextId::AlreadyOwned)) << "the skin";
}

TEST_F(Purchase, ForTheCrossbowEventNeedsItsWeekAndNoLookAtIt) {
    constexpr int PointsProduct = 41;
    std::deque<MiniEventStoreData>& weeks = hub->userData->crossbowminieventdata;
    *EventStatics::monkeyEvtIapInfos = {{PointsProduct, "event.points", 4.99f, "EVT_POINT", 500}};
    store.products.clear();
    payments->InsertEventProducts();
    RunFrames();
    RunCrossbowEvent(1);
    Buy(PurchaseItems{PointsProduct});
    ASSERT_EQ(weeks.size(), 4u);
    EXPECT_EQ(weeks[0].token, 500);
    EXPECT_EQ(weeks[0].ticket, 5);

    // The week ends while the store is open.
    Clock::Skip(7 * 24 * 3600);
    Buy(PurchaseItems{PointsProduct});
    EXPECT_TRUE(BoxSays(TextId::ProductNotOnSale));

    RunCrossbowEvent(2);
    Buy(PurchaseItems{PointsProduct});
    EXPECT_TRUE(BoxSays(TextId::ProductNotOnSale));
    Report("event.points");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("event.points")));
    EXPECT_EQ(store.Unconfirmed().size(), 1u);

    RunCrossbowEvent(1);
    RunFrames(3);
    EXPECT_EQ(weeks[0].token, 1000);
    EXPECT_THAT(store.Unconfirmed(), IsEmpty());
}

TEST_F(Purchase, OfAPackPaysForTheGunsAndTheBoostThatThePlayerHas) {
    constexpr int Bloodhound = 14, GoldOfThePack = 800, ForTheGun = 15, PriceOfTheBoost = 400;
    hub->GiveGun(ShopGun::Jackal);
    hub->AddBoostItems(BoostItems::NeverRepair, 1, true);
    const int gold = hub->payMoney();
    Buy(PermanentZombieHunter);
    EXPECT_EQ(hub->payMoney() - gold, GoldOfThePack + ForTheGun + PriceOfTheBoost);
    EXPECT_TRUE(hub->CheckHaveGun(Bloodhound));
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::NeverRepair), 1);
}

TEST(Prices, AreTheStoresOrElseTheDefault) {
    using Pay = PaymentController;
    const std::string gold = Catalogue::IdOf("005paymoney");
    EXPECT_EQ(Pay::GetLocalizedPrice(PayMoneyMedium, "4.99"), "$ 4.99");
    EXPECT_EQ(Pay::GetLocalizedPriceBySearchingTemplate("$4.99"), "$ 4.99");
    EXPECT_EQ(Pay::GetLocalPricingWithMinorUnit(gold, -1), -1);

    LocalStore& store = Services::Get<LocalStore>();
    store.isOpen = true;
    store.products = {{gold, 69.99, "EUR", "69,99 €"},
                      {Catalogue::IdOf("template.5usd"), 25000, "JPY", "¥25,000"},
                      {"dinars", 1.234, "KWD", ""}};
    store.Start({});
    RunFrames();
    EXPECT_EQ(Pay::GetLocalizedPrice(PayMoneyMedium, "4.99"), "69,99 €");
    EXPECT_EQ(Pay::GetLocalizedPrice(500, "1"), "$ 1");
    EXPECT_EQ(Pay::GetLocalizedPriceBySearchingTemplate("$4.99"), "¥25,000");
    EXPECT_EQ(Pay::GetLocalizedPriceBySearchingTemplate("$5.49"), "$ 5.49");
    EXPECT_EQ(Pay::GetLocalPricingWithMinorUnit(gold, -1), 6999);
    EXPECT_EQ(Pay::GetLocalPricingWithMinorUnit(Catalogue::IdOf("template.5usd"), -1), 25000);
    EXPECT_EQ(Pay::GetLocalPricingWithMinorUnit("dinars", -1), 1234);
    EXPECT_EQ(Pay::GetLocalizedRealPrice(gold + ".appleappstore", ""), "69.99");
    EXPECT_EQ(Pay::GetLocalizedCurrency(gold + ".appleappstore", "USD"), "USD");
}

}  // namespace
}  // namespace game
