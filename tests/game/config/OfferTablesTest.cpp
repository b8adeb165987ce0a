/*
 * Covers what the shop offers and gives away: recommended offers, packs, piggy banks, free spins
 * and loot boxes. Many answers depend on the player as well as the row, so tests build a BareHub
 * and change its userData, store, country or region between calls on the same row. Loot box draws
 * use numbers scripted into Random::Shared, which are used up in order.
 */
#include "engine/core/Error.hpp"
#include "engine/core/Random.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigLootBox.hpp"
#include "game/config/offers/ConfigPiggyBankInfo.hpp"
#include "game/config/offers/ConfigPromoPack.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigTimingGiftFreeTime.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(OfferTables, TheNextOfferIsReadByPositionAndStartsAnewForAnotherUserType) {
    const auto offers = TableFrom<ConfigRecommend>("id\tcurUserType\tnextPromo\n10\t0\t11\n2\t1\t13\n12\t0\t14");

    EXPECT_EQ(offers->GetFirstPromoID(), 10);
    // The first argument is a position counted from 0, so 2 means the row with id 12 and its next
    // offer 14, not the row with id 2. If the user type differs from that row's, the first offer
    // for the new type is returned instead, and -1 if there is none.
    EXPECT_EQ(offers->GetNextPromoID(2, 0), 14);
    EXPECT_EQ(offers->GetNextPromoID(2, 1), 2);
    EXPECT_EQ(offers->GetNextPromoID(2, 5), -1);

    // A position past the end is logged and starts again at the first offer for the user type.
    EXPECT_EQ(offers->GetNextPromoID(3, 0), 10);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no offer at position 3")));
}

TEST(OfferTables, DeveloperModeCutsTheDelayOfOffers) {
    const Ref<ZSystem> hub = BareHub();
    EXPECT_EQ(TableFrom<ConfigRecommend>("delayTime\n3600")->GetConfigById(0)->delayTime, 3600);
    hub->isUseCheat = true;
    // The table is loaded anew after the flag is set, so this says nothing about rows that were
    // loaded before it.
    EXPECT_EQ(TableFrom<ConfigRecommend>("delayTime\n3600")->GetConfigById(0)->delayTime, 1);
}

TEST(OfferTables, EachRepeatOfAnOfferTakesItsOwnLifeTimeOnce) {
    UserData& profile = *BareHub()->userData;
    // Empty pieces keep their place in timePerRepeat: repeat 1 has 600, repeat 2 nothing and
    // repeat 3 has 300.
    const auto offers = TableFrom<ConfigRecommend>("lifeTime_\trepeat\ttimePerRepeat\n900\t3\t600;;300;");
    const auto offer = offers->FirstRow();
    EXPECT_EQ(offer->lifeTime(), 900);

    profile.curPromoRepeat_ = 4;
    // The offer repeats only 3 times, so repeat 4 leaves the first life time in force.
    EXPECT_EQ(offer->lifeTime(), 900);
    profile.curPromoRepeat_ = 1;
    EXPECT_EQ(offer->lifeTime(), 600);
    profile.curPromoRepeat_ = 3;
    // The 600 taken for repeat 1 is held even though the player is now at repeat 3. Only
    // ResetLifeTime lets the row choose again.
    EXPECT_EQ(offer->lifeTime(), 600);
    offers->ResetLifeTime();
    EXPECT_EQ(offer->lifeTime(), 300);
}

TEST(OfferTables, ARepeatWithoutALifeTimeKeepsTheFirst) {
    BareHub()->userData->curPromoRepeat_ = 1;

    EXPECT_EQ(TableFrom<ConfigRecommend>("lifeTime_\trepeat\n900\t3")->FirstRow()->lifeTime(), 900);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no life time for repeat 1")));
}

TEST(OfferTables, PacksAreFoundByProductAndCountedOncePerIndex) {
    const auto packs =
        TableFrom<ConfigRecommendPack>("index\tpromoType\tpurchaseId\n5\t1\t17\n6\t2\t17\n7\t1\t18\n5\t1\t19");

    // Product 17 stands in two rows and the first one answers.
    EXPECT_EQ(packs->GetPackIndexByPurchaseID(17), 5);
    EXPECT_EQ(packs->GetPackIndexByPurchaseID(20), -1);
    EXPECT_THAT(ColumnOf(packs->GetListConfigByType(1), &RecommendPackRecord::purchaseId), ElementsAre(17, 18, 19));
    // 257 would become 1 if the type were cut to a byte, and would then return the packs of type
    // 1.
    EXPECT_THAT(packs->GetListConfigByType(257), IsEmpty());
    // Type 1 has three rows, but two of them share index 5, so they count as one pack.
    EXPECT_EQ(packs->GetNumOfPack(1), 2);
}

TEST(OfferTables, JapanAndKoreaGetTheOtherPacksOfTheFirstEarlierOffer) {
    const Ref<ZSystem> hub = BareHub();
    const auto packs = TableFrom<ConfigPromoPack>("index\tpromoType\n0\t0\n1\t0\n2\t1");
    const auto indexes = [&](int type) { return ColumnOf(packs->GetListConfigByType(type), &PromoPackRecord_::index); };

    // Offer type 0 has two packs, and the player's country decides which is listed. Type 1 has a
    // single pack, which is listed without regard to the country.
    EXPECT_THAT(indexes(0), ElementsAre(0));
    EXPECT_THAT(indexes(1), ElementsAre(2));
    hub->countryAutoDetect = "KR";
    EXPECT_THAT(indexes(0), ElementsAre(1));
}

TEST(BankTables, OnlyCashIsScaledForTheActiveRegion) {
    PutTable<ConfigRegion>("Config/Regions/ConfigRegions_5.6", "Id\tcashScale\n1\t100\n2\t150");
    const auto packs =
        TableFrom<ConfigBasicGamePack>("typeA\t_value\t_iOSValue\twp8Value\n1\t999\t0\t0\n2\t999\t10\t20");
    const auto cash = packs->GetConfigByTypeA(2);
    EXPECT_EQ(cash->value(), 999);

    BareHub()->regionManager().curActiveRegion = 2;
    // The value is worked out at each call, so the row fetched earlier follows the new region: 999
    // * 1.5 = 1498.5, cut to 1498. The iOS value is scaled too, but the Winphone8Store one stays
    // at 20.
    EXPECT_EQ(cash->value(), 1498);
    EXPECT_EQ(cash->getValueWithStore(ePaymentStore::iOSStore), 15);
    EXPECT_EQ(cash->getValueWithStore(ePaymentStore::Winphone8Store), 20);
    EXPECT_EQ(packs->GetConfigByTypeA(1)->value(), 999);
}

TEST(BankTables, TheSmallestPackDependsOnThePlayersStore) {
    using enum ePaymentStore;
    const Ref<ZSystem> hub = BareHub();
    // Each store reads its own price column. Rows 1 and 2 tie at 5 in _value, where the first
    // wins, and row 5 is cheapest everywhere but belongs to another typeA.
    const auto packs = TableFrom<ConfigBasicGamePack>(
        "index\ttypeA\t_value\t_iOSValue\twp8Value\tnIAValue\n"
        "1\t1\t5\t9\t9\t9\n"
        "2\t1\t5\t5\t9\t9\n"
        "3\t1\t9\t9\t5\t9\n"
        "4\t1\t9\t9\t9\t5\n"
        "5\t7\t1\t1\t1\t1");

    for (const auto& [store, index] : {std::pair{GoogleStore, 1}, {iOSStore, 2}, {Winphone8Store, 3}, {TStore, 4}}) {
        hub->paymentStore = store;
        EXPECT_EQ(packs->GetMinConfigByID(1)->index, index);
    }
    // The argument is a typeA, not an index: index 2 exists, but no pack has type 2.
    EXPECT_FALSE(packs->GetMinConfigByID(2));
}

TEST(BankTables, ThePiggyBankShowsAtItsListedStepsThenAtEveryFifth) {
    const auto banks = TableFrom<ConfigPiggyBankInfo>("PigLevel\tShowingSteps\tShowingStepDistance\n1\t1|3| 4|11\t5");
    std::vector<int> shown;
    // The table has only level 1, and level 7 is answered from it as well.
    for (int step = 0; step <= 16; ++step)
        if (banks->GetPiggyBankInfoByLevel(7)->CanShowPiggyBankPopup(step)) shown.push_back(step);

    // Of the listed steps, 1 and 3 show, while the 4 written with a blank before it and the 11 do
    // not. Of the multiples of 5, the pop-up shows at 10 and 15 but not yet at 5.
    EXPECT_THAT(shown, ElementsAre(1, 3, 10, 15));
}

TEST(BankTables, APiggyBankWithoutAStepDistanceStopsShowingAndIsLoggedOnce) {
    const auto bank = TableFrom<ConfigPiggyBankInfo>("PigLevel\n1")->FirstRow();

    // Without a distance there is no interval to count by, so the answer is no. Two calls leave
    // one entry in the log.
    EXPECT_FALSE(bank->CanShowPiggyBankPopup(10));
    EXPECT_FALSE(bank->CanShowPiggyBankPopup(11));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("ShowingStepDistance")));
}

TEST(BankTables, TheLastWaitForAFreeSpinHoldsForAllLaterOnes) {
    const auto waits = TableFrom<ConfigTimingGiftFreeTime>("id\ttimeToSpin\n1\t60\n2\t300");

    EXPECT_EQ(waits->GetTimeToSpin(0), 60);
    EXPECT_EQ(waits->GetTimeToSpin(99), 300);
}

TEST(LootBoxTables, ABoxIsDrawnByTheWeightsOfTheBattlesResult) {
    using enum KLootBox::Mode;
    const auto boxes = TableFrom<KLootBoxConfig>("id\tsmallWinDropRate\tbigWinDropRate\n1\t0\t9\n2\t30\t0\n3\t70\t0");
    // The small-win weights are 0, 30 and 70, and draws start at 0: 0 to 29 give box 2, and 30 to
    // 99 box 3. Lose has no weights and uses up no number, so the last one, 8, is left for the big
    // win and falls within box 1's weight of 9.
    Random::Shared().Script({0, 29, 30, 99, 8});

    for (const int id : {2, 2, 3, 3}) EXPECT_EQ(boxes->RandomLootBox(WinSmall)->id, id);
    EXPECT_FALSE(boxes->RandomLootBox(Lose));
    EXPECT_EQ(boxes->RandomLootBox(WinBig)->id, 1);
}

TEST(LootBoxTables, AnEventsWeightsAreChancesInAThousand) {
    const auto boxes = TableFrom<KLootBoxConfig>("id\tloseDropRate\n8\t100\n9\t50");
    // The weights 100 and 50 cover draws 0 to 149, so 149 is the last to win, with box 9. They
    // aren't stretched to fill the thousand: from 150 on there is no box.
    Random::Shared().Script({149, 150, 999});

    EXPECT_EQ(boxes->RandomLootBoxEvent(KLootBox::Mode::Lose)->id, 9);
    EXPECT_FALSE(boxes->RandomLootBoxEvent(KLootBox::Mode::Lose));
    EXPECT_FALSE(boxes->RandomLootBoxEvent(KLootBox::Mode::Lose));
}

TEST(LootBoxTables, SurePrizesAreDueUntilGivenOrOwned) {
    UserData& profile = *BareHub()->userData;
    // Drone id 0 is a real prize here, not a sign that there is none.
    const KLootBox box{.id = 3, .forcedDroneId = 0, .forcedGunId = 99, .stepToForceGetGun = 2};
    // The gun is due while the box's count is below stepToForceGetGun, so 1 still is and 2 no
    // longer is. The drone list below holds ids of boxes: 3 is this box, not the drone.
    profile.getGunFromLootBox[3] = 1;
    EXPECT_TRUE(box.canForceGetDrone());
    EXPECT_TRUE(box.canForceGetGun());

    profile.getDroneFromLootBox = {3};
    profile.getGunFromLootBox[3] = 2;
    EXPECT_FALSE(box.canForceGetDrone());
    EXPECT_FALSE(box.canForceGetGun());

    profile.getGunFromLootBox.Clear();
    // With the count cleared the gun would be due again, but a player who owns gun 99 is not given
    // it.
    profile.guns()[99] = {};
    EXPECT_FALSE(box.canForceGetGun());
}

TEST(LootBoxTables, DamagedColoursAreGreyAndDamagedStandsZero) {
    KLootBox box{.nameColor = "255|0|0", .modRateColor = "255|0", .followItemPos = "1;2;3|4;5;6"};
    // Channels run from 0 to 255 in the text and from 0 to 1 in the Colour. A text with only two
    // of them gives mid grey.
    EXPECT_EQ(box.GetNameColor(), (Colour{1, 0, 0}));
    EXPECT_EQ(box.GetRateColor(), (Colour{0.5f, 0.5f, 0.5f}));
    EXPECT_EQ(box.GetFollowItemPos().gunRoot, Vec3(4, 5, 6));

    for (const char* damaged : {"1;2;3", "1;2;3|4;5", "1;2;3|4;x;6"}) {
        box.followItemPos = damaged;
        // The first half is readable in each text, yet modRoot is zero too: one bad part discards
        // the whole cell, so the two stands never come from different sources.
        EXPECT_EQ(box.GetFollowItemPos().modRoot, Vec3(0)) << damaged;
    }
}

TEST(LootBoxTables, OnlyTheExactWordMakesAnItemAGun) {
    using enum GameReward::GameRewardType;
    const auto items = TableFrom<KLootBoxItemRateConfig>("type\trate\ngun\t3\nGun\t4");

    // The comparison heeds case, so "Gun" falls through to MOD. Its rate still counts towards the
    // total of 7.
    EXPECT_THAT(ColumnOf(items->records, &KLootBoxItemRateRecord::itemType), ElementsAre(GUN, MOD));
    EXPECT_EQ(items->GetTotalPercent(), 7);
}

TEST(LootBoxTables, RewardRangesAreTakenOutOfTheirTextsAtLoading) {
    const auto box = TableFrom<ConfigLootBox>("Type\tRewardGold\tRewardBoost\n2\t10;20\t5;1;3")->GetConfigById(2);

    EXPECT_THAT((std::vector{box->MinGold, box->MaxGold, box->RateBoost, box->MaxBoost, box->MaxCash}),
                ElementsAre(10, 20, 5, 3, 0));
    // The source text is emptied once its numbers are in their fields.
    EXPECT_EQ(box->RewardGold, "");
    // A boost needs three parts. With two, loading the table fails outright, where other tables
    // would log the row and go on.
    EXPECT_THROW(TableFrom<ConfigLootBox>("RewardBoost\n5;1"), Error);
}

}  // namespace
}  // namespace game
