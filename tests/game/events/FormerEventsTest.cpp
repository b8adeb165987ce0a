// What the player had reached and not claimed when other events took the place of those that he came to last.

#include "game/config/events/ConfigEventGunTrialItemRequired.hpp"
#include "game/config/events/ConfigEventGunTrialReward.hpp"
#include "game/config/events/ConfigLazyEvent2ItemRequired.hpp"
#include "game/config/events/ConfigLazyEvent2Reward.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/FormerEvents.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

class FormerEvents : public ::testing::Test {
protected:
    FormerEvents() {
        hub->lazyEventController = hub->Object().Add<LazyEventController>();
        *EventStatics::miniEventInfos = {{MiniEventWeek::Week1}, {MiniEventWeek::Week2, MiniEventForm::Form2}};
        PutTable<ConfigEventGunTrialItemRequired>("Config/CroosbowMission/EventGunTrialRand",
                                                  "RandId\tItemRequired\n1\t50\n2\t300\n100\t40");
        PutTable<ConfigEventGunTrialReward>("Config/CroosbowMission/EventGunTrialReward",
                                            "RankId\tRewardId\tNumber\tpercent\n1\t0\t1000\t100\n2\t0\t9\t100\n"
                                            "100\t0\t200\t50\n100\t0\t30\t50");
        PutTable<ConfigLazyEvent2ItemRequired>("DataEvents/Configs/EventForm2_Rank",
                                               "RandId\tRandName\tItemRequired\n8\tE\t80\n9\tF\t40\n10\tG\t15");
        PutTable<ConfigLazyEvent2Reward>("DataEvents/Configs/EventForm2_Rewards",
                                         "RankId\tRewardId\tNumber\n8\t1\t100\n9\t1\t10\n10\t1\t5");
    }

    /// The program starts in a week whose events have this number.
    void ComeInWeek(int number, int form) {
        EventStatics::LoadConfig(
            OpenBundle({{"eventConfigs.json", fmt::format(R"({{"FORM": {1}, "TIME_START": "01/01/2030 12:00:00",
            "TIME_END": "08/01/2030 12:00:00", "CRT_EVT_CODENAME": "week{0}", "CRT_EVT_CODENUMBER": {0},
            "MONKEY_EVENT_CODE_NUMBER": {0}}})",
                                                          number, form)}}));
        PayFormerEvents(*hub);
    }
    UserData& profile() const { return *hub->userData; }

    Ref<ZSystem> hub = NewPlayersHub();
};

TEST_F(FormerEvents, PayWhatWasDoneInThemOnceAndLeaveTheirTokensBehind) {
    ComeInWeek(1, EventStatics::FormOfCrates);
    const int cash = hub->gameMoney();
    profile().eventQuestData = {{.rewardMoney = 40, .status = EventQuestStatus::DONE}, {.rewardMoney = 7}};
    profile().lazyEventTokens = 14;
    profile().crossbowminieventdata = {{.token = 85}, {.token = 45, .timenextfree = {{100, 1}}}};
    ComeInWeek(1, EventStatics::FormOfCrates);
    EXPECT_EQ(hub->gameMoney(), cash) << "they still run";

    ComeInWeek(2, EventStatics::FormOfRanks);
    EXPECT_EQ(hub->gameMoney(), cash + 1000 + 30);
    EXPECT_EQ(hub->lazyEventTokens(), 0);
    ComeInWeek(1, EventStatics::FormOfCrates);
    EXPECT_EQ(hub->lazyEventTokens(), 14 + 40);
    ComeInWeek(3, EventStatics::FormOfCrates);
    ComeInWeek(1, EventStatics::FormOfCrates);
    EXPECT_EQ(hub->lazyEventTokens(), 14 + 40);
    EXPECT_EQ(hub->gameMoney(), cash + 1000 + 30);
}

TEST_F(FormerEvents, PayTheRanksThatWereReached) {
    ComeInWeek(2, EventStatics::FormOfRanks);
    const int gold = hub->payMoney();
    hub->AddLazyEventTokens(60, true);
    hub->lazyEventController->ClaimRank(10);
    EXPECT_EQ(hub->payMoney(), gold + 5);
    ComeInWeek(3, EventStatics::FormOfCrates);
    ComeInWeek(4, EventStatics::FormOfRanks);
    EXPECT_EQ(hub->payMoney(), gold + 5 + 10);
}

TEST_F(FormerEvents, AreNotOverWhenTheSettingsDidNotCome) {
    ComeInWeek(2, EventStatics::FormOfRanks);
    const int gold = hub->payMoney();
    hub->AddLazyEventTokens(60, true);
    ASSERT_TRUE(hub->SaveGameLocal());
    *EventStatics::currentEventCodeNumer = 0;
    *EventStatics::currentEventCodeName = "at rest";
    PayFormerEvents(*hub);
    EXPECT_EQ(hub->payMoney(), gold);
}

}  // namespace
}  // namespace game
