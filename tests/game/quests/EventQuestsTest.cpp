#include <map>

#include "engine/core/Error.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigEventQuest.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "tests/game/quests/LiveEvent.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Raises.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum EventQuestType;
using enum EventQuestStatus;
constexpr int Any = EventQuestManager::AnyObject;

struct EventQuests : ::testing::Test {
    EventQuests() {
        hub->lazyEventController = hub->Object().Add<LazyEventController>();
        quests = hub->eventQuestManager = hub->Object().Add<EventQuestManager>();
        BeginLiveEvent();
    }

    void Build(const std::string& rows) {
        PutTable<ConfigEventQuest>("DataEvents/ConfigEventQuest", "questType\tobjId\tcounter\tmoney\n" + rows);
        ConfigManager::instance()->SetConfigEventQuest(nullptr);
        quests->Init(true);
    }

    EventQuestData& Quest(EventQuestType type, int object = Any) {
        for (EventQuestData& quest : hub->userData->eventQuestData)
            if (quest.questType == type && quest.objectId == object) return quest;
        Fail("no such quest");
    }

    Ref<ZSystem> hub = NewPlayersHub();
    Ref<EventQuestManager> quests;
};

TEST_F(EventQuests, CountWhatIsReportedWhileTheirEventRuns) {
    Build("1\t-1\t3\t5\n1\t17\t2\t5\n4\t10\t1\t5");
    const auto kill = [this](int kind) {
        quests->Counter(KillEventZombies, 1, Any);
        quests->Counter(KillEventZombies, 1, kind);
    };
    kill(17);
    kill(14);
    EXPECT_EQ(Quest(KillEventZombies).curCounter, 2);
    EXPECT_EQ(Quest(KillEventZombies, 17).curCounter, 1);

    *ZTutorialManager::isTutorialPlay = true;
    kill(17);
    *ZTutorialManager::isTutorialPlay = false;
    *EventStatics::Form = EventStatics::FormOfRanks;
    kill(17);
    *EventStatics::Form = EventStatics::FormOfCrates;
    *BundleUtil::requestLoadFromBundles = false;
    kill(17);
    *BundleUtil::requestLoadFromBundles = true;
    ServerConfigManager::instance()->endSpecEvent = Clock::Local();
    kill(17);
    EXPECT_EQ(Quest(KillEventZombies).curCounter, 2);
    EXPECT_EQ(Quest(KillEventZombies, 17).curCounter, 1);
}

TEST_F(EventQuests, AreDoneOnceAndClaimedOnce) {
    Build("5\t-1\t2\t40\n2\t-1\t2\t0\n2\t-1\t1\t7\n6\t-1\t1\t1");
    Raises completions(hub->QuestComplete);
    quests->Counter(Multikill, 1, Any);
    quests->Claim(Quest(Multikill));
    EXPECT_EQ(hub->lazyEventTokens(), 0) << "it was not done";

    quests->Counter(Multikill, 5, Any);
    EXPECT_EQ(Quest(Multikill).curCounter, 2);
    EXPECT_EQ(Quest(Multikill).status, DONE);
    // It counts for the quests that ask for finished ones, and they count for none.
    std::map<int, EventQuestStatus> ofCompletion;
    for (const EventQuestData& quest : hub->userData->eventQuestData)
        if (quest.questType == Complete2EventQuest) ofCompletion[quest.counterObjective] = quest.status;
    EXPECT_EQ(ofCompletion, (std::map<int, EventQuestStatus>{{1, DONE}, {2, NEW}}));
    EXPECT_EQ(completions.count, 2);

    hub->userData->havex2Token = true;
    quests->Claim(Quest(Multikill));
    quests->Claim(Quest(Multikill));
    EXPECT_EQ(hub->lazyEventTokens(), 80);

    quests->Counter(RemoveHat, 1, Any);
    for (const EventQuestData& quest : hub->userData->eventQuestData) {
        if (quest.questType != Complete2EventQuest || quest.counterObjective != 2) continue;
        EXPECT_EQ(quest.status, CLAIMED) << "it pays nothing";
    }
}

TEST_F(EventQuests, PayTheirTokensWhileTheseStillBuySomethingAlsoUnclaimed) {
    Build("5\t-1\t1\t40\n6\t-1\t1\t8");
    quests->Counter(Multikill, 1, Any);
    EXPECT_EQ(hub->lazyEventTokens(), 0);
    quests->Init(true);
    EXPECT_EQ(hub->lazyEventTokens(), 40) << "the next day";
    EXPECT_EQ(Quest(Multikill).status, NEW);

    ServerConfigManager::instance()->endSpecEvent = Clock::Local().Midnight() + Duration::FromHours(24 + 18);
    quests->Counter(RemoveHat, 1, Any);
    EXPECT_EQ(hub->lazyEventTokens(), 48) << "at once when the event ends before tomorrow evening";
    quests->Claim(Quest(RemoveHat));
    quests->Init(true);
    EXPECT_EQ(hub->lazyEventTokens(), 48);
}

TEST_F(EventQuests, AWinInTheSpinCountsFromItsLeastAmount) {
    Build("4\t300\t1\t5\n4\t800\t1\t5\n1\t17\t9\t5");
    quests->Counter(GetGoldInCasino, 1, 299);
    EXPECT_EQ(quests->CountFinishedQuest(), 0);
    quests->Counter(GetGoldInCasino, 1, 1000);
    EXPECT_EQ(Quest(GetGoldInCasino, 300).status, DONE);
    EXPECT_EQ(Quest(GetGoldInCasino, 800).status, NEW);
}

TEST_F(EventQuests, KeepTheirProgressWhenTheTableOnlyChangesItsNumbers) {
    Build("1\t-1\t9\t5\n0\t-1\t9\t5");
    quests->Counter(HeadshotEventZombies, 4, Any);
    const auto replaceTable = [](std::string_view rows) {
        PutTable<ConfigEventQuest>("DataEvents/ConfigEventQuest", rows);
        BundleUtil::LoadEventQuestConfig();
    };
    replaceTable("questType\tobjId\tcounter\tmoney\n1\t-1\t6\t8\n0\t-1\t4\t8");
    EXPECT_EQ(Quest(HeadshotEventZombies).rewardMoney, 8);
    EXPECT_EQ(Quest(HeadshotEventZombies).status, DONE) << "no more is asked for";
    EXPECT_EQ(Quest(KillEventZombies).counterObjective, 6);
    replaceTable("questType\tobjId\tcounter\tmoney\n0\t-1\t4\t8");
    EXPECT_EQ(Quest(HeadshotEventZombies).curCounter, 0);
    EXPECT_EQ(hub->userData->eventQuestData.size(), 1u);
}

}  // namespace
}  // namespace game
