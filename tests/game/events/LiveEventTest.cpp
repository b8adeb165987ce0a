#include "engine/core/Clock.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/events/ConfigLazyEvent2ItemRequired.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeBiasHealth.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeReward.hpp"
#include "game/config/events/ConfigLazyEventCtrler.hpp"
#include "game/config/events/ConfigLazyEventRewardTypePct.hpp"
#include "game/config/events/ConfigLazyEventRewardValuePct.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/TimeZone.hpp"

namespace game {
namespace {

using Crate = LazyEventCrate;
using Reward = LazyEventRewardEnum;

class LiveEvent : public ::testing::Test {
protected:
    static ServerConfigManager& Server() { return *ServerConfigManager::instance(); }
    static Date Now() { return ToLocal(DateFromFileTime(Server().lServerTime())); }

    Ref<ZSystem> hub = NewPlayersHub();
    Ref<LazyEventController> events = hub->lazyEventController = Scenes::Make("Events")->Add<LazyEventController>();
};

TEST_F(LiveEvent, EndsAtTheVeryInstantByTheServersClock) {
    Server().GetServerTimeOnly("2030/01/01 00:00:00", "yyyy/MM/dd HH:mm:ss");
    Server().endSpecEvent = Date::Of(2030, 1, 1, 0, 0, 10);
    EXPECT_FALSE(events->isValidEventTime()) << "the server has not switched it on";
    Server().isSpecEventValid = true;
    EXPECT_TRUE(events->isValidEventTime());
    EXPECT_FALSE(events->isValidEventTimeAndDownloadDone());
    *BundleUtil::abBundles = OpenBundle({{"a.txt", "a"}});
    *BundleUtil::requestLoadFromBundles = true;
    EXPECT_TRUE(events->isValidEventTimeAndDownloadDone());

    Clock::Skip(9);
    EXPECT_TRUE(events->isValidEventTime());
    Clock::Skip(1);
    EXPECT_FALSE(events->isValidEventTime());
    Server().endSpecEvent = Date::Of(2030, 1, 2);
    EXPECT_TRUE(events->isValidEventTime()) << "a new end counts at once";
}

TEST_F(LiveEvent, LastsAsLongWhenTheDevicesClocksChange) {
    const TimeZone centralEurope("CET-1CEST,M3.5.0,M10.5.0/3");
    Clock::SetUtc(Date::Of(2030, 3, 30, 13));
    ServerConfigManager& server = Server();
    server.GetServerTimeOnly("2030/03/30 20:00:00", "yyyy/MM/dd HH:mm:ss");
    server.endSpecEvent = Date::Of(2030, 4, 1);
    server.beginSpecialPopupTimer = Clock::Local();
    server.specialPopupRemainTimeInMilliseconds = 28 * 3'600'000;
    for (const int hours : {28, 1}) {
        EXPECT_EQ(events->EventTimeLeft(), Duration::FromHours(hours));
        EXPECT_EQ(Duration{server.GetRemainTicksOfCurrentSpecialPopup()}, Duration::FromHours(hours));
        Clock::Skip(27 * 3600);
    }
}

TEST_F(LiveEvent, HasEndedMeanwhileOnceAndNotWhenItIsTakenBack) {
    Server().endSpecEvent = Server().ServerNow() + Duration::FromHours(1);
    Server().isSpecEventValid = true;
    EXPECT_FALSE(events->HasEndedMeanwhile());
    Server().isSpecEventValid = false;
    EXPECT_FALSE(events->HasEndedMeanwhile());

    Server().isSpecEventValid = true;
    EXPECT_FALSE(events->HasEndedMeanwhile());
    Clock::Skip(3600);
    EXPECT_TRUE(events->HasEndedMeanwhile());
    EXPECT_FALSE(events->HasEndedMeanwhile());
}

TEST_F(LiveEvent, TablesFollowTheForm) {
    EXPECT_TRUE(events->dataEventController());
    EXPECT_FALSE(events->dataEvent2Rank());
    EXPECT_FALSE(events->zombieEquip());
    events->UnLoad();
    *EventStatics::Form = EventStatics::FormOfRanks;
    EXPECT_FALSE(events->dataEventController());
    EXPECT_TRUE(events->dataEvent2Rank());
    EXPECT_EQ(events->GetTokensCost(Crate::CHEAP), -1);
}

// ---- Crates

TEST_F(LiveEvent, EveryFifthCrateIsABigWin) {
    PutTable<ConfigLazyEventCtrler>(
        "DataEvents/Configs/EventForm1_Controller",
        "index\tname\ttokensNeed\tbigWinInloop\n0\tSmall\t10\t5\n1\tLarge\t30\t0\n2\tNone\t9\t9");
    EXPECT_EQ(events->GetTokensCost(Crate::EPIC), 30);
    EXPECT_EQ(events->GetCrateName(Crate::CHEAP), "Small");
    std::vector<int> wins;
    for (const int opening : {0, 4, 5, 15}) wins.push_back(events->isRoundBigWin_WithCounter(Crate::CHEAP, opening));
    EXPECT_THAT(wins, ElementsAre(0, 0, 1, 3));
    EXPECT_FALSE(events->isRoundBigWin(Crate::EPIC, 5)) << "a period of 0 has no big win";
    EXPECT_EQ(events->GetTokensCost(static_cast<Crate>(2)), -1);
    EXPECT_EQ(events->GetTokensCost(static_cast<Crate>(-1)), -1);
}

TEST_F(LiveEvent, CrateRollsItsOwnersColumnsAndNoSkinTwice) {
    const auto kinds = TableFrom<ConfigLazyEventRewardTypePct>(
        "index\trewardId\tpercentDrop_freeUser\tpercentDrop_freeUser_plus\tpercentDropBigWin_paidUser\t"
        "percentDropBigWin_paidUser_plus\n"
        "0\t100\t100\t100\t0\t100\n1\t1\t100\t100\t0\t0\n2\t5\t100\t0\t100\t100");
    const auto amounts = TableFrom<ConfigLazyEventRewardValuePct>(
        "index\trewardId\tpctDropNormal4FreeUser\tvalueDropNormal\tpctDropBigWin4PaidUser\tvalueDropBigWin\n"
        "0\t100\t100\t1\t0\t0\n1\t1\t0\t7\t0\t0\n2\t1\t100\t8\t0\t0\n3\t5\t0\t0\t100\t9");
    const auto roll = [&](int bigWin, bool isFree, bool ownsFarmSkin) {
        std::vector<std::pair<Reward, int>> rolled;
        const auto rewards =
            LazyEventController::GetRewardsByCrate(*kinds, *amounts, bigWin, isFree, ownsFarmSkin, false);
        if (!rewards) return std::vector{std::pair{Reward::MEDAL, -1}};
        for (const LazyEventReward& reward : *rewards) rolled.emplace_back(reward.rewardId, reward.amount);
        return rolled;
    };
    EXPECT_THAT(roll(0, true, false), ElementsAre(std::pair(Reward::FARM_SKIN, 1), std::pair(Reward::GOLD, 8)));
    EXPECT_THAT(roll(0, true, true), ElementsAre(std::pair(Reward::GOLD, 8)));
    EXPECT_THAT(roll(1, false, false), ElementsAre(std::pair(Reward::ITEM_GRENADE, 9)));
    EXPECT_THAT(roll(0, false, false), ElementsAre(std::pair(Reward::MEDAL, -1))) << "no list without a kind";
}

// ---- Ranks

TEST_F(LiveEvent, ThreeBestRanksCountOnlyOnceTheyAreUnlocked) {
    PutTable<ConfigLazyEvent2ItemRequired>(
        "DataEvents/Configs/EventForm2_Rank",
        "RandId\tRandName\tItemRequired\n3\tS\t400\n4\tA\t300\n5\tB\t200\n6\tC\t100");
    Profile().lazyEventTokens = 500;
    EXPECT_EQ(events->NumOfRewardAvailable(), 0) << "this event has no ranks";
    *EventStatics::Form = EventStatics::FormOfRanks;
    EXPECT_EQ(events->NumOfRewardAvailable(), 3);
    EXPECT_EQ(events->numberTokenToUnlockSecretMode(), 300);

    events->SetClaimRewardRank(4);
    EXPECT_EQ(events->NumOfRewardAvailable(), 2);
    EXPECT_EQ(Profile().lazyEventTokens, 500);
    Profile().isLazyEventPaidUser = true;
    EXPECT_EQ(events->NumOfRewardAvailable(), 3);
    EXPECT_FALSE(events->isReachButNotClaim(4));
    EXPECT_FALSE(events->isReachButNotClaim(77));
}

// ---- The crossbow event's weeks

TEST_F(LiveEvent, WeeksFollowTheServersClock) {
    using enum MiniEventWeek;
    ServerConfigManager& server = Server();
    for (int week = 0; week < 4; ++week) {
        const ServerConfigManager::MiniGame& game = ServerConfigManager::MiniGames[week];
        server.*game.start = Now() + Duration::FromDays(7 * (week - 1) - 1);
        server.*game.end = server.*game.start + Duration::FromDays(7);
    }
    EXPECT_EQ(LazyEventController::GetCurMainMiniGame(), Week2);

    std::vector<MiniEventStatus> status;
    for (const MiniEventWeek week : {None, Week1, Week2, Week3})
        status.push_back(LazyEventController::GetMiniEventStatus(week));
    EXPECT_THAT(status, ElementsAre(MiniEventStatus::Finished, MiniEventStatus::Finished, MiniEventStatus::Active,
                                    MiniEventStatus::Incoming));
    EXPECT_FALSE(LazyEventController::GetMiniEventUserData(Week1)) << "the player has no record yet";
}

// ---- The boss challenge

TEST_F(LiveEvent, ChallengeWalksItsBattlesInACircle) {
    EXPECT_EQ(events->GetRandomBattleFrankenstein(), 0) << "the event has no challenge";
    *EventStatics::EVENT_BOSS_CHALLENGE = true;
    PutTable<ConfigBattle>("DataEvents/Frankenstein/SubEvent_ConfigBattle", "battleInfoID\n5\n9\n2");
    EXPECT_EQ(events->GetNextBattleFrankenstein(2), 5);
    EXPECT_EQ(events->GetNextBattleFrankenstein(9), 2);
    EXPECT_EQ(events->GetPreBattleFrankenstein(5), 2);
    EXPECT_EQ(events->GetNextBattleFrankenstein(7), 0);
}

TEST_F(LiveEvent, ChallengeIsAsHardAsTheBetterGun) {
    *EventStatics::EVENT_BOSS_CHALLENGE = true;
    PutTable<ConfigLazyEventBossChallengeBiasHealth>("DataEvents/Frankenstein/SubEvent_ConfigBattleBiasHealth",
                                                     "idItem\tBiasHealth\n1\t10\n9\t20\n4\t30");
    const auto biasWith = [&](int first, int second) {
        Profile().equipedItems = {{0, first}, {1, second}};
        return events->GetZombieBiasHealthBattleFrankenstein();
    };
    // Guns 1 and 9 are of the first region, 4 of the second, and 10 has no row.
    EXPECT_EQ(biasWith(9, 1), 20);
    EXPECT_EQ(biasWith(9, 4), 30);
    EXPECT_EQ(biasWith(10, 1), 10);
}

TEST_F(LiveEvent, ChallengeRanksFollowTheScore) {
    PutTable<ConfigLazyEventBossChallengeReward>("DataEvents/Frankenstein/SubEvent_Reward",
                                                 "RankId\tScore\tRewardId\n1\t10\t0\n2\t30\t300\n3\t60\t300");
    *EventStatics::EVENT_BOSS_CHALLENGE = true;
    std::vector<int> ranks;
    for (const int score : {0, 29, 30, 1000}) ranks.push_back(events->GetCurRankReachedFrankensteinEvent(score));
    EXPECT_THAT(ranks, ElementsAre(0, 1, 2, 3));
    EXPECT_EQ(events->GetIndexFrankensteinRewardId(Reward::GLOVE), 2);
    EXPECT_EQ(events->GetIndexFrankensteinRewardId(Reward::GOLD), -1);
    EXPECT_EQ(LazyEventController::GetFrankensteinScoreByKillZombie(32609), 10);
    EXPECT_EQ(LazyEventController::GetFrankensteinScoreByKillZombie(1), 1);
}

}  // namespace
}  // namespace game
