#include <set>

#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/config/progress/ConfigQuestMission.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/QuestManager.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Raises.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum QuestType;

class MainQuests : public ::testing::Test {
protected:
    static constexpr const char* Quests =
        "questId\tquestType\t_counter\tidObject\tskull\tloop\n"
        "1\t38\t3\t-1\t1\t0\n"
        "2\t38\t5\t-1\t1\t0\n"  // waits until the first one has left
        "3\t46\t25\t-1\t2\t0\n"
        "4\t30\t10\t-1\t1\t5\n"
        "5\t39\t4\t-1\t1\t0\n";

    static void PutQuests(std::string_view rows) { PutTable<ConfigQuest>("Config/Quest/ConfigQuest", rows); }

    MainQuests() {
        PutQuests(Quests);
        PutTable<ConfigQuestMission>("Config/Quest/ConfigQuestMission",
                                     "missionId\tnumberOfSkull\ttotalReward\n0\t1\t100\n1\t5\t1000\n2\t3\t1500");
        manager->Init();
    }

    static std::vector<int> ActiveIds() {
        std::vector<int> ids;
        for (const auto& [id, quest] : *Profile().questMissionData) ids.push_back(id);
        return ids;
    }
    static int ProgressOf(int id) { return QuestManager::GetQuestData(id)->currCounter; }

    /// What the quest's row does from the payment to the next quest.
    int Finish(int id) const {
        const QuestRecord& quest = *ConfigManager::instance()->configQuest()->GetQuest(id);
        QuestManager::SetCompletedQuest(id);
        QuestManager::Pay(quest);
        QuestManager::CreditSkulls(quest);
        const Row<QuestRecord> next = manager->ReceiveQuest(quest);
        return next ? next->questId : 0;
    }

    Ref<ZSystem> hub = NewPlayersHub();
    Ref<QuestManager> manager = hub->questManager = Scenes::Make("Quests")->Add<QuestManager>();
};

TEST_F(MainQuests, ANewPlayerGetsTheFirstThreeThatDiffer) {
    EXPECT_THAT(ActiveIds(), ElementsAre(1, 3, 4));
    EXPECT_EQ(hub->levelQuestMission(), 1);
    EXPECT_EQ(QuestManager::GetQuestData(3)->rewardPaymentMoney, 400);
}

TEST_F(MainQuests, AGrowingCountStopsAtItsObjectiveAndIsAnnouncedOnce) {
    const Raises announced(hub->QuestComplete);
    manager->CheckProperty(HeadshotPerBattle, 2);
    manager->CheckProperty(HeadshotPerBattle, 1);
    EXPECT_EQ(ProgressOf(1), 2);
    QuestManager::ResetQuestBattle();
    EXPECT_EQ(ProgressOf(1), 0) << "the next battle counts anew";

    manager->CheckProperty(HeadshotPerBattle, 7);
    manager->CheckProperty(HeadshotPerBattle, 9);
    QuestManager::ResetQuestBattle();
    EXPECT_EQ(ProgressOf(1), 3);
    EXPECT_EQ(announced.count, 1);
}

TEST_F(MainQuests, ALimitIsKeptByWhateverLiesWithinIt) {
    manager->CheckProperty2(WinWithXXBullet, 26);
    EXPECT_EQ(ProgressOf(3), 0);
    hub->isMaxRank = true;
    manager->CheckProperty2(WinWithXXBullet, 25);
    EXPECT_EQ(ProgressOf(3), 0) << "past the last quest level nothing counts";
    hub->isMaxRank = false;
    manager->CheckProperty2(WinWithXXBullet, 25);
    EXPECT_EQ(ProgressOf(3), 25);
}

TEST_F(MainQuests, AQuestIsPaidAndItsSkullsCountOnceHoweverOftenItsRowBegins) {
    const QuestRecord& quest = *ConfigManager::instance()->configQuest()->GetQuest(3);
    const int cash = hub->gameMoney();
    QuestManager::Pay(quest);
    EXPECT_EQ(hub->gameMoney(), cash) << "it is still open";

    QuestManager::SetCompletedQuest(3);
    for (int showing = 0; showing < 3; ++showing) {
        QuestManager::Pay(quest);
        QuestManager::CreditSkulls(quest);
    }
    EXPECT_EQ(hub->gameMoney(), cash + 400);
    EXPECT_EQ(hub->currSkull(), 2);
}

TEST_F(MainQuests, LoopedQuestsComeBackHarderOnceTheOthersAreDone) {
    EXPECT_EQ(Finish(1), 5) << "the next one is of another kind";
    EXPECT_THAT(ActiveIds(), ElementsAre(5, 3, 4)) << "it takes the place of the finished one";
    EXPECT_EQ(Finish(5), 2);
    for (const int objective : {10, 15, 20}) {
        EXPECT_EQ(QuestManager::GetQuestData(4)->counterObjective, objective);
        EXPECT_EQ(Finish(4), 4);
    }
    EXPECT_EQ(Finish(3), 0) << "nothing is left, so it keeps its place";
    EXPECT_THAT(ActiveIds(), ElementsAre(2, 3, 4));
}

TEST_F(MainQuests, AQuestThatHasLeftTheTableMakesRoomForAnother) {
    PutQuests("questId\tquestType\t_counter\tskull\n1\t38\t8\t1\n4\t30\t10\t1\n7\t15\t50\t1\n8\t35\t2\t1\n");
    ConfigManager::instance()->SetConfigQuest(nullptr);
    manager->Init();
    EXPECT_THAT(ActiveIds(), ElementsAre(1, 7, 4));
    EXPECT_EQ(QuestManager::GetQuestData(1)->counterObjective, 8);
}

TEST_F(MainQuests, SurplusSkullsCountForTheNextLevel) {
    hub->SetCurrSkull(7);
    QuestManager::FinishQuest();
    QuestManager::FinishQuest();
    EXPECT_EQ(hub->levelQuestMission(), 2);
    EXPECT_EQ(hub->currSkull(), 2);
    EXPECT_EQ(QuestManager::GetQuestData(1)->rewardPaymentMoney, 500);
}

TEST(ShippedQuests, NeverRunOutAndOnlyAskForWhatCanBeDone) {
    const Ref<ZSystem> hub = NewPlayersHub();
    const Ref<QuestManager> manager = hub->questManager = Scenes::Make("Quests")->Add<QuestManager>();
    const std::set<QuestType> counted{Accuracy,         ConsWin,           KillZombieConcByDrumExplosed,
                                      FreezeZombieConc, HeadshotPerBattle, KillZombieConcByGenerades,
                                      WinWithXXBullet};
    manager->Init();
    for (int finished = 0; finished < 500; ++finished) {
        const auto& quests = *hub->userData->questMissionData;
        ASSERT_EQ(quests.Count(), 3);
        for (const auto& [id, quest] : quests) {
            EXPECT_TRUE(counted.contains(quest.questType)) << id;
            EXPECT_GT(quest.rewardPaymentMoney, 0) << id;
            if (quest.questType == Accuracy) EXPECT_LE(quest.counterObjective, 100) << id;
        }
        const QuestRecord& oldest = *ConfigManager::instance()->configQuest()->GetQuest(quests.begin()->key);
        EXPECT_FALSE(QuestManager::DescriptionOf(oldest).starts_with("E:"));
        manager->ReceiveQuest(oldest);
    }
}

}  // namespace
}  // namespace game
