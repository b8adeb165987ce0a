/*
 * Checks the rules of the endless and challenge modes: when plays and bonuses return, how a gun's
 * challenge is drawn and described, and when free plays are handed out. Challenges are kept in the
 * profile as a map from gun to challenge id, which the hub fills from two small tables set up by
 * the fixture. The tests write that map or the hub's current choice and read the answers back
 * through the hub's getters.
 */
#include "engine/core/Clock.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using Endless = PlayersHub;

TEST_F(Endless, UnlockGivesAPlayAndEveryBonusAgain) {
    screens->dailyBonusGuiController->isConnectingSV = true;
    profile().RemainTimeOfPlayEndless = 0;
    profile().CurrentBonusEndlessWave = profile().CurrentBoxBonusEndlessWave = 5;
    profile().TimeServerRefreshRewardEndless = 1;
    hub->UnlockEndlessMission();
    EXPECT_EQ(profile().RemainTimeOfPlayEndless, 1);
    EXPECT_EQ(profile().CurrentBonusEndlessWave + profile().CurrentBoxBonusEndlessWave, 0);
    EXPECT_EQ(profile().TimeServerRefreshRewardEndless, 0) << "the server's next answer sets it";
}

// The next reset is counted from the server time that is passed in: 10 February becomes 17
// February, or one o'clock the same night with cheats on.
TEST_F(Endless, NextResetIsAWeekAwayAndAnHourForDevelopers) {
    const Date serverTime = Date::Of(2024, 2, 10);
    hub->UpdateRealTimeToRefreshRewardsEndless(serverTime, true);
    EXPECT_EQ(profile().TimeServerRefreshRewardEndless, Date::Of(2024, 2, 17).steps);
    hub->isUseCheat = true;
    hub->UpdateRealTimeToRefreshRewardsEndless(serverTime, true);
    EXPECT_EQ(profile().TimeServerRefreshRewardEndless, Date::Of(2024, 2, 10, 1).steps);
}

class Challenges : public PlayersHub {
protected:
    /// Gun 2 has three challenges, gun 1 has one, the others none.
    Challenges() {
        // Each challenge has the same number as ID, challengeid and challengetype, so the expected
        // text follows directly from the id. Only challenge 4 has rewards, stars and a health
        // bias.
        PutTable<ConfigChallengeMode>("Config/Map/ConfigChallengeMode",
                                      "ID\tgunid\tchallengeid\treward_easy\treward_hard\tstar_hard\thealthbias_hard\n"
                                      "1\t2\t1\t0\t0\t0\t0\n2\t2\t2\t0\t0\t0\t0\n3\t2\t3\t0\t0\t0\t0\n"
                                      "4\t1\t4\t2\t6\t3\t150");
        PutTable<ConfigChallengeMission>("Config/Map/ConfigChallengeMission",
                                         "ID\tchallengetype\tcount\n1\t1\t0\n2\t2\t90\n3\t3\t8\n4\t4\t5");
    }
};

TEST_F(Challenges, PlayedOneIsReplacedByAnotherWhereThereIsOne) {
    hub->CreateChallengeMission();
    EXPECT_THAT(profile().challengeMode_missions.Keys(), ElementsAre(2, 1));
    // Gun 2 draws from three challenges. If the draw could repeat the played one, twenty even
    // draws would all miss it with a chance of only about 0.0003.
    for (int round = 0; round < 20; ++round) {
        const int played = hub->GetCurrentChallengeMissionId(2);
        hub->CreateChallengeMission(2);
        EXPECT_NE(hub->GetCurrentChallengeMissionId(2), played);
    }
    // Gun 1 has nothing else to offer, so the same challenge comes back; insisting on another one
    // would never end.
    hub->CreateChallengeMission(1);
    EXPECT_EQ(hub->GetCurrentChallengeMissionId(1), 4);
}

TEST_F(Challenges, OnlyInvalidOnesAreDrawnAnew) {
    // 99 does not exist, while 3 exists but belongs to gun 2. Both are invalid for gun 1, and the
    // valid entry of gun 2 must survive.
    for (const int invalid : {99, 3}) {
        profile().challengeMode_missions = {{2, 2}, {1, invalid}};
        hub->CreateMissingChallengeMission();
        EXPECT_EQ(hub->GetCurrentChallengeMissionId(2), 2);
        EXPECT_EQ(hub->GetCurrentChallengeMissionId(1), 4);
    }
}

TEST_F(Challenges, NumbersFollowTheDifficulty) {
    EXPECT_EQ(hub->GetCurPieceNum(ChallengeDif::Easy), 0) << "none is chosen";
    hub->curChallengeSelect = 4;
    hub->curChallengeDiffSelect = ChallengeDif::Hard;
    EXPECT_EQ(hub->GetCurPieceNum(ChallengeDif::Easy), 2);
    EXPECT_EQ(hub->GetCurPieceNum(ChallengeDif::Hard), 6);
    // A difficulty outside the known ones answers 0.
    EXPECT_EQ(hub->GetCurPieceNum(ChallengeDif{5}), 0);
    EXPECT_EQ(hub->GetDiffStar(ChallengeDif::Hard), 3);
    // This getter takes no difficulty and goes by the selected one, Hard.
    EXPECT_EQ(hub->GetCurChallengeBiasHealth(), 150);
}

TEST_F(Challenges, ObjectiveIsTold) {
    profile().challengeMode_missions = {{2, 1}, {1, 4}};
    EXPECT_EQ(hub->GetChallengeMissionDes(2), "Clear the area");
    // Each call moves gun 2 one challenge on, from 1 to 2 and then to 3.
    hub->CheatNextChallengeMission(2);
    EXPECT_EQ(hub->GetChallengeMissionDes(2), "Survive for 90 seconds");
    hub->CheatNextChallengeMission(2);
    EXPECT_THAT(hub->GetChallengeMissionDes(2), ::testing::StartsWith("Kill 8 "));
    // Challenge 4 is of a type without a text, and gun 9 has no challenge; both give an empty
    // text.
    EXPECT_EQ(hub->GetChallengeMissionDes(1), "");
    EXPECT_EQ(hub->GetChallengeMissionDes(9), "");
}

TEST_F(Challenges, FreePlaysComeOnceAndNeverFromALoad) {
    hub->SetLevel(5);
    // -1 means that the free plays were never given. Loading sets the level too, so nothing may be
    // given before the hub is marked ready.
    EXPECT_EQ(profile().challengeMode_playableCounter, -1);
    hub->isReadyToHandleChallengeMode = true;
    hub->SetLevel(5);
    EXPECT_EQ(profile().challengeMode_playableCounter, 3);
    EXPECT_EQ(profile().challengeMode_timeRechargeMarker, Clock::Local().steps);
    EXPECT_TRUE(hub->isGameResourceChanged);
    // 0 means used up, not never given, so reaching the level again must not refill it.
    profile().challengeMode_playableCounter = 0;
    hub->SetLevel(5);
    EXPECT_EQ(profile().challengeMode_playableCounter, 0);
}

}  // namespace
}  // namespace game
