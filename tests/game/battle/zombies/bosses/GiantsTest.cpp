#include "engine/animation/Animator.hpp"
#include "engine/assets/Image.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/hits/BulletHit.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/Combo.hpp"
#include "game/battle/scene/ButcherPositionManager.hpp"
#include "game/battle/scene/WeakPointMark.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/bosses/ZombieBossButcher.hpp"
#include "game/battle/zombies/bosses/ZombieTroll.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/framework/ZUtil.hpp"
#include "tests/game/battle/zombies/Kinds.hpp"

// Each boss in its shipped mission, for which its bundle is downloaded. The player never shoots, and is kept alive.

namespace game {
namespace {

constexpr int ChiefsBattle = 153, GreenTrollsBattle = 253, TrollsBattle = 255, ButchersBattle = 355, RockysBattle = 455;

class Giants : public ::testing::Test {
protected:
    Ref<ZombieBase> boss;
    int hurt = 0;  ///< what the player has lost in all
    bool sparesServants = false;

    void Meet(int battleId) {
        standins::Install();
        BootToBattle(battleId);
        ASSERT_TRUE(Until([] { return ZSystem::instance()->boss && ZSystem::instance()->boss->IsActing(); }, 200));
        boss = ZSystem::instance()->boss;
    }

    bool Until(const std::function<bool()>& isDone, int seconds = 30) {
        return RunUntil(
            [&] {
                PlayerController& player = Player();
                hurt += player.maxHP() - player.curHP();
                player.SetCurHP(player.maxHP());
                for (const Ref<ZombieBase> zombie : LivingZombies())
                    if (!zombie->IsBoss() && !sparesServants) Kill(zombie);
                return isDone();
            },
            60 * seconds);
    }

    bool UntilShown(std::string_view state) {
        return Until([&] { return boss->Get<Animator>()->State() == state; }) && (RunFrames(2), true);
    }

    /// The damage of the next blow that lands.
    int NextBlow() {
        hurt = 0;
        Until([&] { return hurt > 0; });
        return hurt;
    }

    void BreakArmour() { ShootAt(boss, ZombiePart::LeftLegUpper, boss->armor); }
    float Distance() const {
        return glm::distance(boss->Object().Position(), ZombieWalkingBase::OriginalDestination());
    }
    static std::vector<Ref<WeakPointMark>> Marks() { return Scenes::All<WeakPointMark>(Which::Active); }

    int LossTo(ZombiePart part, int amount) {
        const int before = boss->curTotalHP;
        ShootAt(boss, part, amount);
        return before - boss->curTotalHP;
    }

    Ref<OBThrowByZombie> InTheAir() const {
        for (const Ref<SceneObject> thrown : boss->ThrownObjects())
            if (thrown->IsActive() && !thrown->InParents<ZombieBase>()) return thrown->Get<OBThrowByZombie>();
        return nullptr;
    }

    /// Whether a bullet from the player's eye that is aimed at it hits it first.
    static bool CanBeShot(const OBThrowByZombie& thrown) {
        const Vec3 eye = Player().Object().Position();
        const Vec3 beyond = eye + 2.f * (thrown.obThrow->Position() - eye);
        std::vector<Hit> boxes;
        std::vector<BulletHit> hits;
        return ZUtil::GetZombieColForGun(eye, beyond, 0, boxes) &&
               ZUtil::GetZombiePartColForGun(eye, beyond, boxes, 0, 100, false, hits, nullptr) &&
               hits.front().hitObject == thrown.obThrow;
    }

    void ExpectDeathToWinAfter(double seconds) {
        if (boss->protector->IsProtected()) BreakArmour();
        ShootAt(boss, ZombiePart::BodyUpper, boss->totalHP);
        const double killed = Clock::GameTime();
        ASSERT_TRUE(Until([] { return ZSystem::instance()->IsWin(); }));
        EXPECT_NEAR(Clock::GameTime() - killed, seconds, 0.4);
        EXPECT_TRUE(Until([] { return Gameplay::instance()->showwingame; }));
    }

    /// Takes the boss off the field without winning, and brings the same object on again with this row.
    void LiveAgain(int row) {
        ZSystem::instance()->boss = nullptr;
        boss->Despawn(true);
        ASSERT_EQ(BringOnRow(row, 0), boss);
    }
};

TEST_F(Giants, TheChiefIsWeakInTheArmWhileHeStrikesAndBrokenArmourKnocksHimBack) {
    Meet(ChiefsBattle);
    const int killsBeforeHim = Gameplay::instance()->currentZombieDestroyed;
    EXPECT_GT(killsBeforeHim, 5);
    EXPECT_TRUE(boss->isImmune());
    ASSERT_TRUE(Until([] { return !Marks().empty(); }));
    const float reach = Distance();
    EXPECT_NEAR(reach, 1.5f + 1.5f * boss->Object().LocalScale().x, 0.2f);
    const Ref<FastCollider> forearm = boss->Object().Descendant("Bip001 R Forearm")->Get<FastCollider>();
    EXPECT_LT(glm::distance(Marks().front()->Object().Position(), forearm->colliderNodes.front().GetWorldCenter()),
              0.2f);
    EXPECT_EQ(NextBlow(), boss->damage);

    // An eighth of his armour's points breaks it there, and his next blow never lands.
    ASSERT_TRUE(Until([] { return Marks().empty(); }) && Until([] { return !Marks().empty(); }));
    EXPECT_EQ(LossTo(ZombiePart::RightArmBelow, boss->armor / 8 + 1), 0);
    EXPECT_EQ(LossTo(ZombiePart::RightArmBelow, 10), 80);
    hurt = 0;
    ASSERT_TRUE(Until([&] { return boss->stateManager->currentState == ZombieState::Move; }));
    EXPECT_EQ(hurt, 0);
    EXPECT_NEAR(Distance(), reach + 3, 0.5f);
    EXPECT_EQ(LossTo(ZombiePart::RightArmBelow, 10), 10);

    EXPECT_TRUE(Until([&] { return boss->protector->IsProtected(); }));
    ExpectDeathToWinAfter(2.5);
    EXPECT_EQ(Gameplay::instance()->currentZombieDestroyed, killsBeforeHim) << "his bar stands in the counter's place";
}

TEST_F(Giants, RockyThrowsStonesThatCanBeShotDownAndKeepsTwoOfThemFromLifeToLife) {
    Meet(RockysBattle);
    ASSERT_TRUE(UntilShown("Attack_Throwing"));
    EXPECT_TRUE(boss->weakpoints->HasWeak(ZombiePart::BodyUpper));
    ASSERT_TRUE(Until([&] { return bool(InTheAir()); }));
    EXPECT_FALSE(boss->weakpoints->HasWeak(ZombiePart::BodyUpper));
    const Ref<OBThrowByZombie> first = InTheAir();
    EXPECT_EQ(NextBlow(), boss->damage);

    ASSERT_TRUE(Until([&] { return bool(InTheAir()); }));
    const Ref<OBThrowByZombie> second = InTheAir();
    EXPECT_NE(second, first);
    boss->FreezeZombie();
    RunFrames(2);
    const Vec3 frozenAt = second->Object().Position();
    RunFrames(60);
    EXPECT_LT(glm::distance(second->Object().Position(), frozenAt), 0.1f);
    boss->UnfreezeZombie();
    RunFrames(30);
    EXPECT_TRUE(CanBeShot(*second));
    second->Behit({}, Whole(boss->rightAimBoss), false);
    EXPECT_FALSE(second->Object().IsActive());

    // A stagger makes him drop the stone that he holds.
    ASSERT_TRUE(UntilShown("Attack_Throwing"));
    const float before = Distance();
    BreakArmour();
    ASSERT_TRUE(UntilShown("Idle"));
    EXPECT_NEAR(Distance(), before + 2, 0.5f);
    EXPECT_FALSE(first->Object().IsActive());

    // A slow motion that outlasts one life does not slow the stones of the next.
    boss->SetSlowMotion(0.01f);
    LiveAgain(boss->zombieConfig->zombieId);
    EXPECT_THAT(Scenes::All<OBThrowByZombie>(Which::Any), ::testing::SizeIs(2));
    ASSERT_TRUE(UntilShown("Attack_Throwing"));
    EXPECT_THAT(Marks(), ::testing::SizeIs(1));
    ASSERT_TRUE(Until([&] { return bool(InTheAir()); }));
    const Ref<OBThrowByZombie> third = InTheAir();
    EXPECT_TRUE(Until([&] { return third->reach; }, 5));
    const int combo = KillCombo()->currentCombo;
    ExpectDeathToWinAfter(3.5);
    EXPECT_GT(KillCombo()->currentCombo, combo) << "his kill pays like any other";
}

TEST_F(Giants, TheButcherFiresAfterThreeLeapsAndComesWithTheKnifeAfterTheFourth) {
    Meet(ButchersBattle);
    const Ref<ZombieBossButcher> butcher = boss.As<ZombieBossButcher>();
    std::vector<Ref<SceneObject>>& points = ButcherPositionManager::instance()->MovingCheckPoint;
    Vec3 last;
    for (int leap = 0; leap < 3; ++leap) {
        ASSERT_TRUE(UntilShown("JumpLand") && UntilShown("AttackGun"));
        EXPECT_NE(std::exchange(last, boss->Object().Position()), boss->Object().Position());
        EXPECT_TRUE(Until([&] { return InTheAir() && CanBeShot(*InTheAir()); }, 3));
    }

    // One who walks where he lands is crushed.
    ASSERT_TRUE(UntilShown("JumpIdle"));
    sparesServants = true;
    const Ref<ZombieWalkingBase> walker = BringOnRow(1, 0).As<ZombieWalkingBase>();
    walker->Object().SetPosition(points.front()->Position() + Axis::Forward * 0.5f);
    walker->navAgent->PlaceAt(walker->Object().Position());
    ASSERT_TRUE(UntilShown("AttackKnife"));
    EXPECT_TRUE(walker->isDead());
    EXPECT_FALSE(boss->isDead());
    sparesServants = false;

    EXPECT_EQ(boss->Object().Position(), points.front()->Position());
    EXPECT_TRUE(boss->weakpoints->HasWeak(ZombiePart::Head));
    EXPECT_THAT(Marks(), Not(IsEmpty()));

    // With one other point he has no choice; and armour that breaks in the air waits for his landing.
    points.resize(2);
    ASSERT_TRUE(UntilShown("JumpLand") && UntilShown("JumpIdle"));
    BreakArmour();
    ASSERT_TRUE(UntilShown("JumpLand"));
    EXPECT_EQ(boss->Object().Position(), points.back()->Position());
    EXPECT_TRUE(boss->protector->IsBroken());
    ASSERT_TRUE(UntilShown("Behit") && UntilShown("Idle"));
    EXPECT_FALSE(boss->protector->IsBroken());
    EXPECT_EQ(boss->Get<Animator>()->Get("AttackGun"), 0);

    ASSERT_TRUE(UntilShown("AttackGun"));
    ExpectDeathToWinAfter(1.5);
    EXPECT_TRUE(Until([&] { return butcher->Knife->IsActive(); }));
}

TEST(ButchersLeap, RisesAsHighAsItIsLongWithinBoundsAndEndsOnTheGround) {
    const Vec3 far = ZombieBossButcher::PointOfLeap({}, {10, 0, 0}, 0.5f);
    EXPECT_FLOAT_EQ(far.x, 7.5f);
    EXPECT_FLOAT_EQ(far.y, 6);
    EXPECT_FLOAT_EQ(ZombieBossButcher::PointOfLeap({}, {1, 0, 0}, 0.5f).y, 3);
    EXPECT_EQ(ZombieBossButcher::PointOfLeap({}, {10, 0, 0}, 1.05f), Vec3(10, 0, 0));
}

TEST_F(Giants, TheTrollsChargeDoublesHisBlowUnlessHisArmIsShotAndThenHeComesTheOtherWay) {
    Meet(TrollsBattle);
    const Vec3 start = boss->Object().Position(), box = boss->Get<Collider>()->Size();
    ASSERT_TRUE(UntilShown("Howl"));
    EXPECT_TRUE(boss->isImmune());
    const float firstSide = boss->Object().Position().x;
    sparesServants = true;
    EXPECT_TRUE(Until([] { return LivingZombies().size() > 1; }, 5));
    sparesServants = false;

    EXPECT_EQ(NextBlow(), boss->damage);
    EXPECT_FALSE(boss->isImmune());
    EXPECT_EQ(NextBlow(), 2 * boss->damage);

    ASSERT_TRUE(UntilShown("Attack"));
    BreakArmour();
    ASSERT_TRUE(UntilShown("Behit") && UntilShown("Increase"));
    EXPECT_THAT(Marks(), ::testing::SizeIs(1));
    ShootAt(boss, ZombiePart::LeftArmUpper, Whole(boss->rightAimBoss) + 1);
    RunFrames(20);
    EXPECT_EQ(boss->Get<Animator>()->State(), "Increase");
    ShootAt(boss, ZombiePart::RightArmUpper, Whole(boss->rightAimBoss) + 1);
    hurt = 0;
    ASSERT_TRUE(UntilShown("PowFail") && UntilShown("Move"));
    EXPECT_LT(glm::distance(boss->Object().Position(), start), 0.5f);
    EXPECT_EQ(boss->Get<Collider>()->Size(), box);
    ASSERT_TRUE(UntilShown("Howl"));
    EXPECT_EQ(hurt, 0);
    EXPECT_LT(boss->Object().Position().x * firstSide, 0);

    ASSERT_TRUE(UntilShown("Attack"));
    ExpectDeathToWinAfter(3.5);
}

TEST_F(Giants, TheYoungTrollIsGreenAllOver) {
    Meet(GreenTrollsBattle);
    EXPECT_EQ(boss->Object().Below<SkinnedRenderer>(Which::Active)->MaterialOf(1)->picture,
              boss.As<ZombieTroll>()->greenTexture);
}

}  // namespace
}  // namespace game
