/*
 * Plays a battle whose first wave is the queen and judges her by what can be observed: her state,
 * her position, the health lost on both sides. The fixture boots the battle and stops once she is
 * in Appear, so each test starts from the same point and moves on by awaiting later states.
 * Waiting runs the game itself, so the order of waits and shots matters. Nothing in these tests
 * heals the player, so the lost health adds up from the start.
 */
#include "engine/drawing/Particles.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/hits/BulletHitEvent.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/scene/QueenRootBase.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/bosses/ZombieQueen.hpp"
#include "tests/game/battle/zombies/Kinds.hpp"

namespace game {
namespace {

constexpr int QueenRow = 42, ServantRow = 1;

class Queen : public ::testing::Test {
protected:
    /// Her wave comes first; the second is there to serve her.
    void SetUp() override {
        // The second wave's two zombies and the queen herself make up the three living zombies
        // that are counted after her howl.
        battle = BootToBattle({.waves = {{.zombie = QueenRow, .point = SpawnPoint::Manhole, .wait = 1},
                                         {.wave = 2, .zombie = ServantRow, .number = 2}}});
        // Has to come before AwaitZombie, which runs the battle on; by the time she is in Appear
        // the root can be seen.
        EXPECT_FALSE(RootInSight()) << "the root is hidden until she comes";
        queen = AwaitZombie().As<ZombieQueen>();
        ASSERT_TRUE(Await(ZombieState::Appear));
    }

    // Unlike AwaitState, this leaves the player's wounds alone, so that HealthLost can still be
    // counted afterwards.
    bool Await(ZombieState state) const {
        return RunUntil([&] { return queen->sm.Is(state); }, FramesOfLongFight);
    }

    // The clock starts when Await returns, so for a state she is already in only the rest is
    // measured. A state that is not reached gives 0.
    double SecondsOf(ZombieState state) const {
        return Await(state) ? FightUntil([&] { return !queen->sm.Is(state); }) : 0;
    }

    // A miss gives null, so a test that dereferences the result relies on the root standing in the
    // path of this ray.
    static Ref<QueenRootBase> RootInSight() {
        const std::optional<Hit> hit =
            Physics::CastRay({0.4f, 1.2f, 0}, Axis::Forward, 12, GlobalLayersMask::DynamicObjectMask);
        return hit ? hit->collider->Get<QueenRootBase>() : nullptr;
    }

    static int HealthLost() { return Player().maxHP() - Player().curHP(); }

    Ref<Gameplay> battle;
    Ref<ZombieQueen> queen;
};

TEST_F(Queen, ThrowsFiveBoltsAndThenHowlsForServants) {
    EXPECT_TRUE(queen->isImmune());
    EXPECT_EQ(queen->Object().Position(), RootInSight()->Object().Position());

    ASSERT_TRUE(Await(ZombieState::HowlBack));
    EXPECT_FALSE(queen->isImmune());
    // The wounds are summed since the battle began, so a missed bolt or a sixth one would break
    // the equation.
    EXPECT_EQ(HealthLost(), 5 * queen->damage);
    EXPECT_THAT(queen->Object().Position(), IsNear(queen->rootBase->flyBox->Child(0)->Position(), 0.001f));
    EXPECT_TRUE(queen->howlEff->IsActive());

    // Run no frames between the wait for HowlBack and this line, or the howl would be measured too
    // short.
    EXPECT_NEAR(SecondsOf(ZombieState::HowlBack), ZombieQueen::HOWL_DURATION, 0.5);
    EXPECT_FALSE(queen->howlEff->IsActive());
    EXPECT_THAT(LivingZombies(), ::testing::SizeIs(3));
    EXPECT_EQ(AwaitHurt(), queen->damage);
}

TEST_F(Queen, ShotsAtHerRootBringHerDownWhereSheCanBeKilled) {
    ASSERT_TRUE(Await(ZombieState::Attack));
    const Ref<QueenRootBase> root = RootInSight();
    EXPECT_TRUE(root->mark->IsActive());
    // Twice the plain armour value leaves her protected here; the test of her second life uses a
    // hundred times the value to break through.
    ShootAt(queen, ZombiePart::Head, 2 * queen->armor);
    EXPECT_TRUE(queen->protector->IsProtected()) << "the root multiplies her armour";
    // These hits go to the root's object and not to the queen, so they bring her down while her
    // own health stays full.
    for (int shot = 0; shot < 20; ++shot) BulletHitEvent{}.SendTo(root->Object());
    EXPECT_EQ(queen->curTotalHP, queen->totalHP);

    ASSERT_TRUE(Await(ZombieState::WaitingToAttack));
    EXPECT_EQ(queen->Object().Position().y, 0);
    EXPECT_EQ(HealthLost(), 0) << "the fall has broken her attack off";
    EXPECT_EQ(queen->attack_counter, 0);
    EXPECT_FALSE(root->mark->IsActive());
    // On the ground the shot counts in full: 100 damage takes exactly 100 off her health.
    ShootAt(queen, ZombiePart::BodyUpper, 100);
    EXPECT_EQ(queen->curTotalHP, queen->totalHP - 100);
    EXPECT_NEAR(SecondsOf(ZombieState::WaitingToAttack), ZombieQueen::STUN_DURATION, 0.5);

    ASSERT_TRUE(Await(ZombieState::Attack));
    EXPECT_GT(queen->Object().Position().y, 1);
    Kill(queen);
    if (!queen->isDead()) Kill(queen);  // her armour may have taken the first blow
    ASSERT_TRUE(Await(ZombieState::Dead));
    // She was killed in the air, above height 1, so she needs time to fall before her height can
    // be 0.
    RunSeconds(2);
    EXPECT_EQ(queen->Object().Position().y, 0);
    // Two seconds have already run, so the battle must be over within eight seconds of her death.
    EXPECT_LT(FightUntil([&] { return battle->IsOver(); }), 6);
}

TEST_F(Queen, ALooseObjectInTheWayOfHerBoltSparesThePlayer) {
    const Ref<SceneObject> cover = Scenes::Make("Cover");
    // The sphere of radius 1 is centred on the player, so a bolt aimed at the player meets the
    // cover first.
    cover->SetPosition(Player().Object().Position());
    cover->SetLayer(Layer::DynamicObjects);
    cover->Add<Collider>()->SetSphere(1);
    // An attack broken off at once would also leave the player unhurt, so it must first be shown
    // to have lasted.
    ASSERT_GT(SecondsOf(ZombieState::Attack), 1);
    EXPECT_EQ(HealthLost(), 0);
}

TEST_F(Queen, ASecondLifeFromThePoolBeginsLikeTheFirst) {
    ASSERT_TRUE(Await(ZombieState::Attack));
    ShootAt(queen, ZombiePart::Head, 100 * queen->armor);
    ASSERT_TRUE(Await(ZombieState::BeHit));
    // Without a boss in the hub her leaving does not end the battle.
    ZSystem::instance()->boss = nullptr;
    queen->Despawn(true);

    // Getting the very same object back is the point: anything left over from the first life, such
    // as the broken armour, would show below.
    ASSERT_EQ(BringOnRow(QueenRow), queen);
    ASSERT_TRUE(Await(ZombieState::Appear));
    EXPECT_TRUE(queen->protector->IsProtected());
    ASSERT_TRUE(Await(ZombieState::Howl));
    // The first life ended in the middle of an attack, so a bolt count carried over from it would
    // change this sum.
    EXPECT_EQ(HealthLost(), 5 * queen->damage);
}

}  // namespace
}  // namespace game
