#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/navigation/NavSurface.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Hit.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/ZombiePace.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/battle/zombies/obstacles/ObstacleBase.hpp"
#include "game/battle/zombies/pool/ZombiePlacement.hpp"
#include "game/battle/zombies/specials/ZombieScientist.hpp"
#include "game/framework/ZUtil.hpp"
#include "tests/game/battle/zombies/Kinds.hpp"

// Dog, boomer, toad, venom thrower and scientist, as they are shipped.

namespace game {
namespace {

// Rows of the region's zombie table.
constexpr int Drifter = 1, Constable = 8, Hound = 20, Spitter = 21, Bloater = 22, Toad = 23, Researcher = 24;
constexpr int FramesOfPatience = 60 * 4;

ZombiePlacement& Marker() {
    return *Gameplay::instance()->zombieSpawnPoints[SpawnPoint::Street]->Get<ZombiePlacement>();
}

/// It faces the player.
Ref<ZombieBase> BringOnAt(int row, const Vec3& place) {
    Marker().Object().SetPosition(place);
    Marker().Object().SetLocalScale(0.01f);
    Marker().zombieRotate = 180;
    return BringOnRow(row, SpawnPoint::Street);
}

/// One that hardly moves.
Ref<ZombieBase> StandAt(int row, const Vec3& place) {
    const Ref<ZombieBase> zombie = BringOnAt(row, place);
    zombie->SetOriginalSpeed(0.01f);
    zombie->SetMoveSpeedFactor(1);
    return zombie;
}

bool Becomes(Ref<ZombieBase> zombie, ZombieState state) {
    return RunUntil([&] { return zombie->stateManager->currentState == state; }, FramesOfLongFight);
}

double SecondsUntilGone(Ref<ZombieBase> zombie) {
    const double start = Clock::GameTime();
    EXPECT_TRUE(RunUntil([&] { return zombie->isDespawned(); }, FramesOfLongFight));
    return Clock::GameTime() - start;
}

void ShootDown(Ref<ZombieBase> zombie) { ShootAt(zombie, ZombiePart::BodyUpper, zombie->curTotalHP); }

void HitBySkill(Ref<ZombieBase> zombie, int amount, Skill_Type type) {
    zombie->BeHitSkill({.amount = amount, .direction = Axis::Forward, .type = type});
}

int TimesPlayerWasHit() { return Gameplay::instance()->CountPlayerBehit; }

float DistanceOf(Ref<ZombieBase> zombie) {
    const Vec3 place = zombie->Object().Position();
    return glm::length(Vec2(place.x, place.z));
}

/// A wall across the street at z = 7, with a fence as its only gap.
Ref<ObstacleBase> FenceOffPlayer() {
    constexpr float Gap = 2, WallLength = 40;
    for (const float side : {-1.f, 1.f}) {
        const Ref<SceneObject> wall = Scenes::Make("Wall");
        wall->SetPosition({side * (Gap + WallLength) / 2, 2, 7});
        wall->Add<NavSurface>()->size = {WallLength, 4, 0.3f};
    }
    const Ref<SceneObject> fence =
        Scenes::CopyAt(Resources::Get<Template>("Prefab/Obstacles/Fence"), {0, 0, 7}, FromEuler({0, 180, 0}));
    NavMesh::BuildAnew();
    return fence->Below<ObstacleBase>(Which::Active);
}

// The dog

TEST(Dog, BitesFromALeapAwayWhichGrowsWithItsSize) {
    BootToEmptyBattle({Hound});
    for (const float scale : {1.f, 2.f}) {
        const Ref<ZombieBase> dog = BringOnAt(Hound, {0, 0, 9});
        dog->Object().SetLocalScale(scale);
        EXPECT_EQ(AwaitHurt(), dog->damage);
        EXPECT_EQ(AwaitHurt(FramesOfPatience), dog->damage);
        EXPECT_NEAR(DistanceOf(dog), 1.5f + 1.5f * scale, 0.2f);
        dog->Despawn(true);
    }
}

TEST(Dog, ThatIsBlownAwayComesToRestOnTheGround) {
    BootToEmptyBattle({Hound});
    const Ref<ZombieBase> dog = BringOnAt(Hound, {0, 0, 9});
    RunSeconds(0.5);
    Kill(dog);
    RunSeconds(3.5);
    const Ref<SceneObject> hips = dog->Object().Child("Bip001");
    ASSERT_TRUE(hips->Get<Body>());
    EXPECT_NEAR(hips->Position().y, 0.25f, 0.3f);
}

// Boomer and toad

TEST(Boomer, BlowsItselfUpAtThePlayerAndHurtsThemWhereverItIsThen) {
    const Ref<Gameplay> battle = BootToEmptyBattle({Bloater});
    const Ref<ZombieBase> boomer = BringOnAt(Bloater, {0, 0, 5});
    ASSERT_TRUE(Becomes(boomer, ZombieState::Dead));
    EXPECT_NEAR(DistanceOf(boomer), 2.5f, 0.1f);
    EXPECT_EQ(battle->currentZombieDestroyed, 1);
    EXPECT_EQ(TimesPlayerWasHit(), 0);

    boomer->Object().SetPosition({0, 0, 20});
    Kill(boomer);
    EXPECT_EQ(AwaitHurt(), boomer->damage);
    EXPECT_TRUE(boomer->isDespawned());
    EXPECT_EQ(battle->currentZombieDestroyed, 1);
}

TEST(Exploders, ThatAreKilledBurstAfterTheirCountdownAndHurtOnlyFromClose) {
    BootToEmptyBattle({Bloater, Toad});
    const struct {
        int row;
        float distance;
        double countdown;
        int hits;
    } cases[] = {{Bloater, 10, 1.3, 0}, {Bloater, 3, 1.3, 1}, {Toad, 10, 0, 0}, {Toad, 2.6f, 0, 1}};
    for (const auto& test : cases) {
        SCOPED_TRACE(fmt::format("row {} at {}", test.row, test.distance));
        const int before = TimesPlayerWasHit();
        const Ref<ZombieBase> zombie = StandAt(test.row, {0, 0, test.distance});
        ShootDown(zombie);
        EXPECT_NEAR(SecondsUntilGone(zombie), test.countdown, 0.1);
        EXPECT_EQ(TimesPlayerWasHit() - before, test.hits);
    }
}

TEST(Boomer, ThatLeavesBeforeItsCountdownEndsBlastsOnce) {
    BootToEmptyBattle({Bloater});
    const Ref<ZombieBase> boomer = BringOnAt(Bloater, {0, 0, 3});
    ASSERT_TRUE(Becomes(boomer, ZombieState::Dead));
    RunSeconds(0.2);
    boomer->Despawn(true);
    RunSeconds(2);
    EXPECT_EQ(TimesPlayerWasHit(), 1);
}

TEST(Boomer, KilledInTheRageWaitsForItsEnd) {
    const Ref<Gameplay> battle = BootToEmptyBattle({Bloater});
    const Ref<ZombieBase> boomer = StandAt(Bloater, {0, 0, 9});
    battle->timePow = 5;
    battle->currentTimePow = 3.5f;
    boomer->SetSlowMotion(ZombiePace::Rage);
    ShootDown(boomer);
    EXPECT_NEAR(SecondsUntilGone(boomer), 1.3 + 1.5, 0.1);
}

TEST(Exploders, OnlyTheBoomerFlinchesAndCatchesFire) {
    BootToEmptyBattle({Bloater, Toad});
    const Ref<ZombieBase> boomer = StandAt(Bloater, {-1, 0, 9}), toad = StandAt(Toad, {1, 0, 9});
    for (const Ref<ZombieBase> zombie : {boomer, toad}) HitBySkill(zombie, 7, Skill_Type::FireEnvir);
    RunFrames(2);
    EXPECT_EQ(boomer->stateManager->currentState, ZombieState::BeHit);
    EXPECT_TRUE(boomer->beingFire);
    EXPECT_EQ(boomer->onFireDamage, 3);
    EXPECT_NE(toad->stateManager->currentState, ZombieState::BeHit);
    EXPECT_FALSE(toad->beingFire);
    EXPECT_EQ(toad->curTotalHP, toad->totalHP - 7);
}

TEST(Exploders, TheBoomerWaitsAtAFenceUntilTheToadHasBrokenItAndBothGoOn) {
    BootToEmptyBattle({Bloater, Toad});
    const Ref<ObstacleBase> fence = FenceOffPlayer();
    const Ref<ZombieBase> boomer = BringOnAt(Bloater, {-0.5f, 0, 9.5f});
    ASSERT_TRUE(RunUntil([&] { return boomer->curObs == fence; }));
    RunSeconds(3);
    EXPECT_EQ(boomer->stateManager->currentState, ZombieState::Idle);
    EXPECT_GT(DistanceOf(boomer), 7);

    const Ref<ZombieBase> toad = BringOnAt(Toad, {0.8f, 0, 10});
    ASSERT_TRUE(Becomes(toad, ZombieState::Attack));
    EXPECT_LT(toad->Object().Position().y, 0.2f);
    ASSERT_TRUE(RunUntil([&] { return !fence->IsStanding(); }, FramesOfLongFight));
    EXPECT_EQ(AwaitHurt(), toad->damage);
    EXPECT_EQ(AwaitHurt(), boomer->damage);
}

TEST(Toad, HopsOverItsShadowAndHangsInTheAirWhileTheBattleStands) {
    BootToEmptyBattle({Toad});
    const Ref<ZombieBase> toad = BringOnAt(Toad, {0, 0, 12});
    const auto height = [&] { return toad->Object().Position().y; };
    for (int hop = 0; hop < 2; ++hop) {
        ASSERT_TRUE(RunUntil([&] { return height() < 0.15f; }));
        ASSERT_TRUE(RunUntil([&] { return height() > 0.35f; }));
    }
    EXPECT_LT(toad->Object().Child("Ground")->Position().y, 0.2f);

    const Vec3 place = toad->Object().Position();
    toad->SetSlowMotion(ZombiePace::Frozen);
    RunSeconds(0.5);
    EXPECT_THAT(toad->Object().Position(), IsNear(place, 0.02f));
}

// The venom thrower

TEST(Venom, SpitsFromItsRangeAndTheEffectPoolGetsEachSpitBack) {
    BootToEmptyBattle({Spitter});
    const Ref<ZombieBase> venom = BringOnAt(Spitter, {0, 0, 5});
    for (int spit = 0; spit < 2; ++spit) EXPECT_EQ(AwaitHurt(), venom->damage);
    EXPECT_GT(DistanceOf(venom), 3.3f);

    venom->Despawn(true);
    RunSeconds(5);
    for (const Ref<SceneObject> effect : EffectPoolManager::instance()->pool->Out())
        EXPECT_FALSE(effect->Get<OBThrowByZombie>());
}

TEST(Venom, ThatHasLostAPartComesUpToStrikeAndStandsAgainInItsNextLife) {
    BootToEmptyBattle({Spitter});
    const Ref<ZombieBase> venom = BringOnAt(Spitter, {0, 0, 4});
    const Vec3 upright = venom->Get<Collider>()->Size();
    ShootAt(venom, ZombiePart::LeftLegUpper, venom->curLLegHP);
    venom->misspart = ZombiePart::LeftLegUpper;
    venom->CallOnMissPartChange();
    EXPECT_EQ(AwaitHurt(), venom->damage);
    EXPECT_LT(DistanceOf(venom), 1.6f);
    EXPECT_EQ(venom->Get<Collider>()->Size(), Vec3(1, 2, 2.5f));

    venom->Despawn(true);
    ASSERT_EQ(BringOnAt(Spitter, {0, 0, 9}), venom);
    EXPECT_EQ(venom->Get<Collider>()->Size(), upright);
}

TEST(Venom, DiesInFlamesThatKillItsNeighboursButOnlyHalfAPoliceman) {
    BootToEmptyBattle({Spitter, Drifter, Constable});
    const Ref<ZombieBase> near = StandAt(Drifter, {1.5f, 0, 9}), far = StandAt(Drifter, {0, 0, 12.5f});
    const Ref<ZombieBase> policeman = StandAt(Constable, {-1.5f, 0, 9}), venom = StandAt(Spitter, {0, 0, 9});
    ShootDown(venom);
    EXPECT_LT(SecondsUntilGone(venom), 0.1);
    EXPECT_TRUE(near->isDeadAlready);
    EXPECT_EQ(far->curTotalHP, far->totalHP);
    EXPECT_EQ(policeman->curTotalHP, policeman->totalHP / 2);
    EXPECT_EQ(TimesPlayerWasHit(), 0);
}

TEST(Venom, BurnsAPlayerWhoKillsItFromCloseUnlessItWasFrozen) {
    BootToEmptyBattle({Spitter});
    for (const bool isFrozen : {true, false}) {
        const Ref<ZombieBase> venom = StandAt(Spitter, {0, 0, 2.5f});
        if (isFrozen) venom->FreezeZombie();
        ShootDown(venom);
        SecondsUntilGone(venom);
        EXPECT_EQ(TimesPlayerWasHit(), isFrozen ? 0 : 1);
    }
}

// The scientist

Ref<OBThrowByZombie> AwaitFlaskInHand(Ref<ZombieScientist> scientist) {
    EXPECT_TRUE(RunUntil([&] { return scientist->goPoisons.InHand() != nullptr; }, FramesOfLongFight));
    return scientist->goPoisons.InHand();
}

bool IsInTheWayOfBullets(const OBThrowByZombie& flask) {
    std::vector<Hit> hits;
    ZUtil::GetZombieColForGun(Player().Object().Position(), flask.obThrow->Position(), 0, hits);
    const auto isOfFlask = [&](const Hit& hit) { return hit.collider->Object().IsAtOrBelow(flask.Object()); };
    return std::ranges::any_of(hits, isOfFlask);
}

TEST(Scientist, ThrowsTwoFlasksInTurnWhichCanBeKnockedFromHisHandOrShotDown) {
    BootToEmptyBattle({Researcher});
    const Ref<ZombieScientist> scientist = BringOnAt(Researcher, {-1, 0, 13}).As<ZombieScientist>();
    const Ref<OBThrowByZombie> first = AwaitFlaskInHand(scientist);
    EXPECT_NEAR(DistanceOf(scientist), 11.6f, 0.5f);
    EXPECT_FALSE(IsInTheWayOfBullets(*first));
    ShootAt(scientist, ZombiePart::BodyUpper, 1);
    RunSeconds(0.4);
    EXPECT_FALSE(first->Object().IsAtOrBelow(scientist->Object()));

    ASSERT_EQ(AwaitFlaskInHand(scientist), first);
    ASSERT_TRUE(RunUntil([&] { return !scientist->goPoisons.InHand(); }));
    EXPECT_TRUE(IsInTheWayOfBullets(*first));
    first->Behit(first->Object().Position(), first->health, false);
    EXPECT_NE(AwaitFlaskInHand(scientist), first);
    EXPECT_EQ(TimesPlayerWasHit(), 0);
    EXPECT_EQ(AwaitHurt(), scientist->damage);
}

TEST(Scientist, WalksOnUntilHeSeesThePlayer) {
    BootToEmptyBattle({Researcher});
    const Ref<SceneObject> wall = Scenes::Make("Wall");
    wall->SetLayer(Layer::Ground);
    wall->SetPosition({0, 2, 8});
    wall->Add<Collider>()->SetBox({10, 4, 0.2f});
    const Ref<ZombieScientist> scientist = BringOnAt(Researcher, {0, 0, 10}).As<ZombieScientist>();
    AwaitFlaskInHand(scientist);
    EXPECT_NEAR(DistanceOf(scientist), 7, 0.7f);
}

TEST(Scientist, AtALongRangePointThrowsFromThereAndHisFlaskWaitsInThePause) {
    BootToEmptyBattle({Researcher});
    Marker().longRangeAttack = true;
    const Vec3 balcony{0, 5, 18};
    const Ref<ZombieScientist> scientist = BringOnAt(Researcher, balcony).As<ZombieScientist>();
    AwaitFlaskInHand(scientist);
    ASSERT_TRUE(RunUntil([&] { return !scientist->goPoisons.InHand(); }));
    scientist->SetSlowMotion(ZombiePace::Frozen);
    EXPECT_EQ(AwaitHurt(FramesOfPatience), 0);
    scientist->ResumeSlowMotion();
    EXPECT_EQ(AwaitHurt(FramesOfPatience), scientist->damage);
    EXPECT_THAT(scientist->Object().Position(), IsNear(balcony, 0.05f));
}

TEST(Scientist, TakesHisFlaskWithHimAndBurstsToHalfABody) {
    BootToEmptyBattle({Researcher});
    const Ref<ZombieScientist> scientist = BringOnAt(Researcher, {0, 0, 10}).As<ZombieScientist>();
    AwaitFlaskInHand(scientist);
    ASSERT_TRUE(RunUntil([&] { return !scientist->goPoisons.InHand(); }));
    ShootDown(scientist);
    RunSeconds(1.2);
    EXPECT_TRUE(scientist->FullModel->IsOn());
    RunSeconds(0.2);
    EXPECT_FALSE(scientist->FullModel->IsOn());
    EXPECT_TRUE(scientist->HalfModel->IsOn());
    SecondsUntilGone(scientist);
    EXPECT_EQ(TimesPlayerWasHit(), 0);
}

}  // namespace
}  // namespace game
