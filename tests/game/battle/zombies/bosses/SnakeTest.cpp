/*
 * Fights a snake of five heads, three of which attack while two wait in reserve. Each head has its
 * own state machine and a fifth of the snake's health, and the snake keeps a total that must agree
 * with what its heads lose. Most tests start from SnakeReadyToFight, because the snake is immune
 * until it reaches Idle. They then wait for an attacking head and shoot its parts, or set health
 * directly to reach a rare case.
 */
#include "engine/animation/Animator.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/RadaObjectController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/bosses/snake/ZombieGiantSnake.hpp"
#include "game/battle/zombies/bosses/snake/ZombieGiantSnakeHead.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "tests/game/battle/zombies/bosses/Monsters.hpp"

namespace game {
namespace {

using enum ZombieState;
using SnakeHead = Ref<ZombieGiantSnakeHead>;
using ::testing::ElementsAre;
using ::testing::UnorderedElementsAre;

constexpr int SnakeBattle = 555, SnakeRow = 60, SnakePoint = 14;

Ref<ZombieGiantSnake> BringOnSnake() { return BringOnRow(SnakeRow, SnakePoint).As<ZombieGiantSnake>(); }

Ref<ZombieGiantSnake> SnakeReadyToFight() {
    BootToHeldBattle(SnakeBattle);
    const Ref<ZombieGiantSnake> snake = BringOnSnake();
    EXPECT_TRUE(AwaitState(snake, Idle));
    return snake;
}

/// With the player's gun. False when the snake is immune.
bool ShootHead(SnakeHead head, ZombiePart part) { return head->Part(part)->BeHit({}, Axis::Forward, false); }

// Does not heal the player while waiting. If several heads attack in the same frame, the last one
// in the order of heads is returned.
SnakeHead AwaitAttacker(Ref<ZombieGiantSnake> snake) {
    SnakeHead attacker;
    EXPECT_TRUE(RunUntil([&] {
        for (const SnakeHead head : snake->heads)
            if (head->sm.Is(Attack)) attacker = head;
        return attacker != nullptr;
    }));
    return attacker;
}

// Two hits on BodyBelow break off an attack, so the head must be attacking when they land;
// AwaitAttacker sees to that.
SnakeHead SendAttackerDown(Ref<ZombieGiantSnake> snake) {
    const SnakeHead head = AwaitAttacker(snake);
    ShootHead(head, ZombiePart::BodyBelow);
    ShootHead(head, ZombiePart::BodyBelow);
    EXPECT_TRUE(AwaitState(head, ClimbDown));
    return head;
}

TEST(Snake, RisesImmuneWithThreeHeadsThenBitesAndSpits) {
    BootToHeldBattle(SnakeBattle);
    const Ref<ZombieGiantSnake> snake = BringOnSnake();
    const auto heads = snake->heads;
    EXPECT_EQ(ZSystem::instance()->boss, snake);
    EXPECT_FALSE(ShootHead(heads[0], ZombiePart::Head));

    ASSERT_TRUE(AwaitState(snake, Idle));
    EXPECT_FALSE(snake->isImmune());
    EXPECT_THAT(snake->attackingHeads, UnorderedElementsAre(heads[0], heads[3], heads[4]));
    // A head in reserve cannot be hit, because its collider is switched off until it comes up.
    EXPECT_FALSE(heads[1]->Part(ZombiePart::Head)->fastCollider->isActive);

    const auto isBallInTheAir = [&] {
        return std::ranges::any_of(snake->GetAllPoisons(), [](auto ball) { return ball->IsActive(); });
    };
    int bites = 0, balls = 0;
    // Bites and spits come in no fixed order, so it goes on until both have been seen, but for at
    // most twenty strikes.
    for (int strike = 0; strike < 20 && (bites == 0 || balls == 0); ++strike) {
        PlayerController& player = Player();
        player.SetCurHP(player.maxHP());
        ASSERT_TRUE(RunUntil([&] { return isBallInTheAir() || player.curHP() < player.maxHP(); }));
        const bool isSpit = isBallInTheAir();
        ++(isSpit ? balls : bites);
        // A bite has already cost health when the wait ends, so the loss is read directly. A spat
        // ball is still in the air, so its hit has to be awaited first.
        EXPECT_EQ(isSpit ? AwaitHurt() : player.maxHP() - player.curHP(), snake->damage);
    }
    EXPECT_GT(bites, 0);
    EXPECT_GT(balls, 0);
}

TEST(Snake, TwoHitsOnTheSacSendAHeadDownAndTheLastDownRiseAgain) {
    const Ref<ZombieGiantSnake> snake = SnakeReadyToFight();
    const SnakeHead first = AwaitAttacker(snake);
    EXPECT_TRUE(first->mark_point->IsActive());
    // Only the first of these three shots hits the sac. The other two must not count towards the
    // pair needed, so the head is still attacking twenty frames later.
    for (const ZombiePart part : {ZombiePart::BodyBelow, ZombiePart::BodyUpper, ZombiePart::Head})
        ShootHead(first, part);
    RunFrames(20);
    ASSERT_TRUE(first->sm.Is(Attack));

    ShootHead(first, ZombiePart::BodyBelow);
    // The second hit on the sac breaks the attack off before it can hurt the player.
    EXPECT_EQ(AwaitHurt(120), 0);
    EXPECT_TRUE(first->sm.Is(ClimbDown));
    EXPECT_FALSE(first->mark_point->IsActive());

    const SnakeHead second = SendAttackerDown(snake);
    const SnakeHead third = SendAttackerDown(snake);
    // After three descents the list holds those same heads, the latest first; that one then
    // returns to Idle and can be hit again.
    EXPECT_THAT(snake->attackingHeads, ElementsAre(third, second, first));
    ASSERT_TRUE(AwaitState(third, Idle));
    EXPECT_TRUE(third->Part(ZombiePart::Head)->fastCollider->isActive);
}

TEST(Snake, AnArrowPointsToAHeadForAsLongAsItAttacks) {
    const SnakeHead head = AwaitAttacker(SnakeReadyToFight());
    const auto hasArrow = [&] {
        // Other heads may have arrows too, so only an active one that points to this head's mark
        // counts.
        return std::ranges::any_of(Scenes::All<RadaObjectController>(Which::Active),
                                   [&](auto arrow) { return arrow->PointsTo(head->mark_point); });
    };
    EXPECT_TRUE(hasArrow());
    ShootHead(head, ZombiePart::BodyBelow);
    ShootHead(head, ZombiePart::BodyBelow);
    ASSERT_TRUE(AwaitState(head, ClimbDown));
    EXPECT_FALSE(hasArrow());
}

TEST(Snake, AHeadThatDiesOnItsWayDownIsNotCalledUpAgain) {
    const Ref<ZombieGiantSnake> snake = SnakeReadyToFight();
    const SnakeHead head = SendAttackerDown(snake);
    // Starts the death through the animator while the head is still climbing down.
    head->anim->Trigger("Dead");
    ASSERT_TRUE(AwaitState(head, Dead));
    SendAttackerDown(snake);
    SendAttackerDown(snake);
    EXPECT_THAT(snake->attackingHeads, ::testing::Not(::testing::Contains(head)));
    // The list is back at three without the dead head, so another one has taken its place.
    EXPECT_EQ(snake->attackingHeads.size(), 3u);
}

TEST(Snake, ABlastIsChargedToTheHeadHitLastAndNoFurther) {
    const Ref<ZombieGiantSnake> snake = SnakeReadyToFight();
    // With 1000 total health each head has 200. If the shot takes 10, the head is left with 190
    // and the snake with 990, so both differences are 10.
    const int share = snake->totalHP / 5;
    const SnakeHead hit = snake->heads[3], other = snake->heads[0];
    ShootHead(hit, ZombiePart::BodyUpper);
    EXPECT_EQ(share - hit->hp, snake->totalHP - snake->curTotalHP);

    // Takes two shares off the total without naming a head. The head hit last pays until it is at
    // 0, and the rest is not passed on: the other head keeps its full share and the snake lives.
    snake->curTotalHP -= 2 * share;
    ASSERT_TRUE(AwaitState(hit, Dead));
    EXPECT_EQ(hit->hp, 0);
    EXPECT_EQ(other->hp, share);
    EXPECT_FALSE(snake->isDead());
}

TEST(Snake, AGrenadeAndItsFireTakeAShareOfItsHealthAndNotItsLife) {
    const Ref<ZombieGiantSnake> snake = SnakeReadyToFight();
    const Row<SkillSpAbConfig> grenade = ZSystem::instance()->GetTotalFireSkill();
    Player().UseFireSpAb(snake->attackingHeads.back()->Object().Position() + Axis::Up * 2.f);
    EXPECT_NEAR(snake->totalHP - snake->curTotalHP, snake->totalHP * grenade->percentdamageonboss / 100, 1);

    // Fire for half the total health comes on top of the grenade's share, and still must not kill.
    snake->ReduceHPBySkill(AnimSkill::Fire, snake->totalHP / 2);
    EXPECT_FALSE(snake->isDead());
}

TEST(Snake, DiesWithItsLastHeadThoughARemainderIsLeft) {
    const Ref<ZombieGiantSnake> snake = SnakeReadyToFight();
    for (const SnakeHead head : snake->attackingHeads) head->hp = 0;
    ASSERT_TRUE(AwaitState(snake->heads[1], Idle));
    // With three heads dead only the two reserves remain, so the list shrinks to two, and
    // headCollider has to move to a head that is still alive.
    EXPECT_THAT(snake->attackingHeads, UnorderedElementsAre(snake->heads[1], snake->heads[2]));
    EXPECT_EQ(snake->headCollider, snake->attackingHeads[0]->Part(ZombiePart::Head)->fastCollider);

    // Shares are rounded down, so up to 4 points belong to no head: 1004 / 5 is 200, and five
    // heads account for only 1000. The snake must die with its heads despite this remainder.
    snake->curTotalHP = 4;
    snake->KillAllHeads();
    RunFrames(2);
    EXPECT_TRUE(snake->isDeadAlready);
    EXPECT_TRUE(RunUntil([] { return Gameplay::instance()->showwingame; }, FramesOfLongFight));
}

TEST(Snake, InASecondLifeItsDeadHeadsAreBackAndLoseEachHitOnce) {
    const Ref<ZombieGiantSnake> snake = SnakeReadyToFight();
    snake->heads[0]->hp = 0;
    ASSERT_TRUE(AwaitState(snake->heads[0], Dead));
    ZSystem::instance()->boss = nullptr;  // or its leaving would win the battle
    snake->Despawn(true);

    // The same object must come back from the pool, or nothing would be proved about resetting the
    // head that died.
    ASSERT_EQ(BringOnSnake(), snake);
    ASSERT_TRUE(AwaitState(snake, Idle));
    const SnakeHead head = snake->heads[0];
    EXPECT_TRUE(head->Part(ZombiePart::Head)->fastCollider->isActive);
    ShootHead(head, ZombiePart::BodyUpper);
    // Head and snake must lose the same amount; a hit counted twice on one side only, after the
    // second start, would make them differ.
    EXPECT_EQ(snake->totalHP / 5 - head->hp, snake->totalHP - snake->curTotalHP);
}

}  // namespace
}  // namespace game
