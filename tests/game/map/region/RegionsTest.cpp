#include <set>

#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum RegionMissionType;
using enum BattleRequirementStatus;

/// Two regions, each with two main missions, one special op and three farm missions.
class Regions : public PlayersHub {
protected:
    void SetUp() override { ASSERT_EQ(Campaign(2).MaxRegion(), 2); }

    RegionManager& Campaign(int mainMissions) {
        std::string rows = "Id\tRegionId\tType\tReward\tGunRequired\n90\t1\tT\t0:7\tTrial_Shotgun";
        int id = 100;
        for (const int region : {1, 2}) {
            for (const char type : std::string(static_cast<std::size_t>(mainMissions), 'M') + "SFFF")
                rows += fmt::format("\n{}\t{}\t{}\t0:25|1:2|20:40\t", ++id, region, type);
        }
        PutTable<ConfigRegionMission>("Config/Regions/configregionmission_5_11", rows);
        PutTable<ConfigRegion>("Config/Regions/ConfigRegions_5.6", "Id\tLoopFarmMission\n1\t2\n2\t2");
        ConfigManager::instance()->UnLoadConfigsInList({"configregionmission_5_11", "ConfigRegions_5.6"});
        regions().isinit = false;
        return regions();
    }

    RegionManager& regions() { return hub->regionManager(); }
    Region& region() { return *regions().curRegion; }

    void Win(RegionMissionType type, int mission) {
        region().curMissionType = type;
        region().curMissionId = mission;
        region().FinishCurMission();
    }
};

TEST_F(Regions, TheActiveOneFollowsFromTheProfile) {
    const std::pair<std::deque<RegionStoreData>, int> cases[] = {
        {{}, 1}, {{{1, true}}, 2}, {{{1, true}, {2, true}}, 2}, {{{2}, {1}}, 1}, {{{1, true}, {7}}, 2}};
    for (const auto& [records, active] : cases) {
        regions().isinit = false;
        profile().regionStoreDatas = records;
        EXPECT_EQ(regions().curActiveRegion, active);
        EXPECT_EQ(region().storeData().region, active);
    }
}

TEST_F(Regions, OnlyAFirstWinMovesOnAndAReplayPaysATenthOfTheCash) {
    const auto cashOf = [&](RegionMissionType type) { return region().GetRewards(1, type).at(0).number; };
    EXPECT_EQ(cashOf(Main), 25);
    for (const int mission : {1, 1, 2, 2}) Win(Main, mission);
    Win(Farm, 1);
    EXPECT_EQ(region().GetCurPassedMission(Main), 3);
    EXPECT_EQ(region().GetCurActiveMission(Main), 2);
    EXPECT_THAT(region().GetRewards(1, Main),
                ElementsAre(EventReward{LazyEventRewardEnum::CASH, 2}, EventReward{LazyEventRewardEnum::GOLD, 2},
                            EventReward{LazyEventRewardEnum::EXP, 40}));
    EXPECT_EQ(cashOf(Farm), 25);
    EXPECT_TRUE(hub->isGameResourceChanged);
}

TEST_F(Regions, OfferWhatIsLeftToWinBeforeAnyReplay) {
    const std::pair<RegionStoreData, RegionMissionType> cases[] = {{{1, false, 1, 1}, Special},
                                                                   {{1, false, 3, 1}, Special},
                                                                   {{1, false, 2, 2}, Main},
                                                                   {{1, false, 3, 2}, Special}};
    for (const auto& [progress, offered] : cases) {
        region().storeData() = progress;
        EXPECT_EQ(region().GetPossibleMissionType(), offered) << progress.curmainmisson << progress.curspecialmission;
    }
}

TEST_F(Regions, FarmMissionsLoopOnceAllArePlayed) {
    for (int win = 0; win < 3; ++win) Win(Farm, 1);
    std::set<int> drawn;
    for (int draw = 0; draw < 100; ++draw) drawn.insert(region().GetCurActiveMission(Farm));
    EXPECT_THAT(drawn, ElementsAre(2, 3));
}

TEST_F(Regions, TheLastSpecialOpOpensTheNextRegionAndTheLastRegionStaysActive) {
    regions().NextRegion();
    EXPECT_EQ(region().GetRegionStatus(), RegionStatus::Lock);
    regions().PrevertRegion();
    Win(Special, 1);
    EXPECT_EQ(region().RegionId(), 2);
    EXPECT_TRUE(RegionManager::IsPvPUnlock());
    Win(Special, 1);
    EXPECT_EQ(region().GetRegionStatus(), RegionStatus::Active);
    EXPECT_THAT(profile().regionStoreDatas,
                ElementsAre(RegionStoreData{1, true, 1, 2}, RegionStoreData{2, true, 1, 2}));
}

TEST_F(Regions, TheFreeUpgradeComesWithTheWinEvenIfItsPopupNeverDoes) {
    Campaign(30);
    hub->InventoryUpdate(1, 0);
    for (int mission = 1; mission < 30; ++mission) Win(Main, mission);
    EXPECT_FALSE(profile().GetInfoGunById(1)->IsFullUpgrade());
    Win(Main, 30);
    EXPECT_TRUE(profile().GetInfoGunById(1)->IsFullUpgrade());
    EXPECT_TRUE(PopupController::Instance()->HavePopup(DISPLAY_TYPE::REGIONMAP, POPUP_NAME::FULLUPGRADEGUN));
}

TEST(Requirements, AStatPassesWarnsOrIsRestricted) {
    const struct {
        float value, restricted, warning;
        BattleRequirementStatus status;
        float shown;
    } cases[] = {{160, 100, 150, Pass, 150},  {120, 100, 150, Warning, 100}, {80, 100, 150, Retricted, 100},
                 {120, 0, 150, Warning, 150}, {100, 100, 0, Pass, 100},      {80, 100, 0, Retricted, 100},
                 {5, 0, 0, Warning, 0}};
    for (const auto& it : cases) {
        float shown = -1;
        EXPECT_EQ(Region::GetStatusByBigValueBest(it.value, it.warning, it.restricted, shown), it.status) << it.value;
        EXPECT_EQ(shown, it.shown);
        EXPECT_EQ(Region::GetStatusByLowValueBest(-it.value, -it.warning, -it.restricted, shown), it.status);
    }
}

TEST_F(Regions, TrialsOfferNewGunsCheapestFirstThenTakeTurns) {
    PutTable<ConfigWeapon>("Config/AllItem/ConfigWeapon_5.3",
                           "idItem\tpicName\tgunType\tlevelUnlock\tpriceUnlock\n"
                           "31\ta\t1\t2\t300\n32\tb\t2\t2\t100\n33\tc\t1\t2\t200\n34\td\t0\t2\t1\n35\te\t1\t1\t1");
    ConfigManager::instance()->UnLoadConfigsInList({"ConfigWeapon_5.3"});
    EXPECT_THAT(Region::GetGunRequirement("Rifle|Shotgun", 32),
                ElementsAre(BattleRequirement{BattleRequirementType::Gun_ShotGun, Pass}));
    EXPECT_EQ(Region::GetGunRequirement("Rifle|Shotgun", 34).size(), 2u);

    std::vector<int> offered;
    for (int day = 0; day < 5; ++day) {
        GunTrainManager::CheckRefreshMissionByNewDay();
        ASSERT_EQ(region().GetCurActiveMission(Trial), Region::NoTrial);
        offered.push_back(GunTrainManager::GetTrialGunPosible());
        GunTrainManager::CreateRegionDailyMission(offered.back());
        GunTrainManager::CheckRefreshMissionByNewDay();
        EXPECT_EQ(region().GetCurActiveMission(Trial), offered.back() == 32 ? 90 : Region::NoTrial);
        Clock::Skip(24 * 3600);
    }
    EXPECT_THAT(offered, ElementsAre(32, 33, 31, 32, 33));

    // One from a day that a wrong clock had shown does not keep the next trials away.
    Clock::Skip(300 * 24 * 3600);
    GunTrainManager::CreateRegionDailyMission(32);
    Clock::SetUtc(Clock::Utc() - Duration::FromDays(300));
    GunTrainManager::CheckRefreshMissionByNewDay();
    EXPECT_EQ(region().GetCurActiveMission(Trial), Region::NoTrial);
}

TEST_F(Regions, ATrialWhoseGunThePlayerHasPassedGivesWayOnlyWhenItIsOpened) {
    PutTable<ConfigWeapon>("Config/AllItem/ConfigWeapon_5.3",
                           "idItem\tpicName\tgunType\tlevelUnlock\n31\ta\t1\t2\n35\te\t1\t1");
    ConfigManager::instance()->UnLoadConfigsInList({"ConfigWeapon_5.3"});
    GunTrainManager::CreateRegionDailyMission(35);
    region().GetCurActiveMission(Trial);
    EXPECT_EQ(GunTrainManager::GetCurTrialGunId(), 35);
    for (int opened = 0; opened < 2; ++opened) {
        Region::ReplaceOutdatedTrial();
        EXPECT_EQ(GunTrainManager::GetCurTrialGunId(), 31);
    }
}

}  // namespace
}  // namespace game
