// One-time offers of guns and boxes, and the two sales. What they charge is also in "spending/SpendingTest.cpp".

#include "engine/core/Clock.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/guns/RecommendGunPopup.hpp"
#include "game/offers/guns/SaleoffEventController.hpp"
#include "game/seasons/WorldOpsDifficulty.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "tests/game/offers/Queued.hpp"

namespace game {
namespace {

using enum SaleOffGunType;

constexpr int Jackal = 10;
constexpr auto MainMission = RegionMissionType::Main;

Row<ItemConfig> JackalsRow() { return ConfigManager::instance()->configItem()->GetConfigByID(Jackal); }

RecommendGunInfo JackalFor(PriceType currency, int price) {
    return {.id = "offer", .gunId = Jackal, .priceType = currency, .offerRate = 50, .offerPrice = price};
}

void OpenOffer(const Values& params) { OpenThroughQueue(ScreenId::recommendGunController, params); }

void LeaveOffer() {
    Press("RecommendGun/Close");
    AnswerMessageBox("YES");
}

TEST(GunOffer, AfterATrialIsTheLargestDiscountThatThePurseDoesNotExceed) {
    const Ref<ZSystem> hub = BootToMap();
    JackalsRow()->priceUnlock = 1000;
    const std::tuple<int, std::string, std::string> cases[] = {{100, "SALE 80% OFF", "200"},
                                                               {500, "SALE 50% OFF", "500"},
                                                               {501, "SALE 40% OFF", "600"},
                                                               {5000, "SALE 10% OFF", "900"}};
    for (const auto& [gold, discount, price] : cases) {
        hub->SetPayMoney(gold);
        hub->SaleOffTrialGunId = Jackal;
        OpenOffer({GUN_TRIAL_SALE_OFF, Jackal, 1, MainMission, 1});
        EXPECT_EQ(TextOnScreen("RecommendGun/Discount"), discount);
        EXPECT_EQ(TextOnScreen("RecommendGun/Buy/Price"), price);
        EXPECT_EQ(hub->fakeRecommendType, "GUN_TRIAL_SALE_OFF");
        LeaveOffer();
        EXPECT_EQ(hub->SaleOffTrialGunId, 0);
        EXPECT_EQ(hub->fakeRecommendType, "n/a");
    }
}

TEST(GunOffer, AfterAMissionIsBoughtOrDeclinedForGood) {
    BootToMap();
    ControlMap2D::instance()->EnterRegion();
    Profile().recommendGunInfo = JackalFor(PriceType::PriceTypeGame, 2000);
    OpenOffer({GUN_RECOMMEND, 1, MainMission, 1});
    Press("RecommendGun/Close");
    AnswerMessageBox("NO");
    EXPECT_FALSE(IsQueueFree());
    LeaveOffer();
    EXPECT_TRUE(IsQueueFree());
    EXPECT_EQ(Profile().recommendGunStatus["offer"], 1);

    Profile().recommendGunInfo = JackalFor(PriceType::PriceTypeGame, 2000);
    OpenOffer({GUN_RECOMMEND, 1, MainMission, 1});
    EXPECT_EQ(TextOnScreen("RecommendGun/OldPrice"), "12,000");
    Press("RecommendGun/Buy");
    AnswerMessageBox("YES");
    Press("RecommendGun/Equip");
    EXPECT_TRUE(IsQueueFree());

    StartProgramAgain();
    EXPECT_EQ(BootToMap()->gameMoney(), 500);
    EXPECT_EQ(Profile().recommendGunStatus["offer"], 0);
    EXPECT_FALSE(Profile().recommendGunInfo);
    EXPECT_EQ(Profile().equipedItems[0], Jackal);
}

TEST(GunOffer, WithNothingToShowFreesTheQueue) {
    const Ref<ZSystem> hub = BootToMap();
    hub->SaleOffTrialGunId = 999;
    Profile().recommendGunInfo = JackalFor(PriceType::PriceTypePay, 1);
    hub->InventoryUpdate(Jackal, 0);
    WorldOpsDifficulty hard{.name = "Hard"};
    const Values cases[] = {
        {GUN_RECOMMEND, 1, MainMission, 1},
        {GUN_TRIAL_SALE_OFF, 999, 1, MainMission, 1},
        {GUN_RECOMMEND_WO, 1, MainMission, 1, Row(hard)},
        {BOX_RECOMMEND_WO, 80},
        {GUN_RECOMMEND},
    };
    for (const Values& params : cases) {
        OpenOffer(params);
        EXPECT_FALSE(IsOnScreen("RecommendGun"));
        EXPECT_TRUE(IsQueueFree());
    }
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("fit none")));

    Profile().recommendGunInfo.emplace();
    GuiManager::instance()->recommendGunController->DestroyThisUI();
    EXPECT_TRUE(Profile().recommendGunInfo) << "a scene load leaves the next offer alone";
}

TEST(GunOffer, ForWorldOpsNamesTheDifficultyAndItsBoxOpensAtOnce) {
    const Ref<ZSystem> hub = BootToMap();
    WorldOpsDifficulty hard{.name = "Hard"};
    hub->worldOpsManager().recommendGunWOInfo = JackalFor(PriceType::PriceTypePay, 8);
    OpenOffer({GUN_RECOMMEND_WO, 1, MainMission, 1, Row(hard)});
    EXPECT_THAT(TextOnScreen("RecommendGun/Gun/Note").value_or(""), HasSubstr("HARD"));
    Press("RecommendGun/Buy");
    AnswerMessageBox("YES");
    Press("RecommendGun/Close");
    EXPECT_TRUE(IsQueueFree()) << "a bought gun is left without a question";

    const Row<KLootBox> box = ConfigManager::instance()->configKLootBox()->GetLootBox(2);
    box->gold = 6000;
    hub->SetPayMoney(1200);
    LootBoxManager::instance()->boxRecommandConfig = box;
    OpenOffer({BOX_RECOMMEND_WO, 80});
    EXPECT_EQ(TextOnScreen("RecommendGun/Buy/Price"), "1,200");
    Press("RecommendGun/Buy");
    AnswerMessageBox("YES");
    EXPECT_EQ(hub->payMoney(), 0);
    EXPECT_TRUE(GuiManager::instance()->IsScreenActive(ScreenId::lootBoxOpeningUI));
    EXPECT_FALSE(LootBoxManager::instance()->boxRecommandConfig);
}

TEST(GunSale, LastsAnHourUnlessItIsDeclined) {
    const Ref<ZSystem> hub = BootToMap();
    JackalsRow()->priceUnlock = 300;
    JackalsRow()->priceSale = 199;
    OpenThroughQueue(ScreenId::saleUIController, {Jackal, false});
    EXPECT_EQ(TextOnScreen("SaleUI/Discount"), "SALE 33%");
    EXPECT_FALSE(IsOnScreen("SaleUI/Try"));
    Press("SaleUI/Close");
    AnswerMessageBox("YES");
    EXPECT_FALSE(hub->IsGunSale(Jackal));

    OpenThroughQueue(ScreenId::saleUIController, {Jackal, true});
    Press("SaleUI/Shop");
    EXPECT_TRUE(GuiManager::instance()->IsScreenActive(ScreenId::controlShop));
    Clock::Skip(3500);
    OpenThroughQueue(ScreenId::saleUIController, {Jackal, true});
    EXPECT_TRUE(IsQueueFree());
    EXPECT_TRUE(hub->IsGunSale(Jackal));
    Clock::Skip(101);
    RunFrames();
    EXPECT_FALSE(hub->IsGunSale(Jackal));

    OpenThroughQueue(ScreenId::saleUIController, {999, true});
    EXPECT_TRUE(IsQueueFree());
}

TEST(SaleEvent, ShowsOnlyWhenMadeBeforeItsEndAndSellsWhatItShows) {
    using Sale = SaleoffEventController;
    BootToMap();
    const Ref<Sale> sale = GuiManager::instance()->eventSaleoff();
    sale->Show();
    EXPECT_FALSE(sale->isShowed);

    *Sale::m_dEndEventTime = Clock::Local() + Duration::FromHours(2);
    sale->InitDataEvent();
    sale->Show();
    RunSeconds(1.3);
    EXPECT_THAT(TextsOf(sale->Object()), HasSubstr("01 : 59 : 58"));
    EXPECT_EQ(TextOnScreen("Frame/Pack/Amount"), "600");
    Press("221ZEventDialogs/Close");
    RunSeconds(0.5);
    EXPECT_FALSE(sale->isShowed || sale->IsActive());

    const auto goldOf = [](PurchaseItems product) {
        return ConfigManager::instance()->configBasicGamePack()->GetConfigByPaymentIdx(std::int16_t(product))->value();
    };
    EXPECT_GE(goldOf(Sale::itemFreeUser), Sale::m_iAmountForFreeUser);
    EXPECT_GE(goldOf(Sale::itemPaidUser), Sale::m_iAmountForPaidUser);
}

}  // namespace
}  // namespace game
