/*
 * Shoots walkers from the InBattle fixture and checks where the damage goes: to a part, the total,
 * the hat or the armour, and when it goes nowhere. Most tests call BeHit through Shoot and read
 * the hit points at once, while flinches and ragdolls need frames to pass first. The last test
 * works a step earlier, sending a line through the colliders and looking at which objects it
 * keeps. The mission type lives in the shared hub and decides how head hits are reckoned, so tests
 * that change it put it back.
 */
#include "game/battle/hits/BulletHit.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/RagdollEffect.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunType.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/equipment/ShieldEquipment.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "tests/game/battle/zombies/InBattle.hpp"

namespace game {
namespace {

using enum ZombiePart;
using GunHits = InBattle;

/// Total, head, body, left and right arm, left and right leg.
using Health = std::array<int, 7>;

Health HealthOf(Ref<ZombieBase> zombie) {
    return {zombie->curTotalHP, zombie->curHeadHP, zombie->curBodyHP, zombie->curLArmHP,
            zombie->curRArmHP,  zombie->curLLegHP, zombie->curRLegHP};
}

TEST_F(GunHits, HurtThePartAndTheTotal) {
    // Each case starts from 100 in total. A body shot of 80 leaves 20 and kills, since the body is
    // at 0, and the head shot after it changes nothing. In a region a head shot of 15 takes 15
    // percent of the head's 200, thus 30, from the total and leaves the head whole. Elsewhere a
    // shot of 5 takes 5 from the head and 7 from the total, which is 7.5 without its fraction.
    const struct {
        const char* name;
        std::vector<std::pair<ZombiePart, int>> hits;
        Health left;
        bool isDead = false;
        MissionType mission = MissionType::RegionMission;
    } cases[] = {
        {"the dead feel nothing", {{BodyUpper, 80}, {Head, 5}}, {20, 200, 0, 20, 20, 20, 20}, true},
        {"no damage, no part",
         {{BodyUpper, 0}, {BodyUpper, -9}, {Stone, 50}, {Hat, 5}, {Shield, 5}},
         {100, 200, 80, 20, 20, 20, 20}},
        {"a region's head is a percent", {{Head, 15}}, {70, 200, 80, 20, 20, 20, 20}},
        {"elsewhere half as much again", {{Head, 5}}, {93, 195, 80, 20, 20, 20, 20}, false, MissionType::Normal},
    };
    for (const auto& it : cases) {
        SCOPED_TRACE(it.name);
        const Ref<ZombieBase> zombie = BringOn();
        hub->missiontype = it.mission;
        for (const auto& [part, amount] : it.hits) Shoot(zombie, part, amount);
        // The other mission is in force just for the shots, so the next case spawns its walker
        // under the usual one.
        hub->missiontype = MissionType::RegionMission;
        EXPECT_EQ(HealthOf(zombie), it.left);
        EXPECT_EQ(zombie->isDead(), it.isDead);
        zombie->Despawn(true);
    }
}

// Both shots of 30 count in full against the total, 100 - 30 - 30 = 40, but an arm with 20 points
// stops at 1 instead of coming off.
TEST_F(GunHits, TakeNoLimbOffInASpecialStateOrWithACrossbow) {
    const Ref<ZombieBase> zombie = BringOn();
    zombie->stateManager->SetLock(AnimLock::Appear);
    Shoot(zombie, LeftArmUpper, 30);
    // Released before the second shot, so that the crossbow alone has to save the right arm.
    zombie->stateManager->UnLock(AnimLock::Appear);
    hub->player->gun->gunConfig->gunType = NumberOf(GunType::Crossbow);
    Shoot(zombie, RightArmUpper, 30);
    EXPECT_EQ(HealthOf(zombie), (Health{40, 200, 80, 1, 1, 20, 20}));
}

TEST_F(GunHits, AreAnsweredTogetherInTheNextFrameButNotDuringAReplay) {
    const Ref<ZombieBase> zombie = BringOn();
    // Hits during a replay still cost hit points, but the flinch has to wait until the replay is
    // over.
    battle->playingLastShotSniperStep = ReplayStep::BulletFlies;
    Shoot(zombie, BodyUpper, 5);
    Shoot(zombie, LeftArmUpper, 5);
    RunFrames(3);
    EXPECT_EQ(zombie->behitCount, 0);

    battle->playingLastShotSniperStep = ReplayStep::None;
    RunFrames(3);
    // Two hits give one answer, and the health saved with it is the sum of both: 100 - 5 - 5 = 90.
    EXPECT_EQ(zombie->behitCount, 1);
    EXPECT_EQ(zombie->stateManager->currentState, ZombieState::BeHit);
    EXPECT_EQ(zombie->saveOldHPBulletHit, 90);
}

TEST_F(GunHits, HeadHitsCountInARowUntilAnotherPartIsHit) {
    const Ref<ZombieBase> zombie = BringOn(WithHat);
    // The hat shot between the two head shots neither adds to the row nor breaks it. It is also
    // the one shot that wears the hat, hence a loss of 1.
    for (const ZombiePart part : {Head, Hat, Head}) Shoot(zombie, part, 1);
    EXPECT_EQ(battle->headShotContinuously, 2);
    EXPECT_EQ(zombie->zombieEquipment->HatEquip->curHP, zombie->zombieEquipment->HatEquip->totalHp - 1);
    Shoot(zombie, BodyBelow, 1);
    EXPECT_EQ(battle->headShotContinuously, 0);
    // The count for the whole battle outlives the row that the body shot ended.
    EXPECT_EQ(battle->CounterHeadShotPerBattle, 2);
}

TEST_F(GunHits, ArmourSwallowsThemUntilItBreaksAndComesBack) {
    const Ref<ZombieBase> zombie = BringOn();
    // Armour of 20 points that comes back one second after it breaks.
    zombie->protector = std::make_unique<ZombieBase::Protector>(zombie, 20, 1, true);
    zombie->weakpoints->SetWeakPoints(1.5f, {BodyUpper});
    Shoot(zombie, BodyUpper, 10);
    // The weak point multiplies by 1.5, so 10 becomes 15 and leaves 5 of 20.
    EXPECT_FLOAT_EQ(zombie->protector->getHpPercent(), 0.25f);
    Shoot(zombie, BodyBelow, 50);
    EXPECT_TRUE(zombie->protector->IsBroken());
    // The shot that breaks the armour is used up by it: what exceeds the last 5 points does not
    // reach the zombie.
    EXPECT_EQ(zombie->curTotalHP, 100);

    Shoot(zombie, BodyUpper, 5);
    // With the armour gone the weak point still counts: 5 becomes 7.5, and 7 whole points are
    // lost.
    EXPECT_EQ(zombie->curTotalHP, 93);
    RunSeconds(0.9);
    EXPECT_FALSE(zombie->protector->IsProtected());
    RunSeconds(0.2);
    EXPECT_EQ(zombie->protector->getHpPercent(), 1);
}

// With 0 points the full 9 comes back from Take, and the percentages must be a plain 0. A division
// of 0 by 0, or by the NAN time, would give NAN, which equals nothing and would fail here.
TEST(Armour, WithoutPointsOrRegenerationNeverProtects) {
    ZombieBase::Protector none(nullptr, 0, NAN, true);
    none.sm.Update(1);
    none.RegenImmediate();
    EXPECT_EQ(none.Take(9, Head), 9);
    EXPECT_EQ(none.getHpPercent(), 0);
    EXPECT_EQ(none.getKooldownPercent(), 0);
}

TEST_F(GunHits, AnARBonusZombieIsSafeAtFirst) {
    const Ref<ZombieBase> zombie = BringOn();
    zombie->SetARBonus(true);
    hub->missiontype = MissionType::AR;
    Shoot(zombie, BodyUpper, 5);
    Blast(zombie, 5);
    EXPECT_EQ(zombie->curTotalHP, 100);
    // Ends the protection at once instead of waiting for it to run out.
    zombie->immortal_Timer = 0;
    Shoot(zombie, BodyUpper, 5);
    EXPECT_EQ(zombie->curTotalHP, 95);
    hub->missiontype = MissionType::RegionMission;
}

TEST_F(GunHits, AKillThrowsTheBodyByTheGunsChanceAndReach) {
    // Each row gives the gun, its chance in percent, its reach and whether the body flies. The
    // first row throws; each of the others spoils one condition, so chance, reach and kind of gun
    // are all needed.
    const std::tuple<GunType, int, int, bool> cases[] = {
        {GunType::ShotGun, 100, 200, true},
        {GunType::ShotGun, 0, 200, false},
        {GunType::ShotGun, 100, 1, false},
        {GunType::Flame, 100, 200, false},
    };
    for (const auto& [type, percent, reach, isThrown] : cases) {
        // A reference to the record of the gun in hand, so each pass must set all three fields or
        // it would inherit those of the pass before.
        UpgradeWeaponRecord& gun = *hub->player->gun->gunConfig;
        gun.gunType = static_cast<std::uint8_t>(type);
        gun.ragdollPercent = percent;
        gun.ragdollDistance = static_cast<std::uint8_t>(reach);
        const Ref<ZombieBase> zombie = BringOn();
        // Half of the head's 200 is 100, the whole total, so one shot kills.
        Shoot(zombie, Head, 50);
        RunSeconds(0.3);
        EXPECT_EQ(zombie->myRagdoll != nullptr, isThrown) << NameOf(type) << " " << percent << " " << reach;
    }
}

/// What a shot through a point, from the front, keeps.
struct Shot {
    int limit = 3;
    bool isPiercing = false;
    int count = 0;

    // Aims at the centre of the shape's first node, from 5 units in front of the zombie to 5
    // behind, and returns the objects hit in the order in which IsBulletHit lists them.
    std::vector<Ref<SceneObject>> Through(Ref<ZombieBase> zombie, Ref<FastCollider> shape) {
        const Vec3 centre = shape->colliderNodes.front().GetWorldCenter(), front = zombie->Object().Forward() * 5.f;
        std::vector<BulletHit> hits;
        zombie->IsBulletHit(centre + front, centre - front, 0, hits, limit, isPiercing, count);
        std::vector<Ref<SceneObject>> objects;
        for (const BulletHit& hit : hits) objects.push_back(hit.hitObject);
        return objects;
    }
};

TEST_F(GunHits, AHatOrShieldStopsABulletThatDoesNotPierce) {
    const Ref<ZombieBase> hatted = BringOn(WithHat);
    const Ref<FastCollider> head = hatted->headCollider;
    const auto isEquipment =
        ::testing::Truly([](Ref<SceneObject> object) { return object->Layer() == Layer::Equipment; });
    EXPECT_THAT(Shot{}.Through(hatted, head), ElementsAre(isEquipment));
    EXPECT_TRUE(hatted->isHeadshot);
    // A piercing bullet goes on through the hat until it has its limit of 3; with a limit of 2 it
    // keeps the hat and then the head.
    EXPECT_THAT(Shot{.isPiercing = true}.Through(hatted, head), ::testing::SizeIs(3));
    EXPECT_THAT((Shot{.limit = 2, .isPiercing = true}.Through(hatted, head)),
                ElementsAre(isEquipment, &head->Object()));
    // The count already equals the limit of 3, so nothing more is kept, and the headshot count
    // below stays at the three shots that did hit.
    EXPECT_THAT(Shot{.count = 3}.Through(hatted, head), IsEmpty());
    EXPECT_EQ(battle->CountZBHeadShotAtOneShot, 3);

    const Ref<ZombieBase> shielded = BringOn(WithShield);
    const Ref<FastCollider> shield =
        shielded->zombieEquipment->ShieldEquip.As<ShieldEquipment>()->fastColliders.front();
    EXPECT_THAT(Shot{}.Through(shielded, shield), ElementsAre(isEquipment));
}

}  // namespace
}  // namespace game
