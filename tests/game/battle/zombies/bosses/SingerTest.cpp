/*
 * Tests the singer in a held battle, brought on at a point chosen by each test. The tests cover
 * the anger that her first wound spreads, her way through an obstacle to the player, her death,
 * the limited harm of a grenade and the pause on a patrol. Several checks follow a shot with no
 * frame in between and so demand that the change happens within the hit itself.
 */
#include "engine/navigation/NavAgent.hpp"
#include "game/battle/ZombiePace.hpp"
#include "game/battle/zombies/body/ZombieSbApEffControl.hpp"
#include "game/battle/zombies/bosses/harbour/ZombieSinger.hpp"
#include "game/battle/zombies/obstacles/ObstacleBase.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "tests/game/battle/zombies/bosses/Monsters.hpp"

namespace game {
namespace {

using enum ZombieState;

constexpr int SingerBattle = 654, SingerRow = 61, DrifterRow = 1;
constexpr int Tavern = 12, FishMarket = 15;

Ref<ZombieSinger> BringOnSinger(int point) { return BringOnRow(SingerRow, point).As<ZombieSinger>(); }

TEST(Singer, HerFirstWoundAngersAllWhoAreThere) {
    BootToHeldBattle(SingerBattle);
    const Ref<ZombieSinger> singer = BringOnSinger(FishMarket), other = BringOnSinger(FishMarket);
    const Ref<ZombieBase> drifter = BringOnRow(DrifterRow, FishMarket);
    // Unlike the snake, she is not registered as the boss, even with two of her present.
    EXPECT_EQ(ZSystem::instance()->boss, nullptr);
    EXPECT_TRUE(singer->sm.Is(Move));

    ShootAt(singer, ZombiePart::BodyUpper, 1);
    EXPECT_TRUE(singer->sm.Is(Howl));
    EXPECT_TRUE(other->sm.Is(Howl));
    EXPECT_FLOAT_EQ(drifter->moveSpeed, 1.5f * drifter->originalSpeed);
    // The anger reaches those present at the moment of the wound; a zombie that arrives later
    // keeps its original speed.
    const Ref<ZombieBase> latecomer = BringOnRow(DrifterRow, FishMarket);
    EXPECT_FLOAT_EQ(latecomer->moveSpeed, latecomer->originalSpeed);

    ASSERT_TRUE(AwaitState(singer, ZombieState::Run));
    EXPECT_LT(glm::distance(singer->Object().Position(), singer->explorer->Position()), 0.5f);
    // Sets a pace and takes it back. Her speed must return to the doubled running speed, neither
    // to the original one nor to one doubled again.
    singer->SetSlowMotion(ZombiePace::Rage);
    singer->ResumeSlowMotion();
    EXPECT_FLOAT_EQ(singer->navAgent->speed, 2 * singer->originalSpeed);

    // The gaps between hits cycle from one to seven frames: hit 0 waits 1, hit 6 waits 7, hit 7
    // waits 1 again. However the hits fall, she must be in BeHit after each and still reach Attack
    // in the end.
    for (int hit = 0; hit < 30; ++hit) {
        ShootAt(singer, ZombiePart::BodyUpper, 1);
        EXPECT_TRUE(singer->sm.Is(BeHit));
        RunFrames(hit % 7 + 1);
    }
    EXPECT_TRUE(AwaitState(singer, Attack));
}

TEST(Singer, BreaksOutOfTheTavernStrikesAndDiesOnce) {
    BootToHeldBattle(SingerBattle);
    const Ref<ZombieSinger> singer = BringOnSinger(Tavern);
    ASSERT_TRUE(RunUntil([&] { return singer->curObs != nullptr; }));
    // Keeps its own reference, because the door is checked after she has passed it and curObs may
    // have changed by then.
    const Ref<ObstacleBase> door = singer->curObs;
    EXPECT_EQ(AwaitHurt(), singer->damage);
    EXPECT_FALSE(door->IsStanding());
    EXPECT_EQ(AwaitHurt(2 * 60), singer->damage);

    ShootAt(singer, ZombiePart::BodyUpper, singer->totalHP);
    ASSERT_TRUE(RunUntil([&] { return singer->isDespawned(); }));
    // A blow already under way when she died must not land after she has despawned.
    EXPECT_EQ(AwaitHurt(4 * 60), 0);
    EXPECT_TRUE(singer->sm.Is(Dead));
    EXPECT_EQ(singer->explorer, nullptr);
}

TEST(Singer, AGrenadeTakesAShareOfHerHealthAndNotHerLife) {
    BootToHeldBattle(SingerBattle);
    const Ref<ZombieSinger> singer = BringOnSinger(FishMarket);
    const Row<SkillSpAbConfig> grenade = ZSystem::instance()->GetTotalFireSkill();
    singer->zombieSbApEffControl->InitializeSpAb(*grenade, singer->Object().Position(), Skill_Type::Fire, true, 0);
    // The loss is a percentage of total health: at 20 percent, 1000 health would lose 200. The
    // tolerance of 1 allows for rounding.
    EXPECT_NEAR(singer->totalHP - singer->curTotalHP, singer->totalHP * grenade->percentdamageonboss / 100, 1);
}

TEST(Singer, StandsFiveSecondsAtThePointOfAPatrol) {
    BootToHeldBattle(SingerBattle);
    const Ref<ZombieSinger> singer = BringOnSinger(FishMarket);
    singer->curBehavior = ZombieBehavior::Move;
    singer->loopPos = {"here", "there"};
    // The target lies three units ahead with a radius of 1, so she has to walk a little before she
    // stands.
    singer->CurTargetPos = singer->Object().Position() + 3.f * singer->Object().Forward();
    singer->curTargetPosRadius = 1;
    singer->ChangeDestination();

    ASSERT_TRUE(AwaitState(singer, Stand));
    // The two runs straddle the five seconds: after 4.8 the first point is still at the front,
    // after 5.2 it has given way to the next.
    RunSeconds(4.8f);
    EXPECT_EQ(singer->loopPos.front(), "here");
    RunSeconds(0.4f);
    EXPECT_EQ(singer->loopPos.front(), "there");
}

}  // namespace
}  // namespace game
