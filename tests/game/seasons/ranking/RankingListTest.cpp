/*
 * Checks the global ranking list against made-up replies, and the entry type that splits a listed
 * name from its country. A test opens the prefab, switches it on and calls Fill, which writes the
 * top, the player and the neighbours into the list and then calls Init, as later changes of data
 * also must. Rows are made only as the view needs them, so the tests move the scroll bar and let
 * frames run before they read the rows further down. The season they read is shared state, which
 * the fixture sets first.
 */
#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"
#include "game/config/seasons/ConfigWordlOps.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/seasons/ranking/KRankingItemUI.hpp"
#include "tests/game/events/HubWithEvents.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

class RankingList : public ::testing::Test {
protected:
    RankingList() : hub(HubWithEvents()) {
        *BundleUtil::worldOpsAtlas = Resources::Get<Atlas>("WorldOps/Ui_WorldOps");
        Season& season = Season::Of(RegionMissionType::WorldOps);
        season.id = 1;
        season.lRemainingTime = 200'000;
        season.timeGetInfoFromServer = Clock::RealTime();
    }

    void Open() {
        // The copy starts switched off so that the mission type is in place before the list first
        // runs. Each test switches it on itself.
        object = Scenes::CopySwitchedOff(Resources::Get<Template>("Prefab/UI/Seasons/GlobalRanking"),
                                         GuiManager::instance()->_UIcamera->Object());
        list = object->Get<GlobalRankingUI>();
        list->regionMissionType = RegionMissionType::WorldOps;
    }
    /// Fills it as a reply does, with the player in this place.
    void Fill(int ownRank, int topCount, int groupCount) {
        constexpr const char* Countries[] = {"DE", "US", "JP", "BR", "FR", "KR", "GB"};
        const auto rival = [&](int rank) {
            // Scores fall by 25 a place: rank 10 has 59,750 and rank 2250 still has 3,750, so they
            // stay above zero for all ranks used here.
            return KRankingData{fmt::format("Rival {}", rank), Countries[rank % 7], "", rank, 60'000 - rank * 25};
        };
        // OfPlayer counts places from 0 while the list shows them from 1: 57 goes in as 56 and is
        // shown as #57. An ownRank of 0 goes in as -1, which means no rank.
        list->RankingData_User = KRankingData::OfPlayer("Me", "SE", ownRank - 1, 1234);
        for (int rank = 1; rank <= topCount; ++rank) list->RankingData_Top.push_back(rival(rank));
        // Half of the group lies on either side of the player, so 6 gives ranks 54 to 60 around
        // 57, which is seven rows. With 0 the player is the only row.
        for (int rank = ownRank - groupCount / 2; rank <= ownRank + groupCount / 2; ++rank)
            list->RankingData_Group.push_back(rank == ownRank ? *list->RankingData_User : rival(rank));
        list->TotalUser = 4000;
        list->Init();
    }
    int RowsMade() const {
        // Rows that are switched off count too, because the tests limit how many are created and
        // not how many are seen.
        return static_cast<int>(object->Descendant("Rows")->AllBelow<KRankingItemUI>(Which::Any).size());
    }

    Ref<ZSystem> hub;
    Ref<SceneObject> object;
    Ref<GlobalRankingUI> list;
};

TEST_F(RankingList, ShowsTopBandsAndNeighboursWithThePlayerPinnedAndLit) {
    Open();
    object->SetOn(true);
    // Place 57 lies outside the top 10, so the list needs all its sections: the top, the reward
    // bands and the neighbours.
    Fill(57, 10, 6);
    RunFrames(2);
    DrawPicture("RankingTop");
    const Ref<SceneObject> rows = object->Descendant("Rows");
    EXPECT_THAT(TextsOf(object->Child("Player")), HasSubstr("Me | #57 | "));
    EXPECT_THAT(TextsOf(rows), HasSubstr("Rival 1 | "));
    EXPECT_THAT(TextsOf(object), HasSubstr("Time left: "));

    rows->Get<ScrollView>()->SetBarValue(0.6f);
    RunFrames(2);
    DrawPicture("RankingBands");
    EXPECT_THAT(TextsOf(rows), HasSubstr("#4 - #10"));

    rows->Get<ScrollView>()->SetBarValue(1);
    RunFrames(2);
    DrawPicture("RankingGroup");
    EXPECT_THAT(TextsOf(rows), HasSubstr("Me | #57 | "));
    EXPECT_THAT(TextsOf(rows), HasSubstr("Rival 60 | #60"));
    // The row pinned under "Player" is not below "Rows", so the one lit row counted here is the
    // player's place among the neighbours.
    const auto lit = rows->AllBelow<KRankingItemUI>(Which::Active);
    EXPECT_EQ(std::ranges::count_if(lit, [](auto row) { return row->Object().Descendant("Own")->IsOn(); }), 1);
}

TEST_F(RankingList, IsSmallerOnANarrowScreen) {
    // 960 is three quarters of 1280, and that is the scale of 0.75 expected of the rows below.
    Device::SetScreenSize(960, 720);
    RunFrames(2);
    Open();
    object->SetOn(true);
    Fill(1, 10, 0);
    RunFrames(2);
    DrawPicture("RankingNarrow");
    const auto rows = object->Descendant("Rows")->AllBelow<KRankingItemUI>(Which::Active);
    // The distances below index up to the fourth row, so a shorter list must stop the test here.
    ASSERT_GE(rows.size(), 4u);
    const auto top = [&](std::size_t row) { return rows[row]->Object().LocalPosition().y; };
    // Two steps make 120, or 60 for each row on average; at full scale that would be 80. The step
    // to the fourth row is a smaller one of 53.
    EXPECT_EQ(top(0) - top(2), 120);
    EXPECT_EQ(top(2) - top(3), 53);
    EXPECT_EQ(rows[0]->Object().LocalScale().x, 0.75f);

    // The width changes while the list is open, so rows that exist already must be scaled again,
    // not just new ones.
    Device::SetScreenSize(1280, 720);
    RunFrames(2);
    EXPECT_EQ(object->Descendant("Rows")->Below<KRankingItemUI>(Which::Active)->Object().LocalScale().x, 1);
}

TEST_F(RankingList, OfHundredsOnlyTheRowsInViewAreMade) {
    Open();
    object->SetOn(true);
    // This makes 500 top entries and the 501 ranks from 1750 to 2250. The count is checked before
    // any frame runs, so Init itself may not create a row for each entry.
    Fill(2000, 500, 500);
    EXPECT_LE(RowsMade(), 8);
    object->Descendant("Rows")->Get<ScrollView>()->SetBarValue(1);
    RunFrames(2);
    EXPECT_THAT(TextsOf(object->Descendant("Rows")), HasSubstr("Rival 2250 | #2250"));
    // Jumping to the far end may add no more than another eight rows to the first eight, although
    // hundreds lie between.
    EXPECT_LE(RowsMade(), 16);

    // Without a request for it, new data does not disturb the list.
    list->RankingData_Group.clear();
    // The neighbours are gone from the data, yet #2250 must still be on show: Init leaves a built
    // list alone until RequestReInit is called, and then starts from the top again.
    list->Init();
    EXPECT_THAT(TextsOf(object->Descendant("Rows")), HasSubstr("#2250"));
    list->RequestReInit();
    list->Init();
    EXPECT_THAT(TextsOf(object->Descendant("Rows")), HasSubstr("Rival 1 | "));
}

TEST_F(RankingList, APlayerWithoutARankHasNoReward) {
    Open();
    object->SetOn(true);
    Fill(0, 10, 0);
    RunFrames(2);
    // An exact match: the place is a dash, and nothing but the score follows it.
    EXPECT_EQ(TextsOf(object->Child("Player")), "Me | - | 1,234");
}

TEST_F(RankingList, AnUnknownSeasonIsBuiltOnceItsTableHasCome) {
    // No table belongs to season 77, so Init has nothing to build rows from.
    Season::Of(RegionMissionType::WorldOps).id = 77;
    Open();
    object->SetOn(true);
    Fill(5, 10, 2);
    EXPECT_EQ(RowsMade(), 0);
    Season::Of(RegionMissionType::WorldOps).id = 1;
    // No RequestReInit is needed here, because an attempt that built nothing must not count as a
    // built list.
    list->Init();
    EXPECT_GT(RowsMade(), 0);
}

TEST(RankingEntry, TakesTheCountryFromBehindTheNamesLastMark) {
    struct Case {
        std::string_view given;
        std::string name, country;
    };
    // The split is at the last underscore, so "Old_Fox_DE" keeps its first one in the name.
    // Without an underscore all of it is the name, and a mark at the very start or end leaves the
    // name or the country empty.
    for (const auto& [given, name, country] : {Case{"Old_Fox_DE", "Old_Fox", "DE"}, Case{"Nobody", "Nobody", ""},
                                               Case{"_US", "", "US"}, Case{"Fox_", "Fox", ""}}) {
        const KRankingData entry = KRankingData::OfList(given, 3, 10, "");
        EXPECT_EQ(entry.PlayerName, name);
        EXPECT_EQ(entry.CountryCode, country);
    }
}

}  // namespace
}  // namespace game
