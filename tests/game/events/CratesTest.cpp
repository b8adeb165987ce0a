// The crates of a live event: their price, what is in them, and the screen that opens them.

#include "engine/app/App.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/config/events/ConfigLazyEventCtrler.hpp"
#include "game/config/events/ConfigLazyEventRewardTypePct.hpp"
#include "game/config/events/ConfigLazyEventRewardValuePct.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/HalloweenEvent.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/OpenBoxScreen.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum LazyEventRewardEnum;
using enum LazyEventCrate;

// These repeat tokensNeed and bigWinInloop from the table in the constructor, so the two have to
// change together.
constexpr int SilverPrice = 10, GoldPrice = 50, RunLength = 3;

/// The silver crate gives 200 cash, or 900 as a big win; the gold one the event's skin, then 5 grenades.
class Crates : public PlayersHub {
protected:
    Crates() {
        PutTable<ConfigLazyEventCtrler>("DataEvents/Configs/EventForm1_Controller",
                                        "index\tname\ttokensNeed\tbigWinInloop\n0\tSilver\t10\t3\n1\tGold\t50\t3\n");
        // The silver crate reads the tables ending in Normal, the gold one those ending in Epic.
        PutKinds("Normal", "0");
        PutKinds("Epic", "100\n5");
        PutTable<ConfigLazyEventRewardValuePct>(
            "DataEvents/Configs/EventForm1_PercentRewardsValueNormal",
            "rewardId\tpctDropNormal4FreeUser\tvalueDropNormal\tpctDropBigWin4FreeUser\tvalueDropBigWin\n"
            "0\t100\t200\t100\t900\n");
        PutTable<ConfigLazyEventRewardValuePct>(
            "DataEvents/Configs/EventForm1_PercentRewardsValueEpic",
            "rewardId\tpctDropNormal4FreeUser\tvalueDropNormal\n100\t100\t1\n5\t100\t5\n");
        // Member initialisers run before the constructor's body, so the controller already exists
        // here and only has to be handed to the hub.
        hub->lazyEventController = event;
    }

    /// Each of these kinds comes in every opening.
    static void PutKinds(const std::string& crate, std::string kinds) {
        std::string rows =
            "rewardId\tpercentDrop_freeUser\tpercentDrop_freeUser_plus\tpercentDropBigWin_freeUser\t"
            "percentDropBigWin_freeUser_plus\n";
        // A chance of 100 in all four columns takes luck out of the tests, for both user groups
        // and for big wins.
        for (const std::string& kind : Split(kinds, '\n')) rows += kind + "\t100\t100\t100\t100\n";
        PutTable<ConfigLazyEventRewardTypePct>("DataEvents/Configs/EventForm1_PercentRewards" + crate, rows);
    }

    HalloweenEvent& OpenScreen(int tokens) {
        profile().lazyEventTokens = tokens;
        HalloweenEvent& screen = *screens->halloweenEvent();
        screen.ShowEvent();
        return screen;
    }

    /// Claims whatever comes out, and answers what each reward showed.
    std::vector<std::string> ClaimAll(HalloweenEvent& screen) {
        std::vector<std::string> shown;
        const Ref<SceneObject> claim = screen.Object().Child("Opening/Stage/Claim");
        // The show is over only when the screen is back at the exchange and no effect is still
        // playing.
        const auto isOver = [&] { return screen.state == HalloweenEvent::State::ExChange && !screen.IsPlayEffect(); };
        // Waits for a claim button or the end, so the number of rewards need not be known. If
        // neither comes in time, RunUntil answers false and the test gets a short list instead of
        // hanging.
        while (RunUntil([&] { return claim->IsActive() || isOver(); }) && !isOver()) {
            // The text is read before the tap, because claiming moves the show on to the next
            // reward.
            shown.push_back(TextsOf(screen.Object().Child("Opening/Stage/Item")));
            TapButton(claim, "CLAIM");
        }
        return shown;
    }

    Ref<LazyEventController> event = hub->Object().Add<LazyEventController>();
};

TEST_F(Crates, ATrunkTakesItsPriceAndGivesWhatItShowsOnce) {
    HalloweenEvent& screen = OpenScreen(SilverPrice);
    const int cash = hub->gameMoney();
    TapButton(screen.Object().Child("Silver"), "Open");
    // A second purchase while the trunk is opening must do nothing: the price is taken once, and a
    // single reward comes out.
    screen.BuySilverBox();
    EXPECT_EQ(hub->lazyEventTokens(), 0);
    EXPECT_THAT(ClaimAll(screen), ElementsAre("200"));
    EXPECT_EQ(hub->gameMoney(), cash + 200);
    EXPECT_THAT(TextsOf(screen.Object().Child("Silver")), HasSubstr("1/3"));

    // No tokens are left, so this attempt brings up the dialog and must not count as an opening.
    screen.BuySilverBox();
    EXPECT_TRUE(screens->dialogNotEnoughController->isShowing);
    EXPECT_EQ(profile().SilverBoxOpened, 1);
}

TEST_F(Crates, ABoughtTrunkIsThePlayersWhateverEndsTheShow) {
    const int grenades = hub->grenadesCount();
    HalloweenEvent& screen = OpenScreen(GoldPrice + 1);
    screen.BuyGoldenBox();
    // Stops the show partway, before anything is claimed. Showing the event again must then start
    // at the exchange, not in the middle of the old opening.
    RunFrames(20);
    screens->HideAll();
    screen.ShowEvent();
    EXPECT_EQ(screen.state, HalloweenEvent::State::ExChange);
    EXPECT_FALSE(screen.IsPlayEffect());

    // The checks come after a fresh start, so the price, the opening count and both rewards must
    // have been kept without a single tap on the claim button. One token remains of 51.
    StartAgain();
    EXPECT_EQ(hub->lazyEventTokens(), 1);
    EXPECT_EQ(profile().GoldenBoxOpened, 1);
    EXPECT_EQ(hub->grenadesCount(), grenades + 5);
    EXPECT_TRUE(profile().gunSkinData.At("XM1014").IsEnable(4));
}

TEST_F(Crates, ASkinComesFirstAndNeverTwice) {
    HalloweenEvent& screen = OpenScreen(2 * GoldPrice);
    screen.BuyGoldenBox();
    EXPECT_THAT(ClaimAll(screen), ElementsAre("Thresher Harvester", "x5"));
    screen.BuyGoldenBox();
    // The skin is owned by now, so the second trunk leaves it out and gives only the grenades.
    EXPECT_THAT(ClaimAll(screen), ElementsAre("x5"));
}

TEST_F(Crates, EachFullBarIsABigWinAndThenDrains) {
    // Two openings are already counted, so the next one is the third and fills the bar. The bar
    // stays at 3/3 during the show and goes back to 0/3 only after the reward is claimed.
    profile().SilverBoxOpened = RunLength - 1;
    HalloweenEvent& screen = OpenScreen(SilverPrice);
    const Ref<SceneObject> silver = screen.Object().Child("Silver");
    EXPECT_THAT(TextsOf(silver), HasSubstr("2/3"));
    screen.BuySilverBox();
    EXPECT_THAT(TextsOf(silver), HasSubstr("3/3"));
    EXPECT_THAT(ClaimAll(screen), ElementsAre("900"));
    EXPECT_THAT(TextsOf(silver), HasSubstr("0/3"));
}

TEST_F(Crates, ACrateWithoutTablesIsNotSoldAndAnEmptyRollGivesCash) {
    // The only reward value has a chance of 0, so the roll comes out empty and the crate pays
    // 1,000 cash instead of taking the tokens for nothing.
    PutTable<ConfigLazyEventRewardValuePct>("DataEvents/Configs/EventForm1_PercentRewardsValueNormal",
                                            "rewardId\tpctDropNormal4FreeUser\n0\t0\n");
    // With no reward rows the gold crate can't be bought, although 100 tokens would cover its
    // price of 50.
    PutTable<ConfigLazyEventRewardTypePct>("DataEvents/Configs/EventForm1_PercentRewardsEpic", "rewardId\n");
    HalloweenEvent& screen = OpenScreen(100);
    screen.BuyGoldenBox();
    EXPECT_EQ(hub->lazyEventTokens(), 100);
    screen.BuySilverBox();
    EXPECT_THAT(ClaimAll(screen), ElementsAre("1,000"));
}

class OpenedBox : public PlayersHub {
protected:
    void Open(std::vector<EventReward> rewards) {
        // The callback only counts its calls, which lets the tests tell a missing report from a
        // repeated one.
        screen.StartOpenBox(std::move(rewards), screens->uiAtlasEventCDN, "halloween_gold_trunk",
                            "halloween_gold_trunk_opened", Unowned([this] { ++timesDone; }));
    }

    OpenBoxScreen& screen = *screens->openBoxScreen();
    int timesDone = 0;
};

TEST_F(OpenedBox, ShowsEachRewardAndReportsBackOnce) {
    Open({{CASH, 300}, {GUN_PIECE, 2}, {ITEM_AIDKIT, 1}});
    const Ref<SceneObject> claim = screen.Object().Child("Stage/Claim");
    for (const char* amount : {"x300", "x2", "x1"}) {
        ASSERT_TRUE(RunUntil([&] { return claim->IsActive(); }));
        EXPECT_EQ(TextsOf(screen.Object().Child("Stage/Item")), amount);
        // The report must wait until the last reward is claimed and the screen has closed.
        EXPECT_EQ(timesDone, 0);
        TapButton(claim, "CLAIM");
    }
    ASSERT_TRUE(RunUntil([&] { return !screen.IsActive(); }));
    EXPECT_EQ(timesDone, 1);
}

TEST_F(OpenedBox, ReportsBackBeforeTheProgramSleepsAndWithoutAShowWhenItIsEmpty) {
    Open({{CASH, 300}});
    // Pausing makes the screen report at once, in the middle of the show, as a sleeping program
    // may not come back to finish it. Hiding the screen later must not report a second time.
    App::Pause(true);
    EXPECT_EQ(timesDone, 1);
    App::Pause(false);
    screens->HideAll();
    EXPECT_EQ(timesDone, 1);

    // With nothing to show, the report comes during the call itself and the screen stays hidden.
    Open({});
    EXPECT_EQ(timesDone, 2);
    EXPECT_FALSE(screen.IsActive());
}

}  // namespace
}  // namespace game
