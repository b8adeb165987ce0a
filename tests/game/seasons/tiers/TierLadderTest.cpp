/*
 * Tests the personal climb through score tiers: the ladder's own rules, the popups that pay each
 * tier, the panel that lists them and the tables shipped with the game. Tier 1 is the top, so a
 * player starts at the highest number and counts down. A test writes a small table as text, sets
 * the score in the manager and claims; the position reached is kept in the profile, separately for
 * World Ops and PvP. The ladder reads table, score and position from there, so they can change
 * after it is built.
 */
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/seasons/ConfigTierRankingReward.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/tiers/PersonalTierRankingUI.hpp"
#include "game/seasons/tiers/TierLadder.hpp"
#include "game/seasons/tiers/TierRankingItem.hpp"
#include "game/seasons/tiers/TierRankingRewardPopup.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/events/HubWithEvents.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using enum RegionMissionType;

class TierClimb : public ::testing::Test {
protected:
    TierClimb() : hub(HubWithEvents()) {}

    // A row holds the tier, the score it needs and its rewards, parted by tabs. Rewards are parted
    // by bars, each a kind and an amount, as in gold:5|medal:50.
    void MakeLadder(std::string_view rows) const {
        hub->worldOpsManager().tierRanking.Init(
            TableFrom<ConfigTierRankingReward>("Tier\tDNA\tReward\n" + std::string(rows))->records);
    }
    void SetScore(int score) const { hub->worldOpsManager().curWorldOpsScore = score; }

    Ref<ZSystem> hub;
    // Declared after hub and so built after it, once the game that it reads from exists.
    TierLadder ladder{WorldOps};
};

TEST_F(TierClimb, EachTierIsPaidOnceUpToTheTop) {
    // The second tier carries two broken rewards on purpose, one without an amount and one whose
    // amount is no number. Only its 5 gold may count.
    MakeLadder("1\t90\tgold:7\n2\t60\tgold:5|grenade|gold:x\n3\t30\tcash:100|aid:2");
    const int gold = hub->payMoney(), cash = hub->gameMoney(), aid = hub->aidKitCount();
    SetScore(29);
    EXPECT_FALSE(ladder.Claim());
    // A score of 60 reaches the tiers at 30 and 60 together, but one call pays one tier. It takes
    // two claims, and the third finds the next tier at 90 out of reach.
    SetScore(60);
    EXPECT_TRUE(ladder.Claim());
    // One entry is expected, for gold:x; the reward without an amount leaves none.
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("gold:x")));
    // With tier 3 paid, its 30 points become the lower end of the stretch toward tier 2.
    EXPECT_EQ(ladder.LowerScore(), 30);
    EXPECT_TRUE(ladder.Claim());
    EXPECT_FALSE(ladder.Claim());
    SetScore(95);
    EXPECT_TRUE(ladder.Claim());
    EXPECT_FALSE(ladder.Claim()) << "the top tier is not paid again";
    EXPECT_TRUE(ladder.IsFinished());
    // The position stays at 1 both before and after the top tier is paid, so IsFinished is what
    // tells the two apart.
    EXPECT_EQ(ladder.Position(), 1);
    // 5 gold from tier 2 and 7 from tier 1.
    EXPECT_EQ(hub->payMoney(), gold + 12);
    EXPECT_EQ(hub->gameMoney(), cash + 100);
    EXPECT_EQ(hub->aidKitCount(), aid + 2);
    EXPECT_FALSE(hub->userData->isFinishPersonalTierRanking_PvP);

    ladder.Restart();
    // Restarting leads back to the lowest tier, whose number is the length of the ladder.
    EXPECT_EQ(ladder.Position(), 3);
}

TEST_F(TierClimb, AnEmptyOrShortenedLadderIsNoTrap) {
    SetScore(1000);
    EXPECT_FALSE(ladder.Claim());
    // The profile may hold a place from a longer ladder. 9 lies beyond the two tiers, so the next
    // one has to be the lowest that exists.
    hub->userData->curTierRanking = 9;
    MakeLadder("1\t90\tgold:7\n2\t60\tgold:5");
    EXPECT_EQ(ladder.NextTier()->tier, 2);
}

TEST_F(TierClimb, OnePopupComesForEachTierReached) {
    MakeLadder("1\t900\tgold:7\n2\t60\tmedal:5\n3\t30\tgold:100|medal:50|grenade:3");
    // 75 is enough for the tiers at 60 and 30 but not for 900, so exactly two popups are due.
    SetScore(75);
    const Ref<SceneObject> popupObject = Scenes::Copy(Resources::Get<Template>("Prefab/UI/Seasons/TierRewardPopup"),
                                                      GuiManager::instance()->_UIcamera->Object());
    const Ref<TierRankingRewardPopup> popup = popupObject->Get<TierRankingRewardPopup>();
    // Called once. After each claim the popup has to look for the next tier by itself, which the
    // loop waits for.
    popup->CheckHaveNewTierReach(WorldOps);
    for (int tier = 3; tier >= 2; --tier) {
        ASSERT_TRUE(RunUntil([&] { return popupObject->IsActive(); })) << tier;
        EXPECT_THAT(TextsOf(popupObject), HasSubstr("tier " + ToText(tier)));
        RunFrames(2);
        if (tier == 3) DrawPicture("TierRewardPopup");
        TapButton(popupObject, "CLAIM");
    }
    // Time enough for a third popup to show up wrongly. The position of 1 means that the top tier
    // is next, not that it was paid.
    RunSeconds(2);
    EXPECT_FALSE(popupObject->IsActive());
    EXPECT_EQ(ladder.Position(), 1);
}

TEST_F(TierClimb, APopupWhoseScreenHasClosedLeavesTheQueueFree) {
    MakeLadder("1\t30\tgold:7");
    SetScore(30);
    // The popup gets a parent of its own, so that switching this off takes the popup away while it
    // is waiting or open.
    const Ref<SceneObject> screen = Scenes::Make("Screen", GuiManager::instance()->_UIcamera->Object());
    Scenes::Copy(Resources::Get<Template>("Prefab/UI/Seasons/TierRewardPopup"), screen)
        ->Get<TierRankingRewardPopup>()
        ->CheckHaveNewTierReach(WorldOps);
    screen->SetOn(false);
    RunSeconds(1);
    // A popup that stayed current would block those queued behind it. Nothing was paid unseen
    // either, so the tier can still be claimed.
    EXPECT_FALSE(PopupController::Instance()->CurPopup);
    EXPECT_EQ(ladder.Position(), 1);
    EXPECT_TRUE(ladder.CanClaim()) << "the screen offers it when it opens again";
}

TEST_F(TierClimb, ThePanelShowsTheNextTierAndOnlyTheRowsNearTheView) {
    hub->userData->curTierRanking_PvP = 2;
    hub->pvpManager().curPvPScore = 700;
    std::string rows;
    for (int tier = 1; tier <= 40; ++tier)
        rows += fmt::format("{}\t{}\tgold:{}|gun:16|medal:1500\n", tier, (41 - tier) * 100, tier);
    hub->pvpManager().tierRanking.Init(TableFrom<ConfigTierRankingReward>("Tier\tDNA\tReward\n" + rows)->records);
    // The place is set once the forty tiers exist. Tier 34 needs (41 - 34) * 100 = 700 points,
    // which is the score set above, hence 700/700.
    hub->userData->curTierRanking_PvP = 34;

    const Ref<SceneObject> object = Scenes::Copy(Resources::Get<Template>("Prefab/UI/Seasons/TierLadder"),
                                                 GuiManager::instance()->_UIcamera->Object());
    const Ref<PersonalTierRankingUI> panel = object->Get<PersonalTierRankingUI>();
    panel->Init(PvP);
    panel->UpdateCurTierInfo();
    RunFrames(2);
    EXPECT_THAT(TextsOf(object->Descendant("Goal")), HasSubstr("700/700"));
    const auto rowsShown = [&] {
        // A row can exist with its content switched off, so the content is what is counted.
        return std::ranges::count_if(object->Descendant("Rows")->AllBelow<TierRankingItem>(Which::Any),
                                     [](Ref<TierRankingItem> row) { return row->goContent->IsActive(); });
    };
    EXPECT_LE(rowsShown(), 16);
    DrawPicture("TierLadder");
    object->Descendant("View")->Get<ScrollView>()->SetBarValue(1);
    RunFrames(2);
    EXPECT_GE(rowsShown(), 5);
    EXPECT_THAT(TextsOf(object->Descendant("Rows")), HasSubstr("#40"));
}

TEST_F(TierClimb, TheShippedLaddersRiseTowardTheirTopAndNameOnlyKnownRewards) {
    for (const char* path : {"Config/WorldOps/TierRewards1", "Config/PvP/PvPTierRewards1"}) {
        Row<ConfigTierRankingReward> table;
        ConfigLoader::LoadDataConfig(table, {path});
        PersonalTierRanking ranking;
        ranking.Init(table->records);
        ASSERT_GE(ranking.tiers.size(), 10u) << path;
        for (std::size_t i = 0; i < ranking.tiers.size(); ++i) {
            EXPECT_EQ(ranking.tiers[i].tier, static_cast<int>(i) + 1);
            // The needed score must fall strictly as the number rises. Two tiers with equal scores
            // would be reached at the same moment.
            if (i > 0) EXPECT_LT(ranking.tiers[i].dna, ranking.tiers[i - 1].dna);
            EXPECT_FALSE(ranking.tiers[i].rewards.empty());
        }
    }
}

}  // namespace
}  // namespace game
