/*
 * Checks which news a season has to tell the player, and which step follows when it ends, without
 * a server or a screen. The fixture makes both seasons active under one event code and gives the
 * player enough progress. Tests then change codes, ranks or progress and ask DueNews or
 * TakeEndStep. The two seasons share the hasIntroduced flag, so one's introduction holds back the
 * other's.
 */
#include "game/profile/UserData.hpp"
#include "game/seasons/Season.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using News = Season::News;
using EndStep = Season::EndStep;

class SeasonNews : public ::testing::Test {
protected:
    SeasonNews() : hub(NewPlayersHub()) {
        for (Season* season : {&worldOps, &pvp}) {
            season->status = SeasonStatus::Active;
            season->curEventCode = "w8_2";
        }
        ComeFarEnough();
    }
    // Clearing this list turns the player back into a new one, for whom the seasons have no news.
    void ComeFarEnough() { hub->userData->regionStoreDatas = {{1, false, 12, 3, 1}}; }
    std::pair<News, News> Due() const { return {worldOps.DueNews(), pvp.DueNews()}; }

    Ref<ZSystem> hub;
    Season& worldOps = Season::Of(RegionMissionType::WorldOps);
    Season& pvp = Season::Of(RegionMissionType::PvP);
};

TEST_F(SeasonNews, EachIntroducesItselfOnceAndNeverRightAfterTheOther) {
    EXPECT_EQ(Due(), std::pair(News::Introduction, News::Introduction));
    worldOps.NoteIntroduction();
    EXPECT_EQ(Due(), std::pair(News::None, News::None));

    *Season::hasIntroduced = false;  // the player comes to the region map again
    EXPECT_EQ(Due(), std::pair(News::None, News::Introduction));
    // The introduction is remembered by event code, so a new code makes it due again.
    worldOps.curEventCode = "w9_1";
    EXPECT_EQ(worldOps.DueNews(), News::Introduction);
}

TEST_F(SeasonNews, TheRewardOfTheOneBeforeComesFirst) {
    // This differs from the current code w8_2, so a reward from the season before may be open.
    hub->userData->pvpEventCode = "w7_1";
    EXPECT_EQ(pvp.DueNews(), News::None) << "the place in it has still to be asked for";
    pvp.isRankAwaited = true;
    EXPECT_EQ(pvp.DueNews(), News::Reward);
    pvp.isRankAwaited = false;
    pvp.lastEventRank = 3;
    pvp.lastTotalRank = 50;
    EXPECT_EQ(pvp.DueNews(), News::Reward);
    hub->userData->regionStoreDatas.clear();
    EXPECT_EQ(pvp.DueNews(), News::None) << "a new player takes no part";
}

TEST_F(SeasonNews, AnEndIsToldOnceAndThenTheNextSeasonAskedFor) {
    hub->userData->regionStoreDatas.clear();
    // For a new player nothing is used up: once the progress is there, TellPlayer still comes
    // first.
    EXPECT_EQ(pvp.TakeEndStep(), EndStep::None);
    ComeFarEnough();
    for (const EndStep step : {EndStep::TellPlayer, EndStep::AskForNext, EndStep::None})
        EXPECT_EQ(pvp.TakeEndStep(), step);

    // The answer may still name the season that has ended.
    pvp.status = SeasonStatus::Active;
    // Active again under the same code, the season asks for the next one but does not tell the
    // player a second time.
    for (const EndStep step : {EndStep::None, EndStep::AskForNext}) EXPECT_EQ(pvp.TakeEndStep(), step);
}

}  // namespace
}  // namespace game
