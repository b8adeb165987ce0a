/*
 * Covers damage that is not a plain bullet: blasts, flames, burning over time and ice, together
 * with slow motion and the pace they leave a walker with. Blast and BeHitSkill spread damage over
 * the parts, while Scorch sends a flame through BeHit as a head hit that also sets the zombie
 * alight. Fire goes on working in later frames, so those tests run the battle and watch the total.
 */
#include "game/battle/scene/Flame.hpp"
#include "game/battle/zombies/equipment/Equipment.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "tests/game/battle/zombies/InBattle.hpp"

namespace game {
namespace {

using SkillHits = InBattle;

void Scorch(Ref<ZombieBase> zombie, int amount) {
    zombie->BeHit({.amount = amount, .part = ZombiePart::Head, .direction = Axis::Forward, .byFlameThrower = true});
}

TEST_F(SkillHits, HurtEveryPartAtOnce) {
    const Ref<ZombieBase> zombie = BringOn();
    Blast(zombie, 15);
    EXPECT_EQ(zombie->curHeadHP, 185);
    EXPECT_EQ(zombie->curRLegHP, 5);
    Blast(zombie, 5, Skill_Type::Fire, true);
    // The four limbs are gone, 20 - 15 - 5 = 0 each, and the zombie is dead although the blasts
    // came to just 20.
    EXPECT_EQ(zombie->numOfDeadPart(), 4);
    EXPECT_TRUE(zombie->isDeadAlready);
    EXPECT_EQ(battle->CountZBDeadAtOneSkill, 1);
    EXPECT_TRUE(RunUntil([&] { return zombie->myRagdoll != nullptr; }, 10));
}

TEST_F(SkillHits, NoSlowMotionIceOrLightningChangesHowFastALostLegOrAngerLetsItWalk) {
    const Ref<ZombieBase> zombie = BringOn();
    // Taken as a share of the original speed, so the fixture's tiny walking speed cancels out.
    const auto pace = [&] { return zombie->moveSpeed / zombie->originalSpeed; };
    // 1.5 stands for anger and 0.3 for a lost leg. Slow motion multiplies with them, 0.02 * 1.5 =
    // 0.03, and once it or the ice ends the factor must be back unchanged.
    for (const float lasting : {1.5f, 0.3f}) {
        zombie->SetMoveSpeedFactor(lasting);
        zombie->SetSlowMotion(0.02f);
        EXPECT_FLOAT_EQ(pace(), 0.02f * lasting);
        zombie->ResumeSlowMotion();
        EXPECT_FLOAT_EQ(pace(), lasting);
        zombie->FreezeZombie();
        zombie->UnfreezeZombie();
        EXPECT_FLOAT_EQ(pace(), lasting);
    }

    // The other order: the factor arrives during the slow motion, waits behind it and shows in
    // full when it ends.
    zombie->SetSlowMotion(0.02f);
    zombie->SetMoveSpeedFactor(1.5f);
    EXPECT_LT(pace(), 0.1f) << "anger does not break the slow motion";
    zombie->ResumeSlowMotion();
    EXPECT_FLOAT_EQ(pace(), 1.5f);
}

TEST_F(SkillHits, AngerMakesOneThatCrawlsCrawlHalfAsFastAgain) {
    const Ref<ZombieBase> zombie = BringOn();
    zombie->SlowDown();
    const float crawl = zombie->moveSpeed;
    // Howled at twice, yet the factor is 1.5 and not 1.5 * 1.5 = 2.25: anger does not pile up.
    for (int howl = 0; howl < 2; ++howl) hub->zombilePool->AllZombiesAngry();
    EXPECT_FLOAT_EQ(zombie->moveSpeed, crawl * 1.5f);
}

TEST_F(SkillHits, AFlameSparesHeadAndLimbsAndIsCriticalOnce) {
    const Ref<ZombieBase> zombie = BringOn();
    const Ref<Flame> flame = Scenes::Make("Flame")->Add<Flame>();
    flame->SetOn(false);
    flame->isCrit = true;
    zombie->BeHitSkill({.amount = 30,
                        .skill = AnimSkill::OnFire1,
                        .direction = Axis::Forward,
                        .type = Skill_Type::FireEnvir,
                        .flame = flame});
    EXPECT_EQ(zombie->curBodyHP, 50);
    EXPECT_EQ(zombie->curHeadHP, 200);
    EXPECT_EQ(zombie->curLArmHP, 20);
    EXPECT_EQ(zombie->onFireDamage, 12);
    // The hit uses up the flame's critical mark, so the next one from the same flame is an
    // ordinary hit.
    EXPECT_FALSE(flame->isCrit);
}

TEST_F(SkillHits, DamageOverTimeWearsAHatDownInPlaceOfTheHead) {
    const Ref<ZombieBase> zombie = BringOn(WithHat);
    const Ref<Equipment> hat = zombie->zombieEquipment->HatEquip;
    zombie->ReduceHPBySkill(AnimSkill::Fire, 10);
    EXPECT_EQ(hat->totalHp - hat->curHP, 10);
    EXPECT_EQ(zombie->curHeadHP, 200);
    EXPECT_EQ(zombie->curTotalHP, 90);
    // This makes 20 in all, as much as each limb holds, and it kills although the total stood at
    // 90 before.
    zombie->ReduceHPBySkill(AnimSkill::Fire, 10);
    EXPECT_TRUE(zombie->isDeadAlready);
}

TEST_F(SkillHits, AFireTicksUntilItKillsOrGoesOut) {
    const Ref<ZombieBase> doomed = BringOn(), singed = BringOn();
    Scorch(doomed, 25);
    Scorch(singed, 3);
    // The scorch itself has already taken 25 percent of the head's 200, so the list starts at 50
    // and each tick then takes 10.
    std::vector<int> health{doomed->curTotalHP};
    ASSERT_TRUE(RunUntil([&] {
        // Noted just when it changes, so the list holds one entry for each tick and not one for
        // each frame.
        if (doomed->curTotalHP != health.back()) health.push_back(doomed->curTotalHP);
        return doomed->isDeadAlready;
    }));
    EXPECT_THAT(health, ElementsAre(50, 40, 30, 20, 10, 0));

    RunSeconds(4);
    EXPECT_FALSE(singed->beingFire);
    // The scorch of 3 costs 6 and leaves 94; the burning then takes about 23 more before it goes
    // out, with 2 points of leeway.
    EXPECT_NEAR(singed->curTotalHP, 94 - 23, 2);
}

TEST_F(SkillHits, AFlameThatKillsByTheHeadAtOnceIsAnswered) {
    const Ref<ZombieBase> zombie = BringOn();
    // The hit takes the whole total by itself, so the death must not depend on a later tick of the
    // fire.
    Scorch(zombie, 50);
    RunFrames();
    EXPECT_TRUE(zombie->isDeadAlready);
}

TEST_F(SkillHits, IceHoldsFlinchesBackUntilALegComesOff) {
    const Ref<ZombieBase> zombie = BringOn();
    zombie->FreezeZombie();
    Shoot(zombie, ZombiePart::BodyUpper, 5);
    RunSeconds(1);
    EXPECT_NE(zombie->stateManager->currentState, ZombieState::BeHit);
    EXPECT_LE(zombie->listHpShow.size(), 1u);

    // Exactly the leg's 20 points, so it comes off, which ends the ice and hands the zombie to the
    // crawling states.
    Shoot(zombie, ZombiePart::LeftLegBelow, 20);
    RunFrames();
    EXPECT_FALSE(zombie->beingFrozen);
    EXPECT_TRUE(RunUntil([&] { return zombie->stateManager->Id() == StateManagerID::Crawl; }));
}

TEST_F(SkillHits, AFrozenZombieShattersAndLeavesNoBody) {
    // Bullet and flame must both lead to the shattering, and each death must count as one kill.
    for (const bool byFlame : {false, true}) {
        const Ref<ZombieBase> zombie = BringOn();
        zombie->FreezeZombie();
        byFlame ? Scorch(zombie, 50) : Shoot(zombie, ZombiePart::Head, 50);
        EXPECT_TRUE(zombie->isDeadByIceExplosion());
        EXPECT_TRUE(zombie->isDeadAlready);
        ASSERT_TRUE(RunUntil([&] { return zombie->isDespawned(); }, 10));
        EXPECT_THAT(zombie->skinnedMesh, IsEmpty());
    }
    EXPECT_EQ(battle->zombieKilled, 2);
}

TEST_F(SkillHits, SlowMotionCountsForMoreThanIce) {
    const Ref<ZombieBase> zombie = BringOn();
    zombie->SetOriginalSpeed(2);
    zombie->SetSlowMotion(0.02f);
    zombie->FreezeZombie();
    // The slowdowns do not multiply: 2 * 0.02 = 0.04 holds with the ice on top, and the ice keeps
    // it there after the slow motion has ended.
    EXPECT_FLOAT_EQ(zombie->moveSpeed, 0.04f);
    zombie->ResumeSlowMotion();
    EXPECT_FLOAT_EQ(zombie->moveSpeed, 0.04f);
    EXPECT_FALSE(zombie->IsSafeToChangeState());
    zombie->UnfreezeZombie();
    EXPECT_FLOAT_EQ(zombie->moveSpeed, 2);
    EXPECT_TRUE(zombie->IsSafeToChangeState());
}

}  // namespace
}  // namespace game
