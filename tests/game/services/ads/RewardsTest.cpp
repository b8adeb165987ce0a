#include "game/offers/luck/TimingGiftController.hpp"
#include "game/services/ads/GuiWatchVideo.hpp"
#include "game/ui/ZMessageBox.hpp"
#include "tests/game/services/ads/Ads.hpp"

namespace game {
namespace {

struct PaidPlacement {
    Placement placement;
    int (*holding)();
    int change;
    std::string gained;  ///< what analytics hear: a name and an amount
    int VideoAdsInfo::*counter;
};

ZSystem& Hub() { return *ZSystem::instance(); }
int Gold() { return Hub().payMoney(); }
int Energy() { return Hub().GetCurAP(ActionPointType::MAIN); }
int Grenades() { return Hub().grenadesCount(); }
int AidKits() { return Hub().aidKitCount(); }
int Spins() {
    const auto wheel = GuiManager::instance()->timingGiftController->controlTimingGift;
    return static_cast<int>(std::ranges::count_if(wheel->curPinItem, &SpinItem::isActive));
}
int OpenedBoxes() { return GuiManager::instance()->IsScreenActive(ScreenId::lootBoxOpeningUI); }

const PaidPlacement Placements[] = {
    {Placement::WORLDMAP, Gold, 2, "GOLD 2", &VideoAdsInfo::adsWorldMap},
    {Placement::FREEGOLD, Gold, 2, "GOLD 2", nullptr},
    {Placement::SPIN, Spins, 1, "", &VideoAdsInfo::adsSpin},
    {Placement::INCREASE_AP, Energy, 1, "AP 1", &VideoAdsInfo::adsIncreateAP},
    {Placement::FREE_GRENADE, Grenades, 1, "", &VideoAdsInfo::adsIncreateWOAP},
    {Placement::FREE_AID, AidKits, 1, "", &VideoAdsInfo::adsIncreateWOAP},
    {Placement::LOOTBOX, OpenedBoxes, 1, "LOOTBOX 1", &VideoAdsInfo::adsIncreateWOAP},
    {Placement::NONE, Gold, 0, "", nullptr},
};

std::string Listed(const OrderedMap<std::string, int>& things) {
    std::string text;
    for (const auto& [name, amount] : things) text += Fill("{0} {1}", name, amount);
    return text;
}

TEST_F(AdsTest, AVideoPaysOnceWhenWatchedToItsEndAndElseNothing) {
    hub->DecreaseAP(5, ActionPointType::MAIN);
    GuiManager::instance()->Open(ScreenId::timingGiftController);
    for (const auto& [placement, holding, change, gained, counter] : Placements) {
        const std::string name = NameOf(placement);
        const VideoAdsInfo& watched = hub->userData->dicVideoAdsInfo;
        const int before = holding(), countBefore = counter ? watched.*counter : 0;

        network.isWatchedToEnd = false;
        Watch(placement);
        EXPECT_EQ(holding(), before) << name;
        EXPECT_EQ(MessageBoxText(), "") << name;

        network.isWatchedToEnd = true;
        Watch(placement);
        EXPECT_EQ(holding(), before + change) << name;
        EXPECT_EQ(MessageBoxText(), "") << name;
        EXPECT_EQ(Listed(ads->gainedResource), gained) << name;
        if (counter) EXPECT_EQ(watched.*counter, countBefore + 1) << name;
    }
    EXPECT_EQ(hub->adsWatchedCounter, std::ssize(Placements));
    EXPECT_EQ(hub->userData->dicVideoAdsInfo.viewAdsCount, std::ssize(Placements) - 1);
}

TEST_F(AdsTest, AVideoWhoseScreenHasClosedIsCountedAndLeavesNoBox) {
    for (const Placement placement : {Placement::RESPAWN, Placement::WINGAME, Placement::DOUBLE_CASH_PVP,
                                      Placement::SPIN, Placement::REDUCE_LOOTBOX_WAITTIME}) {
        Watch(placement);
        EXPECT_EQ(MessageBoxText(), "") << NameOf(placement);
    }
    EXPECT_EQ(hub->userData->dicVideoAdsInfo.viewAdsCount, 5);
}

TEST_F(AdsTest, AClosedVideoLeavesTheWheelAsItWas) {
    GuiManager::instance()->Open(ScreenId::timingGiftController);
    ControlTimingGift& wheel = *GuiManager::instance()->timingGiftController->controlTimingGift;
    network.isWatchedToEnd = false;
    for (int attempt = 0; attempt < 2; ++attempt) {
        TapButton(wheel.Object().Child("Cash"), "Video for a spin");
        RunFrames(4);
        EXPECT_FALSE(wheel.isRunVideoSpin);
    }
}

TEST_F(AdsTest, OfflineThereIsNoVideoEvenIfOneWasLoaded) {
    hub->SetIsNetworkAvailable(false);
    EXPECT_FALSE(ads->IsMediationAvaiable(AdType::REWARDED_VIDEO, Placement::WORLDMAP));
    hub->SetIsNetworkAvailable(true);
    EXPECT_TRUE(ads->IsMediationAvaiable(AdType::REWARDED_VIDEO, Placement::WORLDMAP));

    ads->isUsingIRS = false;
    EXPECT_FALSE(ads->IsMediationAvaiable(AdType::REWARDED_VIDEO, Placement::WORLDMAP));
    EXPECT_FALSE(ads->Show("", AdType::REWARDED_VIDEO));
    EXPECT_EQ(MessageBoxText(), "");
}

}  // namespace
}  // namespace game
