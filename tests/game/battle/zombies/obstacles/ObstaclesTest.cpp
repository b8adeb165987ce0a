#include "engine/assets/Resources.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/navigation/NavObstacle.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/obstacles/ObjTube.hpp"
#include "game/battle/zombies/obstacles/ObjWindow.hpp"
#include "game/battle/zombies/obstacles/ObstacleDoor.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

class Waiter : public ZombieBase {
public:
    int timesTold = 0;

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Homeless; }
    void ObstacleDown() override { ++timesTold; }
};

class Obstacles : public ::testing::Test {
protected:
    void SetUp() override {
        BootToMap();
        const Ref<SceneObject> floor = Scenes::Make("Floor");
        floor->SetPosition({0, -0.5f, 0});
        floor->Add<Collider>()->SetBox({20, 1, 20});
    }

    static Ref<SceneObject> Put(const std::string& name) {
        return Scenes::Copy(Resources::Get<Template>("Prefab/Obstacles/" + name));
    }
};

TEST_F(Obstacles, EachShakesInItsPlaceAndGoesDownAtItsLastHitPoint) {
    for (const char* name : {"Door", "DoubleDoor", "Fence", "PrisonDoor", "Shutter"}) {
        SCOPED_TRACE(name);
        const Ref<SceneObject> root = Put(name);
        const Ref<ObstacleBase> obstacle = root->Below<ObstacleBase>(Which::Active);
        const auto middle = [&] { return obstacle->Object().ToWorld(obstacle->Get<NavObstacle>()->centre); };
        const Vec3 home = middle();
        const Ref<Waiter> waiter = Scenes::Make("Waiter")->Add<Waiter>();
        obstacle->AddToStuckList(waiter);
        EXPECT_TRUE(obstacle->Object().HasTag("fence"));

        obstacle->HP = 21;
        for (int blow = 0; blow < 20; ++blow) {
            obstacle->AttackByZombie(1);
            RunSeconds(0.3);
        }
        EXPECT_TRUE(obstacle->IsStanding());
        EXPECT_THAT(middle(), IsNear(home, 0.001f));

        obstacle->AttackByZombie(1);
        obstacle->Broken();
        RunSeconds(2.5);
        EXPECT_EQ(waiter->timesTold, 1);
        EXPECT_GT(glm::distance(middle(), home), 0.6f);
        EXPECT_GT(middle().y, -0.1f) << "it lies on the floor";
        root->DestroyNow();
    }
}

TEST_F(Obstacles, BothLeavesSwingAwayFromTheZombiesByTheShortWay) {
    const std::vector<Ref<ObstacleDoor>> leaves = Put("DoubleDoor")->AllBelow<ObstacleDoor>(Which::Active);
    leaves[0]->AttackByZombie(1);
    leaves[0]->Broken();
    for (int frame = 0; frame < 30; ++frame) {
        RunFrames();
        for (const Ref<ObstacleDoor> leaf : leaves) ASSERT_GT(leaf->Object().Right().z, 0);
    }
    EXPECT_FALSE(leaves[1]->IsStanding());
    EXPECT_GT(leaves[1]->Object().Right().z, 0.9f);
}

TEST_F(Obstacles, ADoorFallsTheWayThatItsFirstZombieFaces) {
    const Ref<ObstacleDoor> door = Put("Door")->Get<ObstacleDoor>();
    const Ref<Waiter> waiter = Scenes::Make("Waiter")->Add<Waiter>();
    waiter->Object().SetEuler({0, 180, 0});
    door->AddToStuckList(waiter);
    door->Broken();
    RunSeconds(2);
    EXPECT_LT(door->Object().Up().z, -0.9f);
}

TEST_F(Obstacles, AConeFallsAtTheFirstTouchAndIsLeftBehind) {
    const Ref<SceneObject> cone = Scenes::Copy(Resources::Get<Template>("Scenes/Common/Cone"));
    const Ref<SceneObject> zombie = Scenes::Make("Zombie");
    zombie->SetPosition({0, 0, 3});
    zombie->SetEuler({0, 180, 0});
    zombie->Add<Body>()->kinematic = true;
    const Ref<Collider> box = zombie->Add<Collider>();
    box->SetBox({1, 2.1f, 1.5f});
    box->SetCentre({0, 1.05f, 0});
    RunSeconds(0.5);
    EXPECT_GT(cone->Up().y, 0.99f);

    while (zombie->Position().z > -5) {
        zombie->Move(Axis::Forward * 0.02f);
        RunFrames();
    }
    EXPECT_LT(std::abs(cone->Up().y), 0.3f);
    EXPECT_GT(cone->Position().z, -2);
}

TEST_F(Obstacles, AWindowSwaysUntilItIsSmashed) {
    const Ref<SceneObject> frame = Put("Window");
    const Ref<ObjWindow> window = frame->Below<ObjWindow>(Which::Active);
    window->speed = 0.25f;
    window->distance = 1;
    RunSeconds(4);
    EXPECT_NEAR(window->Object().Position().z, 1, 0.02f);
    RunSeconds(4);
    EXPECT_NEAR(window->Object().Position().z, 0, 0.02f);

    window->Broken(*frame);
    EXPECT_FALSE(window->Object().IsActive());
    EXPECT_TRUE(frame->Below<Particles>(Which::Active));
}

TEST_F(Obstacles, TwoZombiesBreakATubeOnce) {
    const Ref<ObjTube> tube = Scenes::Make("Tube")->Add<ObjTube>();
    tube->EffectRoot = Scenes::Make("Effects");
    for (const char* name : {"First", "Second"}) {
        const Ref<SceneObject> effect = Scenes::Make(name);
        effect->SetOn(false);
        effect->PutUnder(tube->EffectRoot);
    }
    const Ref<SceneObject> zombie = Scenes::Make("Zombie");
    tube->Broken(zombie, 0.5f);
    tube->Broken(zombie, 0.5f);
    RunSeconds(0.4);
    EXPECT_TRUE(tube->Object().IsActive());
    RunSeconds(0.2);
    EXPECT_TRUE(tube->EffectRoot->Child("First")->IsOn());
    EXPECT_FALSE(tube->EffectRoot->Child("Second")->IsOn());
}

}  // namespace
}  // namespace game
