#include "engine/core/Clock.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleScripting.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/GPWave.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum GameState;
using namespace SpawnPoint;

void KeepPlayerAlive() { Player().SetCurHP(Player().maxHP()); }

double SecondsUntilOnField(Ref<Gameplay> battle, int count) {
    return FightUntil([&] { return battle->currZombieActive >= count; });
}

void FightToTheEnd(Ref<Gameplay> battle) {
    FightUntil([&] { return battle->IsOver(); }, KillAllZombies);
}

void ExpectOneOutcome(PreviousBattleStatus outcome) {
    const bool isWon = outcome == PreviousBattleStatus::WIN;
    EXPECT_EQ(ZSystem::instance()->previousBattleStatus, outcome);
    EXPECT_EQ(ZSystem::instance()->IsWin(), isWon);
    EXPECT_EQ(*ZSystem::countWinMissionCurSection, isWon ? 1 : 0);
    EXPECT_NE(Gameplay::instance()->showwingame, Gameplay::instance()->showlosegame);
}

// ---- The shipped battles

TEST(Battle, EachOfTheFirstRegionIsFoughtToAWinAndTheMapLoadsAgain) {
    const Ref<ZSystem> hub = BootToMap();
    int wins = 0;
    const Rows<RegionMissionConfig> missions = ConfigManager::instance()->configRegionMission()->GetConfigByRegion(1);
    ASSERT_FALSE(missions.empty());
    for (const Row<RegionMissionConfig> mission : missions) {
        SCOPED_TRACE(mission->BattleId);
        const Ref<Gameplay> battle = EnterBattle(mission->BattleId);
        EXPECT_TRUE(hub->explorerPrefab && hub->spider_explorerPrefab && hub->explorer_Player);
        FightToTheEnd(battle);
        EXPECT_TRUE(SceneLook::Current()->hasFog);
        EXPECT_TRUE(hub->IsWin());
        EXPECT_EQ(*ZSystem::countWinMissionCurSection, ++wins);

        hub->SwitchState(GAME_STATE_LOADING_MAP);
        RunUntilSettledIn(GAME_STATE_MAP);
        EXPECT_FALSE(Gameplay::instance());
        EXPECT_EQ(Clock::Scale(), 1);
    }
}

TEST(Battle, FromEverySpawnPointAZombieReachesThePlayer) {
    TestBattle plan{.waves = {}};
    for (int point = 0; point < SpawnPoint::Count; ++point) plan.waves.push_back({.wave = point + 1, .point = point});
    const Ref<Gameplay> battle = BootToBattle(plan);
    ASSERT_EQ(battle->zombieSpawnPoints.size(), plan.waves.size());
    for (int wave = 0; wave < battle->numberWaveBattle; ++wave) {
        SCOPED_TRACE(wave);
        KeepPlayerAlive();
        FightUntil([] { return Player().curHP() < Player().maxHP(); });
        FightUntil([&] { return battle->currWaveBattle > wave || battle->IsOver(); }, KillAllZombies);
    }
}

TEST(Battle, APlayerWhoDoesNothingLosesOnceAndLaterKillsWinNothing) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 3, .point = Manhole}}});
    FightUntil([&] { return battle->IsOver(); });
    EXPECT_TRUE(Player().isDead());
    KillAllZombies();
    battle->ResumeAllZombie();
    RunSeconds(8);
    ExpectOneOutcome(PreviousBattleStatus::LOSE);
}

TEST(Battle, NothingLosesABattleWhoseLastZombieHasDied) {
    const Ref<Gameplay> battle = BootToBattle(TestBattle{});
    Kill(AwaitZombie());
    ASSERT_TRUE(RunUntil([] { return ZSystem::instance()->IsWin(); }));
    battle->Lose("VictimDead");
    FightToTheEnd(battle);
    battle->Win();
    RunSeconds(8);
    ExpectOneOutcome(PreviousBattleStatus::WIN);
}

// ---- The cycle

TEST(WaveCycle, AWaveComesAfterItsBannerItsRestAndItsPointsWait) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.wait = 1}, {.wave = 2, .isAlert = true}}, .rest = 5});
    EXPECT_NEAR(SecondsUntilOnField(battle, 1), 5 + 1, 0.1);
    FightUntil([&] { return battle->currWaveBattle == 1; }, KillAllZombies);
    EXPECT_NEAR(SecondsUntilOnField(battle, 1), 3 + 5, 0.1);
}

TEST(WaveCycle, AWaveLastsAsLongAsItsLastZombie) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 2}, {.wave = 2}}});
    SecondsUntilOnField(battle, 2);
    Kill(LivingZombies().front());
    FightUntil([&] { return battle->currZombieActive < 2; });
    EXPECT_EQ(battle->currWaveBattle, 0);
    FightUntil([&] { return battle->currZombieActive < 1; }, KillAllZombies);
    EXPECT_EQ(battle->currWaveBattle, 1);
}

TEST(WaveCycle, AWalkTakesThePlaceOfTheRest) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{}, {.wave = 2}, {.wave = 3}}, .rest = 9, .moves = 1});
    FightUntil([&] { return battle->currWaveBattle == 2; }, KillAllZombies);
    EXPECT_LT(SecondsUntilOnField(battle, 1), 6);
    EXPECT_THAT(Player().getStandingPosition(), IsNear(Vec3(-0.5f, 0, 11), 0.5f));
}

TEST(WaveCycle, AFirstWaveThatDiesInItsRestDoesNotStartTheSecondTwice) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.isImmediate = true}, {.wave = 2, .number = 2}}, .rest = 12});
    EXPECT_EQ(battle->currZombieActive, 1);
    FightUntil([&] { return battle->currWaveBattle == 1; }, KillAllZombies);
    EXPECT_NEAR(SecondsUntilOnField(battle, 1), 12, 0.1);
    FightToTheEnd(battle);
    EXPECT_EQ(battle->currentZombieDestroyed, 3);
}

TEST(WaveCycle, WavesWithoutZombiesArePassed) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.wave = 2}, {.wave = 4}, {.wave = 5, .zombie = 77}}});
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("has no row")));
    FightToTheEnd(battle);
    EXPECT_EQ(battle->currentZombieDestroyed, 2);
    ExpectOneOutcome(PreviousBattleStatus::WIN);
}

TEST(WaveCycle, AZombieThatOutlastsTheLastWaveLeavesQuietly) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 2}}});
    const Ref<ZombieBase> leftOver = AwaitZombie();
    battle->EndWaveNormal();
    leftOver->Despawn(true);
    battle->EndWaveNormal();
    EXPECT_EQ(battle->currZombieActive, 0);
    FightToTheEnd(battle);
    EXPECT_EQ(*ZSystem::countWinMissionCurSection, 1);
}

// ---- The schedules

TEST(Spawning, AZombieLeavesTheOneBeforeItTheTimeToAppear) {
    constexpr double OneStep = 1 / 1.3;  // by the usual zombie's speed
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 2}, {.wave = 2, .number = 2, .point = Manhole}}});
    SecondsUntilOnField(battle, 1);
    EXPECT_NEAR(SecondsUntilOnField(battle, 2), 1 + OneStep, 0.05);
    FightUntil([&] { return battle->currWaveBattle == 1; }, KillAllZombies);
    SecondsUntilOnField(battle, 1);
    EXPECT_NEAR(SecondsUntilOnField(battle, 2), 4 + OneStep, 0.05);
}

TEST(Spawning, TwoPointsShareTheWavesLimit) {
    const Ref<Gameplay> battle =
        BootToBattle({.waves = {{.number = 5}, {.number = 5, .point = Alley, .mostAtOnce = 3}}});
    RunSeconds(8);
    EXPECT_EQ(battle->currZombieActive, 3);
    AwaitZombie()->Despawn(true);
    RunFrames(2);
    EXPECT_EQ(battle->currZombieActive, 3);
    EXPECT_EQ(battle->gamePlayWaves[0].remainZombie(), 6);
}

TEST(Spawning, TheTimedScheduleStandsStillWhileTheFieldIsFull) {
    const Ref<Gameplay> battle = BootToBattle(
        {.waves = {{.wait = 3}, {.number = 2, .wait = 1, .delay = 1.5f, .mostAtOnce = 2}}, .isTimed = true});
    EXPECT_NEAR(SecondsUntilOnField(battle, 1), 1, 0.1);
    EXPECT_NEAR(SecondsUntilOnField(battle, 2), 1.5, 0.05);
    RunSeconds(3);
    AwaitZombie()->Despawn(true);
    EXPECT_NEAR(SecondsUntilOnField(battle, 2), 0.5, 0.05);
}

TEST(Spawning, AfterAReviveTheRestOfTheWaveComesAndTheBattleCanBeWon) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 3}}});
    AwaitZombie();
    battle->Lose("KILLED");
    RunSeconds(5);
    EXPECT_EQ(battle->currZombieActive, 1);

    battle->ResumeSpawning();
    battle->ResumeAllZombie();
    FightToTheEnd(battle);
    EXPECT_EQ(battle->currentZombieDestroyed, 3);
    ExpectOneOutcome(PreviousBattleStatus::WIN);
}

TEST(Replay, StartsFromNothingInTheSameScene) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 2}}});
    FightToTheEnd(battle);
    battle->IsFullAccuracy = false;

    ZSystem::instance()->zombilePool->DeSpawnAll();
    ZSystem::instance()->isGameEnded = false;
    battle->InitBattleData();
    battle->InitZombieWaves();
    battle->StartInitBattle();
    battle->ShowGuiCooldown();
    EXPECT_TRUE(battle->IsFullAccuracy);
    Kill(AwaitZombie());
    RunSeconds(1);
    EXPECT_FALSE(ZSystem::instance()->IsWin());
    FightToTheEnd(battle);
    EXPECT_EQ(*ZSystem::countWinMissionCurSection, 2);
}

// ---- Objectives

TEST(Objective, SurvivingWinsWithZombiesLeft) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 9}}, .objective = {ChallengeType::Survive, 5}});
    EXPECT_NEAR(FightUntil([] { return ZSystem::instance()->IsWin(); }), 5, 0.1);
    EXPECT_NEAR(FightUntil([&] { return battle->IsOver(); }), 3.5, 0.1) << "the slow finish comes before the result";
    EXPECT_EQ(Clock::Scale(), 1);
    ExpectOneOutcome(PreviousBattleStatus::WIN);
    EXPECT_TRUE(LivingZombies().at(0)->beingSlow);
}

TEST(Objective, OnlyKillsOfTheNamedKindCount) {
    const Ref<Gameplay> battle =
        BootToBattle({.waves = {{.number = 2}, {.wave = 2, .zombie = 7, .number = 4}},
                      .objective = {ChallengeType::KillZombieByType, 2, ZombieModel::Machinist}});
    FightToTheEnd(battle);
    EXPECT_EQ(battle->currentZombieDestroyed, 4);
    ExpectOneOutcome(PreviousBattleStatus::WIN);
}

TEST(Objective, TheLastEscapeAllowedLosesEvenWhenItEmptiesTheLastWave) {
    const Ref<Gameplay> battle = BootToBattle({.waves = {{.number = 2}}, .objective = {.losingEscape = 2}});
    for (int escape = 0; escape < 2; ++escape) {
        const Ref<ZombieBase> zombie = AwaitZombie();
        EXPECT_FALSE(battle->IsOver());
        EXPECT_THAT(Hud()->ChallengeObjective->GivenText(), HasSubstr(Fill("\n{0} of 2 got away", escape)));
        battle->ZombieEscape();
        zombie->Despawn(true);
    }
    ExpectOneOutcome(PreviousBattleStatus::LOSE);
}

// ---- Rows that lead nowhere

TEST(BadRows, LeadBackToTheMapWithEnergyAndBoostsReturned) {
    const struct {
        const char* what;
        TestBattle battle;
        int enteredId = TestBattleId;
    } cases[] = {{"no battle row", {}, 901},
                 {"no wave rows", {.waves = {}}},
                 {"only unknown zombies", {.waves = {{.zombie = 77}}}},
                 {"only a boss whose bundle is missing", {.waves = {{.zombie = 5}}}}};
    for (const auto& bad : cases) {
        SCOPED_TRACE(bad.what);
        StartProgramAgain();
        PutBattle(bad.battle);
        const Ref<ZSystem> hub = BootToMap();
        const int energy = hub->GetCurAP(ActionPointType::MAIN);
        const int trials = hub->GetTimeOfTrialBoost(BoostItems::NeverReload) + 1;
        const int boosts = hub->GetRemainBoostItemValue(BoostItems::IncreaseDamage50) + 1;
        hub->AddBoostItemTrial(BoostItems::NeverReload, 1);
        hub->AddBoostItems(BoostItems::IncreaseDamage50, 1, true);
        for (const BoostItems boost : {BoostItems::NeverReload, BoostItems::IncreaseDamage50})
            hub->curBoostItemUsed[static_cast<std::size_t>(boost)] = hub->SubBoostItems(boost, 1);
        ASSERT_TRUE(hub->PayForBattle(3, ActionPointType::MAIN));

        EnterBattleById(bad.enteredId);
        ASSERT_TRUE(RunUntil([] { return TextOnScreen("Notices/Notice") == "This battle could not be loaded."; }));
        RunUntilSettledIn(GAME_STATE_MAP);
        EXPECT_THAT(TakeLog(), ::testing::Contains(HasSubstr("lacks its row, its zombies or a place")));
        EXPECT_EQ(hub->GetCurAP(ActionPointType::MAIN), energy);
        EXPECT_EQ(hub->GetTimeOfTrialBoost(BoostItems::NeverReload), trials);
        EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::IncreaseDamage50), boosts);
    }
}

}  // namespace
}  // namespace game
