/*
 * Checks the rules behind World Ops without opening a screen: which guns a difficulty admits, and
 * which gun or loot box is offered at a discount. The offers depend on the hub alone, that is on
 * the equipped gun, the difficulties of the season and the purse. Each offer test therefore sets
 * these and asks again, and an offer has to cost more than the player has. One test walks through
 * the real tables, so a change of the game's balance can make it fail.
 */
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/seasons/ConfigWordlOps.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/worldops/GunRule.hpp"
#include "game/seasons/worldops/WorldOpsOffers.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "tests/game/events/HubWithEvents.hpp"

namespace game {
namespace {

constexpr int Pistol = 2, SecondRifle = 4, ThirdRifle = 10, EquippedSlot = 0;

TEST(WorldOpsGuns, AreAllowedByListElseByClass) {
    // Sets the game up so that the gun table can be read; the hub itself is not needed.
    HubWithEvents();
    using enum BattleRequirementType;
    struct Case {
        std::string kind;
        std::vector<std::string> list;
        std::string gun;
        bool isAllowed;
        BattleRequirementType shownClass;
        bool isShownAsMet;
    };
    // A list of names overrules the class: the MP5 is admitted to a shotgun difficulty that names
    // it, although the class is shown as not met, and the unnamed M3S90 is refused although it is
    // a shotgun. With "All" or no kind, the class shown is that of the gun itself. No kind and no
    // list admit nothing.
    for (const Case& it : std::vector<Case>{{"All", {}, "M1911", true, Gun_Riffle, true},
                                            {"All", {}, "M3S90", true, Gun_ShotGun, true},
                                            {"Rifle", {}, "MP5", true, Gun_Riffle, true},
                                            {"Rifle", {}, "M3S90", false, Gun_Riffle, false},
                                            {"Shotgun", {"MP5", "P90"}, "MP5", true, Gun_ShotGun, false},
                                            {"Shotgun", {"MP5"}, "M3S90", false, Gun_ShotGun, false},
                                            {"", {"FP6"}, "FP6", true, Gun_ShotGun, true},
                                            {"", {"FP6"}, "MP5", false, Gun_Riffle, false},
                                            {"", {}, "MP5", false, Gun_Riffle, false}}) {
        const WorldOpsDifficulty difficulty{.gunType = it.kind, .listGunName = it.list};
        const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByName(it.gun);
        EXPECT_EQ(IsGunAllowed(difficulty, *gun), it.isAllowed) << it.kind << " " << it.gun;
        const BattleRequirement shown = ClassRequirement(difficulty, *gun);
        EXPECT_EQ(shown.type, it.shownClass) << it.kind << " " << it.gun;
        EXPECT_EQ(shown.IsPassed(), it.isShownAsMet) << it.kind << " " << it.gun;
    }
}

/// A season for guns of 30, 60, 140 and 480 damage. The pistol reaches 58 at its best, a rifle of a region twice what
/// the one before does, from 60 on.
class WorldOpsOffer : public ::testing::Test {
protected:
    WorldOpsOffer() : hub(HubWithEvents()) {
        // The id repeats the damage, so an offer for difficulty 60 is one for the step that needs
        // 60.
        for (const auto& [kind, damage] : {std::pair("All", 30), {"Rifle", 60}, {"Rifle", 140}, {"All", 480}})
            hub->worldOpsManager().difficultys.push_back({.id = damage, .gunType = kind, .damageRequired = damage});
        SetMoney(0, 0);
    }
    void SetMoney(int gold, int cash) const {
        hub->SetPayMoney(gold);
        hub->SetGameMoney(cash);
    }
    // Guns equipped earlier remain in the inventory, and an owned gun is not offered again.
    void Equip(int gun) const {
        hub->InventoryUpdate(gun, 1);
        hub->EquipedItems(EquippedSlot, gun);
    }

    Ref<ZSystem> hub;
};

TEST_F(WorldOpsOffer, IsTheBestGunForTheNextDifficultyAtADiscountBeyondThePurse) {
    Equip(Pistol);
    const auto found = [this] {
        const std::optional<GunForDifficulty> gun = FindGunOffer(*hub);
        return gun ? std::tuple(gun->difficultyId, gun->offer.gunId, gun->offer.priceType, gun->offer.offerRate,
                                gun->offer.offerPrice)
                   : std::tuple(0, 0, PriceType::Unknown, 0.f, 0);
    };
    // The pistol's best of 58 passes 30 but not 60, so 60 is the next difficulty. 12 gold after 80
    // percent off means a full price of 60.
    EXPECT_EQ(found(), std::tuple(60, SecondRifle, PriceType::PriceTypePay, 80.f, 12));
    // Exactly 12 gold already pays the gold price, so the offer turns to cash, of which 100 is
    // less than 1200.
    SetMoney(12, 100);
    EXPECT_EQ(found(), std::tuple(60, SecondRifle, PriceType::PriceTypeGame, 80.f, 1200));
    // Now both prices at 80 percent off can be paid. The discount drops to 50 percent, and 30 gold
    // is again more than the purse holds.
    SetMoney(12, 1200);
    EXPECT_EQ(found(), std::tuple(60, SecondRifle, PriceType::PriceTypePay, 50.f, 30));
    // With enough of both kinds of money at either discount, there is nothing left to offer.
    SetMoney(100, 100'000);
    EXPECT_FALSE(FindGunOffer(*hub));

    SetMoney(0, 0);
    // The second rifle can be raised beyond 60, so the step at 140 decides and the third rifle is
    // offered.
    Equip(SecondRifle);
    EXPECT_EQ(FindGunOffer(*hub)->offer.gunId, ThirdRifle);
    hub->InventoryUpdate(ThirdRifle, 1);
    EXPECT_FALSE(FindGunOffer(*hub)) << "the crossbow would do, but is made of pieces and not sold";
}

TEST_F(WorldOpsOffer, IsNoGunTwoRegionsAheadInAnySeason) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    int offers = 0;
    for (const auto gun : *tables->configItem()) {
        const bool isSold = gun->levelUnlock > 0 && (gun->gunType == 1 || gun->gunType == 2);
        if (!isSold) continue;
        // Each gun is added to those before it, so the player owns more and more as the loop runs.
        // The limit below is measured from the gun equipped last.
        Equip(gun->idItem);
        for (const auto season : *tables->configWorldOps()) {
            // Replaces the four made-up difficulties of the fixture with those of a real season.
            hub->worldOpsManager().difficultys = WorldOpsManager::DifficultiesOf(season->Id);
            const std::optional<GunForDifficulty> found = FindGunOffer(*hub);
            if (!found) continue;
            ++offers;
            // The owner of a gun that unlocks at level 2 may be offered one of level 3 at most.
            EXPECT_LE(tables->configItem()->GetConfigByID(found->offer.gunId)->levelUnlock, gun->levelUnlock + 1)
                << "to the owner of gun " << gun->idItem << " in season " << season->Id;
        }
    }
    // Without this the test would pass even if no offer was ever found.
    EXPECT_GT(offers, 0);
}

TEST_F(WorldOpsOffer, IsTheCheapestBoxAtADiscountBeyondThePurse) {
    const auto percentAndPrice = [this] {
        // This call also stores the box it chose in the manager, so it has to come before the box
        // is read.
        const std::optional<int> percent = ChooseBoxOffer(*hub);
        const Row<KLootBox> box = LootBoxManager::instance()->boxRecommandConfig;
        // The price is what remains after the discount, in whole gold: 100 gold at 80 percent off
        // would give 20. Without a box it is 0.
        return std::pair(percent.value_or(0), box ? box->gold * (100 - percent.value_or(0)) / 100 : 0);
    };
    const auto [percent, cheapest] = percentAndPrice();
    EXPECT_EQ(percent, 80);
    EXPECT_GT(cheapest, 0);
    // Exactly the price in the purse rules that offer out, so the next one has to cost more.
    SetMoney(cheapest, 0);
    EXPECT_GT(percentAndPrice().second, cheapest);
    SetMoney(1'000'000, 0);
    // The zero price shows that the box of the earlier offer is no longer stored either.
    EXPECT_EQ(percentAndPrice(), std::pair(0, 0));
}

}  // namespace
}  // namespace game
