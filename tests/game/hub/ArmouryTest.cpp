// Guns, their parts, ammunition and armour, on the built-in tables unless a test lays its own over them.

#include "engine/core/Clock.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"
#include "game/ui/TextChangeEff.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum PriceType;

constexpr int Pistol = 2, Rifle = 1, Shotgun = 9, SniperRifle = 17, Crossbow = 18;
constexpr GunPartType Muzzle = GunPartType::Muzzle;
constexpr int Plenty = 100'000;

/// The pistol's muzzle: level 1 comes at once, level 2, the last, in an hour.
constexpr std::string_view PartRows =
    "gun_id\ttype\tlevel\tdamage\tcash\tgold\tmedal\tdelivery_time\tskip_cost\n"
    "2\t0\t1\t5\t300\t7\t20\t0\t0\n"
    "2\t0\t2\t6\t900\t150\t40\t3600\t100\n"
    "17\t0\t1\t10\t1\t1\t0\t0\t0\n"
    "17\t0\t2\t20\t1\t1\t0\t0\t0\n";

constexpr std::string_view GunRows =
    "idItem\tdamage\tmaxClip\tammoPrice\tammoPriceType\tcoolDownSecondsFullHeat\tDamageDesOH\n"
    "2\t30\t12\t40\t2\t1000\t30:100;60:70;100:40\n"
    "1\t26\t30\t3\t1\t1000\t100:100\n"
    "17\t400\t5\t190\t2\t1000\t100:100\n"
    "18\t90\t1\t25\t1\t1000\t100:100\n";

class Armoury : public PlayersHub {
public:
    using PlayersHub::hub, PlayersHub::profile;

    Armoury() { PutGunTables(); }

    static void PutGunTables() {
        PutTable<ConfigGunParts>("Config/AllItem/ConfigWeaponPart_5.15", PartRows);
        PutTable<ConfigUpgradeWeapon>("Config/AllItem/ConfigUpgradeWeapon_5.15", GunRows);
    }

    void StartAgain() {
        PlayersHub::StartAgain();
        PutGunTables();
    }

    int& MuzzleLevel() { return profile().guns().At(Pistol).LevelOf(Muzzle); }

    std::array<int, 3> Purse() { return {hub->gameMoney(), hub->payMoney(), hub->pvpMedal()}; }
    void FillPurse() { profile().gameMoney = profile().payMoney = profile().pvpMedal = Plenty; }

    bool UpgradeMuzzle(PriceType currency, bool checkOnly = false) {
        return hub->UpgradeGun(profile().GetInfoGunById(Pistol), Muzzle, nullptr, currency, checkOnly);
    }

    void OrderLastMuzzle() {
        FillPurse();
        MuzzleLevel() = 1;
        ASSERT_TRUE(UpgradeMuzzle(PriceTypeGame));
    }

    void Wait(int seconds) {
        Clock::SetUtc(Clock::Utc() + Duration::FromSeconds(seconds));
        hub->UpdateDeliveryTime();
    }

    /// The built-in vest: durability 50 at level 1, and 100 at level 2, which costs 3,000.
    InfoArmor& WearArmour() {
        hub->SetLevel(5);
        return profile().armor.At(profile().curArmor);
    }
};

TEST_F(Armoury, WhatANewPlayerGainsIsThereAfterANewStart) {
    hub->AddGameMoney(10'000);
    hub->UnlockGunByEvent("MP5", 1);
    hub->EquipedItems(0, Pistol);
    hub->EquipedItems(1, Rifle);
    hub->BuySomeBullet(Pistol);
    hub->SetLevel(5);
    hub->UpgradeCurrentArmorOK();
    ASSERT_TRUE(UpgradeMuzzle(PriceTypeGame));
    ASSERT_TRUE(UpgradeMuzzle(PriceTypeGame));
    hub->AddBoostItems(BoostItems::DoubleXP, 2, true);
    hub->UnlockGlove("RiotGloves");
    hub->SaveGame();

    StartAgain();
    EXPECT_EQ(hub->gameMoney(), 2500 + 10'000 - 40 - 3'000 - 300 - 900);
    EXPECT_EQ(hub->GetCurEquipedGun(0)->damage, 35);
    EXPECT_EQ(hub->GetCurEquipedGun(1)->idItem, Rifle);
    EXPECT_EQ(profile().ammoInventory.At(Pistol), 90 + 12);
    EXPECT_EQ(profile().ammoInventory.At(Rifle), 300);
    EXPECT_EQ(hub->GetCurrentSkinPiece("MP5", 1), 1);
    EXPECT_EQ(profile().armor.At(profile().curArmor), (InfoArmor{2, 100}));
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::DoubleXP), 2);
    EXPECT_TRUE(hub->IsOwnGlove("RiotGloves"));

    Wait(3660);
    ASSERT_EQ(hub->CheckUpgradesArrived(), Pistol);
    ASSERT_TRUE(UpgradeMuzzle(Unknown));
    StartAgain();
    EXPECT_EQ(hub->GetCurEquipedGun(0)->damage, 41);
    EXPECT_EQ(hub->CheckUpgradesArrived(), -1);
}

// ---- Every spend ----

struct Spend {
    const char* name;
    int UserData::*balance;
    int price;
    void (*prepare)(Armoury&);
    void (*buy)(Armoury&);
    int (*goods)(Armoury&);  ///< a number that the purchase raises
    int gain;
};

void PrintTo(const Spend& spend, std::ostream* out) { *out << spend.name; }

void Nothing(Armoury&) {}
void WearArmour(Armoury& game) { game.WearArmour(); }
int MuzzleLevel(Armoury& game) { return game.MuzzleLevel(); }
int ArmourLevel(Armoury& game) { return game.WearArmour().level; }

template <PriceType Currency>
void UpgradeMuzzle(Armoury& game) {
    game.UpgradeMuzzle(Currency);
}

template <int Gun>
void BuyClip(Armoury& game) {
    game.hub->BuySomeBullet(Gun);
}

template <int Gun>
int Bullets(Armoury& game) {
    const int* stock = game.profile().ammoInventory.Find(Gun);
    return stock ? *stock : 0;
}

const Spend Spends[] = {
    {"BulletsForCash", &UserData::gameMoney, 40, Nothing, BuyClip<Pistol>, Bullets<Pistol>, 12},
    {"BulletsForGold", &UserData::payMoney, 3, Nothing, BuyClip<Rifle>, Bullets<Rifle>, 30},
    {"PartForCash", &UserData::gameMoney, 300, Nothing, UpgradeMuzzle<PriceTypeGame>, MuzzleLevel, 1},
    {"PartForGold", &UserData::payMoney, 7, Nothing, UpgradeMuzzle<PriceTypePay>, MuzzleLevel, 1},
    {"PartForMedals", &UserData::pvpMedal, 20, Nothing, UpgradeMuzzle<PriceTypeMedal>, MuzzleLevel, 1},
    {"PartOnOrder", &UserData::gameMoney, 900, [](Armoury& game) { game.MuzzleLevel() = 1; },
     UpgradeMuzzle<PriceTypeGame>, [](Armoury& game) { return game.profile().upgradeDeliveryTime.Count(); }, 1},
    {"SkippedWait", &UserData::payMoney, 100, [](Armoury& game) { game.OrderLastMuzzle(); },
     UpgradeMuzzle<PriceTypePay>, MuzzleLevel, 1},
    {"ArmourUpgrade", &UserData::gameMoney, 3'000, WearArmour, [](Armoury& game) { game.hub->UpgradeCurrentArmorOK(); },
     ArmourLevel, 1},
    {"ArmourRepair", &UserData::gameMoney, 50 * 20, [](Armoury& game) { game.WearArmour().durability = 30; },
     [](Armoury& game) { game.hub->RepairCurrentArmorOK(); },
     [](Armoury& game) { return game.WearArmour().durability; }, 20},
};

class EverySpend : public Armoury, public ::testing::WithParamInterface<Spend> {};

TEST_P(EverySpend, TakesThePriceAndGivesTheGoodsOrDoesNeither) {
    const Spend& spend = GetParam();
    spend.prepare(*this);
    FillPurse();
    const int goodsBefore = spend.goods(*this);
    hub->regionManager();  // its first use writes to the profile, and the not-enough dialog uses it

    profile().*spend.balance = spend.price - 1;
    const UserData before = profile();
    spend.buy(*this);
    EXPECT_TRUE(profile() == before);

    // An open not-enough dialog leaves the flags of an earlier success standing.
    screens->dialogNotEnoughController->isShowing = true;
    hub->isSpentGoldSuccess = hub->isSpentPVPMedalSuccess = true;
    spend.buy(*this);
    EXPECT_TRUE(profile() == before);

    profile().*spend.balance = spend.price;
    hub->isGameResourceChanged = false;
    spend.buy(*this);
    hub->SaveGame();
    StartAgain();
    EXPECT_EQ(spend.goods(*this), goodsBefore + spend.gain);
    EXPECT_EQ(profile().*spend.balance, 0);
    EXPECT_THAT(Purse(), ::testing::UnorderedElementsAre(0, Plenty, Plenty));
}

INSTANTIATE_TEST_SUITE_P(, EverySpend, ::testing::ValuesIn(Spends), ::testing::PrintToStringParamName());

// ---- Parts ----

TEST_F(Armoury, OrderedPartArrivesOnceAndWaitsToBeCollected) {
    Raises arrivals(hub->GunUpgradesArrived);
    OrderLastMuzzle();
    Wait(3600);
    EXPECT_EQ(hub->CheckUpgradesArrived(), -1);
    Wait(1);
    Wait(1);
    EXPECT_EQ(arrivals.count, 1);
    EXPECT_EQ(hub->CheckUpgradesArrived(), Pistol);
    EXPECT_EQ(MuzzleLevel(), 1);
}

TEST_F(Armoury, AClockThatIsPutBackDoesNotKeepAPartAway) {
    OrderLastMuzzle();
    Wait(-365 * 86'400);
    EXPECT_EQ(hub->CheckUpgradesArrived(), -1);
    Wait(3601);
    EXPECT_EQ(hub->CheckUpgradesArrived(), Pistol);
}

TEST_F(Armoury, PartOnItsWayIsNotSoldAgain) {
    OrderLastMuzzle();
    Wait(60);
    const UserData before = profile();
    for (const PriceType currency : {PriceTypeGame, PriceTypeMedal}) {
        EXPECT_FALSE(UpgradeMuzzle(currency, true));
        EXPECT_FALSE(UpgradeMuzzle(currency));
    }
    EXPECT_TRUE(profile() == before);
}

TEST_F(Armoury, ArrivedPartIsCollectedForNothingInEveryCurrency) {
    for (const PriceType currency : {Unknown, PriceTypePay, PriceTypeGame, PriceTypeMedal}) {
        OrderLastMuzzle();
        Wait(3601);
        const auto before = Purse();
        EXPECT_TRUE(UpgradeMuzzle(currency));
        EXPECT_EQ(Purse(), before);
        EXPECT_EQ(MuzzleLevel(), 2);
        EXPECT_EQ(hub->CheckUpgradesArrived(), -1);
    }
}

TEST_F(Armoury, SkippingGetsCheaperEveryFiveMinutesAndNeverPays) {
    OrderLastMuzzle();
    const Date ordered = Clock::Utc();
    const Row<GunPart> part =
        ConfigManager::instance()->configGunParts()->GetPartInfosByGunId(Pistol)->GetGunPartByLevel(Muzzle, 2);
    for (const auto& [waited, gold] :
         {std::pair{-9000, 100}, {299, 100}, {300, 92}, {600, 83}, {1800, 50}, {3300, 8}, {90'000, 0}}) {
        Clock::SetUtc(ordered + Duration::FromSeconds(waited));
        EXPECT_EQ(part->skip_cost_by_time(), gold) << waited;
    }
    EXPECT_TRUE(UpgradeMuzzle(PriceTypePay));
    EXPECT_EQ(hub->payMoney(), Plenty);
    Wait(1);
    EXPECT_EQ(hub->CheckUpgradesArrived(), -1);
}

TEST_F(Armoury, AskingChangesNothingAndTheLastLevelIsTheEnd) {
    EXPECT_TRUE(UpgradeMuzzle(PriceTypeGame, true));
    EXPECT_FALSE(UpgradeMuzzle(PriceTypeMedal, true));
    EXPECT_FALSE(UpgradeMuzzle(PriceCanNotBuy));
    EXPECT_EQ(MuzzleLevel(), 0);
    EXPECT_TRUE(UpgradeMuzzle(Unknown));
    EXPECT_TRUE(UpgradeMuzzle(Unknown));
    EXPECT_EQ(hub->gameMoney(), 2500);

    FillPurse();
    for (const PriceType currency : {Unknown, PriceTypePay, PriceTypeGame, PriceTypeMedal})
        EXPECT_FALSE(UpgradeMuzzle(currency));
    EXPECT_EQ(MuzzleLevel(), 2);
}

TEST_F(Armoury, PriceFloatsUpBesideThePressedButton) {
    const Ref<SceneObject> button = Scenes::Make("Button");
    button->SetPosition({1, 2, 0});
    hub->UpgradeGun(profile().GetInfoGunById(Pistol), Muzzle, button, PriceTypeGame, false);
    EXPECT_TRUE(*TextChangeEff::isShowAtPos);
    EXPECT_THAT(*TextChangeEff::posShow, IsNear(Vec3(41, 2, 0), 0.01f));
}

TEST_F(Armoury, HeatFallsIntoTheFirstBandThatHoldsIt) {
    using enum LevelOverHeat;
    int damage = 0;
    EXPECT_EQ(hub->GetOverHeatLevel(Pistol, damage), Level1);
    for (const auto& [heat, level, percent] :
         {std::tuple{30, Level1, 100}, {45, Level2, 70}, {100, Level3, 40}, {300, Level3, 40}}) {
        profile().inventoryOverHeat.Set(Pistol, ToText(ZUtil::GetNumberOfSecondsFromMilestone() + heat * 10));
        EXPECT_EQ(hub->GetOverHeatLevel(Pistol, damage), level) << heat;
        EXPECT_EQ(damage, percent) << heat;
    }
    EXPECT_EQ(ZSystem::GetOverHeatLevel(Pistol, damage, 101), Level4);
    EXPECT_EQ(damage, 10);
    EXPECT_EQ(hub->GetOverHeatLevel(99, damage), Level4);
    EXPECT_EQ(damage, 100);
}

// ---- Records ----

TEST(GunPower, EachLevelReachedAddsToItsOwnSetOfStats) {
    PutTable<ConfigUpgradeWeapon>("Config/AllItem/ConfigUpgradeWeapon_5.15",
                                  "idItem\tdamage\tradius\tmaxClip\tfireRate\talphaDownRadius\t"
                                  "damage_PvP\tradius_PvP\tmaxClip_PvP\tfireRate_PvP\talphaDownRadius_PvP\n"
                                  "2\t10\t8\t30\t100\t50\t20\t16\t60\t200\t70");
    PutTable<ConfigGunParts>("Config/AllItem/ConfigWeaponPart_5.15",
                             "gun_id\ttype\tlevel\tdamage\tmax_radius\tmag_size\tfire_rate\tstability\t"
                             "damage_pvp\tmax_radius_pvp\tmag_size_pvp\tfire_rate_pvp\tstability_pvp\n"
                             "2\t0\t0\t999\t0\t0\t0\t0\t999\t0\t0\t0\t0\n"
                             "2\t0\t1\t1\t-2\t3\t-16.3\t5\t6\t-7\t8\t-9\t10\n"
                             "2\t5\t2\t100\t0\t0\t0\t300\t0\t0\t0\t0\t0");
    const auto stats = [](std::optional<InfoGun::PartLevels> levels, RegionMissionType kind = RegionMissionType::None) {
        GunPowerCalculator calculator(Pistol, levels);
        calculator.Calculate();
        const UpgradeWeaponRecord gun = calculator.GetUpgradeRec(kind);
        return Fill("{0} {1} {2} {3} {4}", gun.damage, gun.radius, gun.maxClip, gun.fireRate, gun.alphaDownRadius);
    };
    EXPECT_EQ(stats(InfoGun::PartLevels{}), "10 8 30 100 50");
    EXPECT_EQ(stats(InfoGun::PartLevels{1, 0, 0, 0, 0, 1}), "11 6 33 83 55");
    EXPECT_EQ(stats(InfoGun::PartLevels{2'000'000'000}, RegionMissionType::PvP), "26 9 68 191 80");
    EXPECT_EQ(stats(std::nullopt), "111 6 33 83 255");
}

TEST_F(Armoury, RecordIsWorkedOutOnceForItsLevelsAndTables) {
    EXPECT_FALSE(hub->GetCurEquipedGun(0));
    hub->EquipedItems(0, Pistol);
    const Row<UpgradeWeaponRecord> held = hub->GetCurEquipedGun(0);
    EXPECT_EQ(hub->GetCurEquipedGun(0), held);

    UpgradeMuzzle(PriceTypeGame);
    EXPECT_EQ(hub->GetCurEquipedGun(0)->damage, 35);
    ConfigManager::instance()->SetConfigUpgradeItem(TableFrom<ConfigUpgradeWeapon>("idItem\tdamage\n2\t1000"));
    EXPECT_EQ(hub->GetCurEquipedGun(0)->damage, 1005);
    EXPECT_EQ(held->damage, 30);
}

TEST_F(Armoury, EachKindOfMissionHasItsGun) {
    PutTable<ConfigGunTrainBattle>("Config/Map/ConfigBattleGunTrial", "battleInfoID\tsuggestGun\n17\t17");
    PutTable<ConfigChallengeMode>("Config/Map/ConfigChallengeMode", "ID\tgunid\n4\t1");
    hub->InventoryUpdate(Rifle, 0);
    hub->EquipedItems(0, Pistol);
    hub->curChallengeSelect = 4;
    profile().MissionTrialId = SniperRifle;
    hub->regionManager().curRegion = std::make_unique<Region>();

    using enum MissionType;
    for (const auto& [kind, damage] : {std::pair{Normal, 30},
                                       {Endless, 30},
                                       {RegionMission, 30},
                                       {Challenge, 26},
                                       {Trial, 400},
                                       {Sniper, 410},
                                       {CrossbowEventTrialZombie, 90}}) {
        hub->missiontype = kind;
        EXPECT_EQ(hub->GetCurEquipedGun(0)->damage, damage) << NameOf(kind);
    }
    hub->missiontype = RegionMission;
    hub->regionManager().curRegion->curMissionType = RegionMissionType::Trial;
    EXPECT_EQ(hub->GetCurEquipedGun(0)->damage, 430);
}

TEST_F(Armoury, SniperMissionGivesBulletsOnlyTheFirstTime) {
    hub->missiontype = MissionType::Sniper;
    hub->GetCurEquipedGun(0);
    EXPECT_EQ(profile().ammoInventory.At(SniperRifle), 40);
    hub->AddBulletGun(SniperRifle, -40);
    hub->GetCurEquipedGun(0);
    EXPECT_EQ(profile().ammoInventory.At(SniperRifle), 0);
}

// ---- Owning ----

TEST_F(Armoury, GainingAGunAgainTakesNothingAway) {
    hub->InventoryUpdate(Pistol, 3);
    MuzzleLevel() = 2;
    Raises changes(hub->InventoryChange);
    hub->InventoryUpdate(Pistol, 1);
    EXPECT_EQ(profile().inventory.At(Pistol), 3);
    EXPECT_EQ(MuzzleLevel(), 2);
    EXPECT_EQ(changes.count, 1);
}

TEST_F(Armoury, AGunComesWithTenClipsAndASecondOneOfItPaysGold) {
    Raises changes(hub->InventoryChange);
    EXPECT_TRUE(hub->GiveGun(Rifle));
    EXPECT_FALSE(hub->GiveGun(Rifle));
    EXPECT_FALSE(hub->GiveGun(99));
    EXPECT_EQ(changes.count, 1);
    EXPECT_EQ(profile().ammoInventory.At(Rifle), 10 * 30);

    for (const Row<ItemConfig> gun : *ConfigManager::instance()->configItem()) {
        if (gun->idItem == Crossbow || gun->priceUnlock == 0) continue;
        hub->GiveGun(gun->idItem);
        const int gold = hub->payMoney();
        hub->GiveGun(gun->idItem);
        EXPECT_GT(hub->payMoney(), gold) << gun->picName;
    }
}

TEST_F(Armoury, GiftedSkinIsWornAndSaved) {
    hub->UnlockGunByEvent(Pistol, 1);
    hub->SaveGame();
    profile().gunSkinData.Remove("MP5");
    hub->UnlockGunSkinOnly("MP5", 1);
    hub->UnlockGunSkinOnly("MP5", 77);
    hub->UnlockGunByEvent("No such gun", 1);
    EXPECT_TRUE(hub->isGameResourceChanged);
    EXPECT_EQ(profile().gunSkinData.At("MP5"), (SkinData{Rifle, 1, {{1, 10}}}));
    EXPECT_FALSE(hub->CheckHaveGun(Rifle));

    StartAgain();
    EXPECT_EQ(profile().gunSkinData.At("M1911"), (SkinData{Pistol, 1, {{1, 1}}}));
    EXPECT_EQ(profile().ammoInventory.At(Pistol), 90);
}

TEST_F(Armoury, LevelUnlocksTheGunsThatItReaches) {
    ConfigManager::instance()->SetConfigItem(
        TableFrom<ConfigWeapon>("idItem\tlevelUnlock\n2\t1\n1\t1\n9\t1\n4\t2\n7\t3"));
    profile().level = 2;
    hub->AutoUnlockInventory();
    EXPECT_TRUE(profile().unlockinventory == (OrderedMap<int, int>{{Pistol, 1}, {Rifle, 2}, {Shotgun, 2}, {4, 2}}));
}

TEST_F(Armoury, AReplacedGunMovesToTheOtherSlotWhenThatIsFree) {
    using Slots = std::array<int, 2>;
    const struct {
        Slots before;
        int slot, gun;
        Slots after;
    } cases[] = {{{-1, -1}, 0, Rifle, {Rifle, -1}},
                 {{Pistol, -1}, 0, Rifle, {Rifle, Pistol}},
                 {{Pistol, -1}, 0, Pistol, {Pistol, -1}},
                 {{Pistol, Rifle}, 0, Rifle, {Rifle, Pistol}},
                 {{Pistol, Rifle}, 0, Shotgun, {Shotgun, Rifle}},
                 {{Pistol, Rifle}, 1, Shotgun, {Pistol, Shotgun}},
                 {{-1, Rifle}, 0, Rifle, {Rifle, -1}}};
    for (const auto& [before, slot, gun, after] : cases) {
        profile().equipedItems = {{0, before[0]}, {1, before[1]}};
        hub->EquipedItems(slot, gun);
        EXPECT_EQ((Slots{profile().equipedItems.At(0), profile().equipedItems.At(1)}), after)
            << before[0] << " " << before[1] << ", " << gun << " into " << slot;
    }
}

TEST_F(Armoury, SlotsSwapOnlyWhenBothHoldAGun) {
    hub->EquipedItems(0, Pistol);
    hub->SwitchItemsEquiped();
    EXPECT_EQ(profile().equipedItems.At(0), Pistol);
    hub->EquipedItems(1, Rifle);
    hub->SwitchItemsEquiped();
    EXPECT_TRUE(profile().equipedItems == (OrderedMap<int, int>{{0, Rifle}, {1, Pistol}}));
}

TEST_F(Armoury, GloveIsOwnedOnce) {
    EXPECT_EQ(hub->GetHandGlove(), -1);
    hub->UnlockGlove("RiotGloves");
    hub->UnlockGlove("No such glove");
    hub->ForceUnlockEventGloves2();
    hub->ForceUnlockEventGloves1();
    EXPECT_THAT(profile().listHandSkin, ElementsAre(2, 1));
    EXPECT_EQ(hub->GetHandGlove(), 2);
}

TEST_F(Armoury, SaleEndsWithItsTimeOrWithTheGift) {
    hub->SetIdGunSale(Rifle);
    profile().timeSaleEnd = ZUtil::GetNumberOfSecondsFromMilestone();
    EXPECT_TRUE(hub->IsGunSale(Rifle));
    EXPECT_FALSE(hub->IsGunSale(Shotgun));
    Wait(1);
    EXPECT_FALSE(hub->IsGunSale(Rifle));
    EXPECT_EQ(hub->idGunSale(), 0);

    hub->SetIdGunSale(Rifle);
    hub->UnlockGunByEvent(Rifle, 0);
    EXPECT_EQ(hub->idGunSale(), 0);
}

// ---- Ammunition ----

TEST_F(Armoury, SkinAndGloveLengthenTheClip) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    tables->SetConfigItemSkin(TableFrom<ConfigWeaponSkin>("picName\tindex\tclipSizeExt\nM1911\t1\t3"));
    tables->SetConfigHandSkin(TableFrom<ConfigHandSkin>("handID\tclipSizeExt\n1\t5"));
    hub->UnlockGunSkinOnly("M1911", 1);
    profile().curHandSkin = 1;
    EXPECT_EQ(hub->GetCurBulletGun(Pistol), 12 + 3 + 5);
    hub->missiontype = MissionType::Challenge;
    EXPECT_EQ(hub->GetCurBulletGun(Pistol), 12 + 3);
    EXPECT_EQ(hub->GetCurBulletGun(99), 0);
}

TEST_F(Armoury, BoltsAreFreeOnlyInsideACrossbowBattle) {
    hub->missiontype = MissionType::CrossbowEventTrialTarget;
    hub->BuySomeBullet(Crossbow);
    EXPECT_THAT(MessageBoxText(), HasSubstr(ZUtil::GetString(3012)));
    AnswerMessageBox("OK");
    EXPECT_EQ(MessageBoxText(), "");

    BeIn(GameState::GAME_STATE_ACTION_PHRASE);
    EXPECT_FALSE(hub->CheckCanBuySomeBullet(Crossbow));
    hub->BuySomeBullet(Crossbow);
    EXPECT_EQ(profile().ammoInventory.At(Crossbow), 1);
    EXPECT_EQ(hub->payMoney(), 15);
}

// ---- Armour ----

TEST_F(Armoury, FirstArmourComesOnceAtLevelFive) {
    hub->SetLevel(4);
    PriceType currency = PriceTypeGame;
    EXPECT_EQ(hub->GetCurArmorPriceUpgrade(currency), 0);
    EXPECT_EQ(currency, Unknown);

    EXPECT_EQ(WearArmour(), (InfoArmor{1, 50}));
    WearArmour().durability = 25;
    hub->SetLevel(6);
    std::string text;
    EXPECT_EQ(hub->GetColorArmor(text), Colour::FromBytes(255, 127, 127));
    EXPECT_EQ(text, "25/50");
}

TEST_F(Armoury, ArmourIsUpgradedAndRepairedOnlyAfterYes) {
    InfoArmor& armour = WearArmour();
    hub->SetGameMoney(4'000);
    hub->UpgradeCurrentArmor();
    AnswerMessageBox("NO");
    EXPECT_EQ(armour.level, 1);

    armour.durability = 1;
    hub->UpgradeCurrentArmor();
    AnswerMessageBox("YES");
    EXPECT_EQ(armour, (InfoArmor{2, 100}));

    armour.durability = 90;
    hub->RepairCurrentArmor();
    AnswerMessageBox("YES");
    EXPECT_EQ(armour.durability, 100);
    EXPECT_EQ(hub->gameMoney(), 4'000 - 3'000 - 10 * 50);
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(Armoury, RepairIsOfferedAlsoToWhoeverCannotPayAnUpgrade) {
    WearArmour().durability = 49;
    hub->SetGameMoney(2'500);
    hub->RepairCurrentArmor();
    RunSeconds(0.3);
    EXPECT_THAT(MessageBoxText(), HasSubstr(ZUtil::GetString(3015)));
    EXPECT_THAT(TextsOf(screens->Object()), Not(HasSubstr("NOT ENOUGH CASH")));
}

TEST_F(Armoury, RepairSaysWhyItCannotBeHad) {
    WearArmour().durability = 49;
    hub->SetGameMoney(0);
    hub->RepairCurrentArmor();
    RunSeconds(0.3);
    EXPECT_THAT(TextsOf(screens->Object()), HasSubstr("NOT ENOUGH CASH"));
    EXPECT_EQ(MessageBoxText(), "");

    WearArmour().durability = 50;
    hub->RepairCurrentArmor();
    EXPECT_THAT(MessageBoxText(), HasSubstr(ZUtil::GetString(3011)));
}

}  // namespace
}  // namespace game
