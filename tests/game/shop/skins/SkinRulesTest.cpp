#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/skins/EffectLines.hpp"
#include "game/shop/skins/GunLook.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Allocations.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr int Hornet = 1, HornetName = 20002;

class SkinRules : public ::testing::Test {
protected:
    SkinRules() {
        PutTable<ConfigWeaponSkin>("DataEvents/ConfigWeaponSkin",
                                   "picName\tindex\tindexInShop\tnameID\tinChallengeMode\n"
                                   "MP5\t5\t300\t55\t0\n"
                                   "MP5\t0\t0\t50\t0\n"
                                   "MP5\t3\t200\t53\t0\n"
                                   "MP5\t2\t200\t52\t0\n"
                                   "MP5\t1\t100\t51\t1\n"
                                   "AK47\t1\t300\t61\t0\n"
                                   "NoSuchGun\t1\t300\t71\t0");
        PutUpShell();
    }

    static UserData& profile() { return Profile(); }
};

TEST_F(SkinRules, AGunIsNamedAfterTheSkinThatIsAskedForOrWorn) {
    const struct {
        int worn, asked, nameId;
        std::string_view sprite;
    } cases[] = {
        {0, GunSkinManager::Worn, HornetName, "MP5"}, {0, 0, HornetName, "MP5"}, {0, 3, 53, "MP5_3"},
        {2, GunSkinManager::Worn, 52, "MP5_2"},       {2, 0, 50, "MP5_0"},       {2, 9, HornetName, "MP5"},
    };
    for (const auto& each : cases) {
        profile().gunSkinData["MP5"].CurrentIndex = each.worn;
        EXPECT_EQ(GunSkinManager::GetNameID(Hornet, each.asked), each.nameId) << each.worn << " " << each.asked;
        EXPECT_EQ(GunSkinManager::GetSpriteName(Hornet, each.asked), each.sprite);
    }
}

TEST_F(SkinRules, AShotAsksTheWornSkinWithoutAllocating) {
    profile().gunSkinData["MP5"].CurrentIndex = 2;
    ASSERT_EQ(GunSkinManager::WornSkin(Hornet)->nameID, 52);
    EXPECT_EQ(AllocationsOf([] { GunSkinManager::GetFreezeTime(Hornet); }), 0);
}

TEST_F(SkinRules, TheShopListsByItsOrderWithoutChallengeSkinsAndThePieceCounter) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(Hornet);
    EXPECT_THAT(ColumnOf(GunLook::ListedSkinsOf(*gun), &WeaponSkinRecord::index), ElementsAre(2, 3, 5));
}

TEST_F(SkinRules, LootBoxesHoldTheSkinsOfGunsThatAreReachedOrOwned) {
    const auto names = [] {
        return ColumnOf(GunSkinManager::GetListGunSkinCanRandomInLootBox(), &WeaponSkinRecord::nameID);
    };
    profile().level = 1;
    EXPECT_THAT(names(), ElementsAre(55, 50, 53, 52, 51));
    profile().inventory.Set(ZSystem::GetGunID("AK47"), 0);
    EXPECT_THAT(names(), ElementsAre(55, 50, 53, 52, 51, 61));
}

TEST_F(SkinRules, EffectListsAreWordedLineByLine) {
    HandSkinRecord glove;
    glove.fireRateBonus = 0.15f;
    glove.damageBonus = 0.125f;
    glove.clipSizeExt = 3;
    glove.freezeTime = 2;
    glove.penetrateBonus = 3;
    const std::pair<std::string, std::string_view> cases[] = {
        {"", ""},
        {"ff0000:27651;;00ff00:27652:FR", "[ff0000]Damage[-]\n[00ff00]Fire rate +15%[-]"},
        {"ff0000:27651:DB", "[ff0000]Damage +12.5%[-]"},
        {"ff0000:27650:CE", "[ff0000]Clip size +3[-]"},
        {"ff0000:27651:FT", "[ff0000]Damage +2s[-]"},
        {"ff0000:27651:PB", "[ff0000]Damage +300%[-]"},
        {"ff0000:27651:XX", "[ff0000]Damage[-]"},
        {"27651;ff0000:27651:DB:DB;ff0000:word", ""},
    };
    for (const auto& [detail, lines] : cases) {
        glove.detailID = detail;
        EXPECT_EQ(glove.GetDetailString(), lines) << detail;
    }

    WeaponSkinRecord skin;
    skin.detailID = "ff0000:27651:DB;00ff00:27652";
    EXPECT_EQ(EffectLinesOf(skin), "[00ff00]Fire rate[-]");
}

}  // namespace
}  // namespace game
