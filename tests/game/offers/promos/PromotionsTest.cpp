// Which offers and rewards the two maps queue.

#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/RecommendRecord.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "tests/game/offers/promos/OnTheMaps.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using enum DISPLAY_TYPE;
using enum POPUP_NAME;
using enum RecommendPackType;

using Promotions = OnTheMaps;

TEST_F(Promotions, TheWorldMapOffersTheNextOnceAPromotionHasRunOut) {
    GiveGun(P90);
    Skip(2 * Day + 1);
    EXPECT_FALSE(CanPress("WorldMap/Offer"));
    RunSeconds(29);
    EXPECT_EQ(profile().curPromo(), Starter);
    RunSeconds(1.5);
    EXPECT_EQ(profile().curPromo(), Hunter);
    EXPECT_THAT(Text("WorldMap/Offer/Label"), HasSubstr("47 : 59"));
    EXPECT_TRUE(Waits(REGIONMAP, PROMOTIONPACK));

    RunFrames();
    StartProgramAgain();
    SetUp();
    EXPECT_EQ(profile().curPromo(), Hunter);
}

TEST_F(Promotions, TheSameDialogIsQueuedAtMostOnceIn30Seconds) {
    for (int win = 0; win < 2; ++win) ComeBackFromSpecialOp();
    EXPECT_EQ(queue->GetTotalPopup(), 1);
}

TEST_F(Promotions, WhatSellsAnOwnedGunDoesNotComeUpUnasked) {
    GiveGun(P90);
    profile().isPlayedMainMission5 = true;
    profile().isShowingPromoPackIntro = false;
    Open();
    EXPECT_FALSE(BecomesPressable("PromoPackIntro/Close"));
    EXPECT_TRUE(CanPress("RegionMap/PromoPack"));
    map->Hide();

    ComeBackFromSpecialOp();
    EXPECT_EQ(queue->GetTotalPopup(), 0);
    EXPECT_TRUE(CanPress("WorldMap/Offer"));
}

TEST_F(Promotions, TheRegionMapIntroducesTheStarterPackOnceAndCountsDownWhicheverRuns) {
    Open();
    EXPECT_FALSE(CanPress("RegionMap/PromoPack"));
    map->Hide();

    profile().isPlayedMainMission5 = true;
    profile().isShowingPromoPackIntro = false;
    Open();
    ASSERT_TRUE(BecomesPressable("PromoPackIntro/Close"));
    EXPECT_THAT(Text("PromoPackIntro/Message"), HasSubstr("STARTER PACK"));
    DrawPicture("PromoPackIntro");
    Press("PromoPackIntro/Close");
    EXPECT_TRUE(QueueDrains());
    EXPECT_THAT(Text("RegionMap/PromoPack/Label"), HasSubstr("47 : 59"));
    DrawPicture("RegionMapPromoButton");

    map->NextRegion();
    RunSeconds(1);
    EXPECT_FALSE(CanPress("RegionMap/PromoPack")) << "on a locked region";
    map->PrevRegion();
    RunSeconds(1);
    EXPECT_EQ(queue->GetTotalPopup(), 0);

    StarterPromo::Find(Hunter)->SetLifeTime(1800);
    StarterPromo::Begin(Hunter, false);
    Skip(1);
    EXPECT_THAT(Text("RegionMap/PromoPack/Label"), HasSubstr("29 : 5"));
    Skip(1800);
    EXPECT_FALSE(CanPress("RegionMap/PromoPack"));
}

TEST_F(Promotions, WhatWasBoughtOrRanOutWhileItWaitedDoesNotComeUp) {
    profile().isPlayedMainMission5 = true;
    profile().isShowingPromoPackIntro = false;
    hub->showingLevelUpUI = true;
    Open();
    EXPECT_TRUE(Waits(REGIONMAP, STARTERPACKINTRO));
    hub->SetBoughtAllPackInPromoType(Starter, STARTER);
    StarterPromo::Begin(Hunter, true);
    RunFrames(2);
    EXPECT_FALSE(Waits(REGIONMAP, STARTERPACKINTRO));
    EXPECT_TRUE(Waits(REGIONMAP, PROMOTIONPACK));

    Skip(2 * Day + 1);
    hub->showingLevelUpUI = false;
    EXPECT_TRUE(QueueDrains());
    EXPECT_FALSE(OfferPause::IsOn()) << "one was opened";
}

TEST_F(Promotions, AGunIsOfferedAtTheFirstDiscountThatThePlayerCannotPay) {
    const struct {
        int cash;
        PriceType currency;
        int ownedGun;
        int price, reason;
    } cases[] = {
        {700, PriceType::PriceTypeGame, XM1014, 800, 0}, {850, PriceType::PriceTypeGame, XM1014, 900, 0},
        {900, PriceType::PriceTypeGame, XM1014, 0, 3},   {0, PriceType::PriceTypePay, XM1014, 0, 4},
        {0, PriceType::PriceTypeGame, AK47, 0, 2},
    };
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(P90);
    gun->price = 1000;
    gun->priceUnlock = 0;
    Open();
    for (const auto& [cash, currency, ownedGun, price, reason] : cases) {
        SCOPED_TRACE(testing::Message() << cash << " cash, reason " << reason);
        GiveGun(ownedGun);
        hub->SetGameMoney(cash);
        profile().recommendGunStatus.Remove("offer");
        profile().recommendGunInfo = {
            .id = "offer", .gunId = P90, .priceType = currency, .offerRate1 = 20, .offerRate2 = 10};
        map->Show();
        EXPECT_EQ(profile().recommendGunInfo->offerPrice, price);
        const int* closed = profile().recommendGunStatus.Find("offer");
        EXPECT_EQ(closed ? *closed : 0, reason);
    }
    EXPECT_EQ(queue->GetTotalPopup(), 1) << "one that waits is not offered again";
}

TEST_F(Promotions, TheRegionMapOffersATriedGunAndSuppliesAfterALoss) {
    hub->previousBattleStatus = PreviousBattleStatus::LOSE;
    hub->SaleOffTrialGunId = XM1014;
    GiveGun(XM1014);
    Open();
    EXPECT_EQ(hub->previousBattleStatus, PreviousBattleStatus::LOSE) << "too early in the campaign";
    EXPECT_FALSE(Waits(REGIONMAP, RECOMMENDGUN));

    hub->regionManager().curRegion->storeData().curmainmisson = 10;
    hub->SaleOffTrialGunId = P90;
    hub->UpdateGrenades(-hub->grenadesCount(), false);
    map->Show();
    EXPECT_EQ(hub->previousBattleStatus, PreviousBattleStatus::NONE);
    EXPECT_TRUE(Waits(REGIONMAP, RECOMMENDGUN));
    EXPECT_TRUE(*DialogNotEnough::isOpen);
}

TEST_F(Promotions, SpecialOffersThatAreBoughtOrHeldDoNotComeUp) {
    world->CallOpenSpecialOfferWithWaitTime(0);
    RunFrames(2);
    EXPECT_EQ(queue->GetTotalPopup(), 0) << "none is announced";

    AnnounceSpecialOffers(Hour);
    profile().isBoughtCurrentSpeicalOfferPack1 = true;
    world->CallOpenSpecialOfferWithWaitTime(0);
    world->CallOpenSpecialOfferForm2WithWaitTime(0);
    RunSeconds(1);
    EXPECT_EQ(queue->GetTotalPopup(), 3);
    EXPECT_THAT(Text("WorldMap/Offer/Label"), testing::StartsWith("59 : 5")) << "the offer that ends first";

    for (const int gunId : {AK47, 14}) GiveGun(gunId);
    hub->AddBoostItems(BoostItems::NeverRepair, 1, false);
    world->CallOpenSpecialOfferWithWaitTime(0);
    RunFrames(2);
    EXPECT_EQ(queue->GetTotalPopup(), 3);
}

TEST_F(Promotions, TheWorldMapAnnouncesBoostsOffersThemAndRefillsSpins) {
    world->EndlessBoostReward = {BoostItems::DoubleXP, BoostItems::NeverReload};
    world->Show();
    ASSERT_TRUE(RunUntil([] { return !MessageBoxText().empty(); }));
    EXPECT_THAT(MessageBoxText(), testing::AllOf(HasSubstr("NO RELOAD"), HasSubstr("Remaining: 0")));
    DrawPicture("EndlessBoostNotice");
    AnswerMessageBox("OK");
    EXPECT_TRUE(QueueDrains());

    profile().numOfFreeSpin = {0, 0, 1};
    profile().remainFreeSpinTime = {5, 0, 0};
    hub->lastRealTimeFreeSpin.fill(Clock::RealTime());
    RunSeconds(4);
    EXPECT_THAT(profile().numOfFreeSpin, ElementsAre(0, 1, 1));
    RunSeconds(1.5);
    EXPECT_THAT(profile().numOfFreeSpin, ElementsAre(1, 1, 1));

    hub->boostUsedInBattle = {BoostItems::NeverReload};
    world->Show();
    world->Show();
    EXPECT_TRUE(Waits(WORLDMAP, SALEOFFBOOST));
    EXPECT_EQ(queue->GetTotalPopup(), 1);

    // Once the boost is bought, the sale gives up its turn: open, it would hold the queue.
    hub->AddBoostItems(BoostItems::NeverReload, 1, true);
    EXPECT_TRUE(QueueDrains());
}

}  // namespace
}  // namespace game
