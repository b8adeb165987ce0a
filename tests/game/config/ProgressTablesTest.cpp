/*
 * Feeds small tables to the map, level, quest, tutorial and service configs and pins down what
 * their lookups answer, above all for keys that no row has. TableFrom turns tab-separated text,
 * with the column names in its first line, into a typed table, so a case has rows of its own
 * instead of the built-in ones. The cases on repeated quests and achievements also use a bare hub,
 * because progress is read from its user data. TakeLog hands over the logged messages, which lets
 * a case prove that a repeated miss is logged once.
 */
#include <limits>

#include "game/config/map/ConfigCDNRegion.hpp"
#include "game/config/map/ConfigIconOnMapUI.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/config/progress/ConfigABTestVersion.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/config/progress/ConfigDailyQuest.hpp"
#include "game/config/progress/ConfigEventQuest.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/progress/ConfigLimitAds.hpp"
#include "game/config/progress/ConfigNotification.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/config/progress/ConfigQuestMission.hpp"
#include "game/config/progress/ConfigRankIcon.hpp"
#include "game/config/progress/ConfigStoryLine.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(MapTables, MissionsAreFoundByRegionAndTheLetterOfTheirType) {
    using enum RegionMissionType;
    const auto missions = TableFrom<ConfigRegionMission>(
        "Id\tRegionId\tMissionId\tType\tGunRequired\n"
        "1\t1\t1\tF\t\n"
        "2\t2\t1\tM\t\n"
        "3\t2\t1\tF\tTrial_Rifle\n"
        "4\t2\t1\tS\t\n"
        "5\t2\t2\tF\t\n"
        "6\t2\t1\tT\tTrial_Rifle");
    const auto ids = [&](int region, RegionMissionType type) {
        return ColumnOf(missions->GetConfigByRegion(region, type), &RegionMissionConfig::Id);
    };

    // Both farm missions of region 2 come back in table order; row 1 is a farm mission too, but of
    // another region.
    EXPECT_THAT(ids(2, Farm), ElementsAre(3, 5));
    // The letter for PvP is M, not P.
    EXPECT_THAT(ids(2, PvP), ElementsAre(2));
    EXPECT_THAT(ids(1, Special), IsEmpty());
    // Region 2 has four rows with mission number 1, so only the type tells them apart: S leads to
    // row 4.
    EXPECT_EQ(missions->GetConfigById(2, 1, Special)->Id, 4);
    EXPECT_EQ(missions->GetConfigById(2, 2, Farm)->Id, 5);
    // Row 3 names the same gun in the same region, but it is a farm mission, so the search must
    // pass over it.
    EXPECT_EQ(missions->GetConfigTrialMission("Trial_Rifle", 2)->Id, 6);
    // The gun's name is compared with its letter case, and the region has to match as well.
    EXPECT_FALSE(missions->GetConfigTrialMission("trial_rifle", 2));
    EXPECT_FALSE(missions->GetConfigTrialMission("Trial_Rifle", 1));
}

TEST(MapTables, ARegionWithoutADownloadHasNoSceneAndNoTexts) {
    const auto downloads = TableFrom<ConfigCDNRegion>(
        "Id\tsceneID\tsceneName\tdownloadingDesID\trequestDownloadDesID\n4\t13\tHarbour\t70\t71");

    EXPECT_EQ(downloads->GetSceneNameFromRegionID(4), "Harbour");
    EXPECT_EQ(downloads->GetSceneNameFromSceneID(13), "Harbour");
    EXPECT_EQ(downloads->GetDownloadingDesIdFromRegionID(4), 70);
    EXPECT_EQ(downloads->GetRequestDownloadDesIdFromRegionID(4), 71);
    // Scene 13 belongs to region 4, so swapping the two numbers must miss. Each lookup has its own
    // answer for that: an empty name by region, a value that tests false by scene, and -1 for a
    // text id.
    EXPECT_EQ(downloads->GetSceneNameFromRegionID(13), "");
    EXPECT_FALSE(downloads->GetSceneNameFromSceneID(4));
    EXPECT_EQ(downloads->GetDownloadingDesIdFromRegionID(13), -1);
}

TEST(MapTables, ABattlePointTakesTheFirstIconOfItsDifficulty) {
    const auto icons = TableFrom<ConfigIconOnMapUI>("iconID\ttype\n3\tE\n12\tH\n7\tH");

    EXPECT_EQ(icons->GetRandomIDEasy(), 3);
    // Two icons have the letter H. Despite the method's name the choice is not random: the earlier
    // row wins, even with the larger id.
    EXPECT_EQ(icons->GetRandomIDHard(), 12);
    EXPECT_EQ(icons->GetRandomIDMedium(), 0);
}

TEST(LevelTables, LevelsPastTheTableGrowByTheLoopRowAndAreMadeOnce) {
    // The row with level 0 is the loop row. It stands between the others to show that its place
    // doesn't matter, and neither maxLevelConfig nor count() includes it.
    const auto levels =
        TableFrom<ConfigLevelUp>("level\texp\tgameMoney\tpayMoney\n1\t10\t0\t0\n0\t1000\t200\t9\n2\t90000\t5000\t3");
    const auto fifth = levels->GetConfigByLevel(5);

    EXPECT_EQ(levels->maxLevelConfig, 2);
    EXPECT_EQ(fifth->level, 5);
    // Level 5 is three past the last, so the loop row is added three times: 90000 + 3 * 1000
    // experience and 5000 + 3 * 200 cash. payMoney does not grow; it stays at the last level's 3
    // although the loop row has 9.
    EXPECT_EQ(fifth->exp, 93000);
    EXPECT_EQ(fifth->gameMoney, 5600);
    EXPECT_EQ(fifth->payMoney, 3);
    // Making 94 more rows must neither move nor remake the one for level 5, since callers may
    // still hold it. Made rows also stay out of count().
    for (int level = 6; level < 100; ++level) levels->GetConfigByLevel(level);
    EXPECT_EQ(levels->GetConfigByLevel(5), fifth);
    EXPECT_EQ(levels->count(), 2);
}

TEST(LevelTables, AFallingLoopRowStopsOnlyTheCashAtZero) {
    const auto far = TableFrom<ConfigLevelUp>("level\texp\tgameMoney\n1\t10\t10\n0\t-4\t-4")->GetConfigByLevel(6);

    // Level 6 is five past level 1, so both sums come to 10 - 5 * 4 = -10. Cash is held at zero,
    // while experience keeps the negative number.
    EXPECT_EQ(far->gameMoney, 0);
    EXPECT_EQ(far->exp, -10);
}

TEST(LevelTables, WithoutALoopRowTheLastLevelRepeatsAndWithoutALastLevelThereIsNone) {
    EXPECT_EQ(TableFrom<ConfigLevelUp>("level\texp\n1\t10\n2\t30")->GetConfigByLevel(9)->exp, 30);
    // Level 5 is the highest number listed, but with the gap before it it is not taken as the last
    // level, so there is no row to repeat.
    EXPECT_FALSE(TableFrom<ConfigLevelUp>("level\n1\n5")->GetConfigByLevel(9));
    EXPECT_FALSE(TableFrom<ConfigLevelUp>("level")->GetConfigByLevel(1));
}

TEST(LevelTables, ARankPastTheTableWearsTheHighestBadge) {
    const auto badges = TableFrom<ConfigRankIcon>("ID\ticon1\n1\tBronze\n2\tSilver");

    EXPECT_EQ(badges->GetConfigByLevel(1)->icon1, "Bronze");
    EXPECT_EQ(badges->GetConfigByLevel(30)->icon1, "Silver");
}

// Row 0 is the loop row: each level past 2 adds 2 skulls and 50 to the reward.
constexpr const char* QuestLevels = "missionId\tnumberOfSkull\ttotalReward\n0\t2\t50\n1\t3\t1000\n2\t20\t1000";

TEST(QuestTables, QuestLevelsPastTheTableGrowUpToTheLargestReward) {
    const auto levels = TableFrom<ConfigQuestMission>(QuestLevels);

    // Level 4 is two past the table: 20 + 2 * 2 skulls, and 1000 + 2 * 50 as the reward.
    EXPECT_EQ(levels->GetMissionRecord(4)->numberOfSkull, 24);
    EXPECT_EQ(levels->GetMissionRecord(4)->totalReward, 1100);
    // Here the sum would be about 2.5 billion, more than an int holds, so it stops at the largest
    // int instead of turning negative.
    EXPECT_EQ(levels->GetMissionRecord(50'000'000)->totalReward, std::numeric_limits<int>::max());
    // Two of three skulls earn two thirds of 1000, rounded down.
    EXPECT_EQ(levels->GetMissionRecord(1)->RewardFor(2), 666);
}

TEST(QuestTables, ALevelWhoseSkullsWrapToZeroPaysItsRewardNotTheLargestNumber) {
    // Level 120 is 118 past the table. Its skulls come to 20 + 236 = 256, which wraps to 0 in a
    // byte, and its reward to 1000 + 118 * 50 = 6900. With no skulls to divide by, the whole
    // reward is paid.
    const auto level = TableFrom<ConfigQuestMission>(QuestLevels)->GetMissionRecord(120);

    EXPECT_EQ(level->numberOfSkull, 0);
    EXPECT_EQ(level->RewardFor(1), 6900);
}

TEST(QuestTables, OnlyQuestsThatADrawCanReachCountAsAvailable) {
    const auto pool = TableFrom<ConfigDailyQuest>("index\trate\n7\t0\n8\t10\n9\t0\n10\t30\n11\t0");

    // Loading replaces the rates with running sums. A row of rate 0 repeats the sum before it, so
    // no draw can land on it, and only rows 8 and 10 count.
    EXPECT_THAT(ColumnOf(pool->records, &DailyQuestRecord::rate), ElementsAre(0, 10, 10, 40, 40));
    EXPECT_EQ(pool->CountAvailableQuest(), 2);
    // GetQuest goes by position in the table, so it still reaches a row that no draw would choose.
    EXPECT_EQ(pool->GetQuest(0)->index, 7);
}

TEST(QuestTables, AnEventQuestIsKnownByTypeAndObjectTogether) {
    const auto pool = TableFrom<ConfigEventQuest>("questType\tobjId\n1\t5\n2\t6");

    EXPECT_TRUE(pool->HaveQuestType(2, 6));
    // Type 1 and object 6 both occur, but not in the same row.
    EXPECT_FALSE(pool->HaveQuestType(1, 6));
}

TEST(QuestTables, ARepeatedQuestAsksForMoreButNeverForLessThanOne) {
    const auto quests = TableFrom<ConfigQuest>("questId\t_counter\tloop\n1\t10\t5\n2\t10\t-5\n3\t10\t5");
    // Quests 1 and 2 have been repeated three times; quest 3 has no entry and counts as not
    // repeated. The targets become 10 + 3 * 5 = 25, then 10 - 15 raised to 1, and a plain 10.
    BareHub()->userData->questLoopCount = {{1, 3}, {2, 3}};

    EXPECT_EQ(quests->GetQuest(1)->counter(), 25);
    EXPECT_EQ(quests->GetQuest(2)->counter(), 1);
    EXPECT_EQ(quests->GetQuest(3)->counter(), 10);
    // The table has no column for this field, so it keeps its default.
    EXPECT_EQ(quests->GetQuest(3)->idObject, -1);
}

TEST(QuestTables, AnAchievementChainEndsOrRepeatsItsLastStep) {
    const auto achievements = TableFrom<ConfigAchievement>(
        "achievementId\tobjectiveType\t_counter\tloop\n1\t3\t10\t0\n2\t1\t10\t0\n3\t3\t20\t5\n4\t2\t10\t0");
    UserData& profile = *BareHub()->userData;
    profile.listAchievedId = {1, 3};

    // Types come in the order of their first row, each once, not sorted.
    EXPECT_THAT(achievements->ListOfAchievementType(), ElementsAre(3, 1, 2));
    EXPECT_EQ(achievements->CountAchievementByType(3), 2);
    // The next step is the next row of the same type, here 3, even though the profile already
    // lists it as achieved.
    EXPECT_EQ(achievements->GetNextAchievementById(1)->achievementId, 3);
    EXPECT_FALSE(achievements->GetNextAchievementById(2));
    EXPECT_FALSE(achievements->GetNextAchievementById(99));
    EXPECT_TRUE(profile.achievementLoopCount.IsEmpty());

    // This lookup changes the profile. Achievement 3 ends its chain but has a loop of 5, so each
    // call adds one repeat, giving 20 + 5 and then 20 + 10, and takes 3 off the achieved list so
    // that it can be earned again.
    EXPECT_EQ(achievements->GetNextAchievementById(3)->counter(), 25);
    EXPECT_EQ(achievements->GetNextAchievementById(3)->counter(), 30);
    EXPECT_THAT(profile.listAchievedId, ElementsAre(1));
}

TEST(TutorialTables, TheFirstPhaseEndsAtItsMarkOrWithTheTutorial) {
    const auto marked = TableFrom<ConfigTutorial>("step\tdes\n1\taim\n2\tfire, EndPhaseONE here\n3\tmap");

    // The end of the tutorial is one past its last step, but the end of phase one is the marked
    // step itself. The mark may stand anywhere in the description.
    EXPECT_EQ(marked->GetEndTuto(), 4);
    EXPECT_EQ(marked->GetEndTutoPhaseONE(), 2);
    EXPECT_EQ(TableFrom<ConfigTutorial>("step\n1\n2")->GetEndTutoPhaseONE(), 3);
}

TEST(TutorialTables, AMissingStepEndsTheStoryAndIsLoggedOnce) {
    const auto story = TableFrom<ConfigStoryLine>("step\tnextStep\n101\t105");

    // A step's successor is given as it is written, even if no row has it. Only asking for the
    // successor of 105 itself finds nothing, which answers 0 and logs.
    EXPECT_EQ(story->GetNextStep(101), 105);
    EXPECT_EQ(story->GetNextStep(105), 0);
    EXPECT_EQ(story->GetNextStep(105), 0);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no step 105")));
}

TEST(ServiceTables, AMissingAdLimitIsZeroAndLoggedOnce) {
    const auto limits = TableFrom<ConfigLimitAds>("adsLimitID\tadsLimitValue\n2\t6");

    EXPECT_EQ(limits->GetLimitAdsByID(2), 6);
    EXPECT_EQ(limits->GetLimitAdsByID(3), 0);
    EXPECT_EQ(limits->GetLimitAdsByID(3), 0);
    // Exactly one message is expected, although the missing limit was asked for twice.
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no limit 3")));
}

TEST(ServiceTables, EveryVersionOfAnUnlistedCampaignCounts) {
    const auto versions = TableFrom<ConfigABTestVersion>("CampaignName\tVersion\nPrices\t4");

    EXPECT_EQ(versions->GetConfigABTestVersion("Prices"), 4);
    EXPECT_EQ(versions->GetConfigABTestVersion("Energy"), 0);
}

TEST(ServiceTables, TheLastNotificationOfTheDayHoldsThroughTheNight) {
    const auto daily = TableFrom<ConfigNotification>("time\n8\n12\n20");

    // Times are half past the hour. A row holds until the next one starts, so 11:30 still belongs
    // to 8, and 3:30, before the first row of the day, goes back to 20.
    for (const auto& [hour, rowHour] : {std::pair{8, 8}, {11, 8}, {12, 12}, {20, 20}, {3, 20}})
        EXPECT_EQ(daily->GetRecordByTime(Date::Of(2020, 5, 1, hour, 30))->time, rowHour) << hour;
    // Unlike GetRecordByTime, this lookup wants the exact hour of a row.
    EXPECT_TRUE(daily->GetRecordByOffTime(12));
    EXPECT_FALSE(daily->GetRecordByOffTime(13));
}

}  // namespace
}  // namespace game
