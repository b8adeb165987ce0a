#include "engine/navigation/NavAgent.hpp"
#include "engine/physics/Joint.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/ZombiePace.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/scene/RouteManagers.hpp"
#include "game/battle/zombies/fliers/ZombieCrawlCeiling.hpp"
#include "game/battle/zombies/fliers/ZombieDesmodus.hpp"
#include "game/config/battle/ConfigZombieBehavior.hpp"
#include "game/config/battle/ConfigZombieTargetPos.hpp"
#include "tests/game/battle/zombies/Kinds.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

constexpr int BatRow = 40, CrawlerRow = 41;
constexpr int LowFlyRoute = 1, CrawlRouteOfWalk = 1;
constexpr float CeilingOfWalk = 3.6f;

SceneObject& Eye() { return Player().Object(); }

float DistanceFromEye(Ref<ZombieBase> zombie) { return glm::distance(Eye().Position(), zombie->Object().Position()); }

void ExpectFallAsRagdoll(Ref<ZombieBase> zombie, std::size_t joints) {
    ShootAt(zombie, ZombiePart::BodyUpper, zombie->totalHP);
    RunFrames(5);
    EXPECT_THAT(zombie->Object().AllBelow<Joint>(Which::Any), ::testing::SizeIs(joints));
    RunSeconds(3);
    EXPECT_NEAR(zombie->headCollider->Object().Position().y, 0.5f, 0.7f);
    EXPECT_TRUE(RunUntil([&] { return zombie->isDespawned(); }));
}

TEST(Bat, BitesAtTheEndOfItsRouteAndKeepsItsDistance) {
    BootToEmptyBattle({BatRow});
    const Ref<ZombieDesmodus> bat = BringOnRow(BatRow, LowFlyRoute).As<ZombieDesmodus>();
    EXPECT_EQ(AwaitHurt(), bat->damage);
    const Vec3 end = bat->route->GetPositionOnRoute(1);
    EXPECT_THAT(bat->Object().Position(), IsNear(end, 0.001f));

    Eye().SetPosition(Eye().Position() + Axis::Forward);
    ASSERT_TRUE(RunUntil([&] { return DistanceFromEye(bat) >= 5; }, FramesOfLongFight)) << "it backs off";
    EXPECT_EQ(AwaitHurt(), bat->damage);
    EXPECT_NEAR(DistanceFromEye(bat), 2.97f, 0.04f);

    Eye().SetPosition(Eye().Position() - Axis::Forward * 4.f);
    const Vec3 left = bat->Object().Position();
    RunSeconds(4);
    EXPECT_EQ(bat->Object().Position(), left) << "it hovers before it follows";
    EXPECT_EQ(AwaitHurt(), bat->damage);
    EXPECT_NEAR(DistanceFromEye(bat), 2.97f, 0.04f);
    EXPECT_FLOAT_EQ(bat->Object().Position().y, end.y);

    ExpectFallAsRagdoll(bat, 4);
}

TEST(Bat, ThatArrivesInASlowMotionBitesAfterIt) {
    BootToEmptyBattle({BatRow});
    const Ref<ZombieDesmodus> bat = BringOnRow(BatRow, LowFlyRoute).As<ZombieDesmodus>();
    bat->routeFactor = 0.999f;
    bat->SetSlowMotion(ZombiePace::Rage);
    EXPECT_EQ(AwaitHurt(240), 0);
    ASSERT_TRUE(bat->targetReached);

    bat->ResumeSlowMotion();
    EXPECT_EQ(AwaitHurt(240), bat->damage);
}

TEST(Bat, InASceneWithoutRoutesDoesNotKeepItsWaveOpen) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.zombie = BatRow, .number = 2, .wait = 1}}});
    FlyRouteManager::instance()->Object().ForEachChild([](SceneObject& routes) { routes.SetOn(false); });
    FlyRouteManager::instance()->Init();
    FightUntil([&] { return battle->IsOver(); });
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no route for Desmodus")));
}

class Crawler : public ::testing::Test {
protected:
    static Ref<ZombieCrawlCeiling> BringOn(const Vec3& eye) {
        BootToEmptyBattle({CrawlerRow});
        Eye().SetPosition(eye);
        return BringOnRow(CrawlerRow, CrawlRouteOfWalk).As<ZombieCrawlCeiling>();
    }

    static float LevelDistance(Ref<ZombieBase> zombie, const Vec3& point) {
        return glm::length((zombie->Object().Position() - point) * Vec3(1, 0, 1));
    }

    static auto Explorers() { return ZSystem::instance()->explorerPool->Out(); }
};

TEST_F(Crawler, GoesOnAlongTheCeilingStabsFromAboveAndDropsDead) {
    const Ref<ZombieCrawlCeiling> crawler = BringOn(EyeUnderBayRoof);
    EXPECT_EQ(AwaitHurt(), crawler->damage);
    EXPECT_EQ(crawler->navAgent->type, AgentType::Crawler);
    EXPECT_NEAR(crawler->Object().Position().y, CeilingOfWalk, 0.1f);
    EXPECT_NEAR(LevelDistance(crawler, EyeUnderBayRoof), 1.45f, 0.1f);
    EXPECT_THAT(crawler->Object().Up(), IsNear(Axis::Up, 0.1f));
    EXPECT_EQ(AwaitHurt(), crawler->damage);

    ExpectFallAsRagdoll(crawler, 14);
    EXPECT_THAT(Explorers(), IsEmpty());
}

TEST_F(Crawler, WhoseRouteEndsAboveThePlayerStaysThereThroughASlowMotion) {
    const Ref<ZombieCrawlCeiling> crawler = BringOn({11.7f, 1.7f, 11});
    crawler->routeFactor = 0.999f;
    crawler->SetSlowMotion(ZombiePace::Rage);
    EXPECT_EQ(AwaitHurt(120), 0);
    EXPECT_THAT(crawler->Object().Position(), IsNear(crawler->route->GetPositionOnRoute(1), 0.1f));

    crawler->ResumeSlowMotion();
    EXPECT_EQ(AwaitHurt(240), crawler->damage);
}

TEST_F(Crawler, FollowsItsCourseAndThenGoesForThePlayer) {
    constexpr Vec3 UnderPorch{9, 0, 24};
    PutTable<ConfigZombieBehavior>(
        "Config/ZombieBehavior/ZombieBehavior",
        "Id\tBehavior\tTarget\tParam\tEndAction\tChangeBehaviorTrigger\n1\t2\tPorch\t3\t0\t0\n");
    PutTable<ConfigZombieTargetPos>("Config/ZombieBehavior/ZombieTargetPositionOnMap",
                                    "Id\tName\tPosX\tPosY\tPosZ\tRadius\n1\tPorch\t9\t0\t24\t1\n");
    const Ref<ZombieCrawlCeiling> crawler = BringOn(EyeUnderBayRoof);
    crawler->SetAction("1");
    ASSERT_TRUE(RunUntil([&] { return LevelDistance(crawler, UnderPorch) < 1.2f; }, FramesOfLongFight));
    EXPECT_EQ(AwaitHurt(), crawler->damage);

    crawler->Despawn(true);
    EXPECT_THAT(Explorers(), IsEmpty()) << "one that leaves alive gives its explorer back too";
}

}  // namespace
}  // namespace game
