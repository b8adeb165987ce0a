/*
 * Plays whole battles frame by frame and checks that walkers appear, find their way, break what
 * blocks them and strike the player, whatever happens to them in between. BattleFrom boots the
 * battle and hands back the spawn marker, which a test may still change before the zombie arrives.
 * Walls and obstacles are put next and the navigation mesh is built anew, and only then is the
 * walker awaited. The player's falling health is the usual proof that a walker got all the way,
 * and the state manager tells what it is doing meanwhile.
 */
#include "engine/assets/Resources.hpp"
#include "engine/core/Random.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/navigation/NavSurface.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/obstacles/ObjWindow.hpp"
#include "game/battle/zombies/obstacles/ObstacleBase.hpp"
#include "game/battle/zombies/pool/ZombiePlacement.hpp"
#include "game/battle/zombies/pool/ZombieWayPoint.hpp"
#include "game/battle/zombies/states/ZombieStateManager.hpp"
#include "game/battle/zombies/walkers/ZombieWalk.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Testing.hpp"

// Walkers in the real battle of the hospital's scene. The player stands at the origin and never shoots.

namespace game {
namespace {

// Rows of the region's zombie table.
constexpr int Drifter = 1, Officer = 4, Sprinter = 6;
// The limit for long waits, 3600 frames, so that a walker that is stuck fails its test instead of
// running it for ever.
constexpr int MostFrames = 60 * 60;

/// Boots into a battle whose zombies all come from one point, which is moved to `place` and returned.
Ref<ZombiePlacement> BattleFrom(const Vec3& place, int zombie = Sprinter, int number = 1) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.zombie = zombie, .number = number, .wait = 1}}});
    const Ref<ZombiePlacement> marker = battle->zombieSpawnPoints[SpawnPoint::Street]->Get<ZombiePlacement>();
    marker->Object().SetPosition(place);
    marker->Object().SetLocalScale(0.1f);
    marker->zombieRotate = 180;
    return marker;
}

Ref<ZombieWalk> AwaitWalker() { return AwaitZombie().As<ZombieWalk>(); }

bool IsIn(Ref<ZombieWalk> walker, ZombieState state) { return walker->stateManager->currentState == state; }

bool Becomes(Ref<ZombieWalk> walker, ZombieState state) {
    return RunUntil([&] { return IsIn(walker, state); }, MostFrames);
}

// Compares with the health at the moment of the call, so two calls in a row demand two separate
// losses and not the same one seen twice.
bool PlayerGetsHurt() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    const auto before = player->curHP();
    return RunUntil([&] { return player->curHP() < before; }, MostFrames);
}

// The box is centred on the given point: a height of 4 around y = 2 stands on the ground. Walkers
// take no notice of it until NavMesh::BuildAnew has run, which is left to the caller so that
// several solids need only one build.
void PutSolid(const Vec3& centre, const Vec3& size) {
    const Ref<SceneObject> solid = Scenes::Make("Solid");
    solid->SetPosition(centre);
    solid->Add<NavSurface>()->size = size;
}

Ref<SceneObject> PutFacingPlayer(const std::string& name, const Vec3& place) {
    return Scenes::CopyAt(Resources::Get<Template>("Prefab/Obstacles/" + name), place, FromEuler({0, 180, 0}));
}

/// A wall across the whole street at z = 7, whose only gap lies well to the right of the straight way.
Ref<ObstacleBase> WallOffPlayer(const std::string& name, float gap, float shift = 0) {
    constexpr float GapAt = 2.5f, WallLength = 40;
    // Each half of the wall is centred half a gap plus half its own length from the gap's middle.
    // For a gap of 2.4 the left half is centred at 2.5 - 21.2 = -18.7 and ends at 1.3, and the
    // right half begins at 3.7.
    for (const float side : {-1.f, 1.f}) PutSolid({GapAt + side * (gap + WallLength) / 2, 2, 7}, {WallLength, 4, 0.3f});
    const Ref<SceneObject> obstacle = PutFacingPlayer(name, {GapAt + shift, 0, 7});
    // Has to come after both halves and the obstacle are in place, or the mesh would still show an
    // open street.
    NavMesh::BuildAnew();
    return obstacle->Below<ObstacleBase>(Which::Active);
}

// Deals exactly the health left in the left leg, so a single hit takes it off. It reads curLLegHP
// whatever part is passed, so it fits parts of the left leg only.
void ShootOff(Ref<ZombieWalk> walker, ZombiePart leg) {
    walker->BeHit(
        {.amount = walker->curLLegHP, .part = leg, .point = walker->Object().Position(), .direction = Axis::Forward});
}

TEST(Walker, AppearsInEveryWayAndThenWalks) {
    constexpr int WayCount = NumberOf(AppearanceType::Jump_Railing) + 1;
    BattleFrom({0, 0, 9});
    const Ref<ZombieWalk> walker = AwaitWalker();
    // One walker goes through all the ways in turn, so whatever an appearance leaves behind would
    // disturb the next. Way 0 and Angry have no appearing state; those walkers start without one.
    for (int way = 0; way < WayCount; ++way) {
        SCOPED_TRACE(NameOf(AppearanceType{way}));
        walker->CacheStateManager();
        walker->StartAction(AppearanceType{way}, {0, 0, 9}, 180);
        EXPECT_EQ(IsIn(walker, ZombieState::Appear), way != 0 && AppearanceType{way} != AppearanceType::Angry);
        ASSERT_TRUE(Becomes(walker, ZombieState::Move));
        // An appearance may move the body and its collider about. Once the walker moves, the
        // collider must have its full size and the footsteps bone must be back within 0.05 of the
        // object, or hits and navigation would work on different places.
        EXPECT_EQ(walker->Get<Collider>()->Size(), Vec3(1, 2, 1));
        EXPECT_THAT(walker->Object().Child("Bip001/Bip001 Footsteps")->Position(),
                    IsNear(walker->Object().Position(), 0.05f));
    }
    // Many starts of the same walker may take only one explorer from the pool.
    EXPECT_EQ(ZSystem::instance()->explorerPool->Out().size(), 1u);
}

TEST(Walker, WalksUpFacesThePlayerAndKeepsStriking) {
    BattleFrom({2, 0, 9}, Drifter);
    const Ref<ZombieWalk> walker = AwaitWalker();
    EXPECT_TRUE(PlayerGetsHurt());
    // The second loss of health proves that the walker strikes again after its pause and does not
    // stop at one blow.
    EXPECT_TRUE(PlayerGetsHurt());
    const Vec3 toPlayer = TargetPositionZombie::instance()->GetPos() - walker->Object().Position();
    // It has to halt between 1.35 and 1.55 from its target. Since it starts at x = 2, off the
    // straight line, the angle below also shows that it turned towards the player.
    EXPECT_NEAR(glm::length(toPlayer), 1.45f, 0.1f);
    EXPECT_LE(Angle(toPlayer, walker->Object().Forward()), 15);
}

TEST(Walker, FlinchesOnTheSpotGoesOnAndCrawlsOnceALegIsOff) {
    BattleFrom({0, 0, 8});
    const Ref<ZombieWalk> walker = AwaitWalker();
    ASSERT_TRUE(Becomes(walker, ZombieState::Move));
    walker->BeHit({.amount = 1, .part = ZombiePart::BodyUpper, .direction = Axis::Forward});
    // Two frames let the flinch begin before the place is noted. From there until Idle the
    // position must not change at all, so the comparison is exact.
    RunFrames(2);
    const Vec3 hitAt = walker->Object().Position();
    EXPECT_TRUE(IsIn(walker, ZombieState::BeHit));
    ASSERT_TRUE(Becomes(walker, ZombieState::Idle));
    EXPECT_EQ(walker->Object().Position(), hitAt);

    ASSERT_TRUE(Becomes(walker, ZombieState::Move));
    ShootOff(walker, ZombiePart::LeftLegBelow);
    EXPECT_TRUE(PlayerGetsHurt());
    EXPECT_EQ(walker->stateManager->Id(), StateManagerID::Crawl);
    // The speed is taken from originalSpeed, so the crawl is three tenths of the walker's own pace
    // and not of some speed that was already reduced.
    EXPECT_FLOAT_EQ(walker->navAgent->speed, walker->originalSpeed * 0.3f);
}

TEST(Walker, AShieldBearerWhoLosesALegStaysDown) {
    BattleFrom({0, 0, 3}, Officer);
    const Ref<ZombieWalk> walker = AwaitWalker();
    EXPECT_EQ(walker->stateManager->Id(), StateManagerID::BringShield);
    ShootOff(walker, ZombiePart::LeftLegUpper);
    EXPECT_TRUE(PlayerGetsHurt());
    EXPECT_EQ(walker->stateManager->Id(), StateManagerID::Crawl);
}

TEST(Walker, AShieldThatBreaksWhileItsBearerGoesDownDoesNotStandHimUp) {
    BattleFrom({0, 0, 3}, Officer);
    const Ref<ZombieWalk> walker = AwaitWalker();
    ShootOff(walker, ZombiePart::LeftLegUpper);
    ASSERT_TRUE(Becomes(walker, ZombieState::ChangeState));
    // A broken shield normally hands its bearer to the upright manager. Here it breaks while the
    // change to crawling is under way, and the crawl must win. The damage is far more than needed,
    // and the ASSERT below confirms that the shield is really gone.
    walker->BeHit({.amount = 1'000'000, .part = ZombiePart::Shield, .direction = Axis::Forward});
    ASSERT_TRUE(walker->isExplore(ZombiePart::Shield));
    EXPECT_TRUE(PlayerGetsHurt());
    EXPECT_EQ(walker->stateManager->Id(), StateManagerID::Crawl);
}

struct Barrier {
    std::string name;
    float gap;
    float shift = 0;  ///< of its own place from the gap's middle
};
class WalkersAt : public ::testing::TestWithParam<Barrier> {};

TEST_P(WalkersAt, ComeToItBeatItDownAndGoOn) {
    // The walkers start at x = -2 while the gap's middle is at 2.5, so they have to leave the
    // straight way to reach the obstacle.
    BattleFrom({-2, 0, 11}, Sprinter, 4);
    const Ref<ObstacleBase> obstacle = WallOffPlayer(GetParam().name, GetParam().gap, GetParam().shift);
    EXPECT_TRUE(PlayerGetsHurt());
    EXPECT_FALSE(obstacle->IsStanding());
    // The wall stands at z = 7, so a zombie below 5 is clearly past it. The first strike needs
    // only one walker to get through; this asks it of all that live.
    const auto isThrough = [](Ref<ZombieBase> zombie) { return zombie->Object().Position().z < 5; };
    EXPECT_TRUE(RunUntil([&] { return std::ranges::all_of(LivingZombies(), isThrough); }));
}

INSTANTIATE_TEST_SUITE_P(Obstacle, WalkersAt,
                         ::testing::Values(Barrier{"Door", 1.2f, 0.6f}, Barrier{"DoubleDoor", 2.4f},
                                           Barrier{"Fence", 3}, Barrier{"PrisonDoor", 2.4f}, Barrier{"Shutter", 2.6f}),
                         [](const auto& test) { return test.param.name; });

TEST(Walker, BreaksOutOfTheHospitalsYard) {
    BootToBattle({.waves = {{.zombie = Sprinter, .number = 2, .point = SpawnPoint::Yard}}});
    const Ref<ZombieWalk> walker = AwaitWalker();
    ASSERT_TRUE(RunUntil([&] { return static_cast<bool>(walker->curObs); }));
    // Kept before the door falls, because the walker may let go of its obstacle afterwards.
    const Ref<ObstacleBase> door = walker->curObs;
    EXPECT_TRUE(PlayerGetsHurt());
    EXPECT_FALSE(door->IsStanding());
}

TEST(Walker, GoesOnWhenItsDoorFallsWhileItIsFreeToMove) {
    BattleFrom({2.5f, 0, 10});
    const Ref<ObstacleBase> door = WallOffPlayer("DoubleDoor", 2.4f);
    const Ref<ZombieWalk> walker = AwaitWalker();
    ASSERT_TRUE(Becomes(walker, ZombieState::Attack));
    ASSERT_TRUE(Becomes(walker, ZombieState::Idle));
    // Attack followed by Idle puts the walker between two blows, where the attack lock would hold
    // it. With the locks gone the door falls while nothing is pending that would wake the walker,
    // and it still has to go on.
    walker->stateManager->UnLockAll();
    door->Broken();
    EXPECT_TRUE(PlayerGetsHurt());
}

TEST(Walker, OneThatIsRemovedAtADoorLeavesItsListAndGivesItsExplorerBack) {
    BattleFrom({2.5f, 0, 10});
    WallOffPlayer("Fence", 3);
    const Ref<ZombieWalk> walker = AwaitWalker();
    ASSERT_TRUE(Becomes(walker, ZombieState::Attack));
    // The fence is taken from the walker first, since removal ends their tie. Its list must not
    // keep a zombie that has gone, and the explorer must be back in the pool for another.
    const Ref<ObstacleBase> fence = walker->curObs;
    walker->Despawn(true);
    EXPECT_THAT(fence->zombiestucklist, IsEmpty());
    EXPECT_THAT(ZSystem::instance()->explorerPool->Out(), IsEmpty());
}

TEST(Walker, SmashesTheWindowThatItJumpsThrough) {
    // Set on the marker before the walker arrives, as the way of appearing is decided at its
    // start.
    BattleFrom({0, 0, 8})->appearanceType = AppearanceType::Jump_Window_2;
    const Ref<ObjWindow> window = PutFacingPlayer("Window", {0, 0, 9.4f})->Below<ObjWindow>(Which::Active);
    ASSERT_TRUE(Becomes(AwaitWalker(), ZombieState::Move));
    EXPECT_FALSE(window->Object().IsActive());
}

TEST(Walker, OneThatIsCaughtOnItsWaySetsOutAgainOnceNobodyElseIsLeft) {
    constexpr Vec3 Entrance{0, 0, 14};
    BattleFrom(Entrance, Sprinter, 2);
    ASSERT_TRUE(RunUntil([] { return LivingZombies().size() == 2 && LivingZombies()[0]->Object().Position().z < 9; }));
    const Ref<ZombieBase> caught = LivingZombies()[0], free = LivingZombies()[1];
    const Vec3 trap = caught->Object().Position();
    // Four solids close a square around the walker. They stand 1.2 away and are 0.3 thick, which
    // leaves 1.05 free on each side, and their length of 2.7 makes the corners meet.
    for (const float side : {-1.2f, 1.2f}) {
        PutSolid(trap + Vec3(side, 1, 0), {0.3f, 2, 2.7f});
        PutSolid(trap + Vec3(0, 1, side), {2.7f, 2, 0.3f});
    }
    NavMesh::BuildAnew();

    const Ref<PlayerController> player = ZSystem::instance()->player;
    const auto isBack = [&] {
        // The other walker reaches the player meanwhile, so health is refilled at every look to
        // keep the battle from ending.
        player->SetCurHP(100);
        return glm::distance(caught->Object().Position(), Entrance) < 1;
    };
    // While the other lives, the caught one must stay where it is for the whole limit. Only after
    // the kill may it be sent back to within 1 of the entrance.
    EXPECT_FALSE(RunUntil(isBack, MostFrames));
    Kill(free);
    EXPECT_TRUE(RunUntil(isBack, MostFrames));
    EXPECT_TRUE(PlayerGetsHurt());
}

struct Descent {
    WayPointAction action;
    int zombie;
};
class FromALedge : public ::testing::TestWithParam<Descent> {};

// The way point lies on the ledge's very edge, beside the mesh, and the ledge is higher than any clip's drop.
TEST_P(FromALedge, AWalkerComesDownAndReachesThePlayer) {
    const Ref<ZombiePlacement> marker = BattleFrom({0, 3.5f, 10}, GetParam().zombie);
    // The ledge reaches from z = 6.5 to 11.5 with its top at 3.5. The walker starts on it at z =
    // 10, and the way point sits on its front edge.
    PutSolid({0, 1.75f, 9}, {4, 3.5f, 5});
    NavMesh::BuildAnew();
    const Ref<SceneObject> wayPoint = Scenes::Make("WayPoint");
    wayPoint->SetPosition({0, 3.5f, 6.5f});
    wayPoint->SetEuler({0, 180, 0});
    wayPoint->Add<ZombieWayPoint>()->ActionType = GetParam().action;
    marker->Target = {wayPoint};
    EXPECT_TRUE(PlayerGetsHurt());
}

INSTANTIATE_TEST_SUITE_P(WayPoint, FromALedge,
                         ::testing::Values(Descent{WayPointAction::JumNow, Sprinter},
                                           Descent{WayPointAction::StepUpFence, Sprinter},
                                           Descent{WayPointAction::None, Sprinter},
                                           Descent{WayPointAction::JumNow, Officer}));

/// Does one thing to a zombie that could leave a lock held or an agent halted.
void Disturb(ZombieWalk& walker, Random& dice) {
    // Rolls 5 and 6 share the default, so two disturbances in seven undo freezing and slow motion
    // and the zombies get to move now and then.
    switch (dice.Below(7)) {
    // The shift yields one single part bit, from 1 to 32768. One hit in forty passes true, as for
    // a lost part, so that most walkers are not crippled early.
    case 0: return walker.stateManager->BeHit(ZombiePart{1 << dice.Below(16)}, AnimSkill::None, dice.Below(40) == 0);
    case 1: return walker.stateManager->BeHit(ZombiePart::None, AnimSkill{dice.Below(13)}, false);
    case 2: return walker.PauseNavigation();
    case 3: return walker.SetSlowMotion(dice.Below(2) == 0 ? 0 : 0.02f);
    case 4: return walker.FreezeZombie();
    default: walker.UnfreezeZombie(); return walker.ResumeSlowMotion();
    }
}

class Harassed : public ::testing::TestWithParam<int> {};

TEST_P(Harassed, EveryWalkerStillComesToStrikeThePlayer) {
    constexpr int Crowd = 6;
    BattleFrom({1, 0, 9}, GetParam(), Crowd)->appearanceType = AppearanceType::CreepOut;
    WallOffPlayer("DoubleDoor", 2.4f);
    // Seeded with the zombie's row, so the same disturbances come at the same draws in every run
    // and a failure can be repeated.
    Random dice(static_cast<std::uint64_t>(GetParam()));
    const auto step = [] {
        Player().SetCurHP(100);
        RunFrames();
    };
    for (int frame = 0; frame < 1500; ++frame) {
        // A zombie in the middle of something is disturbed about six times as often as one that is
        // free to change, one chance in 8 against one in 50, because interrupted actions are where
        // locks get left behind.
        for (const Ref<ZombieBase> zombie : LivingZombies())
            if (dice.Below(zombie->IsSafeToChangeState() ? 50 : 8) == 0) Disturb(*zombie.As<ZombieWalk>(), dice);
        step();
    }
    // Hits from Disturb go straight to the state manager, so nobody may have died; otherwise the
    // empty street at the end would prove less.
    ASSERT_EQ(std::ssize(LivingZombies()), Crowd);
    // Only freezing and slow motion are lifted here, as they last until someone ends them. No call
    // releases a lock or resumes navigation by name.
    for (const Ref<ZombieBase> zombie : LivingZombies()) {
        zombie->UnfreezeZombie();
        zombie->ResumeSlowMotion();
    }

    // Each that strikes makes room for the next.
    for (int frame = 0; frame < MostFrames && !LivingZombies().empty(); ++frame) {
        // Attacks on the door happen near z = 7 and do not count. Only a walker attacking below z
        // = 2 has reached the player, and its removal frees the place for those behind.
        for (const Ref<ZombieBase> zombie : LivingZombies())
            if (IsIn(zombie.As<ZombieWalk>(), ZombieState::Attack) && zombie->Object().Position().z < 2) Kill(zombie);
        step();
    }
    EXPECT_THAT(LivingZombies(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Kinds, Harassed, ::testing::Values(Sprinter, Officer));

TEST(StopTimer, RunsOutOnlyAfterHalfASecondOfGettingNowhere) {
    StopTimer timer;
    const auto stepsUntilStalled = [&] {
        // A step of 0.005 is below the 0.01 that counts as progress, so each call adds 0.125 s of
        // standing still. The fifth call still says no and the sixth says yes; the count includes
        // the call that reports the stall.
        int steps = 1;
        while (!timer.HasStalled({}, {0.005f, 0, 0}, 0.01f, 0.125f)) ++steps;
        return steps;
    };
    EXPECT_EQ(stepsUntilStalled(), 6);
    // A step of 0.02 is progress and starts the time over, which is why six calls are needed
    // again. RunOut skips the wait altogether, so the very next call reports a stall.
    EXPECT_FALSE(timer.HasStalled({}, {0.02f, 0, 0}, 0.01f, 0.125f));
    EXPECT_EQ(stepsUntilStalled(), 6);
    timer.Reset();
    timer.RunOut();
    EXPECT_EQ(stepsUntilStalled(), 1);
}

}  // namespace
}  // namespace game
