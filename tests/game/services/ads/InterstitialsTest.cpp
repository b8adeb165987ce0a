#include "tests/game/services/ads/Ads.hpp"

namespace game {
namespace {

/// A free player who has won enough for the next interstitial.
class Interstitials : public AdsTest {
protected:
    Interstitials() {
        std::ranges::fill(hub->userData->curStepStories, -1);
        Progress().curmainmisson = AdsManager::GetLimitAds(Limit::MISSION_INTERS_UNLOCK) + 1;
        ads->WinRowForItertisial = winsNeeded;
    }

    void OpenRegionMap() {
        EXPECT_TRUE(ads->RequestShowStaticInterstitialBannerAds(2));
        RunSeconds(2.1);
    }

    const int winsNeeded = AdsManager::GetLimitAds(Limit::INTERS_ADS_AMOUNT_BATTLE_WIN);
};

TEST_F(Interstitials, ComeAfterSomeWinsOnceInARun) {
    ads->WinRowForItertisial = winsNeeded - 1;
    EXPECT_FALSE(ads->RequestShowStaticInterstitialBannerAds(2));
    ads->WinRowForItertisial = winsNeeded;
    ads->DelayInterstitialAds();
    EXPECT_FALSE(ads->IsAvaiInterstitialAds()) << "a popup came first";

    ads->WinRowForItertisial = winsNeeded;
    OpenRegionMap();
    EXPECT_THAT(network.shown, ElementsAre(Ads::Kind::Interstitial));
    EXPECT_EQ(ads->WinRowForItertisial, 0);
    EXPECT_EQ(hub->userData->intersAmountOfDay, 1);

    ads->WinRowForItertisial = winsNeeded;
    ads->intersSessionTime = 0;
    EXPECT_FALSE(ads->IsAvaiInterstitialAds());
}

TEST_F(Interstitials, OneThatIsGoneAfterTheWaitCostsNoWin) {
    EXPECT_TRUE(ads->RequestShowStaticInterstitialBannerAds(2));
    network.SetAvailable(Ads::Kind::Interstitial, false);
    RunSeconds(2.1);
    EXPECT_THAT(network.shown, IsEmpty());
    EXPECT_EQ(ads->WinRowForItertisial, winsNeeded);
}

TEST_F(Interstitials, AnEmptyTankBringsOneAfterEachMission) {
    ads->WinRowForItertisial = 0;
    hub->DecreaseAP(hub->GetCurAP(ActionPointType::MAIN), ActionPointType::MAIN);
    EXPECT_FALSE(ads->IsAvaiInterstitialAds());
    for (std::size_t mission = 1; mission <= 2; ++mission) {
        ads->isStartBattle = true;
        OpenRegionMap();
        EXPECT_EQ(network.shown.size(), mission);
        EXPECT_FALSE(ads->IsAvaiInterstitialAds());
    }
    ads->isStartBattle = true;
    hub->regionManager().curRegion->curMissionType = RegionMissionType::WorldOps;
    EXPECT_FALSE(ads->IsAvaiInterstitialAds());
}

TEST_F(Interstitials, SparePayingPlayersAndThoseOfTheTest) {
    ASSERT_TRUE(ads->IsAvaiInterstitialAds());
    hub->userData->abTestingInfo.Set("InterstitialAds", "B");
    EXPECT_FALSE(ads->IsAvaiInterstitialAds());
    hub->userData->abTestingInfo.Set("InterstitialAds", "A");
    EXPECT_TRUE(ads->IsAvaiInterstitialAds());
    hub->userData->userType = 1;
    EXPECT_FALSE(ads->IsAvaiInterstitialAds());
}

}  // namespace
}  // namespace game
