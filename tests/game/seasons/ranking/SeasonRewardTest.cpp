/*
 * Follows the popup that pays the reward of a finished season and then introduces the new one. A
 * reward is due while the profile holds an older event code than the season; settling brings the
 * two together, and the intro follows in the same popup object. Claims go through the popup queue,
 * as on the region map, while some tests call Show directly. Money, guns and the stored code are
 * then compared, once even after a restart of the program.
 */
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/ranking/GlobalRewardPopup.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/events/HubWithEvents.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using enum GlobalRewardPopup::POPUP_TYPE;

class SeasonReward : public ::testing::Test {
protected:
    SeasonReward() : hub(HubWithEvents()) {
        // The claim is queued for display on the region map, so the hub has to be in that state.
        hub->curSceneID = SceneID::Map;
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
        hub->SetSubMapState(SubMapState::MAP_STATE_REGION);
        popup = Scenes::Copy(Resources::Get<Template>("Prefab/UI/Seasons/GlobalReward"),
                             GuiManager::instance()->_UIcamera->Object())
                    ->Get<GlobalRewardPopup>();
        season.id = 2;
        season.curEventCode = "w8_2";
        season.isValidFromServer = true;
        // The older code makes a reward due. The number behind its underscore picks the reward
        // table, here 1, while the season running now is 2.
        hub->userData->worldOpsEventCode = "w7_1";
    }

    void EndWithRank(int rank) {
        season.lastEventRank = rank;
        season.lastTotalRank = 5000;
    }
    void QueueClaim() {
        const auto open = [this] {
            // The kind is set when the queue opens the popup and not when it is pushed, since the
            // same object also serves as the intro. Show must find it already set.
            popup->pType = CLAIM_REWARDS;
            popup->Show(RegionMissionType::WorldOps);
        };
        PopupController::Instance()->Push(Unowned(open), POPUP_NAME::WORLDOPSREWARD, POPUP_TYPE::CONTROLLER,
                                          DISPLAY_TYPE::REGIONMAP);
        RunSeconds(1);
    }
    // A hidden popup reads as an empty text, so one comparison covers both what is shown and
    // whether anything is.
    std::string Shown() const { return popup->IsActive() ? TextsOf(popup->Object()) : ""; }

    Ref<ZSystem> hub;
    Ref<GlobalRewardPopup> popup;
    Season& season = Season::Of(RegionMissionType::WorldOps);
};

TEST_F(SeasonReward, IsPaidOnceAndTheNextSeasonIntroducedOnce) {
    const int gold = hub->payMoney(), cash = hub->gameMoney();
    const int gun = ConfigManager::instance()->configItem()->GetConfigByName("MG_15")->idItem;
    // The gun must be new to the player, or it would be converted and the gold below would not be
    // exactly 500 more.
    ASSERT_FALSE(hub->userData->guns().Has(gun));
    EndWithRank(1);
    QueueClaim();
    QueueClaim();  // the region map was shown twice
    EXPECT_THAT(Shown(), HasSubstr("WORLD OPS REWARDS"));
    DrawPicture("SeasonRewardClaim");
    TapButton(popup->Object(), "CLAIM");
    EXPECT_EQ(hub->payMoney(), gold + 500);
    EXPECT_EQ(hub->gameMoney(), cash + 100'000);
    EXPECT_TRUE(hub->userData->guns().Has(gun));
    // The settled code has moved on to the current season, which is what keeps the second queued
    // claim from paying again.
    EXPECT_EQ(season.SettledCode(), "w8_2");

    // Nothing is pushed for the intro: it has to come by itself after the claim.
    RunSeconds(1);
    EXPECT_THAT(Shown(), HasSubstr("A new World Ops season"));
    DrawPicture("SeasonRewardIntro");
    TapButton(popup->Object(), "CLOSE");
    RunSeconds(2);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(PopupController::Instance()->GetTotalPopup(), 0);
    EXPECT_EQ(hub->payMoney(), gold + 500);

    StartProgramAgain();
    // The old hub belongs to the program before the restart. The new one shows that the payment
    // and the event code were both saved.
    const Ref<ZSystem> again = BootToMap();
    EXPECT_EQ(again->payMoney(), gold + 500);
    EXPECT_EQ(again->userData->worldOpsEventCode, "w8_2");
}

TEST_F(SeasonReward, WaitsForTheRankAndShowsItemsAlone) {
    // The intro is shown and closed first, so that the exact text below also proves that none of
    // it is left over in the claim.
    popup->pType = INTRODUCE_REWARDS;
    popup->Show(RegionMissionType::WorldOps);
    TapButton(popup->Object(), "CLOSE");
    season.isRankAwaited = true;
    QueueClaim();
    EXPECT_EQ(Shown(), "WORLD OPS REWARDS | CLAIM");
    // The click handler is called directly. While the rank is awaited it must neither pay nor
    // close the popup.
    popup->Collect_OnClick();
    EXPECT_TRUE(popup->IsActive()) << "there is nothing to claim yet";
    EndWithRank(37);
    // Show is not called again: the open popup has to notice by itself that the rank has come.
    season.isRankAwaited = false;
    RunFrames(2);
    DrawPicture("SeasonRewardItems");
    EXPECT_THAT(Shown(), HasSubstr("place 37"));
}

TEST_F(SeasonReward, WithNothingToClaimItMakesWayForTheIntro) {
    hub->userData->worldOpsEventCode = "w7_99";  // a season without a table
    EndWithRank(3);
    QueueClaim();
    // A rank of 3 earns nothing without a table, but the old season must still be settled, or it
    // would hold back the intro for good.
    EXPECT_EQ(season.SettledCode(), "w8_2");
    RunSeconds(1);
    EXPECT_THAT(Shown(), HasSubstr("A new World Ops season"));

    // A rank that comes while the intro is open stays due.
    EndWithRank(3);
    TapButton(popup->Object(), "CLOSE");
    // Closing the intro must not use up the rank, as it would then be lost without a payment.
    EXPECT_EQ(season.lastEventRank, 3);
}

TEST_F(SeasonReward, AGunThatThePlayerOwnsIsConverted) {
    const int gun = ConfigManager::instance()->configItem()->GetConfigByName("MG_15")->idItem;
    hub->InventoryUpdate(gun, 3);
    EndWithRank(1);
    QueueClaim();
    // Gold is read with the popup already open, so the difference is what the claim alone pays.
    const int gold = hub->payMoney();
    TapButton(popup->Object(), "CLAIM");
    EXPECT_GT(hub->payMoney(), gold + 500);
    // The reward leaves the owned gun at 3. What comes on top of the 500 gold is the worth of the
    // second copy.
    EXPECT_EQ(hub->userData->inventory[gun], 3);
}

TEST_F(SeasonReward, TheIntroComesAnotherTimeWhenItsGunCannotBeFetched) {
    // This is a reference into the shared tables, so the name has to be put back, both for the
    // second Show and for whatever uses the tables later.
    ItemConfig& gun = *ConfigManager::instance()->configItem()->GetConfigByName("Zuruz Uzuzodu");
    const std::string builtIn = std::exchange(gun.prefabName, "Nowhere");
    popup->pType = INTRODUCE_REWARDS;
    popup->Show(RegionMissionType::WorldOps);
    // The failed attempt shows nothing and must not count as having introduced the season, or the
    // second Show would stay empty too.
    EXPECT_EQ(Shown(), "");
    gun.prefabName = builtIn;
    popup->Show(RegionMissionType::WorldOps);
    EXPECT_THAT(Shown(), HasSubstr("Banshee"));
}

}  // namespace
}  // namespace game
