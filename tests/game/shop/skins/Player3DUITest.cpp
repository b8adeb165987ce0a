#include "engine/assets/Resources.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/gear/GearItem.hpp"
#include "game/shop/skins/Player3DUI.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

class GearFigure : public ::testing::Test {
protected:
    enum Gear { Cap = 1, Helmet, Jeans, Boots, OfNoType };

    GearFigure() {
        PutTable<ConfigGear>(
            "Config/Gear/ConfigGear",
            "gearId\tgearTypeId\tmaterialName\n1\t1\tCap\n2\t1\tHelmet\n3\t4\tJeans\n4\t6\tBoots\n5\t9\tCap");
        PutUpShell();
        *BundleUtil::pvpBundles = OpenBundle({{"Cap.material.json", "{}"},
                                              {"Helmet.material.json", "{}"},
                                              {"Jeans.material.json", "{}"},
                                              {"Boots.material.json", "{}"}});
        figure = Scenes::Copy(Resources::Get<Template>("PvP/BattlePlayerUI"))->Get<Player3DUI>();
    }

    Ref<GearItem> Cell(Gear gear) const {
        const Ref<GearItem> cell = figure->Object().Add<GearItem>();
        cell->gearrecord = ConfigManager::instance()->configGear()->GetConfigById(gear);
        return cell;
    }

    std::vector<std::string> Worn() const {
        std::vector<std::string> names;
        for (const Held<Material>& material : figure->skin->materials) names.push_back(material ? material->name : "");
        return names;
    }

    Ref<Player3DUI> figure;
};

TEST_F(GearFigure, WearsTheSelectionOrTheEquippedGearWithOnePieceTried) {
    OrderedMap<int, Ref<GearItem>> selected;
    for (const Gear gear : {Helmet, Jeans, Boots, OfNoType}) selected.Set(gear, Cell(gear));
    figure->RefreshSkin(selected);
    EXPECT_THAT(Worn(), ElementsAre("Jeans", "", "Boots", "Jeans", "", "", "", "Helmet"));
    EXPECT_NE(figure->skin->MaterialOf(0), figure->skin->MaterialOf(3));

    Profile().gearEquiped = {{1, Cap}, {4, Jeans}};
    figure->RefreshSkin(*Cell(Helmet));
    EXPECT_THAT(Worn(), ElementsAre("Jeans", "", "", "Jeans", "", "", "", "Helmet"));
    figure->RefreshSkin(*Cell(Boots));
    EXPECT_THAT(Worn(), ElementsAre("Jeans", "", "", "Jeans", "", "", "", "Cap"));
}

TEST_F(GearFigure, HoldsEachGunAloneAndMakesItOnce) {
    const ConfigWeapon& guns = *ConfigManager::instance()->configItem();
    for (int round = 0; round < 2; ++round) {
        for (const Row<ItemConfig> gun : guns) {
            figure->RefreshGun(gun->idItem);
            const std::vector<Ref<Renderer>> held = figure->GunDummy->AllBelow<Renderer>(Which::Active);
            ASSERT_EQ(held.size(), 1u) << gun->animName;
            const Ref<SceneObject> mount = held.front()->Object().Parent();
            EXPECT_EQ(mount->name, gun->animName);
            EXPECT_EQ(mount->Parent()->name, gun->gunType == 2 ? "ShotGun" : "Riffle");
            EXPECT_EQ(mount->ChildCount(), 1);
        }
    }
    figure->RefreshGun(-1);
    EXPECT_THAT(figure->GunDummy->AllBelow<Renderer>(Which::Active), IsEmpty());
}

}  // namespace
}  // namespace game
