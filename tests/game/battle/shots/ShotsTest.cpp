#include <sanitizer/allocator_interface.h>

#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/hud/AutoTargetCrosshair.hpp"
#include "game/battle/scene/MyTrail.hpp"
#include "game/battle/scene/ZEnvironment.hpp"
#include "tests/game/battle/AtTheRange.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using Shots = AtTheRange;

constexpr int HomingGun = 14;

struct ShotKind {
    std::string name;
    int gunId;
    GunType kind;
    int hurt;  ///< of two zombies that stand two steps apart; 0 where that is left to chance

    friend void PrintTo(const ShotKind& shot, std::ostream* out) { *out << shot.name; }
};

class EachShotKind : public AtTheRange, public ::testing::WithParamInterface<ShotKind> {};

TEST_P(EachShotKind, HurtsWhatItIsAimedAtAndCountsAsOneHitOrAsNone) {
    Enter(GetParam().gunId);
    ASSERT_EQ(gun->Kind(), GetParam().kind);
    const Ref<ZombieBase> target = PutUp(Tough, 5), neighbour = PutUp(Tough, 5, 1.2f);
    AimAt(ChestOf(target));
    RunSeconds(0.4);

    FireOnce();
    RunFrames(2);
    DrawPicture("Shot" + GetParam().name);
    RunSeconds(1.5);

    EXPECT_GT(DamageOf(target), 0);
    if (GetParam().hurt > 0) EXPECT_EQ(DamageOf(neighbour) > 0, GetParam().hurt == 2);
    EXPECT_THAT(battle->listGunFireInBattle, ElementsAre(GetParam().gunId));
    EXPECT_EQ(battle->numberOfShootedAmmoOnZombie, 1);
    EXPECT_TRUE(battle->HasHitWithEveryShot());

    AimAt(player->Object().Position() + Axis::Up);
    RunSeconds(0.4);
    FireOnce();
    RunSeconds(1.5);
    EXPECT_EQ(battle->numberOfShootedAmmoOnZombie, 1);
    EXPECT_FALSE(battle->HasHitWithEveryShot());
}

INSTANTIATE_TEST_SUITE_P(Shots, EachShotKind,
                         ::testing::Values(ShotKind{"Bullet", Gun::Rifle, GunType::Normal, 1},
                                           ShotKind{"Minigun", Gun::Minigun, GunType::MiniGun, 1},
                                           ShotKind{"Pellets", Gun::Shotgun, GunType::ShotGun, 1},
                                           ShotKind{"Missiles", HomingGun, GunType::AutoAim, 2},
                                           ShotKind{"Grenade", 7, GunType::MiniGrenades, 2},
                                           ShotKind{"Lightning", 11, GunType::Lightning, 2},
                                           ShotKind{"ShockWave", 16, GunType::ShockWave, 0},
                                           ShotKind{"Flame", 5, GunType::Flame, 0},
                                           ShotKind{"Bolt", Gun::Crossbow, GunType::Crossbow, 1}),
                         ::testing::PrintToStringParamName());

TEST_F(Shots, ABulletStopsInTheFirstZombieAndInRageGoesThroughAll) {
    Enter(Gun::Pistol);
    gun->fatalPercent = 0;
    const Ref<ZombieBase> front = PutUp(Tough, 4), back = PutUp(Tough, 7);

    EXPECT_TRUE(ShootThrough(front));
    EXPECT_EQ(DamageOf(front), gun->damage);
    EXPECT_EQ(DamageOf(back), 0);

    player->PlayerPow();
    gunfire->FireDoneEventByOther({.from = ChestOf(front) - Axis::Forward * 2.f,
                                   .to = ChestOf(back) + Axis::Forward,
                                   .shooter = player->Object(),
                                   .damage = 11});
    EXPECT_EQ(DamageOf(front), gun->damage + 11);
    EXPECT_EQ(DamageOf(back), 11);
    EXPECT_EQ(battle->numberOfShootedAmmoOnZombie, 0) << "a drone would hide the player's misses";
}

TEST_F(Shots, ABulletHurtsAZombieOnceButEachPelletCounts) {
    Enter(Gun::Shotgun);
    gun->fatalPercent = 0;
    const Ref<ZombieBase> zombie = PutUp(Tough, 2.5f);
    std::vector<Ref<SceneObject>> alreadyHit;
    for (const auto part : {zombie->bodyPart, zombie->headPart})
        gunfire->BulletHitZombie({.to = Axis::Forward}, part, ChestOf(zombie), &alreadyHit);
    EXPECT_EQ(DamageOf(zombie), gun->damage);

    gunfire->FireDoneShotgun({.kind = GunType::ShotGun,
                              .from = ChestOf(zombie) - Axis::Forward * 1.2f,
                              .to = ChestOf(zombie) + Axis::Forward});
    EXPECT_EQ(DamageOf(zombie), gun->damage * (1 + gun->gunConfig->bulletCount));
    EXPECT_EQ(gunfire->listPointTrail.size(), gun->gunConfig->bulletCount);

    gunfire->DrawBullet({1, 2, 3}, 0.02f, 1);
    EXPECT_EQ(gunfire->listPointTrail.size(), gun->gunConfig->bulletCount);
    EXPECT_EQ(gunfire->listPointTrail[1].pointDest, Vec3(1, 2, 3));
    RunFrames(2);
    EXPECT_THAT(gunfire->listPointTrail, IsEmpty());
}

TEST_F(Shots, ABoltThatLandsGoesThroughAsManyAsItsBowAllows) {
    Enter(Gun::Crossbow);
    ASSERT_EQ(gun->gunConfig->penetrateLimit_(), 2);
    const Ref<ZombieBase> first = PutUp(Tough, 4), second = PutUp(Tough, 6), third = PutUp(Tough, 8);

    const Shot landing{
        .kind = GunType::Crossbow, .from = ChestOf(first) - Axis::Forward, .to = ChestOf(third) + Axis::Forward};
    EXPECT_TRUE(gunfire->FireDoneArrow(landing, nullptr));

    EXPECT_GT(DamageOf(second), 0);
    EXPECT_EQ(DamageOf(third), 0);
}

class AtArmsLength : public AtTheRange, public ::testing::WithParamInterface<int> {};

TEST_P(AtArmsLength, AZombieCanStillBeShotInTheHead) {
    Armed::Enter({GetParam()}, {.waves = {{}}});
    const Ref<ZombieBase> zombie = AwaitZombie();
    FightUntil([&] { return player->curHP() < player->maxHP(); });

    // It leans over the player: its head is less than a metre away, and its chest far below the crosshair.
    const auto aim = [&] { AimAt(zombie->headCollider->colliderNodes.at(0).GetWorldCenter()); };
    aim();
    RunSeconds(0.2);
    aim();
    FireOnce();
    RunSeconds(0.5);

    EXPECT_GT(DamageOf(zombie), 0);
}

INSTANTIATE_TEST_SUITE_P(Shots, AtArmsLength, ::testing::Values(Gun::Pistol, HomingGun));

TEST_F(Shots, TwoKillsByOneShotPayOnce) {
    Enter(Gun::Sniper);
    const Ref<ZombieBase> front = PutUp(Frail, 6), back = PutUp(Frail, 7.2f);
    AimAt(ChestOf(front));

    FireOnce();
    RunSeconds(1);

    ASSERT_TRUE(front->isDead() && back->isDead());
    EXPECT_EQ(player->countMultiMegaKill, 1);
    EXPECT_EQ(battle->comboKillBonus, 10);
    EXPECT_EQ(battle->numberOfShootedAmmoOnZombie, 1);

    battle->totalReward.clear();
    gunfire->CheckMultiKill(1);
    EXPECT_THAT(battle->totalReward, IsEmpty());
    gunfire->CheckMultiKill(5);
    EXPECT_THAT(battle->totalReward, ElementsAre(::testing::Field(&ConfigLuckyMissionGiftRecord::number, 10)));
}

TEST_F(Shots, AHomingGunLocksTheNearestFirstAndGivesEachAsManyMissiles) {
    Enter(HomingGun);
    const Ref<ZombieBase> far = PutUp(Tough, 9, -1), near = PutUp(Tough, 6, 0.5f);
    PutUp(Tough, 4, 2.5f);  // near the line of sight, but outside the cone
    AimAt(player->Object().Position() + Axis::Up);
    RunSeconds(0.2);
    AimAt(player->Object().Position() + Axis::Forward);
    RunSeconds(0.2);
    EXPECT_THAT(gunfire->listTarget, ElementsAre(near->bodyPart->fastCollider, far->bodyPart->fastCollider));

    FireOnce();
    EXPECT_EQ(Scenes::All<MyTrail>(Which::Active).size(), 6u) << "five, rounded up to three each";

    Kill(near);
    RunSeconds(0.2);
    EXPECT_THAT(gunfire->listTarget, ElementsAre(far->bodyPart->fastCollider));

    AimAt(player->Object().Position() + Vec3(0, 1, 0.5f));
    RunSeconds(0.2);
    EXPECT_THAT(gunfire->listTarget, IsEmpty());
    for (const Ref<AutoTargetCrosshair> mark : gunfire->autoTargetCrosshair)
        EXPECT_TRUE(mark->isFree() && !mark->crosshair->IsOn());
}

TEST_F(Shots, AHomingGunLocksAThrownStoneByItsOwnPlace) {
    Enter(HomingGun);
    const Ref<ZombieBase> thrower = PutUp(Tough, 2);
    const auto foot = std::ranges::find_if(thrower->fastColliders, [](Ref<FastCollider> shape) {
        return shape->Get<ZombiePartDetectOnHit>()->part == ZombiePart::LeftLegBelow;
    });
    ASSERT_NE(foot, thrower->fastColliders.end());
    (*foot)->Get<ZombiePartDetectOnHit>()->part = ZombiePart::Stone;
    ZEnvironment::instance()->fastColliderSpawned.push_back(*foot);

    AimAt(thrower->headCollider->colliderNodes.at(0).GetWorldCenter());
    RunSeconds(0.2);
    EXPECT_THAT(gunfire->listTarget, ElementsAre(thrower->bodyPart->fastCollider));
}

TEST_F(Shots, AMissileAtAZombieThatIsAllHeadGoesToTheHead) {
    Enter(HomingGun);
    const Ref<ZombieBase> zombie = PutUp(Tough, 6);
    AimAt(ChestOf(zombie));
    RunSeconds(0.2);
    zombie->fastColliders = {zombie->headPart->fastCollider};
    gunfire->percentAutoAimHitHead = 0;
    struct Wounds : Tracked {
        std::vector<ZombiePart> parts;
        void Note(ZombiePart part) { parts.push_back(part); }
    } wounds;
    zombie->OnHpDecreased.Add(&wounds, &Wounds::Note);

    FireOnce();
    RunSeconds(1.5);

    EXPECT_EQ(wounds.parts, std::vector(5, ZombiePart::Head));
}

TEST_F(Shots, OnlyAHomingShotAtTheSceneryClearsTheFlagOfFullAccuracy) {
    Enter(Gun::Pistol);
    AimAt(player->getStandingPosition() + Axis::Forward * 3.f);
    FireOnce();
    EXPECT_TRUE(battle->IsFullAccuracy);

    TakeUp(HomingGun);
    RunSeconds(1);
    FireOnce();
    EXPECT_FALSE(battle->IsFullAccuracy);
}

TEST(Pellets, StrayByTheAngleAtMost) {
    Random::Shared().Script({10, Pi / 2});
    EXPECT_THAT(Gunfire::RandomPoint({}, {0, 0, 10}, 45.001f), IsNear(Vec3(0, 10, 10), 0.001f));
}

bool isCountingAllocations = false;
int allocations = 0;

TEST_F(Shots, AllocateNothingOnceWarm) {
    Enter(Gun::Rifle);
    AimAt(ChestOf(PutUp(Tough, 2.5f)));
    Input::Feed::KeyDown(Key::LeftMouse);
    // Each of the sounds fills a pool of its own first.
    for (int second = 0; second < 30; ++second) {
        gun->SetCurBullet(gun->clipSize);
        RunSeconds(1);
    }
    __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, std::size_t) { allocations += isCountingAllocations; }, [](const volatile void*) {});
    const int hitsBefore = battle->numberOfShootedAmmoOnZombie;

    isCountingAllocations = true;
    RunSeconds(1.5);
    isCountingAllocations = false;

    EXPECT_GT(battle->numberOfShootedAmmoOnZombie, hitsBefore + 3);
    EXPECT_EQ(allocations, 0);
}

}  // namespace
}  // namespace game
