/*
 * Tests the energy pools, which refill one point per period up to a maximum, and the PvP levels,
 * which experience is exchanged for. The energy tests move a clock by hand, let the hub catch up
 * and compare points and waiting times. The level tests contrast the setters, which keep to the
 * table, with loading, which does not.
 */
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "game/config/progress/ConfigAP.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Raises.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr ActionPointType Main = ActionPointType::MAIN;

class Energy : public ::testing::Test {
protected:
    Energy() {
        PutTable<ConfigAP>("Config/ConfigAP", "id\ttype\tmaxAP\trechargeTime\n1\t0\t10\t300\n2\t1\t5\t900");
        hub->ApplyMissingTypeFromData();
    }

    int PointsAfter(double seconds) {
        Clock::Skip(seconds);
        hub->UpdateAP();
        return hub->GetCurAP(Main);
    }

    Ref<ZSystem> hub = BareHub();
    // Declared after hub because it subscribes to one of the hub's events.
    Raises changes{hub->APChange};
};

TEST_F(Energy, SpendingFromAFullPoolStartsItsPeriod) {
    // Time spent at full must not count towards the first refill after a spend.
    Clock::Skip(5000);
    EXPECT_FALSE(hub->DecreaseAP(11, Main));
    EXPECT_TRUE(hub->DecreaseAP(5, Main));
    EXPECT_EQ(Preferences::Get<int>("curAP_0"), 5);
    EXPECT_EQ(PointsAfter(225), 5);
    EXPECT_EQ(hub->GetObjAP(Main)->GetWaitingRefillTime(), "01 : 15");

    hub->DecreaseAP(1, Main);
    EXPECT_EQ(PointsAfter(75), 5) << "the running period is kept";
    // This fits two successful spends and one refilled point; the refused spend announces nothing.
    EXPECT_EQ(changes.count, 3);
    EXPECT_EQ(PointsAfter(1e9), 10);
    EXPECT_EQ(hub->GetObjAP(Main)->GetWaitingRefillTime(), "");
}

TEST_F(Energy, LoadCatchesUpAndMatchesThePoolsToTheTable) {
    // The saved maximum of 12 outlives the table's 10, but the period of -1 gives way to 300. So
    // 1000 seconds add three points to the 3 held and leave 100 over, and the next point comes 200
    // seconds later.
    hub->userData->AP = {ActionPoint(0, 3, 12, -1)};
    hub->GetObjAP(Main)->SetLastCheckPointRefillAP(ActionPoint::baseTimer());
    Clock::Skip(1000);
    hub->ApplyMissingTypeFromData();

    EXPECT_EQ(hub->GetCurAP(Main), 6);
    EXPECT_EQ(hub->GetMaxAP(Main), 12);
    EXPECT_EQ(hub->GetCurAP(ActionPointType::FARM), 5);
    EXPECT_EQ(Preferences::Get("listAPTypes", ""), "0;1;");
    EXPECT_EQ(PointsAfter(199), 6);
    EXPECT_EQ(PointsAfter(1), 7);
}

TEST_F(Energy, OverfilledPoolIsCutBackByTheNextIncrease) {
    hub->IncreaseAPForceMax(3, Main);
    // Refilling leaves the surplus alone, and 13 of 10 does not count as full; even an increase of
    // 0 then cuts it to 10.
    EXPECT_EQ(PointsAfter(1000), 13);
    EXPECT_FALSE(hub->IsAPFull(Main));
    hub->IncreaseAP(0, Main);
    EXPECT_TRUE(hub->IsAPFull(Main));
}

TEST_F(Energy, PoolWithoutACheckpointStartsNow) {
    hub->IncreaseMaxRangeAP(2, Main);
    EXPECT_EQ(hub->GetObjAP(Main)->GetWaitingRefillTime(), "05 : 00");
    EXPECT_EQ(PointsAfter(0), 10);
    EXPECT_EQ(PointsAfter(300), 11);
}

TEST_F(Energy, AClockThatIsPutBackOnlyStartsThePeriodAnew) {
    hub->DecreaseAP(5, Main);
    // The checkpoint now lies a year ahead. No points may be lost, and the next must come after
    // one period, not after a year.
    Clock::SetUtc(Clock::Utc() - Duration::FromDays(365));
    EXPECT_EQ(PointsAfter(0), 5);
    EXPECT_EQ(PointsAfter(300), 6);
}

TEST_F(Energy, APoolThatACloudRecordLacksIsMadeInItsPlace) {
    hub->userData->AP = {ActionPoint(), ActionPoint(1, 2, 5, 900)};
    hub->ApplyMissingTypeFromData();
    EXPECT_EQ(hub->GetCurAP(Main), 10);
    EXPECT_EQ(hub->GetCurAP(ActionPointType::FARM), 2);
}

TEST_F(Energy, PeriodOfZeroMeansNoRecharge) {
    hub->DecreaseAP(1, Main);
    hub->GetObjAP(Main)->rechargeTime = 0;
    hub->GetObjAP(Main)->StartRecharge();
    EXPECT_EQ(PointsAfter(1000), 9);
}

TEST_F(Energy, SeasonPoolRunsOnTheServersClock) {
    ActionPoint pool(ActionPoint::PvPType, 0, 5, 10);
    pool.SetLastCheckPointRefillAP(50'000);
    pool.SetRemoteTimer(50'000, Clock::RealTime());
    Clock::SetUtc(Clock::Utc() + Duration::FromDays(1));
    EXPECT_FALSE(pool.UpdateRechargeFromRemoteServer());

    // Only whole seconds count, so the server's time moves on by 12,000 ms. That is one period of
    // 10 seconds with 2 left over, hence 8 to wait.
    Clock::Skip(12.7);
    EXPECT_EQ(pool.baseRemoteTimer(), 62'000);
    EXPECT_TRUE(pool.UpdateRechargeFromRemoteServer());
    EXPECT_EQ(pool.curAP, 1);
    EXPECT_EQ(pool.GetWaitingRefillTimeRemoteServer(), "00 : 08");
}

TEST(Levels, PvPExperienceTurnsIntoLevelsUpToTheLast) {
    PutTable<ConfigLevelPvP>("Config/ConfigLevelPvP", "level\texp\n1\t100\n2\t200\n3\t300\n4\t400");
    const Ref<ZSystem> hub = BareHub();
    hub->SetLevel_pvp(1);
    // Level 1 costs 100 and level 2 costs 200, which leaves 50 at level 3. At the last level, any
    // experience left over is dropped.
    hub->SetXP_pvp(350);
    EXPECT_EQ(hub->level_pvp(), 3);
    EXPECT_EQ(hub->XP_pvp(), 50);

    hub->SetXP_pvp(5000);
    EXPECT_EQ(hub->level_pvp(), 4);
    EXPECT_EQ(hub->XP_pvp(), 0);
    hub->SetLevel_pvp(9);
    EXPECT_EQ(hub->level_pvp(), 4);
}

TEST(Levels, PvPLevelFromALongerTableSurvivesTheLoad) {
    PutTable<ConfigLevelPvP>("Config/ConfigLevelPvP", "level\texp\n1\t100\n2\t200");
    Preferences::Set("level_pvp", 7);
    Preferences::Set("XP_pvp", 450);
    const Ref<ZSystem> hub = NewPlayersHub();
    ASSERT_TRUE(hub->LoadGameLocal());
    // Loading must not cut the values to the table as the setters do, or progress made under a
    // longer table would be lost.
    EXPECT_EQ(hub->level_pvp(), 7);
    EXPECT_EQ(hub->XP_pvp(), 450);

    Preferences::Set("level_pvp", 2);
    ASSERT_TRUE(hub->LoadGameLocal());
    EXPECT_EQ(hub->XP_pvp(), 450) << "exactly at the shorter table's last level";
}

}  // namespace
}  // namespace game
