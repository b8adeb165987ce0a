#include "engine/drawing/Material.hpp"
#include "engine/drawing/Outline.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "tests/game/battle/zombies/InBattle.hpp"

namespace game {
namespace {

class Dying : public InBattle {
protected:
    bool IsInPool(Ref<ZombieBase> zombie) const {
        return std::ranges::count(hub->zombilePool->zombiesSpawned, zombie) == 0;
    }

    int Earned(eTypeLuckyGift kind) const {
        int sum = 0;
        for (const ConfigLuckyMissionGiftRecord& reward : battle->totalReward)
            sum += reward.typeGift == kind ? reward.number : 0;
        return sum;
    }

    static double SecondsUntilGone(Ref<ZombieBase> zombie) {
        return FightUntil([&] { return zombie->isDespawned(); });
    }
};

TEST_F(Dying, IsCountedAndPaidOnceHoweverOftenItIsKilled) {
    const Ref<ZombieBase> zombie = BringOn();
    hub->missiontype = MissionType::CrossbowEventTrialZombie;
    Shoot(zombie, ZombiePart::BodyUpper, 80);
    zombie->DeadImmediate({}, ZombiePart::BodyUpper);
    Blast(zombie, 500);
    Blast(zombie, 500);
    zombie->ReduceHPBySkill(AnimSkill::Fire, 500);
    hub->missiontype = MissionType::RegionMission;
    SecondsUntilGone(zombie);
    zombie->Despawn(true);

    EXPECT_EQ(battle->zombieKilled, 1);
    EXPECT_EQ(battle->currentZombieDestroyed, 1);
    EXPECT_EQ(departures.times, 1);
    EXPECT_EQ(Earned(eTypeLuckyGift::SpecialWeaponEventScore), 10);  // the score of one walker
}

TEST_F(Dying, ABodyThatBurstsInALongReplayWaitsToBeCounted) {
    const Ref<ZombieBase> zombie = BringOn();
    battle->playingLastShotSniperStep = ReplayStep::BulletHasHit;
    Shoot(zombie, ZombiePart::BodyUpper, 80);
    zombie->DeadImmediate({}, ZombiePart::BodyUpper);
    RunSeconds(5);
    battle->playingLastShotSniperStep = ReplayStep::None;
    SecondsUntilGone(zombie);
    EXPECT_EQ(battle->zombieKilled, 1);
}

TEST_F(Dying, ABodyForWhichTheSceneHasNoRoomDissolves) {
    const Ref<ZombieBase> zombie = BringOn();
    while (battle->KeepCorpse(zombie)) {
    }
    const Ref<Renderer> skin = zombie->skinnedMesh.at(0)->Get<Renderer>();
    Blast(zombie, 500);
    FightUntil([&] { return skin->SharedMaterial()->dissolveFrom == "_Amount"; });
    EXPECT_FALSE(zombie->isDespawned());
    EXPECT_LT(SecondsUntilGone(zombie), 1);
}

TEST_F(Dying, BodiesThatBurstTakeNoCorpsesPlace) {
    for (int burst = 0; burst < 7; ++burst) {
        const Ref<ZombieBase> zombie = BringOn();
        Shoot(zombie, ZombiePart::BodyUpper, 80);
        zombie->DeadImmediate({}, ZombiePart::BodyUpper);
        SecondsUntilGone(zombie);
        EXPECT_TRUE(IsInPool(zombie));
    }
    EXPECT_TRUE(battle->HasRoomForCorpse(*BringOn()));
}

TEST_F(Dying, ByTheHeadPaysCashButNotInWorldOps) {
    for (int kill = 0; kill < 2; ++kill) {
        const Ref<ZombieBase> zombie = BringOn();
        Shoot(zombie, ZombiePart::LeftLegBelow, 5);
        Shoot(zombie, ZombiePart::Head, 50);
    }
    Shoot(BringOn(), ZombiePart::LeftArmUpper, 100);
    RunFrames();
    EXPECT_EQ(Earned(eTypeLuckyGift::GameMoney), 20);
    EXPECT_EQ(battle->headShots, 20);
    EXPECT_EQ(battle->deadByShotBody, 1);

    const Ref<ZombieBase> zombie = BringOn();
    hub->regionManager().curRegion->curMissionType = RegionMissionType::WorldOps;
    hub->worldOpsManager().difficultys.emplace_back();
    Shoot(zombie, ZombiePart::Head, 50);
    EXPECT_EQ(Earned(eTypeLuckyGift::GameMoney), 20);
    EXPECT_EQ(battle->headShots, 21);
}

TEST_F(Dying, TheBodyGoesAfterItsClipOrAfterTheRage) {
    const Ref<ZombieBase> plain = BringOn(), slowed = BringOn(), paused = BringOn();
    const auto fall = [](Ref<ZombieBase> zombie) {
        Blast(zombie, 500);
        RunFrames(10);
        zombie->DeadDone(2);
    };
    fall(plain);
    EXPECT_NEAR(SecondsUntilGone(plain), 2.8, 0.05);

    fall(paused);
    paused->SetSlowMotion(0);
    EXPECT_NEAR(SecondsUntilGone(paused), 2 + battle->timePow, 0.05);

    fall(slowed);
    slowed->beingSlow = true;
    battle->currentTimePow = battle->timePow - 0.5f;
    slowed->DeadDone(2);
    EXPECT_NEAR(SecondsUntilGone(slowed), 2.5, 0.05);
}

TEST_F(Dying, ACorpseLiesUntilItIsClearedByForce) {
    const Ref<ZombieBase> zombie = BringOn();
    Blast(zombie, 500);
    SecondsUntilGone(zombie);
    zombie->Despawn(false);
    EXPECT_FALSE(IsInPool(zombie));

    zombie->Despawn(true);
    EXPECT_TRUE(IsInPool(zombie));
    EXPECT_EQ(zombie->Object().Position(), Gameplay::ZOMBIE_HIDDEN_PLACE);
    EXPECT_EQ(departures.times, 1);
}

TEST_F(Dying, ABlastingBodyHurtsAllAroundIt) {
    const std::array near{BringOn(), BringOn(), BringOn(), BringOn()};
    const Ref<ZombieBase> bomb = BringOn();
    near[0]->curTotalHP = near[1]->curTotalHP = 5;
    Blast(bomb, 500);
    bomb->ExploseAfterDead(10, 50);
    EXPECT_TRUE(IsInPool(bomb));
    EXPECT_TRUE(near[0]->isDeadAlready && near[1]->isDeadAlready);
    EXPECT_EQ(near[2]->curTotalHP, 90);
    EXPECT_TRUE(near[3]->beingFire);
}

TEST_F(Dying, ItComesBackFromThePoolAsNew) {
    const Ref<ZombieBase> zombie = BringOn();
    const int firstLife = zombie->uuid;
    zombie->SetHighlightColor("#ff0000");
    EXPECT_EQ(zombie->Get<Outline>()->colour, (Colour{1, 0, 0}));
    Shoot(zombie, ZombiePart::LeftArmUpper, 20);
    zombie->SetMoveSpeedFactor(1.5f);
    Blast(zombie, 5, Skill_Type::FireEnvir);
    RunFrames(2);
    Blast(zombie, 500, Skill_Type::Fire, true);
    ASSERT_TRUE(RunUntil([&] { return zombie->myRagdoll != nullptr; }, 10));
    zombie->DestroyedMe(1);
    zombie->Despawn(true);

    ASSERT_EQ(BringOn(), zombie);
    zombie->SetHighlightColor("");
    RunSeconds(5);
    EXPECT_GT(zombie->uuid, firstLife);
    EXPECT_TRUE(zombie->IsLiving());
    EXPECT_EQ(zombie->curTotalHP, 100);
    EXPECT_EQ(zombie->misspart, ZombiePart::None);
    EXPECT_EQ(zombie->moveSpeed, zombie->originalSpeed);
    EXPECT_FALSE(zombie->beingFire || zombie->myRagdoll || zombie->Get<Outline>());
    EXPECT_TRUE(zombie->Get<Collider>()->IsOn());
    EXPECT_GT(zombie->headPart->Object().Position().y, 1.2f);

    Blast(zombie, 500);
    EXPECT_EQ(battle->zombieKilled, 2);
}

TEST_F(Dying, OneWithoutARowCanStillBeKilled) {
    const Ref<ZombieBase> zombie = BringOn(77);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("zombie 77 has no row")));
    Shoot(zombie, ZombiePart::LeftLegUpper, 1);
    SecondsUntilGone(zombie);
}

}  // namespace
}  // namespace game
