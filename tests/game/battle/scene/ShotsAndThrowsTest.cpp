#include <algorithm>

#include "engine/assets/Resources.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/physics/Body.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/effects/Eff_BulletTrail.hpp"
#include "game/battle/effects/HitEmitters.hpp"
#include "game/battle/effects/LighttingEffect.hpp"
#include "game/battle/effects/ParticleEffects.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/SpAb.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/scene/Flame.hpp"
#include "game/battle/scene/ShockWave.hpp"
#include "game/battle/scene/ZEnvironment.hpp"
#include "game/battle/zombies/equipment/Equipment.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "tests/game/battle/Range.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using Shots = Range;

constexpr int AutoAimGun = 14, LightningGun = 11;

int CopiesOut(std::string_view name) {
    const auto out = EffectPoolManager::instance()->pool->Out();
    return static_cast<int>(
        std::ranges::count_if(out, [&](Ref<SceneObject> copy) { return copy->name.starts_with(name); }));
}

template <class Kind>
Ref<Kind> Launch(std::string_view path, const Vec3& from, const Vec3& to) {
    const Ref<Kind> shot = EffectPoolManager::instance()->SpawnEff(path, from)->Get<Kind>();
    shot->Init(to, 10, false, false);
    return shot;
}

TEST_F(Shots, LeaveATrailAndAMarkWhoseEmitterGoesOffAgain) {
    Enter({Gun::Rifle});
    const Ref<Particles> streak = ParticleEffects::instance()->effBulletTrail->Get<Eff_BulletTrail>()->trail;
    const Ref<Particles> marks =
        ParticleEffects::instance()->effBulletHitGround_01.As<Eff_BulletHitGround_01>()->bulletHole;

    ShootAt({0.5f, 0, 6}, 30);
    LookAt({0, 0, 18});
    Hud()->SimulateFireButtonFressed(true);
    EXPECT_TRUE(RunUntil([&] { return streak->Live().empty(); }));
    EXPECT_TRUE(RunUntil([&] { return !streak->Live().empty(); }));
    Hud()->SimulateFireButtonFressed(false);
    RunFrames(3);
    DrawPicture("ShotsTrail");
    EXPECT_GE(marks->Live().size(), 3u);

    RunSeconds(marks->life + 0.5);
    EXPECT_FALSE(marks->Object().IsOn());
}

class Hits : public Tracked {
public:
    void Note(Vec3 point) { points.push_back(point); }
    std::vector<Vec3> points;
};

TEST_F(Shots, ASurfaceShowsFiveHitsAFrameByDistanceAndNoBolt) {
    Enter({Gun::Pistol});
    const Ref<ControlEffectObject> wall =
        Scenes::Copy(Resources::Get<Template>("Scenes/Common/Wall"))->Get<ControlEffectObject>();
    const Ref<Particles> near = ParticleEffects::instance()->effBulletHitWall.As<Eff_BulletHitWall>()->bulletHole;
    const Ref<Particles> far =
        ParticleEffects::instance()->effBulletHitWall_Far.As<Eff_BulletHitWall_Far>()->bulletHole;
    Hits hits;
    wall->OnBehit.Add(&hits, &Hits::Note);
    const Vec3 point = player->Object().Position() + Vec3(0, 0, 4);

    for (int pellet = 0; pellet < 6; ++pellet) wall->BeHit(point, GunType::Normal, 15);
    EXPECT_EQ(near->Live().size(), 5u);
    ASSERT_EQ(hits.points.size(), 5u);
    EXPECT_FLOAT_EQ(hits.points.back().z, point.z - 0.25f);

    RunFrames();
    wall->BeHit(point, GunType::Normal, 15.01f);
    wall->BeHit(point, GunType::Crossbow, 1);
    EXPECT_EQ(near->Live().size(), 5u);
    EXPECT_EQ(far->Live().size(), 1u);
    EXPECT_EQ(hits.points.back(), point);
}

TEST_F(Shots, AFlameBurnsTwoInARowAndAWaveHurtsAllHoweverFastTheyFly) {
    const auto zombies = LineUp(Gun::Pistol, {{0, 0, 4}, {0, 0, 7}, {0, 0, 10}});
    const Vec3 from{0, 1, 1}, farAway{0, 1, 5000};

    Launch<Flame>("Effects/EF_Flame", from, farAway);
    EXPECT_EQ(*GunController::flameCounter, 1);
    RunFrames(2);
    EXPECT_TRUE(IsHurt(zombies[0]) && zombies[0]->beingFire);
    EXPECT_TRUE(IsHurt(zombies[1]));
    EXPECT_FALSE(IsHurt(zombies[2]));

    Launch<ShockWave>("Effects/EF_ShockWave", from, farAway);
    RunSeconds(1.2);
    EXPECT_EQ(zombies[2]->curTotalHP, Tough - 10);
    EXPECT_EQ(*GunController::flameCounter, 0);
    EXPECT_EQ(CopiesOut("EF_ShockWave"), 0);
}

TEST_F(Shots, ASlowWaveHurtsAZombieOnce) {
    const auto zombies = LineUp(Gun::Pistol, {{0, 0, 4}});
    Launch<ShockWave>("Effects/EF_ShockWave", {0, 1, 1}, {0, 1, 15});
    RunSeconds(1.2);
    EXPECT_EQ(zombies[0]->curTotalHP, Tough - 10);
}

TEST_F(Shots, AShieldTakesTheFlame) {
    const auto zombies = LineUp(Gun::Pistol, {{0, 0, 4}}, Officer);
    const Ref<Flame> flame = Launch<Flame>("Effects/EF_Flame", {0, 1, 1}, {0, 1, 60});
    flame->damage = Tough / 2;
    RunSeconds(0.5);
    EXPECT_FALSE(zombies[0]->zombieEquipment->hasShield);
    EXPECT_FALSE(zombies[0]->beingFire);
}

struct ShownGun {
    const char* name;
    int id;
    int frames;  ///< of fire before its picture
};

class ShotsOfGun : public Range, public ::testing::WithParamInterface<ShownGun> {};

TEST_P(ShotsOfGun, ReachAZombie) {
    const auto zombies = LineUp(GetParam().id, {{0, 0, 9}, {1.5f, 0, 10}});
    LookAt({0, 1.1f, 9});
    RunSeconds(0.3);
    ShootAt({0, 1.1f, 9}, GetParam().frames);
    DrawPicture(std::string("Shots") + GetParam().name);
    RunSeconds(1);
    EXPECT_TRUE(IsHurt(zombies[0]));
}

INSTANTIATE_TEST_SUITE_P(Each, ShotsOfGun,
                         ::testing::Values(ShownGun{"Flame", GunInfos::FlameThrower, 50},
                                           ShownGun{"Wave", GunInfos::Zuruz_Uzuzodu, 16},
                                           ShownGun{"Lightning", LightningGun, 3}, ShownGun{"Missile", AutoAimGun, 10}),
                         [](const auto& shown) { return shown.param.name; });

// ---- Abilities

TEST_F(Shots, TheFireBulletBurstsWhereItWasAimedAlsoCloseBy) {
    const auto zombies = LineUp(Gun::Pistol, {{2, 0, 6.5f}, {-2.5f, 0, 0.5f}});
    LookAt({1.5f, 0, 3});
    player->UseFireSpAb();
    RunFrames(8);
    DrawPicture("AbilityFire");
    RunSeconds(1);
    EXPECT_TRUE(IsHurt(zombies[0]));
    EXPECT_FALSE(IsHurt(zombies[1]));
    EXPECT_EQ(CopiesOut("FireBullet"), 0);
}

TEST_F(Shots, TheFireBulletFindsADistantZombieAndIsNotWastedOnTheSky) {
    const auto zombies = LineUp(Gun::Pistol, {{0, 0, 13}});
    LookAt({0, 10, 10});
    Hud()->UseFireSpAb();
    RunFrames(2);
    EXPECT_TRUE(player->IsFireSpAbReady());
    EXPECT_EQ(CopiesOut("FireBullet"), 0);

    LookAt({0, 1.3f, 13});
    Hud()->UseFireSpAb();
    RunFrames(2);
    EXPECT_FALSE(player->IsFireSpAbReady());
    EXPECT_TRUE(RunUntil([&] { return IsHurt(zombies[0]); }));
}

TEST_F(Shots, TheFireBulletPassesTheDead) {
    const auto zombies = LineUp(Gun::Pistol, {{0, 0, 11}, {0, 0, 13}});
    Kill(zombies[0]);
    RunSeconds(2);
    LookAt({0, 0.3f, 11});
    player->UseFireSpAb();
    EXPECT_TRUE(RunUntil([&] { return IsHurt(zombies[1]); }));
}

TEST_F(Shots, LightningLinksItsZombiesForAWhile) {
    LineUp(Gun::Pistol, {{-1.5f, 0, 6}, {1.5f, 0, 7}});
    player->UseLightningSpAb();
    RunFrames(20);
    EXPECT_EQ(CopiesOut("LightningLink"), 1);
    RunSeconds(player->spAbLight->fireSpABConfig->timeAlive);
    EXPECT_EQ(CopiesOut("LightningLink"), 0);
}

// ---- Tanks

TEST_F(Shots, AFuelTankBurnsAndNitrogenFreezesThoseAround) {
    const auto zombies = LineUp(Gun::Pistol, {{-3, 0, 10}, {3, 0, 7}});
    const Ref<ZEnvironment> environment = ZEnvironment::instance();
    const auto shootDown = [&](const Vec3& place) {
        for (int hit = 0; hit < 2; ++hit) {
            RunSeconds(0.5);
            ShootAt(place + Vec3(0, 0.5f, 0));
        }
        RunFrames(12);
    };
    player->spAbFireEnvir->fireSpABConfig->totalDam = 200;
    environment->CreateEnvironment(eEnvironment::FuelTank, {-1.5f, 0, 11});
    environment->CreateEnvironment(eEnvironment::LiquidNitrogen, {1.8f, 0, 6});
    RunFrames(2);

    shootDown({-1.5f, 0, 11});
    EXPECT_TRUE(IsHurt(zombies[0]));
    EXPECT_FALSE(IsHurt(zombies[1]));
    EXPECT_EQ(environment->fastColliderSpawned.size(), 1u);

    shootDown({1.8f, 0, 6});
    EXPECT_TRUE(zombies[1]->beingFrozen);
    EXPECT_FALSE(environment->StillHaveObjectOnMap());
}

TEST_F(Shots, ATankBurstsByItsTimerAndAnEventsObjectLingers) {
    Enter({Gun::Pistol});
    const Ref<ZEnvironment> environment = ZEnvironment::instance();
    environment->CreateEnvironment(eEnvironment::EventObject, {0, 0, 8});
    const Ref<ControlDynamicObject> crate = environment->fastColliderSpawned.at(0)->Get<ControlDynamicObject>();
    crate->timeAutoDestroy = 1;

    RunSeconds(1.2);
    EXPECT_EQ(crate->currentState, ControlDynamicObject::eState::Destroyed);
    RunSeconds(3.9);
    EXPECT_TRUE(environment->StillHaveObjectOnMap());
    RunSeconds(0.3);
    EXPECT_FALSE(environment->StillHaveObjectOnMap());
}

// ---- What zombies throw

class Throws : public Range {
protected:
    Ref<OBThrowByZombie> Arm(const std::string& type) {
        PutContent({{"Thrown.template.json", R"({
          "OBThrowByZombie": {"obThrow": "Model", "speed": 4, "amountY": 5, "nameEffectDestroyed": "Effects/EF_ExplosionStone_01",
                              "type": ")" + type +
                                                 R"("},
          "Body": {"kinematic": true, "useGravity": false},
          "/Model": {"Collider": {}, "FastCollider": {"colliderNodes": [{}]}}, "/markpoint": {}
        })"}});
        thrower = LineUp(Gun::Pistol, {{3, 0, 8}}).front();
        const Ref<OBThrowByZombie> thrown = Scenes::Copy(Resources::Get<Template>("Thrown"))->Get<OBThrowByZombie>();
        thrown->Create(thrower, 50);
        return thrown;
    }

    Ref<ZombieBase> thrower;
};

TEST_F(Throws, AStoneArcsHurtsOnArrivalAndCanBeShotDownTheNextTime) {
    const Ref<OBThrowByZombie> stone = Arm("Stone");
    stone->ZombieThrow({0, 2, 20}, {0, 2, 0});
    RunSeconds(2);
    EXPECT_NEAR(stone->obThrow->Position().y, 4, 0.01f);
    stone->SlowMotion(0.5f);
    RunSeconds(5.8);
    EXPECT_EQ(player->curHP(), player->maxHP());
    RunSeconds(0.4);
    EXPECT_EQ(player->curHP(), player->maxHP() - thrower->damage);
    EXPECT_FALSE(stone->Object().IsOn());
    EXPECT_EQ(CopiesOut("EF_ExplosionStone"), 0);

    stone->Create(thrower, 50);
    stone->ZombieThrow({0, 2, 4}, {0, 2, 0});
    stone->Behit({0, 2, 4}, 50, false);
    EXPECT_EQ(CopiesOut("EF_ExplosionStone"), 1);
    RunSeconds(3);
    EXPECT_FALSE(stone->reach);
}

TEST_F(Throws, AContainerThatWasNeverHitFallsAwayWithoutSpinning) {
    const Ref<OBThrowByZombie> container = Arm("Container");
    container->ZombieThrow({2, 3, 8}, {0, 2, 0});
    container->OBDead();
    RunFrames(4);
    const Ref<Body> body = container->Get<Body>();
    EXPECT_GT(body->velocity.z, 1);
    EXPECT_LT(glm::length(body->spin), 1);
}

TEST_F(Throws, AContainerThatArrivesDoesNotComeToRestAroundThePlayersEyes) {
    const Ref<OBThrowByZombie> container = Arm("Container");
    container->ZombieThrow({0, 2, 4}, {0, 2, 0});
    RunSeconds(3);
    EXPECT_EQ(player->curHP(), player->maxHP() - thrower->damage);
    EXPECT_FALSE(container->Object().IsOn());
}

}  // namespace

}  // namespace game
