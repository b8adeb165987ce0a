#include "game/config/map/ConfigRegionMission.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/requirements/BattleRequireWarning.hpp"
#include "game/missions/requirements/UpgradeAdvice.hpp"
#include "tests/game/missions/Missions.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum GunPartType;

/// The region map of a player with the first rifle: damage 30, which upgrades take past 34 but not to 100.
class Requirements : public OnWorldMap {
protected:
    void SetUp() override {
        std::string rows =
            "Id\tRegionId\tMissionId\tType\tBattleId\tEnergy\tDesId\tGunRequired\tDamageRequired\tReward";
        int id = 0;
        for (const char* asked :
             {"M\t101\t1\t5317\tRifle\t0|34", "M\t101\t1\t5317\tRifle\t34|34", "M\t101\t1\t5317\tRifle\t0|100",
              "M\t101\t1\t5317\tRifle\t100|100", "M\t101\t1\t5317\tShotgun\t0|34", "M\t101\t1\t5317\tRifle\t",
              "M\t101\t1\t5317\tRifle|Shotgun\t100|100", "S\t101\t1\t5317\tRifle\t900|900", "F\t101\t1\t5317\t\t"}) {
            ++id;
            rows += fmt::format("\n{}\t1\t{}\t{}\t0:5", id, id > 7 ? 1 : id, asked);
        }
        PutTable<ConfigRegionMission>("Config/Regions/configregionmission_5_11", rows);
        Boot();
        Own(Rifle);
        hub->EquipedItems(0, Rifle);
        RegionManager::ProgressOf(1).curmainmisson = 7;
        ControlMap2D::instance()->EnterRegion();
        RunSeconds(1);
        dialog = RegionMap::instance()->battleRequireWarning;
    }

    void Own(int gunId) {
        hub->InventoryUpdate(gunId, 0);
        hub->userData->guns()[gunId].gun_id = gunId;
    }

    /// The names of the groups that the dialog shows for a main mission.
    std::string AdviceFor(int mission) {
        RegionMap::instance()->ChangeMissionType(RegionMissionType::Main, true, false);
        RegionMap::instance()->ChangeMissionId(mission, true);
        dialog->Show();
        RunFrames();
        std::string groups;
        for (const Ref<SceneObject> child : dialog->Object().Children())
            if (child->IsOn() && child->Child("Action")) groups += child->name;
        return groups;
    }

    Ref<BattleRequireWarning> dialog;
};

TEST_F(Requirements, TheAdviceFollowsFromWhatUpgradesAndOtherGunsCanDo) {
    const auto allAdvice = [&] {
        std::vector<std::string> advice;
        for (int mission = 1; mission <= 6; ++mission) advice.push_back(AdviceFor(mission));
        return advice;
    };
    EXPECT_THAT(allAdvice(),
                ElementsAre("WeakCanUpgrade", "NeedsUpgrade", "Weak", "NeedsGun", "NeedsGun", "PassedCanUpgrade"));
    Own(BetterRifle);
    Own(Shotgun);
    EXPECT_THAT(allAdvice(),
                ElementsAre("WeakCanUpgrade", "NeedsUpgrade", "WeakHasGun", "HasGun", "HasGun", "PassedCanUpgrade"));
    hub->userData->GetInfoGunById(Rifle)->FullUpgrade();
    EXPECT_EQ(AdviceFor(6), "Passed");
}

TEST_F(Requirements, TheWrongClassOfGunIsReplacedFromTheDialog) {
    AdviceFor(5);
    EXPECT_EQ(TextsOf(dialog->Object().Child("Rows")), "34 | Shotgun | Damage");
    EXPECT_EQ(dialog->GetRecommendGunId(), Shotgun);
    TapButton(dialog->Object(), "ARMOURY");
    EXPECT_EQ(LeaveShop(), Shotgun);

    Own(Shotgun);
    AdviceFor(5);
    TapButton(dialog->Object(), "EQUIP\nDoorman");
    EXPECT_EQ(*hub->userData->equipedItems.Find(0), Shotgun);
    EXPECT_FALSE(dialog->IsActive());
}

TEST_F(Requirements, AnyClassThatTheMissionAcceptsHelps) {
    EXPECT_EQ(AdviceFor(7), "NeedsGun");
    Own(Shotgun);
    EXPECT_EQ(AdviceFor(7), "HasGun");
    EXPECT_EQ(dialog->GetRecommendGunId(), Shotgun);

    hub->EquipedItems(0, Pistol);
    AdviceFor(7);
    EXPECT_THAT(TextsOf(dialog->Object().Child("Rows")), HasSubstr("Or"));
}

TEST_F(Requirements, AWarningCanBeOverruled) {
    AdviceFor(1);
    dialog->OnCancelClick();
    RegionMap::instance()->StartMission();
    ASSERT_TRUE(dialog->IsActive());
    RunFrames();
    TapButton(dialog->Object(), "START ANYWAY");
    EXPECT_EQ(hub->gameNextState, GameState::GAME_STATE_LOADING_SENCE);
}

TEST_F(Requirements, TheLowestPartIsAdvisedFirst) {
    AdviceFor(3);
    InfoGun& rifle = *hub->userData->GetInfoGunById(Rifle);
    rifle.part_levels.fill(2);
    rifle.LevelOf(Grip) = 1;
    EXPECT_EQ(dialog->GetBestPartToUpgrade(Rifle), Grip);
    EXPECT_EQ(dialog->GetBestPartToUpgrade(BetterRifle), Ammo) << "it is not owned";
    rifle.FullUpgrade();
    EXPECT_EQ(dialog->GetBestPartToUpgrade(Rifle), Ammo);
}

TEST(UpgradeAdviceOrder, EachKeyCountsOnlyWhereTheEarlierOnesAreEqual) {
    PartUpgradeInfo rival{Body, 2, 100, 5, 1, 0, {{GunStats::Damage, 30, 33, 50}}};
    // From the last key to the first. Each round wins on one key and loses on all later ones.
    using Change = void (*)(PartUpgradeInfo&);
    const Change keys[] = {
        [](PartUpgradeInfo& part) { part.indexInShop -= 1; },
        [](PartUpgradeInfo& part) {
            part.statUpgradeInfoList.push_back({GunStats::ClipSize, 6, 7, 9});
        },
        [](PartUpgradeInfo& part) { part.statUpgradeInfoList.front().nextValue += 1; },
        [](PartUpgradeInfo& part) { part.goldPrice -= 1; },
        [](PartUpgradeInfo& part) { part.cashPrice -= 1; },
        [](PartUpgradeInfo& part) { part.level -= 1; },
        [](PartUpgradeInfo& part) { part.passedStatNum += 1; },
    };
    const PartUpgradeInfo plain = rival;
    for (const Change improve : keys) {
        PartUpgradeInfo winner = plain;
        winner.type = Grip;
        improve(winner);
        EXPECT_EQ(UpgradeAdvice::BestOf({rival, winner}), Grip) << winner.ToString();
        EXPECT_EQ(UpgradeAdvice::BestOf({winner, rival}), Grip) << winner.ToString();
        improve(rival);
    }
}

}  // namespace
}  // namespace game
