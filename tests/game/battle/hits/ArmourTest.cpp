#include "engine/physics/Collider.hpp"
#include "game/battle/hits/ArmorController.hpp"
#include "game/battle/hits/BulletHitEvent.hpp"
#include "game/battle/hits/ShieldSwitcher.hpp"
#include "game/config/gear/ConfigPlayerArmor.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

Ref<ArmorController> WearArmour(std::optional<InfoArmor> saved) {
    PutTable<ConfigPlayerArmor>("Config/AllItem/ConfigPlayerArmor", "ID\tarmor\n1\t80");
    PutTable<ConfigUpgradeArmor>("Config/AllItem/ConfigUpgradeArmor", "level\tvalueArmor\tpercentReduce\n1\t20\t30");
    const Ref<ZSystem> hub = BareHub();
    hub->userData->curArmor = 1;
    if (saved) hub->userData->armor.Set(1, *saved);
    const Ref<ArmorController> armour = Scenes::Make("Player")->Add<ArmorController>();
    armour->Init();
    return armour;
}

int SavedDurability() { return Profile().armor.At(1).durability; }

TEST(Armour, TakesItsShareOfEachHit_AndNoneOfTheOneThatBreaksIt) {
    const Ref<ArmorController> armour = WearArmour(InfoArmor{.level = 1, .durability = 10});
    EXPECT_EQ(armour->totalArmor, 100);
    EXPECT_EQ(armour->ReduceDame(10), 3);
    EXPECT_EQ(armour->ReduceDame(7), 2);
    EXPECT_EQ(SavedDurability(), 5);
    EXPECT_EQ(armour->ReduceDame(17), 0);
    EXPECT_EQ(SavedDurability(), 0);
}

TEST(Armour, UnbreakableKeepsItWholeAndItsWearAsItWas) {
    const Ref<ArmorController> armour = WearArmour(InfoArmor{.level = 1, .durability = 10});
    ZSystem::instance()->curBoostItemUsed.at(static_cast<std::size_t>(BoostItems::NeverRepair)) = true;
    armour->Init();
    for (int hit = 0; hit < 2; ++hit) EXPECT_EQ(armour->ReduceDame(300), 90);
    EXPECT_EQ(armour->currentArmor, 100);
    EXPECT_EQ(SavedDurability(), 10);
}

TEST(Armour, OneThatThePlayerDoesNotOwnCountsAsNone) {
    EXPECT_EQ(WearArmour(std::nullopt)->ReduceDame(10), 0);
    EXPECT_FALSE(Profile().armor.Find(1));
}

TEST(SceneShield, RisesWhenShot_StandsFourSecondsWhateverHitsIt_AndSinks) {
    const Ref<SceneObject> mount = Scenes::Make("Mount");
    ShieldSwitcher& switcher = *mount->Add<ShieldSwitcher>();
    switcher.shield = Scenes::Make("Shield", mount);
    switcher.sphere = Scenes::Make("Sphere", mount);
    switcher.sphereCol = switcher.sphere->Add<Collider>();
    RunFrames();
    ASSERT_FALSE(switcher.shield->IsOn());

    BulletHitEvent().SendTo(mount);
    RunSeconds(0.25);
    EXPECT_THAT(switcher.shield->LocalScale(), IsNear(Vec3(0.75f, 1, 1), 1e-3f));
    EXPECT_FALSE(switcher.sphereCol->IsActive());
    RunSeconds(4);
    BulletHitEvent().SendTo(mount);
    EXPECT_EQ(switcher.shield->LocalScale(), Vec3(1));
    RunSeconds(0.85);
    EXPECT_FALSE(switcher.shield->IsOn());
    EXPECT_TRUE(switcher.sphereCol->IsActive());
}

}  // namespace

}  // namespace game
