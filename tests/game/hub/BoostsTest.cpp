/*
 * Exercises the hub's handling of boosts in three forms: bought stock, trials that end at a set
 * time, and trials counted in battles. The tests change boosts through the hub and then read the
 * hub, the profile or the saved preferences. Where a test starts the game again, what it reads
 * next must have come from storage.
 */
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/net/Net.hpp"
#include "game/ui/TextChangeEff.hpp"
#include "tests/game/hub/PlayersHub.hpp"

namespace game {
namespace {

using enum BoostItems;

class Boosts : public PlayersHub {
protected:
    void LendForADay(BoostItems boost) { hub->AddBoostItemTrial(boost, 1, 0, 0, eBoostTrialReason::BoostTrial); }
    // A running timed trial counts as 1 here, but trial battles do not: a boost with three of them
    // left still gives 0.
    int Stock(BoostItems boost) { return hub->GetRemainBoostItemValue(boost); }
};

TEST_F(Boosts, LastingOnesNeitherPileUpNorRunOut) {
    for (int itemID = 10; itemID <= 17; ++itemID) {
        const auto boost = static_cast<BoostItems>(itemID - 10);
        const bool lasts = itemID == 10 || itemID == 11 || itemID == 14 || itemID == 17;
        SCOPED_TRACE(ZSystem::GetBoostNameById(itemID));
        EXPECT_FALSE(hub->CheckHaveBoostItems(boost));
        hub->AddBoostItems(itemID, 1, true);
        hub->AddBoostItems(itemID, 2, true);
        // Adding 1 and then 2 leaves a lasting boost at 1 and any other at 3, so using 3 empties
        // only the latter.
        EXPECT_EQ(Stock(boost), lasts ? 1 : 3);
        EXPECT_TRUE(hub->SubBoostItems(boost, 3));
        EXPECT_EQ(hub->CheckHaveBoostItems(boost), lasts);
    }
    EXPECT_THAT(hub->boostUsedInBattle, IsEmpty());
}

TEST_F(Boosts, OtherShopItems) {
    UserData expected = profile();
    expected.grenadesCount += 20;
    expected.aidKitCount += 21;
    // The id doubles as the amount, so a stray gain would show which item caused it. Only 20 and
    // 21 may change the profile, by 20 grenades and 21 aid kits.
    for (const int itemID : {9, 18, 19, 20, 21, 22}) {
        hub->AddBoostItems(itemID, itemID, true);
        EXPECT_EQ(ZSystem::GetBoostNameById(itemID), "BoostIdUndefined");
    }
    EXPECT_TRUE(profile() == expected);
    EXPECT_EQ(ZSystem::GetBoostNameById(12), "IncreaseDamage50");
    EXPECT_EQ(ZSystem::GetBoostName(Count), "BoostTypeUndefined");
}

TEST_F(Boosts, TrialBattlesAreUsedUp) {
    hub->AddBoostItemTrial(DoubleXP, 2);
    EXPECT_FALSE(hub->CheckHaveBoostItems(DoubleXP));

    hub->AddBoostItemTrial(NeverReload, 1);
    EXPECT_TRUE(hub->CheckHaveBoostItems(NeverReload));
    EXPECT_TRUE(hub->SubBoostItems(NeverReload, 1));
    EXPECT_FALSE(hub->CheckHaveBoostItems(NeverReload));
    EXPECT_THAT(hub->boostUsedInBattle, ElementsAre(NeverReload));
}

TEST_F(Boosts, TimedTrialIsKeptAndItsEndIsSavedAtOnce) {
    const Date end = Clock::Local() + Duration::FromMinutes(24 * 60 + 2 * 60 + 3);
    hub->AddBoostItemTrial(DoubleGold, 1, 2, 3, eBoostTrialReason::EndlessReward);
    // A second trial must not move the end of the running one, and DoubleXP, which piles up, takes
    // no timed trial.
    LendForADay(DoubleGold);
    LendForADay(DoubleXP);
    hub->SaveGame();
    StartAgain();
    EXPECT_EQ(Stock(DoubleGold), 1);
    EXPECT_EQ(Stock(DoubleXP), 0);
    EXPECT_EQ(profile().inventoryBoostItemTrialTime.At(DoubleGold), end.steps);

    hub->SubBoostItems(DoubleGold, 1);
    hub->EndBoostItemTrial(DoubleGold, "Map");
    // There is no SaveGame before this restart, so ending the trial must itself have stored the
    // result.
    StartAgain();
    EXPECT_EQ(Stock(DoubleGold), 0);
    EXPECT_TRUE(profile().inventoryBoostItemTrialTime.IsEmpty());
    EXPECT_EQ(Preferences::Get("BoostMonitorRM_", ""), "DoubleGold;EndTrial_Map");
    EXPECT_EQ(Preferences::Get("BoostProblem_DoubleGold", ""), "S:DoubleGold;Local;IS:True;G:A4:1;S:D2Map:0;E:0");
}

TEST_F(Boosts, OneBoughtDuringItsTrialOutlivesTheTrialsEnd) {
    LendForADay(NeverRepair);
    hub->AddBoostItemTrial(NeverRepair, 2);
    hub->SetIdBoostSale(17);
    const Raises shown(hub->BoostItemChange);
    hub->AddBoostItems(NeverRepair, 1, false);
    EXPECT_EQ(*TextChangeEff::boostId, 1007);
    EXPECT_EQ(hub->idBoostSale(), -1);

    StartAgain();
    hub->EndBoostItemTrial(NeverRepair, "Map");
    hub->CheckChangeToNewTrialRule();
    EXPECT_EQ(Stock(NeverRepair), 1);
    // Neither the two battles added above nor the three that the new rule gives for a timed trial
    // may remain beside the bought boost.
    EXPECT_EQ(hub->GetTimeOfTrialBoost(NeverRepair), 0);
}

TEST_F(Boosts, TimedTrialsBecomeThreeBattlesBesideThoseHeld) {
    LendForADay(NeverReload);
    LendForADay(DoubleGold);
    hub->AddBoostItemTrial(DoubleGold, 2);
    hub->CheckChangeToNewTrialRule();
    // The second call must find nothing to convert; otherwise the counts would be 6 and 8, not 3
    // and 2 + 3 = 5.
    hub->CheckChangeToNewTrialRule();
    EXPECT_EQ(hub->GetTimeOfTrialBoost(NeverReload), 3);
    EXPECT_EQ(hub->GetTimeOfTrialBoost(DoubleGold), 5);
    EXPECT_EQ(Stock(NeverReload), 0);
    EXPECT_TRUE(profile().inventoryBoostItemTrialReason.IsEmpty());
}

TEST_F(Boosts, LastReportIsKeptWhileOfflineAndSentOnce) {
    hub->AddBoostItems(DoubleGold, 1, true);
    LendForADay(NeverReload);
    hub->AddBoostItems(DoubleXP, 1, true);
    // One slot holds only the newest report: the trial replaced DoubleGold's, and adding DoubleXP
    // left none.
    EXPECT_EQ(Preferences::Get("BoostMonitorRC_", ""), "NeverReload;AddTrial");

    Preferences::Set("BoostMonitorRM_", "no separator");
    Preferences::Set("BoostProblem_NeverRepair", "E:0");
    Net::SetReach(NetReach::LocalNetwork);
    hub->SetIsNetworkAvailable(true);
    hub->CheckBackupDataBoostProblem();
    hub->HandlePushLogToServer_BoostItemMonitor();
    // Now that the network is available, a new report must not stay behind in the slot either.
    hub->AddBoostItems(NeverRepair, 1, true);
    for (const char* outbox : {"BoostMonitorRC_", "BoostMonitorRM_", "BoostProblem_NeverRepair"})
        EXPECT_FALSE(Preferences::Has(outbox)) << outbox;
}

}  // namespace
}  // namespace game
