#include "engine/physics/Collider.hpp"
#include "game/battle/drone/Drone.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "tests/game/battle/Range.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

class Escort : public Range {
protected:
    static constexpr int Wasp = 11;

    void EnterWith(int droneId, const TestBattle& rows, float level = 1, int gunId = Gun::Pistol) {
        PutBattle(rows);
        hub = BootToMap();
        hub->InventoryUpdate(gunId, 0);
        hub->EquipedItems(0, gunId);
        ModManager::Instance().modInventoryData.push_back({.modID = droneId, .level = level});
        hub->userData->droneinbattle = droneId;
        battle = EnterBattle(TestBattleId);
        player = hub->player;
        drone = player->drone;
        ASSERT_TRUE(drone);
    }

    static Ref<ZombieBase> PutUpToughZombie() {
        const Ref<ZombieBase> zombie = AwaitZombie();
        zombie->Teleport({0, 0, 12});
        zombie->SetOriginalSpeed(0);
        zombie->SetMoveSpeed(0);
        zombie->totalHP = zombie->curTotalHP = zombie->curHeadHP = zombie->curBodyHP = Tough;
        zombie->curLArmHP = zombie->curRArmHP = zombie->curLLegHP = zombie->curRLegHP = Tough;
        return zombie;
    }

    Ref<Drone> drone;
};

TEST_F(Escort, TheChosenDroneWinsABattleByItself) {
    EnterWith(Wasp, {.waves = {{.number = 2, .point = SpawnPoint::Manhole}}});
    EXPECT_EQ(drone->damage(), player->gun->damage / 5);
    const int rounds = player->gun->curBullet();

    ASSERT_TRUE(RunUntil([&] { return drone->bullets < drone->ClipSize - 2; }, 40 * 60));
    RunFrames(2);
    DrawPicture("DroneFires");
    FightUntil([&] { return battle->IsOver(); });
    EXPECT_TRUE(battle->showwingame);
    EXPECT_EQ(player->gun->curBullet(), rounds);
}

TEST_F(Escort, ItFightsWithTheNumbersThatItsCardShows) {
    EnterWith(Wasp, Quiet(), 3.6f);
    const std::vector<float> card = ModManager::GetDroneStats(Wasp, 3);
    ASSERT_NE(card, ModManager::GetDroneStats(Wasp, 1));
    EXPECT_NEAR(drone->damage(), card.at(0) / 100 * static_cast<float>(player->gun->damage), 1);
    EXPECT_EQ(drone->ClipSize, Whole(card.at(1)));
}

TEST_F(Escort, ItEmptiesItsMagazineThenSmokesBesideThePlayerUntilItHasReloaded) {
    EnterWith(Wasp, {.waves = {{.isImmediate = true}}});
    const Ref<ZombieBase> zombie = PutUpToughZombie();
    drone->bullets = 4;

    ASSERT_TRUE(RunUntil([&] { return drone->smoke->IsOn(); }, 20 * 60));
    EXPECT_TRUE(IsHurt(zombie));
    EXPECT_FALSE(drone->target);
    EXPECT_LE(glm::distance(drone->gunOb->Position(), zombie->Object().Position()), drone->AttackRange);

    const int health = zombie->curTotalHP;
    RunSeconds(drone->ReloadTime - 0.2);
    DrawPicture("DroneReloads");
    EXPECT_EQ(zombie->curTotalHP, health);
    EXPECT_LT(glm::distance(drone->Object().Position(), player->Object().Position()), 3.5f);
    EXPECT_TRUE(RunUntil([&] { return zombie->curTotalHP < health; }, 10 * 60));
    EXPECT_FALSE(drone->smoke->IsOn());
    EXPECT_EQ(drone->bullets, drone->ClipSize - 1);

    const Ref<SceneObject> wall = Scenes::Make("Wall");
    wall->SetLayer(Layer::Ground);
    wall->SetPosition({0, 0, 11});
    wall->Add<Collider>()->SetBox({40, 40, 0.2f});
    RunSeconds(0.15);
    EXPECT_FALSE(drone->target);
}

TEST_F(Escort, ItHitsBesideAGunThatSeeksItsTargets) {
    EnterWith(Wasp, {.waves = {{.isImmediate = true}}}, 1, Gun::Seeker);
    const Ref<ZombieBase> zombie = PutUpToughZombie();
    EXPECT_TRUE(RunUntil([&] { return IsHurt(zombie); }, 20 * 60));
}

TEST_F(Escort, InTheSlowFinishItFliesOnButFiresNoMore) {
    EnterWith(Wasp, {.waves = {{.isImmediate = true}}});
    const Ref<ZombieBase> zombie = PutUpToughZombie();
    ASSERT_TRUE(RunUntil([&] { return IsHurt(zombie); }, 20 * 60));

    battle->WinAtOnce();
    const int health = zombie->curTotalHP;
    const Vec3 place = drone->Object().Position();
    RunSeconds(3.4);
    EXPECT_FALSE(battle->IsOver());
    EXPECT_EQ(zombie->curTotalHP, health);
    EXPECT_NE(drone->Object().Position(), place);
}

TEST_F(Escort, CutOffFromThePlayerItSinksOnlySoFar) {
    EnterWith(Wasp, Quiet());
    drone->MoveTime = 0.1f;
    const Ref<SceneObject> wall = Scenes::Make("Wall");
    wall->SetLayer(Layer::Ground);
    wall->SetPosition(player->Object().Position());
    wall->Add<Collider>()->SetSphere(0.3f);
    RunSeconds(3);
    EXPECT_FALSE(drone->SeePlayer());
    EXPECT_NEAR(drone->DRONE_HEIGHT, -0.8, 0.01);
}

}  // namespace
}  // namespace game
