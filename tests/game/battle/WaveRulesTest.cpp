#include <cmath>
#include <limits>

#include "engine/core/Clock.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/GPWave.hpp"
#include "game/battle/RewardList.hpp"
#include "game/battle/WaveRules.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using ::testing::Field;

constexpr std::uint16_t Walker = 1, Bat = 2, Nurse = 3;

WaveSetting FourPoints() {
    std::string rows = "zombieId\n";
    for (const auto& [id, kind] : {std::pair{Walker, 1}, {Bat, 15}, {Nurse, 8}})
        rows += fmt::format("{}\t{}\tZ\t9\t9\t9\t9\t9\t9\t9\t1\t1\t0\t0\t1;1;1\t0\t2.5\t0\t0\t0\n", id, kind);
    PutContent({{"Config/Zombie/ConfigZombie.txt", rows}});
    return {.zombies = ConfigManager::instance()->configZombie(), .spawnPointCount = 4};
}

ConfigMissionRecord SoundRow() { return {.Wave = 1, .IDZombie = Walker, .Number = 1, .Speed = 1, .maxZombies = 5}; }

GPWave WaveOf(std::initializer_list<ConfigMissionRecord> rows, const WaveSetting& setting, int number = 1) {
    return BuildWave(std::vector(rows), number, setting);
}

TEST(Waves, ARowsZombiesFollowEachOtherAndTheLastRowSpeaksForTheWave) {
    ConfigMissionRecord three = SoundRow(), other = SoundRow(), later = SoundRow();
    three.Number = 3;
    three.Alert = 1;
    three.timeWaitingSpawn = 2;
    three.timeDelay = 1.5f;
    other.timeWaitingSpawn = 7;
    other.maxZombies = 2;
    later.Wave = 2;

    const GPWave wave = WaveOf({three, later, other}, FourPoints());
    const auto due = [](float seconds) { return Field(&WaveZombie::delayTime, seconds); };
    EXPECT_THAT(wave.zombies, ElementsAre(due(2), due(3.5f), due(5), due(7)));
    EXPECT_EQ(wave.remainZombie(), 4);
    EXPECT_EQ(wave.timeWaitingSpawn.At(0), 7);
    EXPECT_EQ(wave.maxZombies, 2);
    EXPECT_FALSE(wave.alert);
}

TEST(Waves, TheFieldAndWhatIsMadeAheadAreHeldToTheDevice) {
    const struct {
        std::uint8_t asked;
        bool isWeak;
        int onField, ahead;
    } cases[] = {{25, false, 20, 8}, {25, true, 8, 5}, {9, true, 8, 5}, {7, false, 7, 7}, {0, false, 1, 0}};
    WaveSetting setting = FourPoints();
    for (const auto& limit : cases) {
        ConfigMissionRecord row = SoundRow();
        row.maxZombies = limit.asked;
        setting.isWeakDevice = limit.isWeak;
        EXPECT_EQ(WaveOf({row}, setting).maxZombies, limit.onField) << int{limit.asked};
        EXPECT_EQ(MostMadeAhead(limit.asked, limit.isWeak), limit.ahead) << int{limit.asked};
    }
}

TEST(Waves, APointPastTheLastIsTheFirstButABatKeepsItsRoute) {
    ConfigMissionRecord walker = SoundRow(), bat = SoundRow();
    walker.Position = bat.Position = 9;
    bat.IDZombie = Bat;
    const auto at = [](int point) { return Field(&ZombieSpawned::spawnPointIndex, point); };
    EXPECT_THAT(WaveOf({walker, bat}, FourPoints()).zombieList, ElementsAre(at(0), at(9)));
}

TEST(Waves, TheModeDecidesOnSpeedsAndBonusesAndOnlyTheFirstWaveStandsThereAtOnce) {
    ConfigMissionRecord row = SoundRow();
    row.bonusForAR = row.spawnImmediately = 1;
    WaveSetting setting = FourPoints();
    const ZombieSpawned plain = WaveOf({row}, setting).zombieList.at(0);
    EXPECT_EQ(plain.zombieMoveSpeed, 1);
    EXPECT_FALSE(plain.isBonus);
    EXPECT_TRUE(plain.spawnImmediately);

    row.Wave = 2;
    setting.usesOwnSpeeds = setting.hasBonusZombies = true;
    const ZombieSpawned special = WaveOf({row}, setting, 2).zombieList.at(0);
    EXPECT_EQ(special.zombieMoveSpeed, 2.5f);
    EXPECT_TRUE(special.isBonus);
    EXPECT_FALSE(special.spawnImmediately);
}

TEST(Waves, ARowThatCouldNeverComeOnIsLeftOutWithOneLine) {
    const struct {
        void (*spoil)(ConfigMissionRecord&);
        const char* logged;
    } cases[] = {{[](auto& row) { row.IDZombie = 77; }, "has no row"},
                 {[](auto& row) { row.IDZombie = Nurse; }, "cannot come on"},
                 {[](auto& row) { row.Speed = 0; }, "speed"},
                 {[](auto& row) { row.Speed = NAN; }, "speed"},
                 {[](auto& row) { row.timeWaitingSpawn = 1e9f; }, "waits"},
                 {[](auto& row) { row.timeDelay = NAN; }, "waits"}};
    const WaveSetting setting = FourPoints();
    std::uint16_t id = 0;
    for (const auto& bad : cases) {
        ConfigMissionRecord row = SoundRow();
        row.ID = ++id;
        bad.spoil(row);
        EXPECT_EQ(WaveOf({row, SoundRow()}, setting).totalAmountZombie(), 1) << id;
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(bad.logged)));
    }
}

TEST(WaveRules, TimesAndFactors) {
    const struct {
        float got, expected;
    } cases[] = {{SecondsOfWaveBonus(5, 10), 3.5f}, {SecondsOfWaveBonus(5, 5), 3.5f},   {SecondsOfWaveBonus(5, 3), 1},
                 {SecondsOfWaveBonus(45, 40), 1},   {SecondsOfWaveBonus(50, 45), 3.5f}, {BlockBias(41, 45, 7, 100), 7},
                 {BlockBias(46, 45, 7, 10), 15},    {BlockBias(21, 20, 7, 2), 3},       {SecondsToPullTargets(7), 5},
                 {SecondsToPullTargets(1.5f), 0},   {RestBetweenWaves(5), 5},           {RestBetweenWaves(NAN), 0},
                 {RestBetweenWaves(-1), 0},         {RestBetweenWaves(1e30f), 60}};
    for (const auto& rule : cases) EXPECT_EQ(rule.got, rule.expected) << "case " << &rule - cases;
    EXPECT_EQ(GunOfferId(2, 0, 7), "100210001007");
}

ConfigLuckyMissionGiftRecord Reward(eTypeLuckyGift kind, int number, std::uint8_t value = 0) {
    return {.value = value, .number = number, .typeGift = kind};
}

auto Amount(int number) { return Field(&ConfigLuckyMissionGiftRecord::number, number); }

TEST(Rewards, MergeByKindAndValueAndNeverWrap) {
    using enum eTypeLuckyGift;
    constexpr int Most = std::numeric_limits<int>::max();
    RewardList list;
    for (const auto& reward : {Reward(GameMoney, 10), Reward(Boost, 1, 3), Reward(GameMoney, 20), Reward(Boost, 5, 4),
                               Reward(PayMoney, Most), Reward(PayMoney, 1)})
        AddReward(list, reward);
    EXPECT_THAT(list, ElementsAre(Amount(30), Amount(1), Amount(5), Amount(Most)));
    EXPECT_EQ(AmountOfBoost(list, eTypeBoost::InfityBulletLimited), 5);
    EXPECT_EQ(AmountOfBoost(list, eTypeBoost::Damage), 0);

    DoubleRewards(list);
    EXPECT_THAT(list, ElementsAre(Amount(60), Amount(2), Amount(10), Amount(Most)));
}

TEST(Rewards, OneGivenToTwoListsCountsOnceInEach) {
    RewardList total, drops;
    for (const int cash : {400, 70}) {
        const ConfigLuckyMissionGiftRecord reward = Reward(eTypeLuckyGift::GameMoney, cash);
        AddReward(total, reward);
        AddReward(drops, reward);
    }
    EXPECT_THAT(total, ElementsAre(Amount(470)));
    EXPECT_THAT(drops, ElementsAre(Amount(470)));
}

TEST(Objective, CountsTheKillsThatItsKindAsksFor) {
    using enum ChallengeType;
    const std::pair<ChallengeType, int> cases[] = {{ClearTheMap, 0},   {Survive, 0},     {KillZombieByType, 1},
                                                   {KillAnyZombie, 2}, {FindAndKill, 2}, {Protect, 0}};
    for (const auto& [type, counted] : cases) {
        ConfigChallengeMissionRecord row{.challengetype = static_cast<std::uint8_t>(type), .count = 2, .zombie = 13};
        ChallengeChecker checker;
        checker.Init(row, false);
        EXPECT_EQ(checker.CountKill(ZombieModel::Dog) + checker.CountKill(ZombieModel::Homeless), counted);
        EXPECT_EQ(checker.HasEnoughKills(), counted == 2) << NameOf(type);
    }
}

TEST(Objective, APvPFightRunsOnRealTimeWhateverTheDevicesClockSays) {
    ConfigChallengeMissionRecord row{.challengetype = 2, .count = 180};
    ChallengeChecker checker;
    checker.Init(row, true);
    checker.SetSurviveTime(5);
    Clock::Skip(100);
    Clock::SetUtc(Clock::Utc() + Duration::FromDays(1));
    RunFrames();
    EXPECT_NEAR(checker.SurviveTime(), 80, 0.1);
}

}  // namespace
}  // namespace game
