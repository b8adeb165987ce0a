#include "engine/core/Random.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionStoreData.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/payments/BankShopTab.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/screens/ShowAdAtLose.hpp"
#include "game/screens/ZTouchAction.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

constexpr int UnownedGun = 10;

Ref<ShowAdAtLose> Tip() { return GuiManager::instance()->Object().Below<ShowAdAtLose>(Which::Any); }

/// The id of what is suggested after so many losses; none when no tip shows.
std::optional<int> SuggestionAfter(int losses) {
    ZSystem::instance()->countLoseToAd = losses;
    Tip()->ShowItemByLoseCount();
    return Tip()->Object().IsActive() ? std::optional(Tip()->idItemAd) : std::nullopt;
}

/// The tenth loss leads back to the region map, where the player is first offered the grenades that he lacks.
Ref<ZSystem> ComeBackFromTenthLoss() {
    BootToBattle();
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->countLoseToAd = 10;
    hub->previousBattleStatus = PreviousBattleStatus::LOSE;
    hub->regionManager().curRegion->storeData().curmainmisson = 10;
    hub->UpdateGrenades(-hub->grenadesCount(), false);
    GuiManager::instance()->autoShowQ = true;
    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    RunFrames(30);
    return hub;
}

TEST(BoosterTip, EachTipComesOnceInACycleThatTheTenthLossEnds) {
    const Ref<ZSystem> hub = BootToMap();
    hub->idGunRecommand = UnownedGun;
    for (const int losses : {0, 1, 3, 5, 6, 7, 9}) EXPECT_EQ(SuggestionAfter(losses), std::nullopt);

    for (const auto& [roll, suggested] : {std::pair{37., 12}, {3., 13}, {99., 16}, {6., 0}, {5., UnownedGun}}) {
        Random::Shared().Script({roll});
        EXPECT_EQ(SuggestionAfter(4), suggested);
        EXPECT_THAT(Tip()->lbTextIntro->Text(), testing::ContainsRegex("^[A-Z][^:]+ can help you"));
        RunFrames();
        if (suggested == UnownedGun) DrawPicture("TipGun");
        EXPECT_EQ(SuggestionAfter(4), std::nullopt);
        EXPECT_EQ(SuggestionAfter(10), 11);
        EXPECT_EQ(hub->countLoseToAd, 0);
    }

    // The region map's missions do not take that pack.
    hub->SetSubMapState(SubMapState::MAP_STATE_REGION);
    Random::Shared().Script({3.});
    EXPECT_EQ(SuggestionAfter(4), 0);
}

TEST(BoosterTip, WhatThePlayerHasIsNotSuggested) {
    const Ref<ZSystem> hub = BootToMap();
    hub->AddBoostItems(BoostItems::NeverReload, 1, true);
    for (const int losses : {4, 10, 11}) EXPECT_EQ(SuggestionAfter(losses), std::nullopt);
    EXPECT_EQ(hub->countLoseToAd, 11);

    hub->idGunRecommand = UnownedGun;
    EXPECT_EQ(SuggestionAfter(4), std::nullopt);
}

TEST(BoosterTip, ItMeetsThePlayerOverTheMapThatTheBattleLeadsBackTo) {
    const Ref<ZSystem> hub = ComeBackFromTenthLoss();
    ASSERT_EQ(hub->subMapState(), SubMapState::MAP_STATE_REGION);
    ASSERT_TRUE(*DialogNotEnough::isOpen);
    PressKey(Key::Back);
    EXPECT_FALSE(*DialogNotEnough::isOpen) << "the key closes what is in sight";
    GuiPayment::ShowPayment(BankShopTab::Item);
    RunFrames(30);
    EXPECT_FALSE(Tip()->Object().IsActive()) << "it would open under the store";
    PressKey(Key::Back);

    RunFrames(30);
    ASSERT_TRUE(Tip()->Object().IsActive());
    DrawPicture("TipBooster");
    int offers = 0;
    PopupController::Instance()->Push(Unowned([&] { ++offers; }), POPUP_NAME::EVENTBANNER, POPUP_TYPE::CONTROLLER,
                                      DISPLAY_TYPE::ANYWHERE);
    RunFrames(30);
    EXPECT_EQ(offers, 0) << "it would open under the tip";
    PressKey(Key::Back);
    EXPECT_FALSE(Tip()->Object().IsActive());
    RunFrames(30);
    EXPECT_EQ(offers, 1);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_REGION);
}

TEST(BoosterTip, ItAlsoComesOverAModeThatReopensItsScreen) {
    ComeBackFromTenthLoss()->SetSubMapState(SubMapState::MAP_STATE_WORLDOPS);
    EXPECT_FALSE(Tip()->Object().IsActive());
    PressKey(Key::Back);
    RunFrames(30);
    EXPECT_TRUE(Tip()->Object().IsActive());
}

TEST(TapHint, ATapRunsItsActionAndWithoutOneLeavesItShowing) {
    const Ref<ZSystem> hub = BootToMap();
    const Ref<ZTouchAction> hint = ZTouchAction::instance();
    hint->Show("Nothing", {});
    Tap(hint->Object());
    EXPECT_TRUE(hint->txt->IsVisible());

    int taps = 0;
    hint->Show("Tap", On(hub, [&] { ++taps; }));
    Tap(hint->Object());
    EXPECT_EQ(taps, 1);
    EXPECT_FALSE(hint->txt->IsVisible());
}

}  // namespace
}  // namespace game
