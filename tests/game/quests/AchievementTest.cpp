/*
 * Drives the achievement manager against a small table and follows a count from the game event to
 * the announcement. Counter and CheckProperty change the progress kept in the profile, and
 * reaching the goal raises AchievementComplete and queues a banner message. The manager works out
 * the current achievement of a type from the ids the profile lists as achieved. Later tests check
 * what is passed on to the platform's game service, which receives it only as frames run.
 */
#include "engine/services/Services.hpp"
#include "engine/services/Settings.hpp"
#include "engine/services/local/LocalGameServices.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/progress/AchievementRecord.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/quests/ZNofitication.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Raises.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum AchievementType;

class Achievements : public testing::Test {
protected:
    Achievements() {
        // Types 1 and 5 are KillZombie and Headshot. Each has two achievements in sequence, and
        // only 12 has a loop value, which lets it repeat.
        PutTable<ConfigAchievement>("Config/ConfigAchievement",
                                    "achievementId\tobjectiveType\t_counter\tloop\tIdGoogleAchi\n"
                                    "11\t1\t2\t0\tsecond\n"
                                    "12\t1\t3\t4\tfirst\n"
                                    "51\t5\t10\t0\theads\n"
                                    "52\t5\t20\t0\t");
        hub->achievementManager = &achievements;
    }

    int CurrentId(AchievementType type) {
        const Row<AchievementRecord> current = achievements.GetCurrAchievementByType(type);
        return current ? current->achievementId : 0;
    }

    // Does to the profile what a claim does. Without the reset to 0, the next achievement would
    // start from the count of the previous one and could be complete at once.
    void Claim(int id, AchievementType type) {
        profile.listAchievedId.push_back(id);
        profile.currAchievementData.Set(type, 0);
    }

    // Declared first because profile and announced are initialised from it.
    const Ref<ZSystem> hub = BareHub();
    UserData& profile = *hub->userData;
    ZAchievementManager& achievements = *Scenes::Make("Achievements")->Add<ZAchievementManager>();
    const Raises announced{hub->AchievementComplete};
};

TEST_F(Achievements, EachIsAnnouncedOnceAndTheNextBeginsWhenItIsClaimed) {
    achievements.Init();
    achievements.Counter(KillZombie);
    EXPECT_EQ(announced.count, 0);
    // The count jumps from 1 to 5, past the goal of 2, and must still be announced. Reaching the
    // goal does not move on to 12; only the claim does.
    achievements.Counter(KillZombie, 4);
    achievements.Counter(KillZombie);
    EXPECT_EQ(announced.count, 1);
    EXPECT_EQ(ZNofitication::instance()->dicMessage.Count(), 1);
    EXPECT_EQ(CurrentId(KillZombie), 11);

    Claim(11, KillZombie);
    EXPECT_EQ(CurrentId(KillZombie), 12);
    achievements.CheckProperty(KillZombie, 2);
    EXPECT_EQ(announced.count, 1);
    achievements.CheckProperty(KillZombie, 3);
    // A lower value than the stored one is ignored, so the progress stays at 3.
    achievements.CheckProperty(KillZombie, 1);
    EXPECT_EQ(announced.count, 2);
    EXPECT_EQ(profile.currAchievementData.At(KillZombie), 3);
}

TEST_F(Achievements, WhatWasCompleteBeforeTheStartStaysSilentAndOtherTypesAreNotCounted) {
    profile.currAchievementData.Set(KillZombie, 2);
    achievements.Init();
    achievements.Counter(KillZombie);
    // The table has no KillBoss row, so nothing may be stored for that type in either map.
    achievements._Counter(KillBoss, 100);
    EXPECT_EQ(announced.count, 0);
    EXPECT_FALSE(profile.currAchievementData.Has(KillBoss) || profile.currAchievementActive.Has(KillBoss));
}

TEST_F(Achievements, TheEndOfABattleTestsOnlyWhatWasCountedInIt) {
    achievements.Init();
    achievements._Counter(Headshot);
    // Both types are now far over their goals, but only Headshot was counted since Init, so only
    // 51 may complete.
    profile.currAchievementData = {{KillZombie, 50}, {Headshot, 50}};
    achievements.SubmitAchievement();
    EXPECT_THAT(achievements.achieveComplete, ElementsAre(51));
    EXPECT_FALSE(profile.currAchievementActive.At(Headshot));
}

TEST_F(Achievements, ALoadedProfileBringsItsOwnCurrentAchievements) {
    profile.listAchievedId = {11};
    EXPECT_EQ(CurrentId(KillZombie), 12);
    // The new list is as long as the old one, so a change cannot be detected by comparing lengths.
    // This test also never calls Init, so the lookup has to work without it.
    profile.listAchievedId = {51};
    EXPECT_EQ(CurrentId(KillZombie), 11);
    EXPECT_EQ(CurrentId(Headshot), 52);
    EXPECT_EQ(CurrentId(AchievementType{9999}), 0);
}

TEST_F(Achievements, ARepeatedOneWhoseNextRoundWasNotBookedGoesOnAtTheNextStart) {
    profile.listAchievedId = {11, 12, 51, 52};
    achievements.Init();
    EXPECT_EQ(CurrentId(KillZombie), 12);
    // The next goal is the first one plus the loop step: 3 + 4 = 7. Headshot has no repeating row,
    // so nothing is current there.
    EXPECT_EQ(achievements.GetCurrAchievementByType(KillZombie)->counter(), 7);
    EXPECT_EQ(CurrentId(Headshot), 0);
}

TEST_F(Achievements, TheGameServiceHearsOfKillsOfClaimsAndOnceOfARichPlayer) {
    auto& platform = Services::Get<LocalGameServices>();
    platform.isSignedIn = true;
    platform.achievements = {
        {"first", false, true, 0, 100}, {"second", true, true, 100, 100}, {"heads", false, false, 0, 0}};
    achievements.ReportAchievementKillZombies(8);
    achievements.MoneyChangeMonitor(999'999);
    // Reports reach the service while frames run, so the steps are looked at only afterwards.
    RunFrames();
    EXPECT_EQ(platform.achievements[0].currentSteps, 8);
    EXPECT_THAT(achievements.alreadyUnlockAchievement, IsEmpty());
    achievements.MoneyChangeMonitor(1'000'000);
    achievements.MoneyChangeMonitor(1'000'000);
    EXPECT_THAT(achievements.alreadyUnlockAchievement, ElementsAre("cash_millionaire"));

    profile.listAchievedId = {51};
    hub->SetIsNetworkAvailable(true);
    // Init also reports achievements claimed earlier: 51 is listed as achieved, and its row names
    // "heads".
    achievements.Init();
    RunFrames();
    EXPECT_TRUE(platform.achievements[2].isUnlocked);
}

TEST_F(Achievements, TheLastGunOfARegionCompletesItsCollection) {
    PutTable<ConfigWeapon>("Config/AllItem/ConfigWeapon_5.3",
                           "idItem\tpicName\tlevelUnlock\n1\tMP5\t1\n2\tM1911\t1\n3\tP90\t2");
    Settings::Set("collectorAchievement1", "collector");
    auto& platform = Services::Get<LocalGameServices>();
    platform.isSignedIn = true;
    platform.achievements = {{.id = "collector"}};
    // Guns 1 and 2 share levelUnlock 1 and gun 3 has 2, so the first two complete the collection.
    // The check at the top of the second round proves that one gun was not enough.
    for (const int gun : {1, 2}) {
        EXPECT_FALSE(platform.achievements[0].isUnlocked);
        hub->InventoryUpdate(gun, 1);
        RunFrames();
    }
    EXPECT_TRUE(platform.achievements[0].isUnlocked);
}

}  // namespace
}  // namespace game
