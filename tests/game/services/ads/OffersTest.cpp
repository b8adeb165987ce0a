#include "engine/ui/Label.hpp"
#include "game/offers/OfferPause.hpp"
#include "game/offers/luck/PiggyBankUI.hpp"
#include "game/services/ads/ExtraRewardUI.hpp"
#include "game/services/ads/GuiWatchVideo.hpp"
#include "tests/game/services/ads/Ads.hpp"

namespace game {
namespace {

/// The popup on an open region map.
class WatchVideoPopup : public AdsTest {
protected:
    WatchVideoPopup() {
        hub->SetSubMapState(SubMapState::MAP_STATE_REGION);
        Progress().curmainmisson = popup->MISSION_UNLOCK_ADS;
    }

    /// No other offer has come for some battles.
    bool ComesAfterAMission() {
        for (int battle = 0; battle < OfferPause::Battles; ++battle) OfferPause::CountBattle();
        popup->SetBattle();
        return popup->Show() && RunUntil([&] { return popup->_BaseDialog->IsOn(); });
    }
    int MissionsUntilItComes() {
        int missions = 1;
        while (!ComesAfterAMission() && missions < 10) ++missions;
        return missions;
    }

    const Ref<GuiWatchVideo> popup = GuiManager::instance()->guiWatchVideo;
};

TEST_F(WatchVideoPopup, ComesOnceInSomeMissionsWithinItsLimits) {
    const int gold = hub->payMoney();
    EXPECT_EQ(MissionsUntilItComes(), AdsManager::GetLimitAds(Limit::NUM_BATTLE_NEED_TO_SHOW_FREEGOLD));
    EXPECT_FALSE(popup->Show());
    TapButton(popup->Object(), "WATCH VIDEO");
    RunFrames(3);
    EXPECT_FALSE(popup->_BaseDialog->IsOn());
    EXPECT_EQ(hub->payMoney(), gold + 2);

    MissionsUntilItComes();
    TapButton(popup->Object(), "NOT NOW");
    EXPECT_EQ(MissionsUntilItComes(), 10) << "it has come as often as it may in a run";
    popup->sessionShowAds = 0;
    EXPECT_TRUE(ComesAfterAMission());
    EXPECT_EQ(hub->userData->dicVideoAdsInfo.adsFreeGold, 3);
}

TEST_F(WatchVideoPopup, TheMissionThatUnlocksItBringsTheFirst) {
    Progress().curmainmisson = popup->MISSION_UNLOCK_ADS - 1;
    popup->SetBattle();
    Progress().curmainmisson = popup->MISSION_UNLOCK_ADS;
    EXPECT_TRUE(popup->Show());
    EXPECT_FALSE(popup->Show()) << "one waits already";
}

TEST_F(WatchVideoPopup, OfflineItSaysWhyThereIsNoVideo) {
    MissionsUntilItComes();
    hub->SetIsNetworkAvailable(false);
    TapButton(popup->Object(), "WATCH VIDEO");
    EXPECT_NE(MessageBoxText(), "");
    AnswerMessageBox("OK");
    EXPECT_TRUE(popup->_BaseDialog->IsOn());
}

TEST_F(AdsTest, TheOfferOfMoreCashCountsDownAndWaitsForThePiggyBank) {
    const Ref<ExtraRewardUI> offer = GuiManager::instance()->extraRewardUI();
    int videos = 0;
    offer->Show(1250, 1.5f, 10, "Well done", {}, On(offer, [&] { ++videos; }));
    EXPECT_EQ(offer->CashReward->Text(), "1,875");
    const std::string ten = offer->TimeLeft->Text();
    RunSeconds(0.9);
    EXPECT_EQ(offer->TimeLeft->Text(), ten);

    const Ref<PiggyBankUI> pig = GuiManager::instance()->piggyBankUI();
    pig->Object().SetOn(true);
    pig->PiggyPopup->SetOn(true);
    RunSeconds(20);
    EXPECT_EQ(offer->TimeLeft->Text(), ten);

    pig->PiggyPopup->SetOn(false);
    RunSeconds(9);
    EXPECT_TRUE(offer->IsActive());
    RunSeconds(0.2);
    EXPECT_FALSE(offer->IsActive());

    offer->Show(100, 2, 10, "", {}, On(offer, [&] { ++videos; }));
    RunFrames();
    TapButton(offer->Object(), "WATCH");
    EXPECT_EQ(videos, 1);
    EXPECT_FALSE(offer->IsActive());
}

}  // namespace
}  // namespace game
