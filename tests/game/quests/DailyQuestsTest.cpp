/*
 * Follows daily quests from the draw to their payment. Init and BeginDay fill the profile's list
 * from four weighted pools, Claim pays a single quest, and ClaimBigReward pays the extra for the
 * whole list. Replacing the list first pays whatever was left unclaimed, so each test notes the
 * balances before the step it measures. The remaining tests cover reward amounts, the mission a
 * quest leads to and the quest's text.
 */
#include <set>

#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/progress/ConfigDailyQuest.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/missions/MissionType.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/TaskData.hpp"
#include "game/quests/TaskText.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Raises.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum DailyQuestStatus;

// The lowest level that gets daily quests; one below it the list stays empty.
constexpr int OpeningLevel = 4;
// Indexed by difficulty, and used as the ending of the table's name.
constexpr const char* Pools[] = {"0Default", "1Easy", "2Normal", "3Hard"};

void PutPool(int difficulty, std::string_view rows) {
    PutTable<ConfigDailyQuest>(std::string("Config/Quest/ConfigDailyQuest_") + Pools[difficulty], rows);
}

struct DailyQuests : ::testing::Test {
    DailyQuests() {
        hub->userData->level = OpeningLevel;
        // The hub and the tests must share one manager, so it is registered on the hub and kept
        // here as well.
        quests = hub->dailyQuestManager = hub->Object().Add<DailyQuestManager>();
    }

    std::deque<DailyQuestData>& list() { return hub->userData->dailyQuestData; }
    int Gold() const { return hub->payMoney(); }

    Ref<ZSystem> hub = NewPlayersHub();
    Ref<DailyQuestManager> quests;
};

TEST_F(DailyQuests, EachDayBringsEightThatCanAllBeClaimedOnce) {
    Raises draws(hub->ResetDailyQuest);
    std::set<int> seen;
    for (int day = 1; day <= 20; ++day) {
        // True forces a new day even though the clock has not moved.
        quests->Init(true);
        EXPECT_EQ(draws.count, day);
        ASSERT_EQ(list().size(), 8u);
        std::set<int> today;
        for (const DailyQuestData& quest : list()) today.insert(quest.descriptionId);
        // A set drops duplicates, so a size of eight proves that no quest was drawn twice in a
        // day.
        EXPECT_EQ(today.size(), 8u);
        seen.merge(today);

        // The quests count as finished straight after the draw, so they can be claimed without any
        // play.
        EXPECT_EQ(quests->CountFinishedQuestButNotClaimed(), 8);
        const int gold = Gold(), cash = hub->gameMoney();
        int promisedGold = 0, promisedCash = 0;
        for (DailyQuestData& quest : list()) {
            promisedGold += quest.rewardGold;
            promisedCash += quest.rewardMoney;
            EXPECT_GT(quest.rewardGold + quest.rewardMoney, 0);
            quests->Claim(quest);
            // The second claim must pay nothing, which the sums below would reveal.
            quests->Claim(quest);
        }
        EXPECT_EQ(Gold() - gold, promisedGold);
        EXPECT_EQ(hub->gameMoney() - cash, promisedCash);

        quests->ClaimBigReward();
        quests->ClaimBigReward();
        EXPECT_EQ(Gold() - gold, promisedGold + 15);
        // False keeps the current day's list, so rewards already taken must not become available
        // again.
        quests->Init(false);
        EXPECT_FALSE(quests->CanClaimBigReward());
        EXPECT_EQ(quests->CountFinishedQuestButNotClaimed(), 0);
    }
    // The same list every day would leave only eight ids here.
    EXPECT_GT(seen.size(), 12u) << "the days hardly differ";
}

TEST_F(DailyQuests, ThatNobodyClaimedArePaidWhenTheNextDayReplacesThem) {
    quests->Init(true);
    const int gold = Gold(), cash = hub->gameMoney();
    // Starts at 15 because the unclaimed big reward is paid along with the quests.
    int promisedGold = 15, promisedCash = 0;
    for (const DailyQuestData& quest : list()) {
        promisedGold += quest.rewardGold;
        promisedCash += quest.rewardMoney;
    }
    // One quest is claimed by hand. The total must still match exactly, so the change of day may
    // not pay it again.
    quests->Claim(0);
    quests->Init(true);
    EXPECT_EQ(Gold() - gold, promisedGold);
    EXPECT_EQ(hub->gameMoney() - cash, promisedCash);
}

TEST_F(DailyQuests, DrawnBeforeTheirDayBeginsStayForIt) {
    const int today = ZUtil::GetNumberOfDayFromMilestoneServer(hub->PlayersNow());
    // The list is still empty, so even Init(false) draws one. BeginDay for the same day must then
    // leave it and the claimed status alone.
    quests->Init(false);
    quests->Claim(0);
    const int gold = Gold(), cash = hub->gameMoney();
    quests->BeginDay(today);
    EXPECT_EQ(list()[0].status, CLAIMED);
    EXPECT_EQ(Gold(), gold);
    EXPECT_EQ(hub->gameMoney(), cash);

    quests->BeginDay(today + 1);
    // The first quest is claimable again because it belongs to a new list, and the gold has grown
    // by what the old list still owed.
    EXPECT_EQ(list()[0].status, DONE);
    EXPECT_GT(Gold(), gold);
}

TEST_F(DailyQuests, AnyTableEndsItsDraw) {
    // Nothing lands on a row of no weight, nor on one past a sum of 100.
    PutPool(0, "descId\trate\n1\t0\n2\t60\n3\t0\n4\t40\n5\t30");
    // A single row of weight 5 must still be found, although most numbers up to 100 miss it.
    PutPool(1, "descId\trate\n6\t5");
    // A negative weight is never drawn, and it must not stop the rows around it from being
    // reached.
    PutPool(2, "descId\trate\n7\t60\n8\t-70\n9\t110");
    PutPool(3, "");
    quests->Init(true);
    // A multiset keeps repeats, so a quest drawn twice would show. The list simply stays shorter
    // than eight when the pools run out.
    std::multiset<int> drawn;
    for (const DailyQuestData& quest : list()) drawn.insert(quest.descriptionId);
    EXPECT_THAT(drawn, ElementsAre(2, 4, 6, 7, 9));
}

TEST_F(DailyQuests, WithoutAnyThereIsNoBigReward) {
    hub->userData->level = OpeningLevel - 1;
    quests->Init(true);
    EXPECT_THAT(list(), IsEmpty());
    const int gold = Gold();
    // An empty list must not pass as one in which everything is finished.
    quests->ClaimBigReward();
    EXPECT_EQ(Gold(), gold);
}

TEST_F(DailyQuests, AShortListIsFinishedWhole) {
    // The first is done, the second still open, and the third done but without any reward.
    list() = {{.counterObjective = 1, .curCounter = 1, .rewardGold = 1, .status = DONE},
              {.counterObjective = 1, .rewardGold = 1},
              {.counterObjective = 3, .curCounter = 3, .status = DONE}};
    quests->Init(false);
    EXPECT_EQ(list()[2].status, CLAIMED) << "it pays nothing";
    // The number needed for the big reward shrinks with the list, or a list of three could never
    // earn it.
    EXPECT_EQ(quests->NUM_QUEST_TO_CLAIM_GOLD(), 3);
    EXPECT_FALSE(quests->CanClaimBigReward());
    quests->Claim(1);
    EXPECT_EQ(list()[1].status, NEW) << "it is not done";
    EXPECT_EQ(quests->GetIndexQuestCompleteButNotClaimed(), 0);
    list()[1].status = DONE;
    // Done is enough: neither of the first two quests has been claimed yet.
    EXPECT_TRUE(quests->CanClaimBigReward());
}

TEST_F(DailyQuests, PayByRankAndOldProfilesMore) {
    PutPool(0,
            "descId\trate\tcounter\tuseRank\tmoney\tgold\tmoneyBonus\tgoldBonus\n"
            "1\t50\t5\t1\t10\t1\t100\t2\n2\t50\t5\t0\t10\t1\t5000\t2");
    const auto pays = [this](int position) {
        const auto quest = createDailyQuestData(*hub->userData, DailyQuestDifficulty::DEFAULT, position);
        EXPECT_EQ(quest->difficulty, DailyQuestDifficulty::EASY);
        return std::pair(quest->rewardMoney, quest->rewardGold);
    };
    hub->userData->newUserVersion = 8;
    // With useRank the base amounts are multiplied by 4, the level set by the fixture, before the
    // bonus is added: 10 * 4 + 100 = 140 money and 1 * 4 + 2 = 6 gold. Without it they are 10 +
    // 5000 and 1 + 2.
    EXPECT_EQ(pays(0), std::pair(140, 6));
    EXPECT_EQ(pays(1), std::pair(5010, 3));
    hub->userData->newUserVersion = 7;
    // Below version 8 the money bonus counts as 5000 instead of 100: 40 + 5000 = 5040. The second
    // row already has 5000 and stays the same, and gold is unaffected.
    EXPECT_EQ(pays(0), std::pair(5040, 6));
    EXPECT_EQ(pays(1), std::pair(5010, 3));
    // Positions count from 0, so 2 lies past the two rows and yields nothing.
    EXPECT_FALSE(createDailyQuestData(*hub->userData, DailyQuestDifficulty::DEFAULT, 2));
}

TEST_F(DailyQuests, LeadToTheFirstMissionThatFits) {
    using enum DailyQuestAction;
    PutTable<ConfigBattle>("Config/Map/ConfigBattleMain",
                           "battleInfoID\tidPosition\tdifficultInfo\ttype\n1\t1\t2\tM\n2\t2\t3\tH\n3\t3\t4\tB");
    hub->missiontype = MissionType::RegionMission;  // the last battle's kind
    const auto go = [this](DailyQuestType type) { return quests->GetQuestAction(type); };
    using Go = TaskGo<DailyQuestAction>;

    hub->userData->dicMission.Clear();
    EXPECT_EQ(go(DailyQuestType::Headshot), Go{});
    // The second value of the answer is set for the boost quest even when there is no mission to
    // enter.
    EXPECT_EQ(go(DailyQuestType::UseBoostDamage), (Go{NONE, true}));
    // Added in descending order, so the choice of battle 1 below cannot come from the order of
    // insertion.
    for (const int battle : {3, 2, 1}) hub->userData->dicMission.Set(battle, MisssionInfo(battle));
    // The table has no easy battle, so there is nowhere to lead.
    EXPECT_EQ(go(DailyQuestType::WinEasy), Go{});
    EXPECT_EQ(go(DailyQuestType::Headshot), Go{ENTER_MEDIUM_MISSION});
    EXPECT_EQ(go(DailyQuestType::UseBoostDamage), (Go{ENTER_MEDIUM_MISSION, true}));
    EXPECT_EQ(go(DailyQuestType::WinHard), Go{ENTER_HARD_MISSION});
    EXPECT_EQ(go(DailyQuestType::KillBoss), Go{ENTER_BOSS_MISSION});
    EXPECT_EQ(go(DailyQuestType::PlayCasino), Go{OPEN_CASINO});
    EXPECT_EQ(go(DailyQuestType::PlayGame), Go{});
}

// {0} takes the count and {1} the text found under objectId, here 9 for "dogs". A text that lacks
// one or both placeholders is still valid.
TEST(DailyQuestText, SaysHowMuchOfWhatIsAskedFor) {
    PutTable<ConfigResourceString>("Config/ConfigResourceString",
                                   "id\tEnglish\n1\tKill {0} {1}\n2\tWin {0} times\n3\tRest\n9\tdogs");
    BareHub();
    const auto text = [](int id) {
        return TaskText(DailyQuestData{.descriptionId = id, .objectId = 9, .counterObjective = 5});
    };
    EXPECT_EQ(text(1), "Kill 5 dogs");
    EXPECT_EQ(text(2), "Win 5 times");
    EXPECT_EQ(text(3), "Rest");
}

}  // namespace
}  // namespace game
