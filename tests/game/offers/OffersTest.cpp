/*
 * Checks how offers of packs are chosen, recorded and priced. A shared fixture swaps small written
 * tables into the one ConfigManager, and the tests then act on the hub and read back either the
 * offer it lists or what the profile recorded. Tables and profile have to be set before the hub is
 * asked, since its answers follow from both. The later tests cover the piggy bank and the cash
 * offer, which depend on profile fields rather than on the packs of the fixture.
 */
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/RecommendPackID.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum RecommendPackType;

class Offers : public PlayersHub {
protected:
    /// Promotion 0 has packs 0 and 2, which sell once; promotion 1 has pack 1, which sells again.
    Offers() {
        // Promotion 2 exists here but no pack names it, which gives the tests a promotion that is
        // known and yet empty.
        tables->SetConfigRecommend_Permanent(TableFrom<ConfigRecommend>("id\n0\n1\n2"));
        tables->SetConfigRecommendPack_Permanent(
            TableFrom<ConfigRecommendPack>("index\tpromoType\tbuyTimes\n0\t0\t1\n1\t1\t0\n2\t0\t1"));
    }

    /// Rows of type, item, icon and amount.
    static std::string ItemsOfPack0(const std::vector<std::string>& rows) {
        // Join puts the pack ID only between rows, so the header ends with the one for the first.
        // Rows a and b become "0, a" and "0, b" below the header.
        return "packID\ttype\titem\ticon\tamount\n0\t" + Join(rows, "\n0\t");
    }

    // Replaces the whole table, so rows of an earlier call are gone and packs 1 and 2 have no
    // items at all.
    void FillPack0(const std::vector<std::string>& rows) {
        tables->SetConfigRecommendPackItem_Permanent(TableFrom<ConfigRecommendPackItem>(ItemsOfPack0(rows)));
    }

    // Keeps the order in which the hub lists the packs; some tests rely on which one comes first.
    std::vector<std::uint8_t> OnOffer(int promotion) {
        return ColumnOf(hub->GetPromoRecommend(promotion, PERMANENT), &RecommendPackRecord::index);
    }

    // Initialised before the constructor's body runs, which already fills tables through it.
    Ref<ConfigManager> tables = ConfigManager::instance();
};

TEST_F(Offers, BoughtAndDismissedPacksLeaveTheOffer) {
    EXPECT_THAT(OnOffer(0), ElementsAre(0, 2));
    hub->SetBoughtPackInPromoType(0, 2, PERMANENT);
    // The repeated purchase must not add a second entry: the list below holds 2 once.
    hub->SetBoughtPackInPromoType(0, 2, PERMANENT);
    EXPECT_THAT(profile().boughtRecommendPack.At(PERMANENT).At(0), ElementsAre(2));
    EXPECT_THAT(OnOffer(0), ElementsAre(0));
    // True although only pack 2 was bought, so the 0 is the promotion and one bought pack is
    // enough. The "all" query three lines down needs pack 0 as well.
    EXPECT_TRUE(hub->IsBoughtRecommendPack(0, PERMANENT));
    EXPECT_FALSE(hub->IsBoughtRecommendPack(0, TRIGGER));
    EXPECT_FALSE(hub->IsBoughtAllPackInPromoType(0, PERMANENT));
    EXPECT_FALSE(hub->IsIgnoredRecommendPack(0, PERMANENT));

    // Ignored and bought packs are recorded apart. Dismissing empties the offer, but the promotion
    // does not count as bought until the call further down.
    hub->SetIgnoredAllPackInPromoType(0, PERMANENT);
    EXPECT_THAT(OnOffer(0), IsEmpty());
    EXPECT_TRUE(hub->IsIgnoredAllPackInPromoType(0, PERMANENT));
    EXPECT_FALSE(hub->IsBoughtAllPackInPromoType(0, PERMANENT));
    hub->SetBoughtAllPackInPromoType(0, PERMANENT);
    EXPECT_TRUE(hub->IsBoughtAllPackInPromoType(0, PERMANENT));
}

TEST_F(Offers, RepeatableAndUnknownPacksAreNotRecorded) {
    // Pack 1 has buyTimes 0, so buying everything in its promotion leaves no trace and it stays on
    // offer.
    hub->SetBoughtAllPackInPromoType(1, PERMANENT);
    // Both numbers lie just outside the promotions 0 to 2.
    for (const int promotion : {-1, 3}) hub->SetBoughtPackInPromoType(promotion, 0, PERMANENT);
    hub->SetBoughtPackInPromoType(0, 0, OTHER);
    // The outer map itself must be empty: a refused purchase may not leave an entry without packs
    // behind.
    EXPECT_TRUE(profile().boughtRecommendPack.IsEmpty());
    EXPECT_THAT(OnOffer(1), ElementsAre(1));
    EXPECT_THAT(hub->GetPromoRecommend(0, OTHER), IsEmpty());
    EXPECT_EQ(hub->GetPromoPackItemsByPackID(0, OTHER).goldAmount, 0);
    EXPECT_TRUE(hub->IsBoughtAllPackInPromoType(2, PERMANENT)) << "it has no packs";
    EXPECT_FALSE(hub->IsBoughtAllPackInPromoType(0, OTHER)) << "there is no such table";
}

TEST_F(Offers, PackIsSkippedOnlyWhenAllItsLastingGoodsAreOwned) {
    const std::string ownedGun = "GUN\tM1911\t\t1", gold = "GOLD\t\t\t5";
    // Each case gives the rows of pack 0 and whether the player's stock makes it pointless. Gold
    // and cash never decide: alone they keep the pack, beside an owned gun they do not save it.
    // One gun, skin or boost that is not owned, or whose name is unknown, keeps the pack on offer.
    // DOUBLEXP is granted below, yet it skips the pack only together with another owned good,
    // while DOUBLECASH does so alone.
    const std::pair<std::vector<std::string>, bool> cases[] = {
        {{gold, "CASH\t\t\t5"}, false},
        {{gold, ownedGun, "SKIN_ONLY\tMP5\tx_9\t1"}, true},
        {{ownedGun, "GUN\tXM1014\t\t1"}, false},
        {{ownedGun, "GUN\tNoSuchGun\t\t1"}, false},
        {{"SKIN\tM1911\tM1911_0\t1"}, true},
        {{"SKIN\tM1911\tM1911_9\t1"}, false},
        {{"SKIN\tM1911\tM1911\t1"}, false},
        {{"BOOST\tDOUBLEXP\t\t1"}, false},
        {{ownedGun, "BOOST\tDOUBLEXP\t\t1"}, true},
        {{ownedGun, "BOOST\tDOUBLECRIT\t\t1"}, false},
        {{ownedGun, "BOOST\tNOSUCHBOOST\t\t1"}, false},
        {{"BOOST\tDOUBLECASH\t\t1"}, true},
        {{"BOOST\tNEVERRELOAD\t\t1"}, false},
    };
    for (const BoostItems boost : {BoostItems::DoubleXP, BoostItems::DoubleGold, BoostItems::NeverReload})
        hub->AddBoostItems(boost, 1, true);
    // NeverReload now has a trial on top of the grant above, and its row in the last case still
    // keeps the pack on offer.
    hub->AddBoostItemTrial(BoostItems::NeverReload, 1);

    for (const auto& [rows, isSkipped] : cases) {
        SCOPED_TRACE(Join(rows, ", "));
        FillPack0(rows);
        // Fetched anew in each pass, after FillPack0, so that the set holds the rows of this case.
        const RecommendSet set = RecommendPackMng::GetConfigRecommendSet(PERMANENT);
        // Pack 0 leads the list unless it is skipped, and then pack 2 moves up. Pack 2 has no
        // items and is never skipped, so the list cannot be empty here.
        EXPECT_EQ(OnOffer(0).front(), isSkipped ? 2 : 0);
        EXPECT_EQ(hub->IsOfferSkinExistFromUserStock(0, set.promotions, set.packs, set.items), isSkipped);
        EXPECT_FALSE(hub->IsOfferSkinExistFromUserStock(2, set.promotions, set.packs, set.items));
    }
}

TEST_F(Offers, PackHoldsTheSumOfItsRows) {
    // Rows of one kind add up, as gold does with 5 + 6 = 11. The NONE row and the unknown gun
    // contribute nothing.
    FillPack0({"GOLD\t\t\t5", "GOLD\t\t\t6", "CASH\t\t\t7", "MEDAL\t\t\t8", "GRENADE\t\t\t9", "AIDKID\t\t\t10",
               "NONE\t\t\t99", "GUN\tM3S90\t\t1", "GUN\tNoSuchGun\t\t1", "SKIN\tM1911\tA_3_12\t1", "SKIN\tM1911\t4\t1",
               "SKIN\tMP5\tA_b\t1", "SKIN_ONLY\tMP5\tA_2\t1", "BOOST\t30FIRERATE\t\t4"});
    const PromoPack pack = hub->GetPromoPackItemsByPackID(0, PERMANENT);
    EXPECT_THAT((std::array{pack.goldAmount, pack.cashAmount, pack.medalAmount, pack.grenadeAmount, pack.aidKidAmount}),
                ElementsAre(11, 7, 8, 9, 10));
    EXPECT_THAT(pack.listGunID, ElementsAre(9));
    EXPECT_THAT(pack.listSkin.Keys(), ElementsAre("M1911"));
    // The skin number is what follows the last underscore, or the whole text without one: "A_3_12"
    // gives 12 and "4" gives 4. "A_b" has no number, so MP5 does not even become a key of
    // listSkin.
    EXPECT_THAT(pack.listSkin.At("M1911"), ElementsAre(12, 4));
    EXPECT_THAT(pack.listSkinOnly.At("MP5"), ElementsAre(2));
    EXPECT_THAT(pack.listBoost, ElementsAre(::testing::FieldsAre(BoostItems::IncreaseFireSpeed30, 4)));
}

TEST_F(Offers, PiggyBankSellsTheGoldThatIsInIt) {
    PutTable<ConfigRecommendPackItem>("Config/Recommend/PiggyBank/ConfigPiggyBankPacksItems",
                                      ItemsOfPack0({"GOLD\t\t\t99999"}));
    profile().piggyBank_CurStep = 2;
    // Without gold in the bank the next check could pass by comparing zero with zero.
    ASSERT_GT(profile().piggyBank_CurGoldAmount(), 0);
    EXPECT_EQ(hub->GetPromoPackItemsByPackID(0, PIGGYBANK).goldAmount, profile().piggyBank_CurGoldAmount());
    EXPECT_EQ(tables->configPiggyBankPackItem()->FirstRow()->amount, 99999) << "the table stays as it was read";
}

TEST_F(Offers, CashOfferFollowsTheStrongestGunButTheCrossbow) {
    tables->SetConfigItem(TableFrom<ConfigWeapon>("idItem\n100\n101\n102\n103\n104\n105\n106\n107\n108\n109\n18"));
    profile().inventory.Clear();
    EXPECT_EQ(hub->GetStrongestGunIdInStock({}), 101);
    // The inventory is cleared once, so guns pile up over the passes. Gun 18 leaves the offer at
    // 0, 108 raises it to 1 and 109 to 2, where it stays when the weaker 100 is added.
    for (const auto& [gained, offer] : {std::pair{18, 0}, {107, 0}, {108, 1}, {109, 2}, {100, 2}}) {
        profile().inventory.Set(gained, 1);
        EXPECT_EQ(hub->GetCashOfferTypeForStrongestGunInStock(), offer) << gained;
    }
    // With 109 left out, the next best gun in stock is 108.
    EXPECT_EQ(hub->GetStrongestGunIdInStock(std::array{18, 109}), 108);
}

TEST_F(Offers, CashOfferLastsExactlyItsLifeTime) {
    tables->specialCashPackTimelife = 60;
    profile().curIdSpecialCashPackByGun = 2;
    EXPECT_FALSE(hub->IsSpecialCashPackVisible());
    // Exactly 60 seconds old with a life of 60: the end does not belong to the offer any more.
    profile().lastTimeOpenSpecialCashPack = (Clock::Local() - Duration::FromSeconds(60)).steps;
    EXPECT_THAT(hub->GetSpecialCashPackFromUserData(), IsEmpty());
    // Opening it one second later makes it 59 seconds old, and it is back.
    profile().lastTimeOpenSpecialCashPack += Duration::StepsPerSecond;
    EXPECT_THAT(hub->GetSpecialCashPackFromUserData(), ElementsAre(RecommendPackID{2, SPEICAL_CASH}));
    hub->ResetHistorySpecialCashPack();
    EXPECT_FALSE(hub->IsSpecialCashPackVisible());
}

}  // namespace
}  // namespace game
