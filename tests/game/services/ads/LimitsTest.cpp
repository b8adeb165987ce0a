#include "engine/assets/Preferences.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigLimitAds.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "tests/game/services/ads/Ads.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

/// How often in a row the placement is on offer, when each offer is taken.
int VideosOf(Placement placement, int VideoAdsInfo::*counter) {
    VideoAdsInfo& watched = Profile().dicVideoAdsInfo;
    watched = {};
    while (ZSystem::instance()->adsManager->IsVideoAdsAvailable(AdType::REWARDED_VIDEO, placement))
        ++(watched.*counter);
    return watched.*counter;
}

TEST_F(AdsTest, EachPlacementHasItsLimitForFreeAndForPayingPlayers) {
    const std::tuple<Placement, int VideoAdsInfo::*, Limit, Limit> placements[] = {
        {Placement::SPIN, &VideoAdsInfo::adsSpin, Limit::REWARD_ADS_FREE_SPIN, Limit::REWARD_ADS_PAY_SPIN},
        {Placement::RESPAWN, &VideoAdsInfo::adsReSpawn, Limit::REWARD_ADS_FREE_RESPAWN, Limit::REWARD_ADS_PAY_RESPAWN},
        {Placement::WINGAME, &VideoAdsInfo::adsDoubReward, Limit::REWARD_ADS_FREE_DOUBLE, Limit::REWARD_ADS_PAY_DOUBLE},
        {Placement::WORLDMAP, &VideoAdsInfo::adsWorldMap, Limit::REWARD_ADS_FREE_WORLDMAP,
         Limit::REWARD_ADS_PAY_WORLDMAP},
        {Placement::FREE_AID, &VideoAdsInfo::adsWorldMap, Limit::REWARD_ADS_FREE_FREEGOLD,
         Limit::REWARD_ADS_PAY_FREEGOLD},
    };
    ServerConfigManager::instance()->IsShowReviveVideoAds = true;
    for (const auto& [placement, counter, free, paying] : placements) {
        hub->userData->purchasedMoney = 0;
        EXPECT_EQ(VideosOf(placement, counter), AdsManager::GetLimitAds(free)) << NameOf(placement);
        hub->userData->purchasedMoney = 0.99f;
        EXPECT_EQ(VideosOf(placement, counter), AdsManager::GetLimitAds(paying)) << NameOf(placement);
    }
    ServerConfigManager::instance()->IsShowReviveVideoAds = false;
    EXPECT_EQ(VideosOf(Placement::RESPAWN, &VideoAdsInfo::adsReSpawn), 0);
}

TEST_F(AdsTest, EveryThirdPvPFightWithAVideoOffersIt) {
    const auto isOffered = [&] { return ads->IsVideoAdsAvailable(AdType::REWARDED_VIDEO, Placement::DOUBLE_CASH_PVP); };
    EXPECT_TRUE(isOffered());
    network.SetAvailable(Ads::Kind::RewardedVideo, false);
    EXPECT_FALSE(isOffered());
    network.SetAvailable(Ads::Kind::RewardedVideo, true);
    EXPECT_FALSE(isOffered());
    EXPECT_FALSE(isOffered());
    EXPECT_TRUE(isOffered());
}

TEST_F(AdsTest, TheDaysVideosAreRememberedUntilTheNextDay) {
    for (int video = AdsManager::GetLimitAds(Limit::REWARD_ADS_FREE_WORLDMAP); video > 0; --video)
        Watch(Placement::WORLDMAP);
    const int gold = hub->payMoney();

    StartProgramAgain();
    hub = BootToMap();
    EXPECT_EQ(hub->payMoney(), gold);
    EXPECT_FALSE(hub->adsManager->IsLimitAds(Placement::WORLDMAP));
    const int watched = hub->userData->dicVideoAdsInfo.viewAdsCount;

    hub->adsManager->ReSetNewDay();
    EXPECT_TRUE(hub->adsManager->IsLimitAds(Placement::WORLDMAP));
    EXPECT_EQ(hub->userData->dicVideoAdsInfo.viewAdsCount, watched);
}

TEST_F(AdsTest, AWinMayBeDoubledOnceUnlockedAndThenAfterSomeWins) {
    RegionManager& regions = hub->regionManager();
    regions.last_battle_type = RegionMissionType::Main;
    regions.last_region = 1;
    regions.last_battle_id = 4;
    EXPECT_TRUE(ads->HaveVideoForDoubelReward()) << "the first win of a run";

    ads->WinRowForDoubleCash = AdsManager::GetLimitAds(Limit::DOUBECASH_ADS_AMOUNT_BATTLE_WIN) - 1;
    EXPECT_FALSE(ads->HaveVideoForDoubelReward());
    ++ads->WinRowForDoubleCash;
    EXPECT_TRUE(ads->HaveVideoForDoubelReward());
    regions.last_battle_type = RegionMissionType::Special;
    EXPECT_FALSE(ads->HaveVideoForDoubelReward());

    regions.last_battle_type = RegionMissionType::Main;
    ads->WinRowForDoubleCash = 0;
    regions.last_battle_id = AdsManager::GetLimitAds(Limit::MISSION_DOUBLE_UNLOCK);
    EXPECT_TRUE(ads->HaveVideoForDoubelReward()) << "the mission that unlocks it";
    Progress().curmainmisson = AdsManager::GetLimitAds(Limit::MISSION_DOUBLE_UNLOCK);
    EXPECT_FALSE(ads->HaveVideoForDoubelReward());
}

TEST_F(AdsTest, WithoutALimitNothingIsOnOffer) {
    ConfigManager::instance()->UnLoadConfigsInList({"configlimitads"});
    PutTable<ConfigLimitAds>("Config/Ads/ConfigLimitAds", "adsLimitID\tadsLimitValue\n7\t0");
    ASSERT_FALSE(AdsManager::FindLimit(Limit::REWARD_ADS_FREE_SPIN));
    ads->WinRowForItertisial = 10;
    for (const Placement placement : {Placement::SPIN, Placement::WORLDMAP, Placement::FREE_GRENADE})
        EXPECT_FALSE(ads->IsVideoAdsAvailable(AdType::REWARDED_VIDEO, placement)) << NameOf(placement);
    EXPECT_FALSE(ads->HaveVideoForDoubelReward());
    EXPECT_FALSE(ads->IsAvaiInterstitialAds());
}

TEST_F(AdsTest, AnUnreadableDateDoesNotKeepTheAdvertsFromStarting) {
    ads->amountOfSession = 1;
    Preferences::Set("AdsLoginRememberDay", "some day");
    ads->Init();
    EXPECT_EQ(ads->amountOfSession, 0);
}

}  // namespace
}  // namespace game
