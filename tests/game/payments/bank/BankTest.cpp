// The bank and the refill box in the whole game. Purchases by touch are in tests/journeys/bank.journey.

#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum SubMapState;
using ::testing::HasSubstr;
using ::testing::Not;
using ::testing::StartsWith;

class Bank : public ::testing::Test {
protected:
    static void Open(BankShopTab tab, std::optional<int> parameter = {}) {
        GuiPayment::ShowPayment(tab, parameter);
        RunSeconds(1);
    }

    static Ref<SceneObject> Part(std::string_view name) { return GuiPayment::IfMade()->Object().Descendant(name); }

    /// "StarterPack 150, FieldSupplies 600": the cards that show, each with its x.
    static std::string Cards() {
        std::vector<std::string> cards;
        for (const Ref<PromoPackObject> card : Part("View")->AllBelow<PromoPackObject>(Which::Active))
            cards.push_back(Fill("{0} {1}", card->Object().name, card->Object().LocalPosition().x));
        return Join(cards, ", ");
    }

    /// Leaves its offers without a pack.
    static void TakeOffSale(ConfigRecommendPack& packs) {
        packs.LoadFromString(TableText(packs, "index\tpromoType\n77\t77"));
    }

    static void Buy(std::string_view card) {
        Part(card)->Get<PromoPackObject>()->BtnBuyPack();
        AnswerMessageBox("YES");
        RunFrames();
    }

    Ref<ZSystem> hub = BootToMap();
    UserData& profile = *hub->userData;
};

TEST_F(Bank, ReturnsToTheScreenThatItWasOpenedOver) {
    hub->SetSubMapState(MAP_STATE_EVENT);
    Open(BankShopTab::Item, 1);
    EXPECT_TRUE(*GuiPayment::previousSubStateIsLazyEvent);
    EXPECT_FLOAT_EQ(Part("View")->Get<ScrollView>()->BarValue(), 1);

    // The last card of the row is scrolled to.
    Open(BankShopTab::Extra, 11);
    EXPECT_FLOAT_EQ(Part("View")->Get<ScrollView>()->BarValue(), 1);
    EXPECT_TRUE(IsOnScreen("IconOver11"));
    EXPECT_TRUE(IsOnScreen("Noreload/TitleLight"));
    EXPECT_FALSE(IsOnScreen("IconOver15"));

    LoadingManager::instance()->LoadingSceneStart.Raise();
    EXPECT_EQ(hub->subMapState(), MAP_STATE_BANK) << "a load of the map leaves it open";
    hub->curSceneID = SceneID::Splash;
    LoadingManager::instance()->LoadingSceneStart.Raise();
    EXPECT_EQ(hub->subMapState(), MAP_STATE_EVENT);
    EXPECT_FALSE(*GuiPayment::previousSubStateIsLazyEvent);

    hub->SetSubMapState(MAP_STATE_REGION);
    LoadingManager::instance()->LoadingSceneStart.Raise();
    EXPECT_NE(hub->subMapState(), MAP_STATE_EVENT) << "a closed bank does not close again";
}

TEST_F(Bank, AWindowThatBecomesNarrowAndWideAgainKeepsTheRowsPlaceAndTheBackButtonsPress) {
    Open(BankShopTab::Pack);
    const ScrollView& row = *Part("View")->Get<ScrollView>();
    const Button& back = *Part("Exit")->Get<Button>();
    const float pressedScale = back.pressedScale;
    for (const int width : {960, 1280}) {
        Device::SetScreenSize(width, 720);
        RunFrames(3);
        EXPECT_EQ(row.BarValue(), 0) << width;
    }
    EXPECT_EQ(back.pressedScale, pressedScale);
}

TEST_F(Bank, AnOfferLeavesTheRowWhenItsTimeIsUp) {
    TakeOffSale(*ConfigManager::instance()->configBattleChestPack());
    ServerConfigManager& server = *ServerConfigManager::instance();
    server.hasSpecialOfferFromServer = true;
    server.beginSpecialOfferTimer = Clock::Local();
    server.specialOfferRemainTimeInMilliseconds = 4000;
    Open(BankShopTab::Pack);
    EXPECT_EQ(Cards(), "StarterPack 150, FieldSupplies 600, FieldSupplies 1050, ZombieHunter 1650");

    RunSeconds(4.5f);
    EXPECT_FALSE(server.hasSpecialOfferFromServer);
    EXPECT_EQ(Cards(), "StarterPack 150, FieldSupplies 600");

    hub->isAccountAllowCheat = true;
    Open(BankShopTab::Pack);
    EXPECT_THAT(Cards(), StartsWith("StarterPack 150, ZombieHunter 750, RampageKiller 1350, "));
    EXPECT_FALSE(IsOnScreen("StarterPack/Timer"));

    hub->isAccountAllowCheat = false;
    profile.lastTimeOpenPromoPack = 1;
    TakeOffSale(*ConfigManager::instance()->configRecommendPack_Permanent());
    Open(BankShopTab::Pack);
    EXPECT_EQ(Cards(), "");
    EXPECT_THAT(TextsOf(Part("PackNote")), HasSubstr("No offers"));
}

TEST_F(Bank, TheBoostOnSaleCostsLessUntilTheSaleEnds) {
    hub->SetIdBoostSale(1);
    profile.timeSaleBoostEnd = ZUtil::GetNumberOfSecondsFromMilestone() + 3;
    Open(BankShopTab::Extra);
    const auto price = [] { return Part("Noreload")->Descendant("Price")->Get<Label>()->Text(); };
    EXPECT_EQ(price(), "1,400");
    RunSeconds(3);
    EXPECT_EQ(hub->idBoostSale(), -1);
    EXPECT_EQ(price(), "2,000");

    hub->SetIdBoostSale(1);
    profile.timeSaleBoostEnd += 100;
    hub->SetPayMoney(1400);
    const Ref<Label> mark = Part("Tabs")->Child("Extra/Sale")->Get<Label>();
    EXPECT_EQ(mark->Text(), "Sale");
    Buy("Noreload");
    EXPECT_EQ(mark->Text(), "");
    EXPECT_EQ(hub->payMoney(), 0);
    EXPECT_THAT(Cards(), Not(HasSubstr("Noreload"))) << "it is owned for good";
    EXPECT_TRUE(IsOnScreen("Boost2/Endless"));
}

TEST_F(Bank, SellsForCashTooButNothingUnknownOrExclusive) {
    const int cash = hub->gameMoney(), gold = hub->payMoney(), aidKits = hub->aidKitCount();
    int followUps = 0;
    GuiPayment::BuyItemInGame(21, "ItemAID", 2, 300, PriceType::PriceTypeGame, Unowned([&] { ++followUps; }), "Aid");
    AnswerMessageBox("YES");
    EXPECT_EQ(std::tuple(hub->gameMoney(), hub->aidKitCount(), followUps), std::tuple(cash - 300, aidKits + 2, 1));

    GuiPayment::BuyItemInGame(16, "DoubleFatal", 1, 1, PriceType::PriceCanNotBuy, {}, "Fatal");
    AnswerMessageBox("OK");
    GuiPayment::BuyItemInGameOK(18, 1, 5, PriceType::PriceTypePay);
    EXPECT_THAT(TakeLog(), ::testing::ElementsAre(HasSubstr("cannot sell item 18")));
    EXPECT_EQ(hub->payMoney(), gold);
}

TEST_F(Bank, TheRefillBoxNeverChargesForEnergyThatItDoesNotGive) {
    const Ref<SellingAPBox> box = SellingAPBox::instance();
    const auto paidFor = [&](SellingAPType type) {
        hub->SetPayMoney(500);
        box->Show(type);
        box->OnRefillByGoldClick();
        return 500 - hub->payMoney();
    };
    hub->DecreaseAP(3, ActionPointType::MAIN);
    EXPECT_EQ(paidFor(SellingAPType::OFFLINE), 5);

    hub->pvpAp = ActionPoint(ActionPoint::PvPType, 0, 10, 60);
    EXPECT_EQ(paidFor(SellingAPType::PVP), 0) << "its price is unknown";
    RunFrames();
    EXPECT_FALSE(FindPressPlace("SellingAPPopup/Refill/Buy").units);

    hub->IncreaseAPForceMax(4, ActionPointType::MAIN);
    EXPECT_EQ(paidFor(SellingAPType::OFFLINE), 0) << "the pool is over-filled";
    EXPECT_EQ(hub->GetCurAP(ActionPointType::MAIN), 24);

    hub->worldOpsAp = ActionPoint(ActionPoint::WorldOpsType, 0, 10, 60);
    WorldOpsServerController::line().oneAPPrice = 12.05f;
    box->Show(SellingAPType::WORLDOPS);
    RunFrames();
    EXPECT_EQ(TextOnScreen("SellingAPPopup/Refill/Buy/Price"), "121");
    EXPECT_EQ(paidFor(SellingAPType::WORLDOPS), 0) << "the request does not get through";
}

}  // namespace
}  // namespace game
