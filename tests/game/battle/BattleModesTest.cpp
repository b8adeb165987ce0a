#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Template.hpp"
#include "engine/services/local/LocalAugmentedReality.hpp"
#include "game/battle/GPWave.hpp"
#include "game/battle/crossbow/TargetObject.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/Rada.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/config/battle/ConfigVictim.hpp"
#include "game/config/battle/ConfigVictimOnMap.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "tests/game/loading/Battles.hpp"
#include "tests/game/support/Battle.hpp"

namespace game {
namespace {

using namespace SpawnPoint;

Ref<Gameplay> BootToMode(MissionType mode, const std::string& scene) {
    PutBattleScene(scene);
    const Ref<ZSystem> hub = BootToMap();
    hub->missiontype = mode;
    hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
    return PlayLoadedBattle();
}

/// The two stand in sight, the second one nearer.
Ref<Gameplay> BootToTwoInSight() {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.point = UnderCar}, {.point = Manhole}}});
    FightUntil([] { return LivingZombies().size() == 2; });
    RunSeconds(4.5);
    return battle;
}

// ---- The rage

TEST(Rage, SlowsTheZombiesAndTurnsFromTheNearestHeadToTheNext) {
    const Ref<Gameplay> battle = BootToTwoInSight();
    const Ref<PlayerController> player = ZSystem::instance()->player;
    const std::vector<Ref<ZombieBase>> zombies = LivingZombies();
    const auto degreesOff = [&](Ref<ZombieBase> zombie) {
        const Vec3 head = zombie->headCollider->colliderNodes[0].GetWorldCenter();
        return Angle(player->Object().Forward(), head - player->Object().Position());
    };

    battle->SlowMotionZombies();
    RunSeconds(0.4);
    EXPECT_TRUE(player->IsPow());
    EXPECT_TRUE(zombies[0]->beingSlow);
    EXPECT_LT(degreesOff(zombies[1]), 0.5f);

    Kill(zombies[1]);
    battle->SlowMotionZombies();
    RunSeconds(0.4);
    EXPECT_LT(degreesOff(zombies[0]), 0.5f);
    EXPECT_NEAR(FightUntil([&] { return !player->IsPow(); }), 5 - 0.8, 0.1);
    EXPECT_FALSE(zombies[0]->beingSlow);
}

TEST(Rage, EndsWithTheBattleAndLeavesTheZombiesFrozen) {
    const Ref<Gameplay> battle = BootToTwoInSight();
    const Vec3 place = LivingZombies()[0]->Object().Position();
    battle->SlowMotionZombies();
    RunSeconds(0.1);
    battle->Lose("VictimDead");
    RunSeconds(4);
    EXPECT_FALSE(Player().IsPow());
    EXPECT_THAT(LivingZombies()[0]->Object().Position(), IsNear(place, 0.2f));
}

TEST(Rage, EndsAtOnceWithNobodyInSight) {
    const Ref<Gameplay> battle = BootToBattle({.rest = 9});
    battle->SlowMotionZombies();
    RunFrames(2);
    EXPECT_EQ(battle->zombiesState, eZombiesState::SlowMotion);
    RunFrames(2);
    EXPECT_EQ(battle->zombiesState, eZombiesState::None);
}

TEST(Targeting, FindsTheNearestInRangeAndReplaysOnlyAFarLastSniperShot) {
    const Ref<Gameplay> battle = BootToTwoInSight();
    const Ref<PlayerController> player = ZSystem::instance()->player;
    const Ref<SceneObject> eye = player->mainCamera->Object();
    EXPECT_EQ(battle->findZombieNearPosition({}, 50, eye), LivingZombies()[1]);
    EXPECT_FALSE(battle->findZombieNearPosition({}, 5, eye));

    const struct {
        int gun, kills;
        float distance;
        bool isReplayed;
    } cases[] = {{17, 2, 20, true}, {17, 1, 20, false}, {17, 2, 10, false}, {16, 2, 20, false}};
    for (const auto& shot : cases) {
        player->gun->gunID = shot.gun;
        EXPECT_EQ(battle->ShouldActionLastShotSniper(shot.kills, {}, {0, 1.7f, shot.distance}), shot.isReplayed);
    }
}

// ---- Servants and corpses

TEST(Servants, AHowlKillsThemAndBringsOnTheNextWaveRoundAndRound) {
    const Ref<Gameplay> battle =
        BootToBattle({.waves = {{.number = 2}, {.wave = 2}, {.wave = 3, .zombie = 7, .number = 2}}});
    const Ref<ZombieBase> master = battle->SpawnInitZombieType(1, ZombieModel::Homeless);
    RunSeconds(0.5);
    master->StartAction(AppearanceType::Normal, {0, 0, 44}, 180);
    ZSystem::instance()->boss = master;

    for (const auto& [wave, kind] : {std::pair{2, ZombieModel::Machinist}, {0, ZombieModel::Homeless}}) {
        FightUntil([] { return LivingZombies().size() == 3; });
        battle->TrollCallServant();
        RunSeconds(1.9);
        EXPECT_THAT(LivingZombies(), ElementsAre(master));
        EXPECT_EQ(battle->currZombieActive, 0);
        FightUntil([] { return LivingZombies().size() == 3; });
        EXPECT_EQ(battle->currWaveBattle, wave) << "a wave of one is passed over";
        for (const Ref<ZombieBase> zombie : LivingZombies())
            EXPECT_TRUE(zombie == master || zombie->GetZombieType() == kind);
    }
}

TEST(Corpses, ABattleKeepsSix) {
    const Ref<Gameplay> battle = BootToBattle(TestBattle{});
    const Ref<ZombieBase> zombie = AwaitZombie();
    for (int corpse = 1; corpse <= 7; ++corpse) EXPECT_EQ(battle->KeepCorpse(zombie), corpse <= 6);
}

TEST(Victim, StandsWhereItsRowSaysAndAMissingOneIsLeftOut) {
    PutTable<ConfigVictimOnMap>("Config/Map/ConfigVictimOnMap",
                                "Id\tVictimId\tRotate\tPosX\tPosZ\tHPBias\n1\t4\t90\t2\t6\t1.25\n2\t5\t0\t0\t0\t1");
    PutTable<ConfigVictim>("Config/ZombieBehavior/ConfigVictim", "Id\tName\tHP\tPath\n4\tNurse\t100\tPerson");
    PutContent({{"Person.template.json", R"({"Victim": {}})"}});
    const Ref<Gameplay> battle = BootToBattle({.rest = 60});
    battle->InitVictimData(2);
    EXPECT_FALSE(battle->FindVictim("Nurse"));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("without its victim")));

    battle->InitVictimData(1);
    EXPECT_THAT(battle->victims->Object().Position(), IsNear(Vec3(2, 0, 6), 0.01f));
    EXPECT_THAT(battle->victims->Object().Forward(), IsNear(Axis::Right, 0.01f));
}

TEST(ChallengeLog, CountsTheBattlesInARowWithOneGun) {
    const Ref<ZSystem> hub = BootToTitleMenu();
    hub->missiontype = MissionType::Challenge;
    for (const auto& [gun, count] : {std::pair{"MP5", 1}, {"MP5", 2}, {"P90", 1}}) {
        Gameplay::UpdateForChallengeLogs(gun);
        EXPECT_EQ(hub->userData->challengeMode_curbattleCounter, count);
    }
}

// ---- Endless and AR battles

TEST(Endless, DrawsTheNextBlockWithItsBiasAndEndsWhenTheTableDoes) {
    PutContent({{"Config/Map/ConfigMissionEndless.txt", BlocksOfOneWalker(10)},
                {"Config/Map/ConfigMissionEndlessBiasHealth.txt", "ID\n1\t1\t1\t5\t2\n2\t2\t6\t10\t3\n"}});
    const Ref<Gameplay> battle = BootToMode(MissionType::Endless, "Railroad");
    EXPECT_EQ(AwaitZombie()->totalHP, 200);
    FightUntil([&] { return battle->isLoadingEndlessWave; }, KillAllZombies);
    EXPECT_FALSE(ZSystem::instance()->IsWin());

    EXPECT_EQ(AwaitZombie()->totalHP, 300);
    EXPECT_EQ(battle->currWaveBattle, 5);
    EXPECT_EQ(battle->totalZombie, 10);
    EXPECT_EQ(battle->gamePlayWaves[5].zombies[0].index, 5);

    battle->CheatNextRewardEndless();
    FightUntil([&] { return battle->IsOver(); });
    EXPECT_THAT(TakeLog(), ::testing::Contains(HasSubstr("no more zombies")));
}

TEST(AR, ABonusZombieWaitsForAPlaneOrEscapes) {
    PutContent({{"Config/Map/ConfigMissionAR.txt", BlocksOfOneWalker(5, 2)}});
    Services::Get<LocalAugmentedReality>().searchSeconds = 600;
    const Ref<Gameplay> battle = BootToMode(MissionType::AR, "ARMap01");
    FightUntil([&] { return battle->currWaveBattle == 1; }, KillAllZombies);
    RunSeconds(10);
    EXPECT_EQ(battle->currZombieActive, 0);

    const Ref<SceneObject> plane = Scenes::Make("Plane");
    plane->SetPosition({1, 0, 8});
    battle->AddARPlane(plane);
    EXPECT_NEAR(FightUntil([&] { return battle->currZombieActive == 1; }), 3 + 3, 0.1);
    EXPECT_TRUE(AwaitZombie()->isARBonus);
    EXPECT_THAT(AwaitZombie()->zombieStartPos, IsNear(plane->Position(), 0.01f));

    Hud()->detectPlane_Overtime = true;
    EXPECT_NEAR(FightUntil([&] { return battle->currWaveBattle == 2; }), 4, 0.1);
}

TEST(Endless, ASenselessBiasCountsAsOne) {
    PutContent({{"Config/Map/ConfigMissionEndless.txt", BlocksOfOneWalker(5)},
                {"Config/Map/ConfigMissionEndlessBiasHealth.txt", "ID\n1\t1\t1\t5\t0\n"}});
    BootToMode(MissionType::Endless, "Railroad");
    EXPECT_EQ(AwaitZombie()->totalHP, 100);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("makes no sense")));
}

// ---- Target trials and the arena

TEST(TargetTrial, PullsTheWaitingTargetsForwardAndIsWonAfterTheLast) {
    using enum TargetObject::ObjectState;
    const Ref<Gameplay> battle = BootToBattle({.rest = 60});
    for (const float start : {7.f, 9.f, 12.f}) {
        battle->targetObjects.push_back(Scenes::Make("Target")->Add<TargetObject>());
        battle->targetObjects.back()->startfrom = start;
    }
    const auto startsAt = [](float seconds) {
        return ::testing::ResultOf([](Ref<TargetObject> target) { return target->startfrom; }, seconds);
    };
    battle->CheckSpawnNextObject();
    EXPECT_THAT(battle->targetObjects, ElementsAre(startsAt(2), startsAt(4), startsAt(7)));

    battle->targetObjects[0]->status = battle->targetObjects[1]->status = Done;
    battle->targetObjects[2]->status = Active;
    battle->CheckSpawnNextObject();
    EXPECT_FALSE(battle->IsOver());
    battle->targetObjects[2]->status = Hide;
    battle->CheckSpawnNextObject();
    EXPECT_TRUE(ZSystem::instance()->IsWin());
}

TEST(Arena, ASafeCoverIsAnyFreeNeighbour) {
    const Ref<Gameplay> battle = BootToBattle({.rest = 60});
    const Ref<BattleObstacle> from = Scenes::Make("Cover")->Add<BattleObstacle>();
    for (int link = 0; link < 3; ++link) from->links.push_back(Scenes::Make("Cover")->Add<BattleObstacle>());
    const Ref<BattlePlayer> holder = Scenes::Make("Bot")->Add<BattlePlayer>();
    from->links[1]->hidingPlayer = holder;

    Random::Shared().Script({0, 1});
    EXPECT_EQ(battle->FindSafeObstacle(from), from->links[0]);
    EXPECT_EQ(battle->FindSafeObstacle(from), from->links[2]);
    from->links[0]->hidingPlayer = from->links[2]->hidingPlayer = holder;
    EXPECT_FALSE(battle->FindSafeObstacle(from));
}

// ---- The win

TEST(Win, WaitsForItsCutScene) {
    PutContent({{"CutScene/End.template.json", R"({"on": false, "Timeline": {"length": 9}})"}});
    const Ref<Gameplay> battle = BootToBattle(TestBattle{});
    battle->cutScene = Scenes::Copy(Resources::Get<Template>("CutScene/End"));
    FightUntil([] { return ZSystem::instance()->IsWin(); }, KillAllZombies);
    EXPECT_TRUE(battle->cutScene->IsActive());
    EXPECT_FALSE(Player().Object().IsActive());
    EXPECT_NEAR(FightUntil([&] { return battle->IsOver(); }), 9, 0.1);
}

TEST(Win, NobodyWalksIntoItsCutScene) {
    PutContent({{"CutScene/End.template.json", R"({"on": false, "Timeline": {"length": 9}})"}});
    const Ref<Gameplay> battle = BootToBattle(TestBattle{});
    battle->cutScene = Scenes::Copy(Resources::Get<Template>("CutScene/End"));
    ASSERT_TRUE(RunUntil([] { return !LivingZombies().empty(); }));
    ZSystem::instance()->SetIsWin(true);
    RunFrames(2);
    EXPECT_THAT(LivingZombies(), IsEmpty());
}

TEST(Win, NoPointerStandsInTheCutSceneOfARegionsLastBoss) {
    const Ref<Gameplay> battle = BootToBattle(TestBattle{});
    battle->cutScene = Scenes::CopySwitchedOff(Resources::Get<Template>("CutScene/Rescued"));
    ASSERT_TRUE(RunUntil(Input::IsMouseCaptured));
    ZSystem::instance()->SetIsWin(true);
    for (int second = 0; second < 6; ++second) {
        EXPECT_TRUE(Input::IsMouseCaptured()) << second;
        RunSeconds(1);
    }
    ASSERT_TRUE(RunUntil([&] { return battle->IsOver(); }));
    RunFrames(2);
    EXPECT_FALSE(Input::IsMouseCaptured());
}

TEST(Win, NoArrowAndNoPointerStandInThePictureOfItsFinish) {
    const Ref<Gameplay> battle = BootToBattle(TestBattle{});
    ASSERT_TRUE(RunUntil([] { return !LivingZombies().empty(); }));
    ZSystem::instance()->SetIsWin(true);
    RunSeconds(2);
    EXPECT_FALSE(battle->IsOver());
    EXPECT_FALSE(LivingZombies().empty());
    EXPECT_THAT(Radar()->radaPool->Out(), IsEmpty());
    EXPECT_TRUE(Input::IsMouseCaptured());
}

TEST(Win, LeavesTheOfferOfAGunThatThePlayerLacksAndAsksForARating) {
    PutContent({{"Config/RecommendGun/RecommendGun.txt",
                 "id\n1\t1\t1\t2\tM3S90\t1\t20\t10\n2\t1\t1\t2\tNoSuchGun\t1\t5\t5\n3\t1\t0\t2\tMP5\t1\t5\t5\n"}});
    const Ref<Gameplay> battle = BootToBattle(TestBattle{});
    const Ref<ZSystem> hub = ZSystem::instance();
    Region& region = *hub->regionManager().curRegion;
    region.curMissionType = RegionMissionType::Special;
    region.curMissionId = 2;
    battle->Win();
    ASSERT_TRUE(hub->userData->recommendGunInfo);
    EXPECT_EQ(hub->userData->recommendGunInfo->id, "100110011002");
    EXPECT_EQ(hub->userData->recommendGunInfo->gunId, 9);
    EXPECT_TRUE(hub->isShowRate);
}

}  // namespace
}  // namespace game
