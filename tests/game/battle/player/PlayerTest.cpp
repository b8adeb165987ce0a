#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/ArmorController.hpp"
#include "game/battle/player/SpAb.hpp"
#include "game/battle/scene/GrenadesController.hpp"
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/config/battle/ConfigPlayerMoving.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/quests/AchievementType.hpp"
#include "tests/game/battle/player/Armed.hpp"

namespace game {
namespace {

class Player : public Armed {
protected:
    void Hit(int damage) { player->BeHit(damage, ZombieModel::Homeless); }

    /// The pitch and yaw that the view is heading for, each from -180 to 180.
    Vec3 Aim() const {
        const Vec3 view = ToEuler(player->destinationRot);
        return {WrapAngle(view.x + 180) - 180, WrapAngle(view.y + 180) - 180, WrapAngle(view.z + 180) - 180};
    }

    /// Drags through these points, a frame each.
    static void DragThrough(const std::vector<Vec2>& points) {
        Input::Feed::Press(0, points.front());
        for (const Vec2& point : points) {
            Input::Feed::Move(0, point);
            RunFrames();
        }
        Input::Feed::Release(0, points.back());
        RunFrames();
    }

    /// Brings on a zombie for each distance, and stands it that far ahead of the player.
    std::vector<Ref<ZombieBase>> EnterWithZombiesAt(const std::vector<float>& distances) {
        Enter({Gun::Rifle}, {.waves = {{.number = static_cast<int>(distances.size()), .isImmediate = true}}});
        FightUntil([&] { return LivingZombies().size() == distances.size(); });
        RunSeconds(1.5);
        const std::vector<Ref<ZombieBase>> zombies = LivingZombies();
        for (std::size_t index = 0; index < zombies.size(); ++index) zombies[index]->Teleport(Ahead(distances[index]));
        return zombies;
    }

    Vec3 Ahead(float distance) const { return player->getStandingPosition() + distance * Axis::Forward; }

    static std::vector<Ref<ZombieBase>> ReachedBy(const SpAb& ability) {
        std::vector<Ref<ZombieBase>> zombies;
        for (const ZombieSkillAffect& reached : ability.GetListZombieAffected()) zombies.push_back(reached.zombie);
        return zombies;
    }
};

// ---- Health

TEST_F(Player, ArmourTakesItsShareOfEachHitUntilItBreaks) {
    Enter({Gun::Rifle});
    Hit(10);
    EXPECT_EQ(player->curHP(), 90);

    // The first vest takes 30 % of a hit and lasts 50 points.
    hub->SetLevel(5);
    player->armor->Init();
    player->SetMaxHP(1000);
    for (const auto& [damage, lost, armourLeft] :
         {std::tuple{10, 7, 47}, {3, 3, 47}, {100, 70, 17}, {100, 100, 0}, {10, 10, 0}}) {
        player->SetCurHP(1000);
        Hit(damage);
        EXPECT_EQ(1000 - player->curHP(), lost) << damage;
        EXPECT_EQ(player->armor->currentArmor, armourLeft) << damage;
    }
}

TEST_F(Player, AnAidKitHealsInFullAndIsNotWasted) {
    Enter({Gun::Rifle});
    player->UseAidKid(nullptr, nullptr);
    EXPECT_EQ(hub->aidKitCount(), 3);
    Hit(99);
    player->UseAidKid(nullptr, nullptr);
    EXPECT_EQ(player->curHP(), player->maxHP());
    EXPECT_EQ(hub->aidKitCount(), 2);
}

TEST_F(Player, TheDeadNeitherFireThrowNorHealAndARevivalGivesAllBack) {
    const Ref<ZombieBase> killer = EnterWithZombiesAt({2}).front();
    player->BeHit(std::numeric_limits<int>::max(), ZombieModel::None, killer);
    ASSERT_TRUE(player->AlreadyDead());
    player->CameraLose();
    player->Fire(true);
    player->ThrowGrenades(nullptr);
    player->UseAidKid(nullptr, nullptr);
    RunSeconds(4);
    EXPECT_EQ(player->curHP(), 0);
    EXPECT_EQ(gun->curBullet(), gun->clipSize);
    EXPECT_EQ(hub->grenadesCount() + hub->aidKitCount(), 6);
    EXPECT_LT(player->mainCamera->Object().Position().y, Ahead(0).y + 0.5f) << "the view has fallen";

    player->Revive(true);
    RunFrames(2);
    EXPECT_EQ(player->curHP(), player->maxHP());
    EXPECT_EQ(player->currentPlayerState, ePlayerState::Immortal);
    EXPECT_TRUE(killer->isDead());
    RunSeconds(0.6);
    EXPECT_THAT(player->mainCamera->Object().Position(), IsNear(player->Object().Position(), 0.01f));
    EXPECT_EQ(gun->Object().LocalScale().x, 1);
}

TEST_F(Player, IsNeitherHurtNorFiresInTheSlowFinishOfAWonBattle) {
    Enter({Gun::Rifle});
    hub->SetIsWin(true);
    Hit(50);
    player->Fire(true);
    gun->SetCurBullet(0);
    RunSeconds(1);
    ASSERT_FALSE(battle->IsOver());
    EXPECT_EQ(player->curHP(), player->maxHP());
    EXPECT_EQ(battle->CountPlayerBehit, 0);
    EXPECT_EQ(gun->handStatus, TwoHandStatus::Idle) << "no reload";
}

TEST_F(Player, AZombieThatIsLeftAloneKills) {
    Enter({Gun::Pistol}, {.waves = {{.number = 3}}});
    FightUntil([&] { return player->AlreadyDead(); });
    EXPECT_GT(battle->CountPlayerBehit, 2);
}

// ---- Grenades and abilities

TEST_F(Player, AThrowProtectsSpendsOneGrenadeAndKillsWhatItLandsOn) {
    using enum TwoHandStatus;
    const Ref<ZombieBase> zombie = EnterWithZombiesAt({9}).front();
    player->ThrowGrenades(nullptr);
    RunFrames();
    Hit(10);
    EXPECT_EQ(battle->CountPlayerBehit, 0);
    EXPECT_THAT(StatusesUntil(), ElementsAre(TakeGunDownThrowGrenades, ThrowGrenadesStart, ThrowGrenadesIdle,
                                             ThrowGrenadesEnd, BringGunUp, Idle));
    EXPECT_EQ(hub->grenadesCount(), 2);
    EXPECT_TRUE(zombie->isDead());
    EXPECT_TRUE(gun->gunModelChild->IsActive());
}

TEST_F(Player, AThrowAtTheVeryEndOfAReloadIsNotBrokenOffByHeldFire) {
    Enter({Gun::Rifle});
    gun->SetCurBullet(1);
    gun->DoReload();
    RunSeconds(1.6);
    ASSERT_EQ(gun->handStatus, TwoHandStatus::Reloading);
    player->ThrowGrenades(nullptr);
    EXPECT_TRUE(RunUntil([&] {
        player->Fire(true);
        return gun->curBullet() < gun->clipSize;
    }));
    EXPECT_EQ(hub->grenadesCount(), 2);
}

TEST_F(Player, AThrowInterruptsHeldFireWhichThenGoesOn) {
    Enter({Gun::Rifle});
    for (const int gunId : {Gun::Rifle, Gun::Pistol, Gun::Shotgun}) {
        TakeUp(gunId);
        AwaitIdle();
        const int grenades = hub->grenadesCount();
        player->Fire(true);
        RunFrames(8);
        player->Fire(false);
        ASSERT_TRUE(gun->isShooting());
        player->ThrowGrenades(nullptr);
        const int bullets = gun->curBullet();
        EXPECT_TRUE(RunUntil([&] {
            player->Fire(false);
            return gun->curBullet() < bullets;
        }));
        EXPECT_EQ(hub->grenadesCount(), grenades - 1) << gunId;
        gun->StopShotting();
    }
}

TEST_F(Player, AGrenadesFuseWaitsWhileTheGameIsPaused) {
    Enter({Gun::Rifle});
    player->OnThrowingGrenades();
    hub->SwitchState(GameState::GAME_STATE_IGM);
    RunSeconds(3);
    EXPECT_TRUE(Scenes::First<GrenadesController>());
    hub->SwitchState(GameState::GAME_STATE_ACTION_PHRASE);
    RunSeconds(1.1);
    EXPECT_FALSE(Scenes::First<GrenadesController>());
}

TEST_F(Player, ABurstReachesThoseWithinItsRadiusNearestFirst) {
    const std::vector<Ref<ZombieBase>> zombies = EnterWithZombiesAt({14, 9, 7, 20});
    player->spAbFire->fireSpABConfig->areaOfEffect = 5;
    player->UseFireSpAb(Ahead(7.5f));
    EXPECT_THAT(ReachedBy(*player->spAbFire), ElementsAre(zombies[2], zombies[1]));
    RunFrames();
    EXPECT_TRUE(zombies[1]->isDead());

    player->spAbFire->OnFirstHit(zombies[3]->Object(), Ahead(14));
    EXPECT_THAT(ReachedBy(*player->spAbFire), ElementsAre(zombies[3], zombies[0]));
}

TEST_F(Player, LightningStrikesTheNearestLivingOnesOnceAFrame) {
    const std::vector<Ref<ZombieBase>> zombies = EnterWithZombiesAt({12, 4, 10, 6, 8});
    Kill(zombies[1]);
    player->spAbLight->fireSpABConfig->numChain = 3;
    player->UseLightningSpAb();
    EXPECT_THAT(ReachedBy(*player->spAbLight), ElementsAre(zombies[3], zombies[4], zombies[2]));
    EXPECT_FALSE(player->IsLightningSpAbReady());
    RunFrames();
    EXPECT_TRUE(player->IsLightningSpAbReady());
}

TEST_F(Player, LightningIsShownBeforeTheViewOfWhoeverHasWalkedAndTurned) {
    Enter({Gun::Rifle});
    player->Object().SetPosition(Ahead(22));
    player->Object().SetRotation(FromEuler({30, 90, 0}));
    player->UseLightningSpAb();
    const Vec3 way = player->lightningShow->Object().Child("Bolts")->Position() - player->Object().Position();
    EXPECT_THAT(way, IsNear(Vec3(9, 0, 0), 1.f));
}

TEST_F(Player, TheIceAbilityFreezesThoseAroundThePlayer) {
    const std::vector<Ref<ZombieBase>> zombies = EnterWithZombiesAt({3, 20});
    player->spAbIce->fireSpABConfig->areaOfEffect = 6;
    player->Object().SetPosition(Ahead(22));
    player->UseNovaSpAb();
    EXPECT_THAT(ReachedBy(*player->spAbIce), ElementsAre(zombies[1]));
}

TEST_F(Player, OnlyAGrenadesKillsCountAsThoseOfGrenades) {
    const std::vector<Ref<ZombieBase>> zombies = EnterWithZombiesAt({6, 14, 22});
    player->spAbFire->fireSpABConfig->areaOfEffect = 5;
    const int& counted = hub->userData->currAchievementData[AchievementType::GrenadesKillXXX];
    for (const auto& [distance, byGrenade] : {std::pair{6.f, false}, {14.f, true}, {22.f, false}}) {
        const int before = counted;
        byGrenade ? player->UseGrenades(Ahead(distance)) : player->spAbFire->OnFirstHit(nullptr, Ahead(distance));
        EXPECT_EQ(counted - before, byGrenade) << distance;
    }
    EXPECT_TRUE(std::ranges::all_of(zombies, &ZombieBase::isDeadAlready));
}

TEST_F(Player, AGrenadeInTheAirIsGoneInTheNextBattle) {
    Enter({Gun::Rifle});
    player->OnThrowingGrenades();
    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_THAT(EffectPoolManager::instance()->pool->Out(), IsEmpty());
    EnterBattle(TestBattleId);
    EXPECT_FALSE(Scenes::First<GrenadesController>());
}

// ---- Looking and walking

TEST_F(Player, ADragOnTheLeftHalfTurnsTheViewAndOneOnTheRightDoesNot) {
    Enter({Gun::Rifle});
    DragThrough({{900, 400}, {1000, 450}});
    EXPECT_THAT(Aim(), IsNear(Vec3(), 0.01f));
    DragThrough({{300, 300}, {364, 340}, {428, 380}});
    EXPECT_THAT(Aim(), IsNear(Vec3(-10, 18, 0), 0.01f));
    RunSeconds(0.5);
    EXPECT_LT(Angle(player->Object().Rotation(), player->destinationRot), 0.1f);
}

TEST_F(Player, NoDragTakesTheViewPastItsLimitsAndTheWayBackBeginsAtOnce) {
    Enter({Gun::Rifle});
    hub->SetDataSensitivity(3);
    std::vector<Vec2> across;
    for (float share = 0; share <= 1; share += 0.125f) across.push_back(Vec2(40, 200) + share * Vec2(590, 500));
    DragThrough(across);
    EXPECT_THAT(Aim(), IsNear(Vec3(-player->maximumY, player->maximumX - 360, 0), 0.01f));

    across.push_back(across.back() - Vec2(64, 0));
    DragThrough(across);
    EXPECT_NEAR(Aim().y, player->maximumX - 360 - 27, 0.01);
}

TEST_F(Player, TheWalkToTheNextPositionHoldsFireAndStartsTheNextWave) {
    Enter({Gun::Rifle}, {.waves = {{.wave = 1}, {.wave = 2}, {.wave = 3}}, .moves = 1});
    const Vec3 start = player->getStandingPosition();
    FightUntil([&] { return player->isMoving; }, KillAllZombies);
    player->Fire(true);
    EXPECT_EQ(gun->curBullet(), gun->clipSize);

    FightUntil([&] { return !player->isMoving; });
    EXPECT_GT(glm::distance(start, player->getStandingPosition()), 5);
    EXPECT_TRUE(AwaitZombie());
}

TEST_F(Player, AWalkIsBrokenOffWhenTheBattleIsLeft) {
    Enter({Gun::Rifle}, {.waves = {{.wave = 1}, {.wave = 2}, {.wave = 3}}, .moves = 1});
    FightUntil([&] { return player->isMoving; }, KillAllZombies);
    hub->explorerPool->Clear();
    RunSeconds(0.1);  // an error in the log fails the test
}

TEST_F(Player, AWalkToAPositionWithoutARowIsLeftOut) {
    Enter({Gun::Rifle});
    PlayerMovingRecord move{.SceneId = 2, .PlayerPos = 99, .Speed = 4};
    player->MoveToNewPosition(move);
    EXPECT_FALSE(player->isMoving);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no player position 99")));
}

}  // namespace
}  // namespace game
