// What the campaign's code takes for granted of the rows in content/Config/Regions.

#include "engine/assets/Resources.hpp"
#include "game/battle/ChallengeType.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/config/map/ConfigSpecOpsDetail.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum RegionMissionType;

constexpr int SpecOpsInRegion = 5;

ConfigManager& Shipped() { return *ConfigManager::instance(); }

bool HasText(int id) { return static_cast<bool>(Shipped().configResourceString()->GetConfigByID(id)); }

/// How many of the battle's zombies the objective would count.
int KillsOnOffer(const BattleConfig& battle, const ConfigChallengeMissionRecord& objective) {
    const bool isByKind = ChallengeType{objective.challengetype} == ChallengeType::KillZombieByType;
    int kills = 0;
    for (const auto row : Shipped().configMissionRegion()->GetConfigByMission(battle.missionID)) {
        const int kind = static_cast<int>(Shipped().configZombieRegion()->GetZombieRecord(row->IDZombie)->zombieType);
        if (!isByKind || kind == objective.zombie) kills += row->Number;
    }
    return kills;
}

TEST(CampaignRows, EachRegionHasEveryKindOfMissionInOrder) {
    const Row<ConfigRegionMission> missions = Shipped().configRegionMission();
    for (int region = 1; region <= Shipped().configRegion()->count(); ++region) {
        SCOPED_TRACE(region);
        for (const RegionMissionType type : {Main, Special, Farm}) {
            int number = 0;
            for (const auto mission : missions->GetConfigByRegion(region, type))
                EXPECT_EQ(mission->MissionId, ++number);
            EXPECT_GT(number, 0);
        }
        EXPECT_EQ(std::ssize(missions->GetConfigByRegion(region, Special)), SpecOpsInRegion);
        for (int number = 1; number <= SpecOpsInRegion; ++number) {
            const auto specOps = Shipped().configSpecOpsDetail()->GetConfigById(region, number);
            EXPECT_TRUE(specOps && HasText(specOps->NameId) && HasText(specOps->DesId)) << number;
        }
        EXPECT_TRUE(missions->GetConfigTrialMission("Trial_Rifle", region));
        EXPECT_TRUE(missions->GetConfigTrialMission("Trial_Shotgun", region));
    }
}

TEST(CampaignRows, EachMissionHasItsTextItsBattleAndZombiesEnoughForItsObjective) {
    for (const Row<RegionMissionConfig> mission : *Shipped().configRegionMission()) {
        SCOPED_TRACE(mission->Id);
        EXPECT_TRUE(HasText(mission->DesId));
        EXPECT_TRUE(mission->cutSceneName.empty() || Resources::Has("CutScene/" + mission->cutSceneName));
        // Not by its id, for which the table would make a missing battle up.
        const Row<BattleConfig> battle = Shipped().configBattleRegion(Main)->FirstWhere(
            [&](const BattleConfig& row) { return row.battleInfoID == mission->BattleId; });
        ASSERT_TRUE(battle);
        const auto objective = Shipped().configChallengeMission()->GetConfigByID(battle->ChallengeId);
        if (ChallengeType{objective->challengetype} == ChallengeType::Survive) continue;
        EXPECT_GE(KillsOnOffer(*battle, *objective), objective->count);
    }
}

}  // namespace
}  // namespace game
