#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModLook.hpp"
#include "tests/game/shop/mods/ShippedMods.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using ModStatus = ModInventory::ModStatus;

class ModRules : public ::testing::Test {
protected:
    ModRules() {
        PutUpShell();
        ServerConfigManager::instance()->HaveServerTime = true;
        Mods().InitSlot("1:0:0:1:0:|1:1:0:1:0:|");
    }

    static int Equip(std::size_t place) { return Mods().EquipMod(Mods().modInventoryData.at(place)); }
};

TEST_F(ModRules, DuplicatesMergeOrStackByCategory) {
    const struct {
        std::vector<int> ids, levels;
        std::string_view inventory;
    } cases[] = {
        {{1, 1}, {1, 1}, "1:2:0:1:|"},
        {{1, 1, 1}, {1, 1, 1}, "1:2.3:0:1:|"},
        {{1, 1}, {1, 3}, "1:3.09:0:1:|"},
        {{1, 1}, {3, 1}, "1:3.09:0:1:|"},
        {{21, 21, 21}, {1, 2, 1}, "21:1:1:2:|21:2:1:1:|"},
        {{999}, {1}, ""},
    };
    for (const auto& each : cases) {
        Mods().modInventoryData.clear();
        Mods().ReceiveMods(each.ids, each.levels);
        EXPECT_EQ(Mods().ModInventoryToString(), each.inventory);
    }
}

TEST_F(ModRules, ADuplicateOfAnEquippedModRaisesItInItsSlot) {
    Mods().ReceiveMod(ModId::QuickHands, 2);
    EXPECT_EQ(Mods().modInventoryData.at(0).modStatus, ModStatus::newMod);
    ASSERT_EQ(Equip(0), 0);
    Mods().ReceiveMod(ModId::QuickHands, 1);

    EXPECT_THAT(Mods().modInventoryData, IsEmpty());
    EXPECT_TRUE(Mods().modSlots[0].isupgrade);
    EXPECT_EQ(Mods().GetEquipModInfo(0), "QuickHands_2");
    EXPECT_EQ(Mods().GetActiveModStat(ModType::IncreaseReloadSpeed, false), 15);
    EXPECT_EQ(Mods().GetActiveModStat(ModType::IncreaseReloadSpeed, true), 0);

    EXPECT_TRUE(Mods().UnEquipMod(Mods().modSlots[0]));
    EXPECT_EQ(Mods().ModInventoryToString(), "2:2.3:0:1:|");
    EXPECT_FALSE(Mods().modSlots[0].isupgrade);
    EXPECT_FALSE(Mods().UnEquipMod(Mods().modSlots[0]));
}

TEST_F(ModRules, EquippingNeedsAFreeSlotAnotherKindAndForALimitedModTheServersTime) {
    Mods().ModInventoryFromString("21:1:1:3:|1:1:0:1:|2:1:0:1:|3:1:0:1:|");
    ServerConfigManager::instance()->HaveServerTime = false;
    EXPECT_EQ(Equip(0), -1);
    ServerConfigManager::instance()->HaveServerTime = true;
    EXPECT_EQ(Equip(0), 0);
    EXPECT_EQ(ModManager::TimeLeft(Mods().modSlots[0]), Duration::FromHours(2));

    EXPECT_EQ(Equip(1), -1);
    EXPECT_EQ(Equip(2), 1);
    EXPECT_EQ(Equip(2), -1);
    Mods().UnEquipMod(Mods().modSlots[0]);
    EXPECT_EQ(Mods().ModInventoryToString(), "21:1:1:2:|1:1:0:1:|3:1:0:1:|");
}

TEST_F(ModRules, TheChosenDroneIsFoundInTheInventoryOrInASlot) {
    Mods().ReceiveMod(ModId::Drone, 3);
    EXPECT_FALSE(Mods().GetDroneUsingInBattle());
    Profile().droneinbattle = ModId::Drone;
    EXPECT_TRUE(Mods().GetDroneInNormalBattle());
    EXPECT_FALSE(Mods().GetDroneInWOpsBattle());

    Equip(0);
    const ModInventory equipped{.modID = ModId::Drone, .level = 3};
    EXPECT_FALSE(Mods().GetDroneInNormalBattle());
    EXPECT_EQ(Mods().GetDroneUsingInBattle(), equipped);
    EXPECT_EQ(Mods().GetDroneInWOpsBattle(), equipped);
    EXPECT_THAT(Mods().GetModInInventory(ModType::Companion), ElementsAre(equipped));
}

TEST_F(ModRules, AnalyticsHearWhatEachSlotHolds) {
    Mods().InitSlot("1:0:0:1:0:|2:1:999:1:0:|");
    std::vector<std::string> names;
    for (const int slot : {-1, 0, 1, 2, 6}) names.push_back(Mods().GetEquipModInfo(slot));
    EXPECT_THAT(names, ElementsAre("n/a", "empty", "notfound", "lock", "n/a"));
}

TEST_F(ModRules, TheExchangeTakesNoOfferThatGivesDronesAwayAndPaysOnlyForWhatIsOwned) {
    Mods().SetTradeOffer(999, 0);
    Mods().SetTradeOffer(ModId::QuickHands, -5);
    EXPECT_FALSE(Mods().ClaimDrone());

    Mods().SetTradeOffer(std::nullopt, 200);
    Mods().ModInventoryFromString("21:2.7:1:3:|22:9:1:1:|");
    const ModInventory stack = Mods().modInventoryData[0];
    Mods().Trade(stack, 50);
    Mods().Trade(stack, 1);
    EXPECT_EQ(Profile().modTradePoint, 3 * 20);
    Mods().Trade(Mods().modInventoryData.at(0), 1);

    EXPECT_TRUE(Mods().ClaimDrone());
    EXPECT_EQ(Profile().modTradePoint, 60 + 160 - 200);
    EXPECT_EQ(Mods().ModInventoryToString(), "11:1:0:1:|");
}

TEST_F(ModRules, EveryKindHasAModWhoseDescriptionIsFilledIn) {
    const Row<ConfigMod> table = ConfigManager::instance()->configMod();
    for (int type = 1; type <= static_cast<int>(ModType::Companion); ++type)
        EXPECT_FALSE(table->GetModConfigByType(ModType{type}).empty()) << type;
    for (const Row<ModRecord> mod : *table)
        EXPECT_EQ(ModLook::Description(*mod, 2).find_first_of("{\\"), std::string::npos) << mod->iconName;
}

}  // namespace
}  // namespace game
